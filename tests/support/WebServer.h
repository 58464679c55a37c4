#pragma once
#include <atomic>
#include <map>
#include <mutex>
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
  std::string LastQuery() const;  // what stood behind the "?" of the newest request
  static void Pause();            // a millisecond for the sockets

 private:
  void Serve();
  void Answer(int connection);
  int socket_, port_;
  std::atomic<int> requests_ = 0;
  mutable std::mutex lock_;
  std::string query_;
  std::vector<int> silent_;
  std::thread thread_;
};

}  // namespace engine
