/*
 * Names the travel types, and a few of the Data, Framework and Model layers, so that headers can
 * hold references or pointers to them without including their definitions. Code that calls a
 * member, derives from one of these types or stores one by value still needs the full header. Each
 * declaration carries the same namespace as its definition, or it would name another type.
 */
#pragma once

#include "Framework/Sound/Fwd.h"
#include "Game/Modes/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "World/Camera/Fwd.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Data {

class CameraConfigTable;

}

namespace Nimb::Framework {

class CameraDistanceCurve;
class WorldEffectSettings;

}

namespace Nimb::Model {

class SegmentRoughHeightCalculator;

}

// How the player gets from place to place.
namespace Nimb::Game {

class DayNightOverrideProperties;
class PreserveCameraHandler;
class RectLightWallBlingEffectFactory;
class RoamingWorldTransparencyService;
class SegmentFocusEnvironmentService;
class SegmentHighlightService;
class SegmentLightWall;
class SegmentPipoTransparencyService;
class SegmentTransparencyService;
class SignatureBlingEffectVisibleFlag;
class SitePropTransparencyService;
class StreetPipoTransparencyService;
class VehicleShadowTransparencyService;
class VehicleTransparencyService;
class VillageRoamingTransitionService;
class VillageRoamingTransitionSystem;
class VillagerPipoTransparencyService;
class WorldMoveService;
class WorldOriginChangeService;
struct INearestCellProvider;
struct VillageRoamingTransitionState;

}
