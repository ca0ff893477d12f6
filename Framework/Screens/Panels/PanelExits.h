#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"
#include "Framework/Screens/Panels/PanelStack.h"

namespace Nimb::Framework {

// How a panel leaves. A component on the panel's root object takes the place of the default, which destroys it.
struct IPanelExit {
    virtual ~IPanelExit() = default;
    virtual void ExitImmediate() = 0;
    virtual Task<> ExitAsync() = 0;
};

class PanelDestroyExit : public Object, public IPanelExit {
public:
    PanelDestroyExit(SceneObject& target, PanelStack& panelStack) : _target(target), _panelStack(panelStack) {}

    void ExitImmediate() override;
    Task<> ExitAsync() override;

private:
    Handle<SceneObject> _target;
    Handle<PanelStack> _panelStack;
};

// What the components of a panel get when they ask for their exit, which is only known once the panel is pushed.
class PanelExitProxy : public Object, public IPanelExit {
public:
    using Interfaces = Types<IPanelExit>;

    void Init(IPanelExit& exit) { _inner = exit; }
    void Init(Owned<PanelDestroyExit> exit);
    // A panel that wanted to leave before it was pushed does so now.
    void HandlePushed();

    void ExitImmediate() override;
    Task<> ExitAsync() override;

private:
    Handle<IPanelExit> _inner;
    Owned<PanelDestroyExit> _default;
    // Whoever wants to leave meanwhile waits for the same end.
    Task<> _exiting;
    bool _isPushed = false;
    bool _isLeavingEarly = false;
};

// The panel stays where it is.
class DumbPanelExit : public Object, public IPanelExit {
public:
    void ExitImmediate() override {}
    Task<> ExitAsync() override { return {}; }
};

// Puts the panel back into the pool that it came from.
class PanelPoolReturnExit : public Component, public IPanelExit {
public:
    void ExitImmediate() override;
    Task<> ExitAsync() override;
    static void Describe(ComponentRecord<PanelPoolReturnExit>& record);

private:
    Handle<Component> _target;
    PanelStack* _panelStack = nullptr;
    SceneObjectPoolManager* _poolManager = nullptr;
};

// Keeps the panel in the scene's store.
class PanelPullOutExit : public Component, public IPanelExit {
public:
    void ExitImmediate() override;
    Task<> ExitAsync() override;
    static void Describe(ComponentRecord<PanelPullOutExit>& record);

private:
    Named<RectTransform, "PanelStore"> _parent;
    PanelStack* _panelStack = nullptr;
};

}
