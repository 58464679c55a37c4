/*
 * Fills a popup for one item and runs the buttons that the opening screen gives it. ShowUp opens
 * the prefab and passes the record to Show, which writes the general texts first and then lets the
 * item's kind replace or add to them. OnStart hides the boxes whose texts are empty, so the texts
 * must be in place before it runs. Screens then call the setters for buttons, colours and
 * counters, and taps on the action buttons come back through Do.
 */
#include "ui/popups/PopupItemInfo.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "model/PetModel.h"
#include "model/QuestTutorialData.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/items/PanelHowToGetItem.h"
#include "ui/lists/StoredLists.h"
#include "ui/motion/TweenPopup.h"

namespace {

const Color kEdge{0.23f, 0.1f, 0.06f};  // of a white label on a light button

// An empty description drops its line break too, so the text then begins with the point label. The
// points are those of the pet's present star.
std::string PetText(const PetModel& pet) {
  const std::string text = pet.m_ItemDesc.empty() ? "" : pet.m_ItemDesc + "\n";
  return text + Label("LBL_POINT_BASE") + ":\n" + pet.GetPointDesc(pet.m_NumStar);
}

// Only seeds get a second line about the off season; other farm items return before the config is
// read.
std::string FarmText(const ItemFarmModel& item) {
  if (item.m_TypeFarm != ItemFarmType::SEED) return item.m_ItemDesc;
  const float factor = DbManager::GetInstance()->m_ConfigFarm->noSeason;
  return item.m_ItemDesc + "\n" + Format(Label("LBL_OFF_SEASON"), factor * 10);
}

}  // namespace

Ref<PopupItemInfo> PopupItemInfo::ShowUp(const Ptr<Record>& item, bool, bool isOffAvatarImgNoHas) {
  const auto popup = OpenPopup<PopupItemInfo>("_Shared/Prefabs/PopupItemInfo");
  const auto model = item.As<ItemsModel>();
  // A weapon, a VIP item or a record that is no ItemsModel still opens the popup and returns it,
  // but nothing is filled in.
  if (popup && model && !item.As<ItemWeapon>() && !item.As<ItemVipExp>())
    popup->Show(model, isOffAvatarImgNoHas);
  return popup;
}

void PopupItemInfo::OnCreate() {
  BasePopup::OnCreate();
  m_GoBtnHowToGet->SetActive(false);
  m_TextNameItemShard->SetActive(false);
}

void PopupItemInfo::OnStart() {
  HideEmptyBoxes();
  m_GameItem->ClearItemClickCallback(true);
  m_PanelHowToGet->SetClickCloseCb([this] {
    const auto tween = m_PanelHowToGet->GetTween();
    // The callback is tied to this popup, which may be gone before the tween ends. The scale goes
    // back to 1 so that the panel does not keep what the closing left of it.
    tween->ClosePopup(WhileAlive(this, [this, tween] {
      tween->gameObject().SetLocalScale(1);
      m_PanelHowToGet->SetActive(false);
    }));
  });
}

void PopupItemInfo::Show(const Ptr<ItemsModel>& item, bool isOffAvatarImgNoHas) {
  // Kept for ButtonShowHowToGet, which needs the item long after this call.
  m_ItemData = item;
  m_GameItem->SetItem(item, false, false, isOffAvatarImgNoHas);
  m_TextName->SetText(item->m_NameItem);
  m_TextDesc->SetText(item->m_ItemDesc);
  // The first matching kind wins, and each branch overrides only what differs from the general
  // texts above.
  if (const auto farm = item.As<ItemFarmModel>()) {
    ShowFarmItem(*farm);
  } else if (const auto pet = item.As<PetModel>()) {
    m_TextDesc->SetText(PetText(*pet));
  } else if (item.As<ItemEquipmentModel>()) {
    // A later SetButtonColor replaces this colour but leaves the outline.
    m_TextAction1->SetColor(Color());
    m_TextAction1->SetOutline(kEdge);
  } else if (const auto consumable = item.As<ItemConsumable>()) {
    // An item without sources gets no button, so the list that ButtonShowHowToGet dereferences has
    // entries when the button can be tapped.
    m_GoBtnHowToGet->SetActive(Size(consumable->m_LstIdHowToGet) > 0);
  }
}

// Portraits have no name, styles of numbers no description.
void PopupItemInfo::HideEmptyBoxes() {
  m_GoBoxDesc->SetActive(!m_TextDesc->GetText().empty());
  // This must come before the children are asked, or an empty name would keep its box open. Any
  // other active child still keeps it.
  if (m_TextName->GetText().empty()) m_TextName->SetActive(false);
  m_GoBoxName->SetActive(std::ranges::any_of(m_GoBoxName->Children(), &GameObject::IsSelfActive));
}

