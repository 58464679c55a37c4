#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class ItemConsumableUI;
class ItemWeaponUI;
struct ItemConsumable;
struct ItemWeapon;

// A button that cools down.
class CooldownButton : public Component {
 public:
  void OnShown() override { ResetCountdown(); }  // hiding has ended it
  bool IsCooling() const { return remainDuration > 0; }

  DESCRIBED_CLASS(CooldownButton, Component, uiFillImage, textTime)

 protected:
  // Begins anew where one runs.
  void StartCountdown(float seconds, float whole);

 private:
  Routine CountDown(float whole);
  void ResetCountdown();

  Ref<Image> uiFillImage;
  Ref<Text> textTime;
  float remainDuration = 0;  // seconds
  Routine countdown;
};

// The potion of a quick slot.
class ItemSlotUI : public CooldownButton {
 public:
  void OnCreate() override { SetNull(); }
  void SetItem(const Ptr<ItemConsumable>& item);  // or none
  void SetNull() { SetItem(nullptr); }
  void ShowCD();
  void ShowActive(bool value) { buttonActive->SetActive(value); }

  DESCRIBED_CLASS(ItemSlotUI, CooldownButton, itemConsumable, buttonActive, ShowActive)

 private:
  Ref<ItemConsumableUI> itemConsumable;
  Ref<GameObject> buttonActive;  // marks what can be used
};

// An equipped weapon. Some fill a charge with each throw, which makes the last one special.
class WeaponUI : public CooldownButton {
 public:
  void OnCreate() override;
  void SetData(const Ptr<ItemWeapon>& weapon);                     // none for an empty slot
  void ShowCD(std::int64_t skillsUsed, std::int64_t activeDelay);  // milliseconds
  void ForceUpdateCD(std::int64_t milliseconds);                   // 0 changes nothing
  bool HasActiveSkill() const;
  bool IsReady() const;  // a weapon that doesn't cool

  DESCRIBED_CLASS(WeaponUI, CooldownButton, item, goCharge, uiFillSkill, goActiveSkill,
                  HasActiveSkill, IsReady)

 private:
  void ShowCharge(float part);

  Ref<ItemWeaponUI> item;
  Ref<GameObject> goCharge;
  Ref<Image> uiFillSkill;  // in it
  Ref<GameObject> goActiveSkill;
  float duration = 0;                // of the cooldown, seconds
  std::int32_t numActiveSkill = 0;   // throws that make a full charge
  std::int64_t timeActiveSkill = 0;  // Unix milliseconds
};
