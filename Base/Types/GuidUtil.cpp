/*
 * Turns a namespace GUID and a name into a GUID by hashing, so equal inputs give equal results in
 * every run and on every machine. The public functions join a player's identity and the subject
 * into one text, and CreateFromName hashes it as version 5 under one fixed namespace. The exact
 * text, separators included, decides the result, so changing it changes the GUIDs that others have
 * already derived.
 */
#include "Base/Types/GuidUtil.h"

#include <openssl/evp.h>

#include <algorithm>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

namespace {

using GuidBytes = std::array<std::uint8_t, Guid::Size>;

// Between the stored form and the one in which the names are hashed.
GuidBytes SwapByteOrder(GuidBytes bytes) {
    // Only the first three fields, of four, two and two bytes, are reversed. Doing it twice
    // restores the input, so one function serves both directions.
    std::reverse(bytes.begin(), bytes.begin() + 4);
    std::reverse(bytes.begin() + 4, bytes.begin() + 6);
    std::reverse(bytes.begin() + 6, bytes.begin() + 8);
    return bytes;
}

Guid CreateFromName(const std::string& name) {
    static const Guid isoOidNamespace = Guid::Parse("6ba7b812-9dad-11d1-80b4-00c04fd430c8");
    return GuidUtil::CreateDeterministicGuid(isoOidNamespace, name, 5);
}

Guid CreateFromListPlace(Mid user, UtcTime lastReset, int index) {
    // Tour entries and rating groups both come through here, so the same player, reset and index
    // give both the same underlying Guid, and only their types tell them apart.
    return CreateFromName(user.Text() + "^" + lastReset.ToString() + "^" + std::to_string(index));
}

}

Guid GuidUtil::CreateDeterministicGuid(const Guid& namespaceId, std::string_view name, int version) {
    if (version != 3 && version != 5) throw ArgumentOutOfRangeException("version must be either 3 or 5.");
    const GuidBytes prefix = SwapByteOrder(namespaceId.Bytes());
    std::vector<std::uint8_t> hashed(prefix.begin(), prefix.end());
    hashed.insert(hashed.end(), name.begin(), name.end());
    std::array<std::uint8_t, EVP_MAX_MD_SIZE> digest;
    const EVP_MD* algorithm = version == 3 ? EVP_md5() : EVP_sha1();
    if (!EVP_Digest(hashed.data(), hashed.size(), digest.data(), nullptr, algorithm, nullptr)) {
        throw Exception("The name cannot be hashed.");
    }
    GuidBytes bytes;
    // MD5 fills exactly 16 bytes; of SHA-1's 20, the last four are dropped.
    std::copy_n(digest.begin(), bytes.size(), bytes.begin());
    // The upper half of byte 6 becomes the version: 0xE7 turns into 0x57 for version 5. This must
    // come before the swap, which moves that byte to place 7.
    bytes[6] = static_cast<std::uint8_t>((version << 4) | (bytes[6] & 0x0F));
    // The top two bits become 10, the RFC's variant, so 0xE7 turns into 0xA7.
    bytes[8] = static_cast<std::uint8_t>((bytes[8] & 0x3F) | 0x80);
    return Guid(SwapByteOrder(bytes));
}

CityTourEntryGuid GuidUtil::CreateCityTourEntryGuid(Mid user, UtcTime lastReset, int index) {
    return CityTourEntryGuid(CreateFromListPlace(user, lastReset, index));
}

CityRatingGroupGuid GuidUtil::CreateCityRatingGuid(Mid user, UtcTime lastReset, int roundIndex) {
    return CityRatingGroupGuid(CreateFromListPlace(user, lastReset, roundIndex));
}

Guid GuidUtil::CreateAttractionSharingGuid(Mid user, SegmentGuid attraction) {
    return CreateFromName(user.Text() + "^attraction^" + attraction.ToString());
}

Guid GuidUtil::CreateBlueprintSharingGuid(Mid user, BlueprintGuid blueprint) {
    return CreateFromName(user.Text() + "^blueprint^" + blueprint.ToString());
}

Guid GuidUtil::CreateProfileSharingGuid(Mid user) { return CreateFromName(user.Text() + "^profile"); }

}
