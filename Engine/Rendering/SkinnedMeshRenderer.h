#pragma once

#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Engine {

// Shows a mesh that follows the transforms of its bones.
class SkinnedMeshRenderer : public Renderer {
public:
    Handle<Mesh> SharedMesh;
    std::vector<Handle<Transform>> Bones;
    // Finds the bounds from the bones instead of the resting mesh, for figures that leave its place.
    bool UpdateWhenOffScreen = false;

    Bounds WorldBounds() const override;
    void Collect(DrawList& list) override;
    void DrawNow(const Material& material, int subMesh, int pass) override;

    static void Describe(ComponentRecord<SkinnedMeshRenderer>& record);

private:
    // The mesh as the bones bend it, in world space. Computed once a frame.
    const Mesh& Bend() const;
    std::vector<Matrix4x4> BoneMatrices() const;

    mutable Mesh _bent;
    mutable std::int64_t _frame = -1;
};

}
