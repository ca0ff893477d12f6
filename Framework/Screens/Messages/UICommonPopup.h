#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// The popup for all that the game has to tell or ask. See CommonPopupBuilder.
class UICommonPopup : public Component {
public:
    // Everything but the title is hidden until it is asked for.
    void Initialize(const std::string& title);
    void ShowDescription(const std::string& text);
    void ShowNormalButton(const std::string& text, std::function<void()> onClick);
    void ShowAction1Button(const std::string& text, std::function<void()> onClick);
    void ClosePopup();
    // Completes when the popup is closed, by whatever.
    Task<> WaitAsync();

    void HandleOnClickNormal() { Run(_onClickNormal); }
    void HandleOnClickAction1() { Run(_onClickAction1); }
    void OnDisable() override { _tcs.TrySetResult(); }
    static void Describe(ComponentRecord<UICommonPopup>& record);

private:
    static void Run(const std::function<void()>& action) {
        if (action) action();
    }

    Handle<UIText> _title;
    Handle<UIText> _description;
    Handle<Button> _buttonNormal;
    Handle<UIText> _buttonNormalText;
    Handle<Button> _buttonAction1;
    Handle<UIText> _buttonAction1Text;
    std::function<void()> _onClickNormal;
    std::function<void()> _onClickAction1;
    CompletionSource<> _tcs;
};

}
