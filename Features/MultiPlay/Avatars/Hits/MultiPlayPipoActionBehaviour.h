/*
 * Declares a component that reacts to an attempted action of the character by gathering colliders
 * around a centre and trying each target in reach, with the state of the current punch kept in
 * members.
 */
#pragma once

#include <array>
#include <vector>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

// Finds whom and what the player's own punches hit.
class MultiPlayPipoActionBehaviour : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<MultiPlayPipoActionBehaviour>& record);

private:
    void HandleTryAction(PipoCharacterController& pipo);
    int CollectColliders(Vector3 center);
    void TryHitPlayer(const MultiPlayPipoController& target, const Collider& collider, Vector3 center);
    bool IsWithinReach(Vector3 way) const;

    MultiPlayManager* _room = nullptr;
    const MultiPlayConstSettings* _multiPlayConstSettings = nullptr;
    const PlayMapSettings* _playMapSettings = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    // By this punch.
    std::vector<Mid> _targetMids;
    // The size is fixed, so at most 64 colliders fit in here at a time.
    std::array<Collider*, 64> _hitResults{};
};

}
