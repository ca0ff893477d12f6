/*
 * Adds to the general costume list the player's hair colour, a state for the category and a badge
 * on new items. The list and its cells work together over the event bus: a clicked cell raises an
 * event with its key, and the list answers by refreshing the cell of that key. Changes of the hair
 * colour reach the list the same way.
 */
#include "Features/Profiles/Wardrobe/Lists/UIMypoCostumeItemListPresenter.h"

#include "Features/Profiles/Wardrobe/MypoCustomizeServant.h"
#include "Features/Profiles/Wardrobe/NewCostumeItemRedDotFlag.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIMypoCostumeItemListPresenter::Construct(MypoCustomizeEventBus& events) {
    _subscriptions += events.OnUpdateMypoHairColor.Subscribe([this](PipoFashionKey key) { SetHairFashionKey(key); });
    // A selected slot of the worn clothes raises this event too, so the click need not come from a
    // cell of this list.
    _subscriptions += events.OnClickCostumeItem.Subscribe([this](CostumeItemKey key) { RefreshCostumeItemCell(key); });
}

void UIMypoCostumeItemListPresenter::LoadContents(CostumeCategoryType category, const CostumeItemKeys& keys,
                                                  CostumeItemKeys selected) {
    // Set before the base loads the list, so that the colour is current by then. Later changes
    // come through the subscription.
    SetHairFashionKey(_mypoCustomizeServant->CostumeAppearance().HairColorFashionKey);
    _categoryFSMController->SetStateWithoutTransition(static_cast<int>(category));
    UICostumeItemListPresenter::LoadContents(category, keys, std::move(selected));
}

void UIMypoCostumeItemListPresenter::Describe(ComponentRecord<UIMypoCostumeItemListPresenter>& record) {
    using Self = UIMypoCostumeItemListPresenter;
    record.Extends<UICostumeItemListPresenter>();
    record.Fields<&Self::_categoryFSMController>();
    record.Injects<&Self::_mypoCustomizeServant>();
    record.Construct(&Self::Construct);
}

void UIMypoCostumeItemCellPresenter::Construct(MypoCustomizeEventBus& events, NewCostumeItemRedDotFlag& newItems) {
    _newCostumeItemRedDotFlag = &newItems;
    // The callback captures the events and the flags by reference, so both must outlive the cell.
    Init([this, &events, &newItems](CostumeItemKey key) {
        SetFocus(false);
        // The flag and the badge go before the event is raised, so subscribers no longer find the
        // item marked as new.
        newItems.Remove(key);
        _newBadge->SetActive(false);
        events.OnClickCostumeItem(key);
    });
}

void UIMypoCostumeItemCellPresenter::LoadContents(CostumeItemKey key, std::optional<PipoFashionKey> hairColorKey) {
    UICostumeItemCellPresenter::LoadContents(key, hairColorKey);
    // Set in both cases, so a cell that showed a new item loses the badge when it is loaded with
    // an old one.
    _newBadge->SetActive(_newCostumeItemRedDotFlag->Contains(key));
}

void UIMypoCostumeItemCellPresenter::Describe(ComponentRecord<UIMypoCostumeItemCellPresenter>& record) {
    using Self = UIMypoCostumeItemCellPresenter;
    record.Extends<UICostumeItemCellPresenter>();
    record.Fields<&Self::_newBadge>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UIMypoCostumeItemListPresenter> registeredUIMypoCostumeItemListPresenter;
const RegisterComponent<UIMypoCostumeItemCellPresenter> registeredUIMypoCostumeItemCellPresenter;
}

}
