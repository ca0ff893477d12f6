#pragma once

#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

namespace LetterBoxFOVPass {

// Narrow screens see farther up and down, so that they see as much from side to side as one of 16 to 9.
float CalcFOV(float baseFieldOfView);
float CalcFOV(float baseFieldOfView, float aspect);

}

// Does so to the field of view that its camera was given.
class LetterBoxFOVBehaviour : public Component {
public:
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<LetterBoxFOVBehaviour>& record);

private:
    Handle<Camera> _camera;
    // The result must not be widened again in the next frame.
    float _base = 0;
    float _widened = 0;
};

}
