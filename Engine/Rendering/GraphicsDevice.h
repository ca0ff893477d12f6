#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "Engine/Core/Rotation.h"
#include "Engine/Rendering/Fwd.h"
#include "Engine/Rendering/Image.h"

namespace Nimb::Engine {

// Without a first colour it is the screen. Both colours share the depth of the first.
struct RenderTargets {
    RenderTexture* Color = nullptr;
    RenderTexture* SecondColor = nullptr;
};

enum ClearParts { ClearColor = 1, ClearDepth = 2, ClearAll = 3 };

// Where the device keeps the matrices of many instances until the frame ends.
struct InstanceBatch {
    int Count = 0;
    bool HasVectors = false;
    std::size_t Page = 0;
    std::size_t Offset = 0;
    // Only while draws are recorded.
    std::vector<Matrix4x4> Matrices;
};

// Shadow maps only take the shape.
enum class DrawPurpose { Color, Shadow };

struct DrawCall {
    // Without a mesh the shader makes up the vertices from their numbers.
    const Engine::Mesh* Mesh = nullptr;
    int VertexCount = 0;
    int SubMesh = 0;
    const Engine::Material* Material = nullptr;
    int Pass = 0;
    const MaterialPropertyBlock* Properties = nullptr;
    Matrix4x4 LocalToWorld = Matrix4x4::Identity;
    const InstanceBatch* Instances = nullptr;
    DrawPurpose Purpose = DrawPurpose::Color;
    bool ReceiveShadows = true;
};

// Counts since the program started.
struct DrawStatistics {
    std::int64_t Draws = 0;
    std::int64_t Instances = 0;
    std::int64_t Triangles = 0;
    std::int64_t UploadedBytes = 0;
};

// All that the renderer asks of a graphics card. Without a graphics context a device that draws nothing stands in, so
// that the game runs on machines without graphics and tests read the recorded draws.
class GraphicsDevice {
public:
    static GraphicsDevice& Current();
    virtual ~GraphicsDevice();
    GraphicsDevice(const GraphicsDevice&) = delete;
    GraphicsDevice& operator=(const GraphicsDevice&) = delete;

    virtual Vector2Int ScreenSize() const = 0;
    virtual void SetTargets(const RenderTargets& targets) = 0;
    virtual void Clear(ClearParts parts, Color color) = 0;
    // From the bottom left of the first colour target.
    virtual Image ReadPixels(int x, int y, int width, int height) = 0;
    // Into a texture of the same size.
    virtual void CopyScreen(const RenderTexture& target) = 0;
    virtual void Upload(const Texture2D& texture) = 0;
    virtual void Upload(const Mesh& mesh) = 0;

    void Draw(const DrawCall& call);
    // The vectors are empty or as many as the matrices.
    InstanceBatch UploadInstances(std::span<const Matrix4x4> matrices, std::span<const Vector4> vectors);
    // Ends the use of all batches.
    virtual void EndFrame() = 0;

    const DrawStatistics& Statistics() const { return _statistics; }

protected:
    // Takes the place of the current device until it goes.
    GraphicsDevice();

    virtual void Submit(const DrawCall& call) = 0;
    virtual void Submit(InstanceBatch& batch, std::span<const Matrix4x4> matrices,
                        std::span<const Vector4> vectors) = 0;

    DrawStatistics _statistics;

private:
    GraphicsDevice* _previous;
};

}
