#pragma once

#include "Engine/Core/Vector.h"
#include "Engine/Objects/Component.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// The pivot of a preview's camera, which hangs below it and looks at it.
class SimpleCameraTransform : public Component {
public:
    // To the sides it goes all around, up and down only as far as the view makes sense.
    void RelativeMove(Vector2 delta);
    // The height is above the pivot.
    void SetPosition(float distance, float height);
    void HorizontalMove(float delta, float min, float max);

    static void Describe(ComponentRecord<SimpleCameraTransform>& record);

private:
    Handle<Transform> _cameraTransform;
    // All in degrees, the velocities for each unit of a move.
    Vector2 _pitchRange{10, 70};
    float _cameraRotateVelocity = 0.5f;
    float _cameraTiltVelocity = 0.25f;
};

}
