#pragma once

#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/Screens/Messages/CommonPopupBuilder.h"
#include "Framework/System/IPrompt.h"
#include "Framework/System/IYesNoPopupOpener.h"
#include "Game/Popups/Fwd.h"

namespace Nimb::Framework {
class PopupStack;
}

namespace Nimb::Game {

// Opens a common popup above all others. The back key and a tap beside it close it, which answers no.
class CommonPopupOpener : public Object, public Framework::IPrompt, public Framework::IYesNoPopupOpener {
public:
    using Interfaces = Types<Framework::IPrompt, Framework::IYesNoPopupOpener>;

    CommonPopupOpener(Framework::PopupStack& popupStack, const TextRepo& textRepo)
        : _popupStack(popupStack), _textRepo(textRepo) {}

    // See CommonPopupPurchases.h for popups with a price.
    Framework::CommonPopupBuilder Open(const Framework::PopupText& title);
    Framework::CommonPopupBuilder OpenLarge(const Framework::PopupText& title);

    std::string operator[](const TextKey& key) const override { return _textRepo[key]; }
    Task<> PromptAsync(std::string title, std::string message) override;
    Task<> PromptAsync(std::string title, std::string message, std::string ok) override;
    Task<> PromptWithSubDescriptionAsync(std::string title, std::string message, std::string subDescription,
                                         std::string ok) override;
    Task<bool> PromptYesNoWithSubDescriptionAsync(std::string title, std::string message, std::string subDescription,
                                                  std::string yes, std::string no) override;
    Task<bool> PromptYesNoAsync(std::string title, std::string message) override;
    Task<bool> PromptYesNoAsync(std::string title, std::string message, std::string yes, std::string no) override;

    Task<> OpenOkPopupAsync(Framework::PopupText title, Framework::PopupText text);
    Task<> OpenOkPopupAsync(Framework::PopupText text) { return OpenOkPopupAsync("", std::move(text)); }
    // Unlike the prompts, these offer OK and Cancel.
    Task<bool> OpenYesNoPopupAsync(Framework::PopupText title, Framework::PopupText message);
    Task<bool> OpenYesNoPopupAsync(Framework::PopupText title, Framework::PopupText message, Framework::PopupText yes);
    Task<bool> OpenYesNoPopupAsync(Framework::PopupText text) { return OpenYesNoPopupAsync("", std::move(text)); }
    // Runs the callback after the popup is closed.
    Task<> OpenYesNoPopupAsync(const TextKey& text, std::function<void()> onYes) override;
    // Tells that the city tour is over. True when the player has said so.
    Task<bool> OpenTourEndPopupAsync();

private:
    Framework::CommonPopupBuilder Open(const SceneObject& original, const Framework::PopupText& title);

    Framework::PopupStack& _popupStack;
    const TextRepo& _textRepo;
};

}
