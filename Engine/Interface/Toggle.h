#pragma once

#include "Engine/Interface/Selectable.h"
#include "Engine/Interface/ValueEvent.h"

namespace Nimb::Engine {

// Is on or off, and changes when it is tapped.
class Toggle : public Selectable, public IPointerClickHandler {
public:
    // Its object is shown while the toggle is on.
    Handle<Graphic> Mark;
    ValueEvent<bool> OnValueChanged;

    bool IsOn() const { return _isOn; }
    void SetIsOn(bool isOn);
    void SetIsOnWithoutNotify(bool isOn);
    ToggleGroup* Group() const;
    void SetGroup(ToggleGroup* group);

    void OnPointerClick(PointerEventData& data) override;
    void OnEnable() override;
    static void Describe(ComponentRecord<Toggle>& record);

private:
    friend class ToggleGroup;
    enum class Notify { Yes, No };
    void Set(bool isOn, Notify notify);
    void ShowMark();

    bool _isOn = false;
    Handle<ToggleGroup> _group;
};

// Keeps at most one of its toggles on, hidden ones included.
class ToggleGroup : public Component {
public:
    // The one that is on may be tapped off.
    bool AllowSwitchOff = false;

    void SetAllTogglesOff();
    // Null when all are off.
    Toggle* ActiveToggle() const;
    static void Describe(ComponentRecord<ToggleGroup>& record);

private:
    friend class Toggle;
    std::vector<Handle<Toggle>> _toggles;
};

}
