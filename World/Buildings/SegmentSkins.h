#pragma once

#include <unordered_map>

#include "Base/Types/RenderTypes.h"
#include "Engine/Entities/SystemGroup.h"
#include "Engine/Tweens/Tween.h"
#include "World/Buildings/Fwd.h"
#include "World/Core/Components/Segments.h"

namespace Nimb::Game {

// All ground of one kind has one material, so that all of it fades by one value.
class SegmentSkinMaterialRepo : public Object {
public:
    Material& GetInstanceMaterial(const Material& material);
    void SetTransparency(float value);
    // From fully visible, and back.
    Tween SetTransparent(float alpha, float duration, Ease ease);
    // Not active when nothing was ever transparent.
    Tween UnsetTransparent(float duration, Ease ease);

private:
    Tween Fade(float alpha, float duration, Ease ease);

    std::unordered_map<const Material*, Owned<Material>> _instances;
    float _transparency = 0;
    Tween _tween;
};

// Lays the ground on which buildings stand, a tile for each chunk.
class SegmentSkinDrawSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<InitializationSystemGroup>;
    SegmentSkinDrawSystem(const SegmentSkinCatalogRepo& catalogs, ModelPropertyRepo& models,
                          SegmentSkinMaterialRepo& materials)
        : _catalogs(catalogs), _models(models), _materials(materials) {}

    void SetLODToCulledForSpawnedEntities();
    void RestoreLODForSpawnedEntities();

    void OnCreate() override;
    void OnUpdate() override;

private:
    void AddTiles(const SegmentSkinDrawRequest& request, const FCell2& cell);
    Entity CreateOriginal(const SegmentSkinCatalog& catalog, const FCell2& cell, Entity renderGroup);
    void SetLevels(LOD lod);

    const SegmentSkinCatalogRepo& _catalogs;
    ModelPropertyRepo& _models;
    SegmentSkinMaterialRepo& _materials;
    EntityQuery _requests, _tiles;
};

}
