/*
 * Names the types of the walk without defining them, so that headers can hold pointers, references
 * and handles to them and stay independent of their definitions. It also passes on the names from
 * physics, gains, roaming and street life. Code that reads a member, creates an object or derives
 * from one of these types needs the header which defines it.
 */
#pragma once

#include "Engine/Physics/Fwd.h"
#include "Game/Gains/Fwd.h"
#include "Game/Roaming/Fwd.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Base {
struct PlayMapPacked;
}
namespace Nimb::Data {
struct DroneTaxiSettings;
struct PerkPipoSettings;
struct RunningStamina;
}
namespace Nimb::Framework {
class SfxAnimationEventPlayBehaviour;
class SoundPlayer;
}

// The player walks through a village as a Pipo. Whatever he meets there works on him through PipoCharacterController,
// and hears of him from PipoControlModeEventBus. See Mode/PipoControlParts.h for how features join in.
namespace Nimb::Game {

// The key, class or struct, should match the definition, as some compilers build it into the
// linked name.
class CharacterControllerInput;
class DroneTaxiDriveFlow;
class DroneTaxiDriveLongTake;
class DroneTaxiDriveSettings;
class DroneTaxiFare;
class FollowRotationCameraController;
class MapLook;
class MapMarkers;
class MinimapProvider;
class PathMoveBehaviour;
class PipoCharacterController;
class PipoCharacterControlSettings;
class PipoCharacterProvider;
class PipoControlCameraController;
class PipoControlCameraSettings;
class PipoControlModeInputFactory;
class PipoInteractor;
class ScreenEffectVfxSpawner;
class SegmentColliderCreationState;
class UIDroneTaxiDriveProgressPanel;
class UIDroneTaxiUseTooltip;
class UIVillageMapDroneTaxiPin;
class UIVillageMapDroneTaxiPinGroupPresenter;
class UIVillageMapPin;
class VillagePlaceCandidatePointCalculator;
// An enum class without a stated type is based on int, so its definition must keep int as well.
enum class ControllerFreezeMask;
enum class PipoInputActionState;
struct IBlockExitTriggerBehaviour;
struct IFootstepSound;
struct ILadder;
struct IPlayRoom;
struct IPositionOnWaterTileCheckService;
struct IRotatingPlatformVelocityProvider;
struct IStuckInteractivePlatform;
struct IVillageBuffValueCalculator;
struct IVillageInteractableObject;
struct PipoCharacterOverrideState;
struct PipoCharacterState;
struct PipoControlModeEventBus;
struct PipoControlModeInputModel;
struct PipoControlOption;

}
