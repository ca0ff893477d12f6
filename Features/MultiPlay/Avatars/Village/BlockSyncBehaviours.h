#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

// Blocks do on this device what they do on those of other players.
namespace Nimb::Game {

struct BlockInteractionMessage;

class MultiPlayBlockSyncBehaviour : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<MultiPlayBlockSyncBehaviour>& record);

private:
    MultiPlayManager* _room = nullptr;
    Subscription _lifts;
};

// What others do with blocks.
class MultiPlayBlockTriggerSyncBehaviour : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<MultiPlayBlockTriggerSyncBehaviour>& record);

private:
    void Replay(const BlockInteractionMessage& message, const Mid& caster) const;

    MultiPlayManager* _room = nullptr;
    Subscription _interactions;
};

}
