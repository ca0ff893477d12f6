#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Model {
class TransactionNotifier;
}

namespace Nimb::Game {

// On a character that somebody else than the mode has made.
class RegisterControllingCharacterBehaviour : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<RegisterControllingCharacterBehaviour>& record);

private:
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
};

// On the player's own Pipo, who changes his clothes when the player does.
class MypoUpdateEventReceiver : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<MypoUpdateEventReceiver>& record);

private:
    Handle<PipoBaseSkeleton> _skeleton;
    const MypoRecord* _mypo = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    Model::TransactionNotifier* _transactionNotifier = nullptr;
    Subscription _changes;
};

}
