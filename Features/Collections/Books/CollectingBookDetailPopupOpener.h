#pragma once

#include <optional>

#include "Engine/Tasks/Task.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

// Ends when the popup is open.
class CollectingBookDetailPopupOpener : public Object {
public:
    explicit CollectingBookDetailPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Begins with this block, or else with the first one.
    Task<> OpenAsync(BlockGroupKey blockGroupKey, std::optional<BlockKey> blockKey = {});

private:
    Framework::PopupOpener& _popupOpener;
};

}
