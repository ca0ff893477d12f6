/*
 * Gathers colours and a texture window in one property block and hands it to the renderers of a
 * street figure. The setters change only the block; a renderer sees the values when Apply or
 * AttachInstance passes them on, so a later change needs another Apply. Part types lead to their
 * pivots through GetPartTransform.
 */
#include "World/Pipos/PipoStreetDetailSkeleton.h"

#include "World/Pipos/PipoMaterialSet.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PipoStreetDetailSkeleton> registeredPipoStreetDetailSkeleton;
}

Transform* PipoStreetDetailSkeleton::GetPartTransform(PipoPartType part) const {
    switch (part) {
        case PipoPartType::AccBreast: return Breast.Get();
        case PipoPartType::AccWaist: return Waist.Get();
        case PipoPartType::AccFace: return Face.Get();
        case PipoPartType::HeadEye: return Eye.Get();
        case PipoPartType::HeadEyebrow: return Eyebrow.Get();
        case PipoPartType::HeadHair: return Hair.Get();
        case PipoPartType::HeadMouth: return Mouth.Get();
        default: throw ArgumentOutOfRangeException("part");
    }
}

void PipoStreetDetailSkeleton::SetColors(const PipoSkinColorRow& skin, const PipoHairColorRow& hair) {
    WriteColors(_materialProperty, skin, hair);
}

// One vector holds both, tiling in x and y, offset in z and w: tiling (0.5, 0.25) with offset
// (0.5, 0) becomes (0.5, 0.25, 0.5, 0).
void PipoStreetDetailSkeleton::SetTextureUv(Vector2 tiling, Vector2 offset) {
    _materialProperty.SetVector("_Uv", {tiling.x, tiling.y, offset.x, offset.y});
}

// Reaches the listed base renderers only; attached parts keep the material they came with.
void PipoStreetDetailSkeleton::SetSharedMaterialToBaseRenderers(Material& material) const {
    for (const Handle<MeshRenderer>& renderer : BaseRenderers) renderer->SetSharedMaterial(&material);
}

void PipoStreetDetailSkeleton::Apply() const {
    // Inactive children are included, so that a part that is hidden now has the right values when
    // it is switched on.
    for (Renderer* renderer : Owner().GetComponentsInChildren<Renderer>(Inactive::Included)) {
        renderer->SetProperties(_materialProperty);
    }
}

void PipoStreetDetailSkeleton::AttachInstance(SceneObject& instance, Transform& pivot) const {
    instance.GetTransform().SetParent(&pivot);
    for (Renderer* renderer : instance.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        // Each renderer's object gets the layer of the root, not just the top of the instance.
        renderer->Owner().Layer = Owner().Layer;
        renderer->SetProperties(_materialProperty);
    }
}

void PipoStreetDetailSkeleton::Describe(ComponentRecord<PipoStreetDetailSkeleton>& record) {
    using Self = PipoStreetDetailSkeleton;
    record.Field("Hair", &Self::Hair);
    record.Field("Eye", &Self::Eye);
    record.Field("Eyebrow", &Self::Eyebrow);
    record.Field("Mouth", &Self::Mouth);
    record.Field("Face", &Self::Face);
    record.Field("Breast", &Self::Breast);
    record.Field("Waist", &Self::Waist);
    record.Field("BaseRenderers", &Self::BaseRenderers);
    record.Field("OriginalPaletteMaterial", &Self::OriginalPaletteMaterial);
    record.Field("OriginalTextureMaterial", &Self::OriginalTextureMaterial);
}

}
