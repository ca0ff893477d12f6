/*
 * Declares one slot of the worn clothes and the list that drives the slots. A slot keeps its item
 * and whether it is selected, as its click depends on both; the list itself stores no clothes and
 * asks the servant each time.
 */
#pragma once

#include <optional>
#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeEventBus.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

class MypoCustomizeServant;

// What the player wears at one place of his body.
class UIMypoCostumeSlotPresenter : public Component {
public:
    CostumeEquipSlotType Slot() const { return _costumeEquipSlotType; }
    void LoadContents(std::optional<CostumeItemKey> item);
    // Its clothes are listed now.
    void SetSelect(bool isSelected);

    void HandleOnClickSlot();
    void HandleOnLongPointDownSlot();
    void HandleOnLongPointUpSlot();
    static void Describe(ComponentRecord<UIMypoCostumeSlotPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderCostume> _uiContentsLoaderCostume;
    Handle<Framework::SimpleFSMController> _slotFSMController;
    Handle<SceneObject> _selectedObj;
    // Comes in as a described field and is not changed by the methods here. The list relies on it
    // to find the item and the category of the slot.
    CostumeEquipSlotType _costumeEquipSlotType{};
    // May be missing; long presses then open nothing.
    Optional<Framework::UIItemSimpleTooltipOpener> _tooltipOpener;
    MypoCustomizeEventBus* _mypoCustomizeEventBus = nullptr;
    const MypoCustomizeServant* _mypoCustomizeServant = nullptr;
    // Empty when nothing is worn here.
    std::optional<CostumeItemKey> _costumeItemKey;
    bool _isSelect = false;
};

// A coat takes the places of top and bottom.
class UIMypoCostumeSlotListPresenter : public Component {
public:
    // Must run once to fill the slots, as Construct only subscribes to later changes.
    void LoadCostume();
    void SelectCostumeCategory(CostumeCategoryType category);
    void UnselectCostumeCategory();
    static void Describe(ComponentRecord<UIMypoCostumeSlotListPresenter>& record);

private:
    void Construct(MypoCustomizeEventBus& events);

    std::vector<Handle<UIMypoCostumeSlotPresenter>> _slotPresenters;
    const MypoCustomizeServant* _mypoCustomizeServant = nullptr;
    // Kept as a member because the subscribed lambdas capture this.
    Subscriptions _subscriptions;
};

}
