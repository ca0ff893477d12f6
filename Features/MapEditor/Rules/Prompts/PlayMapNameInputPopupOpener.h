#pragma once

#include <string>

#include "Data/Texts/FormattedTextKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Framework {
class InputPopupOpener;
class PopupStack;
class UIInputPopup;
}

namespace Nimb::Network {
struct IInputApi;
}

namespace Nimb::Game {

// Lets authors of play maps type names, numbers and texts. All of it is cancelled when they close the popup.
class PlayMapNameInputPopupOpener : public Object {
public:
    PlayMapNameInputPopupOpener(Framework::InputPopupOpener& inputPopupOpener, Framework::PopupStack& popupStack,
                                const Framework::UIInputPopup& multilineTemplate, Network::IInputApi& inputApi)
        : _inputPopupOpener(inputPopupOpener),
          _popupStack(popupStack),
          _multilineTemplate(&multilineTemplate),
          _inputApi(inputApi) {}

    Task<std::string> PromptNameAsync(FormattedTextKey title, std::string defaultText);
    // From 0 to 999999.
    Task<int> PromptNumberAsync(std::string title, int defaultValue);
    // Players will read it, so the server has to like it.
    Task<std::string> PromptTextAsync(std::string title, std::string defaultText);

private:
    Framework::InputPopupOpener& _inputPopupOpener;
    Framework::PopupStack& _popupStack;
    const Handle<const Framework::UIInputPopup> _multilineTemplate;
    Network::IInputApi& _inputApi;
};

}
