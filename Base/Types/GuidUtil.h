#pragma once

#include <string_view>

#include "Base/Types/Fwd.h"
#include "Engine/Core/Guid.h"

// GUIDs that are made of names, so that whoever knows the name finds the same one.
namespace Nimb::Base::GuidUtil {

// By RFC 4122, with MD5 for version 3 and SHA-1 for version 5. Throws an ArgumentOutOfRangeException for others.
Guid CreateDeterministicGuid(const Guid& namespaceId, std::string_view name, int version);

// The place of a city in the list that the player got, and a round of ratings.
CityTourEntryGuid CreateCityTourEntryGuid(Mid user, UtcTime lastReset, int index);
CityRatingGroupGuid CreateCityRatingGuid(Mid user, UtcTime lastReset, int roundIndex);
// What a player shares with others.
Guid CreateAttractionSharingGuid(Mid user, SegmentGuid attraction);
Guid CreateBlueprintSharingGuid(Mid user, BlueprintGuid blueprint);
Guid CreateProfileSharingGuid(Mid user);

}
