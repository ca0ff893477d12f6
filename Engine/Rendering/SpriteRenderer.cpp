/*
 * Draws sprites as one shared quad, which Place stretches and shifts to the size and pivot of the
 * sprite. What differs between sprites goes into the property block, so that they can share a
 * material too. UpdateProperties runs before each draw and needs a sprite, so its callers return
 * early without one.
 */
#include "Engine/Rendering/SpriteRenderer.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<SpriteRenderer> registeredSpriteRenderer;

Material& SpriteMaterial() {
    static Material material("Nimb/Sprite");
    return material;
}

}

SpriteRenderer::SpriteRenderer() {
    ShadowCasting = ShadowCastingMode::Off;
    SetSharedMaterial(&SpriteMaterial());
}

void SpriteRenderer::Describe(ComponentRecord<SpriteRenderer>& record) {
    using Self = SpriteRenderer;
    record.Extends<Renderer>();
    record.Field("sprite", &Self::Sprite);
    record.Field("color", &Self::Color);
}

Matrix4x4 SpriteRenderer::Place() const {
    const Matrix4x4& object = GetTransform().LocalToWorldMatrix();
    if (!Sprite) return object;
    const Bounds bounds = Sprite->Bounds();
    // The right matrix acts first: 100 by 50 pixels at 50 per unit with the pivot at (0, 0) make a
    // quad of 2 by 1, centered at (1, 0.5).
    return object * Matrix4x4::TRS(bounds.Center, Quaternion::Identity, bounds.Size());
}

Bounds SpriteRenderer::WorldBounds() const { return TransformBounds(Mesh::Quad().Bounds, Place()); }

void SpriteRenderer::UpdateProperties() {
    const Rect uv = Sprite->Uv();
    _properties.SetTexture("_MainTex", Sprite->Texture());
    _properties.SetVector("_Uv", {uv.x, uv.y, uv.width, uv.height});
    _properties.SetColor("_Color", Color);
}

void SpriteRenderer::Collect(DrawList& list) {
    if (!Sprite) return;
    UpdateProperties();
    AddAll(list, Mesh::Quad(), Place());
}

void SpriteRenderer::DrawNow(const Material& material, int subMesh, int pass) {
    if (!Sprite) return;
    UpdateProperties();
    Graphics::DrawNow(Mesh::Quad(), material, Place(), subMesh, pass, &_properties);
}

}
