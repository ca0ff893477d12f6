/*
 * Passes the clicks of a button on to whoever has set OnClick, and sets the looks of the tab:
 * text, icon, marks, state and gradient. It does not know whether it is selected; the group
 * decides that and calls the two Internal methods.
 */
#include "Framework/Looks/Selection/UIElementTabButton.h"

#include "Engine/Core/Log.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"

namespace Nimb::Framework {

namespace {

// Lets tabs without a given mark take the same calls as the others.
void SetActiveIfPresent(const Handle<SceneObject>& object, bool isActive) {
    if (object) object->SetActive(isActive);
}

const RegisterComponent<UIElementTabButton> registeredUIElementTabButton;

}

void UIElementTabButton::OnAwake() {
    if (!_button) _button = GetComponent<Button>();
    // Listeners added to the button before this point are dropped, which leaves HandleOnClick as
    // the one listener.
    _button->OnClick.RemoveAllListeners();
    _button->OnClick.AddListener(*this, &UIElementTabButton::HandleOnClick);
}

void UIElementTabButton::HandleOnClick() {
    // The group may put another one in its place meanwhile.
    const auto onClick = OnClick;
    // Calling an empty std::function throws, and a tab that no group has wired has an empty one.
    if (onClick) onClick(Owner());
}

void UIElementTabButton::SetText(const std::string& text) { _text->Text = text; }

// A picture already shown stays until the new one has arrived. If the task yields null, the image
// is hidden.
Task<> UIElementTabButton::SetIconAsync(Task<Sprite*> sprite) {
    if (!_icon) co_return;
    // Without a picture it would be a white spot.
    if (!_icon->Sprite) _icon->SetEnabled(false);
    Sprite* loaded = co_await sprite;
    // The icon may have been destroyed while the picture was loading, so the check before the wait
    // is not enough.
    if (!_icon) co_return;
    _icon->Sprite = loaded;
    _icon->SetEnabled(loaded != nullptr);
}

void UIElementTabButton::SetActiveNew(bool isActive) { SetActiveIfPresent(_new, isActive); }
void UIElementTabButton::SetActiveGreenDot(bool isActive) { SetActiveIfPresent(_greenDot, isActive); }
// With the global flag on, a green dot or a new mark still hides this one; it shows just for
// false, false, true. The other two marks are not touched.
void UIElementTabButton::SetActiveAdvertisementDot(bool greenDot, bool newDot, bool globalAdvertisementDot) {
    SetActiveIfPresent(_advertisementDot, globalAdvertisementDot && !greenDot && !newDot);
}

void UIElementTabButton::TransitionToState(int state) {
    if (_fsm) _fsm->TransitionToState(state);
}

void UIElementTabButton::SetBackgroundGradient(Color first, Color second) {
    // Unlike a missing mark, a missing gradient is reported, and the colours are dropped.
    if (!_backgroundGradient) return Log::Error("[UIElementTabButton] _backgroundGradient가 null입니다.", this);
    _backgroundGradient->FirstColor = first;
    _backgroundGradient->SecondColor = second;
}

void UIElementTabButton::Describe(ComponentRecord<UIElementTabButton>& record) {
    using Self = UIElementTabButton;
    record.Requires<Button>();
    record.Fields<&Self::_button, &Self::_text, &Self::_icon, &Self::_fsm, &Self::_new, &Self::_greenDot,
                  &Self::_advertisementDot, &Self::_backgroundGradient, &Self::_onSelect, &Self::_onDeselect>();
}

}
