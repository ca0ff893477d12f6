#pragma once

#include <string>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/Settings/Fwd.h"

namespace Nimb::Game {

// Lets the player write his own name before his account is deleted.
class UIQuitGameAccountInputPopup : public Component {
public:
    // False when the popup is closed without the right name.
    Task<bool> PromptAsync();

    void HandleOnChangeInputValue(std::string value);
    void HandleOnClickConfirmButton() { _confirmed.TrySetResult(true); }
    void Exit();

    void OnAwake() override { HandleOnChangeInputValue({}); }
    void OnDestroy() override { _confirmed.TrySetResult(false); }
    static void Describe(ComponentRecord<UIQuitGameAccountInputPopup>& record);

private:
    Handle<UIText> _accountText, _descriptuonText;
    Handle<SceneObject> _confirmableButton, _unconfirmableButton;
    const TextRepo* _textRepo = nullptr;
    const Model::UserRecord* _userInfoRecord = nullptr;
    CompletionSource<bool> _confirmed;
};

}
