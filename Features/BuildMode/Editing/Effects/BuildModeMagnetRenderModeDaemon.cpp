/*
 * Works out which magnet render mode applies and announces it when it changes. The mode of the
 * build action comes first. If that is Selected, the kind of the selected group decides, or
 * without one the kind of the block being dragged. The handlers update these inputs and leave the
 * result to Refresh.
 */
#include "Features/BuildMode/Editing/Effects/BuildModeMagnetRenderModeDaemon.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"

namespace Nimb::Game {

namespace {

MagnetRenderMode KindOf(bool isBuildingPart) {
    return isBuildingPart ? MagnetRenderMode::Building : MagnetRenderMode::Deco;
}

}

BuildModeMagnetRenderModeDaemon::BuildModeMagnetRenderModeDaemon(const BlockRichTable& blocks,
                                                                 const BlockGroupSystem& groups, SignalBus& signalBus)
    : _blocks(blocks), _groups(groups), _signalBus(signalBus) {
    _subscriptions += signalBus.Subscribe<BlockDragSignal>([this](const auto& signal) { HandleDrag(signal); });
    _subscriptions += signalBus.Subscribe<BlockSelectionChangedSignal>([this](const auto&) { Refresh(); });
    _subscriptions += signalBus.Subscribe<BuildActionChangedSignal>([this](const auto& signal) {
        _overrideRenderMode = signal.RenderMode;
        Refresh();
    });
}

void BuildModeMagnetRenderModeDaemon::HandleDrag(const BlockDragSignal& signal) {
    // Set before subscribing, so that a stream which ends at once still resets it.
    _fallbackRenderMode = KindOf(_blocks[signal.BlockItem.BlockKey()].Template.IsBuildingPart);
    // Serves both ways a stream can end, with an error or without, hence the open argument list.
    const auto end = [this](const auto&...) {
        _fallbackRenderMode = MagnetRenderMode::None;
        Refresh();
    };
    _drag = signal.DragObservable->Subscribe({[](PointerEventData*) {}, end, end});
    Refresh();
}

void BuildModeMagnetRenderModeDaemon::Refresh() {
    MagnetRenderMode mode = _overrideRenderMode;
    if (mode == MagnetRenderMode::Selected) {
        const auto& selected = _groups.Selected();
        // With nothing selected, dragging a deco block gives Deco, and None once the drag ends.
        mode = selected ? KindOf(selected->IsBuilding()) : _fallbackRenderMode;
    }
    // The new mode is stored before firing. Going from Deco to Building fires once; a further
    // Refresh that yields Building stays silent.
    if (std::exchange(_currentRenderMode, mode) != mode) _signalBus.Fire(MagnetRenderModeChangedSignal{mode});
}

}
