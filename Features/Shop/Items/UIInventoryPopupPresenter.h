/*
 * Declares the popup that switches between the lists of the bag and holds the registries and flags
 * for what is new. OnStart opens the first tab and then listens for changes. Each change, and
 * OnDestroy, clears the marks of the tab that was open until then.
 */
#pragma once

#include <vector>

#include "Data/Preferences/QueuedMarks.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"

namespace Nimb::Game {

class BlockInventoryNewDotFlag;
class InventoryNewDotFlag;
class UIInventoryItemListPresenterBase;

// The bag. Nothing in a tab is new any more when the player leaves it.
class UIInventoryPopupPresenter : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIInventoryPopupPresenter>& record);

private:
    // Cast from the index of the tab and compared with positions in _listPresenters, so these
    // orders must agree. A new value also needs its case in RemoveNewDot.
    enum class FilterType { Belongings, SpecialBlock, Currency };

    void OnSelectFilterTabButton(FilterType filterType);
    void SetInventory(FilterType filterType);
    void RemoveNewDot();

    // In the order of the tabs.
    std::vector<Handle<UIInventoryItemListPresenterBase>> _listPresenters;
    Handle<Framework::UIElementTabButtonGroup> _filterTabButtonGroup;
    NewInventoryBlockRegistry* _newInventoryBlockRegistry = nullptr;
    NewInventoryFunctionalItemRegistry* _newInventoryFunctionalItemRegistry = nullptr;
    InventoryNewDotFlag* _inventoryNewDotFlag = nullptr;
    BlockInventoryNewDotFlag* _blockInventoryNewDotFlag = nullptr;
    FilterType _filterType = FilterType::Belongings;
    // Kept as a member because the handler captures this and is needed as long as the popup is
    // there.
    Subscription _selection;
};

}
