#pragma once
#include "shell/BasePopup.h"
#include "social/clan/ClanSkillCellItemSkill.h"

class PointFly;

// What a skill of the clan gives, now and after the next level, which is bought here.
class PopupClanSkillUpgrade : public BasePopup {
 public:
  static Ref<PopupClanSkillUpgrade> ShowUp();
  void SetData(const Ptr<ClanSkillCellSkillModel>& skill);
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickUpgrade();
  void OnClickQuick();
  void OnClickHideQuick();
  void OnClickQuickLevels(int levels);
  void OnClickQuickMax() { Ask(MissingLevels()); }

  DESCRIBED_CLASS(PopupClanSkillUpgrade, BasePopup, m_LstImgBtnUpgrade, m_ImgIcon, m_TextClass,
                  m_TextName, m_TextLevel, m_ImgFill, m_TextCoin, m_TextGold, m_ColorShortText,
                  m_ColorShortOutline, m_ColorEnoughOutline, m_TextRequire, m_GoUpgrade,
                  m_GoNextLevel, m_LstGoDecorNow, m_TextTitleNow, m_GoLinesNow, m_GoLinesNext,
                  m_PrefabLine, m_GoQuick, m_GoQuick5, m_GoQuick10, m_GoQuick15, m_PrefabPointFly,
                  m_GoPointFlyStart, OnClickUpgrade, OnClickQuick, OnClickHideQuick,
                  OnClickQuickLevels, OnClickQuickMax)

 private:
  // What a level takes; nothing where there is no next one.
  struct Price {
    std::int64_t coins = 0, gold = 0;
  };
  std::optional<Price> NextPrice() const;
  int MissingLevels() const;
  List<std::string> LinesOf(int entry) const;
  void ShowPrice();
  void ShowAmount(const Ref<Text>& label, std::int64_t price, std::int64_t held) const;
  void ShowLines();
  void Fill(const Ref<GameObject>& container, const List<std::string>& lines, const Color& color);
  void ShowQuickButtons();
  void TakeLevels(const List<std::int64_t>& levels);
  void Ask(int levels);

  List<Ref<Image>> m_LstImgBtnUpgrade;
  Ref<Image> m_ImgIcon;
  Ref<Text> m_TextClass, m_TextName, m_TextLevel;
  Ref<Image> m_ImgFill;
  Ref<Text> m_TextCoin, m_TextGold;
  Color m_ColorShortText{1, 0.45f, 0.45f}, m_ColorShortOutline{0.5f, 0.21f, 0},
      m_ColorEnoughOutline{0, 0.24f, 0.5f};
  Ref<Text> m_TextRequire;
  Ref<GameObject> m_GoUpgrade, m_GoNextLevel;
  List<Ref<GameObject>> m_LstGoDecorNow;
  Ref<Text> m_TextTitleNow;
  Ref<GameObject> m_GoLinesNow, m_GoLinesNext;
  Ref<Text> m_PrefabLine;
  Ref<GameObject> m_GoQuick, m_GoQuick5, m_GoQuick10, m_GoQuick15;
  Ref<PointFly> m_PrefabPointFly;
  Ref<GameObject> m_GoPointFlyStart;
  Ptr<ClanSkillCellSkillModel> m_Data;
  bool m_IsQuick = false;
};
