/*
 * Takes the first child of a container as its panel, and gives null for a container that is empty.
 */
#include "Framework/Screens/Panels/PanelContainer.h"

#include "Framework/Screens/Panels/PanelContext.h"

namespace Nimb::Framework {

SceneObject* PanelContainer::Panel() const {
    return GetTransform().ChildCount() > 0 ? &GetTransform().GetChild(0).Owner() : nullptr;
}

PanelContext* PanelContainer::Context() const {
    const SceneObject* panel = Panel();
    auto* behaviour = panel ? panel->GetComponent<PanelContextBehaviour>() : nullptr;
    return behaviour ? &behaviour->Context : nullptr;
}

void PanelContainer::MarkRemovedAndDestroy() {
    // The object is still there for the rest of the frame, so the state tells others that it no
    // longer counts.
    State = PanelState::Removed;
    Owner().Name = "Removed";
    Destroy(&Owner());
}

}
