#pragma once

#include "World/Camera/Fwd.h"
#include "World/DayNight/Fwd.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"

namespace Nimb::Game {

// Draws the eye to the middle of the world, by how far the camera is away.
class RoamingModeOverlayEffectApplier : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override { Destroy(_simpleEffect.Get()); }
    static void Describe(ComponentRecord<RoamingModeOverlayEffectApplier>& record);

private:
    Handle<Material> _effectMaterial;
    Curve _strengthCurve;
    CameraArm* _cameraArm = nullptr;
    Handle<SimpleEffectBehaviour> _simpleEffect;
    Owned<Material> _instanceMaterial;
    float _originalStrength = 0;
};

}
