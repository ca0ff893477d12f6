#pragma once

#include <vector>

#include "Base/Types/PlayEventType.h"
#include "Engine/Objects/Component.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// Lets it count that the player sees the object.
class InvokePlayEventBehavior : public Component {
public:
    static void Describe(ComponentRecord<InvokePlayEventBehavior>& record);

protected:
    void OnEnable() override;

private:
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    std::vector<PlayEventType> _eventTypes;
};

}
