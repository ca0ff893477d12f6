#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Mode/Fwd.h"

namespace Nimb::Model {
struct PlayRoomInfoRecord;
}

namespace Nimb::Game {

struct ChangeAdminMessage;

// Shows the host's menu to him alone, while there is something to choose, and the map's variables to those who test it.
class PlayMapUIActivationBehaviour : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<PlayMapUIActivationBehaviour>& record);

private:
    void Handle(const ChangeAdminMessage& message);
    void Refresh();

    Engine::Handle<SceneObject> _hostPopup, _variablePopup;
    PlayMapGlobalVariableStorage* _globalVariableStorage = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    MultiPlayManager* _room = nullptr;
    Optional<const Model::PlayRoomInfoRecord> _playRoomInfoRecord;
    bool _isAdmin = false;
    Subscriptions _news;
};

}
