#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Base/Records/PipoAppearance.h"
#include "Base/Records/PlayMapPacked.h"
#include "Engine/Core/Rotation.h"
#include "Features/PipoControl/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// Where the player walks, and as whom. The same for the whole walk.
struct PipoControlModeInputModel {
    std::shared_ptr<Model::VillageRecord> VillageRecord;
    // The owner of the village.
    Model::UserInfoRecord UserInfoRecord;
    Vector3 StartPosition;
    Quaternion StartRotation;
    // Without it he is a ready-made character.
    std::optional<Base::PipoAppearance> PipoAppearance;
    // None where no taxi drives.
    std::vector<CMeter2> DroneTaxiPoints;
    std::optional<Base::PlayMapPacked> PlayMapPacked;
};

}
