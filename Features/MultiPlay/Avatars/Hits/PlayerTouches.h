#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

enum class TriggerEvent;

// Tells the room which things of the map the player touches. On his own character alone.
class PlayerTouches : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<PlayerTouches>& record);

private:
    void HandleEnter(Collider& other);
    void HandleExit(Collider& other);
    void Tell(const Collider& other, TriggerEvent event);

    Handle<MultiPlayMypoColliderBehaviour> _mypoColliderBehaviour;
    MultiPlayManager* _room = nullptr;
};

}
