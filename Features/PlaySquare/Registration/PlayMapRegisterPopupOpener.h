#pragma once

#include <memory>

#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/Fwd.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

// Both end when the popup is open.
class PlayMapRegisterPopupOpener : public Object {
public:
    using Map = std::shared_ptr<PlayMapInfoRecord>;

    explicit PlayMapRegisterPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Lets the player publish a map.
    Task<> OpenAsync(Map map);
    // Shows one that is published.
    Task<> OpenAsCompleteAsync(Map map);

private:
    Framework::PopupOpener& _popupOpener;
    OneFlow _opening;
};

}
