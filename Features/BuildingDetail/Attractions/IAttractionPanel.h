#pragma once

#include <memory>

#include "Engine/Tasks/Task.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Game {

enum class AttractionPanelType { FillSpecialBlock, Detail, SendGift };

struct IAttractionPanel {
    virtual ~IAttractionPanel() = default;
    virtual AttractionPanelType Type() const = 0;
    // Also in place of another attraction.
    virtual void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord,
                              std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) = 0;
};

// Each village has its own. The tasks give the panel that is open now, or null when there is none.
struct IAttractionPanelOpener {
    virtual ~IAttractionPanelOpener() = default;
    virtual Task<IAttractionPanel*> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) = 0;
    // Shows another attraction in the panel that is open, if it can show that one.
    virtual Task<IAttractionPanel*> OpenPanelOrReloadContentsAsync(std::shared_ptr<SegmentRecord> segmentRecord) = 0;
};

}
