#include "Game/Hud/Widgets/ValueViews.h"

#include "Base/Interface/Texts.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UINewBuffBubble> registeredUINewBuffBubble;
const RegisterComponent<UIAbilityValueDiff> registeredUIAbilityValueDiff;
const RegisterComponent<UICostumeCellPresenter> registeredUICostumeCellPresenter;
const RegisterComponent<UIElementCountFSMPresenter> registeredUIElementCountFSMPresenter;
const RegisterComponent<UIElementEnableButton> registeredUIElementEnableButton;
}

void UINewBuffBubble::LoadContents(std::shared_ptr<SegmentRecord> segmentRecord, bool isNew, OnClick onClick) {
    _segmentRecord = std::move(segmentRecord);
    _onClick = std::move(onClick);
    _fsmController->TransitionToState(isNew ? 0 : 1);
}
void UINewBuffBubble::HandleOnClick() {
    if (_onClick) _onClick(_segmentRecord);
}
void UINewBuffBubble::Describe(ComponentRecord<UINewBuffBubble>& record) {
    record.Field<&UINewBuffBubble::_fsmController>();
    record.Operation("HandleOnClick", &UINewBuffBubble::HandleOnClick);
}

void UIAbilityValueDiff::SetValues(const std::string& title, int current, int next) {
    TrySetText(_title, title);
    SetText(_currentValue, current);
    SetText(_nextValue, next);
}
void UIAbilityValueDiff::SetActiveBackground(bool isActive) { _background->SetActive(isActive); }
void UIAbilityValueDiff::Describe(ComponentRecord<UIAbilityValueDiff>& record) {
    record.Field<&UIAbilityValueDiff::_title>();
    record.Field<&UIAbilityValueDiff::_currentValue>();
    record.Field<&UIAbilityValueDiff::_nextValue>();
    record.Field<&UIAbilityValueDiff::_background>();
}

void UICostumeCellPresenter::LoadContents(CostumeItemKey costumeItemKey) {
    _costumeItemKey = costumeItemKey;
    _contentsLoaderCostume->LoadContents(costumeItemKey);
}
void UICostumeCellPresenter::HandleOnClick() {
    if (_onClick && _costumeItemKey) _onClick(*_costumeItemKey);
}
void UICostumeCellPresenter::Describe(ComponentRecord<UICostumeCellPresenter>& record) {
    record.Field<&UICostumeCellPresenter::_contentsLoaderCostume>();
    record.Operation("HandleOnClick", &UICostumeCellPresenter::HandleOnClick);
}

void UIElementCountFSMPresenter::LoadContents(int count) {
    _fsmController->TransitionToState(count < 1 ? 1 : 0);
    SetText(_count, count);
}
void UIElementCountFSMPresenter::Describe(ComponentRecord<UIElementCountFSMPresenter>& record) {
    record.Field<&UIElementCountFSMPresenter::_fsmController>();
    record.Field<&UIElementCountFSMPresenter::_count>();
}

void UIElementEnableButton::ChangeEnable(bool isEnabled) {
    _lastButtonEnabled = isEnabled;
    ShowReleased();
}
void UIElementEnableButton::OnPointerDown(PointerEventData&) {
    (_lastButtonEnabled ? _enablePressEvent : _disablePressEvent).Invoke();
}
void UIElementEnableButton::Describe(ComponentRecord<UIElementEnableButton>& record) {
    record.Field("_button", &UIElementEnableButton::Button);
    record.Field<&UIElementEnableButton::_enableEvent>();
    record.Field<&UIElementEnableButton::_disableEvent>();
    record.Field<&UIElementEnableButton::_enablePressEvent>();
    record.Field<&UIElementEnableButton::_disablePressEvent>();
}

}
