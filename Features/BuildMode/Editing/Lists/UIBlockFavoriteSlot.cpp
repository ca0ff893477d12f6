/*
 * Shows one place of the favourites bar in one of four states and passes its drags on. Loading
 * sets the key and the edit flag first, and SetSelected then moves only between Normal and
 * Selected, so it has to be called again after each load.
 */
#include "Features/BuildMode/Editing/Lists/UIBlockFavoriteSlot.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

void UIBlockFavoriteSlot::OnStart() {
    // OnDrag is read when a drag comes, so it may be assigned after this.
    _subscriptions += _dragOutAndClick->OnFirstDragOut.Subscribe([this](const DragStream& drag) { OnDrag(drag); });
    _subscriptions +=
        _signalBus->Subscribe<BlockDragInterruptSignal>([this](const auto&) { _dragOutAndClick->CompleteDrag(); });
}

void UIBlockFavoriteSlot::Show(State state) {
    // The number of the state is its place in the enum, so the controller's states have to keep
    // the same order.
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _blockCell->Owner().SetActive(state != State::Empty);
    // An empty slot has nothing to drag, and an edited one is there to be removed from.
    _dragOutAndClick->SetEnabled(state == State::Normal || state == State::Selected);
}

void UIBlockFavoriteSlot::LoadContents(BlockKey key, bool isEdited, const BlockCellContents& contents) {
    _blockKey = key;
    _isEdited = isEdited;
    Show(isEdited ? State::Edited : State::Normal);
    _blockCell->LoadContents(key, contents);
}

void UIBlockFavoriteSlot::LoadEmptyContents() {
    _blockKey.reset();
    Show(State::Empty);
}

void UIBlockFavoriteSlot::SetSelected(std::optional<BlockKey> selected) {
    if (!_blockKey || _isEdited) return;
    // The key is known to be set here, so an empty selection never matches it.
    Show(selected == _blockKey ? State::Selected : State::Normal);
}

void UIBlockFavoriteSlot::SetMovementEnabled(bool isEnabled) { _blockCell->SetMovementEnabled(isEnabled); }

void UIBlockFavoriteSlot::Describe(ComponentRecord<UIBlockFavoriteSlot>& record) {
    using Self = UIBlockFavoriteSlot;
    record.Fields<&Self::_dragOutAndClick, &Self::_simpleFSMController, &Self::_blockCell>();
    record.Injects<&Self::_signalBus>();
    record.Operations<&Self::OnClickRemove>();
}

namespace {
const RegisterComponent<UIBlockFavoriteSlot> registeredUIBlockFavoriteSlot;
}

}
