#pragma once

#include "Base/Types/ObjectSetFlag.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// A layer in front of everything swallows all touches while anybody wants so and nobody disables that.
class TouchIgnoreFlag : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    void Set(const FlagOwner& key);
    void Unset(const FlagOwner& key);
    void SetDisabled(const FlagOwner& key);
    void UnsetDisabled(const FlagOwner& key);
    void Dispose() override;

    static SceneObject& CreateTouchIgnoreLayer();

private:
    void ShowLayer();
    void HideLayer();

    ObjectSetFlag _flag;
    ObjectSetFlag _disableFlag;
    Handle<SceneObject> _touchIgnoreLayer;
};

namespace TouchIgnoreFlagUtils {

// Holds the flag until the task ends, however it ends.
Task<> WithTouchIgnore(Task<> task, TouchIgnoreFlag& flag, FlagOwner key);

}

}
