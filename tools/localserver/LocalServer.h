#pragma once
#include <functional>
#include <map>
#include <memory>

#include "proto/Envelopes.h"

// A game server and a web server on this machine, for development and tests. What they answer is a
// table; they can misbehave on demand, and remember what they were asked. Answers are worked out on
// the server's own thread; everything here may be called from any thread.
class LocalServer {
 public:
  struct Request {
    int id = 0;           // CLIENT_INPUT for real-time input
    std::string session;  // with input, that of the client's latest command
    std::optional<Bytes> payload;

    CommonVector Values() const;  // empty when there is no payload
  };
  using Answer = std::function<List<PbAction>(const Request&)>;
  using Query = std::map<std::string, std::string>;
  using Page = std::function<std::string(const Query&)>;

  // Port 0 is a free one.
  explicit LocalServer(int gamePort = 0, int webPort = 0);
  ~LocalServer();
  LocalServer(const LocalServer&) = delete;

  int GamePort() const;
  int WebPort() const;
  std::string WebAddress() const;  // "http://127.0.0.1:7102/"

  void OnCommand(int id, Answer answer);
  void OnOtherCommands(Answer answer);  // by default they have none
  // A path as in "login"; one that ends in "/" serves all below it, its query has the rest as "".
  // Each query tells the "language" that is asked for, such as "KM", or "".
  void OnPage(const std::string& path, Page page);

  // Sends without being asked: to every client, or to the one that last spoke with that session.
  // What is sent while an answer is worked out comes behind it.
  void Push(const List<PbAction>& actions, const std::string& session = "");
  void PushState(const Bytes& state, const std::string& session = "");  // real-time state
  void SendBytes(const Bytes& bytes);  // as they are, be they a frame or not

  // Does something on the server's thread later.
  void After(double seconds, std::function<void()> work);

  // Closed: ends all connections, and refuses new ones.
  void SetOpen(bool isOpen);
  void SetDelay(double seconds);        // before each answer
  void SetRepeating(bool isRepeating);  // each answer comes twice
  // Sends half of the next answer, then ends the connection.
  void CutNextAnswer();

  // Everything asked for so far; the latest thousand.
  List<Request> Requests() const;
  // The request with that id which came as the `count`th; throws when it does not come soon.
  Request WaitFor(int id, int count = 1) const;

 private:
  struct State;
  std::unique_ptr<State> state_;
};
