#pragma once

#include <vector>

#include "Engine/Input/PointerHandlers.h"

namespace Nimb::Engine {

// Turns fingers, mouse and wheel into events of scene objects. The newest one that is enabled does so; without one, no
// object hears of them.
class EventSystem : public Component {
public:
    // Null when there is none.
    static EventSystem* Current();

    void OnEnable() override;
    void OnDisable() override;

    // How far a finger may move before that counts as a drag.
    int PixelDragThreshold = 10;

    // What the keyboard speaks to. Null when there is none.
    SceneObject* SelectedObject() const { return _selected.Get(); }
    void Select(SceneObject* object);

    // Everything under the position, front to back.
    std::vector<RaycastResult> RaycastAll(Vector2 position) const;

private:
    Handle<SceneObject> _selected;
};

}
