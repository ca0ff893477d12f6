#pragma once

#include <optional>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

// Asks what a prop looks like.
class StockSelectionPopupOpener : public Object {
public:
    explicit StockSelectionPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Cancelled when the player closes the popup without a choice.
    Task<PlayPropAppearanceKey> SelectPropAppearanceAsync(std::optional<PlayPropAppearanceKey> lastSelected = {});

private:
    Framework::PopupOpener& _popupOpener;
};

}
