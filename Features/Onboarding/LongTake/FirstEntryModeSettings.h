#pragma once

#include <string>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Vector.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Game {

// Who plays which part in the first village, and what they say there.
struct FirstEntryModeSettings {
    std::string AlroNpcName = "Alro", DoctorPNpcName = "DoctorP", GraceNpcName = "Grace";
    VillageInteractionObjectKey GraceNpcKey{2};
    BuildingKey GraceHomeBuildingKey{"rTownhouse"};
    std::vector<std::string> GraceFriendsNpcName{"Oky", "Cosmo"};
    std::vector<std::string> GraceFriendCheerAnimationNames{"Cheer", "ExcitedA02", "Wave"};
    std::string BeforeGraceHomeBuildModeGraceDialogName = "FirstEntryGrace";
    std::string AfterGraceHomeBuildModeGraceDialogName = "FirstEntryGraceThanks";
    std::string AfterGraceHomeBuildModeAlroDialogName = "FirstEntryAlro";
    std::string AfterRocketBuildModeDialogName = "FirstEntryRocketReady";
    // From the player to the middle of what is seen at first.
    Vector3 EntranceCameraOffset{-12, 0, -34};
    float ChangeToPipoCameraDuration = 2;

    // Alro shows the way along these places, and waits for players who fall behind.
    std::string AlroFirstTargetWaypointName = "AlroMeetsPlayer", AlroSecondTargetWaypointName = "AlroTurns",
                AlroThirdTargetWaypointName = "AlroArrives";
    float ReachDistance = 0.15f, AlroWaitingPlayerDistance = 16, AlroMovingPlayerDistance = 10,
          AlroAttachToPlayerPivotDistanceLastWaypoint = 9;
    // In metres and in degrees a second.
    float AlroMovingSpeed = 6, AlroRotateSpeed = 360, FollowSpeed = 10;
    std::string AlroMovingAnimatorStateName = "Walk", AlroWaitingAnimatorStateName = "Wave";
};

}
