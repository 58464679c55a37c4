/*
 * Drives the settings, power saving, developer command and equipment slot screens through
 * simulated input and checks what they leave behind in preferences, brightness, camera and sent
 * messages. The fixtures prepare the state, then the tests find controls by name, press them and
 * wait for the popups to open or close. The order of steps matters: a control can be used only
 * once its popup is there, and a closed popup is gone only after a short wait.
 */
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/SettingManager.h"
#include "config/DbManager.h"
#include "config/TableRecords.h"
#include "engine/Stores.h"
#include "engine/Template.h"
#include "model/BattleModel.h"
#include "model/BonusModel.h"
#include "model/ItemEquipmentModel.h"
#include "model/PlayerInventory.h"
#include "shell/SimulatorConsole.h"
#include "tests/support/ScreenTest.h"
#include "ui/items/SlotItemUI.h"
#include "ui/popups/PopupDevMessage.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupSavingMode.h"
#include "ui/popups/PopupSetting.h"

namespace {

using namespace Kaivern::Popup;

class SettingsScreensTest : public ScreenTest {
 protected:
  // Stored choices are cleared first, so that a slider or music value from another test can't
  // change the results.
  SettingsScreensTest() { Preferences::Clear(); }
};

TEST_F(SettingsScreensTest, TheViewGrowsWithTheSliderWhileTheMapShowsThrough) {
  auto room = Make<RoomModel>();
  room->mapModel = Make<MapModel>();
  // The slider runs from 0 to 1 over this range, so 0.5 gives 5 + 0.5 * (9 - 5) = 7.
  room->mapModel->cameraSize = {5, 9};
  GameContext::Instance().mBattle = Make<BattleModel>(room);
  World::LoadScene("HomeScene");
  Frame();
  const auto profile = PopupMessage::ShowUp("", "", "Yes");
  const auto setting = PopupSetting::ShowUp(profile.Get());
  Wait(0.3);
  const auto slider = Ref(Find("m_SliderCamera")->GetComponent<Slider>());
  slider->SetValue(0.5f);
  EXPECT_EQ(Camera::Main()->orthographicSize, 7);
  EXPECT_EQ(Preferences::GetFloat("key_cache_camera_size_valueHOME"), 0.5f);
  const auto opacity = [](const auto& popup) {
    return popup->gameObject().template GetComponent<CanvasGroup>()->Alpha();
  };
  Wait(0.4);
  // This change comes 0.4 s after the first one. The popups are still faded 0.4 s later, which is
  // 0.8 s after the first change, and are back 0.2 s after that. So each change has to start the
  // waiting time anew.
  slider->SetValue(0.6f);
  Wait(0.4);
  EXPECT_EQ(opacity(setting), 0.8f);
  EXPECT_EQ(opacity(profile), 0);
  Wait(0.2);
  EXPECT_EQ(opacity(setting), 1);
  EXPECT_EQ(opacity(profile), 1);
  slider->SetValue(0.7f);
  // The settings popup goes while both are faded. The profile beneath must be visible again by the
  // next frame, since the popup that faded it is no longer there to bring it back.
  Destroy(&setting->gameObject());
  Frame();
  EXPECT_EQ(opacity(profile), 1);
}

TEST_F(SettingsScreensTest, ElsewhereThereIsNoMapToLookAt) {
  PopupSetting::ShowUp(nullptr);
  Wait(0.3);
  // Find throws instead of giving null, so the throw shows that the camera part is absent.
  EXPECT_THROW(Find("m_GoCam"), std::runtime_error);
  Press("m_ToggleMusic");
  EXPECT_FALSE(SettingManager::GetMusicSetting());
  EXPECT_FALSE(GameContext::Instance().m_MusicOn);
  Press("m_ToggleMusic");
  EXPECT_TRUE(SettingManager::GetMusicSetting());
}

class PowerSavingTest : public SettingsScreensTest {
 protected:
  PowerSavingTest() {
    popup_ = PopupSavingMode::ShowUp();
    Wait(0.3);
  }
  // Until the next frame.
  static void Hold(double seconds) {
    // Positions found in the scene are in canvas units, while the pointer works in screen units.
    const Vector2 place = Screen::FromCanvas(Find("Hold")->Position());
    Input::PushPointer(0, place, true);
    Wait(seconds);
    Input::PushPointer(0, place, false);
    Frame();
  }
  // A Ref turns false once its popup is destroyed, which the tests use to see whether it has
  // closed.
  Ref<PopupSavingMode> popup_;
};

TEST_F(PowerSavingTest, AddsUpWhatBattlesBring) {
  // The numbers come in threes that end in an amount. 6, 9 adds gold, so 100 twice makes 200; 6,
  // 10 puts 2 into item_0, and 6, 11 gives 5 experience.
  Game::Instance().addBonusBattle(*BonusModel::ParseBonusPreview({6, 9, 100, 6, 10, 2}));
  Game::Instance().addBonusBattle(*BonusModel::ParseBonusPreview({6, 9, 100, 6, 11, 5}));
  Frame();
  EXPECT_EQ(TextOf("m_GameItemGold"), "200");
  EXPECT_EQ(TextOf("m_GameItemExp"), "5");
  EXPECT_EQ(TextOf("item_0"), "2");
}

TEST_F(PowerSavingTest, GoesWhenItsButtonIsHeld) {
  EXPECT_EQ(Device::Brightness(), 0.5f);
  // A hold of 0.6 s leaves the popup open and one of 1.1 s closes it, so the time needed lies
  // between them.
  Hold(0.6);
  EXPECT_TRUE(popup_);
  EXPECT_EQ(TextOf("m_TextDesc"), "Press to disable power saving mode.");
  Hold(1.1);
  Wait(0.3);
  EXPECT_FALSE(popup_);
  EXPECT_EQ(Device::Brightness(), 1);
  // The handler must go with the popup, or the next battle would call into a destroyed object.
  EXPECT_FALSE(Game::Instance().addBonusBattle);
}

TEST_F(PowerSavingTest, GoesWithItsScene) {
  Game::Instance().session->AFKGetBonus();  // popups outlive their scene until the answer
  EnterScene("Other");
  // The button was not held here, so brightness and handler must be restored by the popup's end
  // itself and not just by the hold.
  EXPECT_EQ(Device::Brightness(), 1);
  EXPECT_FALSE(Game::Instance().addBonusBattle);
}

TEST_F(SettingsScreensTest, ADeveloperTypesCommands) {
  EnterScene("LoginScene");  // an empty one, for whoever logs out
  // Types into the open command popup, or opens one if there is none. The result tells whether a
  // popup is still there 0.3 s later: true if the command left it open, false if it closed.
  const auto run = [](std::string_view command) {
    auto* box = FindComponent<PopupDevMessage>();
    if (!box) box = PopupDevMessage::ShowUp().Get();
    Find("m_InputText")->GetComponent<InputField>()->SetText(command);
    box->ButtonActionClick();
    Wait(0.3);
    return FindComponent<PopupDevMessage>() != nullptr;
  };
  EXPECT_TRUE(run("tarnibus"));
  EXPECT_EQ(TextOf("m_Text1"), "test");
  // Spaces around a command don't keep it from being recognised.
  EXPECT_TRUE(run(" FANDORpixel "));
  EXPECT_EQ(SettingManager::GetCp(), "qvex");
  EXPECT_TRUE(run("quibramelt"));
  EXPECT_EQ(SettingManager::GetCp(), "test");
  EXPECT_TRUE(run("anything"));
  EXPECT_FALSE(run("plumvatrisk"));
  EXPECT_TRUE(FindComponent<SimulatorConsole>());
  EXPECT_FALSE(run("wopkridane"));
  // The argument differs from the expected language, so handing it straight back would fail the
  // test.
  EXPECT_EQ(SettingManager::GetClientLanguage(Language::VI), Language::KM);
  EXPECT_FALSE(run("juvemorak"));
  EXPECT_EQ(SettingManager::GetClientLanguage(Language::KM), Language::VI);
}

class EquipmentSlotTest : public ScreenTest {
 protected:
  // The ring takes its other values from a copy of the first equipment in the table. Id and level
  // tell the rings of a test apart.
  static Ptr<ItemEquipmentModel> Ring(int id, int level) {
    auto ring = DbManager::GetInstance()->GetItemEquipmentCopy(
        DbManager::GetInstance()->m_ListItemEquipment[0]->m_ItemKey);
    ring->m_Id = id;
    ring->m_Level = level;
    ring->m_TypeEquip = SlotEquipType::RING;
    ring->m_IsHasItem = ring->m_IsEquip = true;
    return ring;
  }
  static Ref<SlotItemUI> Make(std::string_view xml) {
    return Instantiate(Template::Parse("Sample.xml", xml), FindObject("Canvas"))
        ->GetComponent<SlotItemUI>();
  }
};

TEST_F(EquipmentSlotTest, WhatIsWornCanBeTakenOff) {
  const auto first = Ring(7, 1), second = Ring(8, 2);
  PlayerInventory::Instance().SetItemEquipmentModels({first, second});
  const auto slot = Make(R"(<SlotItemUI use="_Shared/Prefabs/SlotItemUI" m_TypeEquip="RING"/>)");
  // With false as the second argument a press opens nothing; the same rings with true make the
  // slot react.
  slot->SetData({first, second}, false);
  Press("m_ItemEquipUI");
  EXPECT_TRUE(Game::Instance().popupActive.empty());
  slot->SetData({first, second}, true);
  // Both rings are worn and fit the slot, and the first in the list wins.
  EXPECT_EQ(slot->GetItemEquipedInSlot(), first);

  std::string told;
  slot->m_CbUnEquip = [&](const auto& item) {
    told = Decimal(item->m_Id) + (item->m_IsEquip ? " on" : " off");
    // Nothing has been sent yet when the callback runs, though the item is already marked as taken
    // off. The request 402 with the ring's id follows after it.
    EXPECT_EQ(Sent(), std::vector<std::string>());
  };
  Press("m_ItemEquipUI");
  Wait(0.3);
  Press("m_ButtonAction2");
  EXPECT_EQ(told, "7 off");
  EXPECT_EQ(Sent(), std::vector<std::string>{"402 [7]"});
  EXPECT_FALSE(slot->GetItemEquipedInSlot());
  Wait(0.3);
  EXPECT_TRUE(Game::Instance().popupActive.empty());
}

TEST_F(EquipmentSlotTest, APictureTellsTheLevelOfTheLastOne) {
  const auto slot = Make(R"(
    <SlotItemUI m_TypeEquip="RING">
      <Image name="m_ImageItemEquip"/><Text name="m_TextLevelItemEquip" text="?"/>
    </SlotItemUI>)");
  // Here the last ring counts, so the text shows level 2, unlike the full slot, which takes the
  // first.
  slot->SetDataOnlyImg({Ring(7, 1), Ring(8, 2)});
  EXPECT_EQ(TextOf("m_TextLevelItemEquip"), "+2");
  // An empty list takes the level text away, so Find throws.
  slot->SetDataOnlyImg({});
  EXPECT_THROW(Find("m_TextLevelItemEquip"), std::runtime_error);
}

}  // namespace
