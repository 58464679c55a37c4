/*
 * Tries to raise one chosen piece by a level for stones and gold, with coins adding to the chance.
 * Choosing a piece looks up its terms in the config tables and draws the result, stats, costs and
 * rate from them; the button then sends the piece's id and the number of coins. The answer changes
 * the bag at once, while redrawing and the reward are left to callbacks of the forging animation.
 * m_ItemMain and m_NumberXu hold the present choice and are reset together by Clear. The last
 * methods lead the tutorial through picking, upgrading and closing.
 */
#include "heroes/smithy/PopupUpgradeEquipment.h"

#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Log.h"
#include "heroes/smithy/Forging.h"
#include "heroes/smithy/SlotMaterial.h"
#include "heroes/smithy/SmithyGrid.h"
#include "heroes/smithy/SuccessRate.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/SkeletonObject.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

using enum TutorialAction::Id;

namespace {

constexpr Color kMainStat{1, 0.6431373f, 0}, kTooDear{1, 0, 0}, kAffordable{0, 1, 0};
constexpr PointModel kBlankLine{-1, -1, -1};

bool IsAtHighest(const ItemEquipmentModel& piece) { return piece.m_Level >= piece.m_MaxLevel; }

}  // namespace

void CellTextPointEquipUp::SetData(const PointModel& stat) {
  // A negative point, as in kBlankLine, hides the icon; the text is set all the same.
  goIcon->SetActive(stat.point >= 0);
  if (const auto info = DbManager::GetInstance()->pointInfos.Find(stat.point))
    icon->SetSprite(Utils::LoadSpriteFromAtlas("IconStats", Decimal(info->iconId)));
  textx->SetText(stat.GetPointDesc());
}

Ref<PopupUpgradeEquipment> PopupUpgradeEquipment::ShowUp() {
  const auto popup = OpenPopup<PopupUpgradeEquipment>("Smithy/Prefabs/PopupUpgradeEquipment");
  if (popup) popup->Fill();
  return popup;
}

void PopupUpgradeEquipment::Fill() {
  Clear();
  ShowPieces(PiecesWhere(IsWearable));
}

void PopupUpgradeEquipment::OnStart() {
  EquipmentForging::OnStart();
  // The step that waits on the home button ends when this popup starts, not at the click itself.
  if (TutorialManager::Instance().IsAt(ACT_UP_ITEM_CLICK_UPGRADE_BUTTON_HOME)) DoneTutorialAction();
}

// Empties the work area but leaves m_Selected alone on the piece; Choose and ShowAgain look after
// that flag.
void PopupUpgradeEquipment::Clear() {
  successRate->Hide();
  m_NumberXu = 0;
  m_ItemMain = nullptr;
  itemEquipMain->SetActive(false);
  slotItemStone->ClearData();
  slotItemXu->ClearData();
  txtCostGold->SetText("0");
  SetUsable(btnUpgrade, false);
  ShowReady(skeletonReady, false);
  contentInfo->ClearChildren();
}

bool PopupUpgradeEquipment::IsMarked(const ItemEquipmentModel& piece) const {
  return piece.m_IsLockDestroy || IsAtHighest(piece);
}

// Gives no terms for a piece at its highest level, nor for one whose config is incomplete; only
// the latter is logged. The tables are indexed by the present level, so entry 3 holds the cost of
// going from 3 to 4. A stone entry must be exactly a pair of item key and number: {7, 20} means 20
// of item 7.
std::optional<PopupUpgradeEquipment::Terms> PopupUpgradeEquipment::TermsOf(
    const ItemEquipmentModel& piece) {
  if (IsAtHighest(piece)) return std::nullopt;
  const auto& db = DbManager::GetInstance();
  const int level = piece.m_Level;
  const auto row = db->GetSmithyUpgradeDataByRank(piece.m_Rank);
  if (row &&
      db->GetItemEquipmentByKeyAndType(piece.m_ItemKey, static_cast<int>(piece.m_TypeEquip))) {
    const auto& stones = piece.m_TypeEquip == SlotEquipType::TREASURE ? row->treasure : row->stone;
    if (HaveEntry(level, row->perUp, row->perXu, row->gold, stones) && row->perUp[level] > 0 &&
        Size(stones[level]) == 2)
      if (const auto stone = db->GetItemConsumableCopy(stones[level][0]))
        return Terms{row->perUp[level], row->perXu[level], row->gold[level], stone,
                     stones[level][1]};
  }
  Log::Error(Format("Nothing tells what equipment {0} takes at level {1}", piece.m_ItemKey, level));
  return std::nullopt;
}

