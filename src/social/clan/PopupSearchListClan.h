/*
 * Declares the clan search popup and its row; to apply, the row needs just a clan's id and a
 * callback, so sending requests stays with the popup.
 */
#pragma once
#include "shell/BasePopup.h"

class ClanFlag;
struct ClanModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// A clan that one may ask for admission.
class CellClan : public Component {
 public:
  void SetData(const ClanModel& clan);
  void SetApplyCb(std::function<void(std::int64_t id)> callback) {
    m_ApplyCb = std::move(callback);
  }
  // Passes on the id last given to SetData, so a row that gets another clan applies to that one.
  void OnClickApply() { CallCopy(m_ApplyCb, m_Id); }

  DESCRIBED_CLASS(CellClan, Component, m_ClanFlag, m_TextName, m_TextLevel, m_TextMember,
                  OnClickApply)

 private:
  Ref<ClanFlag> m_ClanFlag;
  Ref<Text> m_TextName, m_TextLevel, m_TextMember;
  // Stays -1 until SetData names a clan.
  std::int64_t m_Id = -1;
  std::function<void(std::int64_t)> m_ApplyCb;
};

// Finds a clan to join.
class PopupSearchListClan : public BasePopup {
 public:
  static Ref<PopupSearchListClan> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickSearch();

  DESCRIBED_CLASS(PopupSearchListClan, BasePopup, m_InputSearch, m_ListClan, OnClickSearch)

 private:
  Ref<InputField> m_InputSearch;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListClan;
};
