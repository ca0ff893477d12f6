#pragma once

#include "Engine/Core/Curve.h"
#include "Engine/Objects/Component.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// Grows as the camera goes away, so that it can be read from everywhere.
class UIZoomScalePresenter : public Component {
public:
    void OnEnable() override { OnLateUpdate(); }
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIZoomScalePresenter>& record);

private:
    Handle<Transform> _target;
    // By the distance as a part of the greatest one.
    Curve _scaleCurve;
    const CameraArm* _cameraArm = nullptr;
    const RoamingModeCameraHandlerProvider* _cameraHandlerProvider = nullptr;
};

}
