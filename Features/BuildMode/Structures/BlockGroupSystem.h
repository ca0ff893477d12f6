#pragma once

#include <optional>

#include "Engine/Entities/ComponentSystem.h"
#include "Features/BuildMode/Structures/BlockGroup.h"
#include "Features/BuildMode/Structures/Components.h"

namespace Nimb::Game {

// Finds the blocks that belong together, and knows those that are selected. Whoever selects ends the earlier selection
// first.
class BlockGroupSystem : public ComponentSystem {
public:
    BlockGroupSystem(SignalBus& signalBus, const IBuildArea& buildArea)
        : _signalBus(signalBus), _buildArea(buildArea) {}

    void SelectMaximumGroup(Entity target) { SelectMaximumGroup(CollectMaximumGroup(target)); }
    void SelectMaximumGroup(std::vector<Entity> blocks);
    void SelectMinimumGroup(Entity target);
    void Select(BlockGroup::Pointer group);
    void Deselect();

    std::vector<Entity> CollectMaximumGroup(Entity target) const;
    // Null when nothing is selected.
    const BlockGroup::Pointer& Selected() const { return _selected; }
    std::optional<BlockGroupSingleton> GetSelected() const;
    // The pose of the one that stands for all.
    std::optional<BlockTransform> GetSelectedTransform() const;

private:
    std::vector<Entity> CollectMinimumGroup(Entity target) const;
    bool IsBuildingPart(Entity block) const { return Entities().HasComponent<BuildingBlockTransformComponent>(block); }
    BlockCube BoxOf(Entity block) const;
    bool StandsUpright(Entity block) const;
    bool IsGrounded(Entity block) const;
    Entity ChooseRepresentative(const std::vector<Entity>& blocks) const;

    SignalBus& _signalBus;
    const IBuildArea& _buildArea;
    BlockGroup::Pointer _selected;
};

}
