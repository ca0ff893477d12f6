#include "Features/BuildMode/Structures/Display/StructureRenderSystem.h"

#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Mesh.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/Display/BuildModeMaterials.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

void StructureRenderSystem::Collect() {
    for (Places* places : {&_standing, &_selected}) {
        for (auto& [key, matrices] : *places) matrices.clear();
    }
    const auto add = [](Places& places) {
        return [&places](const BlockComponent& block, const BlockTransformComponent& pose,
                         const BlockGeometryComponent& geometry) {
            Vector3 position;
            Quaternion rotation;
            pose.Value.GetPositionAndRotation(ToGeometry(geometry), position, rotation);
            places[block.Key].push_back(Matrix4x4::TRS(position, rotation, {1, 1, 1}));
        };
    };
    Query(With<const BlockComponent, const BlockTransformComponent, const BlockGeometryComponent>()
              .Without<BlockGroupComponent>())
        .ForEach(add(_standing));
    Query(With<const BlockComponent, const BlockTransformComponent, const BlockGeometryComponent,
               const BlockGroupComponent>())
        .ForEach(add(_selected));
}

void StructureRenderSystem::OnUpdate() {
    Collect();
    Draw(_standing, _materials.Block(), _materials.BlockTransparent());
    const Material& held = _collisionState.IsPlacementValid() ? _materials.Selected() : _materials.Invalid();
    Draw(_selected, held, held);
}

void StructureRenderSystem::Draw(const Places& places, const Material& opaque, const Material& transparent) {
    const Matrix4x4 root = _root.Get().LocalToWorldMatrix();
    for (const auto& [key, matrices] : places) {
        if (matrices.empty()) continue;
        _matrices.clear();
        for (const Matrix4x4& matrix : matrices) _matrices.push_back(root * matrix);
        const BlockMeshPair& meshes = _meshes.Load(key);
        const auto draw = [&](const Handle<Mesh>& mesh, const Material& material) {
            if (!mesh) return;
            for (std::span<const Matrix4x4> left = _matrices; !left.empty();) {
                const auto batch = left.first(std::min<std::size_t>(left.size(), Graphics::LargestBatch));
                Graphics::DrawMeshInstanced(*mesh, material, batch);
                left = left.subspan(batch.size());
            }
        };
        draw(meshes.MeshOpaque, opaque);
        draw(meshes.MeshTransparent, transparent);
    }
}

}
