/*
 * Declares the server choice popup and the pieces it is made of. ButtonTabData carries a slice of
 * the servers and its lit state; a ButtonTabSelectServe shows one and hands it back on a click.
 * BoxListServe and BoxRecommendServe take each other's place on screen and report a chosen server
 * through the same kind of callback. PopupSelectServer holds the data and joins these together.
 */
#pragma once
#include "boot/ItemServer.h"
#include "shell/BasePopup.h"

namespace ZURAZevo::UIPool {
// A declaration is enough here, since the classes below hold Refs to it; the .cpp includes the
// full type.
class VerticalPoolGroup;
}

namespace Kaivern::Login {

// A part of the server list, as one tab shows it.
struct ButtonTabData : Record {
  // SetOnOff treats ON and above as lit, so OFF has to stay below ON.
  static constexpr int ON = 2, OFF = -1;

  int m_Selected = OFF;
  std::string m_ServeName;
  List<Ptr<ServerModel>> m_ListServeModel;
};

// The tab of such a part.
class ButtonTabSelectServe : public Component {
 public:
  using Callback = std::function<void(const Ptr<ButtonTabData>&)>;

  void SetData(const Ptr<ButtonTabData>& data);
  void SetOnOff(int selected);
  void SetCallback(Callback callback) { m_Cb = std::move(callback); }
  void OnClickButton();

  DESCRIBED_CLASS(ButtonTabSelectServe, Component, m_GoImgOn, m_TxtNameServerOn, m_TxtNameServerOff,
                  OnClickButton)

 private:
  Ref<GameObject> m_GoImgOn;
  Ref<Text> m_TxtNameServerOn, m_TxtNameServerOff;
  // The tab last given to SetData; OnClickButton passes it to m_Cb, so a reused button reports
  // what it shows now.
  Ptr<ButtonTabData> m_BtnTabData;
  Callback m_Cb;
};

// The servers of one tab.
class BoxListServe : public Component {
 public:
  void SetData(const List<Ptr<ServerModel>>& servers);
  void SetDataCallbackBoxListServe(ItemServer::Callback callback) {
    m_CallbackAction = std::move(callback);
  }

  DESCRIBED_CLASS(BoxListServe, Component, m_VerPool)

 private:
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPool;
  ItemServer::Callback m_CallbackAction;
};

// Where the player was last, and what the game recommends.
class BoxRecommendServe : public Component {
 public:
  void SetData(const List<Ptr<ServerModel>>& recent, const List<Ptr<ServerModel>>& recommended);
  void SetDataCallbackBoxListServe(ItemServer::Callback callback) {
    m_CallbackAction = std::move(callback);
  }

  DESCRIBED_CLASS(BoxRecommendServe, Component, m_VerPoolRecomment, m_ItemRecentServe,
                  m_BoxItemRecent, m_BoxNone)

 private:
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPoolRecomment;
  Ref<ItemServer> m_ItemRecentServe;
  Ref<GameObject> m_BoxItemRecent, m_BoxNone;
  ItemServer::Callback m_CallbackAction;
};

// All servers, a hundred to a tab.
class PopupSelectServer : public BasePopup {
 public:
  static constexpr int NUM_SERVER_MAX_PER_TAB = 100;

  static Ref<PopupSelectServer> ShowUp(const List<Ptr<ServerModel>>& servers);
  void SetData(const List<Ptr<ServerModel>>& servers);
  void OnClickButtonTab(const Ptr<ButtonTabData>& tab);
  void OnClickRecentTab(const Ptr<ButtonTabData>& tab);
  void OnClickServeItem(const Ptr<ServerModel>& server);

  // Called with the chosen server before the popup closes. It is read at the click, so it may be
  // set after ShowUp returns.
  ItemServer::Callback m_ServerSelectedCb;

  DESCRIBED_CLASS(PopupSelectServer, BasePopup, m_VerPoolTab, m_GoButtonCurrSever, m_BoxListServe,
                  m_BoxRecommendServe)

 private:
  void SwitchOn(const Ptr<ButtonTabData>& tab);  // none: all are off

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPoolTab;
  Ref<ButtonTabSelectServe> m_GoButtonCurrSever;
  Ref<BoxListServe> m_BoxListServe;
  Ref<BoxRecommendServe> m_BoxRecommendServe;
  List<Ptr<ButtonTabData>> m_ListBtnTab;
  // The full server list, highest id first, not a selection.
  List<Ptr<ServerModel>> _lstRecommendServer;
};

}  // namespace Kaivern::Login
