/*
 * Moves a companion through the first village and picks his animation. At first WalkToAsync and
 * LeadPlayerAsync move him towards waypoints frame by frame, stopping when the player falls
 * behind. FollowPlayer then hands the movement to a FollowTargetBehaviour and sets _place, which
 * switches OnUpdate on. From there OnUpdate only chooses the side to walk on and changes between
 * walking and idling.
 */
#include "Features/Onboarding/LongTake/FirstEntryCompanion.h"

#include <cmath>
#include <limits>
#include <utility>

#include "Engine/Animation/Animator.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Onboarding/LongTake/FirstEntryModeSettings.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/VillageLife/NpcVillage/FollowTargetBehaviour.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Features/VillageLife/NpcVillage/NPCVillageObjects.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<FirstEntryCompanion> registeredFirstEntryCompanion;
}

Task<> FirstEntryCompanion::WalkToAsync(std::string waypoint) {
    const Handle target(_waypoints->Get(waypoint));
    Play(_settings->AlroMovingAnimatorStateName);
    co_await IfAlive(*this, WaitUntil([this, target] { return Approach(*target); }));
    Play(_settings->AlroWaitingAnimatorStateName);
}

// Takes one frame's step and returns false, or returns true without moving once the target is
// within ReachDistance. Speeds are scaled by the frame time: a speed of 3 and a frame of 0.02 give
// a step of 0.06.
bool FirstEntryCompanion::Approach(const Transform& target) {
    Transform& own = GetTransform();
    const Vector3 way = target.Position() - own.Position();
    if (way.Length() < _settings->ReachDistance) return true;
    own.SetPosition(MoveTowards(own.Position(), target.Position(), _settings->AlroMovingSpeed * Time::Delta()));
    own.SetRotation(RotateTowards(own.Rotation(), Quaternion::LookRotation(way.Normalized()),
                                  _settings->AlroRotateSpeed * Time::Delta()));
    return false;
}

Task<> FirstEntryCompanion::LeadPlayerAsync() {
    for (const std::string& waypoint :
         {_settings->AlroSecondTargetWaypointName, _settings->AlroThirdTargetWaypointName}) {
        const Handle target(_waypoints->Get(waypoint));
        Play(_settings->AlroMovingAnimatorStateName);
        while (!Approach(*target)) {
            co_await IfAlive(*this, NextFrame());
            // Checked after each step, so he can stop anywhere between two waypoints and not just
            // at them.
            if (DistanceToPlayer() > _settings->AlroWaitingPlayerDistance) {
                co_await IfAlive(*this, WaitForPlayerAsync());
            }
        }
    }
    Play(_settings->AlroWaitingAnimatorStateName);
    co_await WaitUntil([this] { return DistanceToPlayer() < _settings->AlroAttachToPlayerPivotDistanceLastWaypoint; });
}

Task<> FirstEntryCompanion::WaitForPlayerAsync() {
    Play(_settings->AlroWaitingAnimatorStateName);
    if (const Transform* player = _player->GetTransform()) {
        co_await IfAlive(*this, NPCInteractionBehaviour::FaceToTargetAsync(GetTransform(), *player, {}));
    }
    // The limit for going on is a separate setting from the one that made him stop. Suppose he
    // stops beyond 6 and goes on below 4: a player at 5 changes neither state, so he does not
    // waver at the border.
    co_await IfAlive(*this, WaitUntil([this] { return DistanceToPlayer() < _settings->AlroMovingPlayerDistance; }));
    // LeadPlayerAsync goes straight back to stepping, so the walking animation has to be restored
    // here.
    Play(_settings->AlroMovingAnimatorStateName);
}

// The player's character must exist by now, since its controller supplies the place to follow.
// Call this once: a further call would add a second follower.
void FirstEntryCompanion::FollowPlayer() {
    Play(_settings->AlroMovingAnimatorStateName);
    auto& follower = Owner().AddComponent<FollowTargetBehaviour>();
    _place = _player->GetCharacterController()->FollowTargetTransform;
    follower.SetTarget(_place.Get());
    follower.SetSpeed(_settings->FollowSpeed, _settings->AlroRotateSpeed);
}

void FirstEntryCompanion::OnUpdate() {
    if (!_place) return;
    ChooseSide();
    // He may take a step in every other frame only.
    constexpr double restsAfter = 0.1;
    const Vector3 position = GetTransform().Position();
    if (position != std::exchange(_lastPosition, position)) _lastStep = Time::Now();
    // At 60 frames a second one frame without a step makes the difference about 0.017, well below
    // 0.1, so he keeps walking. Only a longer stand counts as rest.
    const bool rests = Time::Now() - _lastStep > restsAfter;
    // Plays only when the state flips, so the running animation is left alone in the frames
    // between.
    if (rests != std::exchange(_rests, rests)) Play(rests ? "Idle" : _settings->AlroMovingAnimatorStateName);
}

// The one that is farther from the camera: whoever walks before the player turns faint.
void FirstEntryCompanion::ChooseSide() const {
    constexpr float clearlyAside = 4;
    const Vector3 camera = _cameraArm->CaptureState().CalculateCameraPosition();
    const float side = _place->Parent()->InverseTransformPoint(camera).x;
    Vector3 place = _place->LocalPosition();
    // Keeps the size of the offset and gives it the sign opposite to the camera's. With the camera
    // at 6, a place at 1.5 moves to -1.5. With the camera at 3, inside the limit of 4, the side
    // stays as it was, so he does not swap to and fro when the camera is nearly in line.
    if (std::abs(side) > clearlyAside) place.x = std::copysign(place.x, -side);
    _place->SetLocalPosition(place);
}

float FirstEntryCompanion::DistanceToPlayer() const {
    const Transform* player = _player->GetTransform();
    // Without a player the distance is the largest float, so the tests for nearness fail and he
    // waits until there is one.
    return player ? Distance(GetTransform().Position(), player->Position()) : std::numeric_limits<float>::max();
}

void FirstEntryCompanion::Play(const std::string& animation) const {
    auto* animator = Owner().GetComponentInChildren<Animator>();
    if (!animator) return;
    animator->Play(animation, 0);
    // An update by zero time applies the new state at once without advancing it.
    animator->Update(0);
}

void FirstEntryCompanion::Describe(ComponentRecord<FirstEntryCompanion>& record) {
    using Self = FirstEntryCompanion;
    record.Injects<&Self::_settings, &Self::_waypoints, &Self::_player, &Self::_cameraArm>();
}

}
