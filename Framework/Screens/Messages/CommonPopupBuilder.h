#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Messages/UICommonPopup.h"

namespace Nimb::Framework {

enum class CommonPopupResult { Action1, Action2, Cancel };

struct CommonPopupButton {
    CommonPopupButtonType Type;
    std::string Text;
};

// Fills a common popup step by step, and waits for the player:
//     co_await builder.ShowDescription(message).ShowCloseButton(ok).WaitAsync();
class CommonPopupWithCloseButtonBuilder {
public:
    explicit CommonPopupWithCloseButtonBuilder(Handle<UICommonPopup> popup) : _popup(std::move(popup)) {}
    // Completes when the popup is closed.
    Task<> WaitAsync() const;

private:
    Handle<UICommonPopup> _popup;
};

// A popup may always be closed without a choice.
class CommonPopupWithButtonsBuilder {
public:
    CommonPopupWithButtonsBuilder(Handle<UICommonPopup> popup, std::vector<CommonPopupButton> buttons)
        : _popup(std::move(popup)), _buttons(std::move(buttons)) {}

    // True only when the first button has closed the popup.
    Task<bool> WaitAsync() const;
    // Tells the first two apart. All others cancel.
    Task<CommonPopupResult> WaitWithCancelAsync() const;
    // The first button runs it before it closes the popup.
    Task<> WaitAsync(std::function<void()> action) const;

private:
    Handle<UICommonPopup> _popup;
    std::vector<CommonPopupButton> _buttons;
};

class CommonPopupBuilder {
public:
    CommonPopupBuilder(UICommonPopup& popup, const std::string& title);

    UICommonPopup& Popup() const { return *_popup; }

    const CommonPopupBuilder& ShowDescription(const std::string& text) const;
    const CommonPopupBuilder& ShowSubDescription(const std::string& text) const;
    const CommonPopupBuilder& ShowSubDescription(const std::string& text, float fontSize) const;
    const CommonPopupBuilder& ShowWarning(const std::string& text) const;
    const CommonPopupBuilder& ShowImage(const std::vector<Sprite*>& images) const;
    // The popup takes the cell.
    const CommonPopupBuilder& ShowPipo(SceneObject& cell) const;
    const CommonPopupBuilder& HideXButton() const;

    CommonPopupWithCloseButtonBuilder ShowCloseButton(const std::string& close) const;
    CommonPopupWithButtonsBuilder ShowActionButton(std::string action) const;
    CommonPopupWithButtonsBuilder ShowActionButtonWithClose(std::string action, std::string close) const;
    CommonPopupWithButtonsBuilder ShowActionButtonsWithClose(std::string action1, std::string action2,
                                                             std::string close) const;
    CommonPopupWithButtonsBuilder ShowButtons(std::vector<CommonPopupButton> buttons) const;
    // Says why it does nothing. The popup stays open.
    CommonPopupWithCloseButtonBuilder ShowInactiveButton(const std::string& text, std::function<void()> onClick) const;

private:
    Handle<UICommonPopup> _popup;
};

}
