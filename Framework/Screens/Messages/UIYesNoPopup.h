#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// A question that needs nothing of the game's data.
class UIYesNoPopup : public Component {
public:
    UIYesNoPopup& ShowOnlyOneButton();
    UIYesNoPopup& ShowTwoButton();
    UIYesNoPopup& SetText(const std::string& text);
    UIYesNoPopup& SetTitleText(const std::string& text);
    // Is not shown otherwise.
    UIYesNoPopup& SetSubText(const std::string& text);
    UIYesNoPopup& SetYesButtonText(const std::string& text);
    UIYesNoPopup& SetNoButtonText(const std::string& text);
    // In place of the one before. They run before the popup closes.
    UIYesNoPopup& SetOnClickYes(std::function<void()> callback);
    UIYesNoPopup& SetOnClickNo(std::function<void()> callback);
    // True for yes. A popup that was closed without an answer answers no.
    Task<bool> WaitAsync();

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIYesNoPopup>& record);

private:
    void Answer(bool input, const std::function<void()>& callback);

    Handle<UIText> _titleText;
    Handle<UIText> _text;
    Handle<UIText> _subText;
    Handle<Button> _yesButton;
    Handle<Button> _noButton;
    Handle<UIText> _yesButtonText;
    Handle<UIText> _noButtonText;
    // Empty until the player has answered.
    std::optional<bool> _input;
    std::function<void()> _onClickYes;
    std::function<void()> _onClickNo;
};

}
