#pragma once

#include <btBulletCollisionCommon.h>

#include "Engine/Core/FunctionRef.h"
#include "Engine/Physics/CollisionBody.h"
#include "Engine/Physics/Physics.h"

// What the public queries and the character motor are made of.
namespace Nimb::Engine::Queries {

bool Accepts(const QueryFilter& filter, const btBroadphaseProxy& proxy);

// Distance is negative when they overlap; the normal points from the other one to the asking shape.
struct Contact {
    Engine::Collider* Collider = nullptr;
    Vector3 Point;
    Vector3 Normal;
    float Distance = 0;
};

// The nearest hit of a sweep. Touching at the start counts only when the sweep leads further in.
enum class StartContacts { Skipped, Reported };
std::optional<RaycastHit> Sweep(const btConvexShape& shape, const btTransform& from, Vector3 way,
                                const QueryFilter& filter, StartContacts contacts);
void VisitContacts(btCollisionShape& shape, const btTransform& place, const QueryFilter& filter,
                   FunctionRef<void(const Contact&)> visit);
btTransform Upright(Vector3 from, Vector3 to);

}
