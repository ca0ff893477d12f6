#pragma once

#include "Base/Geometry/Rect.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/Flags.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/Fwd.h"

// What a tap can hit: a target with one of the colliders. All in metres of the scene.
namespace Nimb::Game {

enum class RaycastTargetType : std::uint8_t {
    Site2D,
    Segment2D,
    Segment3D,
    StreetPipo,
    Villager,
    SiteGroup2D,
    VillageInteractionObject,
};

struct RaycastTargetComponent {
    RaycastTargetType TargetType{};
    // Which one it is: a building by its GUID, anything else by a number.
    Guid Identifier;
    int Identifier1 = 0;

    static RaycastTargetComponent CreateSegment3D(SegmentGuid segment);
    static RaycastTargetComponent CreateSegment2D(SegmentGuid segment);
    static RaycastTargetComponent CreateSite2D(VillageSiteIndex site);
    static RaycastTargetComponent CreateSiteGroup2D(SiteGroupIndex siteGroup);
    static RaycastTargetComponent CreateVillageInteractionObject(VillageInteractionObjectKey key);
    static RaycastTargetComponent CreateStreetPipo();
    static RaycastTargetComponent CreateVillager();

    bool operator==(const RaycastTargetComponent&) const = default;
};

// A rectangle on the ground.
struct Collider2DComponent {
    XZ Min;
    XZ Size;

    constexpr Collider2DComponent() = default;
    constexpr Collider2DComponent(const XZ& min, const XZ& size) : Min(min), Size(size) {}
    constexpr Collider2DComponent(const FChunk2& min, const UChunk2& size) : Min(min.ToMeter()), Size(size.ToMeter()) {}
    constexpr explicit Collider2DComponent(const FChunkRect& rect) : Collider2DComponent(rect.Min, rect.Size) {}

    constexpr XZ XZCenter() const { return {Min.X + Size.X / 2, Min.Z + Size.Z / 2}; }
};

// An upright box.
struct Collider3DComponent {
    Vector3 Min;
    Vector3 Size;

    constexpr XZ XZCenter() const { return {Min.x + Size.x / 2, Min.z + Size.z / 2}; }
};

// One of many boxes.
struct Collider3DBufferElement {
    static constexpr auto StoredAs = ComponentKind::Buffer;
    Vector3 Min;
    Vector3 Size;
};

// The render group of a building, for its collider on the ground.
struct GroupEntityComponent {
    Entity GroupEntity;
};

}
