/*
 * Fills the player's card once at the start and again whenever its repeating timer fires, so
 * level, VIP, power and the buff icon follow the model without waiting for a message. The timer
 * advances because OnFrame feeds it the frame's time. The name stands apart: it is set at the
 * start and through the profile popup's callback, and UpdateCard leaves it alone.
 */
#include "world/PanelTopLeft.h"

#include "base/GameContext.h"
#include "engine/Time.h"
#include "model/BuffAllInfo.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/map/MainCameraController.h"
#include "ui/popups/Toast.h"

void PanelTopLeft::OnStart() {
  m_PlayerAvatar->SetClickCallback([this] { OnClickAvatar(); });
  ShowName(GameContext::Instance().mUser->screenName);
  m_PanelBuff->SetActive(false);
  UpdateCard();
}
void PanelTopLeft::OnFrame() { m_ActionUpdateCheckBuff.UpdateTimer(Time::DeltaTime()); }

void PanelTopLeft::UpdateCard() {
  const auto& context = GameContext::Instance();
  const UserModel& user = *context.mUser;
  m_PlayerAvatar->SetUser(user, user.level);
  m_PlayerAvatar->SetVip(user.levelVip);
  m_TextPower->SetText(Decimal(user.power));
  // A context without buff data counts as nothing new: the dot is off and the icon white.
  const bool isNew = context.m_BuffAllInfo && context.m_BuffAllInfo->animBuff == 1;
  m_GoNotiBuff->SetActive(isNew);
  m_ImgBuff->SetSprite(Utils::LoadSpriteFromAtlas(
      "ImgCommon", isNew ? "icon_buff_realtime_yellow" : "icon_buff_realtime_white"));
}

// The profile tells when the player has taken another name or look.
void PanelTopLeft::OnClickAvatar() {
  Screens::PopupProfile(nullptr, WhileAlive(this, &PanelTopLeft::ShowName),
                        WhileAlive(this, &PanelTopLeft::UpdateCard));
}

void PanelTopLeft::ShowName(std::string name) { m_TextName->SetText(name); }

// The panel can be closed when the last buff has ended, too.
void PanelTopLeft::OnClickBuff() {
  const auto& buffs = GameContext::Instance().m_BuffAllInfo;
  const bool isOpen = m_PanelBuff->IsSelfActive();
  // While the panel is closed, drop, gold and exp all at 0 or below bring the toast; one value
  // above 0 is enough to open it.
  if (!isOpen && (!buffs || (buffs->drop <= 0 && buffs->gold <= 0 && buffs->exp <= 0)))
    Toast::Tell("MSG_NO_SUPPORT_JACK");
  else
    m_PanelBuff->SetActive(!isOpen);
}

void PanelTopLeft::OnClickTestShake() {
  Camera* camera = Camera::Main();
  if (auto* controller = camera ? camera->GetComponent<MainCameraController>() : nullptr)
    controller->ShakeCamera(0.4f, 0.7f, 15, 90);
}

DESCRIBE_CLASS(PanelTopLeft)
