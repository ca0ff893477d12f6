#pragma once

#include <optional>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Shows the player's blueprints and what they have earned. The first ones have their pictures at once.
class PublishedBlueprintManagementPanelOpener : public Object {
public:
    PublishedBlueprintManagementPanelOpener(Framework::PanelOpener& panelOpener, Container& diContainer,
                                            UserPublishedBlueprintRecordRepo& publishedBlueprints,
                                            Network::StructureModelRecordRepo& structures,
                                            PublishedBlueprintApiProcessor& rewards,
                                            PublishedBlueprintRewardFlag& rewardFlag)
        : _panelOpener(panelOpener),
          _diContainer(diContainer),
          _publishedBlueprints(publishedBlueprints),
          _structures(structures),
          _rewards(rewards),
          _rewardFlag(rewardFlag) {}

    // At that blueprint if there is one. Ends when the panel is open.
    Task<> OpenAsync(std::optional<BlueprintGuid> focus) {
        return _open.Run([this, focus] { return PushAsync(focus); });
    }
    // What the panel shows first, or what stands around the blueprint in focus.
    static std::vector<BlueprintGuid> ListFirst(const PublishedBlueprintRecordSet& blueprints,
                                                const PublishedBlueprintRewardRecord& rewards,
                                                std::optional<BlueprintGuid> focus);

private:
    Task<> PushAsync(std::optional<BlueprintGuid> focus);

    Framework::PanelOpener& _panelOpener;
    Container& _diContainer;
    UserPublishedBlueprintRecordRepo& _publishedBlueprints;
    Network::StructureModelRecordRepo& _structures;
    PublishedBlueprintApiProcessor& _rewards;
    PublishedBlueprintRewardFlag& _rewardFlag;
    OneFlow _open;
};

}
