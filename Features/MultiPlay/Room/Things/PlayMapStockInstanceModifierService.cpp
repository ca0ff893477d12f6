/*
 * Applies a modifier to a thing, or takes it back. ApplyModifier first asks FindModifier for the
 * component that marks the modifier as present and does nothing when there is one; RemoveModifier
 * destroys that same component, and its end undoes the change. Hiding has no such component and is
 * switched directly on the scene object. The two mutes wait until the thing has its looks,
 * remember what they switched, and switch only that back when they are destroyed.
 */
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceModifierService.h"

#include "Base/Scenes/Endings.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Physics/Collider.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/PipoControl/Triggers/PipoBlockTriggers.h"

namespace Nimb::Game {

namespace {

// Areas of the scale 1 are as large.
constexpr float areaSize = 8;

// A hollow box with walls of a metre. It stays where it is when the area moves.
void WallIn(Transform& instanceRoot, SceneObject& area) {
    const Transform& place = area.GetTransform();
    SceneObject& blocker = SceneObject::Create("Modifier", &instanceRoot);
    blocker.Layer = StockInstanceAreaBlockerLayer;
    // Position and rotation are copied as local values, so they fit only when instanceRoot is also
    // the parent of the area.
    blocker.GetTransform().SetLocalPosition(place.LocalPosition());
    blocker.GetTransform().SetLocalRotation(place.LocalRotation());
    // The scale goes into the sizes of the walls and not into the blocker's transform, which would
    // stretch their thickness too. A scale of (2, 1, 1) gives x = 16, y = 8, z = 8: the ceiling is
    // centred at height 8, the floor at 0, and the side walls at x = 8 and x = -8, at height 4.
    const auto [x, y, z] = place.LocalScale() * areaSize;
    const std::pair<Vector3, Vector3> walls[] = {{{0, y, 0}, {x, 1, z}},         {{0, 0, 0}, {x, 1, z}},
                                                 {{x / 2, y / 2, 0}, {1, y, z}}, {{-x / 2, y / 2, 0}, {1, y, z}},
                                                 {{0, y / 2, z / 2}, {x, y, 1}}, {{0, y / 2, -z / 2}, {x, y, 1}}};
    for (const auto& [center, size] : walls) {
        auto& wall = blocker.AddComponent<BoxCollider>();
        wall.SetCenter(center);
        wall.SetSize(size);
    }
    // Besides tying the blocker to the area, this component is the mark by which FindModifier
    // knows that the walls are there.
    area.AddComponent<DestroySceneObjectOnDestroy>().SetTarget(&blocker);
}

// What goes with the modifier. Null when nothing does.
Component* FindModifier(const SceneObject& thing, StockInstanceModifierType type) {
    switch (type) {
        case StockInstanceModifierType::CreateCollider: return thing.GetComponent<DestroySceneObjectOnDestroy>();
        case StockInstanceModifierType::MutePropInteraction: return thing.GetComponent<MuteBlockTriggerBehaviour>();
        case StockInstanceModifierType::MutePropCollision: return thing.GetComponent<MutePropCollisionBehaviour>();
        case StockInstanceModifierType::DeactivateInstance:
        case StockInstanceModifierType::SetupPropInteraction: return nullptr;
    }
    // ApplyModifier has no fallback after its own switch and relies on this throw for values
    // outside the enum.
    throw ArgumentOutOfRangeException("modifier");
}

}

void PlayMapStockInstanceModifierService::ApplyModifier(Transform& instanceRoot, StockInstance& instance,
                                                        StockInstanceModifierType type) {
    SceneObject& thing = instance.Owner();
    // DeactivateInstance and SetupPropInteraction give null here and run again each time. Hiding
    // twice changes nothing, and LetUse checks for itself.
    if (FindModifier(thing, type)) return;
    switch (type) {
        case StockInstanceModifierType::CreateCollider: return WallIn(instanceRoot, thing);
        case StockInstanceModifierType::DeactivateInstance: return thing.SetActive(false);
        case StockInstanceModifierType::MutePropInteraction: thing.AddComponent<MuteBlockTriggerBehaviour>(); return;
        case StockInstanceModifierType::MutePropCollision: thing.AddComponent<MutePropCollisionBehaviour>(); return;
        case StockInstanceModifierType::SetupPropInteraction: return LetUse(thing);
    }
}

// At once, or it would undo what is done to the thing later in the frame.
void PlayMapStockInstanceModifierService::RemoveModifier(StockInstance& instance, StockInstanceModifierType type) {
    // A mark that was still there would also make a later ApplyModifier of the same type return
    // early.
    DestroyImmediate(FindModifier(instance.Owner(), type));
    if (type == StockInstanceModifierType::DeactivateInstance) instance.Owner().SetActive(true);
}

// One that has a button keeps it.
void PlayMapStockInstanceModifierService::LetUse(SceneObject& thing) {
    if (thing.GetComponent<PipoInteractionButtonTriggerBehaviour>()) return;
    InstantiateComponent2<PipoInteractionButtonTriggerBehaviour>(_container, thing);
}

void StockInstanceMute::OnAwake() {
    // Needs a StockInstance on the same object. Before its looks are complete, the triggers and
    // colliders to be muted may not exist yet.
    auto& instance = *GetComponent<StockInstance>();
    if (instance.IsInitialized()) return Mute();
    instance.OnInitializeComplete.Add(*this, &StockInstanceMute::Mute);
}

void MuteBlockTriggerBehaviour::Mute() {
    for (auto* trigger : Owner().GetComponentsInChildren<PipoBlockTriggerBehaviour>(Inactive::Included)) {
        // One that was off before is not remembered, or Unmute would switch on what this never
        // switched off.
        if (!trigger->IsEnabled()) continue;
        trigger->SetEnabled(false);
        _triggerBehaviours.emplace_back(trigger);
    }
}

void MuteBlockTriggerBehaviour::Unmute() {
    for (const Handle<PipoBlockTriggerBehaviour>& trigger : _triggerBehaviours) {
        // A trigger may have been destroyed since it was muted.
        if (trigger) trigger->SetEnabled(true);
    }
}

void MutePropCollisionBehaviour::Mute() {
    for (auto* collider : Owner().GetComponentsInChildren<Collider>(Inactive::Included)) {
        // Makes the collider a trigger and tests what it was before. Of three colliders with one
        // trigger among them, two are remembered, and Unmute leaves the third a trigger.
        if (std::exchange(collider->IsTrigger, true)) continue;
        _colliders.emplace_back(collider);
    }
}

void MutePropCollisionBehaviour::Unmute() {
    for (const Handle<Collider>& collider : _colliders) {
        if (collider) collider->IsTrigger = false;
    }
}

}
