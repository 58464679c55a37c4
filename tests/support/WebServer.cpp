/*
 * Answers HTTP requests on the loopback address from a table of pages. The constructor binds and
 * listens, then starts one thread, which accepts connections and answers them one after another.
 * The test reads the request count and the last query from its own thread, through an atomic and a
 * lock; the table of pages has no lock of its own.
 */
#include "tests/support/WebServer.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <stdexcept>

namespace engine {

WebServer::WebServer() : socket_(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  // Zeroed, so the port is 0 and the system picks a free one, which getsockname reports below.
  sockaddr_in place{};
  place.sin_family = AF_INET;
  place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof place;
  const auto address = reinterpret_cast<sockaddr*>(&place);
  if (bind(socket_, address, size) != 0 || listen(socket_, 16) != 0 ||
      getsockname(socket_, address, &size) != 0)
    throw std::runtime_error("no port for the web server");
  port_ = ntohs(place.sin_port);
  thread_ = std::thread([this] { Serve(); });
}

WebServer::~WebServer() {
  // On Linux this wakes the thread from accept, whose failure ends Serve. The join must come
  // before silent_ is read, as the thread writes to it.
  shutdown(socket_, SHUT_RDWR);
  thread_.join();
  close(socket_);
  for (const int connection : silent_) close(connection);
}

std::string WebServer::Address(const std::string& path) const {
  return "http://127.0.0.1:" + std::to_string(port_) + path;
}

std::string WebServer::LastQuery() const {
  const std::lock_guard guard(lock_);
  return query_;
}

void WebServer::Pause() { poll(nullptr, 0, 1); }

void WebServer::Serve() {
  for (int connection; (connection = accept(socket_, nullptr, nullptr)) >= 0;) Answer(connection);
}

void WebServer::Answer(int connection) {
  std::string request;
  char part[4096];
  // The blank line that ends the headers may arrive split over two reads, so the whole text is
  // searched each time. A body isn't waited for.
  while (request.find("\r\n\r\n") == request.npos) {
    const ssize_t size = read(connection, part, sizeof part);
    if (size <= 0) {
      close(connection);
      return;
    }
    request.append(part, static_cast<std::size_t>(size));
  }
  const auto start = request.find(' ') + 1;
  const std::string target = request.substr(start, request.find(' ', start) - start);
  const std::string path = target.substr(0, target.find('?'));
  {
    const std::lock_guard guard(lock_);
    // Without a query, "/a" gives min(3, 2), the end of the text, and so an empty query; a start
    // beyond the end would throw.
    query_ = target.substr(std::min(path.size() + 1, target.size()));
  }
  // Counted only after the query is stored, so whoever sees the new count finds that query or a
  // newer one.
  ++requests_;
  if (path == "/silent") {
    // Left open so that the client goes on waiting; the destructor closes it.
    silent_.push_back(connection);
    return;
  }
  const auto found = pages.find(path);
  const Page page = found == pages.end() ? Page{404, "", ""} : found->second;
  const std::string answer =
      "HTTP/1.1 " + std::to_string(page.status) + " -\r\nConnection: close\r\n" + page.headers +
      "Content-Length: " + std::to_string(page.body.size()) + "\r\n\r\n" + page.body;
  for (std::size_t sent = 0; sent < answer.size();) {
    // send may take only a part. MSG_NOSIGNAL turns a client that has hung up into an error here
    // instead of a SIGPIPE, which would end the process.
    const ssize_t size = send(connection, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
    if (size <= 0) break;
    sent += static_cast<std::size_t>(size);
  }
  close(connection);
}

}  // namespace engine
