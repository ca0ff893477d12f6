/*
 * Wraps the numbers and names of world and village data in separate types, so that a signature
 * tells one kind of key from another. The bases carry the value; only the two site types add
 * arithmetic, one counted from 0 and the other from 1.
 */
#pragma once

#include <cstdint>

#include "Base/Types/StrongType.h"

// Worlds, islands and villages, and what stands on a village's sites.
namespace Nimb::Base {

struct ResourcePropCollectRewardKey : IntLike<ResourcePropCollectRewardKey> {
    using IntLike::IntLike;
    static const ResourcePropCollectRewardKey Error;
};
// Defined after the struct because a constexpr object needs a complete type, which the struct is
// not yet inside its own body.
inline constexpr ResourcePropCollectRewardKey ResourcePropCollectRewardKey::Error{INT32_MAX};

// Counted from 0; a village has at most 64 groups.
struct SiteGroupIndex : IntLike<SiteGroupIndex> {
    using IntLike::IntLike;
    constexpr int ToArrayIndex() const { return GetValue(); }
    // The AND keeps the shift within 0 to 63, as shifting a 64-bit number by 64 or more is
    // undefined. Group 3 gives 8, and a number of 64 would share bit 0 with group 0.
    constexpr std::uint64_t ToMask() const { return std::uint64_t{1} << (GetValue() & 63); }
    constexpr bool IsContained(std::uint64_t bitField) const { return (bitField & ToMask()) != 0; }
};

struct VillageLayoutName : StringLike<VillageLayoutName> {
    using StringLike::StringLike;
    static const VillageLayoutName Editor;
    static const VillageLayoutName SiteCloud;
};
inline const VillageLayoutName VillageLayoutName::Editor{"Layout_ForEditor"};
inline const VillageLayoutName VillageLayoutName::SiteCloud{"Layout_ForSiteCloud"};

// The place of a site in its layout, counted from 1.
struct VillageSiteIndex : IntLike<VillageSiteIndex> {
    using IntLike::IntLike;
    constexpr int ToArrayIndex() const { return GetValue() - 1; }
    // Undoes ToArrayIndex: array index 0 is site 1, and site 1 goes back to 0.
    static constexpr VillageSiteIndex FromArrayIndex(int index) { return VillageSiteIndex(index + 1); }
    constexpr VillageSiteIndex& operator++() { return *this = VillageSiteIndex(GetValue() + 1); }
    // No lower bound is checked: stepping down from site 1 gives 0, whose array index is -1.
    constexpr VillageSiteIndex& operator--() { return *this = VillageSiteIndex(GetValue() - 1); }
};

// clang-format off
struct IslandId : LongLike<IslandId> { using LongLike::LongLike; };
struct IslandTitle : StringLike<IslandTitle> { using StringLike::StringLike; };
struct RegionId : LongLike<RegionId> { using LongLike::LongLike; };
struct ResourcePropGroupKey : IntLike<ResourcePropGroupKey> { using IntLike::IntLike; };
struct ResourcePropKey : IntLike<ResourcePropKey> { using IntLike::IntLike; };
struct RestrictAreaKey : IntLike<RestrictAreaKey> { using IntLike::IntLike; };
struct RestrictAreaType : StringLike<RestrictAreaType> { using StringLike::StringLike; };
struct RoadTileCatalogKey : StringLike<RoadTileCatalogKey> { using StringLike::StringLike; };
struct SiteDecoBlueprintKey : StringLike<SiteDecoBlueprintKey> { using StringLike::StringLike; };
struct SiteTileCatalogKey : StringLike<SiteTileCatalogKey> { using StringLike::StringLike; };
// A number of the server, despite its name.
struct VillageGuid : LongLike<VillageGuid> { using LongLike::LongLike; };
struct VillageInteractionObjectKey : IntLike<VillageInteractionObjectKey> { using IntLike::IntLike; };
struct WorldId : IntLike<WorldId> { using IntLike::IntLike; };
// clang-format on

}
