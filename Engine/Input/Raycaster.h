#pragma once

#include <vector>

#include "Engine/Input/Fwd.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Something that a raycaster found under a screen position.
struct RaycastResult {
    Handle<SceneObject> Target;
    Handle<Raycaster> Source;
    // The higher ones are in front: by sorting order first, then by depth. Within one depth it is the object that
    // stands later in the tree.
    int SortingOrder = 0;
    int Depth = 0;

    explicit operator bool() const { return static_cast<bool>(Target); }
};

// Knows what lies under a screen position. The event system asks all that are active and enabled.
class Raycaster : public Component {
public:
    // Adds all that takes part in raycasts, front to back. In pixels, (0, 0) being the lower left corner.
    virtual void Raycast(Vector2 position, std::vector<RaycastResult>& hits) = 0;
    // What its objects are drawn by. Null when they lie directly on the screen.
    virtual Camera* EventCamera() const = 0;

    // Classes that override these call them as well.
    void OnEnable() override;
    void OnDisable() override;

    // What all active and enabled ones find, front to back.
    static std::vector<RaycastResult> RaycastAll(Vector2 position);
};

}
