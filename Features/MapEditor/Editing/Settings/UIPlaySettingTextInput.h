#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Framework/Screens/Inputs/UIValidateInputFieldBehaviour.h"

namespace Nimb::Network {
struct IInputApi;
}

namespace Nimb::Game {

// The map's name or description. What is typed counts once the server has nothing against it.
class UIPlaySettingTextInput : public Component {
public:
    Event<const std::string&> OnValidationSuccess;

    void LoadContents(const Framework::InputContents& contents);
    // False while the text is refused, and the player sees why.
    Task<bool> ValidateTextAsync();
    // What the server has against a text that counted before.
    void Refuse(const Protocol::ProtoNameValidationResult& verdict);

    void OnDestroy() override { _edits.Dispose(); }
    static void Describe(ComponentRecord<UIPlaySettingTextInput>& record);

private:
    Task<> ValidateAfterTouchAsync();

    Handle<Framework::UIValidateInputFieldBehaviour> _inputField;
    Network::IInputApi* _inputApi = nullptr;
    PlayMapSaveState* _state = nullptr;
    std::optional<std::string> _lastValidText;
    bool _allowSpecialChar = false;
    Subscription _edits;
};

}
