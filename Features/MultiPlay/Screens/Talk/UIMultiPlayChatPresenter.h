#pragma once

#include <string>

#include "Engine/Interface/InputField.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// Where the player writes his lines.
class UIMultiPlayChatPresenter : public Component {
public:
    void OnSendChat();
    void Reset();
    // Cuts what is longer than the room passes on.
    void OnValueChanged(std::string text);

    void OnStart() override;
    static void Describe(ComponentRecord<UIMultiPlayChatPresenter>& record);

private:
    void UpdateClearButton() const;

    Handle<UIMultiPlayCommunicationPopupPresenter> _communicationPopup;
    Handle<InputField> _inputField;
    Handle<SceneObject> _clearButton;
};

}
