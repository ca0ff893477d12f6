#include "Engine/Interface/CanvasGroup.h"

#include "Engine/Objects/RectTransform.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<CanvasGroup> registeredCanvasGroup;
}

void CanvasGroup::ApplyTo(CanvasState& state) {
    state.Alpha = Alpha * (IgnoreParentGroups ? 1 : state.Alpha);
    state.BlocksRaycasts = BlocksRaycasts && (IgnoreParentGroups || state.BlocksRaycasts);
}

bool CanvasGroup::IsInteractable(const SceneObject& object) {
    for (const Transform* at = &object.GetTransform(); at; at = at->Parent()) {
        const auto* group = at->GetComponent<CanvasGroup>();
        if (!group || !group->IsEnabled()) continue;
        if (!group->Interactable) return false;
        if (group->IgnoreParentGroups) return true;
    }
    return true;
}

void CanvasGroup::Describe(ComponentRecord<CanvasGroup>& record) {
    record.Requires<RectTransform>();
    record.Field<&CanvasGroup::Alpha>();
    record.Field<&CanvasGroup::Interactable>();
    record.Field<&CanvasGroup::BlocksRaycasts>();
    record.Field<&CanvasGroup::IgnoreParentGroups>();
}

}
