/*
 * Reads a scene's assets over several frames and then switches to the scene once its owner
 * permits. The handle and the list of loadings share one State: the handle sets flags and reports
 * progress, while the step in the FILES phase does the work. Each step takes one stage at most:
 * list the assets, read some of them, or ask for the switch.
 */
#include <chrono>

#include "engine/Stage.h"
#include "engine/TemplateNode.h"

namespace engine {

struct SceneLoading::State {
  std::string name;
  std::vector<TemplateBuilder::Asset> assets;
  std::size_t read = 0;
  bool listed = false, allowed = false, abandoned = false, switching = false, done = false;

  void Advance();
};

namespace {

auto& loadings = *new std::vector<std::shared_ptr<SceneLoading::State>>;

void Run(float) {
  const auto all = loadings;
  for (const auto& loading : all) loading->Advance();
  // A handle dropped before it has allowed the switch ends its loading; one dropped afterwards
  // still gets its scene.
  std::erase_if(loadings, [](const auto& l) { return l->done || (l->abandoned && !l->allowed); });
}
const FramePart part(Phase::FILES, Run);
const FramePart reset(Phase::RESET, [](float) { loadings.clear(); });

}  // namespace

void SceneLoading::State::Advance() {
  using Clock = std::chrono::steady_clock;
  constexpr auto kPerFrame = std::chrono::milliseconds(4);
  const auto begin = Clock::now();
  // After LoadScene has been called, it is the following step that comes here and reports the
  // loading done.
  if (switching || World::Stage::Get().nextScene) {
    done = true;  // or another scene is asked for
  } else if (!listed) {
    // A scene that is missing has no assets; the switch tells of it.
    listed = true;
    if (const auto scene = Resources::Load<Template>("Scenes/" + name)) {
      TemplateBuilder builder(&assets);
      World::Stage::Get().Remove(builder.Build(*scene, name, nullptr));
    }
  } else if (read < assets.size()) {
    // At least one asset is read in each step, even if it alone takes longer than 4 ms, so the
    // loading always gets on.
    do {
      Resources::LoadAny(*assets[read].type, assets[read].path);
    } while (++read < assets.size() && Clock::now() - begin < kPerFrame);
  } else if (allowed) {
    World::LoadScene(name);
    switching = true;
  }
}

SceneLoading::SceneLoading(std::string_view name) : state_(std::make_shared<State>()) {
  state_->name = name;
  loadings.push_back(state_);
}

SceneLoading::~SceneLoading() { state_->abandoned = true; }

float SceneLoading::Progress() const {
  constexpr float kRead = 0.9f;
  if (state_->done) return 1;
  if (!state_->listed) return 0;
  // This also catches a scene without assets, for which the division below would be 0 / 0. With 3
  // of 4 read, that division gives 0.9 * 3 / 4 = 0.675.
  if (state_->read == state_->assets.size()) return kRead;  // and not nearly that
  return kRead * static_cast<float>(state_->read) / static_cast<float>(state_->assets.size());
}

void SceneLoading::AllowActivation() { state_->allowed = true; }
bool SceneLoading::IsDone() const { return state_->done; }

}  // namespace engine
