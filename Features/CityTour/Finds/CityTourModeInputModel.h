#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Data/Tables/Cities/CityTourTables.h"
#include "Features/CityTour/Fwd.h"

// What waits in the village of a tour. Places are measured from its corner.
namespace Nimb::Game {

struct CityTourBoxRewardModel {
    CityTourBoxRewardGuid Key;
    CMeter2 Position;
    CityTourRewardTier Tier = CityTourRewardTier::Silver;
};

struct CityTourInteractionPipoModel {
    // The one that the player can take home.
    std::optional<PerkKey> GettablePerkPipoKey;
    // Empty where there is no place for him.
    std::optional<CMeter2> PerkPipoPosition;
    // Those who only talk, and where each of them stands.
    std::vector<VillageInteractionObjectKey> TalkPipoKeys;
    std::vector<CMeter2> Positions;

    bool ExistPerkPipo() const { return GettablePerkPipoKey && PerkPipoPosition; }
};

struct CityTourModeInputModel {
    // Goes on after the mode, for answers that come late.
    std::shared_ptr<Model::CityTourRecord> CityTourRecord;
    std::vector<CityTourBoxRewardModel> Boxes;
    CityTourInteractionPipoModel InteractionPipo;
};

}
