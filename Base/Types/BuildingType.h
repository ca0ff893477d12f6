/*
 * Defines the building types and the enumerations around segments, attractions, blueprints and
 * village buffs, together with small tests on them. BuildingTypeUtils works on a type that is
 * already known; BuildingKeyUtils derives the type from a key.
 */
#pragma once

#include <array>

#include "Base/Types/BuildingKeys.h"

namespace Nimb::Base {

// The numbers run from 1 to 4, so 0, which a value-initialized variable holds, is no building
// type.
enum class BuildingType { Special = 1, Residence, Shop, Attraction };

enum class SegmentState { Running, UnderConstruction, UnderRenovation, Archived };
enum class SegmentCloseReason { Build, Tutorial, Renovation };
enum class AttractionTier { _1 = 1, _2, _3 };
// Counting goes on from -1, so AttractionName is 0 and SegmentSize is 1.
enum class AttractionStorageSortType { ArchivedTimeMilliSec = -1, AttractionName, SegmentSize };
enum class BlueprintRewardType { Registration, SellReward, GradeUp };
enum class VillageBuffType { BusinessTripTimeDecrease, CleanTimeDecrease, PipoSpeedUp, PipoDoubleJump };
enum class VillageEditType { RoadTile, SiteTile };

constexpr bool IsTimeReduceType(VillageBuffType type) {
    return type == VillageBuffType::BusinessTripTimeDecrease || type == VillageBuffType::CleanTimeDecrease;
}

namespace BuildingTypeUtils {

// Keeps the order of the enumeration, so that a type stands at its ToArrayIndex: Shop is 3, its
// index is 2, and All[2] is Shop.
inline constexpr std::array All{BuildingType::Special, BuildingType::Residence, BuildingType::Shop,
                                BuildingType::Attraction};

// Gives 0 to 3 for the declared types. The number 0 would give -1, which must not reach an array.
constexpr int ToArrayIndex(BuildingType type) { return static_cast<int>(type) - 1; }
constexpr bool IsSpecial(BuildingType type) { return type == BuildingType::Special; }
constexpr bool IsResidence(BuildingType type) { return type == BuildingType::Residence; }
constexpr bool IsShop(BuildingType type) { return type == BuildingType::Shop; }
constexpr bool IsAttraction(BuildingType type) { return type == BuildingType::Attraction; }
constexpr bool IsUseBuildTutorialMode(BuildingType type) { return !IsAttraction(type); }

}

// The first letter of a building's key says what kind of building it is.
namespace BuildingKeyUtils {

// Throws an Exception for any other letter.
BuildingType GetBuildingType(BuildingKey key);
bool IsResidence(BuildingKey key);
bool IsShop(BuildingKey key);
bool IsAttraction(BuildingKey key);
bool IsHome(BuildingKey key);
bool IsSpecial(BuildingKey key);

}

}