// Choosing the chosen piece again lets go of it. For another piece the terms are looked up before
// Clear, so one that cannot rise only brings up the toast and leaves the earlier choice as it was.
void PopupUpgradeEquipment::Choose(const Piece& piece) {
  if (piece->m_Selected == 1) {
    piece->m_Selected = 0;
    Clear();
  } else if (const auto terms = TermsOf(*piece)) {
    Clear();
    piece->m_Selected = 1;
    ShowPiece(piece, *terms);
  } else {
    Toast::Tell("MSG_EQUIP_HAS_REACHED_MAX_LEVEL");
    return;
  }
  if (!slotItemXu->HasItem()) slotItemXu->SetTextPerXu("0");
  LetGoOfOthers(piece);
}

void PopupUpgradeEquipment::ShowPiece(const Piece& piece, const Terms& terms) {
  m_ItemMain = piece;
  SetUsable(btnUpgrade, true);
  // The piece shown is a clone of the config entry with the owned piece's level and stats laid
  // over it. The stat lists are copied too, so the blank line added below never gets into the
  // owned piece.
  const auto shown = CloneOf(DbManager::GetInstance()->GetItemEquipmentByKeyAndType(
      piece->m_ItemKey, static_cast<int>(piece->m_TypeEquip)));
  shown->m_Level = piece->m_Level;
  shown->m_ListMainPoint = List<PointModel>(*piece->m_ListMainPoint);
  shown->m_ListSubPoint = List<PointModel>(*piece->m_ListSubPoint);
  shown->m_IsHasItem = true;
  shown->m_Selected = 0;
  shown->m_IsLock = piece->m_IsLock;
  if (shown->m_Level <= 0) shown->m_ListSubPoint->push_back(kBlankLine);
  ShowResult(shown);
  ShowStats(*shown);
  ShowCosts(terms);
  ShowRate(terms);
  // Terms are captured by value because the reference points to a local of Choose, which is gone
  // by the time the player changes the number of coins.
  slotItemXu->OfferCoins(terms.perXu, [this, terms](std::int64_t number) {
    m_NumberXu = number;
    ShowRate(terms);
  });
}

void PopupUpgradeEquipment::ShowStats(const ItemEquipmentModel& piece) {
  if (Size(piece.m_ListMainPoint) > 0) AddLine(piece.m_ListMainPoint[0], kMainStat);
  // Each further stat takes its colour from its position: the first gets that of rank 1, the
  // second that of rank 2.
  for (int i = 0; i < Size(piece.m_ListSubPoint); ++i)
    AddLine(piece.m_ListSubPoint[i], Utils::GetColorByRank(i + 1));
}

void PopupUpgradeEquipment::AddLine(const PointModel& stat, const Color& color) {
  CellTextPointEquipUp* line = Instantiate(prefabCellText, contentInfo.Get());
  line->SetActive(true);
  line->SetData(stat);
  line->SetTextColor(color.r, color.g, color.b, color.a);
}

void PopupUpgradeEquipment::ShowCosts(const Terms& terms) {
  slotItemStone->ClearData();
  slotItemStone->SetItem(terms.stone, terms.stones);
  // Only the stones decide whether the ready animation shows. Too little gold just turns the price
  // red.
  ShowReady(skeletonReady, slotItemStone->GetSLotIsRelease());
  txtCostGold->SetText(Decimal(terms.gold));
  txtCostGold->SetColor(GameContext::Instance().mUser->gold < terms.gold ? kTooDear : kAffordable);
}

// Needs m_ItemMain, which ShowPiece sets beforehand. The coins' share is passed apart from the
// base rate: 10 coins at 0.5 each add 5 per cent. The number of tries comes from the base rate
// alone, so coins do not change it.
void PopupUpgradeEquipment::ShowRate(const Terms& terms) {
  successRate->Show(terms.rate, terms.perXu * static_cast<float>(m_NumberXu),
                    m_ItemMain->m_BlessNum, Rules::TriesFor(terms.rate));
}

void PopupUpgradeEquipment::ButtonUpgradeClick() {
  if (!m_ItemMain || m_ItemMain->m_Id <= 0) {
    Toast::Tell("MSG_LETS_SELECT_EQUIP");
    return;
  }
  PopupBlock::ShowUp(3.5f);
  m_DataSender->SmithyUpgrade(m_ItemMain->m_Id, m_NumberXu);
}

void PopupUpgradeEquipment::ProcessKEvent(int service, const Bytes* data) {
  EquipmentForging::ProcessKEvent(service, data);
  if (service == IAction::SMITHY_UPGRADE) OnUpgraded(Parse<ListCommonVector>(data).aVector);
}

