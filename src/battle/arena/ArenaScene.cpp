/*
 * Sets up the arena's scene and its companion cards, and opens them to Lua. The scene picks a
 * random background and asks before quitting. SetData fills a card and decides whether taps on it
 * count. The bindings at the end also offer two functions: ReadResult turns an answer's bytes into
 * a result, which ShowUp of PopupEndArena displays.
 */
#include "battle/arena/ArenaScene.h"

#include "base/AssetBundleManager.h"
#include "base/LanguagesHelper.h"
#include "base/ResourceHelper.h"
#include "battle/arena/ArenaUserInfo.h"
#include "battle/arena/PopupArena.h"
#include "boot/ScriptBindings.h"
#include "config/DbManager.h"
#include "config/TableRecords.h"
#include "engine/Lua.h"
#include "proto/ArenaMessages.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/popups/PopupMessage.h"

void ArenaScene::OnStart() {
  BaseScene::OnStart();
  m_Background->sprite =
      Resources::Load<Sprite>("_QVEX/Arena/Images/BG" + Decimal(Utils::RandomInt(1, 3)));
}

void ArenaScene::ButtonBackClick() {
  // Only accepting quits. The callback captures the session itself, so it does not reach through
  // this scene.
  Kaivern::Popup::PopupMessage::ShowUp(
      Label("LBL_NOTIFICATION"), Label("MSG_END_ARENA_WARNING"), Label("LBL_ACCEPT"),
      [session = m_DataSender] { session->QuitArena(); }, Label("LBL_CANCEL"), nullptr);
}

void ArenaMonster::SetData(const PbBattleArenaHero& creature) {
  constexpr int kPet = 7;
  const bool isPet = creature.heroType == kPet;
  // An avatar of 0 or less means no card; the flag also keeps ButtonMonsterClick from opening a
  // description that was never filled.
  hasData = creature.avatar > 0;
  gameObject().SetActive(hasData);
  if (!hasData) return;
  m_ImgHead->SetSprite(ResourceHelper::LoadSpriteBundle(
      isPet ? AssetBundleManager::BUNDLE_PET_HEAD : AssetBundleManager::BUNDLE_MONSTER_HEAD,
      (isPet ? "_QVEX/_Pack/PetHead/" : "_QVEX/_Pack/MonsterHead/") + Decimal(creature.avatar)));
  m_TextDesc->SetText(ToDesc(creature.info->aLong));
}

void ArenaMonster::ButtonMonsterClick() {
  if (hasData) m_PanelDesc->SetActive(!m_PanelDesc->IsActive());
}

std::string ArenaMonster::ToDesc(const List<std::int64_t>& info) {
  std::string text;
  // Stat ids and values alternate. A last id without a value is left out, as are ids that
  // pointInfos lacks, so 3, 50, 4, 20 give two lines if both stats are known.
  for (int i = 0; i + 1 < Size(info); i += 2)
    if (const auto stat = DbManager::GetInstance()->pointInfos.Find(Int32(info[i])))
      text += (text.empty() ? "" : "\n") + stat->name + " +" + Decimal(info[i + 1]);
  return text;
}

namespace {

Ptr<PbEndGame> ReadResult(Bytes answer) {
  return Make<PbEndGame>(PbMethodSerializer::Deserialize<PbEndGame>(answer));
}
void ShowArenaResult(Ptr<PbEndGame> result) { Screens::PopupEndArena(*result); }

// The constant exists for its initialiser, which registers the bindings without a call from
// elsewhere.
const bool areArenaClassesKnown = ZURAZevo::AddBindings([](Lua& lua) {
  for (const Type* type :
       {&ArenaMonster::StaticType(), &ArenaUserInfo::StaticType(), &PbBattleArena::StaticType(),
        &PbBattleArenaUserInfo::StaticType(), &PbBattleListArenaHero::StaticType(),
        &PbEndGame::StaticType(), &PopupArena::StaticType()})
    lua.Bind(*type);
  lua.BindFunction<&ReadResult>("_G", "ReadResult");
  lua.BindFunction<&ShowArenaResult>("PopupEndArena", "ShowUp");
});

}  // namespace

DESCRIBE_CLASS(ArenaScene)
DESCRIBE_CLASS(ArenaMonster)
