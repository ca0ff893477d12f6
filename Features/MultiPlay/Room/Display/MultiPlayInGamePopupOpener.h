#pragma once

#include <vector>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

// Opens what lies over a running map. All of it has the services of the room.
class MultiPlayInGamePopupOpener : public Object {
public:
    using HideList = std::vector<Handle<SceneObject>>;

    MultiPlayInGamePopupOpener(Container& diContainer, Framework::PopupOpener& popupOpener)
        : _diContainer(diContainer), _popupOpener(popupOpener) {}

    // The chat lies where these do, and hides them until it is closed.
    Task<> OpenCommunicationPopupAsync(HideList hideList);
    Task<> OpenHostPopupAsync();
    Task<> OpenMenuPopupAsync();
    // Null when it could not be opened.
    Task<SceneObject*> OpenVariablePopupAsync();

private:
    Container& _diContainer;
    Framework::PopupOpener& _popupOpener;
};

}
