/*
 * Registers a scene that enters the player's own village and starts the build mode there.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Features/BuildMode/Entry/BuildModeStarter.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Samples/OwnVillage.h"

// The editor, on the building site of the player's village.
namespace Nimb::Samples {

namespace {

void BeginToBuild(Container& game) {
    const auto& buildings = game.Resolve<Model::VillageRecord>().SegmentRecordSet;
    // Takes the first building under construction without a check, so the village needs to have at
    // least one.
    game.Resolve<Game::BuildModeStarter>().StartAttractionActivationBuildModeAsync(
        buildings.SelectUnderConstruction().front());
}

const RegisterScene registeredBuildMode("game-build", [](Scene&) { BeginInOwnVillage(&BeginToBuild); });

}

}
