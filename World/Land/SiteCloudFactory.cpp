/*
 * Lays clouds over the locked site groups of a village and fades them out when a group is
 * unlocked. ChooseClouds works out anchors from the unlocked groups, and Create turns each anchor
 * into an entity that belongs to the render group of its site group. RemoveAndFadeOut later finds
 * the entities by the same anchors, replaces them with short-lived scene objects and destroys
 * them. Both directions rest on the neighbour table that the constructor copies into persistent
 * memory.
 */
#include "World/Land/SiteCloudFactory.h"

#include "Base/Geometry/Cell.h"
#include "Base/Records/VillageLayout.h"
#include "Base/Scenes/MeshUtils.h"
#include "Base/Scenes/Transforms.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

namespace {

constexpr float CloudHeight = 12;
// Between the middle of a site group and its border.
constexpr int CloudDistance = 48;
constexpr float CloudFadeSeconds = 2;
// Longer than the fade, so the object goes half a second after it has become invisible.
constexpr double CloudLifeSeconds = 2.5;

// The same cloud always gets the same picture.
std::uint32_t HashCloud(Vector2Int position, int group) {
    // The sum may be negative, as anchors can point left or back. The cast makes it wrap, and from
    // there on the shifts and the remainder in Create work on unsigned values.
    auto hash = static_cast<std::uint32_t>(position.x + group + 3 * position.y + 66);
    hash = (hash ^ hash >> 16) ^ 61;
    hash *= 9;
    hash ^= hash >> 4;
    hash *= 668265261;
    hash ^= hash >> 15;
    hash ^= hash << 13;
    hash ^= hash >> 17;
    hash ^= hash << 5;
    return hash - 1;
}

struct FadingCloud : Component {
    // Of its own, and gone with it.
    Owned<Material> Look;
};

// Lies on the side of its own group where the other group is.
bool Faces(const SiteCloudTagComponent& cloud, Vector2Int toOther) {
    // A zero in the direction puts no condition on that axis. Towards (1, 0) the anchors (1, -1),
    // (1, 0) and (1, 1) match, towards (1, 1) only that corner does.
    return (toOther.x == 0 || cloud.AnchorX == toOther.x) && (toOther.y == 0 || cloud.AnchorY == toOther.y);
}

}

SiteCloudFactory::SiteCloudFactory(const SiteCloudCatalog& catalog, const Adjacent8SiteGroup& villageGrid)
    : _catalog(catalog),
      _neighbours(villageGrid.ToForJobData(Allocator::Persistent)),
      _pictures(catalog.TextureAtlas->BakeUV4NativeArray(Allocator::Persistent)) {}

void SiteCloudFactory::OnCreate() {
    _archetype = Entities()
                     .CreateArchetype<SiteCloudTagComponent, CellCoordShared, RenderMesh, RenderMember,
                                      RenderElementComponent, LocalToWorld, MaterialProperty>();
}

std::optional<SiteGroupIndex> SiteCloudFactory::FindNeighbour(SiteGroupIndex group, Vector2Int direction) const {
    // Directions and indices are parallel lists, so the position found in one is used in the
    // other.
    const std::span<const Vector2Int> directions = _neighbours.GetAdjacent8SiteGroupDirs(group);
    const auto found = std::ranges::find(directions, direction);
    if (found == directions.end()) return std::nullopt;
    return _neighbours.GetAdjacent8SiteGroupIndices(group)[static_cast<std::size_t>(found - directions.begin())];
}

std::vector<SiteCloudTagComponent> SiteCloudFactory::ChooseClouds(int groupCount, SiteGroupBitField unlocked) const {
    std::vector<SiteCloudTagComponent> clouds;
    // The smaller count wins, so that neither the layout nor the neighbour table is read past its
    // end.
    for (int i = 0; i < std::min(groupCount, _neighbours.SiteGroupCount()); ++i) {
        const SiteGroupIndex group(i);
        if (unlocked.IsSet(group)) continue;
        const auto isCovered = [&](int x, int y) {
            if (x == 0 && y == 0) return true;
            const std::optional<SiteGroupIndex> neighbour = FindNeighbour(group, {x, y});
            // Where there is no neighbour the side counts as uncovered, so clouds do not reach
            // over the outer border of the village. Two locked groups side by side with nothing
            // else around get two clouds each: the middle and the side towards the other.
            return neighbour && unlocked.IsUnset(*neighbour);
        };
        for (int y = -1; y <= 1; ++y) {
            for (int x = -1; x <= 1; ++x) {
                // A corner needs all three groups that meet the own one there.
                if (!isCovered(x, y) || !isCovered(x, 0) || !isCovered(0, y)) continue;
                // The group is stored in eight bits, so indices have to stay below 256.
                clouds.push_back(
                    {static_cast<std::uint8_t>(i), static_cast<std::int8_t>(x), static_cast<std::int8_t>(y)});
            }
        }
    }
    return clouds;
}

