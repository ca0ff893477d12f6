#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "World/Graphics/Fwd.h"

namespace Nimb::Game {

// Cuts the pictures behind the globe to the shape of its camera's view.
class CameraPropertiesUpdater : public Component, public ICameraCallbacks {
public:
    // Scale, then offset.
    static Vector4 CalculateBackgroundScaleOffset(float aspect);
    void OnPreCull() override;
};

// Lets lamps glow and colours fade in scenes that no time of day lights.
class GlobalGraphicsPropertySetter : public Component {
public:
    void OnUpdate() override;
    static void Describe(ComponentRecord<GlobalGraphicsPropertySetter>& record);

private:
    float _globalEmission = 0;
    float _globalGrayscale = 0;
    // Either is enough.
    bool _updateOnEveryFrame = false;
    bool _updateOnEditMode = false;
};

}
