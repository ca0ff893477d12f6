/*
 * Runs a talk between the player and a resident, in which a copy speaks while the resident is
 * hidden. Register makes the body known to the interaction manager, and OnInteraction starts
 * InteractAsync, which locks the character controller, spawns the copy, hides the resident and
 * plays the dialogue. Leaving that coroutine undoes these steps. The derived classes decide where
 * the copy looks and how a resident is hidden: a placed one through his scene object, a villager
 * through his entity's components.
 */
#include "Features/VillageLife/Residents/ResidentInteractionBehaviour.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Entities/World.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Model/Events/CharacterControllerLock.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

void ResidentInteractionBehaviour::Register(PerkKey perkKey, IVillageInteractionObjectStateChangeListener& listener) {
    _perkKey = perkKey;
    // Kept so that OnDestroy unregisters from the same manager, and does nothing if Register was
    // not called.
    _registeredWith = _villageInteractionObjectManager;
    _registeredWith->RegisterObject(VillageInteractionObjectType::VillagerPerkPipo, Owner(), this, &listener);
}

void ResidentInteractionBehaviour::OnInteraction(PipoCharacterController& pipo) {
    _talk.Run([this, &pipo] { return InteractAsync(pipo); });
}

// The player comes as a handle because he may disappear while the copy is loading, which is tested
// after that wait.
Task<> ResidentInteractionBehaviour::InteractAsync(Handle<PipoCharacterController> pipo) {
    const Model::CharacterControllerLockScope lock(*_characterControllerLock);
    const CancellationToken token = _life.Token();
    const Transform& place = GetTransform();
    const Handle<SceneObject> copy = co_await IfAlive(
        *this, _randomSituationDialoguePipoSpawner->SpawnAsync(_perkKey, place.Position(), place.Rotation(), token));
    // Locals end in reverse order: hidden brings the resident back, leaving destroys the copy, and
    // the lock is released last. The early return below also destroys the copy this way.
    const Subscription leaving([copy] { Destroy(copy.Get()); });
    if (!pipo) co_return;
    // Those in the streets have walked on meanwhile.
    copy->GetTransform().SetPositionAndRotation(place.Position(), place.Rotation());
    // Measures how far the resident leans. Turning about the vertical leaves it at zero, while a
    // lean of one degree gives a length of about 0.0175 and a square of about 0.0003. That is far
    // above 1e-10, so the copy of a leaning resident does not turn.
    const Vector3 tilt = place.Rotation() * Vector3::Up - Vector3::Up;
    const TalkPose pose{.LookTargetPosition = GetLookTarget(*pipo),
                        .OriginalRotation = place.Rotation(),
                        .IsRotation = tilt.SquaredLength() < 1e-10f};
    // Hidden only now, when the copy stands in his place, so he stays visible while it loads.
    const Subscription hidden = Hide();
    co_await _randomSituationDialoguePipoSpawner->PlayAsync(copy, _perkKey, pose, token);
}

void ResidentInteractionBehaviour::OnDestroy() {
    // Cancels the token that a talk still under way has taken.
    _life.CancelAndDispose();
    // The manager may have dropped the object already, so it is asked before unregistering.
    if (_registeredWith && _registeredWith->IsObjectRegistered(Owner())) _registeredWith->UnregisterObject(Owner());
}

void ResidentInteractionBehaviour::Describe(ComponentRecord<ResidentInteractionBehaviour>& record) {
    using Self = ResidentInteractionBehaviour;
    record.Injects<&Self::_villageInteractionObjectManager, &Self::_randomSituationDialoguePipoSpawner,
                   &Self::_characterControllerLock>();
}

Vector3 PlacedPipoInteractionBehaviour::GetLookTarget(const PipoCharacterController& pipo) const {
    const auto* skeleton = pipo.GetComponent<PipoBaseSkeleton>();
    // Falls back to the player's own position if he has no skeleton or no eye.
    return skeleton && skeleton->Eye ? skeleton->Eye->Position() : pipo.GetTransform().Position();
}

Subscription PlacedPipoInteractionBehaviour::Hide() {
    const Handle<Animator> animator = GetComponent<Animator>();
    // Read while the resident is still active, so the same state can be played when he returns.
    // The 0 for a missing animator is not used, as the animator is tested again there.
    const int state = animator ? animator->CurrentState().ShortNameHash : 0;
    Owner().SetActive(false);
    // Captures handles instead of this, because the resident may be destroyed during the talk.
    return Subscription([resident = Handle(&Owner()), animator, state] {
        if (!resident) return;
        resident->SetActive(true);
        if (animator) animator->Play(state, 0);
    });
}

void PlacedPipoInteractionBehaviour::Describe(ComponentRecord<PlacedPipoInteractionBehaviour>& record) {
    record.Extends<ResidentInteractionBehaviour>();
}

void VillagerPipoInteractionBehaviour::Initialize(World& world, Entity villager, PerkKey perkKey,
                                                  IVillageInteractionObjectStateChangeListener& listener) {
    // World and entity are set before Register, because Hide needs both as soon as somebody can
    // interact with the villager.
    _world = world;
    _villagerGroupEntity = villager;
    Register(perkKey, listener);
}

Vector3 VillagerPipoInteractionBehaviour::GetLookTarget(const PipoCharacterController& pipo) const {
    return pipo.GetTransform().Position();
}

Subscription VillagerPipoInteractionBehaviour::Hide() {
    EntityManager& entities = _world->Entities();
    // The exchange stops the villager and keeps his old speed: from 1.2 the component goes to 0,
    // speed holds 1.2, and the subscription writes 1.2 back.
    const float speed = std::exchange(entities.EditComponent<PedestrianComponent>(_villagerGroupEntity).Speed, 0.0f);
    const RenderMask mask =
        std::exchange(entities.EditComponent<RenderGroup>(_villagerGroupEntity).DefaultMask, RenderMask::Culled);
    return Subscription([world = _world, villager = _villagerGroupEntity, speed, mask] {
        // The villager or his whole world may have gone during the talk, and then there is nothing
        // to restore.
        if (!world || !world->Entities().Exists(villager)) return;
        world->Entities().EditComponent<PedestrianComponent>(villager).Speed = speed;
        // Others may have shown or hidden him meanwhile.
        auto& group = world->Entities().EditComponent<RenderGroup>(villager);
        // Culled means that the mask is still the one set by Hide; another value was set during
        // the talk and is kept.
        if (group.DefaultMask == RenderMask::Culled) group.DefaultMask = mask;
    });
}

void VillagerPipoInteractionBehaviour::Describe(ComponentRecord<VillagerPipoInteractionBehaviour>& record) {
    record.Extends<ResidentInteractionBehaviour>();
}

}
