#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

// Tells the room of each ball that the player throws. He sees it himself when the room has answered.
class MultiPlayPipoFireProjectileBehaviour : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<MultiPlayPipoFireProjectileBehaviour>& record);

private:
    void OnFireProjectile(PipoCharacterController& pipo, Vector3 direction);

    MultiPlayManager* _room = nullptr;
    const IPlayRoom* _playRoom = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
};

}
