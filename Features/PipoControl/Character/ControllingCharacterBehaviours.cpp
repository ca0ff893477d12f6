/*
 * Two components that link a character to the rest of the game. One announces its owner to the
 * control mode as soon as it awakes, and the other dresses its skeleton anew after each appearance
 * command. Both use their injected pointers untested, so injection must come before OnAwake and
 * OnStart.
 */
#include "Features/PipoControl/Character/ControllingCharacterBehaviours.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<RegisterControllingCharacterBehaviour> registeredRegisterControllingCharacterBehaviour;
const RegisterComponent<MypoUpdateEventReceiver> registeredMypoUpdateEventReceiver;

}

void RegisterControllingCharacterBehaviour::OnAwake() {
    _pipoControlModeEventBus->OnCreateControllingCharacter(Owner());
}

void RegisterControllingCharacterBehaviour::Describe(ComponentRecord<RegisterControllingCharacterBehaviour>& record) {
    record.Injects<&RegisterControllingCharacterBehaviour::_pipoControlModeEventBus>();
}

void MypoUpdateEventReceiver::OnStart() {
    // The callback captures this, so the subscription is kept in _changes, which OnDestroy
    // disposes of. Without that it could run on a destroyed component.
    _changes = _transactionNotifier->Subscribe<Model::UpdateMypoAppearanceCommand>([this] {
        // Without a skeleton or a costume appearance the clothes stay as they are.
        if (_skeleton && _mypo->PipoCostumeAppearance) {
            _appearances->ApplyAppearance(*_skeleton, *_mypo->PipoCostumeAppearance);
        }
    });
}

void MypoUpdateEventReceiver::Describe(ComponentRecord<MypoUpdateEventReceiver>& record) {
    using Self = MypoUpdateEventReceiver;
    // The skeleton is a field of the component, while the others come from injection.
    record.Fields<&Self::_skeleton>();
    record.Injects<&Self::_mypo, &Self::_appearances, &Self::_transactionNotifier>();
}

}
