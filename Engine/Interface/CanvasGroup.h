#pragma once

#include "Engine/Interface/CanvasPart.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Fades, disables or opens to the touch all that stands below its object.
class CanvasGroup : public Component, public ICanvasPart {
public:
    float Alpha = 1;
    // Off, no control below reacts.
    bool Interactable = true;
    // Off, fingers reach what lies behind.
    bool BlocksRaycasts = true;
    // On, the groups above do not matter.
    bool IgnoreParentGroups = false;

    void ApplyTo(CanvasState& state) override;
    // Whether all groups at and above the object let controls react.
    static bool IsInteractable(const SceneObject& object);
    static void Describe(ComponentRecord<CanvasGroup>& record);
};

}
