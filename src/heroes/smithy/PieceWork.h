#pragma once
#include <optional>

#include "heroes/smithy/SmithyWork.h"
#include "shell/MonoEventHandler.h"

class SlotMaterial;
class SuccessRate;

// What a try takes, and how likely it succeeds.
struct PieceTerms {
  int pieces = 0, rate = 0, gold = 0;
  float perXu = 0;  // per cent for each coin
};

// A work on pieces of weapons.
class PieceWork : public SmithyWork<MonoEventHandler, ItemShardUI, ItemShardModel> {
 public:
  DESCRIBED_CLASS(PieceWork, MonoEventHandler, gridPoolItem, gameItemMain, textPerSliderItemMain,
                  slotGold, slotCoin, successRate, skeletonReady, btnPractice)

 protected:
  static constexpr int kWeaponPiece = static_cast<int>(ShardType::SHURIKEN_SHARD);

  virtual bool IsOffered(const ItemShardModel&) const { return true; }
  virtual std::optional<PieceTerms> TermsOf(const ItemShardModel& piece) const = 0;
  virtual void ShowChosen() = 0;  // with its costs
  virtual void ShowRate() = 0;
  virtual std::int64_t Tries() const { return 1; }

  List<Ptr<ItemShardModel>> Offered() override;
  Ptr<ItemShardModel> Held(int key) const override;
  void Take(const Ptr<ItemShardModel>& piece) override;
  void Choose(const Ptr<ItemShardModel>& piece) override;
  void Clear() override;
  void ShowCosts() override;

  // Of the settings for this work; none, after a log line, where they lack the rank.
  template <class Data>
  static std::optional<PieceTerms> TermsIn(const Data& data, int place, int rate) {
    if (HaveEntry(place, data.item, data.gold, data.perXu) && data.item[place] > 0 && rate > 0)
      return PieceTerms{data.item[place], rate, data.gold[place], data.perXu[place]};
    LogMissing(place);
    return std::nullopt;
  }
  static int PlaceOf(const ItemShardModel& piece) { return static_cast<int>(piece.m_ItemRank) - 1; }
  float Bonus() const { return terms_.perXu * static_cast<float>(m_NumberXu); }

  Ref<ItemShardUI> gameItemMain;
  Ref<Text> textPerSliderItemMain;
  Ref<SlotMaterial> slotGold, slotCoin;
  Ref<SuccessRate> successRate;
  Ref<SkeletonObject> skeletonReady;
  Ref<Button> btnPractice;
  PieceTerms terms_;            // of the chosen one
  std::int64_t m_NumberXu = 0;  // coins

 private:
  static void LogMissing(int place);
};
