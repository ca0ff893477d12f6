/*
 * Answers ray, sweep and overlap questions by running Bullet's tests on the current collision
 * world. Casts cut their distance to a finite length, hand Bullet a callback and turn what it
 * gathered into hits or a count. Rays and sweeps for many hits gather in All and the types built
 * on it, while single sweeps and overlaps go through Queries. Bullet first asks needsCollision
 * about a candidate and then gives its hits to addSingleResult, whose returned fraction decides
 * how far it goes on looking.
 */
#include "Engine/Physics/Physics.h"

#include <algorithm>
#include <vector>

#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Movers.h"
#include "Engine/Physics/Queries.h"

namespace Nimb::Engine {

namespace {

// In the place of infinity, with which nothing can be calculated.
constexpr float Farthest = 100'000;

// Cuts before multiplying, since infinity times a zero component is NaN: direction {0, 0, 2} with
// INFINITY gives {0, 0, 100'000}.
Vector3 WayOf(Vector3 direction, float distance) { return direction.Normalized() * std::min(distance, Farthest); }
btCollisionWorld& World() { return CollisionWorld::Instance().Current(); }
btTransform At(Vector3 position) { return ToBullet(position, Quaternion::Identity); }

// Fills in the collider and the normal only. Distance and Point are left to the caller, as rays
// and sweeps work them out differently.
RaycastHit MakeHit(const btCollisionObject& object, const btVector3& normal) {
    return {.Collider = &CollisionBody::Of(object).Owner(), .Normal = FromBullet(normal)};
}

// Collects hits until there is no more room.
template <class Callback>
struct All : Callback {
    // Room and filter are referred to, not copied, so a callback must not outlive the query that
    // made it.
    explicit All(std::span<RaycastHit> room, const QueryFilter& filter) : _room(room), _filter(filter) {}

    bool needsCollision(btBroadphaseProxy* proxy) const override { return Queries::Accepts(_filter, *proxy); }
    // Keeps one entry for each collider, the nearest. When the room is full, a new collider is
    // dropped even if it is nearer than those kept, but a known one can still be improved. With
    // room for one and hits on A at 5, B at 2 and A at 4, the result is A at 4.
    void Add(const RaycastHit& hit) {
        // A mesh answers once for each of its triangles.
        const auto found = _room.first(count);
        const auto known = std::ranges::find(found, hit.Collider, &RaycastHit::Collider);
        if (known != found.end()) {
            if (hit.Distance < known->Distance) *known = hit;
        } else if (count < _room.size()) {
            _room[count++] = hit;
        }
    }

    // How many entries at the front of the room are filled. Nearest sets it back to overwrite its
    // single hit.
    std::size_t count = 0;

private:
    std::span<RaycastHit> _room;
    const QueryFilter& _filter;
};

// Gathers every hit along the ray. The direction must have length 1, because Point is found by
// going Distance along it.
struct AllOnRay : All<btCollisionWorld::RayResultCallback> {
    AllOnRay(const Ray& ray, float distance, std::span<RaycastHit> room, const QueryFilter& filter)
        : All(room, filter), ray(ray), distance(distance) {
        // Lets rays pass through triangles seen from behind, so a mesh is met from its front only.
        m_flags |= btTriangleRaycastCallback::kF_FilterBackfaces;
    }
    btScalar addSingleResult(btCollisionWorld::LocalRayResult& result, bool isInWorldSpace) override {
        const btMatrix3x3& turn = result.m_collisionObject->getWorldTransform().getBasis();
        // A vector times a matrix in Bullet is multiplied by the transpose, which for a rotation
        // turns it back. The normal thus goes from world into the collider's own axes, the ones
        // its scale belongs to.
        const btVector3 normal = isInWorldSpace ? result.m_hitNormalLocal * turn : result.m_hitNormalLocal;
        // Bullet forgets that scale tilts the normals of a mesh.
        const btVector3 scaled = normal / result.m_collisionObject->getCollisionShape()->getLocalScaling();
        // Dividing by the scale tilts the normal rightly but changes its length, hence the
        // normalizing before it is turned into the world. A normal along {0, 1, -1} under scale
        // {1, 0.5, 1} becomes one along {0, 2, -1}.
        RaycastHit hit = MakeHit(*result.m_collisionObject, turn * scaled.normalized());
        // The fraction is the share of the whole ray: 0.45 of a distance of 10 is 4.5.
        hit.Distance = result.m_hitFraction * distance;
        hit.Point = ray.GetPoint(hit.Distance);
        Add(hit);
        // Handing back the unchanged fraction keeps the ray at full length, so colliders behind
        // this one are reported too.
        return m_closestHitFraction;
    }

    Ray ray;
    float distance;
};

// As with AllOnRay, the fraction stays unchanged so that the sweep goes on past each hit. Here
// distance must be the length of the way really swept, since fractions are shares of it.
struct AllInSweep : All<btCollisionWorld::ConvexResultCallback> {
    AllInSweep(float distance, std::span<RaycastHit> room, const QueryFilter& filter)
        : All(room, filter), distance(distance) {}
    btScalar addSingleResult(btCollisionWorld::LocalConvexResult& result, bool) override {
        RaycastHit hit = MakeHit(*result.m_hitCollisionObject, result.m_hitNormalLocal);
        hit.Distance = result.m_hitFraction * distance;
        hit.Point = FromBullet(result.m_hitPointLocal);
        Add(hit);
        return m_closestHitFraction;
    }

