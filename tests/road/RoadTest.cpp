// A new player's way into the home town and through the first quest, in a real window, by pointer
// and keys alone. A picture of each step lies in the folder "pictures/road" beside the program.
#include <SDL_filesystem.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <chrono>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "engine/Bundles.h"
#include "engine/Graphics.h"
#include "engine/Stores.h"
#include "localserver/Realm.h"
#include "model/QuestTutorialData.h"
#include "net/UniversalSocket.h"
#include "net/XSocket.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Project.h"

namespace {

namespace fs = std::filesystem;

// A program that ends with this object.
class Program {
 public:
  // What it writes goes to `output`, if given.
  explicit Program(std::vector<std::string> words, int output = -1) : id_(fork()) {
    if (id_ != 0) return;
    for (const int stream : {STDOUT_FILENO, STDERR_FILENO})
      if (output >= 0) dup2(output, stream);
    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    execvp(arguments[0], arguments.data());
    _exit(1);
  }
  Program(const Program&) = delete;
  Program& operator=(const Program&) = delete;
  ~Program() {
    kill(id_, SIGTERM);
    waitpid(id_, nullptr, 0);
  }

 private:
  pid_t id_;
};

// What a program writes to `in`.
struct Channel {
  Channel() {
    std::array<int, 2> ends{};
    if (pipe(ends.data()) != 0) throw std::runtime_error("no pipe");
    out = fdopen(ends[0], "r");
    in = ends[1];
  }
  Channel(const Channel&) = delete;
  Channel& operator=(const Channel&) = delete;
  ~Channel() { std::fclose(out); }

  // The next line, or "" when all programs that write have ended.
  std::string Line() {
    if (in >= 0) close(std::exchange(in, -1));
    std::array<char, 4096> line{};
    return std::fgets(line.data(), line.size(), out) ? Trim(line.data()) : "";
  }

  FILE* out;
  int in;
};

// An X display in memory.
class Display {
 public:
  Display()
      : server_({"Xvfb", "-displayfd", Decimal(channel_.in), "-screen", "0", "1280x720x24",
                 "-nolisten", "tcp"}) {
    const std::string number = channel_.Line();
    if (number.empty()) throw std::runtime_error("Xvfb does not start");
    setenv("DISPLAY", (":" + number).c_str(), 1);
    setenv("SDL_VIDEODRIVER", "x11", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
  }

 private:
  Channel channel_;
  Program server_;
};

fs::path Here() {
  const std::unique_ptr<char, void (*)(void*)> path(SDL_GetBasePath(), SDL_free);
  return path.get();
}

class RoadTest : public EngineTest {
 protected:
  RoadTest() : realm({Here() / "../bundles", ProjectFolder() / "assets"}) {
    for (const char* region : {"api_vie", "api_cam"}) {
      Settings::Set(region, "http://127.0.0.1");
      Settings::Set(region + std::string("_port"), Decimal(realm.server.WebPort()));
    }
    UniversalSocket::RECONNECT_DELAY_MS = 200;  // the frames run faster than the clock
    Screen::OpenWindow("Road", {1280, 720});
    fs::create_directories(pictures_);
  }

  static void Play(double seconds) {
    for (double time = 0; time < seconds; time += kFrame) Frame();
    Screen::Draw();
  }
  static bool Shows(std::string_view name) try {
    return Find(name);
  } catch (const std::exception&) {
    return false;
  }
  // Plays until it is on the screen, and takes a picture of it.
  void Await(std::string_view name, const std::string& picture) {
    for (int i = 0; !Shows(name); ++i) {
      ASSERT_LT(i, 150) << name << " does not come";
      Play(0.1);
      std::this_thread::sleep_for(std::chrono::milliseconds(10));  // what real sockets need
    }
    Play(0.5);
    EXPECT_TRUE(Screen::SavePicture((pictures_ / (picture + ".png")).string()));
  }

  static void Do(const std::string& action) {
    ASSERT_EQ(std::system(("xdotool " + action).c_str()), 0);
    Play(0.5);
  }
  static void Click(std::string_view name, int which = 0) {
    const GameObject* object = Find(name, which);
    const Vector2 pixel = Screen::FromCanvas(object->ToRoot(object->LocalRect().Center()));
    Do(Format("mousemove -- {0} {1} click 1", Truncate(pixel.x),
              Truncate(Screen::Size().y - pixel.y)));
  }
  static void Fill(std::string_view field, const std::string& text) {
    Click(field);
    Do("type --delay 5 '" + text + "'");
  }

