/*
 * Runs a game server and a small web server on one background thread, with coroutines for the
 * connections. Serve cuts what a client sends into frames, Read turns these into requests, and
 * Reply records each one, waits if told to, and sends what AnswerTo finds in the table. Browsers
 * go through Show and Content to the registered pages. The tables, clients and switches belong to
 * that thread, so calls from others reach them through Do or Post; the recorded requests have a
 * lock of their own, which lets WaitFor sleep until one arrives.
 */
#include "localserver/LocalServer.h"

#include <asio.hpp>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <set>
#include <thread>

#include "engine/Http.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "net/FrameReader.h"
#include "net/GameInput.h"
#include "net/IAction.h"
#include "net/XPacket.h"
#include "proto/PbMethodSerializer.h"

namespace {

using asio::ip::tcp;
using namespace std::chrono_literals;
constexpr std::size_t kRequestsKept = 1000;
// How long WaitFor holds out before it throws.
constexpr auto kSoon = 10s;
constexpr char kPingPacket = GameInput::PING_GAME;

const asio::ip::address_v4 kThisMachine = asio::ip::address_v4::loopback();

Bytes AnswerFrame(const List<PbAction>& actions) {
  ResponseData response;
  response.aAction = actions;
  return FrameOf(XPacket::HEADER_OUT_GAME, PbMethodSerializer::Serialize(response));
}

asio::steady_timer::duration Seconds(double seconds) {
  return std::chrono::duration_cast<asio::steady_timer::duration>(
      std::chrono::duration<double>(seconds));
}

// One client of the game server. What is sent while bytes are on their way waits in line.
struct Client : std::enable_shared_from_this<Client> {
  explicit Client(tcp::socket socket) : socket(std::move(socket)) {}

  void Send(const Bytes& bytes) {
    // One write runs at a time. If B and C are sent while A is on its way, they gather here and
    // leave together as one write after it.
    waiting += bytes;
    if (sending.empty()) Write();
  }
  void SendAndClose(const Bytes& bytes) {
    // Set before sending, so that Write closes the socket once nothing is left in line.
    closing = true;
    Send(bytes);
  }
  void Close() {
    // It may be closed already, as both SetOpen and Serve do this; the error then does not matter.
    asio::error_code ignored;
    socket.close(ignored);
  }

  tcp::socket socket;
  std::string session;  // of the latest request

 private:
  void Write() {
    // The running write reads straight from this buffer, so it must not change until the write has
    // ended; new bytes go to the other one.
    sending = std::exchange(waiting, {});
    if (sending.empty()) {
      if (closing) Close();
      return;
    }
    asio::async_write(socket, asio::buffer(sending),
                      [self = shared_from_this()](asio::error_code error, std::size_t) {
                        self->sending.clear();
                        if (!error) self->Write();
                      });
  }

  Bytes sending, waiting;
  bool closing = false;
};

}  // namespace

// What the server's thread works on. After the constructor, other threads should touch the tables,
// clients and switches through Do or Post alone.
struct LocalServer::State {
  asio::io_context io{1};
  tcp::acceptor game{io}, web{io};
  // The places really bound, with the true port where 0 was asked for; reopening needs the game's
  // again.
  tcp::endpoint gamePlace, webPlace;
  std::set<std::shared_ptr<Client>> clients;
  std::map<int, Answer> answers;
  Answer otherwise = [](const Request&) { return List<PbAction>(); };
  std::map<std::string, Page> pages;
  double delay = 0;
  bool cutNext = false, isRepeating = false;
  bool isOpen = false;

  mutable std::mutex lock;  // of the next two
  mutable std::condition_variable come;
  std::deque<Request> requests;

  std::thread thread;

  // Runs on the server's thread, where answers may do so as well; returns when it is done.
  void Do(std::function<void()> work) {
    // On the server's own thread dispatch runs the work at once; with post, get() would wait there
    // for work that could never start. What the work throws comes out of get().
    asio::dispatch(io, std::packaged_task<void()>(std::move(work))).get();
  }

