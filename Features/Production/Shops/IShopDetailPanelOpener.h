#pragma once

#include <memory>

#include "Engine/Tasks/Task.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

struct IShopDetailPanelOpener {
    virtual ~IShopDetailPanelOpener() = default;
    // Ends when the panel is there.
    virtual Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) = 0;
    // Another shop in the panel that is open.
    virtual Task<> ReloadContentsAsync(std::shared_ptr<SegmentRecord> segmentRecord) = 0;
};

}
