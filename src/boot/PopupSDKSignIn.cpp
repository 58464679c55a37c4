/*
 * Opens the panel from its prefab; the caller sets the callback on the Ref it gets back.
 */
#include "boot/PopupSDKSignIn.h"

#include "shell/OpenPopup.h"

Ref<PopupSDKSignIn> PopupSDKSignIn::ShowPanel() {
  return OpenPopup<PopupSDKSignIn>("LoginScene/Prefabs/PopupSDKSignIn");
}

DESCRIBE_CLASS(PopupSDKSignIn)
