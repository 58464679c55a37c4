/*
 * Runs HTTP transfers side by side on one libcurl multi handle, without waiting for the network.
 * Start files a Request under a fresh number and hands its curl handle over; Poll, in the EVENTS
 * phase of a frame, moves the transfers on, tells progress, and takes finished requests out before
 * calling `done`. Cancelling, or the RESET phase, drops requests without calling `done`. All of it
 * shares the one Client, which has no lock, so calls and polling belong on the same thread.
 */
#include "engine/Http.h"

#include <curl/curl.h>

#include <charconv>
#include <map>

#include "engine/World.h"

namespace engine {
namespace {

// 512 MiB; Receive holds the body in memory, so this bounds what one answer can take.
constexpr std::size_t kMostOfBody = std::size_t{512} << 20;
constexpr long kMostRedirects = 5;
// A download may take long, but not stand still.
constexpr long kSlowestBytesPerSecond = 100, kSlowSeconds = 20;

using Progress = std::function<void(std::int64_t, std::int64_t)>;
using Done = std::function<void(HttpAnswer)>;
using Headers = std::shared_ptr<curl_slist>;

struct Request {
  CURL* handle;
  Bytes body;
  // Body bytes last reported; -1 makes the first report happen even while the body is empty.
  std::int64_t told = -1;
  Progress progress;
  Done done;
  // curl does not copy a header list, so each request shares ownership of the one it started with.
  Headers headers;
};

// Never destroyed: what is under way at the end of the process goes with it.
struct Client {
  CURLM* multi;
  // curl keeps a pointer to each Request for Receive. Nodes of a std::map stay in place while
  // others come and go; a container that moves its elements would break this.
  std::map<int, Request> requests;
  int last = 0;
  Headers headers;

  Client() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi = curl_multi_init();
  }
  static Client& Get() {
    static auto& client = *new Client;
    return client;
  }

  // Moves the request out and detaches its handle from the multi handle. `place` must be valid,
  // and the caller then owns the curl handle and has to clean it up.
  Request Take(std::map<int, Request>::iterator place) {
    Request request = std::move(place->second);
    curl_multi_remove_handle(multi, request.handle);
    requests.erase(place);
    return request;
  }
};

std::size_t Receive(const char* data, std::size_t, std::size_t size, void* target) {
  Bytes& body = static_cast<Request*>(target)->body;
  // Taking fewer bytes than offered makes curl end the transfer with a write error, which reaches
  // `done` as a failed result.
  if (body.size() + size > kMostOfBody) return 0;
  body.append(data, size);
  return size;
}

// Whether the host is this machine.
bool IsLoopback(const std::string& url) {
  const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
  char* text = nullptr;
  if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK ||
      curl_url_get(parts.get(), CURLUPART_HOST, &text, 0) != CURLUE_OK)
    return false;
  const std::string host = text;
  curl_free(text);
  return host == "localhost" || host == "[::1]" || host == "127.0.0.1";
}

int Start(const std::string& url, float timeoutSeconds, Progress progress, Done done) {
  Client& client = Client::Get();
  const int number = ++client.last;
  CURL* handle = curl_easy_init();
  Request& request = client.requests[number];
  request = {handle, {}, -1, std::move(progress), std::move(done), client.headers};
  const bool secure = url.starts_with("https:");
  curl_easy_setopt(handle, CURLOPT_URL, url.c_str());
  curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
  // A request begun over https may not be redirected to plain http.
  curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, secure ? "https" : "http,https");
  curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(handle, CURLOPT_MAXREDIRS, kMostRedirects);
  curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
  // Limits the whole transfer, in milliseconds: 2.5 seconds become 2500. curl takes 0 as no limit.
  curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, static_cast<long>(timeoutSeconds * 1000));
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, kSlowestBytesPerSecond);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, kSlowSeconds);
  // Carries the number itself in the pointer's bits, so that Poll can find the request from a
  // finished handle.
  curl_easy_setopt(handle, CURLOPT_PRIVATE, reinterpret_cast<char*>(std::intptr_t{number}));
  curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, Receive);
  curl_easy_setopt(handle, CURLOPT_WRITEDATA, &request);
  curl_easy_setopt(handle, CURLOPT_HTTPHEADER, request.headers.get());
  if (IsLoopback(url)) curl_easy_setopt(handle, CURLOPT_PROXY, "");
  // The transfer only moves on in Poll, so no callback runs before the caller has its number.
  curl_multi_add_handle(client.multi, handle);
  return number;
}

// Must run before the handle is cleaned up, as it still asks it for the status, which stays 0 if
// no response came. The body is handed over on failure too: a 404 gives its page along with "HTTP
// status 404".
HttpAnswer Answer(Request& request, CURLcode result) {
  long status = 0;
  curl_easy_getinfo(request.handle, CURLINFO_RESPONSE_CODE, &status);
  HttpAnswer answer{static_cast<int>(status), std::move(request.body), ""};
  if (result != CURLE_OK)
    answer.error = curl_easy_strerror(result);
  else if (status >= 400)
    answer.error = "HTTP status " + std::to_string(status);
  return answer;
}

