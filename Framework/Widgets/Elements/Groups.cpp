/*
 * Passes images, texts, clicks and amounts on to the elements that make up a small widget. The
 * groups repeat one value over a list, the pair and the button forward to single parts, and the
 * presenter compares two amounts to choose a look. The parts are recorded fields; only the button
 * needs OnAwake, which ties it to its callback.
 */
#include "Framework/Widgets/Elements/Groups.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Base/Interface/Texts.h"
#include "Base/Numbers/ParseInteger.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"

namespace Nimb::Framework {

void UIElementSameImageGroup::SetImage(Sprite* sprite) {
    for (const auto& image : _images) image->Sprite = sprite;
}

void UIElementSameImageGroup::Describe(ComponentRecord<UIElementSameImageGroup>& record) {
    record.Fields<&UIElementSameImageGroup::_images>();
}

void UIElementSameTextGroup::SetText(const std::string& text) {
    // Qualified, since the member of the same name hides the free function.
    for (const auto& element : _texts) Base::SetText(element, text);
}

void UIElementSameTextGroup::Describe(ComponentRecord<UIElementSameTextGroup>& record) {
    using Self = UIElementSameTextGroup;
    record.Fields<&Self::_texts>();
    record.Operations<&Self::SetText>();
}

void UIElementImageTextPair::Set(std::string_view text, Sprite* sprite) {
    SetText(text);
    SetSprite(sprite);
}

void UIElementImageTextPair::SetText(std::string_view text) { Base::SetText(_text, text); }

Tween UIElementImageTextPair::DOTextNumber(int endValue, float duration) {
    // The start is read back from the text, so no number is stored: with "120" shown and an end of
    // 150 it counts from 120 to 150. The text must therefore be a plain integer when this is
    // called.
    return Base::DOTextNumber(*_text, ParseInteger<int>(_text->Text), endValue, duration);
}

void UIElementImageTextPair::Describe(ComponentRecord<UIElementImageTextPair>& record) {
    using Self = UIElementImageTextPair;
    record.Fields<&Self::_image, &Self::_text>();
}

void UIElementButton::OnAwake() {
    // Removing first leaves a single listener even if this runs again, so one click never calls
    // back twice.
    _button->OnClick.RemoveListener(*this, &UIElementButton::HandleOnClick);
    _button->OnClick.AddListener(*this, &UIElementButton::HandleOnClick);
}

void UIElementButton::HandleOnClick() {
    // The callback may put another one in its place.
    if (const auto clicked = OnClicked) clicked();
}

void UIElementButton::SetText(std::string_view text) { TrySetText(_text, text); }

void UIElementButton::SetBGColor(Color color) {
    // Buttons without a background ignore the colour.
    if (_bg) _bg->Color = color;
}

void UIElementButton::Describe(ComponentRecord<UIElementButton>& record) {
    using Self = UIElementButton;
    record.Fields<&Self::_button, &Self::_bg, &Self::_text>();
}

void UIElementIconOwnNeedPresenter::SetAmount(int own, int need) {
    // Having exactly what is needed is enough: 5 of 5 passes, 4 of 5 does not.
    const bool isEnough = own >= need;
    _ownAmountText->Set(own, isEnough);
    SetText(_needAmountText, need);
    // The bool serves as the number of the state, so the controller needs state 0 for too little
    // and state 1 for enough. Widgets without a controller show the amounts alone.
    if (_fsmController) _fsmController->TransitionToState(isEnough);
}

void UIElementIconOwnNeedPresenter::Describe(ComponentRecord<UIElementIconOwnNeedPresenter>& record) {
    using Self = UIElementIconOwnNeedPresenter;
    record.Fields<&Self::_icon, &Self::_ownAmountText, &Self::_needAmountText, &Self::_fsmController>();
}

namespace {
const RegisterComponent<UIElementSameImageGroup> registeredUIElementSameImageGroup;
const RegisterComponent<UIElementSameTextGroup> registeredUIElementSameTextGroup;
const RegisterComponent<UIElementImageTextPair> registeredUIElementImageTextPair;
const RegisterComponent<UIElementButton> registeredUIElementButton;
const RegisterComponent<UIElementIconOwnNeedPresenter> registeredUIElementIconOwnNeedPresenter;
}

}
