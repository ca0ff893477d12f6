/*
 * Tracks the kind of block in hand from two signals, drag and selection, and turns it into the
 * places that the guides show. A drag takes precedence: while its subscription lives, selection
 * changes are ignored, and its end reads the selection again. Listeners hear of it only when the
 * kind really changes.
 */
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockProvider.h"

#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"

namespace Nimb::Game {

SelectedTutorialBlockProvider::SelectedTutorialBlockProvider(const BuildTutorialProgress& progress,
                                                             const BlockGroupSystem& groups,
                                                             const BlockPropertyGetter& getter, SignalBus& signalBus)
    : _progress(progress), _groups(groups), _getter(getter) {
    _subscriptions += signalBus.Subscribe<BlockDragSignal>([this](const auto& signal) { HandleDrag(signal); });
    _subscriptions += signalBus.Subscribe<BlockSelectionChangedSignal>([this](const auto&) { HandleSelection(); });
}

void SelectedTutorialBlockProvider::HandleDrag(const BlockDragSignal& signal) {
    Select(signal.BlockItem.BlockKey());
    // Moves of the pointer don't matter here, only the end of the drag.
    _drag = signal.DragObservable->Subscribe({[](PointerEventData*) {},
                                              [this] {
                                                  // Must come before HandleSelection, which returns at
                                                  // once while the drag is held.
                                                  _drag.Dispose();
                                                  HandleSelection();
                                              }});
}

void SelectedTutorialBlockProvider::HandleSelection() {
    if (_drag) return;
    const BlockGroup::Pointer& group = _groups.Selected();
    // A group is reduced to the kind of its representative block; no group clears the kind.
    Select(group ? std::optional(_getter.GetBlockComponent(group->Representative()).Key) : std::nullopt);
}

void SelectedTutorialBlockProvider::Select(std::optional<BlockKey> block) {
    // The new kind is stored before the event fires, so listeners that read CurrentSelectedBlock
    // get it already.
    if (std::exchange(_selectedBlock, block) != block) OnSelectedBlockChanged();
}

std::vector<BlockNode> SelectedTutorialBlockProvider::GetGuidedBlocks() const {
    // Without this, front() would be called on an empty list.
    if (_progress.BlocksToPlace().empty()) return {};
    const BlockKey next = _progress.BlocksToPlace().front().BlockKey;
    return _progress.GetGuidedBlocksToPlace(CurrentSelectedBlock().value_or(next));
}

}
