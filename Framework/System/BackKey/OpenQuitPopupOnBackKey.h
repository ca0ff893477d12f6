/*
 * Declares the link between the back key and the quit popup, and an action that opens the same
 * popup. Both ways meet in OpenPopup.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Asks whether to quit when nothing else wants the back key.
class OpenQuitPopupOnBackKey : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    OpenQuitPopupOnBackKey(IYesNoPopupOpener& commonPopupOpener, BackKeyHandler& rootBackKeyHandler, EngineApp& app);

    void HandleBackKey() { OpenPopup(); }
    // Drops the task, so the caller goes on at once and does not learn how the popup ended.
    void OpenPopup() { OpenPopupAsync(); }
    Task<> OpenPopupAsync();
    void Dispose() override;

private:
    IYesNoPopupOpener& _commonPopupOpener;
    BackKeyHandler& _backKeyHandler;
    EngineApp& _app;
};

class OpenQuitPopupActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<OpenQuitPopupActionBehaviour>& record);

private:
    // May be missing, in which case Execute does nothing.
    Optional<OpenQuitPopupOnBackKey> _openQuitPopupOnBackKey;
};

}
