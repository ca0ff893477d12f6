#pragma once

#include "Framework/Screens/Inputs/UIValidateInputFieldBehaviour.h"

namespace Nimb::Framework {

// Whether the enter key does what the confirm button does.
enum class ConfirmOnSubmit { No, Yes };

// Asks for a text. Whoever has opened it closes it, once the text is accepted.
class UIInputPopup : public UIValidateInputFieldBehaviour {
public:
    void LoadContents(const InputContents& contents, const std::optional<std::string>& titleText,
                      ConfirmOnSubmit confirmOnSubmit);
    void Exit();

    void OnSubmit(std::string);
    void OnAwake() override;
    static void Describe(ComponentRecord<UIInputPopup>& record);

private:
    Handle<UIText> _titleText;
    bool _confirmOnSubmit = false;
};

}
