#pragma once
#include "engine/Graphics.h"
#include "shell/ActionTimer.h"
#include "shell/MonoEventHandler.h"

class DisplayObjectPool;
class ItemSlotUI;
class WeaponUI;

// The display of every battle room: weapons, potions, automatic play, short news. It decides
// nothing: presses go to the room's script, which drives the rest.
class BattleUI : public MonoEventHandler {
 public:
  static constexpr std::int32_t USE_ITEM = 1, USE_SKILL = 2;      // kinds of presses
  using Press = std::function<void(std::int32_t, std::int32_t)>;  // kind, slot

  void OnStart() override;
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  void ButtonUseItemClick(std::int32_t slot);
  void ButtonUseSkillClick(std::int32_t slot);
  void ButtonChangeModeClick();
  void ButtonSelectClick(std::int32_t slot);

  // ---- For the scripts
  void SetLuaCB(Press receiver) { luaCallGame = std::move(receiver); }
  void SetServerTime(float time) { serverTime = time; }  // above 0 it measures the line
  void SetFps() {}
  GameObject* GetParent() const { return tfGame.Get(); }
  DisplayObjectPool* GetPoolTextHit() const { return m_PoolTextHit.Get(); }
  DisplayObjectPool* GetPoolHitFaction() const { return m_PoolHitFaction.Get(); }
  DisplayObjectPool* GetPoolTextReHp() const { return m_PoolTextReHp.Get(); }
  void AddTextBonus(std::string text);  // for a second
  void AddMultiTextInfo(List<std::string> texts);
  void Cd(List<std::int64_t> thrown);  // weapon, milliseconds to its active skill, skills used
  void CdItem(std::int32_t slot);
  void UpdateCD(List<std::int64_t> milliseconds);  // of each weapon; 0 leaves it
  void UpdateListItem(List<std::int64_t> slots);
  void UpdateWeapon();
  void CheckModeAuto();
  void SetUseItemSlot();

  Press UICallGame;  // set by whoever hosts the battle

  DESCRIBED_CLASS(BattleUI, MonoEventHandler, lstTextBonus, weapons, m_ItemSlots, tfGame,
                  m_PoolTextHit, m_PoolHitFaction, m_PoolTextReHp, m_TextPing, m_TextFps,
                  goAutoMode1, goAutoMode3, ButtonUseItemClick, ButtonUseSkillClick,
                  ButtonChangeModeClick, ButtonSelectClick, SetLuaCB, SetServerTime, SetFps,
                  GetParent, GetPoolTextHit, GetPoolHitFaction, GetPoolTextReHp, AddTextBonus,
                  AddMultiTextInfo, Cd, CdItem, UpdateCD, UpdateListItem, UpdateWeapon,
                  CheckModeAuto, SetUseItemSlot)

 private:
  void Relay(std::int32_t kind, std::int32_t slot);
  void Tick();
  void ShowLine();

  List<Ref<Text>> lstTextBonus;
  List<Ref<WeaponUI>> weapons;
  List<Ref<ItemSlotUI>> m_ItemSlots;  // health, mana
  Ref<GameObject> tfGame;             // what the scripts place in the battle lies there
  Ref<DisplayObjectPool> m_PoolTextHit, m_PoolHitFaction, m_PoolTextReHp;
  Ref<Text> m_TextPing, m_TextFps;
  Ref<GameObject> goAutoMode1, goAutoMode3;
  Press luaCallGame;
  int indexNext = 0;  // the line of news to use again
  ActionRepeatTimer actionUpdate{1, [this] { Tick(); }};
  float serverTime = 0;
  List<std::int64_t> itemSlot;  // as the buttons show them
};
