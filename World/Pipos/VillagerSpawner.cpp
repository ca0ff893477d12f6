/*
 * Builds a villager from a skeleton and its looks. It copies and colours the two materials, bakes
 * the still parts into one mesh, adds the body, and instantiates the parts that move by
 * themselves. The villager owns the copies and the baked mesh, while the body mesh stays shared
 * with the skeleton. Parse relies on the order in which the children are added.
 */
#include "World/Pipos/VillagerSpawner.h"

#include "Base/Scenes/MeshUtils.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Assets/AutoDestroyAssetsBehaviour.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {

// The materials that the villager's live parts take, and that it keeps.
class VillagerMaterials : public Asset {
public:
    // Wraps the set as a single asset, so that the villager can own both materials through one
    // registration.
    explicit VillagerMaterials(PipoMaterialSet set) : Set(std::move(set)) {}
    PipoMaterialSet Set;
};

void AddLivePart(const PipoAppearanceAsset::Part& part, const PipoBaseSkeleton& skeleton,
                 const PipoMaterialSet& materials, SceneObject& villager) {
    SceneObject& instance = Templates::Instantiate(*part.Template, &villager.GetTransform());
    // The pivot as seen from the skeleton's root: with the root at (10, 0, 0) and the pivot at
    // (10, 3, 0), neither turned nor scaled, the part goes to (0, 3, 0).
    const Matrix4x4 place =
        skeleton.GetTransform().WorldToLocalMatrix() * skeleton.GetPartTransform(part.Type)->LocalToWorldMatrix();
    instance.GetTransform().SetLocalPosition(place.Position());
    instance.GetTransform().SetLocalRotation(place.Rotation());
    instance.Layer = villager.Layer;
    for (Renderer* renderer : instance.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        const Material* shown = renderer->SharedMaterial();
        // A renderer whose shader is not in the set keeps the material of its template.
        Material* shared = shown ? materials.Find(*shown) : nullptr;
        if (shared) renderer->SetSharedMaterial(shared);
    }
}

}

SceneObject& VillagerSpawner::Instantiate(const PipoBaseSkeleton& skeleton, const PipoAppearanceAsset& appearance) {
    SceneObject& villager = SceneObject::Create("Villager");
    auto& owned = villager.AddComponent<AutoDestroyAssetsBehaviour>();
    auto materials = MakeOwned<VillagerMaterials>(
        PipoMaterialSet::Instantiate(*skeleton.OriginalTextureMaterial, *skeleton.OriginalPaletteMaterial));
    const PipoMaterialSet& set = materials->Set;
    set.Apply(appearance);

    Owned<Mesh> parts = appearance.BakePartMesh(skeleton, skeleton.GetTransform());
    MeshUtils::CreateSceneObject(*parts, *set.PaletteMaterial(), ShadowCastingMode::Off)
        .GetTransform()
        .SetParent(&villager.GetTransform());

    const auto* bodyFilter = skeleton.BodyRenderer->GetComponent<MeshFilter>();
    Transform& body =
        MeshUtils::CreateSceneObject(*bodyFilter->SharedMesh, *set.TextureMaterial(), ShadowCastingMode::Off)
            .GetTransform();
    body.SetParent(&villager.GetTransform());
    const Transform& original = skeleton.BodyRenderer->GetTransform();
    body.SetLocalPosition(original.Position());
    body.SetLocalRotation(original.Rotation());
    body.SetLocalScale(original.LossyScale());

    for (const auto& part : appearance.IterateRuntimeActiveAssets()) AddLivePart(part, skeleton, set, villager);
    // Ownership is handed over last, because moving empties both pointers and the steps above
    // still use them.
    owned.Register(std::move(materials));
    owned.Register(std::move(parts));
    return villager;
}

// Child 0 is the baked mesh and child 1 the body, as Instantiate adds them before the live parts.
std::pair<MeshRenderer*, MeshRenderer*> VillagerSpawner::Parse(const SceneObject& villager) {
    const auto rendererOf = [&](int child) {
        return villager.GetTransform().GetChild(child).GetComponent<MeshRenderer>();
    };
    return {rendererOf(0), rendererOf(1)};
}

}
