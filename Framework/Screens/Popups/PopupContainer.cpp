/*
 * Sets up the services of one popup and ties its life to theirs.
 */
#include "Framework/Screens/Popups/PopupContainer.h"

namespace Nimb::Framework {

void PopupContainer::Init(Engine::Container& parent, Engine::Owned<BackKeyHandler> backKeyHandler) {
    _backKeyHandler = std::move(backKeyHandler);
    _services = MakeOwned<Engine::Container>(&parent);
    _services->BindInterfacesAndSelfSingle<PopupExitProxy>();
    _services->BindSingle(*_backKeyHandler);
    _exit = _services->Resolve<PopupExitProxy>();
    SetLifetime(parent.GetLifetime());
}

Task<> PopupContainer::EndWithServicesAsync() {
    // Runs when the coroutine ends or is dropped. If OnDestroy has not set _end by then, the
    // services ended first and the container goes at once.
    const Subscription end([this] {
        if (!_end.IsCompleted()) DestroyImmediate(&Owner());
    });
    co_await _end.GetTask();
}

}