    float distance;
};

// Needs room for one hit. Each accepted hit shortens the ray, so whatever Bullet reports later is
// nearer and may replace the one before.
struct Nearest : AllOnRay {
    Nearest(const Ray& ray, float distance, std::span<RaycastHit> room, const QueryFilter& filter)
        : AllOnRay(ray, distance, room, filter) {}
    btScalar addSingleResult(btCollisionWorld::LocalRayResult& result, bool isInWorldSpace) override {
        // Without this the single place would count as taken, and a nearer hit on another collider
        // would be dropped by Add.
        count = 0;
        AllOnRay::addSingleResult(result, isInWorldSpace);
        return m_closestHitFraction = result.m_hitFraction;
    }
};

template <class Callback>
std::size_t CastRay(const Ray& ray, float distance, std::span<RaycastHit> room, const QueryFilter& filter) {
    const Ray straight{ray.Origin, ray.Direction.Normalized()};
    // Written as a negation so that a NaN distance is turned away as well as zero and negative
    // ones.
    if (!(distance > 0) || straight.Direction == Vector3::Zero) return 0;
    distance = std::min(distance, Farthest);
    Callback callback(straight, distance, room, filter);
    World().rayTest(ToBullet(straight.Origin), ToBullet(straight.GetPoint(distance)), callback);
    return callback.count;
}

std::optional<RaycastHit> CastShape(const btConvexShape& shape, const btTransform& from, Vector3 direction,
                                    float distance, const QueryFilter& filter) {
    return Queries::Sweep(shape, from, WayOf(direction, distance), filter, Queries::StartContacts::Skipped);
}

int CollectOverlaps(btCollisionShape& shape, const btTransform& place, std::span<Collider*> found,
                    const QueryFilter& filter) {
    std::size_t count = 0;
    Queries::VisitContacts(shape, place, filter, [&](const Queries::Contact& contact) {
        const auto known = found.first(count);
        // When the room is full, the visits go on but change nothing. A collider touching at
        // several points is entered once.
        if (count == found.size() || std::ranges::find(known, contact.Collider) != known.end()) return;
        found[count++] = contact.Collider;
    });
    return static_cast<int>(count);
}

}

std::optional<RaycastHit> Physics::Raycast(const Ray& ray, float distance, const QueryFilter& filter) {
    RaycastHit hit;
    return CastRay<Nearest>(ray, distance, {&hit, 1}, filter) > 0 ? std::optional(hit) : std::nullopt;
}

int Physics::RaycastAll(const Ray& ray, float distance, std::span<RaycastHit> hits, const QueryFilter& filter) {
    return static_cast<int>(CastRay<AllOnRay>(ray, distance, hits, filter));
}

bool Physics::Linecast(Vector3 from, Vector3 to, const QueryFilter& filter) {
    // Two equal points give a distance of 0, which CastRay answers with no hit.
    return Raycast({from, to - from}, Distance(from, to), filter).has_value();
}

std::optional<RaycastHit> Physics::SphereCast(const Ray& ray, float radius, float distance, const QueryFilter& filter) {
    // The temporary sphere lives until the end of the whole expression, so it outlasts the sweep
    // that uses it.
    return CastShape(btSphereShape(radius), At(ray.Origin), ray.Direction, distance, filter);
}

int Physics::SphereCastAll(const Ray& ray, float radius, float distance, std::span<RaycastHit> hits,
                           const QueryFilter& filter) {
    const Vector3 way = WayOf(ray.Direction, distance);
    if (way == Vector3::Zero) return 0;
    const btSphereShape sphere(radius);
    // Takes the length of the way rather than the distance asked for, because the way may have
    // been cut to Farthest.
    AllInSweep callback(way.Length(), hits, filter);
    World().convexSweepTest(&sphere, At(ray.Origin), At(ray.Origin + way), callback);
    return static_cast<int>(callback.count);
}

std::optional<RaycastHit> Physics::CapsuleCast(Vector3 bottom, Vector3 top, float radius, Vector3 direction,
                                               float distance, const QueryFilter& filter) {
    // Bullet's capsule height leaves out the round ends: middles 2 apart with radius 0.25 make a
    // capsule 2.5 long in all.
    const btCapsuleShape capsule(radius, Distance(bottom, top));
    return CastShape(capsule, Queries::Upright(bottom, top), direction, distance, filter);
}

bool Physics::OverlapsSphere(Vector3 center, float radius, const QueryFilter& filter) {
    // Room for one is enough to learn whether there is anything at all.
    Collider* found = nullptr;
    return OverlapSphere(center, radius, {&found, 1}, filter) > 0;
}

int Physics::OverlapSphere(Vector3 center, float radius, std::span<Collider*> found, const QueryFilter& filter) {
    btSphereShape sphere(radius);
    return CollectOverlaps(sphere, At(center), found, filter);
}

bool Physics::OverlapsBox(Vector3 center, Vector3 halfSize, Quaternion rotation, const QueryFilter& filter) {
    Collider* found = nullptr;
    return OverlapBox(center, halfSize, rotation, {&found, 1}, filter) > 0;
}

int Physics::OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, std::span<Collider*> found,
                        const QueryFilter& filter) {
    btBoxShape box(ToBullet(halfSize));
    return CollectOverlaps(box, ToBullet(center, rotation), found, filter);
}

void Physics::Simulate() { Movers::Instance().Step(); }

}
