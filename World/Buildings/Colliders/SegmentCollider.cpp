/*
 * Ties a separate object full of colliders to a building, and destroys it together with this
 * component.
 */
#include "World/Buildings/Colliders/SegmentCollider.h"

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

void SegmentCollider::SetCollider(SceneObject& colliders, int count) {
    colliders.GetTransform().SetParent(&GetTransform());
    _colliderSceneObject = colliders;
    Count = count;
}

void SegmentCollider::OnDestroy() { Destroy(_colliderSceneObject.Get()); }

}
