/*
 * Declares the switch that takes people and vehicles out of the view and reports each change
 * through an event.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Showcase/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

// Clears the streets for a picture.
class UIActiveVehicleAndPipoToggleBehaviour : public Component {
public:
    void HandleClickToggle();
    // Applies the mask and raises OnToggled, but leaves _isOn alone; HandleClickToggle changes
    // that flag first.
    void SetActive(bool isActive);
    bool IsOn() const { return _isOn; }
    Event<bool> OnToggled;

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIActiveVehicleAndPipoToggleBehaviour>& record);

private:
    // Its states: cleared, and as always.
    Handle<Framework::SimpleFSMController> _fsmController;
    Named<ElementMaskManager, "WorldRoaming"> _elementMaskManager;
    // Begins as true because no override is set yet.
    bool _isOn = true;
};

}
