#pragma once
#include "base/DataUtils.h"
#include "model/EnumType.h"

namespace engine {
class CanvasGroup;
class Sprite;
class Text;
}  // namespace engine
struct BonusModel;
struct FeatureUnlockInfo;
struct ItemsModel;
class GameItem;
class PointFly;

// Services that every part of the client shares.
class Utils : public DataUtils {
 public:
  using Action = std::function<void()>;

  // ---- Item models, by their class; none, -1 or "" for other classes
  static Ptr<Sprite> LoadSpriteItem(const Ptr<Record>& item);
  static std::int64_t LoadNumberItem(const Ptr<Record>& item);
  static std::string LoadNameItem(const Ptr<Record>& item);
  static std::string LoadStringNumberItem(const Ptr<Record>& item);
  // Copies, one for each thing, with the sum of its numbers; in order of first appearance.
  static List<Ptr<ItemsModel>> MergeListItem(const List<Ptr<ItemsModel>>& items);
  static int ConverBonusToItemId(const List<std::int64_t>& entry);

  // ---- Motion
  // A press: the button grows and shrinks, blocked meanwhile; then the action runs.
  static void ButtonPlayBounds(Component* component, Action action = nullptr);
  static void UIPlayBounds(GameObject* object, Action action = nullptr);
  static void GameObjectFadeOn(CanvasGroup* group);
  // Texts that fly, stacked 25 units apart from the start point on.
  static void ShowPointFlyUpLocal(const List<std::string>& texts, const Ref<PointFly>& source,
                                  const GameObject& startPoint);
  static void ShowPointFlyDownLocal(const List<std::string>& texts, const Ref<PointFly>& source,
                                    const GameObject& startPoint);
  static void ShowPointFlyUpWorld(const List<std::string>& texts, const Ref<PointFly>& source,
                                  GameObject* parent, const GameObject& startPoint);
  static void ShowPointFlyDownWorld(const List<std::string>& texts, const Ref<PointFly>& source,
                                    GameObject* parent, const GameObject& startPoint);

  // For texts on dark ground, where red can't be read without a light edge.
  static void SetColorOnDark(Text& text, const Color& color);
  static void SetColorOnAny(Text& text, const Color& color);  // the others get a dark edge

  // Fills a container with one cell for each item.
  static List<Ref<GameItem>> FillListItemModelToListGameItem(const List<Ptr<Record>>& items,
                                                             GameObject* container, float scale,
                                                             bool isTick,
                                                             bool isOffAvatarImgNoHas = false);
  static List<Ref<GameItem>> FillItemsFromBonusModel(const BonusModel& bonus, GameObject* container,
                                                     float scale, bool isTick);

  // Insets of a rectangle from its anchors.
  static void RectTransformSetLeft(GameObject& rectangle, float left);
  static void RectTransformSetRight(GameObject& rectangle, float right);
  static void RectTransformSetTop(GameObject& rectangle, float top);
  static void RectTransformSetBottom(GameObject& rectangle, float bottom);
  static void RectTransformSetSizeDelta(GameObject& rectangle, float width, float height);

  // ---- Scenes
  static void LoadScene(std::string_view name, RoomType roomType, bool showLoading);
  static void LoadScene();  // of the room that the server has put the player in
  // The server's answer leads back to the login scene; without a connection the way is direct.
  static void LogOut();
  static void CreateNetWork();  // connects to the chosen server unless it is connected
  static Routine CheckConnect(Component* owner);  // the same; ends with the connection

  // ---- Navigation
  // Takes the player to a feature, or tells what it still needs. Open popups close.
  static void GoTo(GoToFunction id);
  static bool IsFeatureLocked(const FeatureUnlockInfo& feature);
  static void RequireToUnlockToast(const FeatureUnlockInfo& feature);  // one at a time
  static void CloseAllPopupActive();
  static void AskForRanking(RankingKeyMap map);  // its answer opens the screen

 private:
  static inline Ref<GameObject> toastRequireUnlockFunc;
};
