/*
 * Gathers the looks of blocks in build mode. Plain blocks use the shared building materials as
 * they are; the other four are made here from one effect material and owned by this object.
 */
#include "Features/BuildMode/Structures/Display/BuildModeMaterials.h"

#include "Engine/Rendering/Shader.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"

namespace Nimb::Game {

namespace {

constexpr Color selected{1, 1, 1, 0.06f}, invalid{0.91f, 0.27f, 0.24f, 0.8f}, changed{1, 1, 1, 0.6f},
    ghost{0.66f, 0.86f, 1, 0.75f};

// Tints a new material and not the original, since four looks start from the same one and would
// overwrite each other's tint.
Owned<Material> Tinted(const Material& original, Color tint, float transparency) {
    auto material = MakeOwned<Material>(original);
    material->SetColor(ShaderPropertyIds::Tint, tint);
    material->SetFloat(ShaderPropertyIds::Transparency, transparency);
    return material;
}

}

BuildModeMaterials::BuildModeMaterials(const GlobalMaterialCatalog& materials)
    : _block(materials.NimbBuildingShared),
      _blockTransparent(materials.NimbBuildingTransparentShared),
      _selected(Tinted(*materials.NimbBuildingEffectOriginal, selected, 1)),
      _invalid(Tinted(*materials.NimbBuildingEffectOriginal, invalid, 0.6f)),
      _changed(Tinted(*materials.NimbBuildingEffectOriginal, changed, 1)),
      _ghost(Tinted(*materials.NimbBuildingEffectOriginal, ghost, 0.45f)) {
    // Where it collides is seen through it.
    _invalid->SetRenderQueue(TransparentQueue + 1);
}

}
