#pragma once

#include <string>

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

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

class CommonPopupWithDoubleButtonBuilder {
public:
    CommonPopupWithDoubleButtonBuilder(Handle<UICommonPopup> popup, std::string action, std::string close)
        : _popup(std::move(popup)), _action(std::move(action)), _close(std::move(close)) {}
    // True only when the action button has closed the popup.
    Task<bool> WaitAsync() const;

private:
    Handle<UICommonPopup> _popup;
    std::string _action;
    std::string _close;
};

class CommonPopupBuilder {
public:
    CommonPopupBuilder(UICommonPopup& popup, const std::string& title);

    const CommonPopupBuilder& ShowDescription(const std::string& text) const;
    CommonPopupWithCloseButtonBuilder ShowCloseButton(const std::string& close) const;
    CommonPopupWithDoubleButtonBuilder ShowActionButtonWithClose(std::string action, std::string close) const;

private:
    Handle<UICommonPopup> _popup;
};

}
