#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

struct MultiPlayProjectileState;

// A thrown ball. Each device lets its own one fly, but only that of the thrower decides where it bursts, and whom it
// hits.
class MultiPlayProjectileBehaviour : public Component {
public:
    void Init(const MultiPlayProjectileState& state, const Mid& casterMid);

    void OnFixedUpdate() override;
    static void Describe(ComponentRecord<MultiPlayProjectileBehaviour>& record);

private:
    void Step(float deltaTime);
    // How far it gets on the way from there, or less than 0 when it meets nothing.
    float FindImpact(Vector3 from, Vector3 way) const;
    bool IsThrower(const Collider& collider) const;
    void Explode(Vector3 point) const;
    void TryHitPlayer(const MultiPlayPipoController& target, Vector3 point) const;

    // In metres and seconds.
    float _initVel = 5, _gravity = 10, _drag = 0.5f;
    float _radius = 1, _maxDistance = 50, _explosionRadius = 10;
    MultiPlayManager* _room = nullptr;
    const PlayMapSettings* _settings = nullptr;
    Mid _casterMid;
    Vector3 _initPos, _pos, _vel;
    float _flightTime = 0;
};

}
