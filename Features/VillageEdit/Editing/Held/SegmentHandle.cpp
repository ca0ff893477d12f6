/*
 * Builds the copy of a building that a player holds and gives it materials that can be tinted. The
 * factory puts the structure, the skin and a ground plate under one root, then has the handle swap
 * the materials. For renderers the swap goes through the manipulator, which calls back for each
 * material, and for the skin it is done directly. Both ways end in CreateHandleMaterial, and what
 * it makes is entered in one list, which SetTint goes through later.
 */
#include "Features/VillageEdit/Editing/Held/SegmentHandle.h"

#include <algorithm>

#include "Base/Scenes/MeshUtils.h"
#include "Data/Structures/StructureRepo.h"
#include "Engine/Objects/Templates.h"
#include "Features/VillageEdit/Editing/Held/VillageEditModeConfig.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Framework/Assets/BuildingTemplateLoader.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"

namespace Nimb::Game {

// The config has to be stored before the modification is added, since CreateHandleMaterial reads
// it in the callback.
void SegmentHandle::ReplaceMaterial(const VillageEditModeConfig& config) {
    _config = config;
    Owner().GetOrAddComponent<MeshRendererManipulator>().AddModification(*this);
    if (!SegmentSkin || !SegmentSkin->Material) return;
    // The skin holds its material itself, so it is swapped here. With no match in the config, the
    // skin keeps its own material and takes no tint.
    if ((_skinMaterial = CreateHandleMaterial(*SegmentSkin->Material))) {
        _materials.emplace_back(*_skinMaterial);
        SegmentSkin->Material = *_skinMaterial;
    }
}

// Ownership of the new material goes to the caller through replacement, and the list keeps just a
// handle to it. A material without a counterpart is skipped and stays out of the list, so SetTint
// does not reach it.
MaterialModifyResult SegmentHandle::TryCreateModifiedMaterial(Material& material, Owned<Material>& replacement) {
    replacement = CreateHandleMaterial(material);
    if (!replacement) return MaterialModifyResult::Skip;
    _materials.emplace_back(*replacement);
    return MaterialModifyResult::Replace;
}

// Keeps its own place in the order of drawing: what shows through must be there before it.
Owned<Material> SegmentHandle::CreateHandleMaterial(const Material& source) const {
    Owned<Material> made;
    // Texture-only materials need no entry in the map: a copy keeps the source's own settings, and
    // just the shader is changed.
    if (SegmentSceneObject::IsTextureOnly(source)) {
        made = MakeOwned<Material>(source);
        made->Shader = GlobalShaderCatalog().TextureOnlyEffect;
        made->SetFloat("_AlphaAnimation", 1);
    } else {
        // By the name, since what is shown may be a copy.
        const auto link = std::ranges::find_if(_config->SegmentHandleMaterialMap, [&](const auto& candidate) {
            return candidate.Original && candidate.Original->Name == source.Name;
        });
        if (link == _config->SegmentHandleMaterialMap.end()) return nullptr;
        // A copy, not the configured material itself, so that tinting one handle leaves the shared
        // asset and other handles alone.
        made = MakeOwned<Material>(*link->Replacement);
        made->SetFloat(ShaderPropertyIds::Transparency, 1);
    }
    // Every handle material begins with a clear tint, so a caller has to use SetTint to give it
    // its colour.
    made->SetColor(ShaderPropertyIds::Tint, Color::Clear);
    return made;
}

void SegmentHandle::SetTint(Color color) {
    for (const Handle<Material>& material : _materials) {
        // The list does not own its materials, so one may be gone by now and is passed over.
        if (material) material->SetColor(ShaderPropertyIds::Tint, color);
    }
}

void SegmentHandle::RemoveOutline() {
    if (OutlineFeed) OutlineFeed->SetEnabled(false);
}

// The order counts: the outline feed is added once structure and skin are there, and materials are
// swapped last, when the plate hangs under the root too.
SegmentHandle& SegmentHandleFactory::Create(const SegmentProxy& segment) const {
    auto& handle = SceneObject::Create<SegmentHandle>("SegmentHandle: " + segment.Guid().ToString());
    Transform& root = handle.GetTransform();
    handle.Structure = SceneObject::Create("Structure", &root).GetTransform();
    AddStructure(segment, *handle.Structure);
    handle.SegmentSkin = SegmentSkinUtils::Instantiate(_skins[segment.SegmentSkinKey()], segment.NaturalSize(), &root);
    // Around the building alone, so the plate comes later.
    handle.OutlineFeed = SSOutlineFeed::AddComponent(handle.Owner(), OutlineCollecting::Now, _config.OutlineColor);
    AddGroundPlate(segment, root);
    handle.ReplaceMaterial(_config);
    return handle;
}

// Takes the first source that is given: a custom structure, then a scene template, then a building
// template. With none of them the parent stays empty.
void SegmentHandleFactory::AddStructure(const SegmentProxy& segment, Transform& parent) const {
    const SegmentAppearanceDef& appearance = segment.Appearance;
    const auto combine = [&](const StructureModel& structure) {
        StructureMeshCombinerUtils::CreateSceneObject(_combiner, structure.Blocks(), parent, {});
    };
    if (appearance.CustomStructure) return combine(*appearance.CustomStructure);
    if (!appearance.SceneTemplateName.empty()) {
        SceneObject& building = Templates::Instantiate(_templates.Load(appearance.SceneTemplateName), &parent);
        // A template is put at the middle of the building's ground, whereas combined blocks get no
        // such shift here.
        return building.GetTransform().SetLocalPosition(XZ(segment.NaturalCenter()).X0Z());
    }
    if (!appearance.BuildingTemplate.empty()) combine(_structures.LoadBuildingTemplate(appearance.BuildingTemplate));
}

void SegmentHandleFactory::AddGroundPlate(const SegmentProxy& segment, Transform& parent) const {
    if (!_config.Cube || !_config.SelectGroundMaterial) return;
    Transform& plate =
        MeshUtils::CreateSceneObject(*_config.Cube, *_config.SelectGroundMaterial, ShadowCastingMode::Off, "Cube")
            .GetTransform();
    // The parent is set first, because the scale and position below are meant relative to it.
    plate.SetParent(&parent);
    // With the default allowance of -1, 0, -1, a ground of 10 by 8 units gives a scale of 9 by 7.
    plate.SetLocalScale(segment.NaturalSize().ToUnit3F() + _config.SelectGroundAfford);
    plate.SetLocalPosition(XZ(segment.NaturalCenter()).XYZ(_config.SelectGroundYOffset));
}

}
