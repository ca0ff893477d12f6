/*
 * Hands opacity and touch blocking down a canvas one object at a time, while whether controls
 * react is found by climbing the tree on demand.
 */
#include "Engine/Interface/CanvasGroup.h"

#include "Engine/Objects/RectTransform.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<CanvasGroup> registeredCanvasGroup;
}

void CanvasGroup::ApplyTo(CanvasState& state) {
    // A group at 0.5 under a state of 0.5 gives 0.25, or 0.5 when it ignores the groups above.
    state.Alpha = Alpha * (IgnoreParentGroups ? 1 : state.Alpha);
    state.BlocksRaycasts = BlocksRaycasts && (IgnoreParentGroups || state.BlocksRaycasts);
}

bool CanvasGroup::IsInteractable(const SceneObject& object) {
    for (const Transform* at = &object.GetTransform(); at; at = at->Parent()) {
        const auto* group = at->GetComponent<CanvasGroup>();
        // A disabled group counts as absent, so its IgnoreParentGroups does not end the climb
        // either.
        if (!group || !group->IsEnabled()) continue;
        if (!group->Interactable) return false;
        if (group->IgnoreParentGroups) return true;
    }
    return true;
}

void CanvasGroup::Describe(ComponentRecord<CanvasGroup>& record) {
    using Self = CanvasGroup;
    record.Requires<RectTransform>();
    record.Fields<&Self::Alpha, &Self::Interactable, &Self::BlocksRaycasts, &Self::IgnoreParentGroups>();
}

}
