#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class ClanFlagScriptable;
struct ClanFlagData;

// A cloth or a sign to choose.
class BtnFlag : public Component {
 public:
  using Callback = std::function<void(const Ptr<ClanFlagData>&)>;

  void SetImage(const Ptr<ClanFlagData>& entry, int chosenId);
  void SetCb(Callback callback) { m_Cb = std::move(callback); }
  void OnClick() { CallCopy(m_Cb, m_Data); }

  DESCRIBED_CLASS(BtnFlag, Component, m_ImgFlag, m_ImgTick, OnClick)

 private:
  Ref<Image> m_ImgFlag, m_ImgTick;
  Ptr<ClanFlagData> m_Data;
  Callback m_Cb;
};

// A choice of one of them.
class FlagGrid : public Component {
 public:
  // A tap chooses, ticks and tells.
  void Show(int chosenId, BtnFlag::Callback chosen);
  const ClanFlagScriptable& GetFlags() const { return *m_Flags; }

  DESCRIBED_CLASS(FlagGrid, Component, m_Flags, m_Container, m_PrefabBtnFlag)

 private:
  Ptr<ClanFlagScriptable> m_Flags;
  Ref<GameObject> m_Container;
  Ref<BtnFlag> m_PrefabBtnFlag;
};