void PopupItemInfo::ShowFarmItem(const ItemFarmModel& item) {
  m_TextName->SetActive(false);
  m_TextNameItemShard->SetActive(true);
  m_TextNameItemShard->SetText("<color='#FFF210'>" + item.m_NameItem + "</color>\n" +
                               item.m_ItemDescShort);
  m_TextDesc->SetText(FarmText(item));
}

void PopupItemInfo::SetAction(std::string_view titleTop, std::string_view title1, Action action1,
                              std::string_view title2, Action action2, bool closeAfterAction) {
  // Both callbacks are replaced at each call, so leaving out the second clears an earlier one.
  m_Action1Cb = std::move(action1);
  m_Action2Cb = std::move(action2);
  // Do reads this flag for the discard action as well.
  m_ClosedAfterAction = closeAfterAction;
  const bool hasFirst = !Utils::IsStringEmpty(title1), hasSecond = !Utils::IsStringEmpty(title2);
  if (m_TextTitle && !Utils::IsStringEmpty(titleTop)) m_TextTitle->SetText(titleTop);
  // Most titles repeat the name that stands below.
  if (m_TextTitle && hasFirst) m_TextTitle->SetActive(titleTop != m_TextName->GetText());
  m_ButtonAction1->SetActive(hasFirst);
  m_ButtonAction2->SetActive(hasSecond);
  m_TextAction1->SetText(title1);
  m_TextAction2->SetText(title2);
  m_PanelButton->SetActive(true);
}

void PopupItemInfo::SetActionAvatar(const Ptr<ItemAvatar>& item) {
  // An owned avatar that is not worn gets a button to wear it. The lambda holds the item until the
  // callback is replaced or the popup goes.
  if (item->m_IsHasItem && !item->m_IsUsing) {
    SetAction(Label("LBL_AVATAR"), Label("LBL_USE"), [this, item] {
      m_DataSender->ChangeUserAvatar(static_cast<int>(item->m_AvatarType), item->m_Id);
    });
    return;
  }
  // Here the avatar is either worn or not owned, so owning it is enough to tell that it is in use.
  m_GoTextUsing->SetActive(item->m_IsHasItem);
  if (!m_TextTitle) return;
  m_TextTitle->SetText(Label("LBL_AVATAR"));
  m_TextTitle->SetActive(true);
}

void PopupItemInfo::SetButtonColor(TypeButton typeBtn1, TypeButton typeBtn2) {
  // The number of the type picks both the sprite and the label colour, so the sprite list must
  // follow the order of TypeButton.
  const auto paint = [this](const Ref<GameObject>& button, const Ref<Text>& label, int type) {
    Ref(button->GetComponent<Image>())->SetSprite(m_imgButton->GetSprite(type));
    label->SetColor(Utils::GetColorButton(type));
  };
  paint(m_ButtonAction1, m_TextAction1, static_cast<int>(typeBtn1));
  paint(m_ButtonAction2, m_TextAction2, static_cast<int>(typeBtn2));
}

void PopupItemInfo::SetRequire(int curNum, int numRequire) {
  m_GoTextRequire->SetActive(true);
  const Ref text = m_GoTextRequire->GetComponentInChildren<Text>();
  // With 3 of 5 this reads "3/5" in red; 5 of 5 is already green.
  text->SetText(Decimal(curNum) + "/" + Decimal(numRequire));
  Utils::SetColorOnDark(*text, curNum < numRequire ? Color{1, 0, 0} : Color{0, 1, 0});
}

void PopupItemInfo::SetActionPreview(bool value, Action cbShowPreview) {
  m_GoBtnPreview->SetActive(value);
  m_PreviewClick = std::move(cbShowPreview);
}
// This goes past Do, so a preview leaves the popup open whatever m_ClosedAfterAction says.
void PopupItemInfo::OnClickShowPreview() { CallCopy(m_PreviewClick); }

// The button itself stays hidden: screens discard through their actions.
void PopupItemInfo::SetButtonDiscardClick(Action callback) {
  m_DiscardClick = std::move(callback);
  m_GoBtnDiscard->SetActive(false);
}

// The action may give the popup new ones.
void PopupItemInfo::Do(Action action) {
  // The action comes by value, so it can call SetAction without destroying the function that is
  // running. The flag is read afterwards, so a new closeAfterAction already counts.
  CallCopy(action);
  if (m_ClosedAfterAction) ClosePopup();
}

void PopupItemInfo::ButtonShowHowToGet() {
  const auto& quest = StaticData::m_CurMainQuest;
  // Taps do nothing without a main quest or while the quest is guided.
  if (!quest || quest->IsGuided()) return;
  m_PanelHowToGet->SetActive(true);
  m_PanelHowToGet->GetTween()->ShowPopup(WhileAlive(this, [this] {
    // The cast guards against items of other kinds, which have no such list.
    if (const auto item = m_ItemData.As<ItemConsumable>())
      m_PanelHowToGet->SetData(*item->m_LstIdHowToGet);
  }));
}

DESCRIBE_CLASS(PopupItemInfo)
