/*
 * Fills a panel with one row for each id it is given. A tap on a row goes to the feature of that
 * id, and the close button runs the callback set by the owner.
 */
#include "ui/items/PanelHowToGetItem.h"

#include "config/DbManager.h"
#include "engine/Template.h"
#include "model/TutorialManager.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "ui/motion/TweenPopup.h"

void CellHowToGetItem::SetData(int newIdGoto) {
  idGoto = newIdGoto;
  const auto way = DbManager::GetInstance()->GetGoToConfigById(idGoto);
  textNameFunc->SetText(way ? way->name : "");
}

void CellHowToGetItem::OnClickGoto() {
  // While a lesson runs, the tap leads nowhere.
  if (!TutorialManager::Instance().IsLesson()) Utils::GoTo(GoToFunction{idGoto});
}

void PanelHowToGetItem::SetData(const List<std::int32_t>& lstIdGoTo) {
  // Rows of an earlier call go first, or the new ones would be added to them.
  CanvasHelper::ClearChild(tfContent.Get());
  for (const int id : lstIdGoTo) {
    auto* row = Instantiate(preCellHowToGet, tfContent.Get());
    row->SetActive(true);
    row->SetData(id);
  }
}

void PanelHowToGetItem::OnClickClose() { CallCopy(m_CbClose); }

DESCRIBE_CLASS(CellHowToGetItem)
DESCRIBE_CLASS(PanelHowToGetItem)
