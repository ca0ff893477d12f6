/*
 * Declares a save check that extends the base one. The base conditions still apply, and the
 * challenge has to be complete on top of them.
 */
#pragma once

#include "Features/BuildMode/CreatorChallenge/Fwd.h"
#include "Features/BuildMode/Editing/Saving/BuildModeAlerts.h"

namespace Nimb::Game {

// Nothing is saved before the building meets the challenge.
class CreatorChallengeBuildModeSaveStateService : public BuildModeSaveStateService {
public:
    // The first three arguments go to the base class. The progress and the guide are kept by
    // reference and have to live longer.
    CreatorChallengeBuildModeSaveStateService(Optional<IBuildModeResultApplier> resultApplier,
                                              StructureManagerSystem& blocks, IAlert& alert,
                                              const CreatorChallengeBuildProgress& progress,
                                              const CreatorChallengeBuildModeConditionBlockGuideProcessor& guide)
        : BuildModeSaveStateService(resultApplier, blocks, alert), _progress(progress), _guide(guide) {}

    bool CalculateSaveEnableState() const override;
    // Meant for the disabled state: it does not check the progress again.
    void ProcessDisableState() override;

private:
    const CreatorChallengeBuildProgress& _progress;
    const CreatorChallengeBuildModeConditionBlockGuideProcessor& _guide;
};

}
