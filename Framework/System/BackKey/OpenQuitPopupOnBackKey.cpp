/*
 * Hooks a fallback into the root back key handler, which opens a yes/no popup, and the callback
 * handed to that popup quits the app. The same popup can be opened by an action behaviour.
 */
#include "Framework/System/BackKey/OpenQuitPopupOnBackKey.h"

#include "Base/Scenes/EngineApp.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/IYesNoPopupOpener.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<OpenQuitPopupActionBehaviour> registeredOpenQuitPopupActionBehaviour;
}

OpenQuitPopupOnBackKey::OpenQuitPopupOnBackKey(IYesNoPopupOpener& commonPopupOpener, BackKeyHandler& rootBackKeyHandler,
                                               EngineApp& app)
    : _commonPopupOpener(commonPopupOpener), _backKeyHandler(rootBackKeyHandler), _app(app) {
    // The lambda holds this object, and the object itself is the key by which Dispose erases the
    // entry again.
    _backKeyHandler.PushFallback(*this, [this] { HandleBackKey(); });
}

Task<> OpenQuitPopupOnBackKey::OpenPopupAsync() {
    // Captures the app and not this object, so the popup's callback stays usable after this object
    // is gone.
    return _commonPopupOpener.OpenYesNoPopupAsync(TextKey("$client.Common.AskQuit"), [&app = _app] { app.Quit(); });
}

void OpenQuitPopupOnBackKey::Dispose() { _backKeyHandler.Erase(*this); }

void OpenQuitPopupActionBehaviour::Execute() {
    if (_openQuitPopupOnBackKey) _openQuitPopupOnBackKey->OpenPopup();
}

void OpenQuitPopupActionBehaviour::Describe(ComponentRecord<OpenQuitPopupActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&OpenQuitPopupActionBehaviour::_openQuitPopupOnBackKey>();
}

}
