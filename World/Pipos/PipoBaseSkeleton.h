#pragma once

#include <optional>
#include <vector>

#include "Base/Scenes/CustomLighting.h"
#include "Base/Scenes/InstanceMaterialCollection.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/Widgets/Previews/PipoServices.h"
#include "World/Pipos/PipoMaterialSet.h"

namespace Nimb::Game {

// The root of a Pipo: a body, and places for all that it wears. Everything on it shares two materials of its own. It is
// set up by whatever uses it first.
class PipoBaseSkeleton : public Component, public IPipoBaseSkeleton, public ICustomLightRenderer {
public:
    Handle<Transform> Hair, Eye, Eyebrow, Mouth, Face, Breast, Waist, HandL, HandR;
    // Where effects appear.
    std::vector<Handle<Transform>> VfxEye, VfxEyebrow, VfxFaces, VfxMouth, VfxRoots;
    Handle<Transform> VfxBreast, VfxWaist, VfxHandL, VfxHandR, VfxExtern;
    Handle<MeshRenderer> BodyRenderer;
    std::vector<Handle<Renderer>> TextureRenderers;
    std::vector<Handle<Renderer>> PaletteRenderers;
    // Stay as they are.
    Handle<Material> OriginalPaletteMaterial;
    Handle<Material> OriginalTextureMaterial;
    Handle<Engine::Animator> Animator;
    Event<> OnClear;

    void Initialize() override;
    // With the materials that its renderers have already, which stay with whoever made them.
    void InitializeWithCurrentMaterials();
    SceneObject& Root() override { return Owner(); }
    const PipoMaterialSet& MaterialSet();

    void UpdateRendererByMaterialSet() override;
    // Until the other form is called. The set belongs to the caller and must last as long.
    void UpdateRendererByMaterialSet(const PipoMaterialSet& materialSet, const MaterialPropertyBlock* properties);

    // Takes off nothing that the new looks lack; see ResetAppearance.
    void ApplyAppearance(const PipoAppearanceAsset& appearance);
    void ApplyMaterials(const PipoAppearanceAsset& appearance) { MaterialSet().Apply(appearance); }

    // Throws an ArgumentOutOfRangeException for parts that are painted on the body.
    Transform* GetPartTransform(PipoPartType part) const;
    // Null for no template.
    SceneObject* AttachPart(const SceneObject* original, Transform& pivot);
    SceneObject* AttachPart(const SceneObject* original, PipoPartType part) {
        return AttachPart(original, *GetPartTransform(part));
    }
    SceneObject* AttachPartOnlyOne(const SceneObject* original, Transform& pivot);
    void AttachInstance(SceneObject& instance, Transform& pivot);
    void DetachPart(Transform* pivot);

    // Takes off all that it wears.
    void ResetAppearance();
    // And forgets the materials of what it wore.
    void Clear();
    void SetAnimatorOverrideController(std::shared_ptr<AnimatorController> controller);
    void ApplyLighting(const CustomLighting& lighting) override;

    static void Describe(ComponentRecord<PipoBaseSkeleton>& record);

private:
    const PipoMaterialSet& ShownMaterials() const {
        return _overrideMaterialSet ? *_overrideMaterialSet : _materialSet;
    }
    void ShowMaterials();
    void TrimNullRenderers();

    bool _initialized = false;
    PipoMaterialSet _materialSet;
    const PipoMaterialSet* _overrideMaterialSet = nullptr;
    std::optional<MaterialPropertyBlock> _materialPropertyBlock;
    // Of parts that have other shaders.
    InstanceMaterialCollection _materialCollection;
};

}
