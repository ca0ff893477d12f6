#pragma once

#include <functional>

#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// What players do with an attraction that stands.
namespace Nimb::Game {

// How it was built, block by block.
struct ITimelapsePanelOpener {
    virtual ~ITimelapsePanelOpener() = default;
    virtual Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) = 0;
};

struct IShareAttractionPopupOpener {
    virtual ~IShareAttractionPopupOpener() = default;
    // The action runs when the player wants to see how it was built.
    virtual Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord, std::function<void()> showTimelapse) = 0;
};

}
