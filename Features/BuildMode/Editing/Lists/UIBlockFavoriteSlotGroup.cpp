/*
 * Keeps the favourites bar in step with the favourites, the stock, the edit mode and the
 * selection. Nearly every change ends in RefreshAll, which first lets FollowStock correct the
 * favourites and then draws each slot by its index. Taps and drags on the slots go out as signals,
 * so the bar itself never places a block. While a block is dragged, refreshes are held back and
 * made up for when the drag ends.
 */
#include "Features/BuildMode/Editing/Lists/UIBlockFavoriteSlotGroup.h"

#include <algorithm>

#include "Base/Interface/InterfaceTweens.h"
#include "Data/Preferences/QueuedMarks.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Features/BuildMode/Editing/Lists/BlockFavoriteService.h"
#include "Features/BuildMode/Editing/Lists/Highlight.h"
#include "Features/BuildMode/Editing/Lists/MembershipBlocks.h"
#include "Features/BuildMode/Editing/Lists/UIBlockFavoriteSlot.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

void UIBlockFavoriteSlotGroup::OnStart() {
    Subscribe();
    for (int i = 0; i < std::ssize(_slots); ++i) ListenToSlot(i);
    // Comes after Subscribe, so the removals are heard like any others. The refresh below is still
    // needed for when nothing was removed.
    if (!_membershipBlocks->Available()) ForgetMembershipBlocks();
    RefreshAll();
}

void UIBlockFavoriteSlotGroup::ForgetMembershipBlocks() {
    for (const BlockKey key : _favorites->GetAll()) {
        if ((*_blocks)[key].Detail.IsMembership) _favorites->Remove(key);
    }
}

void UIBlockFavoriteSlotGroup::Subscribe() {
    const auto refresh = [this] { RefreshAll(); };
    _subscriptions += _favorites->OnAdd.Subscribe([this](int index, BlockKey) {
        RefreshAll();
        ShowAdded(index);
    });
    _subscriptions += _favorites->OnRemove.Subscribe([refresh](int) { refresh(); });
    _subscriptions += _favorites->OnReplaceAll.Subscribe(refresh);
    _subscriptions += _inventory->OnChangeInventory.Subscribe(refresh);
    _subscriptions += _state->EditMode().Subscribe([refresh](bool) { refresh(); });
    _subscriptions += _signalBus->Subscribe<BuildActionChangedSignal>([this](const BuildActionChangedSignal& signal) {
        // Kept as well as shown, because a slot that is loaded again loses its selection and
        // ShowSlot has to restore it.
        _selected = signal.BlockItem ? std::optional(signal.BlockItem->BlockKey()) : std::nullopt;
        for (const auto& slot : _slots) slot->SetSelected(_selected);
    });
    _subscriptions += _signalBus->Subscribe<BlockHighlightSignal>(
        [this](const BlockHighlightSignal& signal) { Highlight(signal.Blocks); });
    _subscriptions +=
        _signalBus->Subscribe<BlockDragSignal>([this](const auto& signal) { FadeWhile(signal.DragObservable); });
}

void UIBlockFavoriteSlotGroup::ListenToSlot(int index) {
    // The callbacks keep the index and not the key, and look up the block when they are called.
    // They stay right when the favourites change.
    UIBlockFavoriteSlot& slot = *_slots[static_cast<std::size_t>(index)];
    slot.OnClick = [this, index] { HandleClick(_favorites->TryGet(index)); };
    slot.OnRemove = [this, index] { _favorites->RemoveAt(index); };
    slot.OnDrag = [this, index](const DragStream& drag) {
        if (const auto key = _favorites->TryGet(index)) _signalBus->Fire(BeginBlockDragSignal{drag, BlockItem(*key)});
    };
}

void UIBlockFavoriteSlotGroup::HandleClick(std::optional<BlockKey> block) const {
    if (!block) return _signalBus->Fire(OpenBlockInventorySignal());
    // With nothing selected, or while the bar is edited, a tap on a block does nothing. An empty
    // slot opens the inventory even then.
    if (!_selected || _state->EditMode().Get()) return;
    // While each tap on the world adds a block, the bar says which one, and a second tap there is enough.
    if (block == _selected) {
        // With block A selected, a tap on A goes over to editing, while a tap on B selects B for
        // adding.
        _signalBus->Fire(BuildActionTypeSelectSignal{BuildActionType::Edit});
    } else {
        _signalBus->Fire(BlockAddCellSelectedSignal{BlockItem(*block)});
    }
}

void UIBlockFavoriteSlotGroup::RefreshAll() {
    // A slot that is emptied would end the drag that comes out of it.
    if (_isDraggedFrom) return;
    // Has to come before the slots are drawn, as it may change what they hold.
    FollowStock();
    for (int i = 0; i < std::ssize(_slots); ++i) ShowSlot(i);
    // Only in edit mode, and only while the first place holds a block.
    _clearButton->SetActive(_state->EditMode().Get() && _favorites->TryGet(0));
}

