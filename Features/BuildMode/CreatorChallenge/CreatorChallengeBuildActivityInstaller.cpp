/*
 * Binds what a creator challenge adds to building: the progress, the guide to missing blocks and
 * the save check that uses both.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildModeConditionBlockGuideProcessor.h"
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildModeSaveStateService.h"
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildProgress.h"

namespace Nimb::Game {

// Stands before the installer of all activities that build freely.
class CreatorChallengeBuildActivityInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override {
        // Made at once, because it counts blocks from the signals it subscribes to in its
        // constructor. Blocks added before that would be missed.
        container.BindSingle<CreatorChallengeBuildProgress>().Eager();
        container.BindSingle<CreatorChallengeBuildModeConditionBlockGuideProcessor>();
        // Bound by its interfaces, so others ask for those and not for the class.
        container.BindInterfacesSingle<CreatorChallengeBuildModeSaveStateService>();
    }
    static void Describe(ComponentRecord<CreatorChallengeBuildActivityInstaller>&) {}
};

namespace {
const RegisterComponent<CreatorChallengeBuildActivityInstaller> registeredCreatorChallengeBuildActivityInstaller;
}

}
