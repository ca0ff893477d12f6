#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Entry/Fwd.h"
#include "Game/Openers/Buildings.h"

namespace Nimb::Game {

class InterruptionLock;

// Lets the player go on with a building that is under construction.
class BlueprintBuildEnterFlow : public Object, public IBlueprintBuildEnterFlow {
public:
    using Interfaces = Types<IBlueprintBuildEnterFlow>;

    BlueprintBuildEnterFlow(BuildModeStarter& buildModeStarter, InterruptionLock& interruptionLock)
        : _buildModeStarter(buildModeStarter), _interruptionLock(interruptionLock) {}

    Task<> EnterAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;
    Task<> EnterAttractionBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;

private:
    BuildModeStarter& _buildModeStarter;
    InterruptionLock& _interruptionLock;
};

}
