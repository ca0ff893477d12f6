/*
 * Makes boxes from the catalog's templates and paints them with the textures of a machine. The
 * machine's row gives an art key, and the key gives the template and the textures. A full box
 * cannot do without its set, whereas a box of a grade keeps its template's look if there is none.
 */
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxFactory.h"

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Renderer.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxCatalog.h"
#include "Framework/Sound/SfxAnimationBehaviours.h"

namespace Nimb::Game {

SceneObject& SpecialBlockGachaBoxFactory::CreateFullBox(Transform& parent, SpecialBlockMachineKey machine) {
    const SpecialBlockMachineArtAssetKey art = _machines[machine].BoxArtAssets;
    const SceneObject* original = _catalog.GetFullBoxTemplate(art);
    if (!original) throw KeyNotFoundException("No box brings those of " + machine.ToString());
    SceneObject& box = Templates::Instantiate(*original, &parent, _container);
    // The set cannot be null here, because the template above was found in it under the same key.
    Paint(box, _catalog.TryGetTextureSet(art)->FullBox.Get());
    return box;
}

SceneObject& SpecialBlockGachaBoxFactory::Create(Transform& parent, SpecialBlockMachineKey machine, BlockGrade grade) {
    SceneObject& box = Templates::Instantiate(_catalog.GetBoxTemplate(grade), &parent, _container);
    // The template depends on the grade alone, so a machine without textures still gets a box.
    if (const auto* set = _catalog.TryGetTextureSet(_machines[machine].BoxArtAssets))
        Paint(box, set->GetTexture(grade));
    if (auto* sounds = box.GetComponentInChildren<Framework::SfxAnimationEventPlayBehaviour>()) sounds->IsMuted = true;
    return box;
}

void SpecialBlockGachaBoxFactory::Paint(const SceneObject& box, Texture2D* texture) {
    // Hidden renderers are painted too, since an animation may show them later.
    for (MeshRenderer* renderer : box.GetComponentsInChildren<MeshRenderer>(Inactive::Included)) {
        const Material* source = renderer->SharedMaterial();
        if (!source) continue;
        // Works on an instance, as setting the texture on the source would change whatever else
        // uses that material.
        Material& own = _materials.IncreaseRefCount(*source);
        // Without a texture the instance keeps the one from its source.
        if (texture) own.SetTexture("_MainTex", texture);
        renderer->SetSharedMaterial(&own);
    }
}

}