void SiteCloudFactory::Create(const FCell2& cell, const VillageLayout& layout,
                              std::span<const Entity> siteGroupEntities, SiteGroupBitField unlocked) {
    const std::vector<SiteCloudTagComponent> clouds =
        ChooseClouds(static_cast<int>(layout.SiteGroups().size()), unlocked);
    // The shared values are set once on an original, and the loop below fills in what differs.
    // Entity i belongs to cloud i.
    const NativeArray<Entity> created = BuildEntity(Entities(), _archetype)
                                            .SetCellCoordShared(cell)
                                            .SetRenderMesh(_catalog.Mesh.Get(), _catalog.Material.Get())
                                            .SetRenderElement(ElementMask::Cloud)
                                            .InstantiateAndDestroyOriginal(static_cast<int>(clouds.size()));
    const float scale = _catalog.ScaleFactor;
    for (std::size_t i = 0; i < clouds.size(); ++i) {
        const SiteCloudTagComponent& cloud = clouds[i];
        const SiteGroupLayout& group = layout.SiteGroups()[cloud.SiteGroupIndex];
        // The anchor moves the cloud from the middle of the group by 48 along each axis, so anchor
        // (1, -1) means 48 to the right and 48 back.
        const Vector2Int position = group.Center().ToUnit2() + Vector2Int{cloud.AnchorX, cloud.AnchorY} * CloudDistance;
        const Vector3 center = cell.Min().ToUnit3F(CloudHeight) + CMeter2(position).ToUnit3F();
        // The remainder needs at least one picture in the atlas.
        const std::uint32_t picture =
            HashCloud(position, cloud.SiteGroupIndex) % static_cast<std::uint32_t>(_pictures.Length());
        BuildEntity(Entities(), created[static_cast<int>(i)])
            .Set(cloud)
            .SetRenderMember(siteGroupEntities[cloud.SiteGroupIndex], LOD::Basic)
            .SetLocalToWorld(LayFlat(center, {scale * CloudDistance, scale * CloudDistance, scale}))
            .SetMaterialProperty(_pictures[static_cast<int>(picture)]);
    }
}

void SiteCloudFactory::RemoveAndFadeOut(const FCell2& cell, SiteGroupIndex group) {
    const auto isRemoved = [&](const SiteCloudTagComponent& cloud) {
        if (cloud.SiteGroupIndex == group.GetValue()) return true;
        const std::span<const SiteGroupIndex> neighbours = _neighbours.GetAdjacent8SiteGroupIndices(group);
        const auto found = std::ranges::find(neighbours, SiteGroupIndex(cloud.SiteGroupIndex));
        if (found == neighbours.end()) return false;
        const std::size_t index = static_cast<std::size_t>(found - neighbours.begin());
        // The table points from the unlocked group to the neighbour, so it is turned round to
        // match the neighbour's anchors. If the neighbour lies at (1, 0), its three clouds with
        // AnchorX -1 go; if it lies at (1, 1), just its corner (-1, -1) does. This leaves what
        // ChooseClouds would pick with the group unlocked.
        return Faces(cloud, _neighbours.GetAdjacent8SiteGroupDirs(group)[index] * -1);
    };
    // Gathered first, so that no entity is destroyed while the query is still walking over them.
    std::vector<Entity> removed;
    QueryCell<SiteCloudTagComponent>(Entities(), cell).ForEach([&](Entity entity, const SiteCloudTagComponent& cloud) {
        if (isRemoved(cloud)) removed.push_back(entity);
    });
    for (const Entity cloud : removed) {
        // Place and picture are read from the entity, so this has to come before the entities are
        // destroyed.
        FadeOut(Entities().GetComponent<LocalToWorld>(cloud).Value,
                Entities().GetComponent<MaterialProperty>(cloud).Value);
    }
    Entities().DestroyEntities(removed);
}

void SiteCloudFactory::FadeOut(const Matrix4x4& localToWorld, Vector4 uv) const {
    // The fade changes the colour of the material, so each cloud needs a copy. With the shared
    // one, the clouds that remain would fade too.
    Owned<Material> look = MakeOwned<Material>(*_catalog.Material);
    look->EnableInstancing = false;
    // The entity had its picture in a property of its own. The scene object gets it through its
    // material.
    look->SetVector(ShaderPropertyIds::Uv, uv);
    MeshRenderer& cloud = MeshUtils::CreateSceneObject(*_catalog.Mesh, *look, ShadowCastingMode::Off, "Cloud");
    ApplyMatrixInWorldSpace(cloud.GetTransform(), localToWorld);
    const Color color = look->Has(ShaderPropertyIds::Color) ? look->GetColor(ShaderPropertyIds::Color) : Color::White;
    const auto setAlpha = [material = look.get(), color](float alpha) {
        material->SetColor(ShaderPropertyIds::Color, color.WithAlpha(alpha));
    };
    // Has to be set up before the next line, which moves the material out of look. The move
    // changes the owner and not the address, so the pointer in setAlpha stays good while
    // FadingCloud lives.
    TweenValue<float>([] { return 1.0f; }, setAlpha, 0, CloudFadeSeconds).SetTarget(*look);
    cloud.Owner().AddComponent<FadingCloud>().Look = std::move(look);
    Destroy(&cloud.Owner(), CloudLifeSeconds);
}

namespace {
const RegisterSettings<SiteCloudCatalog> registeredSiteCloudCatalog;
}

void SiteCloudCatalog::Describe(Record<SiteCloudCatalog>& record) {
    using Self = SiteCloudCatalog;
    record.Fields<&Self::Mesh, &Self::Material, &Self::TextureAtlas, &Self::ScaleFactor>();
}

}
