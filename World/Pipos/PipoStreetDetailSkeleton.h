#pragma once

#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Renderer.h"
#include "World/Pipos/PipoAppearanceAsset.h"

namespace Nimb::Game {

// The root of somebody in the street, of whom there are many. They share their materials; each has only values of its
// own.
class PipoStreetDetailSkeleton : public Component {
public:
    Handle<Transform> Hair, Eye, Eyebrow, Mouth, Face, Breast, Waist;
    std::vector<Handle<MeshRenderer>> BaseRenderers;
    Handle<Material> OriginalPaletteMaterial;
    Handle<Material> OriginalTextureMaterial;

    // Throws an ArgumentOutOfRangeException for what people in the street do not wear.
    Transform* GetPartTransform(PipoPartType part) const;
    void SetColors(const PipoSkinColorRow& skin, const PipoHairColorRow& hair);
    void SetSharedMaterialToBaseRenderers(Material& material) const;
    // Which of the dresses in the texture it wears.
    void SetTextureUv(Vector2 tiling, Vector2 offset);
    // Shows what was set before.
    void Apply() const;
    void AttachInstance(SceneObject& instance, PipoPartType part) const {
        AttachInstance(instance, *GetPartTransform(part));
    }
    void AttachInstance(SceneObject& instance, Transform& pivot) const;

    static void Describe(ComponentRecord<PipoStreetDetailSkeleton>& record);

private:
    MaterialPropertyBlock _materialProperty;
};

}
