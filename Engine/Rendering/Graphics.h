#pragma once

#include <span>

#include "Engine/Core/Rotation.h"
#include "Engine/Rendering/GraphicsDevice.h"

namespace Nimb::Engine {

enum class ShadowCastingMode { Off, On, TwoSided, ShadowsOnly };

// From where a picture is taken.
struct View {
    // Into a space in which the viewer looks along -Z.
    Matrix4x4 WorldToCamera = Matrix4x4::Identity;
    Matrix4x4 Projection = Matrix4x4::Identity;
};

struct DrawOptions {
    int SubMesh = 0;
    const MaterialPropertyBlock* Properties = nullptr;
    ShadowCastingMode Shadows = ShadowCastingMode::Off;
    bool ReceiveShadows = false;
    int Layer = 0;
    // Without one, every camera whose mask has the layer draws it.
    const Engine::Camera* Camera = nullptr;
};

// Drawing without scene objects.
namespace Graphics {

// Larger batches are split, so that each fits the smallest buffers.
inline constexpr int LargestBatch = 1023;

Vector2Int ScreenSize();

// Null is the screen.
RenderTexture* ActiveTarget();
void SetActiveTarget(RenderTexture* target, RenderTexture* second = nullptr);
void Clear(ClearParts parts, Color color = Color::Clear);

const View& ActiveView();
void SetActiveView(const View& view);

// These draw at once, into the active target.
void DrawNow(const Mesh& mesh, const Material& material, const Matrix4x4& localToWorld, int subMesh = 0, int pass = 0,
             const MaterialPropertyBlock* properties = nullptr);
void DrawInstancedNow(const Mesh& mesh, const Material& material, std::span<const Matrix4x4> matrices, int subMesh = 0,
                      int pass = 0, const MaterialPropertyBlock* properties = nullptr);
// The shader makes up the vertices from their numbers.
void DrawProceduralNow(int vertexCount, const Material& material, int pass = 0,
                       const MaterialPropertyBlock* properties = nullptr);
// Fills the target with what the material makes of the source, "_MainTex" to it, or with a plain copy. Null is the
// screen for both. The active target stays.
void Blit(const Texture* source, RenderTexture* target, const Material* material = nullptr, int pass = 0);

// These are drawn by the cameras, in this frame only. Drawn for a camera that is just being rendered, they last for
// that rendering. The mesh and the material have to last as long.
void DrawMesh(const Mesh& mesh, const Material& material, const Matrix4x4& localToWorld,
              const DrawOptions& options = {});
// The vector array "_Uv" of the properties holds one value for each instance. A material without instancing draws them
// one by one, without properties.
void DrawMeshInstanced(const Mesh& mesh, const Material& material, std::span<const Matrix4x4> matrices,
                       const DrawOptions& options = {});

// Null outside of a camera's rendering.
const Camera* CurrentCamera();

// All enabled cameras in their order. Ends what lasts one frame.
void RenderFrame();

}

}
