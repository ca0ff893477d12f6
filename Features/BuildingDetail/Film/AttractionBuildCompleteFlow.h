#pragma once

#include "Base/Scenes/LayerHiding.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildingDetail/Fwd.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Travel/Focus/SegmentFocusService.h"

namespace Nimb::Data {
struct TutorialSettings;
}

namespace Nimb::Game {

class GlobalUIActiveStackCollection;

// Goes once around a new attraction.
class AttractionBuildCompleteFlow : public Object, public IAttractionBuildCompleteFlow {
public:
    using Interfaces = Types<IAttractionBuildCompleteFlow>;

    struct Quests {
        const QuestRecordSet& Records;
        const QuestGroupTable& Groups;
        const TutorialSettings& Tutorials;
    };

    AttractionBuildCompleteFlow(const Quests& quests, ISegmentFocusService& focus, Framework::PopupOpener& popups,
                                InterruptionLock& interruptionLock, GlobalUIActiveStackCollection& globalUI,
                                Optional<IPinRootHider> pins, const ICurrentGameMode& currentGameMode)
        : _quests(quests),
          _focus(focus),
          _popups(popups),
          _interruptionLock(interruptionLock),
          _globalUI(globalUI),
          _pins(pins),
          _currentGameMode(currentGameMode) {}

    // Where quests are to be checked, it is left out for beginners. Nothing happens when the village does not appear.
    Task<> StartAsync(std::shared_ptr<SegmentRecord> segmentRecord, bool useBuildTutorial, GreenEssence gain,
                      bool checkQuestComplete) override;

private:
    bool HasCompletedQuest() const;
    Task<bool> WaitForVillageAsync() const;
    Task<> CircleAsync(ICameraArmTweener& camera, Task<> film) const;

    const Quests _quests;
    ISegmentFocusService& _focus;
    Framework::PopupOpener& _popups;
    InterruptionLock& _interruptionLock;
    GlobalUIActiveStackCollection& _globalUI;
    const Optional<IPinRootHider> _pins;
    const ICurrentGameMode& _currentGameMode;
};

}
