#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// Ways into the building of attractions, and what follows it.
namespace Nimb::Game {

// Each task ends when the mode has started.
struct IBuildModeStarter {
    virtual ~IBuildModeStarter() = default;
    virtual Task<> StartAttractionPipoPlacementModeAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                                         const PipoMannequinRecord& mannequinRecord) = 0;
};

struct ICreatorChallengeBuildModeStarter {
    virtual ~ICreatorChallengeBuildModeStarter() = default;
    virtual Task<> StartCreatorChallengeBuildAttractionAsync(std::shared_ptr<SegmentRecord> segmentRecord) = 0;
};

// A component below the popup "UICreatorChallengeBuildThemeSelectPopup", which offers the themes of that attraction.
struct ICreatorChallengeThemeSelection {
    virtual ~ICreatorChallengeThemeSelection() = default;
    // Cancelled when the popup closes without a choice. The popup stays open after one.
    virtual Task<CreatorChallengeThemeKey> WaitForSelectCompleteAsync() = 0;
};

// Celebrates an attraction that is finished.
struct IAttractionBuildCompleteFlow {
    virtual ~IAttractionBuildCompleteFlow() = default;
    virtual Task<> StartAsync(std::shared_ptr<SegmentRecord> segmentRecord, bool useBuildTutorial, GreenEssence gain,
                              bool checkQuestComplete) = 0;
};

// For the attraction by which players become creators.
struct ICreatorChallengeBuildModeStartFlow {
    virtual ~ICreatorChallengeBuildModeStartFlow() = default;
    // Asks for a theme first when there is none. Does not wait for the mode.
    virtual Task<> StartAsync(std::shared_ptr<SegmentRecord> segmentRecord, CreatorChallengeBuildSummary summary) = 0;
};

// Hands the player his licence when nothing else goes on any more.
struct ICreatorChallengeBuildAfterFlow {
    virtual ~ICreatorChallengeBuildAfterFlow() = default;
    virtual void Reserve() = 0;
};

// A component below the activity of modes that hold unsaved work.
struct IBuildModePromptExitHandler {
    virtual ~IBuildModePromptExitHandler() = default;
    // True when the mode has been left.
    virtual Task<bool> AskSaveAndExitAsync() = 0;
};

}
