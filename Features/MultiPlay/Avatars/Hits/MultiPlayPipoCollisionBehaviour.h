#pragma once

#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

// Characters that touch push each other apart, each device its own. Those on which it is switched off push nobody.
class MultiPlayPipoCollisionBehaviour : public Component {
public:
    void OnStart() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<MultiPlayPipoCollisionBehaviour>& record);

private:
    void HandleEnter(Collider& other);
    void HandleExit(Collider& other);
    Vector3 AwayFrom(const MultiPlayPipoController& other) const;

    Handle<PipoCharacterController> _characterController;
    Handle<MultiPlayMypoColliderBehaviour> _mypoColliderBehaviour;
    float _pushSpeed = 8;
    // Whoever is farther away was put elsewhere.
    float _maxDistance = 8;
    std::vector<Handle<MultiPlayPipoController>> _collidedObjects;
};

}
