/*
 * Declares the flow that takes a player back into a building under construction. Through
 * IBlueprintBuildEnterFlow callers have the two Enter methods, and the private methods are the
 * separate ways behind them. The record of the building is handed from method to method as an
 * argument, so between calls the object keeps nothing but its services and _flow.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/Entry/Fwd.h"
#include "Game/Openers/Buildings.h"

namespace Nimb::Base {
class IRewardItemDetails;
}

namespace Nimb::Network {
struct IBuildTutorialApi;
struct IBuildingManagementApi;
}

namespace Nimb::Game {

class BlueprintBuildStarter;
class BuildTutorialStarter;
class CommonPopupOpener;
class CreatorChallengeBuildSummaryService;
class InterruptionLock;
struct IActivateBuildingFlow;
struct ICreatorChallengeBuildModeStartFlow;

// Lets the player go on with a building that is under construction. Attractions are built freely or after a blueprint,
// and all others after a plan of their own.
class BlueprintBuildEnterFlow : public Object, public IBlueprintBuildEnterFlow {
public:
    using Interfaces = Types<IBlueprintBuildEnterFlow>;

    // The struct holds references, so copying it into _services copies no service, and each one
    // has to outlive the flow.
    struct Services {
        BuildModeStarter& Modes;
        BlueprintBuildStarter& Blueprints;
        const CreatorChallengeBuildSummaryService& Challenges;
        ICreatorChallengeBuildModeStartFlow& ChallengeStart;
        BuildTutorialStarter& Lessons;
        const TutorialBuildModeRecordSet& LessonRecords;
        Network::IBuildTutorialApi& BuildTutorialApi;
        Network::IBuildingManagementApi& BuildingManagementApi;
        Model::Transactor& Transactor;
        IActivateBuildingFlow& ActivateBuildingFlow;
        const IRewardItemDetails& RewardDetails;
        CommonPopupOpener& Popups;
        InterruptionLock& Interruptions;
    };

    explicit BlueprintBuildEnterFlow(const Services& services) : _services(services) {}

    // The record comes by value because a coroutine keeps its own copy of such a parameter: the
    // building stays alive over each wait, even when the caller lets go of it.
    Task<> EnterAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;
    Task<> EnterAttractionBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;

private:
    Task<> EnterOnceAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    Task<> EnterBuildAttractionFlowAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    Task<> EnterBuildTutorialFlowAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    // The player knows how to build it.
    Task<> ActivateAsync(std::shared_ptr<SegmentRecord> segmentRecord);

    const Services _services;
    OneFlow _flow;
};

}
