#pragma once

#include <optional>
#include <vector>

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Rendering/ShaderValues.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

class VisibilityTest;

// Draws entities for one camera at a time, as many of one mesh and material at once as fit into a draw. It is in no
// group: a RenderSystemUpdater runs it before the camera looks.
class InstancedRenderSystem : public ComponentSystem {
public:
    explicit InstancedRenderSystem(const RenderMaskProvider& renderMask) : _renderMask(renderMask) {}

    // Nothing is drawn without one.
    const Camera* ActiveCamera = nullptr;
    // Looks for the entities anew, whether any came or went or not.
    void ResetDynamicChunk() { _seenOrder.reset(); }

protected:
    void OnUpdate() override;

    virtual EntityQuery DrawnEntities() const = 0;
    // Rises when entities come or go.
    virtual ChangeVersion OrderVersion() const = 0;
    virtual int CountVisible(const Chunk& chunk, const VisibilityTest& test) const = 0;
    // There is room for as many as were counted.
    virtual void CopyVisible(const Chunk& chunk, const VisibilityTest& test, Matrix4x4* matrices) const = 0;
    virtual bool HasProperties(const Chunk& chunk) const = 0;
    virtual void CopyProperties(const Chunk& chunk, const VisibilityTest& test, Vector4* properties) const = 0;

private:
    // Its instances lie in the arrays from Start on.
    struct DrawnChunk {
        const Chunk* Source;
        int RenderMesh;
        bool HasProperties;
        int Start = 0;
        int Count = 0;

        bool LooksLike(const DrawnChunk& other) const {
            return RenderMesh == other.RenderMesh && HasProperties == other.HasProperties;
        }
    };

    void FindChunks();
    void CollectVisible();
    void Draw();
    void DrawBatch(const DrawnChunk& look, int start, int count);

    const RenderMaskProvider& _renderMask;
    // Those that look alike stand together.
    std::vector<DrawnChunk> _chunks;
    int _entityCount = 0;
    std::optional<ChangeVersion> _seenOrder;
    // Kept from frame to frame, since they are large.
    std::vector<Matrix4x4> _matrices;
    std::vector<Vector4> _properties;
    MaterialPropertyBlock _propertyBlock;
};

// Entities that stand for one instance each, where their LocalToWorld is. With a MaterialProperty it reaches the shader
// as "_Uv".
class MeshPropertyRenderSystem : public InstancedRenderSystem {
public:
    using InstancedRenderSystem::InstancedRenderSystem;

protected:
    EntityQuery DrawnEntities() const override;
    ChangeVersion OrderVersion() const override;
    int CountVisible(const Chunk& chunk, const VisibilityTest& test) const override;
    void CopyVisible(const Chunk& chunk, const VisibilityTest& test, Matrix4x4* matrices) const override;
    bool HasProperties(const Chunk& chunk) const override;
    void CopyProperties(const Chunk& chunk, const VisibilityTest& test, Vector4* properties) const override;
};

// The same for entities that stand for many instances, with a LocalToWorldBuffer and perhaps a MaterialPropertyBuffer.
class MeshBufferRenderSystem : public InstancedRenderSystem {
public:
    using InstancedRenderSystem::InstancedRenderSystem;

protected:
    EntityQuery DrawnEntities() const override;
    ChangeVersion OrderVersion() const override;
    int CountVisible(const Chunk& chunk, const VisibilityTest& test) const override;
    void CopyVisible(const Chunk& chunk, const VisibilityTest& test, Matrix4x4* matrices) const override;
    bool HasProperties(const Chunk& chunk) const override;
    void CopyProperties(const Chunk& chunk, const VisibilityTest& test, Vector4* properties) const override;
};

}