void UIBlockFavoriteSlotGroup::ShowAdded(int index) const {
    const RectTransform& slot = _slots[static_cast<std::size_t>(index)]->Owner().GetRectTransform();
    // The centre is in the slot's own coordinates, and TransformPoint brings it to the world,
    // where the sparks are placed.
    const Vector2 middle = slot.GetRect().Center();
    _sparks->GetTransform().SetPosition(slot.TransformPoint({middle.x, middle.y, 0}));
    _sparks->Play();
}

void UIBlockFavoriteSlotGroup::FollowStock() {
    for (const BlockKey key : _favorites->GetAll()) {
        const bool isMissing = (*_blocks)[key].Detail.IsSpecialBlock() && _inventory->Count(key) <= 0;
        // Removing it tells us to begin again.
        if (isMissing && _removesInFavorite.insert(key).second) _favorites->Remove(key);
    }
    // Walks over a copy, because adding a favourite also leads back here, and that inner call may
    // erase from the set.
    for (const BlockKey key : std::vector(_removesInFavorite.begin(), _removesInFavorite.end())) {
        // Erased before it is added, so the inner call does not add it again. If an inner call was
        // first, erase returns 0 and the key is skipped. With a stock of 1, then 0, then 1, the
        // block is removed and noted, then forgotten and added.
        if (_inventory->Count(key) <= 0 || _removesInFavorite.erase(key) == 0) continue;
        // The player may have put it back in the meantime.
        if (!_favorites->Has(key)) _favorites->Add(key);
    }
}

void UIBlockFavoriteSlotGroup::ShowSlot(int index) {
    UIBlockFavoriteSlot& slot = *_slots[static_cast<std::size_t>(index)];
    const std::optional<BlockKey> key = _favorites->TryGet(index);
    if (!key) return slot.LoadEmptyContents();
    slot.LoadContents(*key, _state->EditMode().Get(),
                      {.IsNew = _firstUses->TryRemoveToReserve(*key),
                       .HidePrice = _inventory->IsInfinite(),
                       .Amount = _inventory->Count(*key)});
    // LoadContents has just set the slot to Normal or Edited, so the selection has to follow it.
    slot.SetSelected(_selected);
}

void UIBlockFavoriteSlotGroup::Highlight(const std::vector<BlockKey>& blocks) const {
    bool isAtHand = false;
    for (int i = 0; i < std::ssize(_slots); ++i) {
        const std::optional<BlockKey> key = _favorites->TryGet(i);
        if (!key || std::ranges::count(blocks, *key) == 0) continue;
        PlayHighlight(_slots[static_cast<std::size_t>(i)]->GetTransform());
        isAtHand = true;
    }
    // If two of three wanted blocks are in the bar, those two slots shake. If none is, the button
    // that leads to the others shakes instead.
    if (!isAtHand) PlayHighlight(_inventoryButton->GetTransform());
}

// So that it does not cover where the block goes.
void UIBlockFavoriteSlotGroup::FadeWhile(const DragStream& drag) {
    _canvasGroup->Alpha = _canvasFadeAlpha;
    SetMovementEnabled(false);
    // Holds RefreshAll back until the drag is over.
    _isDraggedFrom = true;
    const auto comeBack = [this](const auto&...) {
        // Cleared first, or the refresh in the next line would return at once and changes made
        // during the drag would stay unseen.
        _isDraggedFrom = false;
        RefreshAll();
        TweenAlpha(*_canvasGroup, 1, 0.3f);
        SetMovementEnabled(true);
    };
    // Given for both of the last handlers, so the bar comes back whichever way the drag ends. Its
    // open parameter list lets it fit either one.
    _drag = drag->Subscribe({[](PointerEventData*) {}, comeBack, comeBack});
}

void UIBlockFavoriteSlotGroup::SetMovementEnabled(bool isEnabled) const {
    for (const auto& slot : _slots) slot->SetMovementEnabled(isEnabled);
}

void UIBlockFavoriteSlotGroup::OnClickClearAll() { _favorites->ClearAll(); }
void UIBlockFavoriteSlotGroup::OnClickOpenInventory() { _signalBus->Fire(OpenBlockInventorySignal()); }

void UIBlockFavoriteSlotGroup::Describe(ComponentRecord<UIBlockFavoriteSlotGroup>& record) {
    using Self = UIBlockFavoriteSlotGroup;
    record.Fields<&Self::_slots, &Self::_inventoryButton, &Self::_clearButton, &Self::_sparks, &Self::_canvasGroup,
                  &Self::_canvasFadeAlpha>();
    record.Injects<&Self::_signalBus, &Self::_firstUses, &Self::_blocks, &Self::_inventory, &Self::_membershipBlocks,
                   &Self::_favorites, &Self::_state>();
    record.Operations<&Self::OnClickClearAll, &Self::OnClickOpenInventory>();
}

namespace {
const RegisterComponent<UIBlockFavoriteSlotGroup> registeredUIBlockFavoriteSlotGroup;
}

}
