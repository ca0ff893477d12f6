/*
 * Destroys scene objects or moves them in the hierarchy from lifecycle hooks, on awake, start or
 * destruction, or when disposed.
 */
#include "Base/Scenes/Endings.h"

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Base {

namespace {
const RegisterComponent<DestroySceneObjectOnDestroy> registeredDestroySceneObjectOnDestroy;
const RegisterComponent<SelfDestroy> registeredSelfDestroy;
const RegisterComponent<ParentChanger> registeredParentChanger;
const RegisterComponent<ParentDetacher> registeredParentDetacher;
}

void DestroySceneObjectOnDestroy::OnDestroy() { Destroy(_target.Get()); }

void DestroySceneObjectOnDestroy::Describe(ComponentRecord<DestroySceneObjectOnDestroy>& record) {
    record.Fields<&DestroySceneObjectOnDestroy::_target>();
}

void SelfDestroy::DestroySelf(float seconds) { Destroy(&Owner(), seconds); }

void SelfDestroy::Describe(ComponentRecord<SelfDestroy>& record) { record.Fields<&SelfDestroy::_destroyDelay>(); }

void ParentChanger::OnAwake() {
    // Without a new parent the handle gives null, and the object becomes a root, as with
    // ParentDetacher.
    GetTransform().SetParent(_newParent.Get());
    // Removes just this component, whose work is done; the object stays.
    Destroy(this);
}

void ParentChanger::Describe(ComponentRecord<ParentChanger>& record) { record.Fields<&ParentChanger::_newParent>(); }

void ParentDetacher::OnStart() { GetTransform().SetParent(nullptr); }
void ParentDetacher::Dispose() {
    // The object may already have been destroyed, for example with its scene, before Dispose is
    // called.
    if (IsAlive()) Destroy(&Owner());
}

}
