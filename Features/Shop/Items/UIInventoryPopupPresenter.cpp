/*
 * Shows one list of the bag at a time and clears the new marks of the tab that is left, be it for
 * another tab or because the popup goes. The index of the tab, the value of FilterType and the
 * position in _listPresenters are one and the same number. _filterType remembers which tab is
 * open, and RemoveNewDot goes by it.
 */
#include "Features/Shop/Items/UIInventoryPopupPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Items/InventoryNewDotFlags.h"
#include "Features/Shop/Items/UIInventoryItemLists.h"

namespace Nimb::Game {

void UIInventoryPopupPresenter::OnStart() {
    // Set silently and before subscribing, so that opening the bag does not run the handler and
    // clear marks the player has not seen yet.
    _filterTabButtonGroup->SelectTabWithoutNotify(0);
    SetInventory(FilterType::Belongings);
    _selection = _filterTabButtonGroup->OnSelectTab.Subscribe(
        [this](int index) { OnSelectFilterTabButton(static_cast<FilterType>(index)); });
}

// Covers the tab that is open at the end, which no change of tab would clear.
void UIInventoryPopupPresenter::OnDestroy() { RemoveNewDot(); }

void UIInventoryPopupPresenter::OnSelectFilterTabButton(FilterType filterType) {
    // Must come before SetInventory, which overwrites _filterType; otherwise the marks of the tab
    // just opened would go.
    RemoveNewDot();
    SetInventory(filterType);
}

void UIInventoryPopupPresenter::SetInventory(FilterType filterType) {
    _filterType = filterType;
    for (std::size_t i = 0; i < _listPresenters.size(); ++i) {
        // For SpecialBlock, which is 1, the list at 1 is switched on and those at 0 and 2 are
        // switched off.
        _listPresenters[i]->Owner().SetActive(i == static_cast<std::size_t>(filterType));
    }
}

void UIInventoryPopupPresenter::RemoveNewDot() {
    switch (_filterType) {
        case FilterType::Belongings:
            // Cleared before the flag notifies, so that a listener who looks finds the marks gone.
            _newInventoryFunctionalItemRegistry->ClearAndFlush();
            return _inventoryNewDotFlag->NotifyAndCacheClean();
        case FilterType::SpecialBlock:
            _newInventoryBlockRegistry->ClearAndFlush();
            return _blockInventoryNewDotFlag->NotifyAndCacheClean();
        // No registry is kept for currencies here, so there is nothing to clear.
        case FilterType::Currency: return;
    }
}

void UIInventoryPopupPresenter::Describe(ComponentRecord<UIInventoryPopupPresenter>& record) {
    using Self = UIInventoryPopupPresenter;
    record.Fields<&Self::_listPresenters, &Self::_filterTabButtonGroup>();
    record.Injects<&Self::_newInventoryBlockRegistry, &Self::_newInventoryFunctionalItemRegistry,
                   &Self::_inventoryNewDotFlag, &Self::_blockInventoryNewDotFlag>();
}

namespace {
const RegisterComponent<UIInventoryPopupPresenter> registeredUIInventoryPopupPresenter;
}

}
