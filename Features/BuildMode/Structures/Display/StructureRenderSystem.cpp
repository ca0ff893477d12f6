/*
 * Sorts the visible blocks by look and kind in every frame and draws each heap with instanced
 * meshes. OnUpdate ages the animations, Collect fills four maps with matrices in the structure's
 * space, and Draw brings them into the world by the root's matrix. The selected group is also
 * shifted by Glide, which leaves the representative's seen place in _selectedPlace. The heaps
 * serve one frame, while glide and animations carry their state over.
 */
#include "Features/BuildMode/Structures/Display/StructureRenderSystem.h"

#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/Display/BlockGroupAnimation.h"
#include "Features/BuildMode/Structures/Display/BuildModeMaterials.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

void StructureRenderSystem::Collect() {
    // Empties the lists but keeps them and their keys, so that their memory serves the next frame.
    // Draw skips the kinds that stay empty.
    for (Places* places : {&_standing, &_selected, &_preview, &_changed}) {
        for (auto& [key, matrices] : *places) matrices.clear();
    }
    Query(With<const BlockComponent, const BlockTransformComponent, const BlockGeometryComponent>()
              .Without<HiddenBlockComponent>())
        .ForEach([&](const BlockComponent& block, const BlockTransformComponent& pose,
                     const BlockGeometryComponent& geometry, Entity entity) {
            Vector3 position;
            Quaternion rotation;
            pose.Value.GetPositionAndRotation(ToGeometry(geometry), position, rotation);
            // The first match wins: a selected block that flashes lands in _changed, and so is
            // drawn without the glide.
            Places& places = _animation.IsLit(entity)                               ? _changed
                             : Entities().HasComponent<BlockGroupComponent>(entity) ? _selected
                             : _previewed.contains(entity)                          ? _preview
                                                                                    : _standing;
            places[block.Key].push_back(_animation.Move(entity, Matrix4x4::TRS(position, rotation, Vector3::One)));
        });
}

Matrix4x4 StructureRenderSystem::Glide() {
    // Forgotten first, so that without a group SelectedPlace is empty and not that of the last
    // one.
    _selectedPlace.reset();
    if (!Entities().HasSingleton<BlockGroupSingleton>()) return Matrix4x4::Identity;
    const Entity block = Entities().GetSingleton<BlockGroupSingleton>().Representative;
    Vector3 position;
    Quaternion rotation;
    Entities().GetComponent<BlockTransformComponent>(block).Value.GetPositionAndRotation(
        ToGeometry(Entities().GetComponent<BlockGeometryComponent>(block)), position, rotation);
    // Moves the glide on by a frame's time, so a second call to Glide in the same frame would
    // speed it up.
    const Matrix4x4 glide = _glide.Follow(block, position, rotation, Time::UnscaledDelta());
    _selectedPlace = glide * _animation.Move(block, Matrix4x4::TRS(position, rotation, Vector3::One));
    return glide;
}

void StructureRenderSystem::OnUpdate() {
    _animation.Advance(Time::UnscaledDelta());
    Collect();
    const Matrix4x4 root = _root.Get().LocalToWorldMatrix();
    Draw(_standing, root, _materials.Block(), _materials.BlockTransparent());
    Draw(_preview, root, _materials.Selected(), _materials.Selected());
    Draw(_changed, root, _materials.Changed(), _materials.Changed());
    const Material& held = _collisionState.IsPlacementValid() ? _materials.Selected() : _materials.Invalid();
    Draw(_selected, root * Glide(), held, held);
}

void StructureRenderSystem::Draw(const Places& places, const Matrix4x4& root, const Material& opaque,
                                 const Material& transparent) {
    for (const auto& [key, matrices] : places) {
        if (matrices.empty()) continue;
        _matrices.clear();
        for (const Matrix4x4& matrix : matrices) _matrices.push_back(root * matrix);
        const BlockMeshPair& meshes = _meshes.Load(key);
        const auto draw = [&](const Handle<Mesh>& mesh, const Material& material) {
            if (!mesh) return;
            // A draw call gets LargestBatch matrices at most. Were that 1000, 2500 blocks would go
            // as 1000, 1000 and 500.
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
