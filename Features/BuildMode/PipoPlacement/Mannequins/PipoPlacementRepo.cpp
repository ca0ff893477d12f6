/*
 * Keeps a list of mannequin states in step with the structure by way of its events. A block that
 * is added gets an empty state, which SetPipoAppearance then fills, and a block that is removed
 * takes its state and figure along. Where a mannequin stands is not kept here but read from the
 * structure when the states are turned into records for comparing or saving.
 */
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinFigures.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

namespace Nimb::Game {

void PipoPlacementRepo::Initialize(std::vector<PipoMannequinState> saved) {
    _saved = std::move(saved);
    StructureManagerSystem& blocks = _model.Manager();
    // Subscribed before the saved blocks are added, since SetPipoAppearance below needs the state
    // that HandleAdded makes for each of them.
    _subscriptions += blocks.AfterAdd.Subscribe([this](const auto& block, Entity) { HandleAdded(block); });
    _subscriptions +=
        blocks.BeforeRemove.Subscribe([this](const auto& block, Entity entity) { HandleRemoved(block, entity); });
    // Each block that is made takes one out of the bag.
    Dictionary<BlockKey, int> counts;
    // Two saved mannequins of one kind and one of another give counts of 2 and 1. They must be in
    // the bag before the first AddBlock.
    for (const PipoMannequinState& state : _saved) ++counts[state.BlockKey];
    _inventory.Put(counts);
    for (const PipoMannequinState& state : _saved) {
        const Entity block = _model.AddBlock(BlockNode(state.BlockKey, state.Placement));
        SetPipoAppearance(_getter.GetBlockComponent(block).BlockId, state.PerkKey, state.Pose);
    }
}

int PipoPlacementRepo::IndexOf(EditedBlockId id) const {
    const auto found = std::ranges::find(_states, id, &PipoPlacementState::BlockId);
    return found == _states.end() ? -1 : static_cast<int>(found - _states.begin());
}

const PipoPlacementState* PipoPlacementRepo::TryGet(PerkKey pipo) const {
    const auto found = std::ranges::find(_states, pipo, &PipoPlacementState::PerkKey);
    return found == _states.end() ? nullptr : &*found;
}

void PipoPlacementRepo::HandleAdded(const BlockComponent& block) {
    if (!_blocks[block.Key].Detail.IsMannequin) return;
    _states.push_back({.BlockId = block.BlockId, .BlockKey = block.Key});
    OnChanged();
}

void PipoPlacementRepo::HandleRemoved(const BlockComponent& block, Entity entity) {
    const int index = IndexOf(block.BlockId);
    // Other blocks and the building's own mannequins have no state, so there is nothing to undo
    // for them.
    if (index < 0) return;
    _figures.Remove(entity);
    _states.erase(_states.begin() + index);
    OnChanged();
}

void PipoPlacementRepo::SetPipoAppearance(EditedBlockId id, std::optional<PerkKey> pipo, std::optional<int> pose) {
    // For an unknown id the -1 becomes a huge index, and at() throws a std::out_of_range.
    PipoPlacementState& state = _states.at(static_cast<std::size_t>(IndexOf(id)));
    state.PerkKey = pipo;
    // The state keeps a missing pose as 0, while the figure below gets the optional itself and can
    // still tell the two apart.
    state.Pose = pose.value_or(0);
    OnChanged();
    _figures.Show(_model.Manager().GetBlockEntity(id), pipo, pose);
}

void PipoPlacementRepo::Clear() {
    // Gathered first, because each removal comes back through HandleRemoved and erases from
    // _states, which must not happen while it is iterated.
    std::vector<Entity> blocks;
    for (const PipoPlacementState& state : _states) blocks.push_back(_model.Manager().GetBlockEntity(state.BlockId));
    _model.Manager().RemoveBlocks(blocks);
}

bool PipoPlacementRepo::IsUnchanged() const { return std::ranges::is_permutation(GetMannequinStates(), _saved); }

std::vector<PipoMannequinState> PipoPlacementRepo::GetMannequinStates() const {
    std::vector<PipoMannequinState> states;
    for (const PipoPlacementState& state : _states) states.push_back(Save(state));
    return states;
}

PipoMannequinState PipoPlacementRepo::Save(const PipoPlacementState& state) const {
    const Entity block = _model.Manager().GetBlockEntity(state.BlockId);
    PipoMannequinState saved;
    saved.PerkKey = state.PerkKey;
    saved.BlockKey = state.BlockKey;
    saved.Placement = _getter.GetBlockTransform(block).ToPlacement(ToGeometry(_getter.GetBlockGeometry(block)));
    // An empty mannequin is saved with pose 0, so a pose left in its state cannot make it differ
    // from a saved one.
    saved.Pose = state.PerkKey ? state.Pose : 0;
    return saved;
}

}