  void Post(Bytes bytes, std::string session) {
    // Always queued, even from the server's own thread, so a push made while an answer is worked
    // out leaves after it. The bytes are moved in because the caller does not wait.
    asio::post(io, [this, bytes = std::move(bytes), session = std::move(session)] {
      for (const auto& client : clients)
        if (session.empty() || client->session == session) client->Send(bytes);
    });
  }

  // Nobody else gets the port, though it refuses clients until it listens.
  static tcp::endpoint Bind(tcp::acceptor& acceptor, tcp::endpoint place) {
    acceptor.open(place.protocol());
    // Lets the port be bound again while old connections on it are still winding down, as when the
    // server is closed and reopened.
    acceptor.set_option(tcp::acceptor::reuse_address(true));
    acceptor.bind(place);
    return acceptor.local_endpoint();
  }

  void SetOpen(bool isWanted) {
    // Asking for the present state does nothing, so a second opening starts no second accept loop.
    if (isWanted == std::exchange(isOpen, isWanted)) return;
    if (isWanted) {
      game.listen();
      asio::co_spawn(io, AcceptClients(), asio::detached);
    } else {
      // Makes the pending accept fail, which ends AcceptClients. The clients leave the set later,
      // in Serve, so the loop below can go through it undisturbed.
      game.close();
      for (const auto& client : clients) client->Close();
      // Takes the same port again without listening, so that it is still there for the next
      // opening.
      Bind(game, gamePlace);
    }
  }

  asio::awaitable<void> AcceptClients() {
    for (;;) {
      const auto client = std::make_shared<Client>(co_await game.async_accept(asio::use_awaitable));
      client->socket.set_option(tcp::no_delay(true));  // or what follows an answer waits 40 ms
      // Entered before it is served, so pushes can reach a client that has not asked for anything
      // yet.
      clients.insert(client);
      asio::co_spawn(io, Serve(client), asio::detached);
    }
  }

  asio::awaitable<void> Serve(std::shared_ptr<Client> client) {
    try {
      FrameReader reader;
      char part[4096];
      for (;;) {
        const auto size =
            co_await client->socket.async_read_some(asio::buffer(part), asio::use_awaitable);
        // One read may complete no frame or several. The callback cannot suspend, so requests are
        // gathered here and answered afterwards.
        std::vector<Request> come;
        const bool good = reader.Feed({part, size}, [&](std::string_view magic, const Bytes& body) {
          for (Request& request : Read(magic, body)) come.push_back(std::move(request));
        });
        // One at a time and in order, so a delay also holds back the client's later requests.
        for (const Request& request : come) co_await Reply(*client, request);
        // Whole frames that came before the bad bytes have been answered by now.
        if (!good) break;
      }
    } catch (const asio::system_error&) {
      // The client has gone.
    } catch (const std::exception& error) {
      // Also reached when a body cannot be decoded or an answer throws: this connection ends, the
      // server goes on.
      Log::Error("the local server ends a connection: " + std::string(error.what()));
    }
    client->Close();
    clients.erase(client);
  }

  // A frame of input becomes one request with its body untouched. Any other frame may carry
  // several actions, which become a request each and share the session.
  static std::vector<Request> Read(std::string_view magic, const Bytes& body) {
    if (magic == IAction::MAGIC_IN_PUT) return {{IAction::CLIENT_INPUT, "", body}};
    auto data = PbMethodSerializer::Deserialize<RequestData>(body);
    std::vector<Request> requests;
    for (PbAction& action : data.actions)
      requests.push_back({action.actionId, data.session, std::move(action.data)});
    return requests;
  }

  asio::awaitable<void> Reply(Client& client, Request request) {
    // Frames of input carry no session.
    if (request.id == IAction::CLIENT_INPUT)
      request.session = client.session;
    else
      client.session = request.session;
    {
      const std::lock_guard guard(lock);
      // Recorded before the delay and the answer, so WaitFor sees a request even if it is never
      // answered.
      requests.push_back(request);
      if (requests.size() > kRequestsKept) requests.pop_front();
    }
    come.notify_all();
    // Suspends this connection alone; other clients are served meanwhile.
    if (delay > 0) co_await asio::steady_timer(io, Seconds(delay)).async_wait(asio::use_awaitable);
    const auto actions = AnswerTo(request);
    // No frame is sent at all, and a cut that was ordered waits for the next request that has an
    // answer.
    if (actions.empty()) co_return;
    const Bytes frame = AnswerFrame(actions);
    // Works once, and goes before repeating: of a frame of 11 bytes, 5 are sent.
    if (std::exchange(cutNext, false))
      client.SendAndClose(frame.substr(0, frame.size() / 2));
    else
      client.Send(isRepeating ? frame + frame : frame);
  }

