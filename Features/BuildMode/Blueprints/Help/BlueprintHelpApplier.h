#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/Blueprints/IBlueprintBuildResultApplier.h"

namespace Nimb::Base {
class Calendar;
}

namespace Nimb::Game {

class BuildTutorialSkipFlow;
struct BuildModeInputModel;
struct IGameModeExit;

// Helps players who are stuck with a blueprint: places the next blocks of a kind for them, a few times for each
// building. What cannot be saved is finished for them, a few times a day.
class BlueprintHelpApplier : public Object {
public:
    struct Services {
        BuildTutorialProgress& Progress;
        BuildTutorialAutoPlayApplier& AutoPlay;
        BuildTutorialSkipFlow& SkipFlow;
        IBlueprintBuildResultApplier& ResultApplier;
        IBuildModeBlockInventory& Inventory;
        BlueprintBuildModeRecordSet& Records;
        const SegmentRecord& Segment;
        const BuildModeInputModel& Input;
        const BlockDetailTable& Blocks;
        const Calendar& Calendar;
        BlockSelection& Selection;
        BuildModeFlagCollection& Flags;
        BuildModeQuestions& Questions;
        Optional<IGameModeExit> Exit;
        SignalBus& Signals;
    };
    enum class AfterFailure { Stay, Leave };

    BlueprintHelpApplier(const Services& services, Named<int, "MaxHelpRequestPerSegment"> maxHelpRequestPerSegment,
                         Named<int, "MaxHelpSkipCountPerDay"> maxHelpSkipCountPerDay);

    // For what the server has refused to save. Until the player has answered, he is not asked again.
    void OfferHelpSkip(AfterFailure afterFailure);

private:
    // The next blocks of one kind, with what stands in for special ones that the player lacks.
    struct Run {
        std::vector<BlockNode> Blocks;
        Dictionary<BlockKey, int> UsedSpecialBlocks;
    };

    Task<> HelpAsync();
    Task<> UseHelpSubstepAsync();
    Task<> TryUseHelpSkipAsync(AfterFailure afterFailure);
    Task<> UseHelpSkipAsync();
    Task<bool> TryConfirmHelpSubstepAsync();
    Task<bool> SaveAsync(const Run& run);
    Task<> PlaceAsync(Run run);
    Run FindRun() const;
    Task<> OfferCustomerServiceAsync(TextKey title, TextKey description);

    const Services _services;
    const int _maxHelpRequestPerSegment;
    const int _maxHelpSkipCountPerDay;
    OneFlow _flow;
    Subscription _subscription;
};

}
