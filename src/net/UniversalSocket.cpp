#include "net/UniversalSocket.h"

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <system_error>

#include "base/Game.h"
#include "base/SharedUtils.h"
#include "engine/Log.h"
#include "net/FrameReader.h"
#include "net/IAction.h"
#include "net/ReconnectData.h"
#include "net/XSocketHandler.h"

using std::chrono::milliseconds;
using std::chrono::steady_clock;

// Closed when nobody uses it any more, so that its number never means another connection.
class UniversalSocket::Descriptor {
 public:
  explicit Descriptor(int number) : number(number) {
    if (number < 0) throw std::system_error(errno, std::generic_category());
  }
  ~Descriptor() { close(number); }
  const int number;
  Moment holds;  // from when on the connection has held
};

namespace {

void ThrowIfFailed(int error) {
  if (error != 0) throw std::system_error(error, std::generic_category());
}

sockaddr_in Address(const std::string& host, int port) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  if (inet_pton(AF_INET, host.c_str(), &address.sin_addr) != 1)
    throw std::invalid_argument("the host is no dotted address");
  if (port <= 0 || port > 0xFFFF) throw std::invalid_argument("there is no such port");
  address.sin_port = htons(static_cast<std::uint16_t>(port));
  return address;
}

steady_clock::time_point TimeOut() {
  return steady_clock::now() + milliseconds(XSocketHandler::TIMEOUT_MILLISECONDS);
}
steady_clock::time_point AfterDelay() {
  return steady_clock::now() + milliseconds(UniversalSocket::RECONNECT_DELAY_MS);
}

// Requests leave at once, and a line that went dead without a word is noticed in time.
void SetUp(int stream) {
  const auto set = [stream](int level, int option, int value) {
    setsockopt(stream, level, option, &value, sizeof value);
  };
  set(IPPROTO_TCP, TCP_NODELAY, 1);
  set(SOL_SOCKET, SO_KEEPALIVE, 1);
  for (const int seconds : {TCP_KEEPIDLE, TCP_KEEPINTVL}) set(IPPROTO_TCP, seconds, 5);
  set(IPPROTO_TCP, TCP_USER_TIMEOUT, 15'000);
}

void Report(int status, int attempt) {
  Game::ProcessKEvent(IAction::RECONNECT_STATUS,
                      SharedUtils::ObjectToByteArray(
                          ReconnectData(status, attempt, UniversalSocket::MAX_RECONNECT_ATTEMPTS)));
}

}  // namespace

UniversalSocket::UniversalSocket(XSocketHandler& session)
    : XRawSocket(session), closing_(std::make_shared<Descriptor>(eventfd(0, EFD_CLOEXEC))) {}

UniversalSocket::~UniversalSocket() { Close(); }

void UniversalSocket::Connect(const std::string& host, int port) {
  lastHost = host;
  lastPort = port;
  const Stream stream = Open({});
  const std::lock_guard guard(lock_);
  if (stream && !closed_) thread_ = std::thread([this, stream] { Run(stream); });
}

void UniversalSocket::Close() {
  {
    const std::lock_guard guard(lock_);
    if (!closed_) handler.mConnected = false;
    closed_ = true;
    stream_ = nullptr;
  }
  eventfd_write(closing_->number, 1);
  if (thread_.joinable()) thread_.join();
}

void UniversalSocket::Send(std::string_view byteData) {
  Stream stream;
  {
    const std::lock_guard guard(lock_);
    stream = stream_;
  }
  if (!stream) return ThrowIfFailed(ENOTCONN);
  const int error = Write(*stream, byteData);
  // What follows half a frame would be garbage.
  if (error != 0) Lose(stream);
  ThrowIfFailed(error);
}

// A new connection on which `first` has been sent, or none after a log line.
UniversalSocket::Stream UniversalSocket::Open(std::string_view first) try {
  const auto address = Address(lastHost, lastPort);
  const auto stream = std::make_shared<Descriptor>(
      socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, IPPROTO_TCP));
  if (connect(stream->number, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0) {
    ThrowIfFailed(errno == EINPROGRESS ? WaitFor(stream.get(), POLLOUT, TimeOut()) : errno);
    int error = 0;
    socklen_t size = sizeof error;
    getsockopt(stream->number, SOL_SOCKET, SO_ERROR, &error, &size);
    ThrowIfFailed(error);
  }
  SetUp(stream->number);
  ThrowIfFailed(Write(*stream, first));
  stream->holds = AfterDelay();

  const std::lock_guard guard(lock_);
  if (closed_) return nullptr;
  stream_ = stream;
  handler.mConnected = true;
  handler.mHandler.processConnectStatus(1);
  return stream;
} catch (const std::exception& error) {
  Log::Warning("connect exception = " + std::string(error.what()));
  return nullptr;
}

