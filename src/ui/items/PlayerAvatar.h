#pragma once
#include "engine/Graphics.h"
#include "engine/Physics.h"
#include "engine/Use.h"

struct UserModel;

// How a player is shown beside a name: picture, frame, level, VIP badge; each from when it is set.
class PlayerAvatar : public Component {
 public:
  void SetUser(const UserModel& user, int level);  // picture and frame
  void SetData(int type, int key, int level);      // an AvatarType; level 0 hides the tag
  void SetData(const List<std::int32_t>& avatar, int level);  // type and key of a user; may lack
  void SetFrame(int key);
  void SetVip(int levelVip);
  void SetEmpty();
  void SetClickCallback(std::function<void()> callback);  // without one, the row takes the tap
  void OnClick();
  void OnClickVip();  // tells about VIP

  DESCRIBED_CLASS(PlayerAvatar, Component, m_ImageAvatar, m_ImageFrame, m_TextLevel, m_GoVip,
                  m_TextLevelVip, m_GoTagLevel, OnClick, OnClickVip)

 private:
  void ShowLevel(std::string_view level);
  Ref<Image> m_ImageAvatar, m_ImageFrame;
  Ref<Text> m_TextLevel, m_TextLevelVip;
  Ref<GameObject> m_GoVip, m_GoTagLevel;
  std::function<void()> m_ClickCb;
};

// Lights up a building while the player stands in its area.
class BuildingBorderController : public Component, public ContactHandler {
 public:
  void OnCreate() override { m_ImgBorder->SetActive(false); }
  void OnTriggerEnter(const Contact& contact) override { Show(contact, true); }
  void OnTriggerExit(const Contact& contact) override { Show(contact, false); }

  DESCRIBED_CLASS(BuildingBorderController, Component, m_ImgBorder)

 private:
  void Show(const Contact& contact, bool value);
  Ref<GameObject> m_ImgBorder;
};

// Makes the button on the same object bounce at each click.
class ButtonBounds : public Component {
 public:
  void OnStart() override;
  DESCRIBED_CLASS(ButtonBounds, Component)
};
