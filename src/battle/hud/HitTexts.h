#pragma once
// What flies up from whoever was hit.
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "ui/lists/DisplayObjectPool.h"

class NumberBitMap;

// The damage of one hit.
struct ItemHitData : Record {
  ItemHitData() = default;
  ItemHitData(bool isCrit, float attack, float magic);
  // For scripts: filled from a table, negative damage would stay so.
  static Ptr<ItemHitData> New(bool isCrit, float attack, float magic) {
    return Make<ItemHitData>(isCrit, attack, magic);
  }

  std::int64_t atkDame = 0, magDame = 0;
  bool isCrit = false;

  DESCRIBE(ItemHitData, void, atkDame, magDame, isCrit, New)
};

// A number that jumps out, rises and falls.
class ItemTextHit : public Component {
 public:
  // Skin 0: none was chosen.
  void SetData(const ItemHitData& hit, std::int32_t skinId);
  void SetData(std::string text, std::int32_t skinId, bool isCrit);

  Vector2 Size() const;  // when it has come
  void OnShown() override;

  std::function<void()> m_ActionSequenceDone;

  DESCRIBED

 private:
  void Animate(float scale);

  Ref<NumberBitMap> m_NumberBitMap;
  float restingScale = 1;
};

// A pooled number; whoever took it fills it.
class TextHit : public Component, public IPoolable {
 public:
  void OnObjectSpawn(const Ptr<Record>&, DisplayObjectPool&) override {}
  void Create(Ptr<ItemHitData> hit, std::int32_t skinId);
  void CreateStr(std::string text, std::int32_t skinId, bool isCrit);
  void SetCbActionSequenceDone(std::function<void()> callback) {
    m_ActionSequenceDone = std::move(callback);
  }

  Vector2 Size() const;  // on the canvas, when the number has come

  DESCRIBED_CLASS(TextHit, Component, m_textAtk, Create, CreateStr, SetCbActionSequenceDone, Size)

 private:
  void TellWhenDone();

  Ref<ItemTextHit> m_textAtk;
  std::function<void()> m_ActionSequenceDone;
};

// What was healed: a text that rises and fades, and then goes back to its pool.
class TextReHp : public Component, public IPoolable {
 public:
  void OnObjectSpawn(const Ptr<Record>&, DisplayObjectPool& owner) override { pool = &owner; }
  void Create(std::string text);

  DESCRIBED_CLASS(TextReHp, Component, textReHp, Create)

 private:
  Ref<Text> textReHp;
  Ref<DisplayObjectPool> pool;
};

// The mark that a weapon's element leaves. The pool names it: the first text of a CommonVector.
class HitFaction : public Component, public IPoolable {
 public:
  void OnObjectSpawn(const Ptr<Record>& data, DisplayObjectPool&) override;

  DESCRIBED_CLASS(HitFaction, Component, m_LstEffFaction)

 private:
  List<Ref<GameObject>> m_LstEffFaction;  // of the elements 1 to 5
};