  List<PbAction> AnswerTo(const Request& request) {
    // A registered answer comes first, for input too. Other commands go to the common answer,
    // while other input is met with silence unless it is a ping.
    if (const auto found = answers.find(request.id); found != answers.end())
      return found->second(request);
    if (request.id != IAction::CLIENT_INPUT) return otherwise(request);
    if (request.payload == Bytes{kPingPacket}) return {PbAction(IAction::PING_GAME)};
    return {};
  }

  asio::awaitable<void> AcceptBrowsers() {
    for (;;)
      asio::co_spawn(io, Show(co_await web.async_accept(asio::use_awaitable)), asio::detached);
  }

  // Serves one request per connection; the socket closes when the coroutine ends. A head of more
  // than 65536 bytes makes the read throw.
  asio::awaitable<void> Show(tcp::socket socket) try {
    std::string request;
    co_await asio::async_read_until(socket, asio::dynamic_buffer(request, 65536), "\r\n\r\n",
                                    asio::use_awaitable);
    // A line such as "GET /login HTTP/1.1" has three words, the second being the target. With
    // fewer the answer is 404; the method is not looked at.
    const auto words = Split(request.substr(0, request.find('\r')), ' ');
    const auto body = words.size() < 3 ? std::nullopt : Content(words[1], LanguageOf(request));
    const std::string answer =
        std::string("HTTP/1.1 ") + (body ? "200 OK" : "404 Not Found") +
        "\r\nConnection: close\r\nContent-Length: " + Decimal(body.value_or("").size()) +
        "\r\n\r\n" + body.value_or("");
    co_await asio::async_write(socket, asio::buffer(answer), asio::use_awaitable);
  } catch (const std::exception& error) {
    Log::Warning("the local web server ends a connection: " + std::string(error.what()));
  }

  static std::string LanguageOf(const std::string& request) {
    // The line break in front ties the match to the start of a header. "km-KH" gives "KM".
    constexpr std::string_view kHeader = "\r\nAccept-Language: ";
    const auto place = request.find(kHeader);
    return place == request.npos ? "" : Upper(request.substr(place + kHeader.size(), 2));
  }

  // Of a target as in "/login?username=anna"; none where there is nothing.
  std::optional<std::string> Content(std::string_view target, const std::string& language) {
    // For "/item/7?x=1" the path is "item/7". Without a page of that name, "item/" is tried, with
    // "7" under the empty key.
    const auto mark = std::min(target.find('?'), target.size());
    std::string path = Http::Unescape(target.substr(1, mark - 1));
    Query query;
    // Split before unescaping, so an escaped "&" or "=" stays part of its value. A part without
    // "=" gets an empty value.
    for (const auto& part : Split(target.substr(std::min(mark + 1, target.size())), '&')) {
      const auto equals = std::min(part.find('='), part.size());
      query.emplace(Http::Unescape(part.substr(0, equals)),
                    Http::Unescape(part.substr(std::min(equals + 1, part.size()))));
    }
    // Does not overwrite, so a language given in the address wins over the browser's.
    query.emplace("language", language);
    auto found = pages.find(path);
    if (found == pages.end()) {
      // Without a slash rfind gives npos, and adding 1 makes that 0.
      const auto slash = path.rfind('/') + 1;
      query[""] = path.substr(slash);
      found = pages.find(path.substr(0, slash));
    }
    if (found == pages.end()) return std::nullopt;
    return found->second(query);
  }
};

CommonVector LocalServer::Request::Values() const {
  return payload ? PbMethodSerializer::Deserialize<CommonVector>(*payload) : CommonVector();
}

