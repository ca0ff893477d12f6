/*
 * Puts the Pipo placement mode behind IBuildModeStarter as a thin layer over BuildModeStarter, so
 * that a caller such as RenovationBuildEnterFlow depends on the interface alone.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Entry/Fwd.h"
#include "Game/Openers/BuildMode.h"

namespace Nimb::Game {

// Opens an attraction for the player's Pipos.
class PipoPlacementStarter : public Object, public IBuildModeStarter {
public:
    using Interfaces = Types<IBuildModeStarter>;

    explicit PipoPlacementStarter(BuildModeStarter& buildModeStarter) : _buildModeStarter(buildModeStarter) {}

    Task<> StartAttractionPipoPlacementModeAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                                 const PipoMannequinRecord& mannequinRecord) override;

private:
    // Held by reference, so it must outlive this object.
    BuildModeStarter& _buildModeStarter;
};

}
