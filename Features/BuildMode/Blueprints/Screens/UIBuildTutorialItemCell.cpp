/*
 * Fills a cell for one kind of block and lets the player drag a block out of it. The contents
 * decide the amount shown, the look and whether dragging is possible, and all three are set anew
 * with each load.
 */
#include "Features/BuildMode/Blueprints/Screens/UIBuildTutorialItemCell.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

void UIBuildTutorialItemCell::OnStart() {
    _subscriptions += _dragOutAndClick->OnFirstDragOut.Subscribe([this](const DragStream& drag) { OnDragOut(drag); });
    // Ends a drag from outside, as when the player saves or skips with a block in hand.
    _subscriptions +=
        _signalBus->Subscribe<BlockDragInterruptSignal>([this](const auto&) { _dragOutAndClick->CompleteDrag(); });
}

void UIBuildTutorialItemCell::LoadContents(BlockKey blockKey, const Contents& contents) {
    // The amount is forced only while blocks of this kind are still to be placed.
    _blockItemCell->LoadContents(
        blockKey, {.HidePrice = true, .Amount = contents.HoldingCount, .ForceShowAmount = !contents.IsComplete});
    _fsmController->SetStateWithoutTransition(static_cast<int>(GetTutorialCellState(contents)));
    _dragOutAndClick->SetEnabled(!contents.IsComplete);
}

TutorialCellState UIBuildTutorialItemCell::GetTutorialCellState(const Contents& contents) {
    using enum TutorialCellState;
    // Complete wins over the rest: a finished replacement that is also selected still looks
    // complete.
    if (contents.IsComplete) return Complete;
    if (contents.IsReplacement) return contents.IsSelected ? ReplacementSelected : Replacement;
    return contents.IsSelected ? Selected : Basic;
}

void UIBuildTutorialItemCell::Describe(ComponentRecord<UIBuildTutorialItemCell>& record) {
    using Self = UIBuildTutorialItemCell;
    record.Fields<&Self::_dragOutAndClick, &Self::_fsmController, &Self::_blockItemCell>();
    record.Injects<&Self::_signalBus>();
}

namespace {
const RegisterComponent<UIBuildTutorialItemCell> registeredUIBuildTutorialItemCell;
}

}
