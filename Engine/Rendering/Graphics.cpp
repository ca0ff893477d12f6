/*
 * Draws without scene objects, either at once or queued for the cameras. The functions ending in
 * Now build a DrawCall and pass it straight to the device, while DrawMesh and DrawMeshInstanced
 * append entries to FrameDraws. One static State holds the active target, view and camera for the
 * whole process. Setting the target or the view also writes the shader globals that go with it, so
 * a change that bypasses these functions would leave shaders with old values.
 */
#include "Engine/Rendering/Graphics.h"

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/DrawList.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Engine {

namespace {

struct State {
    Handle<RenderTexture> target;
    Engine::View view;
    const Camera* camera = nullptr;
};

// Built on the first call, so it exists whichever code asks first.
State& Current() {
    static State state;
    return state;
}

const Material& CopyMaterial() {
    static const Material material("Hidden/Copy");
    return material;
}

// Gives an empty span without properties, without "_Uv" or when that value has another type. For 4
// instances, 10 vectors are cut to the first 4 and 3 vectors raise an error. The span points into
// the property block, which has to outlive it.
std::span<const Vector4> InstanceVectors(const MaterialPropertyBlock* properties, std::size_t count) {
    static const InternedText name = "_Uv";
    const ShaderValue* value = properties ? properties->Find(name) : nullptr;
    const auto* vectors = value ? std::get_if<std::vector<Vector4>>(value) : nullptr;
    if (!vectors) return {};
    if (vectors->size() < count) throw ArgumentException("There are fewer values \"_Uv\" than instances.");
    return std::span(*vectors).first(count);
}

}

namespace Graphics {

Vector2Int ScreenSize() { return GraphicsDevice::Current().ScreenSize(); }

RenderTexture* ActiveTarget() { return Current().target.Get(); }

void SetActiveTarget(RenderTexture* target, RenderTexture* second) {
    Current().target = target;
    GraphicsDevice::Current().SetTargets({target, second});
    const Vector2Int size = target ? Vector2Int{target->Width(), target->Height()} : ScreenSize();
    const auto width = static_cast<float>(size.x);
    const auto height = static_cast<float>(size.y);
    // The reciprocals give shaders the step of one pixel without a division: 800 by 600 becomes
    // {800, 600, 0.00125, 0.00167}. The second target has no say in it.
    Shader::Globals().SetVector("_TargetSize", {width, height, 1 / width, 1 / height});
}

void Clear(ClearParts parts, Color color) { GraphicsDevice::Current().Clear(parts, color); }

const View& ActiveView() { return Current().view; }

void SetActiveView(const View& view) {
    Current().view = view;
    ShaderValues& globals = Shader::Globals();
    // The right-hand matrix applies first: world to camera, then the projection.
    const Matrix4x4 worldToClip = view.Projection * view.WorldToCamera;
    globals.SetMatrix("_WorldToClip", worldToClip);
    globals.SetMatrix("_ClipToWorld", worldToClip.Inverse());
    // The inverse leads from camera to world, so its position is where the camera stands.
    const Vector3 position = view.WorldToCamera.Inverse().Position();
    globals.SetVector("_CameraPosition", {position.x, position.y, position.z, 1});
    // Multiplying by the camera's origin picks the last column of the projection. Its w is 0 for a
    // usual perspective projection and 1 for an orthographic one, which lets a shader tell them
    // apart.
    globals.SetVector("_CameraToClip", view.Projection * Vector4{0, 0, 0, 1});
}

void DrawNow(const Mesh& mesh, const Material& material, const Matrix4x4& localToWorld, int subMesh, int pass,
             const MaterialPropertyBlock* properties) {
    DrawCall call;
    call.Mesh = &mesh;
    call.SubMesh = subMesh;
    call.Material = &material;
    call.Pass = pass;
    call.Properties = properties;
    call.LocalToWorld = localToWorld;
    GraphicsDevice::Current().Draw(call);
}

void DrawInstancedNow(const Mesh& mesh, const Material& material, std::span<const Matrix4x4> matrices, int subMesh,
                      int pass, const MaterialPropertyBlock* properties) {
    // The call below keeps a pointer to this batch, so it has to live until Draw returns.
    const InstanceBatch batch =
        GraphicsDevice::Current().UploadInstances(matrices, InstanceVectors(properties, matrices.size()));
    DrawCall call;
    call.Mesh = &mesh;
    call.SubMesh = subMesh;
    call.Material = &material;
    call.Pass = pass;
    call.Properties = properties;
    call.Instances = &batch;
    GraphicsDevice::Current().Draw(call);
}

void DrawProceduralNow(int vertexCount, const Material& material, int pass, const MaterialPropertyBlock* properties) {
    DrawCall call;
    call.VertexCount = vertexCount;
    call.Material = &material;
    call.Pass = pass;
    call.Properties = properties;
    GraphicsDevice::Current().Draw(call);
}

void Blit(const Texture* source, RenderTexture* target, const Material* material, int pass) {
    RenderTexture* previous = ActiveTarget();
    RenderTexture* screen = nullptr;
    // A null source is the screen, whose pixels are copied into a temporary texture for the shader
    // to read. This has to happen before the draw, which may itself go to the screen.
    if (!source) {
        const Vector2Int size = ScreenSize();
        screen = RenderTexture::GetTemporary({size.x, size.y});
        GraphicsDevice::Current().CopyScreen(*screen);
        source = screen;
    }
    SetActiveTarget(target);
    MaterialPropertyBlock properties;
    properties.SetTexture("_MainTex", const_cast<Texture*>(source));
    DrawProceduralNow(6, material ? *material : CopyMaterial(), pass, &properties);
    RenderTexture::ReleaseTemporary(screen);
    SetActiveTarget(previous);
}

void DrawMesh(const Mesh& mesh, const Material& material, const Matrix4x4& localToWorld, const DrawOptions& options) {
    // The properties are copied, so the caller's block may change or go once this returns. Mesh
    // and material are kept as handles beside the item, whose own pointers stay null here.
    FrameDraw& draw = FrameDraws().emplace_back();
    draw.Mesh = &mesh;
    draw.Material = &material;
    if (options.Properties) draw.Properties = *options.Properties;
    draw.Item.LocalToWorld = localToWorld;
    draw.Item.SubMesh = options.SubMesh;
    draw.Item.Shadows = options.Shadows;
    draw.Item.ReceiveShadows = options.ReceiveShadows;
    draw.Layer = options.Layer;
    draw.Camera = options.Camera;
}

void DrawMeshInstanced(const Mesh& mesh, const Material& material, std::span<const Matrix4x4> matrices,
                       const DrawOptions& options) {
    if (!material.EnableInstancing) {
        DrawOptions single = options;
        single.Properties = nullptr;
        for (const Matrix4x4& matrix : matrices) DrawMesh(mesh, material, matrix, single);
        return;
    }
    // Checked once for the whole array, so too few values raise an error before anything is
    // queued.
    const std::span<const Vector4> vectors = InstanceVectors(options.Properties, matrices.size());
    // 2500 matrices make three entries of 1023, 1023 and 454 instances; an empty span makes none.
    for (std::size_t first = 0; first < matrices.size(); first += LargestBatch) {
        const std::size_t count = std::min<std::size_t>(LargestBatch, matrices.size() - first);
        DrawMesh(mesh, material, Matrix4x4::Identity, options);
        // Fills the entry that DrawMesh has just appended, so nothing may be queued in between.
        // Matrices and vectors are cut at the same offset, which keeps each instance with its own
        // value.
        FrameDraws().back().Instances = GraphicsDevice::Current().UploadInstances(
            matrices.subspan(first, count), vectors.empty() ? vectors : vectors.subspan(first, count));
    }
}

const Camera* CurrentCamera() { return Current().camera; }

}

void SetCurrentCamera(const Camera* camera) { Current().camera = camera; }

}
