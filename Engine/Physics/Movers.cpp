/*
 * Runs the physics step. Kinematic bodies take their new positions first, then contacts are
 * searched around everything that moves and compared with those of the step before, which
 * _touching has kept. Pairs that are gone are told as exits and new ones as enters, so a lasting
 * contact is told once. Handles are checked again before each call, because listeners may destroy
 * what a pair refers to.
 */
#include "Engine/Physics/Movers.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/KinematicBody.h"
#include "Engine/Physics/Queries.h"

namespace Nimb::Engine {

namespace {

bool IsCharacter(const Collider& collider) { return dynamic_cast<const CharacterMotor*>(&collider) != nullptr; }

}

Movers& Movers::Instance() {
    // Never destroyed: components of other statics may outlive it.
    static auto* movers = new Movers();
    return *movers;
}

void Movers::Step() {
    for (KinematicBody* body : std::vector(_bodies)) body->Step();
    const Pairs before = std::exchange(_touching, FindPairs());
    // Both loops read local copies, so that nothing a listener brings about in _touching can upset
    // them.
    const Pairs now = _touching;
    for (const Pair& pair : before) {
        if (!Contains(now, pair)) TellExit(pair);
    }
    for (const Pair& pair : now) {
        if (!Contains(before, pair)) TellEnter(pair);
    }
}

std::vector<CollisionBody*> Movers::Colliders() const {
    std::vector<CollisionBody*> colliders;
    // A listed motor has a body, as it makes one before it joins and drops it after it leaves.
    for (const CharacterMotor* motor : _motors) colliders.push_back(CollisionBody::Of(*motor));
    for (const KinematicBody* body : _bodies) {
        for (const Collider* collider : body->Owner().GetComponentsInChildren<Collider>()) {
            CollisionBody* found = CollisionBody::Of(*collider);
            // Disabled colliders have no body, and motors below a kinematic body are in the list
            // already.
            if (found && !IsCharacter(*collider)) colliders.push_back(found);
        }
    }
    return colliders;
}

Movers::Pairs Movers::FindPairs() const {
    // Shapes and places have to be those of now before anything is asked about them.
    CollisionWorld::Instance().Current();
    Pairs pairs;
    for (CollisionBody* mover : Colliders()) CollectPairs(*mover, pairs);
    return pairs;
}

void Movers::CollectPairs(CollisionBody& body, Pairs& pairs) const {
    Collider& mover = body.Owner();
    btCollisionObject& object = body.Object();
    Queries::VisitContacts(*object.getCollisionShape(), object.getWorldTransform(),
                           {.Layers = AllLayers, .Except = &mover}, [&](const Queries::Contact& contact) {
                               // Characters find out by their own moves what is solid to them, but not what runs into
                               // them.
                               const bool isRunInto = !IsCharacter(mover) && IsCharacter(*contact.Collider);
                               // Of two solid things only a kinematic collider that meets a
                               // character counts. A platform against a wall is dropped; a
                               // platform against a character is kept when the search starts from
                               // the platform, and dropped when it starts from the character.
                               if (!mover.IsTrigger && !contact.Collider->IsTrigger && !isRunInto) return;
                               const Pair pair{&mover, contact.Collider, contact.Point, contact.Normal};
                               // Two movers can find each other, and a collider below two nested
                               // kinematic bodies is searched twice. The first contact found gives
                               // the pair its point and normal.
                               if (!Contains(pairs, pair)) pairs.push_back(pair);
                           });
}

// Ignores the order, since either of two movers may be the one that found the other: A with B is
// the same pair as B with A.
bool Movers::Contains(const Pairs& pairs, const Pair& pair) {
    return std::ranges::any_of(pairs, [&](const Pair& other) {
        return (other.First == pair.First && other.Second == pair.Second) ||
               (other.First == pair.Second && other.Second == pair.First);
    });
}

void Movers::TellEnter(const Pair& pair) {
    if (!pair.First || !pair.Second) return;
    if (pair.First->IsTrigger || pair.Second->IsTrigger) return TellBoth(pair, &ITriggerListener::OnTriggerEnter);
    const Collision collision{*pair.First, *pair.Second, pair.Point, pair.Normal};
    // CollectPairs puts the kinematic side first in a solid pair, so its object is told and the
    // character's is not.
    TellListeners<ICollisionListener>(pair.First->Owner(), [&](ICollisionListener& told) {
        // An earlier listener may have destroyed the other collider, to which the collision holds
        // a bare reference.
        if (pair.Second) told.OnCollisionEnter(collision);
    });
}

// Solid pairs end in silence, as ICollisionListener has no call for it.
void Movers::TellExit(const Pair& pair) {
    if (!pair.First || !pair.Second) return;
    if (pair.First->IsTrigger || pair.Second->IsTrigger) TellBoth(pair, &ITriggerListener::OnTriggerExit);
}

// Each of the other, as long as both are there.
void Movers::TellBoth(const Pair& pair, void (ITriggerListener::*tell)(Collider&)) {
    const auto tellOne = [tell](const Handle<Collider>& one, const Handle<Collider>& other) {
        if (!one || !other) return;
        TellListeners<ITriggerListener>(one->Owner(), [&](ITriggerListener& told) {
            if (other) (told.*tell)(*other);
        });
    };
    tellOne(pair.First, pair.Second);
    tellOne(pair.Second, pair.First);
}

}
