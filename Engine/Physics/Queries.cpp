/*
 * Wraps Bullet's convex sweep and contact test for the public queries and others that need the
 * same answers. Sweep keeps the nearest hit in a callback and works out its distance at the end;
 * VisitContacts passes each real contact on to a function as Bullet finds it. Both sift colliders
 * through Accepts, which reads layer and trigger state at that moment, so changes to these count
 * without any further update.
 */
#include "Engine/Physics/Queries.h"

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

namespace {

// Each accepted hit lowers the closest fraction, which narrows the rest of the search. Distance is
// left unset here and filled in by Sweep.
struct NearestSweep : btCollisionWorld::ConvexResultCallback {
    NearestSweep(const QueryFilter& filter, Queries::StartContacts contacts) : filter(filter), contacts(contacts) {}

    bool needsCollision(btBroadphaseProxy* proxy) const override { return Queries::Accepts(filter, *proxy); }
    btScalar addSingleResult(btCollisionWorld::LocalConvexResult& result, bool) override {
        const bool isAtStart = result.m_hitFraction <= 0;
        // Returning the old fraction leaves the sweep at full length. Returning 0 would end the
        // search at the starting contact and hide what lies ahead.
        if (isAtStart && contacts == Queries::StartContacts::Skipped) return m_closestHitFraction;
        hit = {.Collider = &CollisionBody::Of(*result.m_hitCollisionObject).Owner(),
               .Point = FromBullet(result.m_hitPointLocal),
               .Normal = FromBullet(result.m_hitNormalLocal)};
        return m_closestHitFraction = result.m_hitFraction;
    }

    const QueryFilter& filter;
    Queries::StartContacts contacts;
    RaycastHit hit;
};

struct ContactVisitor : btCollisionWorld::ContactResultCallback {
    ContactVisitor(const QueryFilter& filter, FunctionRef<void(const Queries::Contact&)> visit)
        : filter(filter), visit(visit) {}

    bool needsCollision(btBroadphaseProxy* proxy) const override { return Queries::Accepts(filter, *proxy); }
    // Brings each contact into one form whichever way round Bullet gives it: the point lies on the
    // found collider and the normal points from it to the asking shape.
    btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper* first, int, int,
                             const btCollisionObjectWrapper* second, int, int) override {
        // Bullet also tells of what is merely near.
        if (point.getDistance() > 0) return 0;
        // Bullet may swap the two. Only the asking shape has no body.
        const bool isSwapped = !second->getCollisionObject()->getUserPointer();
        const btCollisionObject& other = *(isSwapped ? first : second)->getCollisionObject();
        // Bullet's normal points from the second object to the first. If the asking shape is the
        // second, it has to be turned about.
        const Vector3 normal = FromBullet(point.m_normalWorldOnB);
        visit({.Collider = &CollisionBody::Of(other).Owner(),
               .Point = FromBullet(isSwapped ? point.getPositionWorldOnA() : point.getPositionWorldOnB()),
               .Normal = isSwapped ? -normal : normal,
               .Distance = static_cast<float>(point.getDistance())});
        return 0;
    }

    const QueryFilter& filter;
    FunctionRef<void(const Queries::Contact&)> visit;
};

}

bool Queries::Accepts(const QueryFilter& filter, const btBroadphaseProxy& proxy) {
    const auto& object = *static_cast<const btCollisionObject*>(proxy.m_clientObject);
    const Collider& collider = CollisionBody::Of(object).Owner();
    if (&collider == filter.Except || (collider.IsTrigger && filter.Triggers == Triggers::Ignored)) return false;
    // Each layer is one bit of the mask: a collider on layer 3 passes if the bit of value 8 is
    // set.
    return (filter.Layers & LayerMask(collider.Owner().Layer)) != 0;
}

std::optional<RaycastHit> Queries::Sweep(const btConvexShape& shape, const btTransform& from, Vector3 way,
                                         const QueryFilter& filter, StartContacts contacts) {
    if (way == Vector3::Zero) return {};
    btTransform to = from;
    to.getOrigin() += ToBullet(way);
    NearestSweep callback(filter, contacts);
    CollisionWorld::Instance().Current().convexSweepTest(&shape, from, to, callback);
    // The fraction starts at 1 and sinks only with an accepted hit, so a sweep that met nothing
    // but skipped starting contacts counts as a miss.
    if (!callback.hasHit()) return {};
    callback.hit.Distance = callback.m_closestHitFraction * way.Length();
    return callback.hit;
}

void Queries::VisitContacts(btCollisionShape& shape, const btTransform& place, const QueryFilter& filter,
                            FunctionRef<void(const Contact&)> visit) {
    // Lives only for this call and is not added to the world. Its user pointer stays null, by
    // which ContactVisitor tells it from the colliders.
    btCollisionObject asking;
    asking.setCollisionShape(&shape);
    asking.setWorldTransform(place);
    ContactVisitor callback(filter, visit);
    CollisionWorld::Instance().Current().contactTest(&asking, callback);
}

btTransform Queries::Upright(Vector3 from, Vector3 to) {
    // Bullet's capsule stands along its own y axis around its middle, so the place is the
    // midpoint, with up turned toward the second end.
    return ToBullet((from + to) / 2, Quaternion::FromToRotation(Vector3::Up, to - from));
}

}
