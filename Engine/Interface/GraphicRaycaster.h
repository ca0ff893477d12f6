#pragma once

#include "Engine/Input/Raycaster.h"
#include "Engine/Interface/Fwd.h"

namespace Nimb::Engine {

// Lets fingers reach the graphics of the canvas on its object.
class GraphicRaycaster : public Raycaster {
public:
    void Raycast(Vector2 position, std::vector<RaycastResult>& hits) override;
    Camera* EventCamera() const override;
    static void Describe(ComponentRecord<GraphicRaycaster>& record);
};

}
