/*
 * Declares the prompt that works on a borrowed popup stack and embedded texts alone. Callers use
 * it through IPrompt, and each overload ends in one popup opened by Open.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/IPrompt.h"
#include "Game/Title/Fwd.h"

namespace Nimb::Game {

// Asks before any data was downloaded, with the texts that the program brings.
class TitlePrompt : public Object, public IPrompt {
public:
    using Interfaces = Types<IPrompt>;
    explicit TitlePrompt(PopupStack& popupStack) : _popupStack(popupStack) {}

    std::string operator[](const TextKey& key) const override;
    Task<> PromptAsync(std::string title, std::string message) override;
    Task<> PromptAsync(std::string title, std::string message, std::string ok) override;
    Task<> PromptWithSubDescriptionAsync(std::string title, std::string message, std::string subDescription,
                                         std::string ok) override;
    Task<bool> PromptYesNoWithSubDescriptionAsync(std::string title, std::string message, std::string subDescription,
                                                  std::string yes, std::string no) override;
    Task<bool> PromptYesNoAsync(std::string title, std::string message) override;
    Task<bool> PromptYesNoAsync(std::string title, std::string message, std::string yes, std::string no) override;

private:
    // Never returns without a popup: it throws when this object is gone or nothing could be
    // opened. The title and message are already set, while the buttons are left to the caller.
    Framework::UIYesNoPopup& Open(const std::string& title, const std::string& message);

    // Not owned, so the stack has to outlive the prompt.
    PopupStack& _popupStack;
};

}
