#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

struct DedicatedServerNoticeTimeLimitApproachingMessage;
struct IGameModeExit;

// Tells the player when the room is about to close, and takes him out when he has to go.
class MultiPlayDedicatedServerNoticeHandler : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<MultiPlayDedicatedServerNoticeHandler>& record);

private:
    void ShowTimeLimit(const DedicatedServerNoticeTimeLimitApproachingMessage& notice) const;
    void Leave() const;

    MultiPlayManager* _room = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    const TimeSpanFormatter* _timeSpanFormatter = nullptr;
    IGameModeExit* _gameModeExit = nullptr;
    Framework::Alert* _alert = nullptr;
    Subscriptions _notices;
};

}
