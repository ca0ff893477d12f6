#pragma once

#include <string>

#include "Framework/Screens/Panels/LoadingScope.h"
#include "Framework/Screens/Popups/PopupStack.h"

namespace Nimb::Framework {

// Loads popups by their addresses and opens them. The player waits until the popup is there. Whoever awaits it hears of
// a load that fails; then nothing is opened.
class PopupOpener : public Object {
public:
    PopupOpener(Framework::PopupStack& popupStack, ILoadingFlag& loadingFlag,
                Optional<IInterruptionLock> interruptionLock)
        : _popupStack(popupStack), _loadingFlag(loadingFlag), _interruptionLock(interruptionLock) {}

    Framework::PopupStack& PopupStack() const { return _popupStack; }

    Task<const SceneObject*> PrepareTemplateAsync(std::string address);

    // Null when the popup could not be made.
    Task<SceneObject*> OpenAsync(std::string address);
    Task<SceneObject*> OpenAsync(std::string address, Container& container);
    Task<SceneObject*> Open_OverrideConfig(std::string address, PopupOverrides overrides);

private:
    Subscription HoldInterruptions() const {
        return Framework::HoldInterruptions(_interruptionLock, &IInterruptionLock::PopupLoadScope);
    }

    Framework::PopupStack& _popupStack;
    ILoadingFlag& _loadingFlag;
    const Optional<IInterruptionLock> _interruptionLock;
};

}
