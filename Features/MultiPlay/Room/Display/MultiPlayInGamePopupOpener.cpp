/*
 * Opens the popups over a running map by name and hands each the room's container. The chat also
 * hides the given objects, waits until it is closed, and brings them back.
 */
#include "Features/MultiPlay/Room/Display/MultiPlayInGamePopupOpener.h"

#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {

// Only those that were there come back.
Subscription HideForNow(MultiPlayInGamePopupOpener::HideList objects) {
    // Drops what is gone or already hidden, or closing the chat would show objects that were not
    // visible before.
    std::erase_if(objects, [](const auto& object) { return !object || !object->IsActiveSelf(); });
    for (const auto& object : objects) object->SetActive(false);
    return Subscription([objects = std::move(objects)] {
        for (const auto& object : objects) {
            // An object may have been destroyed while the popup was open.
            if (object) object->SetActive(true);
        }
    });
}

}

Task<> MultiPlayInGamePopupOpener::OpenCommunicationPopupAsync(HideList hideList) {
    // Held until the coroutine ends, so the objects also come back when the popup could not be
    // opened.
    const Subscription hidden = HideForNow(std::move(hideList));
    const SceneObject* popup = co_await _popupOpener.OpenAsync("UIMultiPlayCommunicationPopup", _diContainer);
    if (popup) co_await PopupViews::WaitUntilClosedAsync(*popup);
}

Task<> MultiPlayInGamePopupOpener::OpenHostPopupAsync() {
    co_await _popupOpener.OpenAsync("UIMultiPlayHostPopup", _diContainer);
}

Task<> MultiPlayInGamePopupOpener::OpenMenuPopupAsync() {
    co_await _popupOpener.OpenAsync("UIMultiPlayMenuPopup", _diContainer);
}

Task<SceneObject*> MultiPlayInGamePopupOpener::OpenVariablePopupAsync() {
    return _popupOpener.OpenAsync("UIPlayMapVariablePopup", _diContainer);
}

}
