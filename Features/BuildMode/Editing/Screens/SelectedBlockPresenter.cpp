/*
 * Shows the block that is being added with the amount left, and asks for another tool when a
 * special block is used up. A tool change sets the key; that change or one in the inventory runs
 * Refresh, which only notes that the block has run out. The next OnUpdate acts on the note.
 */
#include "Features/BuildMode/Editing/Screens/SelectedBlockPresenter.h"

#include <utility>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

void SelectedBlockPresenter::OnStart() {
    _subscriptions += _signalBus->Subscribe<BuildActionChangedSignal>([this](const BuildActionChangedSignal& signal) {
        // Cleared first, so any tool but Add, or Add without an item, hides the cell and lets
        // Refresh return at once.
        _blockKey.reset();
        if (signal.ActionType == BuildActionType::Add && signal.BlockItem) _blockKey = signal.BlockItem->BlockKey();
        Owner().SetActive(_blockKey.has_value());
        Refresh();
    });
    _subscriptions += _inventory->OnChangeInventory.Subscribe([this] { Refresh(); });
    Owner().SetActive(false);
}

void SelectedBlockPresenter::Refresh() {
    if (!_blockKey) return;
    const int amount = _inventory->Count(*_blockKey);
    _blockItemCell->LoadContents(*_blockKey, {.HidePrice = _inventory->IsInfinite(), .Amount = amount});
    // With 0 left of a special block the flag is set; with 0 left of another block adding goes on.
    _hasRunOut = amount == 0 && (*_blockDetailTable)[*_blockKey].IsSpecialBlock();
}

// Not before the last one has found its place.
void SelectedBlockPresenter::OnUpdate() {
    if (std::exchange(_hasRunOut, false)) StopAdding();
}

void SelectedBlockPresenter::StopAdding() { _signalBus->Fire(BuildActionTypeSelectSignal{BuildActionType::Edit}); }

void SelectedBlockPresenter::Describe(ComponentRecord<SelectedBlockPresenter>& record) {
    using Self = SelectedBlockPresenter;
    record.Fields<&Self::_blockItemCell>();
    record.Injects<&Self::_signalBus, &Self::_inventory, &Self::_blockDetailTable>();
    record.Operations<&Self::StopAdding>();
}

namespace {
const RegisterComponent<SelectedBlockPresenter> registeredSelectedBlockPresenter;
}

}
