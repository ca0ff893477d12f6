/*
 * Binds the servant and the opener of the registration popup to the main scene, and opens that
 * popup to publish a map or to show a published one. Both methods share one OneFlow and differ
 * only in what they call on the presenter once it is open.
 */
#include "Features/PlaySquare/Registration/PlayMapRegisterPopupOpener.h"

#include "Engine/Injection/Container.h"
#include "Features/PlaySquare/Registration/PlayMapRegisterPopupServant.h"
#include "Features/PlaySquare/Registration/UIPlayMapRegisterPopupPresenter.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {

constexpr const char* registerPopup = "UIPlayMapRegisterPopup";

const Framework::RegisterMainScenePart registeredRegistration("PlayMapRegistration", [](Container& container) {
    container.BindSingle<PlayMapRegisterPopupServant>();
    container.BindSingle<PlayMapRegisterPopupOpener>();
});

}

Task<> PlayMapRegisterPopupOpener::OpenAsync(Map map) {
    return _opening.Run([&]() -> Task<> {
        // Moved into the coroutine before its first wait, because the lambda only refers to the
        // parameter, which may be gone while the popup is still opening.
        const Map shown = std::move(map);
        (co_await PopupViews::OpenAsync<UIPlayMapRegisterPopupPresenter>(_popupOpener, registerPopup))
            ->LoadContents(shown);
    });
}

Task<> PlayMapRegisterPopupOpener::OpenAsCompleteAsync(Map map) {
    return _opening.Run([&]() -> Task<> {
        const Map shown = std::move(map);
        (co_await PopupViews::OpenAsync<UIPlayMapRegisterPopupPresenter>(_popupOpener, registerPopup))
            ->LoadContentsAsComplete(shown);
    });
}

}
