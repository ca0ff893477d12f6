#pragma once

#include "Engine/Interface/Selectable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// Two buttons that tilt the camera for as long as they are held.
class UICameraTiltButtonPresenter : public Component {
public:
    void SetTilt(float delta) const;

    void OnUpdate() override;
    static void Describe(ComponentRecord<UICameraTiltButtonPresenter>& record);

private:
    Handle<Selectable> _upButton, _downButton;
    // In degrees, and in degrees a second.
    float _minimumTilt = 20, _maximumTilt = 80, _deltaTilt = 10;
    CameraOwnership* _cameraOwnership = nullptr;
};

}
