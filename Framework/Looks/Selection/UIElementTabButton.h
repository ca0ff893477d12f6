#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Button.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {

// One tab of a group. All of its parts but the button may be missing.
class UIElementTabButton : public Component {
public:
    // Set by the group.
    std::function<void(SceneObject& tab)> OnClick;

    void SetText(const std::string& text);
    Task<> SetIconAsync(Task<Sprite*> sprite);
    void SetActiveNew(bool isActive);
    void SetActiveGreenDot(bool isActive);
    // Gives way to the other two marks.
    void SetActiveAdvertisementDot(bool greenDot, bool newDot, bool globalAdvertisementDot);
    void TransitionToState(int state);
    void SetBackgroundGradient(Color first, Color second);

    // Called by the group.
    void Internal_Select() { _onSelect.Invoke(); }
    void Internal_Deselect() { _onDeselect.Invoke(); }

    void OnAwake() override;
    static void Describe(ComponentRecord<UIElementTabButton>& record);

private:
    friend class TabBuilder;

    void HandleOnClick();

    Handle<Button> _button;
    Handle<UIText> _text;
    Handle<UIImage> _icon;
    Handle<SimpleFSMController> _fsm;
    Handle<SceneObject> _new;
    Handle<SceneObject> _greenDot;
    Handle<SceneObject> _advertisementDot;
    Handle<GradientEffect> _backgroundGradient;
    EventList _onSelect;
    EventList _onDeselect;
};

}
