/*
 * Carries the answer of the pickup popup to the flow, which picks the dialogue by the type and the
 * reward by the group. The makers below fill the fields that belong to each type, so that a result
 * is best built through them.
 */
#pragma once

#include <optional>

#include "Base/Records/RewardGroup.h"
#include "Base/Types/Constants.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Game {

enum class PickupPipoPopupResultType { Refuse, GetNewPipo, LevelUp, IsMaxLevel, MoveAcquisition };

// What has become of the question whether the Pipo comes home with the player.
struct PickupPipoPopupResult {
    PickupPipoPopupResultType Type = PickupPipoPopupResultType::Refuse;
    Base::PerkKey PerkKey;
    // Stays empty after a refusal or a move to the shop.
    Base::RewardGroup RewardGroup = {};
    // Before he came.
    std::optional<Base::Level> Level = {};

    static PickupPipoPopupResult Refuse(Base::PerkKey key) { return {PickupPipoPopupResultType::Refuse, key}; }
    static PickupPipoPopupResult NewPipo(Base::PerkKey key, Base::RewardGroup rewards) {
        // A new Pipo had no level before, so One is given.
        return {PickupPipoPopupResultType::GetNewPipo, key, std::move(rewards), Base::Level::One};
    }
    static PickupPipoPopupResult LevelUp(Base::PerkKey key, Base::RewardGroup rewards, Base::Level before) {
        // Holds the level he had, not the one he has reached: a rise from One to Two gives One.
        return {PickupPipoPopupResultType::LevelUp, key, std::move(rewards), before};
    }
    static PickupPipoPopupResult IsMaxLevel(Base::PerkKey key, Base::RewardGroup rewards) {
        return {PickupPipoPopupResultType::IsMaxLevel, key, std::move(rewards), Const::PerkPipoMaxLevel};
    }
    // The player has gone to get what he lacks.
    static PickupPipoPopupResult MoveAcquisition(Base::PerkKey key) {
        return {PickupPipoPopupResultType::MoveAcquisition, key};
    }
};

}
