#include "Engine/Physics/Movers.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/KinematicBody.h"
#include "Engine/Physics/Queries.h"

namespace Nimb::Engine {

namespace {

template <class Listener, class Call>
void Tell(Collider& collider, Call call) {
    for (Listener* listener : collider.Owner().GetComponents<Listener>()) call(*listener);
}

bool IsCharacter(const Collider& collider) { return dynamic_cast<const CharacterMotor*>(&collider) != nullptr; }

}

Movers& Movers::Instance() {
    static Movers movers;
    return movers;
}

void Movers::Step() {
    for (KinematicBody* body : std::vector(_bodies)) body->Step();
    const Pairs before = std::exchange(_touching, FindPairs());
    const Pairs now = _touching;
    for (const Pair& pair : before) {
        if (!Contains(now, pair)) TellExit(pair);
    }
    for (const Pair& pair : now) {
        if (!Contains(before, pair)) TellEnter(pair);
    }
}

std::vector<Collider*> Movers::Colliders() const {
    std::vector<Collider*> colliders(_motors.begin(), _motors.end());
    for (const KinematicBody* body : _bodies) {
        for (Collider* collider : body->Owner().GetComponentsInChildren<Collider>()) {
            if (collider->IsActiveAndEnabled() && !IsCharacter(*collider)) colliders.push_back(collider);
        }
    }
    return colliders;
}

Movers::Pairs Movers::FindPairs() const {
    Pairs pairs;
    for (Collider* mover : Colliders()) CollectPairs(*mover, pairs);
    return pairs;
}

void Movers::CollectPairs(Collider& mover, Pairs& pairs) const {
    btCollisionObject& object = CollisionBody::Of(mover).Object();
    Queries::VisitContacts(*object.getCollisionShape(), object.getWorldTransform(),
                           {.Layers = AllLayers, .Except = &mover}, [&](const Queries::Contact& contact) {
                               // Characters find out by their own moves what is solid to them, but not what runs into
                               // them.
                               const bool isRunInto = !IsCharacter(mover) && IsCharacter(*contact.Collider);
                               if (!mover.IsTrigger && !contact.Collider->IsTrigger && !isRunInto) return;
                               const Pair pair{&mover, contact.Collider, contact.Point, contact.Normal};
                               if (!Contains(pairs, pair)) pairs.push_back(pair);
                           });
}

bool Movers::Contains(const Pairs& pairs, const Pair& pair) {
    return std::ranges::any_of(pairs, [&](const Pair& other) {
        return (other.First == pair.First && other.Second == pair.Second) ||
               (other.First == pair.Second && other.Second == pair.First);
    });
}

void Movers::TellEnter(const Pair& pair) {
    if (!pair.First || !pair.Second) return;
    Collider& first = *pair.First;
    Collider& second = *pair.Second;
    if (!first.IsTrigger && !second.IsTrigger) {
        const Collision collision{first, second, pair.Point, pair.Normal};
        Tell<ICollisionListener>(first, [&](ICollisionListener& told) { told.OnCollisionEnter(collision); });
        return;
    }
    Tell<ITriggerListener>(first, [&](ITriggerListener& told) { told.OnTriggerEnter(second); });
    if (pair.Second) Tell<ITriggerListener>(second, [&](ITriggerListener& told) { told.OnTriggerEnter(first); });
}

void Movers::TellExit(const Pair& pair) {
    if (!pair.First || !pair.Second) return;
    Collider& first = *pair.First;
    Collider& second = *pair.Second;
    if (!first.IsTrigger && !second.IsTrigger) return;
    Tell<ITriggerListener>(first, [&](ITriggerListener& told) { told.OnTriggerExit(second); });
    if (pair.Second) Tell<ITriggerListener>(second, [&](ITriggerListener& told) { told.OnTriggerExit(first); });
}

}
