#include "Features/Profiles/Wardrobe/Lists/UIMypoCostumeSlotListPresenter.h"

#include "Features/Profiles/Wardrobe/MypoCustomizeServant.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"

namespace Nimb::Game {

using enum CostumeEquipSlotType;

void UIMypoCostumeSlotPresenter::LoadContents(std::optional<CostumeItemKey> item) {
    _costumeItemKey = item;
    _slotFSMController->SetStateWithoutTransition(item.has_value());
    if (item) {
        _uiContentsLoaderCostume->LoadContents(*item, _mypoCustomizeServant->CostumeAppearance().HairColorFashionKey);
    }
}

void UIMypoCostumeSlotPresenter::SetSelect(bool isSelected) {
    _isSelect = isSelected;
    _selectedObj->SetActive(isSelected);
}

void UIMypoCostumeSlotPresenter::HandleOnClickSlot() {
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
    if (!_costumeItemKey) return HandleOnClickSlot();
    if (_tooltipOpener) _tooltipOpener->Hide();
}

void UIMypoCostumeSlotPresenter::Describe(ComponentRecord<UIMypoCostumeSlotPresenter>& record) {
    using Self = UIMypoCostumeSlotPresenter;
    record.Field<&Self::_uiContentsLoaderCostume>();
    record.Field<&Self::_slotFSMController>();
    record.Field<&Self::_selectedObj>();
    record.Field<&Self::_costumeEquipSlotType>();
    record.Inject(&Self::_tooltipOpener);
    record.Inject(&Self::_mypoCustomizeEventBus);
    record.Inject(&Self::_mypoCustomizeServant);
    record.Operation("HandleOnClickSlot", &Self::HandleOnClickSlot);
    record.Operation("HandleOnLongPointDownSlot", &Self::HandleOnLongPointDownSlot);
    record.Operation("HandleOnLongPointUpSlot", &Self::HandleOnLongPointUpSlot);
}

void UIMypoCostumeSlotListPresenter::Construct(MypoCustomizeEventBus& events) {
    _subscriptions += events.OnEquipCostume.Subscribe([this](auto, auto) { LoadCostume(); });
    _subscriptions += events.OnUnEquipCostume.Subscribe([this](auto) { LoadCostume(); });
    _subscriptions += events.OnUpdateMypoHairColor.Subscribe([this](auto) { LoadCostume(); });
}

void UIMypoCostumeSlotListPresenter::LoadCostume() {
    const bool hasCoat = _mypoCustomizeServant->GetEquippedItemKey(Coat).has_value();
    for (const auto& presenter : _slotPresenters) {
        const CostumeEquipSlotType slot = presenter->Slot();
        const bool isCovered = hasCoat ? slot == Top || slot == Bottom : slot == Coat;
        presenter->Owner().SetActive(!isCovered);
        if (!isCovered) presenter->LoadContents(_mypoCustomizeServant->GetEquippedItemKey(slot));
    }
}

void UIMypoCostumeSlotListPresenter::SelectCostumeCategory(CostumeCategoryType category) {
    for (const auto& presenter : _slotPresenters) {
        presenter->SetSelect(CostumeCategoryTypeExtension::IsIncluded(category, presenter->Slot()));
    }
}

void UIMypoCostumeSlotListPresenter::UnselectCostumeCategory() {
    for (const auto& presenter : _slotPresenters) presenter->SetSelect(false);
}

void UIMypoCostumeSlotListPresenter::Describe(ComponentRecord<UIMypoCostumeSlotListPresenter>& record) {
    record.Field<&UIMypoCostumeSlotListPresenter::_slotPresenters>();
    record.Inject(&UIMypoCostumeSlotListPresenter::_mypoCustomizeServant);
    record.Construct(&UIMypoCostumeSlotListPresenter::Construct);
}

namespace {
const RegisterComponent<UIMypoCostumeSlotPresenter> registeredUIMypoCostumeSlotPresenter;
const RegisterComponent<UIMypoCostumeSlotListPresenter> registeredUIMypoCostumeSlotListPresenter;
}

}
