/*
 * Shows what the Pipo wears, slot by slot, and turns presses on a slot into events or a tooltip.
 * The list loads its visible slots again from the servant when something is put on or taken off or
 * the hair colour changes. Selecting a category marks the slots that belong to it, and this mark
 * decides what the next click on a slot means.
 */
#include "Features/Profiles/Wardrobe/Lists/UIMypoCostumeSlotListPresenter.h"

#include "Features/Profiles/Wardrobe/MypoCustomizeServant.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"

namespace Nimb::Game {

using enum CostumeEquipSlotType;

void UIMypoCostumeSlotPresenter::LoadContents(std::optional<CostumeItemKey> item) {
    _costumeItemKey = item;
    _slotFSMController->SetStateWithoutTransition(item.has_value());
    // Without an item only the state changes, and the loader keeps what it had.
    if (item) {
        _uiContentsLoaderCostume->LoadContents(*item, _mypoCustomizeServant->CostumeAppearance().HairColorFashionKey);
    }
}

void UIMypoCostumeSlotPresenter::SetSelect(bool isSelected) {
    _isSelect = isSelected;
    _selectedObj->SetActive(isSelected);
}

void UIMypoCostumeSlotPresenter::HandleOnClickSlot() {
    // A click on a slot that is not selected asks for the slot. Once it is selected, a click on
    // its item raises the same event as a click on that item in the list. An empty slot asks for
    // the slot even when selected.
    if (_isSelect && _costumeItemKey) {
        _mypoCustomizeEventBus->OnClickCostumeItem(*_costumeItemKey);
    } else {
        _mypoCustomizeEventBus->OnClickCostumeSlot(_costumeEquipSlotType);
    }
}

void UIMypoCostumeSlotPresenter::HandleOnLongPointDownSlot() {
    if (_costumeItemKey && _tooltipOpener) _tooltipOpener->Open(Owner().GetRectTransform(), *_costumeItemKey);
}

void UIMypoCostumeSlotPresenter::HandleOnLongPointUpSlot() {
    // A long press on an empty slot opened no tooltip, so its release counts as a click. With an
    // item, the release only hides the tooltip.
    if (!_costumeItemKey) return HandleOnClickSlot();
    if (_tooltipOpener) _tooltipOpener->Hide();
}

void UIMypoCostumeSlotPresenter::Describe(ComponentRecord<UIMypoCostumeSlotPresenter>& record) {
    using Self = UIMypoCostumeSlotPresenter;
    record.Fields<&Self::_uiContentsLoaderCostume, &Self::_slotFSMController, &Self::_selectedObj,
                  &Self::_costumeEquipSlotType>();
    record.Injects<&Self::_tooltipOpener, &Self::_mypoCustomizeEventBus, &Self::_mypoCustomizeServant>();
    record.Operations<&Self::HandleOnClickSlot, &Self::HandleOnLongPointDownSlot, &Self::HandleOnLongPointUpSlot>();
}

void UIMypoCostumeSlotListPresenter::Construct(MypoCustomizeEventBus& events) {
    // The arguments are ignored and the slots are read anew, since a coat put on or taken off
    // changes the top and bottom slots as well.
    _subscriptions += events.OnEquipCostume.Subscribe([this](auto, auto) { LoadCostume(); });
    _subscriptions += events.OnUnEquipCostume.Subscribe([this](auto) { LoadCostume(); });
    // An item is loaded with the hair colour of that moment, so a new colour needs a new load.
    _subscriptions += events.OnUpdateMypoHairColor.Subscribe([this](auto) { LoadCostume(); });
}

void UIMypoCostumeSlotListPresenter::LoadCostume() {
    const bool hasCoat = _mypoCustomizeServant->GetEquippedItemKey(Coat).has_value();
    for (const auto& presenter : _slotPresenters) {
        const CostumeEquipSlotType slot = presenter->Slot();
        // With a coat, Top and Bottom are hidden and Coat is shown; without one it is the other
        // way round. Other slots are never covered.
        const bool isCovered = hasCoat ? slot == Top || slot == Bottom : slot == Coat;
        presenter->Owner().SetActive(!isCovered);
        // A covered slot keeps its old item, which does no harm as the call that shows it again
        // also loads it.
        if (!isCovered) presenter->LoadContents(_mypoCustomizeServant->GetEquippedItemKey(slot));
    }
}

void UIMypoCostumeSlotListPresenter::SelectCostumeCategory(CostumeCategoryType category) {
    for (const auto& presenter : _slotPresenters) {
        // Set for each slot in both cases, so the marks of the former category go away.
        presenter->SetSelect(CostumeCategoryTypeExtension::IsIncluded(category, presenter->Slot()));
    }
}

void UIMypoCostumeSlotListPresenter::UnselectCostumeCategory() {
    for (const auto& presenter : _slotPresenters) presenter->SetSelect(false);
}

void UIMypoCostumeSlotListPresenter::Describe(ComponentRecord<UIMypoCostumeSlotListPresenter>& record) {
    using Self = UIMypoCostumeSlotListPresenter;
    record.Fields<&Self::_slotPresenters>();
    record.Injects<&Self::_mypoCustomizeServant>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UIMypoCostumeSlotPresenter> registeredUIMypoCostumeSlotPresenter;
const RegisterComponent<UIMypoCostumeSlotListPresenter> registeredUIMypoCostumeSlotListPresenter;
}

}
