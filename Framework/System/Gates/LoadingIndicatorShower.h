/*
 * Declares a gate that others reach through ILoadingFlag, where Set and Unset count the waits and
 * SetDisabled and UnsetDisabled count what holds the indicator back.
 */
#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/System/Gates/LoadingFlag.h"

namespace Nimb::Framework {

// Shows the loading indicator and ignores the back key while the player has to wait.
class LoadingIndicatorShower : public Object, public ILoadingFlag, public IDisposable {
public:
    using Interfaces = Types<ILoadingFlag, IDisposable>;

    explicit LoadingIndicatorShower(BackKeyIgnoreFlag& backKeyIgnoreFlag) : _backKeyIgnoreFlag(backKeyIgnoreFlag) {}

    bool IsActive() const override { return _flag > 0 && _disabledFlag == 0; }
    void Set() override;
    void Unset() override;
    void SetDisabled() override;
    void UnsetDisabled() override;
    void Dispose() override;

private:
    void Refresh();

    BackKeyIgnoreFlag& _backKeyIgnoreFlag;
    int _flag = 0;
    int _disabledFlag = 0;
    // The state that Refresh applied last, by which it tells a flip from a repeated request.
    bool _isShown = false;
    // Empty until the first showing, then reused.
    Handle<SceneObject> _inst;
};

}
