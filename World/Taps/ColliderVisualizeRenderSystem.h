#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "Engine/Rendering/Material.h"
#include "World/Taps/Fwd.h"

namespace Nimb::Game {

// For developers: draws the boxes that taps are tested against, and the bounds of buildings. Nothing creates it but
// they.
class ColliderVisualizeRenderSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    // The mesh is a box of size 1 around its origin.
    explicit ColliderVisualizeRenderSystem(const Mesh& mesh);

    // Places of the mesh.
    std::vector<Matrix4x4> GetRenderBoundsArray() const;
    std::vector<Matrix4x4> Get3DColliderArray() const;
    std::vector<Matrix4x4> Get3DBufferColliderArray() const;
    // Flat ones. Only drawn on demand.
    std::vector<Matrix4x4> Get2DColliderArray() const;
    void DrawAllMatrices(std::span<const Matrix4x4> matrices) const;

protected:
    void OnUpdate() override;

private:
    const Mesh& _mesh;
    Material _material;
};

}
