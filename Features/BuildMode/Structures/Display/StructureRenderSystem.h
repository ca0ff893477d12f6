#pragma once

#include <optional>
#include <unordered_map>
#include <unordered_set>

#include "Engine/Core/Rotation.h"
#include "Engine/Entities/SystemGroup.h"
#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/Display/GroupGlide.h"
#include "World/Meshes/BlockMeshCache.h"

namespace Nimb::Game {

class BlockGroupAnimation;
class BuildModeMaterials;

// Draws the blocks, all of a kind at once. The selected group has a look of its own.
class StructureRenderSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    using UpdateAfter = Types<BlockTransformSystem>;

    StructureRenderSystem(const IStructureRootProvider& root, BlockTemplateLoader& blocks,
                          const BuildModeMaterials& materials, const CollisionStateSystem& collisionState,
                          BlockGroupAnimation& animation)
        : _root(root), _meshes(blocks), _materials(materials), _collisionState(collisionState), _animation(animation) {}

    // These look as if they were selected, until they are others.
    void SetPreviewed(std::vector<Entity> blocks) { _previewed = {blocks.begin(), blocks.end()}; }
    // Where the block that stands for the selected group was last seen, in the structure.
    const std::optional<Matrix4x4>& SelectedPlace() const { return _selectedPlace; }

protected:
    void OnUpdate() override;

private:
    // The places of all blocks of a kind, in the structure.
    using Places = std::unordered_map<BlockKey, std::vector<Matrix4x4>>;

    void Collect();
    // From where the selected blocks are to where they are seen.
    Matrix4x4 Glide();
    void Draw(const Places& places, const Matrix4x4& root, const Material& opaque, const Material& transparent);

    const IStructureRootProvider& _root;
    BlockMeshCache _meshes;
    const BuildModeMaterials& _materials;
    const CollisionStateSystem& _collisionState;
    BlockGroupAnimation& _animation;
    Places _standing, _selected, _preview, _changed;
    std::unordered_set<Entity> _previewed;
    GroupGlide _glide;
    std::optional<Matrix4x4> _selectedPlace;
    std::vector<Matrix4x4> _matrices;
};

}
