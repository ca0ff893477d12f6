/*
 * Lets an action in a scene start the way out of a play room: Execute hands AskAndExitAsync to the
 * flow member and returns without waiting for its end.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MultiPlay/Mode/Fwd.h"

namespace Nimb::Model {
struct PlayRoomInfoRecord;
}

namespace Nimb::Game {

class CommonPopupOpener;
struct IGameModeExit;

// Asks before it leads out of the room.
class MultiPlayGameModeExitBehaviour : public ActionBehaviour {
public:
    void Execute() override {
        // The coroutine works on this object's members, so they have to stay valid while it runs.
        _flow.Run([this] { return AskAndExitAsync(); });
    }
    static void Describe(ComponentRecord<MultiPlayGameModeExitBehaviour>& record);

private:
    Task<> AskAndExitAsync() const;

    CommonPopupOpener* _commonPopupOpener = nullptr;
    IGameModeExit* _gameModeExit = nullptr;
    const Model::PlayRoomInfoRecord* _playRoomInfoRecord = nullptr;
    OneFlow _flow;
};

}
