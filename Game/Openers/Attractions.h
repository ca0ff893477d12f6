#pragma once

#include <functional>

#include "Base/Types/BlockKeys.h"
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
    // The action runs when the player wants to see how it was built. Without one he is shown the timelapse.
    virtual Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord, std::function<void()> showTimelapse) = 0;
};

enum class PurchaseBlockEnterSource { FillMyBlock, FillOthersBlock };
enum class MileageShopBlockPurchasePopupResult { Purchased, Closed, ExpiredSeason, GoToGachaMachine };

// Sells the special blocks that an attraction still lacks.
struct IMileageShopBlockPurchasePopupOpener {
    virtual ~IMileageShopBlockPurchasePopupOpener() = default;
    virtual Task<MileageShopBlockPurchasePopupResult> PromptAsFillBlockAsync(BlockKey block, int requiredCount,
                                                                             PurchaseBlockEnterSource source) = 0;
};

// Asks friends for them. The container holds what is filled already.
struct IShareHelpSpecialBlockPopupOpener {
    virtual ~IShareHelpSpecialBlockPopupOpener() = default;
    virtual Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord, Container& container) = 0;
};

// From where players travel to other cities.
struct ISpacePortBridgePanelOpener {
    virtual ~ISpacePortBridgePanelOpener() = default;
    virtual Task<> OpenAsync() = 0;
};

}
