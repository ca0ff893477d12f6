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
    // The mesh as the bones bend it, in world space. Computed anew when mesh or bones have changed.
    const Mesh& Bend() const;
    std::vector<Matrix4x4> BoneMatrices() const;

    mutable Mesh _bent;
    mutable Handle<Mesh> _source;
    mutable int _sourceVersion = 0;
    mutable std::vector<Matrix4x4> _boneMatrices;
};

}