  ~RoadTest() override { Game::Instance().session->DisconnectSocket(); }

  Display display_;
  Realm realm;

  const fs::path pictures_ = Here() / "pictures/road";
};

TEST_F(RoadTest, LeadsANewPlayerToTheFirstReward) {
  constexpr int kButton = 1;  // below the title of the same text
  World::LoadScene("AssetLoaderScene");
  Play(2);
  Await("m_TransLogo", "1_logo");
  Await("LBL_LOGIN", "2_sign_in");
  Click("LBL_REGISTER");
  Fill("m_FieldUsername", "alice");
  Fill("m_FieldPwd1", "secret");
  Fill("m_FieldPwd2", "secret");
  Click("LBL_REGISTER", kButton);
  Await("LBL_LOGIN", "3_account");
  Fill("m_FieldPwd", "secret");
  Click("LBL_LOGIN", kButton);

  Await("m_TextLoading", "4_download");
  Await("LBL_NEWS", "5_news");
  Click("Close");
  Await("LBL_ENTER_GAME", "5_server");
  Click("LBL_CHOOSE_SERVER");
  Await("LBL_RECOMMENDED_SERVERS", "6_servers");
  Click("Tavik 1");
  Do("key Return");

  Await("LBL_CHOOSE_HERO", "7_hero");
  realm.server.SetOpen(false);
  Await("m_TextNumReconnect", "7_lost");
  realm.server.SetOpen(true);
  while (Shows("m_TextNumReconnect")) Play(0.1);
  Click("LBL_SELECT");
  Fill("name", "Alice01");
  Do("key Return");
  Await("m_TextSlider", "8_loading");
  Await("Alice01", "9_town");
  EXPECT_EQ(World::SceneName(), "HomeScene");

  const auto& player = GameContext::Instance().curPlayer;
  const auto goLeft = [&] {  // and answers how far
    const float before = player->Position().x;
    Do("keydown Left");
    Play(1);
    Do("keyup Left");
    return before - player->Position().x;
  };
  EXPECT_GT(goLeft(), 1);

  const auto listen = [] {
    while (Shows("m_TextTutorial")) Click("m_TextTutorial");
  };
  Await("m_TextTutorial", "10_welcome");
  listen();
  Await("m_CloseButton", "11_weapons");
  Click("m_CloseButton");
  Await("m_TextTutorial", "12_errand");
  listen();
  EXPECT_LT(goLeft(), 0);  // she is led to the forest's gate
  Await("Alice01", "13_walk");

  // Whatever is pointed at leads her through her first fight, and to its reward.
  const auto hasCollected = [] {
    const auto& quest = StaticData::m_CurMainQuest;
    return quest && quest->m_Id != 1;
  };
  int picture = 14;
  for (int i = 0; !hasCollected(); ++i) {  // the fight goes by the clock, frames run faster
    ASSERT_LT(i, 3000) << "nobody leads her on";
    for (const char* next : {"m_TextTutorial", "m_CloseButton", "m_Button"})
      if (Shows(next)) {
        Screen::SavePicture((pictures_ / (Decimal(picture++) + "_led.png")).string());
        Click(next);
        break;
      }
    Play(0.2);
  }
}

TEST(ClientTest, TheProgramItselfComesToTheSignIn) {
  const Display display;
  const fs::path home = Here() / "pictures/road/home";
  setenv("XDG_DATA_HOME", home.c_str(), 1);
  Channel log;
  const Program client({Here() / "client"}, log.in);
  std::string line;
  do {
    line = log.Line();
    const auto entry = line.substr(line.find(' ') + 1);  // behind the time
    EXPECT_FALSE(entry.starts_with("error") || entry.starts_with("exception")) << line;
  } while (!HasFailure() && !line.empty() && !line.ends_with("SDK call: SignIn"));
  EXPECT_FALSE(line.empty()) << "it ended";
}

}  // namespace
