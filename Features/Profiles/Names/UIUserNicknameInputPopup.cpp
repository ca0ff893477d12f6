/*
 * Runs the dialogue for the first name until the server accepts one. LoadContents fills the input
 * and starts RunSetInputAsync, which hands each entered name to RegisterAsync and repeats after a
 * refusal. The accepted name goes into a completion source, where WaitInputAsync picks it up.
 */
#include "Features/Profiles/Names/UIUserNicknameInputPopup.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Login/AccountApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

bool UIUserNicknameInputPopup::CheckSubmittedUserNickname(const Model::UserRecord& user) {
    // With account number 123, the name "123" means that none was submitted yet, and "Ann" means
    // that one was.
    return user.Name != user.Mid.ToString();
}

void UIUserNicknameInputPopup::LoadContents() {
    const InputWeightValidator validator = InputWeightValidator::NickNameValidator;
    // Must exist before the next line, and before the random button is used, since both call
    // Generate on it.
    _userNameRandomGenerator.emplace(validator, CorvishSettingsWrap::CurrentLanguage(), *_pathTranslator);
    _inputPopup->LoadContents({.Validator = validator, .DefaultInput = _userNameRandomGenerator->Generate()},
                              (*_textRepo)[DialogueTextKeys::InputNameTitle], Framework::ConfirmOnSubmit::No);
    // Not awaited, so LoadContents returns at once while the loop goes on.
    RunSetInputAsync();
}

Task<> UIUserNicknameInputPopup::RunSetInputAsync() {
    // An empty result from the input ends the loop and cancels the wait.
    while (const auto name = co_await IfAlive(*this, _inputPopup->Task())) {
        if (!co_await IfAlive(*this, RegisterAsync(*name))) continue;
        // OnDestroy tries to cancel the same source later, which changes nothing once the result
        // is set.
        _name.TrySetResult(*name);
        co_return;
    }
    _name.TrySetCancelled();
}

Task<bool> UIUserNicknameInputPopup::RegisterAsync(std::string name) {
    const auto [answer, commits] =
        co_await IfAlive(*this, CommitAsync(*_transactor, _accountApi->RegisterUserNameAsync(std::move(name))));
    const auto response = answer.TryGetResponse();
    if (!response) {
        // The kind of error is not read: each request without a response gets this text, and the
        // player can try again.
        _inputPopup->ReloadTextAlertError(NameValidationTextKeys::AlertUnavailableUserName);
        co_return false;
    }
    if (!response->namevalidationresult().isvalid()) {
        _inputPopup->ReloadNameValidationError(response->namevalidationresult());
        co_return false;
    }
    co_return true;
}

void UIUserNicknameInputPopup::Describe(ComponentRecord<UIUserNicknameInputPopup>& record) {
    using Self = UIUserNicknameInputPopup;
    record.Fields<&Self::_inputPopup>();
    record.Injects<&Self::_textRepo, &Self::_pathTranslator, &Self::_accountApi, &Self::_transactor>();
    record.Operations<&Self::HandleClickRandomButton>();
}

namespace {
const RegisterComponent<UIUserNicknameInputPopup> registeredUIUserNicknameInputPopup;
}

}
