#include "Engine/Physics/CollisionBody.h"

#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/TransformChanges.h"

namespace Nimb::Engine {

CollisionBody::CollisionBody(Collider& collider) : _collider(collider), _transform(collider.GetTransform()) {
    _object.setUserPointer(this);
    Follow();
    CollisionWorld::Instance().Add(*this);
}

CollisionBody::~CollisionBody() { CollisionWorld::Instance().Remove(*this); }

void CollisionBody::Reshape() {
    _isReshaped = true;
    _version = -1;
    CollisionWorld::Instance().MarkChanged();
}

bool CollisionBody::Follow() {
    const int version = _transform.Version();
    if (version == _version) return false;
    _version = version;
    const Vector3 scale = _transform.LossyScale();
    if (_isReshaped || !(scale == _scale)) {
        std::unique_ptr<CollisionShape> shape = _collider.MakeShape(scale);
        _object.setCollisionShape(&shape->Shape());
        _shape = std::move(shape);
        _scale = scale;
        _isReshaped = false;
    }
    const Quaternion rotation = _transform.Rotation();
    const Vector3 place = _transform.Position() + rotation * _shape->Center();
    // One collider that is nowhere would hide all others from every query.
    if (!std::isfinite(place.x + place.y + place.z)) return false;
    _object.setWorldTransform(ToBullet(place, rotation));
    return true;
}

CollisionWorld& CollisionWorld::Instance() {
    // Never destroyed: colliders of other statics may outlive it.
    static auto* world = new CollisionWorld();
    return *world;
}

CollisionWorld::CollisionWorld()
    : _dispatcher(&_configuration), _broadphase(&_pairs), _world(&_dispatcher, &_broadphase, &_configuration) {
    _world.setForceUpdateAllAabbs(false);
    // Or each box would be compared with all others whenever it moves.
    _broadphase.m_deferedcollide = true;
}

void CollisionWorld::Add(CollisionBody& body) {
    _added.push_back(&body);
    _isChanged = true;
}

void CollisionWorld::Remove(CollisionBody& body) {
    if (std::erase(_added, &body) == 0) _world.removeCollisionObject(&body.Object());
}

btCollisionWorld& CollisionWorld::Current() {
    if (!_isChanged && _seenChanges == TransformChangeCount()) return _world;
    for (CollisionBody* body : std::exchange(_added, {})) {
        body->Follow();
        _world.addCollisionObject(&body->Object());
    }
    const auto& objects = _world.getCollisionObjectArray();
    int moves = 0;
    for (int i = 0; i < objects.size(); ++i) {
        if (!CollisionBody::Of(*objects[i]).Follow()) continue;
        _world.updateSingleAabb(objects[i]);
        ++moves;
    }
    // The tree of boxes gets worse with every one that moves. To order it anew as a whole would hold up a frame.
    _broadphase.m_sets[0].optimizeIncremental(moves);
    _seenChanges = TransformChangeCount();
    _isChanged = false;
    return _world;
}

}
