/*
 * Invokes OnClick for a left click or a direct call of Click, but only while the button is active,
 * enabled and interactable.
 */
#include "Engine/Interface/Button.h"

#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<Button> registeredButton;
}

void Button::Click() {
    if (IsActiveAndEnabled() && IsInteractable()) OnClick.Invoke();
}

void Button::OnPointerClick(PointerEventData& data) {
    if (data.Button == PointerButton::Left) Click();
}

void Button::Describe(ComponentRecord<Button>& record) {
    record.Extends<Selectable>();
    record.Fields<&Button::OnClick>();
}

}
