#pragma once

#include <vector>

#include "Framework/Pins/PinGroupHandler.h"

namespace Nimb::Framework {

// Knows the pin groups over the world, and shows those that are switched on and suit the camera.
class PinGroupRegistry : public Object {
public:
    PinGroupRegistry(const PinVisibilityConfigTable& config, PinActivationUpdateManager& bubbles)
        : _config(config), _bubbles(bubbles) {}

    // The group stays hidden until its key is on.
    void Register(SceneObject& root, PinGroupKey key);
    void Unregister(SceneObject& root);

    void Activate(PinGroupKey key);
    void Deactivate(PinGroupKey key);

    enum class ZoomLevel { Same, Changed };
    // A group that is on is measured against the camera when it is new or the zoom level changes, so that nothing
    // flickers at a border.
    void Update(float cameraDistance, ZoomLevel zoomLevel, float deltaTime);

private:
    enum class Stage { Off, SwitchedOn, On };
    struct Entry {
        PinGroupHandler Handler;
        PinGroupRegistry::Stage Stage;
    };

    // A village that is left takes its pins with it.
    void ForgetLost();

    const PinVisibilityConfigTable& _config;
    PinActivationUpdateManager& _bubbles;
    std::vector<Entry> _groups;
    PinGroupKey _activatedPinGroupKeys{};
};

}
