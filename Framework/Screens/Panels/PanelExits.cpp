/*
 * Ways for a panel to leave the stack: destroy it, return it to a pool or pull it out to another
 * parent. These three do their work at once, also in ExitAsync. PanelExitProxy stands in front of
 * an inner exit and holds back a request that comes before HandlePushed.
 */
#include "Framework/Screens/Panels/PanelExits.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Panels/PanelStackUtils.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PanelPoolReturnExit> registeredPanelPoolReturnExit;
const RegisterComponent<PanelPullOutExit> registeredPanelPullOutExit;
}

void PanelDestroyExit::ExitImmediate() {
    // The target is cleared before it is destroyed, so a second exit, even one made meanwhile,
    // does nothing.
    const Handle<SceneObject> target = std::exchange(_target, nullptr);
    if (target && _panelStack) _panelStack->Destroy(*target);
}

Task<> PanelDestroyExit::ExitAsync() {
    ExitImmediate();
    return {};
}

void PanelExitProxy::Init(Owned<PanelDestroyExit> exit) {
    _default = std::move(exit);
    _inner = *_default;
}

void PanelExitProxy::HandlePushed() {
    _isPushed = true;
    // Carries out an exit asked for before the push, as ExitAsync even if ExitImmediate was
    // called.
    if (std::exchange(_isLeavingEarly, false)) ExitAsync();
}

void PanelExitProxy::ExitImmediate() {
    if (!_isPushed) _isLeavingEarly = true;
    if (_isPushed && _inner) _inner->ExitImmediate();
}

Task<> PanelExitProxy::ExitAsync() {
    if (!_isPushed) _isLeavingEarly = true;
    if (!_isPushed || !_inner) return {};
    // While an exit is running, further callers get its task and don't start a second one.
    if (_exiting.IsCompleted()) _exiting = _inner->ExitAsync();
    return _exiting;
}

void PanelPoolReturnExit::ExitImmediate() { PanelStackUtils::ReturnPanelToPool(*_panelStack, *_poolManager, *_target); }

Task<> PanelPoolReturnExit::ExitAsync() {
    ExitImmediate();
    return {};
}

void PanelPoolReturnExit::Describe(ComponentRecord<PanelPoolReturnExit>& record) {
    using Self = PanelPoolReturnExit;
    record.Fields<&Self::_target>();
    record.Injects<&Self::_panelStack, &Self::_poolManager>();
}

void PanelPullOutExit::ExitImmediate() { _panelStack->PullOut(Owner(), *_parent); }

Task<> PanelPullOutExit::ExitAsync() {
    ExitImmediate();
    return {};
}

void PanelPullOutExit::Describe(ComponentRecord<PanelPullOutExit>& record) {
    using Self = PanelPullOutExit;
    record.Injects<&Self::_parent, &Self::_panelStack>();
}

}
