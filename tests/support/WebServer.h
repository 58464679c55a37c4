#pragma once
#include <atomic>
#include <map>
#include <string>
#include <thread>
#include <vector>

namespace engine {

// A web server on this machine for one test.
class WebServer {
 public:
  struct Page {
    int status = 200;
    std::string body;
    std::string headers = "";  // whole lines
  };
  // By path without the query; "/silent" never answers. Set before the first request.
  std::map<std::string, Page> pages;

  WebServer();
  ~WebServer();
  std::string Address(const std::string& path) const;
  int RequestCount() const { return requests_; }
  static void Pause();  // a millisecond for the sockets

 private:
  void Serve();
  void Answer(int connection);
  int socket_, port_;
  std::atomic<int> requests_ = 0;
  std::vector<int> silent_;
  std::thread thread_;
};

}  // namespace engine
