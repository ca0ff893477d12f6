/*
 * Sets the look of the name change button once, at its start, from the player's record of free
 * changes.
 */
#include "Features/Profiles/Names/UIUserNickNameChangeButtonPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

void UIUserNickNameChangeButtonPresenter::OnStart() {
    // Set without a transition, as this is the first state and not a change to be shown. Later
    // changes of the record are not followed here.
    _freeFSMController->SetStateWithoutTransition(_miscRecord->HasFreeNicknameChange);
}

void UIUserNickNameChangeButtonPresenter::Describe(ComponentRecord<UIUserNickNameChangeButtonPresenter>& record) {
    using Self = UIUserNickNameChangeButtonPresenter;
    record.Fields<&Self::_freeFSMController>();
    record.Injects<&Self::_miscRecord>();
}

namespace {
const RegisterComponent<UIUserNickNameChangeButtonPresenter> registeredUIUserNickNameChangeButtonPresenter;
}

}
