/*
 * Turns requests for ground into tile entities, one for each chunk of the requested rectangle, and
 * destroys the requests in the same update. The tiles of a request are copies of one original that
 * holds what they share, so place, rotation and picture are all that is set on each copy. They
 * draw with instances that the material repo keeps for each source material, so a fade writes to
 * those materials and never touches the tiles. Hiding and showing goes another way, by a level of
 * detail written into the tiles themselves.
 */
#include "World/Buildings/SegmentSkins.h"

#include "Base/Geometry/RotationCW4.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Rendering/Material.h"
#include "World/Catalogs/ModelProperty.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"

namespace Nimb::Game {

Material& SegmentSkinMaterialRepo::GetInstanceMaterial(const Material& material) {
    // The key is the address of the source, so two equal materials at different addresses get an
    // instance each. The reference points into the map, and filling it stores the instance there.
    Owned<Material>& instance = _instances[&material];
    if (!instance) instance = MakeOwned<Material>(material);
    return *instance;
}

void SegmentSkinMaterialRepo::SetTransparency(float value) {
    _transparency = value;
    for (const auto& [source, instance] : _instances) instance->SetFloat("_Transparency", value);
}

Tween SegmentSkinMaterialRepo::SetTransparent(float alpha, float duration, Ease ease) {
    // Fade reads its start from the stored value, so 1 has to be written first. Otherwise a fade
    // to 0.5 would begin wherever the last one stopped.
    SetTransparency(1);
    return Fade(alpha, duration, ease);
}

Tween SegmentSkinMaterialRepo::UnsetTransparent(float duration, Ease ease) {
    // Equality with an empty tween means that no fade ever ran, and the empty tween goes back to
    // the caller. After a finished fade to 0.5 the value is not 1, so a new fade starts; after one
    // to 1 there is nothing left to do.
    const bool wasNeverTransparent = _tween == Tween();
    if (wasNeverTransparent || (_tween.IsComplete() && _transparency == 1)) return _tween;
    return Fade(1, duration, ease);
}

Tween SegmentSkinMaterialRepo::Fade(float alpha, float duration, Ease ease) {
    // Both tweens would write the same value in turn, so the old one has to end first.
    _tween.Kill();
    _tween = TweenValue<float>([this] { return _transparency; }, [this](float value) { SetTransparency(value); }, alpha,
                               duration);
    return _tween.SetEase(ease).SetTarget(*this);
}

void SegmentSkinDrawSystem::OnCreate() {
    _requests = Query(With<const SegmentSkinDrawRequest, const CellCoordShared>());
    _tiles = Query(With<const SegmentSkinTagComponent, RenderMember>());
}

void SegmentSkinDrawSystem::OnUpdate() {
    if (_requests.IsEmpty()) return;
    const auto requests = _requests.ToEntities();
    for (const Entity entity : requests) {
        // Copies, since the tiles come into the same world.
        const SegmentSkinDrawRequest request = Entities().GetComponent<SegmentSkinDrawRequest>(entity);
        const FCell2 cell = Entities().GetComponent<CellCoordShared>(entity).Coord;
        // The building may have gone since.
        if (Entities().Exists(request.RenderGroupEntity)) AddTiles(request, cell);
    }
    // Requests whose building has gone are destroyed too, so none is looked at again in the next
    // update.
    Entities().DestroyEntities(requests.Span());
}

void SegmentSkinDrawSystem::AddTiles(const SegmentSkinDrawRequest& request, const FCell2& cell) {
    // This has to come before the original is made, because the original is destroyed only in the
    // course of copying it.
    if (request.Rect.Count() == 0) return;
    const SegmentSkinCatalog& catalog = _catalogs[SegmentSkinKey(request.SkinHash)];
    const auto tiles = EntityBuilder(Entities(), CreateOriginal(catalog, cell, request.RenderGroupEntity))
                           .InstantiateAndDestroyOriginal(request.Rect.Count());
    for (int i = 0; i < request.Rect.Count(); ++i) {
        const FChunk2 chunk = request.Rect.At(i);
        // Counted from the corner of the rectangle: with a corner at (3, 5), chunk (4, 5) has
        // place (1, 0).
        const Vector2Int place = (chunk - request.Rect.Min).Untype();
        RotationCW4 rotation{};
        const auto* variant =
            catalog.GetSkinVariant(SegmentSkinUtils::GetSkinIndex(place, request.Rect.Size), rotation);
        const Vector3 center = chunk.ToUnit3F() + SegmentSkinUtils::Offset;
        BuildEntity(Entities(), tiles[i])
            .SetLocalToWorld(
                Matrix4x4::TRS(center, RotationCW4Utils::GetQuaternionAroundUpAxis(rotation), Vector3::One))
            .SetMaterialProperty(variant ? variant->GetUv4() : catalog.Default.GetUv4());
    }
}

Entity SegmentSkinDrawSystem::CreateOriginal(const SegmentSkinCatalog& catalog, const FCell2& cell,
                                             Entity renderGroup) {
    // LocalToWorld and MaterialProperty get no value here. They belong to the archetype because
    // AddTiles sets them on each copy.
    const Archetype* archetype = Entities()
                                     .CreateArchetype<SegmentSkinTagComponent, CellCoordShared, RenderMesh,
                                                      LocalToWorld, MaterialProperty, RenderMember>();
    const ModelProperty model = _models.GetModelProperty(*catalog.Template);
    return BuildEntity(Entities(), archetype)
        .SetCellCoordShared(cell)
        .SetRenderMesh(model.Mesh.Get(), &_materials.GetInstanceMaterial(*model.Material), true)
        .Set(RenderMember::WithAnyLOD(renderGroup))
        .GetEntity();
}

void SegmentSkinDrawSystem::SetLODToCulledForSpawnedEntities() { SetLevels(LOD::Culled); }

void SegmentSkinDrawSystem::RestoreLODForSpawnedEntities() { SetLevels(LOD::Any); }

// Reaches the tiles that exist at the time of the call. Tiles made afterwards start with any
// level, as CreateOriginal gives it to them.
void SegmentSkinDrawSystem::SetLevels(LOD lod) {
    _tiles.ForEach([&](RenderMember& member) { member.LOD = lod; });
}

}
