#pragma once

#include <optional>
#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "Model/Records/Village/PipoMannequinRecords.h"

namespace Nimb::Game {

// Any of the entries of a Pipo's list, another one each time that he is seen.
constexpr int randomPose = -1;

// What the server has of the attraction.
struct PipoPlacementInputModel {
    std::vector<PipoMannequinState> PlacedPipoRecords;
};

// A mannequin of the attraction, as it is now.
struct PipoPlacementState {
    EditedBlockId BlockId;
    // Nothing while nobody stands there.
    std::optional<Base::PerkKey> PerkKey;
    int Pose = 0;
    Base::BlockKey BlockKey;

    bool operator==(const PipoPlacementState&) const = default;
};

// A mannequin anywhere.
struct PipoMannequinLocation {
    Base::BlockKey BlockKey;
    // Nothing while the player has it in his bag.
    std::optional<Base::SegmentGuid> SegmentGuid;
    std::optional<Base::PerkKey> PerkKey;
    // Only in the attraction that is edited.
    std::optional<EditedBlockId> BlockId;
};

}
