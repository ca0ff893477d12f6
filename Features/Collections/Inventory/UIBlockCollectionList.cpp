/*
 * Filters the block table, sorts the keys that are left, loads them into the scroll view and opens
 * the details of a tapped block. Derived panels call Show with their own condition. The resulting
 * _filteredKeys is both what the list displays and what the detail popup receives, so the two
 * agree in order.
 */
#include "Features/Collections/Inventory/UIBlockCollectionList.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Lists/BlockInventoryScrollView.h"
#include "Features/Collections/Blocks/BlockPopupOpeners.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"

namespace Nimb::Game {

void UIBlockCollectionList::OnStart() {
    _selection = _signalBus->Subscribe<BlockInventoryCellSelectedSignal>(
        [this](const auto& signal) { OpenDetail(signal.BlockKey); });
}

void UIBlockCollectionList::Show(FunctionRef<bool(const BlockDetailInfo&)> filter) {
    _filteredKeys.clear();
    for (const BlockRichInfo& block : *_blockRichTable) {
        // Blocks that are not existable and mannequins are dropped before the filter is asked, so
        // a derived panel needn't test for them.
        if (block.Detail.Existable && !block.Detail.IsMannequin && filter(block.Detail)) {
            _filteredKeys.push_back(block.Key());
        }
    }
    std::ranges::sort(_filteredKeys, [this](BlockKey a, BlockKey b) { return (*_sortComparer)(a, b); });
    _scrollView->LoadContents(_filteredKeys, {}, true);
}

void UIBlockCollectionList::OpenDetail(BlockKey block) {
    const auto tapped = std::ranges::find(_filteredKeys, block);
    // Another list may be the one that is shown.
    if (!Owner().IsActiveInHierarchy() || tapped == _filteredKeys.end()) return;
    // The index counts in the sorted keys. With keys 7, 3 and 9, a tap on 3 passes 1.
    _blockDetailPopupOpener->OpenBlockCollectionInventoryAsync(_filteredKeys,
                                                               static_cast<int>(tapped - _filteredKeys.begin()));
}

void UIBlockCollectionList::Describe(ComponentRecord<UIBlockCollectionList>& record) {
    using Self = UIBlockCollectionList;
    record.Fields<&Self::_scrollView>();
    record.Injects<&Self::_blockRichTable, &Self::_sortComparer, &Self::_blockDetailPopupOpener, &Self::_signalBus>();
}

}
