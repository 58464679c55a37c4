/*
 * Dresses a button by its feature: the number of the feature picks the picture, and the config
 * table gives the name, which stays empty where there is no entry.
 */
#include "world/home/FeatureButton.h"

#include "config/DbManager.h"

Ptr<Sprite> FeatureButton::SignOf(GoToFunction feature) {
  return Resources::Load<Sprite>("_QVEX/Home/Images/sign_" + Decimal(static_cast<int>(feature)));
}

void FeatureButton::OnCreate() {
  m_Sign->SetSprite(SignOf(m_GoTo));
  const auto feature = DbManager::GetInstance()->GetGoToConfigById(static_cast<int>(m_GoTo));
  m_TextName->SetText(feature ? feature->name : "");
}

DESCRIBE_CLASS(FeatureButton)
