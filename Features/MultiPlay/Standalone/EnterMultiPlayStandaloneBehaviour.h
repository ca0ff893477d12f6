#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Standalone/Fwd.h"

namespace Nimb::Game {

// Connects with the room. What the room does with the player is its own business.
class EnterMultiPlayStandaloneBehaviour : public Component {
public:
    void OnStart() override { ConnectAsync(); }
    void OnDestroy() override { _loss.Dispose(); }
    Task<bool> ConnectAsync();
    static void Describe(ComponentRecord<EnterMultiPlayStandaloneBehaviour>& record);

    // Says who is where, as long as he is.
    Handle<UIText> Status;

private:
    const ServerAddr* _address = nullptr;
    const Model::UserRecord* _user = nullptr;
    MultiPlayNetworkCreator* _multiPlayNetworkCreator = nullptr;
    Framework::Alert* _alert = nullptr;
    Subscription _loss;
};

}
