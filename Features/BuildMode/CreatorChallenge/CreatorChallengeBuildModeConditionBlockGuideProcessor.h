/*
 * Declares the guide, which reads the progress and answers with signals and an alert. It keeps no
 * state between calls.
 */
#pragma once

#include "Features/BuildMode/CreatorChallenge/Fwd.h"

namespace Nimb::Data {
class CreatorChallengeBlockListTable;
class TextRepo;
}

namespace Nimb::Framework {
class Alert;
}

namespace Nimb::Game {

// Tells which blocks are still missing, and shows where the player finds them.
class CreatorChallengeBuildModeConditionBlockGuideProcessor : public Object {
public:
    // All five are kept by reference and have to outlive the guide.
    CreatorChallengeBuildModeConditionBlockGuideProcessor(const CreatorChallengeBuildProgress& progress,
                                                          const CreatorChallengeBlockListTable& blockLists,
                                                          const TextRepo& textRepo, Framework::Alert& alert,
                                                          SignalBus& signalBus)
        : _progress(progress), _blockLists(blockLists), _textRepo(textRepo), _alert(alert), _signalBus(signalBus) {}

    // Reads the counts afresh, so it can be called again at any time, both by a tap on the panel
    // and by a refused save.
    void Start() const;

private:
    const CreatorChallengeBuildProgress& _progress;
    const CreatorChallengeBlockListTable& _blockLists;
    const TextRepo& _textRepo;
    Framework::Alert& _alert;
    SignalBus& _signalBus;
};

}
