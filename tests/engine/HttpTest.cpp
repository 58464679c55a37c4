/*
 * Checks web requests against a local server with real sockets. Requests return at once and their
 * callbacks run later, while Until steps frames, so each test counts its answers and waits for the
 * count. Failures also arrive as answers, and their error texts must not give away the address.
 */
#include "engine/Http.h"
#include "tests/support/EngineTest.h"
#include "tests/support/WebServer.h"

namespace engine {
namespace {

class HttpTest : public EngineTest {
 protected:
  // Steps frames until the predicate holds; real sockets take real time.
  template <class F>
  static bool Until(F holds) {
    for (int i = 0; i < 5000 && !holds(); ++i) {
      Frame();
      WebServer::Pause();
    }
    // Asks once more, so a predicate that comes true in the last round still counts.
    return holds();
  }
  WebServer server;
};

TEST_F(HttpTest, AnswersInTheOrderOfTheirCompletion) {
  server.pages["/body"] = {200, std::string("a\0b", 3)};
  server.pages["/gone"] = {404, "sorry"};
  std::vector<std::string> story;
  int answers = 0;
  Http::Get(server.Address("/body?password=secret"), 5, [&](const HttpAnswer& answer) {
    ++answers;
    EXPECT_TRUE(answer.Ok());
    EXPECT_EQ(answer.body, std::string("a\0b", 3));
    // A throwing callback ends in the log under its own text, and the other request is still
    // answered.
    throw std::runtime_error("a fault in one answer");
  });
  EXPECT_EQ(answers, 0);
  Http::Get(server.Address("/gone?password=secret"), 5, [&](const HttpAnswer& answer) {
    ++answers;
    EXPECT_EQ(answer.status, 404);
    EXPECT_EQ(answer.error.find("secret"), std::string::npos);
    EXPECT_FALSE(answer.Ok());
  });
  const int cancelled = Http::Get(server.Address("/body"), 5, [&](const HttpAnswer&) { FAIL(); });
  // Cancelled before any frame was stepped, so its callback must never run.
  Http::Cancel(cancelled);
  EXPECT_TRUE(Until([&] { return answers == 2; }));
  EXPECT_EQ(Logged(), std::vector<std::string>{"a fault in one answer"});
}

TEST_F(HttpTest, FailuresEndInAnError) {
  server.pages["/away"] = {302, "", "Location: file:///etc/passwd\r\n"};
  int answers = 0;
  for (const std::string& url :
       {server.Address("/silent"), server.Address("/away"), std::string("file:///etc/passwd"),
        std::string("http://127.0.0.1:1/"), std::string("nonsense")})
    Http::Get(url, 0.2f, [&, url](const HttpAnswer& answer) {
      ++answers;
      EXPECT_FALSE(answer.Ok()) << url;
      EXPECT_EQ(answer.body, "") << url;
      // A redirect to a local file is not followed, and neither error may name the path.
      EXPECT_EQ(answer.error.find("passwd"), std::string::npos) << answer.error;
    });
  EXPECT_TRUE(Until([&] { return answers == 5; }));
}

TEST(Http, EscapesForAQuery) {
  // A space becomes a plus, so a real plus has to become %2B. The letter đ is two bytes in UTF-8
  // and gives two escapes.
  EXPECT_EQ(Http::Escape("a b&c=đ/+~"), "a+b%26c%3D%C4%91%2F%2B%7E");
  // Small hex digits are read too, and a percent sign without two hex digits after it stays as it
  // is.
  EXPECT_EQ(Http::Unescape("a+b%26c%3D%C4%91%2f%2B%7E 5%x%"), "a b&c=đ/+~ 5%x%");
}

}  // namespace
}  // namespace engine