void PopupUpgradeEquipment::OnUpgraded(const List<CommonVector>& rows) {
  if (!m_DataSender->Asked()) return;  // it has come twice
  // The id comes from the request and not from m_ItemMain, since the player may have chosen
  // another piece while waiting.
  const int id = AskedId();
  // The number of rows tells the outcome. The first two, reward and bless number, are read either
  // way; a third with the new stats means success, and a fourth may bring gains to show.
  const bool isSuccess = Size(rows) > 2;
  auto& bag = PlayerInventory::Instance();
  const auto reward = BonusModel::ParseBonusReceived(rows[0].aLong, true);
  bag.UpdateBlessItemEquip(id, Int32(rows[1].aLong[0]));
  if (const Piece piece = isSuccess ? bag.GetItemEquipmentById(id) : nullptr) {
    piece->UpdatePoint(Utils::ConvertListLongToInt(rows[2].aLong));
    // Raised before the animation is played, so when ShowAgain looks up the terms it already finds
    // those of the new level.
    ++piece->m_Level;
  }
  forging->Play(
      isSuccess,
      [this, id, rows] {
        ShowAgain(id);
        if (Size(rows) > 3) FlyGains(rows[3].aLong, rows[2].aLong);
      },
      0.5f,
      [reward] {
        if (TutorialManager::Instance().IsAt(ACT_UP_ITEM_CLICK_UPGRADE_ITEM)) DoneTutorialAction();
        PopupShowBonus::ShowUp(reward, true);
      });
}

// Chooses the piece again, unless the player has gone on to another one, whose costs are the same
// but not what is held.
void PopupUpgradeEquipment::ShowAgain(int id) {
  // With nothing chosen at all, the forged piece is chosen again as well.
  if (m_ItemMain && m_ItemMain->m_Id != id) {
    if (const auto terms = TermsOf(*m_ItemMain)) ShowCosts(*terms);
    return Redraw();
  }
  const Piece piece = PlayerInventory::Instance().GetItemEquipmentById(id);
  // Choose works as a toggle: with the flag still at 1 it would let go of the piece instead of
  // showing its new terms.
  piece->m_Selected = 0;
  if (!IsAtHighest(*piece)) return Choose(piece);
  // A piece that has just reached its highest level would only get the toast from Choose, so it is
  // let go of here directly.
  Clear();
  LetGoOfOthers(piece);
}

// ---- Lessons

EquipmentWork::Piece PopupUpgradeEquipment::FirstToRise() const {
  for (const Piece& piece : lstItemFill)
    if (!IsAtHighest(*piece)) return piece;
  return nullptr;
}

bool PopupUpgradeEquipment::Lacks(int step) const {
  return step == ACT_UP_ITEM_PICK_GEAR && !FirstToRise();
}

Ref<Button> PopupUpgradeEquipment::TargetOf(int step) {
  switch (step) {
    case ACT_UP_ITEM_PICK_GEAR: {
      const int index = m_GridPool->getIndex(FirstToRise());
      if (index < 0) return nullptr;
      m_GridPool->scrollTo(index, 0);
      // Scrolling is locked to keep the target cell in place, until OnTargetClicked unlocks it.
      m_GridPool->getScrollRect()->vertical = false;
      const GameObject* cell = m_GridPool->getCellObject(index);
      return cell ? cell->GetComponent<Button>() : nullptr;
    }
    case ACT_UP_ITEM_CLICK_UPGRADE_ITEM:
      return btnUpgrade;
    case ACT_UP_ITEM_CLOSE_POPUP:
      return btnClose;
    default:
      return nullptr;
  }
}

void PopupUpgradeEquipment::OnTargetClicked(int step) {
  if (step == ACT_UP_ITEM_CLOSE_POPUP) return FinishStepWhenClosed();
  // OnUpgraded finishes this step in the last callback of the animation.
  if (step == ACT_UP_ITEM_CLICK_UPGRADE_ITEM) return;  // until its end has been seen
  m_GridPool->getScrollRect()->vertical = true;
  // These cells tell short taps from long ones, and hear no click.
  if (!m_ItemMain) Choose(FirstToRise());
  DoneTutorialAction();
}

DESCRIBE_CLASS(CellTextPointEquipUp)
DESCRIBE_CLASS(PopupUpgradeEquipment)
const bool isPopupUpgradeEquipmentKnown =
    Screens::PopupUpgradeEquipment.LeadsTo(&PopupUpgradeEquipment::ShowUp);
