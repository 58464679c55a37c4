/*
 * Turns tutorial steps into bytes and back, and lists the fields that describe each kind of step.
 * Every type has its own ToBytes because ObjectToByteArray is handed *this, whose static type is
 * the class that defines the method.
 */
#include "model/TutorialAction.h"

#include "base/SharedUtils.h"

Bytes TutorialAction::ToBytes() const { return SharedUtils::ObjectToByteArray(*this); }
Bytes TutorialActionNPCSay::ToBytes() const { return SharedUtils::ObjectToByteArray(*this); }
Bytes TutorialNext::ToBytes() const { return SharedUtils::ObjectToByteArray(*this); }
Bytes TutorialLoadScene::ToBytes() const { return SharedUtils::ObjectToByteArray(*this); }

Ptr<TutorialAction> TutorialAction::FromBytes(const Bytes& bytes) {
  return SharedUtils::ByteArrayToObject<TutorialAction>(bytes);
}

DESCRIBE_RECORD(TutorialAction, void, m_ActionID)
DESCRIBE_RECORD(TutorialActionNPCSay, TutorialAction, m_HelperId, m_LstText)
DESCRIBE_RECORD(TutorialNext, TutorialAction, m_NextTutorial)
DESCRIBE_RECORD(TutorialLoadScene, TutorialAction, m_Scene)
