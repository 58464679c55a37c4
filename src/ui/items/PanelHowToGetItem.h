#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class TweenPopup;

// A feature where an item is to be had.
class CellHowToGetItem : public Component {
 public:
  void SetData(int newIdGoto);
  void OnClickGoto();

  DESCRIBED_CLASS(CellHowToGetItem, Component, textNameFunc, OnClickGoto)

 private:
  Ref<Text> textNameFunc;
  int idGoto = -1;
};

// Where an item is to be had; each row leads there.
class PanelHowToGetItem : public Component {
 public:
  void SetData(const List<std::int32_t>& lstIdGoTo);
  const Ref<TweenPopup>& GetTween() const { return tween; }
  void SetClickCloseCb(std::function<void()> callback) { m_CbClose = std::move(callback); }
  void OnClickClose();

  DESCRIBED_CLASS(PanelHowToGetItem, Component, tfContent, preCellHowToGet, tween, OnClickClose)

 private:
  Ref<GameObject> tfContent;
  Ref<CellHowToGetItem> preCellHowToGet;
  Ref<TweenPopup> tween;
  std::function<void()> m_CbClose;
};
