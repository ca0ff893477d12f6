#include "Engine/Rendering/GraphicsDevice.h"

#include "Engine/Rendering/DrawRecorder.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

namespace {

GraphicsDevice* current = nullptr;

class NullDevice final : public GraphicsDevice {
public:
    Vector2Int ScreenSize() const override { return {1280, 720}; }
    void SetTargets(const RenderTargets&) override {}
    void Clear(ClearParts, Color) override {}
    Image ReadPixels(int, int, int width, int height) override { return Image(width, height); }
    void CopyScreen(const RenderTexture&) override {}
    void Upload(const Texture2D&) override {}
    void Upload(const Mesh&) override {}
    void EndFrame() override {}

private:
    void Submit(const DrawCall&) override {}
    void Submit(InstanceBatch&, std::span<const Matrix4x4>, std::span<const Vector4>) override {}
};

}

GraphicsDevice& GraphicsDevice::Current() {
    if (current) return *current;
    // The base constructor makes this one current too, so later calls already return at the line
    // above.
    static NullDevice null;
    return null;
}

// Devices have to go in the reverse order of their coming, or current would end up at a destroyed
// one.
GraphicsDevice::GraphicsDevice() : _previous(current) { current = this; }
GraphicsDevice::~GraphicsDevice() { current = _previous; }

void GraphicsDevice::Draw(const DrawCall& call) {
    const int count = call.Instances ? call.Instances->Count : 1;
    if (count == 0) return;
    ++_statistics.Draws;
    _statistics.Instances += count;
    const int indices = call.Mesh ? call.Mesh->IndexCount(call.SubMesh) : call.VertexCount;
    // With 36 indices and 10 instances this adds 12 * 10 = 120, multiplied in 64 bits against
    // overflow.
    _statistics.Triangles += std::int64_t{indices / 3} * count;
    if (DrawRecorder::IsActive()) DrawRecorder::Record(call);
    Submit(call);
}

InstanceBatch GraphicsDevice::UploadInstances(std::span<const Matrix4x4> matrices, std::span<const Vector4> vectors) {
    InstanceBatch batch{static_cast<int>(matrices.size()), !vectors.empty()};
    _statistics.UploadedBytes += static_cast<std::int64_t>(matrices.size_bytes() + vectors.size_bytes());
    if (DrawRecorder::IsActive()) batch.Matrices.assign(matrices.begin(), matrices.end());
    Submit(batch, matrices, vectors);
    return batch;
}

}
