/*
 * Holds a building's see-through copy and the factory that puts it together. The factory fills the
 * public handles and calls ReplaceMaterial, after which the owner colours the copy with SetTint
 * and may switch off its outline. As a renderer modification, the handle is also asked for a
 * replacement for each material, and it remembers those it made for tinting.
 */
#pragma once

#include <vector>

#include "Engine/Core/Color.h"
#include "Features/VillageEdit/Fwd.h"
#include "World/Graphics/Materials/MeshRendererManipulator.h"

namespace Nimb::Game {

class SegmentSkinRenderer;

// A copy of a building that the player holds. It begins at its smallest corner, as the building does before any turn.
class SegmentHandle : public Component, public IMeshRendererModification {
public:
    Handle<Transform> Structure;
    Handle<SegmentSkinRenderer> SegmentSkin;
    Handle<SSOutlineFeed> OutlineFeed;

    // Its alpha says how much of it shows.
    void SetTint(Color color);
    void RemoveOutline();
    // Must run before any material is made, since it sets the config that CreateHandleMaterial
    // reads.
    void ReplaceMaterial(const VillageEditModeConfig& config);

    int ModificationOrder() const override { return 1000; }
    // Each run makes new materials, so handles from the run before are dropped first.
    void PrepareModification() override { _materials.clear(); }
    MaterialModifyResult TryCreateModifiedMaterial(Material& material, Owned<Material>& replacement) override;

private:
    // Null when the config has no counterpart for the source.
    Owned<Material> CreateHandleMaterial(const Material& source) const;

    Handle<const VillageEditModeConfig> _config;
    // Those that can be tinted.
    std::vector<Handle<Material>> _materials;
    // Owned here, because the manipulator does not handle the skin's material.
    Owned<Material> _skinMaterial;
};

class SegmentHandleFactory : public Object {
public:
    SegmentHandleFactory(const BuildingTemplateLoader& templates, StructureMeshCombiner& combiner,
                         const SegmentSkinCatalogRepo& skins, StructureRepo& structures,
                         const VillageEditModeConfig& config)
        : _templates(templates), _combiner(combiner), _skins(skins), _structures(structures), _config(config) {}

    SegmentHandle& Create(const SegmentProxy& segment) const;

private:
    void AddStructure(const SegmentProxy& segment, Transform& parent) const;
    void AddGroundPlate(const SegmentProxy& segment, Transform& parent) const;

    // All of these are references, so they must outlive the factory.
    const BuildingTemplateLoader& _templates;
    StructureMeshCombiner& _combiner;
    const SegmentSkinCatalogRepo& _skins;
    StructureRepo& _structures;
    const VillageEditModeConfig& _config;
};

}
