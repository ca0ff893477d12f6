#pragma once

#include "Base/Types/StrongType.h"

// Tours through other players' cities, their ratings, postcards and clean robots.
namespace Nimb::Base {

// clang-format off
struct CityRatingGroupGuid : GuidLike<CityRatingGroupGuid> { using GuidLike::GuidLike; };
struct CityRatingSlotIndex : IntLike<CityRatingSlotIndex> { using IntLike::IntLike; };
struct CityTourBoxDesignKey : StringLike<CityTourBoxDesignKey> { using StringLike::StringLike; };
// A number, despite its name.
struct CityTourBoxRewardGuid : IntLike<CityTourBoxRewardGuid> { using IntLike::IntLike; };
struct CityTourEntryGuid : GuidLike<CityTourEntryGuid> { using GuidLike::GuidLike; };
// A number, despite its name.
struct CleanRobotGuid : IntLike<CleanRobotGuid> { using IntLike::IntLike; };
struct PostcardGroupKey : IntLike<PostcardGroupKey> { using IntLike::IntLike; };
struct PostcardKey : IntLike<PostcardKey> { using IntLike::IntLike; };
struct StickerKey : IntLike<StickerKey> { using IntLike::IntLike; };
// clang-format on

}
