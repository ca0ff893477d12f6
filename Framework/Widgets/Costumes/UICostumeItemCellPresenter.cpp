/*
 * Connects one costume cell to its picture, its marks and its tooltip. LoadContents stores the key
 * that later clicks and long presses use, so it has to run before they mean anything. The selected
 * state, the focus and the tooltip may each be absent, and the calls for them then do nothing.
 */
#include "Framework/Widgets/Costumes/UICostumeItemCellPresenter.h"

#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"

namespace Nimb::Framework {

void UICostumeItemCellPresenter::Init(std::function<void(CostumeItemKey)> onClick) {
    // Each call adds a listener and removes none, so a second Init would report every click twice.
    _subscriptions += _onClick.Subscribe(std::move(onClick));
}

void UICostumeItemCellPresenter::LoadContents(CostumeItemKey key, std::optional<PipoFashionKey> hairColorKey) {
    _costumeItemKey = key;
    _uiContentsLoaderCostume->LoadContents(key, hairColorKey);
}

void UICostumeItemCellPresenter::SetSelect(bool isSelected) {
    // The bool becomes the number of the state: 0 for not selected, 1 for selected.
    if (_selectFSMController) _selectFSMController->SetStateWithoutTransition(isSelected);
}

void UICostumeItemCellPresenter::SetFocus(bool isFocused) {
    if (_focus) _focus->SetActive(isFocused);
}

void UICostumeItemCellPresenter::HandleOnLongPointDownIcon() {
    if (_itemSimpleTooltipOpener) _itemSimpleTooltipOpener->Open(Owner().GetRectTransform(), _costumeItemKey);
}

void UICostumeItemCellPresenter::HandleOnLongPointUpIcon() {
    if (_itemSimpleTooltipOpener) _itemSimpleTooltipOpener->Hide();
}

void UICostumeItemCellPresenter::Describe(ComponentRecord<UICostumeItemCellPresenter>& record) {
    using Self = UICostumeItemCellPresenter;
    record.Fields<&Self::_uiContentsLoaderCostume, &Self::_selectFSMController, &Self::_focus>();
    record.Injects<&Self::_itemSimpleTooltipOpener>();
    record.Operations<&Self::HandleOnClickIcon, &Self::HandleOnLongPointDownIcon, &Self::HandleOnLongPointUpIcon>();
}

namespace {
const RegisterComponent<UICostumeItemCellPresenter> registeredUICostumeItemCellPresenter;
}

}
