/*
 * Waits for popups and closes them through handles that turn false once the popup is gone, so
 * neither touches a destroyed object.
 */
#include "Game/Flows/PopupViews.h"

#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Game {

Task<> PopupViews::WaitUntilClosedAsync(const SceneObject& popup) {
    return WaitWhile([popup = Handle(&popup)] { return static_cast<bool>(popup); });
}

Subscription PopupViews::CloseAtEnd(const SceneObject& popup) {
    return Subscription([popup = Handle(&popup)] {
        if (popup) Framework::PopupUtils::ExitNearestPopupAsync(*popup);
    });
}

}
