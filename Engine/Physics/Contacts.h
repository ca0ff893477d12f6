#pragma once

#include "Engine/Core/Vector.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Fwd.h"

namespace Nimb::Engine {

// Told to the components of both colliders' objects when something that moves comes into a trigger or leaves it.
// Trigger and visitor hear of each other once.
struct ITriggerListener {
    virtual ~ITriggerListener() = default;
    virtual void OnTriggerEnter(Collider& other) = 0;
    virtual void OnTriggerExit(Collider&) {}
};

// The first contact of two solid things. The normal points from the other one to the one that is told.
struct Collision {
    Collider& Own;
    Collider& Other;
    Vector3 Point;
    Vector3 Normal;
};

// Told when a kinematic body runs into a character, or begins to touch one.
struct ICollisionListener {
    virtual ~ICollisionListener() = default;
    virtual void OnCollisionEnter(const Collision& collision) = 0;
};

// Told to the components of a character's object for each solid collider that its motor touches, before the move
// returns.
struct IMotorHitListener {
    virtual ~IMotorHitListener() = default;
    virtual void OnMotorHit(const RaycastHit& hit) = 0;
};

// Calls them one after another, but none that an earlier one destroyed.
template <class Listener, class Call>
void TellListeners(const SceneObject& object, Call call) {
    const std::vector<Listener*> found = object.GetComponents<Listener>();
    for (const Handle<Listener>& listener : std::vector<Handle<Listener>>(found.begin(), found.end())) {
        if (listener) call(*listener);
    }
}

}
