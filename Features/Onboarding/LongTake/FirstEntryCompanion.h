#pragma once

#include <string>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Game {

class NPCVillageWaypointProvider;

// Walks ahead of the player, and waits for him when he falls behind.
class FirstEntryCompanion : public Component {
public:
    // To one of the village's places, by its name.
    Task<> WalkToAsync(std::string waypoint);
    // Ends when both are at the last place.
    Task<> LeadPlayerAsync();
    // For good.
    void FollowPlayer();

    void OnUpdate() override;
    static void Describe(ComponentRecord<FirstEntryCompanion>& record);

private:
    // One step. True when he is there.
    bool Approach(const Transform& target);
    Task<> WaitForPlayerAsync();
    void ChooseSide() const;
    float DistanceToPlayer() const;
    void Play(const std::string& animation) const;

    const FirstEntryModeSettings* _settings = nullptr;
    const NPCVillageWaypointProvider* _waypoints = nullptr;
    const PipoCharacterProvider* _player = nullptr;
    const CameraArm* _cameraArm = nullptr;
    // Beside the player, once he follows him.
    Handle<Transform> _place;
    Vector3 _lastPosition;
    double _lastStep = 0;
    bool _rests = false;
};

}
