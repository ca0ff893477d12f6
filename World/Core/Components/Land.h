#pragma once

#include "Base/Geometry/TileModel.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/Fwd.h"

// Roads and sites.
namespace Nimb::Game {

struct RoadTileMember {
    RoadTileModel Model;
};
struct RoadTileTagComponent {};
struct SidewalkComponent {};

// What was created in one go.
struct RoadTileGroup {
    static constexpr auto StoredAs = ComponentKind::Shared;
    int Key = 0;
    bool operator==(const RoadTileGroup&) const = default;
    int GetHashCode() const { return Key; }
};
struct SiteTileGroup {
    static constexpr auto StoredAs = ComponentKind::Shared;
    int Key = 0;
    bool operator==(const SiteTileGroup&) const = default;
    int GetHashCode() const { return Key; }
};

// A corner of the grid that shows while roads are edited.
struct RoadTileGridComponent {
    CChunk2 Position;
};

struct SiteTileComponent {
    SiteTileModel Model;
};

enum class SiteSkinType { CleanSite = 0, RestrictArea = 1 };
struct SiteSkinTypeShardComponent {
    static constexpr auto StoredAs = ComponentKind::Shared;
    SiteSkinType SkinType{};
    bool operator==(const SiteSkinTypeShardComponent&) const = default;
    int GetHashCode() const { return static_cast<int>(SkinType); }
};
struct SiteSkinTagComponent {};
struct SiteEdgeComponent {};

// Props and the borders of sites that can be cleaned, which hide together.
struct SiteDecoTagComponent {};
struct SitePropComponent {
    Base::VillageSiteIndex VillageSiteIndex;
};
struct CleanableSiteComponent {};

struct OwnedSiteGroupLineTagComponent {};
struct AdjacentSiteGroupLineTagComponent {};

// A cloud over a locked site group, in the middle or at one of the eight sides.
struct SiteCloudTagComponent {
    std::uint8_t SiteGroupIndex = 0;
    std::int8_t AnchorX = 0;
    std::int8_t AnchorY = 0;
    bool operator==(const SiteCloudTagComponent&) const = default;
};

}
