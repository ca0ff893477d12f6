/*
 * Passes one active flag on to a list of scene objects, and tells whether all of them have it set.
 */
#include "Base/Scenes/SceneObjectGroup.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Base {

namespace {
const RegisterComponent<SceneObjectGroup> registeredSceneObjectGroup;
}

void SceneObjectGroup::SetActive(bool value) {
    for (const auto& member : _members) member->SetActive(value);
}

bool SceneObjectGroup::IsAllActive() const {
    // An empty group counts as all active.
    return std::ranges::all_of(_members, [](const auto& member) { return member->IsActiveSelf(); });
}

void SceneObjectGroup::Describe(ComponentRecord<SceneObjectGroup>& record) {
    // No method of the class adds members; the record is given the list itself.
    record.Fields<&SceneObjectGroup::_members>();
}

}