// Calls back when more of the body is there than at the last call.
void TellProgress(Request& request) {
  curl_off_t all = 0;
  const auto there = std::ssize(request.body);
  if (!request.progress || there == request.told) return;
  request.told = there;
  curl_easy_getinfo(request.handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &all);
  // Cancelling erases the Request and the function in it, so a copy is run, and `request` must not
  // be touched after the call.
  const Progress progress = request.progress;  // it may cancel the request
  // curl reports an unknown length as -1; the callback gets 0 instead.
  World::Guard(nullptr, "the progress of a download",
               [&] { progress(there, std::max<std::int64_t>(all, 0)); });
}

void Poll(float) {
  Client& client = Client::Get();
  if (client.requests.empty()) return;
  int running = 0, left = 0;
  curl_multi_perform(client.multi, &running);
  // Callbacks may start or cancel requests, which would upset a loop over the map itself. Each
  // number is looked up again, and those gone by then are skipped.
  std::vector<int> numbers;
  for (const auto& [number, request] : client.requests) numbers.push_back(number);
  for (const int number : numbers)
    if (const auto found = client.requests.find(number); found != client.requests.end())
      TellProgress(found->second);
  while (const CURLMsg* message = curl_multi_info_read(client.multi, &left)) {
    // Copied now, because removing the handle in Take invalidates `message`.
    const CURLcode result = message->data.result;
    char* number = nullptr;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &number);
    Request request = client.Take(
        client.requests.find(static_cast<int>(reinterpret_cast<std::intptr_t>(number))));
    HttpAnswer answer = Answer(request, result);
    curl_easy_cleanup(request.handle);
    // The request has left the map and its handle is freed, so `done` may start others, and
    // cancelling its own number does nothing.
    World::Guard(nullptr, "the answer of a request", [&] { request.done(std::move(answer)); });
  }
}

const FramePart polling(Phase::EVENTS, Poll);
const FramePart forgetting{Phase::RESET, [](float) {
                             Client& client = Client::Get();
                             // Cancel erases the entry, so the loop takes the first one anew each
                             // time.
                             while (!client.requests.empty())
                               Http::Cancel(client.requests.begin()->first);
                           }};

}  // namespace

int Http::Get(const std::string& url, float timeoutSeconds, Done done) {
  return Start(url, timeoutSeconds, nullptr, std::move(done));
}

int Http::Download(const std::string& url, float timeoutSeconds, Progress progress, Done done) {
  return Start(url, timeoutSeconds, std::move(progress), std::move(done));
}

// A number that is unknown, finished or already cancelled is ignored.
void Http::Cancel(int number) {
  Client& client = Client::Get();
  const auto found = client.requests.find(number);
  if (found != client.requests.end()) curl_easy_cleanup(client.Take(found).handle);
}

void Http::SetLanguage(const std::string& code) {
  // Builds a new list instead of extending the old one. Requests under way keep theirs alive;
  // those started later send the new language.
  Client::Get().headers.reset(curl_slist_append(nullptr, ("Accept-Language: " + code).c_str()),
                              curl_slist_free_all);
}

// Writes text as form data, byte by byte: "a&b c" becomes "a%26b+c". Bytes from 128 up are escaped
// singly, so a UTF-8 letter gives several groups.
std::string Http::Escape(std::string_view text) {
  constexpr std::string_view kPlain = "-_.*";
  std::string escaped;
  for (const unsigned char c : text) {
    if (c == ' ')
      escaped += '+';
    else if ((c < 128 && std::isalnum(c)) || kPlain.find(static_cast<char>(c)) != kPlain.npos)
      escaped += static_cast<char>(c);
    else
      (escaped += '%') += {"0123456789ABCDEF"[c >> 4], "0123456789ABCDEF"[c & 15]};
  }
  return escaped;
}

std::string Http::Unescape(std::string_view text) {
  std::string plain;
  for (std::size_t i = 0; i < text.size(); ++i) {
    unsigned char code = 0;
    const auto digits = text.substr(i + 1, 2);
    // Both digits must be hex; otherwise the percent sign stays as it is, as in "100%" or "%4G".
    // An escaped plus is not read twice: "%2B+1" gives "+ 1".
    if (text[i] == '%' && digits.size() == 2 &&
        std::from_chars(digits.begin(), digits.end(), code, 16).ptr == digits.end()) {
      plain += static_cast<char>(code);
      i += 2;
    } else {
      plain += text[i] == '+' ? ' ' : text[i];
    }
  }
  return plain;
}

}  // namespace engine
