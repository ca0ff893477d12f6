/*
 * Puts single values on screen and passes clicks and presses on. The bubble and the costume cell
 * remember what they were loaded with and hand it to a callback when clicked. The bubble and the
 * counter choose their look by the number of a state, and the enable button does so by invoking
 * one of four events.
 */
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
    // The numbers are positions in the controller's states, new first and seen second, so
    // reordering the states there means changing them here.
    _fsmController->TransitionToState(isNew ? 0 : 1);
}
void UINewBuffBubble::HandleOnClick() {
    if (_onClick) _onClick(_segmentRecord);
}
void UINewBuffBubble::Describe(ComponentRecord<UINewBuffBubble>& record) {
    using Self = UINewBuffBubble;
    record.Fields<&Self::_fsmController>();
    record.Operations<&Self::HandleOnClick>();
}

void UIAbilityValueDiff::SetValues(const std::string& title, int current, int next) {
    TrySetText(_title, title);
    SetText(_currentValue, current);
    SetText(_nextValue, next);
}
void UIAbilityValueDiff::SetActiveBackground(bool isActive) { _background->SetActive(isActive); }
void UIAbilityValueDiff::Describe(ComponentRecord<UIAbilityValueDiff>& record) {
    using Self = UIAbilityValueDiff;
    record.Fields<&Self::_title, &Self::_currentValue, &Self::_nextValue, &Self::_background>();
}

void UICostumeCellPresenter::LoadContents(CostumeItemKey costumeItemKey) {
    _costumeItemKey = costumeItemKey;
    _contentsLoaderCostume->LoadContents(costumeItemKey);
}
void UICostumeCellPresenter::HandleOnClick() {
    // The key is empty until the first LoadContents, and the callback until Init, so a click
    // before either does nothing.
    if (_onClick && _costumeItemKey) _onClick(*_costumeItemKey);
}
void UICostumeCellPresenter::Describe(ComponentRecord<UICostumeCellPresenter>& record) {
    using Self = UICostumeCellPresenter;
    record.Fields<&Self::_contentsLoaderCostume>();
    record.Operations<&Self::HandleOnClick>();
}

void UIElementCountFSMPresenter::LoadContents(int count) {
    // Zero and negative counts lead to state 1, none, and a count of 1 or more to state 0, some.
    // The number is written in both cases, since GetCount reads it back from the text.
    _fsmController->TransitionToState(count < 1 ? 1 : 0);
    SetText(_count, count);
}
void UIElementCountFSMPresenter::Describe(ComponentRecord<UIElementCountFSMPresenter>& record) {
    using Self = UIElementCountFSMPresenter;
    record.Fields<&Self::_fsmController, &Self::_count>();
}

void UIElementEnableButton::ChangeEnable(bool isEnabled) {
    _lastButtonEnabled = isEnabled;
    // Invokes the event even when the value has not changed, so the look always follows the call.
    // During a press it shows the released look at once.
    ShowReleased();
}
void UIElementEnableButton::OnPointerDown(PointerEventData&) {
    (_lastButtonEnabled ? _enablePressEvent : _disablePressEvent).Invoke();
}
void UIElementEnableButton::Describe(ComponentRecord<UIElementEnableButton>& record) {
    using Self = UIElementEnableButton;
    // The member is recorded under a name other than its own, which is why it is not in the list
    // below.
    record.Field("_button", &Self::Button);
    record.Fields<&Self::_enableEvent, &Self::_disableEvent, &Self::_enablePressEvent, &Self::_disablePressEvent>();
}

}
