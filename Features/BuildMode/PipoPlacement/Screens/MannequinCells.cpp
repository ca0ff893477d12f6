/*
 * Fills the two kinds of mannequin cell and turns input on them into callbacks and signals. A
 * placed cell remembers the block id of its target and hands it back on a click. The slot
 * remembers a block key and, once dragged out, fires it with the drag stream over the signal bus.
 */
#include "Features/BuildMode/PipoPlacement/Screens/MannequinCells.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildMode/Editing/Dragging/UIDragOutAndClick.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

void UIPlacedPipoCell::SetTarget(const PipoPlacementState& state, bool isSelected) {
    _blockId = state.BlockId;
    _selected->SetActive(isSelected);
    // Where _pipoCell is set, the state must have a PerkKey, since it is read here without a
    // check. Whoever picks the cell has to pick it by that key.
    if (_pipoCell) _pipoCell->LoadContents(*state.PerkKey);
    if (_blockCell) _blockCell->LoadContents(state.BlockKey, {.HidePrice = true, .Amount = 1});
}

void UIPlacedPipoCell::Describe(ComponentRecord<UIPlacedPipoCell>& record) {
    using Self = UIPlacedPipoCell;
    record.Fields<&Self::_pipoCell, &Self::_blockCell, &Self::_selected>();
    record.Operations<&Self::HandleOnClick>();
}

void UIPipoMannequinSlot::OnStart() {
    // The key is read when the drag begins, so the drag carries the one from the latest
    // LoadContents.
    _subscriptions += _dragOutAndClick->OnFirstDragOut.Subscribe(
        [this](const DragStream& drag) { _signalBus->Fire(BeginBlockDragSignal{drag, _key}); });
    _subscriptions +=
        _signalBus->Subscribe<BlockDragInterruptSignal>([this](const auto&) { _dragOutAndClick->CompleteDrag(); });
}

void UIPipoMannequinSlot::LoadContents(BlockKey key, int amount) {
    _key = key;
    _blockCell->LoadContents(key, {.HidePrice = true, .Amount = amount, .ForceShowAmount = true});
    _blockCell->SetMovementEnabled(amount > 0);
}

void UIPipoMannequinSlot::Describe(ComponentRecord<UIPipoMannequinSlot>& record) {
    using Self = UIPipoMannequinSlot;
    record.Fields<&Self::_dragOutAndClick, &Self::_blockCell>();
    record.Injects<&Self::_signalBus>();
}

namespace {
const RegisterComponent<UIPlacedPipoCell> registeredUIPlacedPipoCell;
const RegisterComponent<UIPipoMannequinSlot> registeredUIPipoMannequinSlot;
}

}
