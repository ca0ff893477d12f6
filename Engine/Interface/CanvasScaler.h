#pragma once

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Keeps the interface equally large on all screens: the canvas is never smaller than the reference resolution, and
// larger on one axis where the screen has another shape.
class CanvasScaler : public Component {
public:
    Vector2 ReferenceResolution{1920, 1080};

    // Pixels per unit of the canvas.
    float ScaleFactorFor(Vector2 screen) const;
    static void Describe(ComponentRecord<CanvasScaler>& record);
};

}
