#pragma once

#include "Base/Scenes/LayerHiding.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildingDetail/Fwd.h"
#include "Game/Openers/BuildMode.h"

namespace Nimb::Data {
struct GreenEssenceRequirement;
struct TutorialSettings;
}

namespace Nimb::Game {

class AttractionBuildCompleteLongTake;
class AttractionStage;
class DayNightTimeProvider;
class GlobalUIActiveStackCollection;

// Shows a new attraction in a film of its own. Whatever fails in it, the game can be played on, and the rewards follow.
class AttractionBuildCompleteFlow : public Object, public IAttractionBuildCompleteFlow {
public:
    using Interfaces = Types<IAttractionBuildCompleteFlow>;

    struct Quests {
        const QuestRecordSet& Records;
        const QuestGroupTable& Groups;
        const TutorialSettings& Tutorials;
    };
    struct Screen {
        InterruptionLock& Interruptions;
        Framework::BackKeyIgnoreFlag& BackKey;
        GlobalUIActiveStackCollection& GlobalUI;
        Optional<IPinRootHider> Pins;
        GlobalStreamerState& Streamers;
        VillageTransitionSystemActiveFlag& Transitions;
    };

    AttractionBuildCompleteFlow(const Quests& quests, const Screen& screen, const AttractionStage& stage,
                                DayNightTimeProvider& dayNightTimes, const ICurrentGameMode& currentGameMode)
        : _quests(quests),
          _screen(screen),
          _stage(stage),
          _dayNightTimes(dayNightTimes),
          _currentGameMode(currentGameMode) {}

    // Where quests are to be checked, it is left out for beginners. Nothing happens when the village does not appear.
    Task<> StartAsync(std::shared_ptr<SegmentRecord> segmentRecord, bool useBuildTutorial, GreenEssence gain,
                      bool checkQuestComplete) override;

private:
    bool HasCompletedQuest() const;
    // The camera stays at the attraction, and nothing else may take it away.
    Subscription KeepPlace() const;
    Task<> PlayAsync(std::shared_ptr<SegmentRecord> segmentRecord, bool useBuildTutorial, GreenEssence gain) const;
    Task<bool> WaitForVillageAsync() const;
    // From the light of the film to that of the world.
    Task<> BlendDayNightTimeAsync(float progress) const;

    const Quests _quests;
    const Screen _screen;
    const AttractionStage& _stage;
    DayNightTimeProvider& _dayNightTimes;
    const ICurrentGameMode& _currentGameMode;
};

}
