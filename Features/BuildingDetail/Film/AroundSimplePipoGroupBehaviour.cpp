/*
 * Works out the ground area and the facing of one group of the crowd from the local transform of
 * _bound.
 */
#include "Features/BuildingDetail/Film/AroundSimplePipoGroupBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Game {

// The position is the middle, the scale the size. At x 0, z 12 with scale 10 by 2 this gives {-5,
// 11, 10, 2}.
Rect AroundSimplePipoGroupBehaviour::GetBound() const {
    const Vector3 center = _bound->LocalPosition(), size = _bound->LocalScale();
    return {center.x - size.x / 2, center.z - size.z / 2, size.x, size.z};
}

// Looks from the group to the local origin. Height is dropped to keep the gaze level, so _bound
// must not lie at the origin itself.
Quaternion AroundSimplePipoGroupBehaviour::Direction() const {
    const Vector3 place = _bound->LocalPosition();
    return Quaternion::LookRotation({-place.x, 0, -place.z});
}

void AroundSimplePipoGroupBehaviour::Describe(ComponentRecord<AroundSimplePipoGroupBehaviour>& record) {
    using Self = AroundSimplePipoGroupBehaviour;
    record.Fields<&Self::_bound, &Self::_up, &Self::_down>();
}

namespace {
const RegisterComponent<AroundSimplePipoGroupBehaviour> registeredAroundSimplePipoGroupBehaviour;
}

}
