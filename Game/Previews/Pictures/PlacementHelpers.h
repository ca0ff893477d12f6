#pragma once

#include "Engine/Objects/RectTransform.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Leaves its parent as soon as it is there, and keeps its local values.
class DetachOnCreateBehaviour : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<DetachOnCreateBehaviour>& record);

private:
    // Its own unless it is given another one.
    Handle<Transform> _transform;
};

// Fits screens that were laid out for a canvas 16/9 times as large into the present one.
class LegacyAspectModifier : public Component {
public:
    static void Adjust(RectTransform& trans);
    void Adjust();
    void OnStart() override { Adjust(); }
    static void Describe(ComponentRecord<LegacyAspectModifier>&) {}
};

class LegacyScaledPopup : public Component {
public:
    void Adjust();
    static void Describe(ComponentRecord<LegacyScaledPopup>& record);
};

}
