/*
 * Two systems put an interaction bubble and a behaviour on the bodies of residents and take them
 * off when the systems are destroyed. Each marks the entities it has handled with a tag of its
 * own, and its queries tell new entities from handled ones by that tag. The installer creates both
 * systems through the container, adds them to the roaming world and destroys them in Dispose.
 */
#include "Features/VillageLife/Residents/PipoInteractionSystems.h"

#include "Engine/Objects/Templates.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"
#include "Features/VillageLife/Residents/ResidentInteractionBehaviour.h"
#include "World/Core/Components/PlacedPipos.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Core/RoamingSystems.h"

namespace Nimb::Game {

namespace {

// These tags hold no data. Their presence alone keeps an entity out of _notAdded, so it is not
// equipped again at the next update.
struct PlacedPipoWithInteractionComponent {};
struct VillagerPipoWithInteractionComponent {};

// The bubble is made first because it is the last argument of the behaviour's Initialize. For a
// placed pipo the call becomes Initialize(perkKey, bubble), for a villager Initialize(world,
// villager, perkKey, bubble).
template <class Behaviour, class... Values>
void Equip(Container& container, SceneObject& body, Values&&... values) {
    auto& bubble = InstantiateComponent2<VillagerDirectInteractionBubbleBehaviour>(container, body);
    bubble.SetInteractableObj(body);
    InstantiateComponent2<Behaviour>(container, body).Initialize(std::forward<Values>(values)..., bubble);
}

template <class Behaviour>
void Unequip(SceneObject& body) {
    // The behaviour goes before the bubble, since it registered the body with that bubble as
    // listener.
    Destroy(body.GetComponent<Behaviour>());
    Destroy(body.GetComponent<VillagerDirectInteractionBubbleBehaviour>());
}

}

void PlacedPipoInteractionSystem::OnCreate() {
    _notAdded = Query(With<const Transform, const PlacedPipoComponent>().Without<PlacedPipoWithInteractionComponent>());
    _added = Query(With<const Transform, const PlacedPipoComponent, const PlacedPipoWithInteractionComponent>());
    // Finds tagged entities that have lost their Transform. Taking the tag off makes them new
    // again for _notAdded once they have another.
    _withoutBody = Query(With<const PlacedPipoWithInteractionComponent>().Without<Transform>());
}

void PlacedPipoInteractionSystem::OnUpdate() {
    // Whoever was too far away gets another body when the player comes back.
    Entities().RemoveComponent<PlacedPipoWithInteractionComponent>(_withoutBody);
    // A snapshot, so the entities visited in the loop are the same ones that get the tag below,
    // although tagging changes what the query matches.
    const NativeArray<Entity> pipos = _notAdded.ToEntities();
    for (const Entity pipo : pipos) {
        const Handle<Transform> body = Entities().GetComponent<Transform>(pipo);
        const PerkKey perkKey = Entities().GetComponent<PlacedPipoComponent>(pipo).Appearance;
        // An entity whose handle is empty gets no behaviour but is tagged all the same, and is
        // tried again only after its Transform has been removed and added anew.
        if (body) Equip<PlacedPipoInteractionBehaviour>(_container, body->Owner(), perkKey);
    }
    Entities().AddComponent<PlacedPipoWithInteractionComponent>(pipos.Span());
}

void PlacedPipoInteractionSystem::OnDestroy() {
    for (const Entity pipo : _added.ToEntities()) {
        const Handle<Transform> body = Entities().GetComponent<Transform>(pipo);
        if (!body) continue;
        Unequip<PlacedPipoInteractionBehaviour>(body->Owner());
        Entities().GetComponent<PlacedPipoComponent>(pipo).Placement.Place(*body);
    }
    Entities().RemoveComponent<PlacedPipoWithInteractionComponent>(_added);
}

void VillagerPipoInteractionSystem::OnCreate() {
    // The detail component is required because it leads to the entity that has the body.
    _notAdded = Query(With<const PipoVillagerComponent, const VillagerWithDetailComponent>()
                          .Without<VillagerPipoWithInteractionComponent>());
    // Does not ask for the detail component, so a villager who has lost it still gets his tag
    // removed.
    _added = Query(With<const PipoVillagerComponent, const VillagerPipoWithInteractionComponent>());
}

// A villager's body hangs on another entity, the Hybrid of his detail component. The result is
// null if the detail is missing, that entity no longer exists or its Transform handle is empty,
// and callers then skip the body.
SceneObject* VillagerPipoInteractionSystem::FindBody(Entity villager) const {
    const auto* detail = Entities().TryGetComponent<VillagerWithDetailComponent>(villager);
    if (!detail || !Entities().Exists(detail->Hybrid)) return nullptr;
    const Handle<Transform> body = Entities().GetComponent<Transform>(detail->Hybrid);
    return body ? &body->Owner() : nullptr;
}

void VillagerPipoInteractionSystem::OnUpdate() {
    const NativeArray<Entity> villagers = _notAdded.ToEntities();
    for (const Entity villager : villagers) {
        const PerkKey perkKey = Entities().GetComponent<PipoVillagerComponent>(villager).PerkKey;
        if (SceneObject* body = FindBody(villager))
            Equip<VillagerPipoInteractionBehaviour>(_container, *body, GetWorld(), villager, perkKey);
    }
    Entities().AddComponent<VillagerPipoWithInteractionComponent>(villagers.Span());
}

void VillagerPipoInteractionSystem::OnDestroy() {
    for (const Entity villager : _added.ToEntities()) {
        if (SceneObject* body = FindBody(villager)) Unequip<VillagerPipoInteractionBehaviour>(*body);
    }
    Entities().RemoveComponent<VillagerPipoWithInteractionComponent>(_added);
}

// Braced initializers run from left to right, so the system for placed pipos is added before the
// one for villagers.
PipoInteractionSystemInstaller::PipoInteractionSystemInstaller(Container& container, Named<World, "WorldRoaming"> world)
    : _world(*world),
      _systems{RoamingSystems::AddTo(*world, container.Instantiate<PlacedPipoInteractionSystem>()),
               RoamingSystems::AddTo(*world, container.Instantiate<VillagerPipoInteractionSystem>())} {}

void PipoInteractionSystemInstaller::Dispose() {
    // The world may be gone before the installer, and then there is nothing to remove the systems
    // from.
    if (!_world || !_world->IsCreated()) return;
    // The list is emptied before the loop starts, so a second Dispose finds no systems to destroy.
    for (const Handle<ComponentSystem>& system : std::exchange(_systems, {})) {
        if (system) _world->DestroySystem(*system);
    }
}

namespace {

const RegisterPipoControlPart residents("Residents", [](Container& container) {
    container.BindSingle<RandomSituationDialoguePipoSpawner>();
    // Eager because the installer does its work in the constructor and should not wait until
    // somebody asks for it.
    container.BindInterfacesSingle<PipoInteractionSystemInstaller>().Eager();
});

}

}
