#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildingDetail/Attractions/IAttractionPanel.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Model {
struct ISomeoneVillageVisitInfoProvider;
}
namespace Nimb::Network {
struct IAttractionInfoRepo;
}

namespace Nimb::Game {

// Of another player's attractions: those that lack special blocks have a panel in which the player can give some.
class SomeoneVillageAttractionPanelOpener : public Object {
public:
    SomeoneVillageAttractionPanelOpener(Framework::PooledPanelOpener& panels, Framework::PanelStack& panelStack,
                                        Network::IAttractionInfoRepo& attractionInfos,
                                        const ReplacementBlockTable& replacementBlocks,
                                        Framework::ILoadingFlag& loadingFlag, Framework::Alert& alert,
                                        const Model::ISomeoneVillageVisitInfoProvider& visit,
                                        TransactionNotifier& notifier);
    ~SomeoneVillageAttractionPanelOpener() override;

    // In the panel that is open, if it can show this attraction. Gives null when that could not be loaded, which the
    // player is told, and when he has left the village meanwhile.
    Task<IAttractionPanel*> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    // Around the village of the visit.
    AttractionNavigator& Navigator();

private:
    using Info = std::shared_ptr<AttractionInfoRecord>;

    AttractionPanelType TypeFor(const SegmentRecord& segmentRecord, const AttractionInfoRecord& info) const;
    Task<IAttractionPanel*> GetPanelAsync(AttractionPanelType type);
    Task<IAttractionPanel*> PushAsync(AttractionPanelType type);

    Framework::PooledPanelOpener& _panels;
    Framework::PanelStack& _panelStack;
    Network::IAttractionInfoRepo& _attractionInfos;
    const ReplacementBlockTable& _replacementBlocks;
    Framework::ILoadingFlag& _loadingFlag;
    Framework::Alert& _alert;
    const Model::ISomeoneVillageVisitInfoProvider& _visit;
    TransactionNotifier& _notifier;
    // Holds the buildings that the navigator refers to.
    std::shared_ptr<VillageRecord> _village;
    Owned<AttractionNavigator> _navigator;
};

}
