#pragma once

#include <cmath>

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/Transform.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Model/Records/Village/VillageRecords.h"

// All maps are turned by half a circle, as the village is seen by those who come into it.
namespace Nimb::Game::MapPlaces {

// For an arrow that points to the right.
inline float HeadingOnMap(const Transform& target) {
    const Vector3 forward = target.Forward();
    return std::atan2(forward.z, forward.x) * RadiansToDegrees + 180;
}

// Where the village of the walk begins in the scene.
inline Vector2 CellMin(const PipoControlModeInputModel& inputs, const ICoordTranslator& coordTranslator) {
    return coordTranslator.ToFloating(inputs.VillageRecord->CellCoord()).Min().ToUnit2F();
}

// Lays a pin over that place of the world.
inline void PlacePin(Transform& pin, Vector3 target, const CameraTranslator& cameras) {
    const Vector2 place = cameras.WorldPositionToUIPosition(target);
    pin.SetPosition({place.x, place.y, pin.Position().z});
    const Vector3 local = pin.LocalPosition();
    pin.SetLocalPosition({local.x, local.y, 0});
}

}
