/*
 * Lists the character motors and kinematic bodies that take part in the physics step, together
 * with the pairs found touching. Objects join through Add and leave through Remove; only their
 * addresses are stored, so an entry must be removed before its object dies.
 */
#pragma once

#include <unordered_map>
#include <vector>

#include "Engine/Core/Object.h"
#include "Engine/Physics/Contacts.h"

namespace Nimb::Engine {

// What moves by itself, and what it touches. Only around these the physics step looks for contacts.
class Movers {
public:
    static Movers& Instance();

    void Add(CharacterMotor& motor) { _motors.push_back(&motor); }
    // Erases every entry with this address, so a motor added twice is gone after one call, and
    // removing an unknown one changes nothing.
    void Remove(CharacterMotor& motor) { std::erase(_motors, &motor); }
    void Add(KinematicBody& body) { _bodies.push_back(&body); }
    void Remove(KinematicBody& body) { std::erase(_bodies, &body); }

    void Step();

private:
    struct Pair {
        Handle<Collider> First;
        Handle<Collider> Second;
        Vector3 Point;
        // From the second to the first.
        Vector3 Normal;
    };
    using Pairs = std::vector<Pair>;

    std::vector<CollisionBody*> Colliders() const;
    Pairs FindPairs() const;
    void CollectPairs(CollisionBody& body, Pairs& pairs) const;
    static bool Contains(const Pairs& pairs, const Pair& pair);
    static void TellEnter(const Pair& pair);
    static void TellExit(const Pair& pair);
    static void TellBoth(const Pair& pair, void (ITriggerListener::*tell)(Collider&));

    std::vector<CharacterMotor*> _motors;
    std::vector<KinematicBody*> _bodies;
    Pairs _touching;
};

}
