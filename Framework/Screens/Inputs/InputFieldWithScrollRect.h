/*
 * Declares a text field that grows with its text inside a scroll view, and an action that pastes
 * into a field.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/ScrollRect.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// A long text in a scroll view, which follows the caret. Drags scroll in place of selecting.
class InputFieldWithScrollRect : public InputField {
public:
    float PreferredSize(Axis axis) const override;
    void OnInitializePotentialDrag(PointerEventData& data) override;
    void OnBeginDrag(PointerEventData& data) override;
    void OnAwake() override;
    static void Describe(ComponentRecord<InputFieldWithScrollRect>& record);

private:
    void HandleValueChanged(std::string);

    // May be unset; the field then neither scrolls to the caret nor passes drags on.
    Handle<ScrollRect> _scrollRect;
    // Added to the preferred height of the text, also when it is empty.
    float _heightOffset = 50;
};

class PasteInputFieldTextActionBehaviour : public ActionBehaviour {
public:
    // The type is qualified because the member bears the same name.
    Handle<Engine::InputField> InputField;

    void Execute() override;
    static void Describe(ComponentRecord<PasteInputFieldTextActionBehaviour>& record);
};

}
