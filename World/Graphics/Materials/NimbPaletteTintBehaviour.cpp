/*
 * Gives building materials the palette shader while the behaviour is enabled and colours them on
 * request. Enabling registers it with the object's MeshRendererManipulator, which offers it copies
 * of the materials; SetTint then writes into the materials that the manipulator shows. The colour
 * is kept only in those, so it has to be set after enabling, and again after a new round of
 * modifications.
 */
#include "World/Graphics/Materials/NimbPaletteTintBehaviour.h"

#include "Base/Scenes/ComponentInstantiator.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"

namespace Nimb::Game {

namespace {

ComponentInstantiator& PaletteTintInstantiator() {
    static ComponentInstantiator instantiator;
    return instantiator;
}

// Only the beginning counts. SetTint asks this of the shown materials too, so a copy must keep its
// name to be coloured.
bool IsOfBuilding(const Material& material) { return material.Name.starts_with("NimbPaletteBuilding"); }

}

NimbPaletteTintBehaviour& NimbPaletteTintBehaviour::AddComponent(SceneObject& object,
                                                                 const GlobalShaderCatalog& shaders) {
    auto& tint = PaletteTintInstantiator().Begin<NimbPaletteTintBehaviour>(object);
    // Has to be set before the first material is offered, since TryCreateModifiedMaterial reads
    // the shader from it.
    tint._globalShaderCatalog = &shaders;
    PaletteTintInstantiator().End();
    return tint;
}

void NimbPaletteTintBehaviour::OnAwake() {
    _meshRendererManipulator = Owner().GetOrAddComponent<MeshRendererManipulator>();
    PaletteTintInstantiator().AfterAwake(*this);
}
void NimbPaletteTintBehaviour::OnEnable() { _meshRendererManipulator->AddModification(*this); }
void NimbPaletteTintBehaviour::OnDisable() {
    if (PaletteTintInstantiator().BeforeOnDisable(*this) || !_meshRendererManipulator) return;
    _meshRendererManipulator->RemoveModification(*this);
}

MaterialModifyResult NimbPaletteTintBehaviour::TryCreateModifiedMaterial(Material& material, Owned<Material>&) {
    if (!IsOfBuilding(material)) return MaterialModifyResult::Skip;
    // The copy is changed in place, so no replacement is filled in.
    material.Shader = _globalShaderCatalog->NimbPaletteEffect;
    material.SetFloat(ShaderPropertyIds::Transparency, 1);
    return MaterialModifyResult::Modify;
}

void NimbPaletteTintBehaviour::SetTint(Color color) {
    // The originals belong to everyone; without this behaviour nothing else is shown.
    if (!IsActiveAndEnabled()) return;
    for (Material* material : _meshRendererManipulator->RenderMaterials()) {
        if (material && IsOfBuilding(*material)) material->SetColor(ShaderPropertyIds::Tint, color);
    }
}

}