// Waits until the stream is ready, or only for the time when it is none. Answers an error number.
int UniversalSocket::WaitFor(const Descriptor* stream, short events, Moment end) const {
  std::array<pollfd, 2> waiting{{{closing_->number, POLLIN, 0}, {-1, events, 0}}};
  if (stream) waiting[1].fd = stream->number;
  for (;;) {
    int left = -1;
    if (end != Moment::max())
      left = static_cast<int>(std::max<std::int64_t>(
          0, std::chrono::ceil<milliseconds>(end - steady_clock::now()).count()));
    const int ready = poll(waiting.data(), waiting.size(), left);
    if (ready < 0 && errno == EINTR) continue;
    if (ready < 0) return errno;
    if (waiting[0].revents != 0) return ECANCELED;
    return ready == 0 ? ETIMEDOUT : 0;
  }
}

int UniversalSocket::Write(const Descriptor& stream, std::string_view bytes) const {
  const auto end = TimeOut();
  while (!bytes.empty()) {
    const auto sent = send(stream.number, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (sent >= 0) {
      bytes.remove_prefix(static_cast<std::size_t>(sent));
      continue;
    }
    const int error = errno == EAGAIN ? WaitFor(&stream, POLLOUT, end) : errno;
    if (error != 0 && error != EINTR) return error;
  }
  return 0;
}

// Answers false when it was closed meanwhile.
bool UniversalSocket::Pause() const { return WaitFor(nullptr, 0, AfterDelay()) == ETIMEDOUT; }

void UniversalSocket::Run(Stream stream) {
  using Login = InputHandler::Login;
  int attempts = 0;    // since a connection has held
  bool wasIn = false;  // else the player still chooses his server
  while (stream) {
    Read(*stream);
    Lose(stream);
    const Login login = handler.mHandler.GetLogin();
    wasIn = wasIn || login == Login::DONE;
    if (login == Login::REFUSED) return wasIn ? GiveUp() : void();
    if (steady_clock::now() >= stream->holds)
      attempts = 0;
    else if (!Pause())
      return;
    stream = Reconnect(attempts);
  }
}

// Until the connection is lost or closed.
void UniversalSocket::Read(const Descriptor& stream) {
  FrameReader frames;
  std::array<char, XSocketHandler::MAX_BUFFER_SIZE> buffer;
  while (WaitFor(&stream, POLLIN, Moment::max()) == 0 && handler.mConnected) {
    const auto count = recv(stream.number, buffer.data(), buffer.size(), 0);
    if (count < 0 && (errno == EAGAIN || errno == EINTR)) continue;
    if (count <= 0) return;
    const std::string_view bytes(buffer.data(), static_cast<std::size_t>(count));
    const bool good = frames.Feed(bytes, [this](std::string_view magic, Bytes body) {
      handler.mHandler.ProcessPacket(magic, XPacket(std::move(body)));
    });
    if (!good) return;
  }
}

// Whoever notices it first marks the session down; the thread that reads then connects again.
void UniversalSocket::Lose(const Stream& stream) {
  const std::lock_guard guard(lock_);
  if (stream_ != stream) return;
  stream_ = nullptr;
  handler.mConnected = false;
  shutdown(stream->number, SHUT_RDWR);
}

// The new connection; none when it was closed meanwhile or every attempt has failed.
UniversalSocket::Stream UniversalSocket::Reconnect(int& attempts) {
  while (++attempts <= MAX_RECONNECT_ATTEMPTS) {
    {
      const std::lock_guard guard(lock_);
      if (closed_) return nullptr;
      Report(ReconnectData::TRYING, attempts);
    }
    if (const Stream stream = Open(handler.LoginFrame())) {
      if (IsTaken(*stream)) {
        Report(ReconnectData::RECONNECTED, attempts);
        return stream;
      }
      Lose(stream);
    }
    if (!Pause()) return nullptr;
  }
  GiveUp();
  return nullptr;
}

void UniversalSocket::GiveUp() {
  Report(ReconnectData::FAILED, MAX_RECONNECT_ATTEMPTS + 1);
  Game::ProcessKEvent(IAction::LOGIN_REQUIRE);
}

// Whether the server speaks, or at least does not hang up. What it says is left for the reader.
bool UniversalSocket::IsTaken(const Descriptor& stream) const {
  const int error = WaitFor(&stream, POLLIN, stream.holds);
  char first;
  return error == ETIMEDOUT || (error == 0 && recv(stream.number, &first, 1, MSG_PEEK) > 0);
}
