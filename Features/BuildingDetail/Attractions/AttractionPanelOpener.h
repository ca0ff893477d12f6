/*
 * Declares the opener behind IAttractionPanelOpener: a segment goes in, and a task comes back with
 * the panel that is open, or null. The attraction's info record goes with the segment into
 * OpenPanelAsync, and PushAsync needs only the panel's type.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildingDetail/Attractions/IAttractionPanel.h"

namespace Nimb::Game {

// Of the player's own attractions: those that still lack special blocks have a panel in which they are filled.
class AttractionPanelOpener : public Object, public IAttractionPanelOpener {
public:
    using Interfaces = Types<IAttractionPanelOpener>;

    AttractionPanelOpener(Framework::PooledPanelOpener& panels, Framework::PanelStack& panelStack,
                          Network::IAttractionInfoRepo& attractionInfos, Framework::ILoadingFlag& loadingFlag)
        : _panels(panels), _panelStack(panelStack), _attractionInfos(attractionInfos), _loadingFlag(loadingFlag) {}

    Task<IAttractionPanel*> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;
    Task<IAttractionPanel*> OpenPanelOrReloadContentsAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;

private:
    using Info = std::shared_ptr<AttractionInfoRecord>;

    Task<IAttractionPanel*> OpenPanelAsync(std::shared_ptr<SegmentRecord> segmentRecord, Info info);
    Task<IAttractionPanel*> PushAsync(AttractionPanelType type);

    // The constructor takes these as references and the opener does not own them, so they must
    // outlive it and any of its tasks still running.
    Framework::PooledPanelOpener& _panels;
    Framework::PanelStack& _panelStack;
    Network::IAttractionInfoRepo& _attractionInfos;
    Framework::ILoadingFlag& _loadingFlag;
};

}
