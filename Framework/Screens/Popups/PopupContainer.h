#pragma once

#include "Engine/Injection/Container.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/BackKey/BackKeyHandler.h"

namespace Nimb::Framework {

// Holds one popup on the stack together with its background, and owns its services.
class PopupContainer : public Component {
public:
    void Init(Engine::Container& parent, Engine::Owned<BackKeyHandler> backKeyHandler);
    // The popup ends together with a panel or a mode whose services it has, since it could not even close without them.
    Task<> EndWithServicesAsync();

    Engine::Container& Services() const { return *_services; }
    BackKeyHandler& GetBackKeyHandler() const { return *_backKeyHandler; }
    PopupExitProxy& Exit() const { return *_exit; }

    // When the popup brings no exit of its own.
    Engine::Owned<PopupMultiTaskExit> DefaultExit;

    void OnDestroy() override { _end.TrySetResult(); }

private:
    Engine::Owned<BackKeyHandler> _backKeyHandler;
    Engine::Owned<Engine::Container> _services;
    Handle<PopupExitProxy> _exit;
    CompletionSource<> _end;
};

}
