#include "Features/Profiles/Names/UIUserNickNameChangeButtonPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

void UIUserNickNameChangeButtonPresenter::OnStart() {
    _freeFSMController->SetStateWithoutTransition(_miscRecord->HasFreeNicknameChange);
}

void UIUserNickNameChangeButtonPresenter::Describe(ComponentRecord<UIUserNickNameChangeButtonPresenter>& record) {
    record.Field<&UIUserNickNameChangeButtonPresenter::_freeFSMController>();
    record.Inject(&UIUserNickNameChangeButtonPresenter::_miscRecord);
}

namespace {
const RegisterComponent<UIUserNickNameChangeButtonPresenter> registeredUIUserNickNameChangeButtonPresenter;
}

}