LocalServer::LocalServer(int gamePort, int webPort) : state_(std::make_unique<State>()) {
  State& s = *state_;
  const auto place = [](int port) {
    return tcp::endpoint(kThisMachine, static_cast<asio::ip::port_type>(port));
  };
  s.gamePlace = State::Bind(s.game, place(gamePort));
  s.webPlace = State::Bind(s.web, place(webPort));
  // Called directly, as Do would wait for a thread that does not run yet.
  s.SetOpen(true);
  s.web.listen();
  asio::co_spawn(s.io, s.AcceptBrowsers(), asio::detached);
  // Started last, so the setup above needs no protection, and a port that cannot be bound throws
  // before there is a thread to join.
  s.thread = std::thread([&s] { s.io.run(); });
}

LocalServer::~LocalServer() {
  // Lets the handler that is running finish and drops what is queued. Must not happen on the
  // server's own thread, which cannot join itself.
  state_->io.stop();
  state_->thread.join();
}

// Fixed once the constructor is done, so it is read without Do.
int LocalServer::GamePort() const { return state_->gamePlace.port(); }
int LocalServer::WebPort() const { return state_->webPlace.port(); }
std::string LocalServer::WebAddress() const {
  return "http://" + kThisMachine.to_string() + ":" + Decimal(WebPort()) + "/";
}

void LocalServer::OnCommand(int id, Answer answer) {
  // Do returns after the work is done, so capturing the arguments by reference is enough.
  state_->Do([&] { state_->answers[id] = std::move(answer); });
}
void LocalServer::OnOtherCommands(Answer answer) {
  state_->Do([&] { state_->otherwise = std::move(answer); });
}
void LocalServer::OnPage(const std::string& path, Page page) {
  state_->Do([&] { state_->pages[path] = std::move(page); });
}

void LocalServer::Push(const List<PbAction>& actions, const std::string& session) {
  state_->Post(AnswerFrame(actions), session);
}
void LocalServer::PushState(const Bytes& state, const std::string& session) {
  state_->Post(FrameOf(XPacket::HEADER_INPUT, state), session);
}
void LocalServer::SendBytes(const Bytes& bytes) { state_->Post(bytes, ""); }

void LocalServer::After(double seconds, std::function<void()> work) {
  const auto timer = std::make_shared<asio::steady_timer>(state_->io, Seconds(seconds));
  // The handler holds its own timer; otherwise the timer would be destroyed on return, which
  // cancels it.
  timer->async_wait([timer, work = std::move(work)](asio::error_code error) {
    if (error) return;
    try {
      work();
    } catch (const std::exception& failure) {
      // Caught here because an exception that left the handler would leave io.run() too and end
      // the program.
      Log::Error("the local server, on its own: " + std::string(failure.what()));
    }
  });
}

void LocalServer::SetOpen(bool isOpen) {
  state_->Do([&] { state_->SetOpen(isOpen); });
}
void LocalServer::SetDelay(double seconds) {
  state_->Do([&] { state_->delay = seconds; });
}
void LocalServer::SetRepeating(bool isRepeating) {
  state_->Do([&] { state_->isRepeating = isRepeating; });
}
void LocalServer::CutNextAnswer() {
  state_->Do([&] { state_->cutNext = true; });
}

List<LocalServer::Request> LocalServer::Requests() const {
  const std::lock_guard guard(state_->lock);
  return {state_->requests.begin(), state_->requests.end()};
}

LocalServer::Request LocalServer::WaitFor(int id, int count) const {
  const Request* found = nullptr;
  const auto hasCome = [&] {
    // Counted afresh at each check, as old requests may have dropped out. For the 2nd, left goes
    // 2, 1, 0 and then below zero, so later ones do not replace the find.
    int left = count;
    for (const Request& request : state_->requests)
      if (request.id == id && --left == 0) found = &request;
    return found != nullptr;
  };
  std::unique_lock guard(state_->lock);
  // On the server's own thread this would hold up the very requests it waits for.
  if (!state_->come.wait_for(guard, kSoon, hasCome))
    throw std::runtime_error("the local server was not asked for " + Decimal(id));
  // Copied while the lock is still held, since it points into the queue.
  return *found;
}
