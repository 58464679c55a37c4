// The smith's work on equipment, with answers that come as asked, late or not at all.
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "engine/Controls.h"
#include "heroes/smithy/PopupAddItem.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/BridgeEvent.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "ui/items/ItemLooks.h"
#include "ui/tutorial/HandTutorial.h"

namespace {

using Texts = std::vector<std::string>;
constexpr int kHat = 1, kShoes = 16, kStone = 29, kFineStone = 36, kCoin = 35;

class SmithyTest : public ScreenTest {
 protected:
  SmithyTest() {
    GameContext::Instance().mUser->gold = 100'000;
    for (const int item : {kStone, kFineStone, kCoin}) bag.SetItemConsum(item, 500);
  }
  static Ptr<ItemEquipmentModel> Give(int id, int key, int level = 0) {
    const auto piece = DbManager::GetInstance()->GetItemEquipmentCopy(key);
    piece->m_Id = id;
    piece->m_Level = level;
    piece->m_IsHasItem = true;
    piece->UpdatePoint({-1, 10, 10'000});
    bag.SetItemEquipmentModels({piece});
    return piece;
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
  static bool CanPress(std::string_view name) {
    return Find(name)->GetComponent<Button>()->IsInteractable();
  }
  // Taps the cell of the grid, as lists call their cells by their place.
  static void Tap(int place) {
    Press("item_" + Decimal(place));
    Wait(0.1);
  }
  static std::string Rate(std::string_view rate) {
    return Label("LBL_SUCCESS_RATE") + " " + std::string(rate);
  }

  static inline PlayerInventory& bag = PlayerInventory::Instance();
};

TEST_F(SmithyTest, PicturesForNow) {
  Give(1, kHat);
  Give(2, 2, 2);
  Give(3, 18, 5)->m_IsEquip = true;
  Give(4, 31, 3)->m_IsLockDestroy = true;
  Give(5, 1, 5);
  for (const auto lang : {Language::VI, Language::KM}) {
    Speak(lang);
    const std::string end = lang == Language::VI ? "" : "_km";
    Screens::PopupUpgradeEquipment();
    Wait(0.6);
    SavePicture("up_empty" + end);
    Tap(2);
    Wait(0.7);
    SavePicture("up" + end);
    Press("ButtonCoins");
    Wait(0.5);
    Press("ButtonMax");
    SavePicture("coins" + end);
    EnterScene();
    Screens::PopupCreateEquipment();
    Wait(0.8);
    SavePicture("create_empty" + end);
    Tap(0);
    Wait(0.7);
    SavePicture("create" + end);
    EnterScene();
    Screens::PopupDecayEquipment();
    Wait(0.6);
    SavePicture("decay_empty" + end);
    Press("goAutoSelect");
    Wait(0.5);
    SavePicture("decay" + end);
    EnterScene();
  }
}

}  // namespace
