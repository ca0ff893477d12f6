#pragma once

#include <array>
#include <string_view>

#include "Base/Types/Amounts.h"
#include "Base/Types/TimeValues.h"
#include "Base/Types/VillageKeys.h"

namespace Nimb::Base {

namespace Const {

inline constexpr std::string_view PSTTimeZone = "Pacific Standard Time";
inline constexpr std::string_view KSTTimeZone = "Korea Standard Time";

inline constexpr int ChunkUnitToMeter = 12;
inline constexpr int HalfChunkUnitToMeter = 6;
inline constexpr int TourStampMissionCount = 10;
inline constexpr int FootprintMaxCount = 1;
inline constexpr int LikeMaxCount = 3;
inline constexpr int CityRatingVillageCount = 3;
inline constexpr int CityRatingLikePinTimeCondition = 72;
inline constexpr int BusinessTripGateMaxCount = 5;
inline constexpr float PipoControlStartPositionYOffset = 5;
inline constexpr int BlockUnlockBatchSizePerShard = 1024;
inline constexpr int CashShopTimeLeftAlertBeginHours = 72;
inline constexpr int MaxCountOfShopStaffList = 4;
inline constexpr int PipoCollectionEntryCount = 5;
inline constexpr int MaxPipoCountInShop = 4;

// Key and text of the record that a data table gives for a key it does not hold.
inline constexpr std::string_view ERROR = "ERROR";
// Marks a blueprint reward.
inline constexpr std::string_view WithVesk = "WithVesk";

inline constexpr Seconds Minute{60};
inline constexpr Seconds Hour{3600};
inline constexpr Seconds Day{86'400};
inline constexpr Seconds Week{604'800};
// One day and night of the game's world.
inline constexpr int DayTimeInSec = 600;
// Players claim the daily reward of a merchandise up to ten minutes after the day began, so that not all ask at once.
inline constexpr int PeriodicDailyRewardMaxOffsetMilliseconds = 600'000;

inline constexpr std::array<SiteGroupIndex, 4> DefaultSiteGroupIndices{SiteGroupIndex(0), SiteGroupIndex(1),
                                                                       SiteGroupIndex(2), SiteGroupIndex(3)};
inline constexpr Level PerkPipoMaxLevel{5};

extern const DateTime UnixEpoch;
// The same date on the device's clock.
extern const DateTime LocalEpoch;
// Eases in and out from 0 to 1.
extern const Curve AnimationCurve01;
// Always 1.
extern const Curve AnimationCurve11;

namespace SeasonCurrencyKeyPrefix {

inline constexpr std::string_view BlockMileage = "BlockMileage_";
inline constexpr std::string_view CostumeMileage = "CostumeMileage_";

}

// Shown in every language as they stand.
namespace Text {

inline constexpr std::string_view MAX = "MAX";
inline constexpr std::string_view Special = "SPECIAL";
inline constexpr std::string_view Regular = "REGULAR";
inline constexpr std::string_view StepFormat = "Vol. {0}";
inline constexpr std::string_view FormatBlockCode = "ID. {0}";
inline constexpr std::string_view FREE = "FREE";
inline constexpr std::string_view FailedGetProductPrice = "$$$$$";
inline constexpr std::string_view SerialTagFormat = "#{0:D6}";

}

}

// Shared with the server.
namespace NimbCommon {

namespace CommonDefine {

inline constexpr int MAX_DRONE_DELIVERY_ORDER_MATERIALS = 4;
inline constexpr int MAX_DRONE_DELIVERY_ORDERS = 5;
inline constexpr std::string_view SHOP_PRODUCTION_QUEUE = "ShopProductionQueue";
inline constexpr int MAX_ARCHIVED_SEGMENT_LIST_FETCH_LIMIT = 30;
inline constexpr int MAX_BLUEPRINT_INFO_LIST_FETCH_LIMIT = 30;
inline constexpr int BLOCK_UNLOCK_BATCH_SIZE_PER_SHARD = 1024;
inline constexpr int MAX_MANNEQUIN_PLACE_INFO_REQUEST_COUNT = 100;

}

namespace General {

inline constexpr std::string_view TUTORIAL_WORLD_NAME = "ContinentTutorial";
// Begins the ids of players that are robots.
inline constexpr std::string_view PREFIX_ROBOT_MID = "@!@ROBOT-";

enum class BlockPackageLabel { SPECIAL, MINI_PACK, LIMITED };

}

}

}
