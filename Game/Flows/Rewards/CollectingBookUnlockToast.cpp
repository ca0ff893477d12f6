/*
 * Stands in for a registered scene object while enabled: it moves to that object's position and
 * adds a modification that deactivates it, then removes the modification when disabled. Both sides
 * use the same id, and _initialized ties each removal to an earlier addition.
 */
#include "Game/Flows/Rewards/CollectingBookUnlockToast.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/System/SceneObjects/SceneObjectModder.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"

namespace Nimb::Game {

using Framework::SceneObjectModType;

void CollectingBookUnlockToast::DestroySelf() { Destroy(&Owner()); }

void CollectingBookUnlockToast::OnEnable() {
    const SceneObject* book = _sceneObjectRegistry->TryGet(_collectingBookId);
    // The flag stays false here, so the OnDisable that follows removes nothing.
    if (!book) return DestroySelf();
    _initialized = true;
    GetTransform().SetPosition(book->GetTransform().Position());
    _sceneObjectModder->Add(_collectingBookId, {SceneObjectModType::Deactivate});
}

void CollectingBookUnlockToast::OnDisable() {
    // Clearing the flag while reading it lets a later OnEnable start afresh.
    if (std::exchange(_initialized, false)) {
        _sceneObjectModder->Remove(_collectingBookId, SceneObjectModType::Deactivate);
    }
}

void CollectingBookUnlockToast::Describe(ComponentRecord<CollectingBookUnlockToast>& record) {
    using Self = CollectingBookUnlockToast;
    record.Fields<&Self::_collectingBookId>();
    record.Operations<&Self::DestroySelf>();
    record.Injects<&Self::_sceneObjectRegistry, &Self::_sceneObjectModder>();
}

namespace {
const RegisterComponent<CollectingBookUnlockToast> registeredCollectingBookUnlockToast;
}

}
