#pragma once

#include <optional>

#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Names/UserNameRandomGenerator.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"

namespace Nimb::Game {

// Asks for the player's first name, until the server takes one.
class UIUserNicknameInputPopup : public Component {
public:
    // Until then the name is the number of the account.
    static bool CheckSubmittedUserNickname(const Model::UserRecord& user);

    void LoadContents();
    // The name that the server has now. Cancelled when the popup goes before.
    Task<std::string> WaitInputAsync() const { return _name.GetTask(); }

    void HandleClickRandomButton() { _inputPopup->SetInputText(_userNameRandomGenerator->Generate()); }
    void OnDestroy() override { _name.TrySetCancelled(); }
    static void Describe(ComponentRecord<UIUserNicknameInputPopup>& record);

private:
    Task<> RunSetInputAsync();
    // Shows what is wrong with a name that it refuses.
    Task<bool> RegisterAsync(std::string name);

    Handle<Framework::UIInputPopup> _inputPopup;
    const TextRepo* _textRepo = nullptr;
    const Data::PathTranslator* _pathTranslator = nullptr;
    Network::IAccountApi* _accountApi = nullptr;
    Model::Transactor* _transactor = nullptr;
    std::optional<UserNameRandomGenerator> _userNameRandomGenerator;
    CompletionSource<std::string> _name;
};

}
