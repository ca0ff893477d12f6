/*
 * Draws boxes over the world by placing one mesh many times. Each update collects matrices anew
 * from the entities, one list per kind of box, and passes each list to DrawAllMatrices. Nothing is
 * kept between updates, so the picture follows boxes that move.
 */
#include "World/Taps/ColliderVisualizeRenderSystem.h"

#include "Engine/Rendering/Graphics.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RaycastTargets.h"
#include "World/Core/Components/RenderBounds.h"

namespace Nimb::Game {
namespace {

// The mesh lies around its origin, so it has to go to the middle of the box: a min of (2, 0, 4)
// and a size of (4, 8, 2) give the position (4, 4, 5).
Matrix4x4 PlaceOfBox(Vector3 min, Vector3 size) {
    return Matrix4x4::TRS(min + size * 0.5f, Quaternion::Identity, size);
}

}

ColliderVisualizeRenderSystem::ColliderVisualizeRenderSystem(const Mesh& mesh)
    : _mesh(mesh), _material("Nimb/TextureOnly") {
    // DrawAllMatrices draws instanced, which the material has to allow.
    _material.EnableInstancing = true;
}

void ColliderVisualizeRenderSystem::OnUpdate() {
    DrawAllMatrices(GetRenderBoundsArray());
    DrawAllMatrices(Get3DColliderArray());
    DrawAllMatrices(Get3DBufferColliderArray());
}

std::vector<Matrix4x4> ColliderVisualizeRenderSystem::GetRenderBoundsArray() const {
    std::vector<Matrix4x4> matrices;
    // The second component only filters: bounds on entities without a segment are left out.
    Query(With<const RenderBounds, const SegmentGuidComponent>()).ForEach([&](const RenderBounds& bounds) {
        matrices.push_back(PlaceOfBox(bounds.Min, bounds.Max - bounds.Min));
    });
    return matrices;
}

std::vector<Matrix4x4> ColliderVisualizeRenderSystem::Get3DColliderArray() const {
    std::vector<Matrix4x4> matrices;
    Query(With<const Collider3DComponent>()).ForEach([&](const Collider3DComponent& box) {
        matrices.push_back(PlaceOfBox(box.Min, box.Size));
    });
    return matrices;
}

std::vector<Matrix4x4> ColliderVisualizeRenderSystem::Get3DBufferColliderArray() const {
    std::vector<Matrix4x4> matrices;
    // An entity with three boxes in its buffer adds three matrices.
    Query(With<const Collider3DBufferElement>()).ForEach([&](const std::vector<Collider3DBufferElement>& boxes) {
        for (const Collider3DBufferElement& box : boxes) matrices.push_back(PlaceOfBox(box.Min, box.Size));
    });
    return matrices;
}

std::vector<Matrix4x4> ColliderVisualizeRenderSystem::Get2DColliderArray() const {
    // Gives flat rectangles some height to be seen by. Starting at -0.25, they are centered on the
    // ground.
    constexpr float Thickness = 0.5f;
    std::vector<Matrix4x4> matrices;
    Query(With<const Collider2DComponent>()).ForEach([&](const Collider2DComponent& rect) {
        matrices.push_back(PlaceOfBox(rect.Min.XYZ(-Thickness / 2), rect.Size.XYZ(Thickness)));
    });
    return matrices;
}

void ColliderVisualizeRenderSystem::DrawAllMatrices(std::span<const Matrix4x4> matrices) const {
    if (!matrices.empty()) Graphics::DrawMeshInstanced(_mesh, _material, matrices);
}

}
