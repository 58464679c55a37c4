/*
 * Dresses one button for either of two kinds of data and passes its taps on through
 * Utils::ButtonPlayBounds. A BotButtonData may also tie the button to a notification dot.
 */
#include "ui/ButtonBot.h"

#include "base/LanguagesHelper.h"
#include "config/TableRecords.h"
#include "model/ListBotButton.h"
#include "shell/Utils.h"
#include "ui/NotifyManager.h"

void ButtonBot::SetData(const Ptr<Record>& data, Click callback) {
  m_CbClick = std::move(callback);
  if (const auto button = data.As<BotButtonData>()) {
    m_IconButton->SetSprite(button->m_SpriteButton);
    m_ButtonName->SetText(Label(button->m_ButtonName));
    // The dot is optional: a button without one skips this.
    if (m_GoNotify) m_GoNotify->SetModeFuncNoti(button->m_TypeFunc);
  } else if (const auto market = data.As<MarketTypeData>()) {
    m_IconButton->SetSprite(Utils::LoadSpriteFromAtlas("ImgCommon", market->m_PathImage));
    m_ButtonName->SetText(market->m_Name);
  }
  // Comes after the sprite is set, since the native size is that of the sprite.
  m_IconButton->SetNativeSize();
}

void ButtonBot::OnClick() { Utils::ButtonPlayBounds(this, m_CbClick); }

DESCRIBE_CLASS(ButtonBot)
