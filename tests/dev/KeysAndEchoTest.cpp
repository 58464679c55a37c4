// The key pair and the echo server.
#include <asio.hpp>

#include "dev/net/MyServerListener.h"
#include "dev/net/RsaKey.h"
#include "engine/Crypto.h"
#include "engine/Stores.h"
#include "tests/support/ScreenTest.h"

namespace {

using asio::ip::tcp;

// Tests key handling through the log and an echo server through real sockets. The key tests hand a
// key over in the setting test_key, which is read after the scene is loaded or when its button is
// pressed, and the sample test empties it afterwards. The server test connects over loopback and
// tells servers apart by their counters.
class DeveloperToolsTest : public ScreenTest {};

TEST_F(DeveloperToolsTest, TheLogGetsThePublicKeyAlone) {
  Settings::Set("test_key", "");
  World::LoadScene("TestKeys");
  Frame();
  Press("Encipher");
  EXPECT_EQ(Logged(LogLevel::ERROR), std::vector<std::string>{"Thiếu Key"});
  Press("New key pair");
  Frame();
  const auto shown = Base64Decode(Logged(LogLevel::INFORMATION).back());
  ASSERT_TRUE(shown);
  const auto key = RsaKey::Import(*shown);
  // What was logged can encrypt but not decrypt, so it holds no private part.
  EXPECT_THROW(key.Decrypt(key.Encrypt("text")), std::exception);
  Log::Clear();
}

TEST_F(DeveloperToolsTest, ASampleTextGoesThroughAKeyAndBack) {
  Settings::Set("test_key", Base64Encode(RsaKey::Generate(1024).PrivateBlob()));
  World::LoadScene("TestKeys");
  Frame();
  Press("Encipher");
  Settings::Set("test_key", "");
  EXPECT_TRUE(Logged(LogLevel::INFORMATION).back().starts_with("local Battle"));
}

// What the peer answers to a text.
std::string Say(tcp::socket& peer, const std::string& text) {
  asio::write(peer, asio::buffer(text));
  std::string answer(1000, '\0');
  // read_some returns with the first bytes that arrive, so this suits short answers that come in
  // one piece. It throws once the server has closed the connection, as the restart test expects.
  answer.resize(peer.read_some(asio::buffer(answer)));
  return answer;
}

TEST_F(DeveloperToolsTest, TheEchoServerServesOnePeerAfterTheOtherAndStartsAgain) {
  asio::io_context context;
  // Port 0 lets the system choose. The temporary acceptor is gone at the end of the statement,
  // which frees the port for the server.
  const tcp::endpoint place =
      tcp::acceptor(context, {asio::ip::address_v4::loopback(), 0}).local_endpoint();  // a free one
  MyServerListener::remotePort = place.port();
  // The server may not listen yet, so this tries again with a new socket until it gets through. It
  // has no limit.
  const auto connect = [&] {
    for (;;) {
      tcp::socket peer(context);
      std::error_code error;
      peer.connect(place, error);
      if (!error) return peer;
    }
  };
  World::LoadScene("TestEcho");
  Frame();
  {
    // This socket closes at the end of the block, which lets the server turn to the next peer. The
    // counter goes on to 2 there and begins again at 1 after a restart.
    auto first = connect();
    EXPECT_EQ(Say(first, "ping"), "PING counter:1");
  }
  auto second = connect();
  EXPECT_EQ(Say(second, "ping"), "PING counter:2");

  Press("Restart Server");  // while that one is open
  EXPECT_THROW(Say(second, "ping"), std::exception);
  auto third = connect();
  EXPECT_EQ(Say(third, "again"), "AGAIN counter:1");
}

}  // namespace
