#pragma once

#include <memory>
#include <vector>

#include <btBulletCollisionCommon.h>

#include "Engine/Physics/Collider.h"
#include "Engine/Physics/CollisionShape.h"

namespace Nimb::Engine {

// A running collider in the collision world.
class CollisionBody {
public:
    explicit CollisionBody(Collider& collider);
    ~CollisionBody();
    CollisionBody(const CollisionBody&) = delete;
    CollisionBody& operator=(const CollisionBody&) = delete;

    void Reshape();
    // Brings it to where its object stands now. False when it was there already.
    bool Follow();

    Collider& Owner() const { return _collider; }
    btCollisionObject& Object() { return _object; }

    // Null while the collider does not run.
    static CollisionBody* Of(const Collider& collider) { return collider._body.get(); }
    static CollisionBody& Of(const btCollisionObject& object) {
        return *static_cast<CollisionBody*>(object.getUserPointer());
    }

private:
    Collider& _collider;
    const Transform& _transform;
    std::unique_ptr<CollisionShape> _shape;
    btCollisionObject _object;
    Vector3 _scale;
    int _version = -1;
    // The old shape serves until the next query.
    bool _isReshaped = true;
};

// All running colliders.
class CollisionWorld {
public:
    static CollisionWorld& Instance();

    void Add(CollisionBody& body);
    void Remove(CollisionBody& body);
    // The next query looks at all colliders again.
    void MarkChanged() { _isChanged = true; }
    // With every collider where it stands now.
    btCollisionWorld& Current();

private:
    CollisionWorld();

    btDefaultCollisionConfiguration _configuration;
    btCollisionDispatcher _dispatcher;
    // Pairs are searched for only around the few things that move.
    btNullPairCache _pairs;
    btDbvtBroadphase _broadphase;
    btCollisionWorld _world;
    // Most are put in their place after they are made. Until a query they are not compared with others.
    std::vector<CollisionBody*> _added;
    std::uint64_t _seenChanges = 0;
    bool _isChanged = false;
};

}
