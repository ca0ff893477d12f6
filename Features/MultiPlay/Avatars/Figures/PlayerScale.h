#pragma once

#include "Engine/Core/Curve.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

// Lets a character grow and shrink. It sleeps in between.
class PlayerScale : public Component {
public:
    // From the size that he has reached by now.
    void ChangeTo(int percent);
    void SetAtOnce(int percent);

    void OnUpdate() override;
    static void Describe(ComponentRecord<PlayerScale>& record);

private:
    Curve _scaleUpCurve, _scaleDownCurve;
    // In seconds.
    float _animationDuration = 1;
    Vector3 _start, _target;
    float _elapsed = 0;
};

}
