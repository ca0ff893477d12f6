#pragma once

#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/TouchIgnoreFlag.h"
#include "Framework/System/WhileEnabled.h"

// What templates need of the flags for touches and waiting.
namespace Nimb::Framework {

struct InputIgnoreBehaviour : WhileEnabled<InputIgnoreFlag> {};
struct TouchIgnoreBehaviour : WhileEnabled<TouchIgnoreFlag> {};

// While it exists its screen can be touched, whatever else goes on.
class ForceUnsetTouchIgnoreBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<ForceUnsetTouchIgnoreBehaviour>& record);

private:
    TouchIgnoreFlag* _touchIgnoreFlag = nullptr;
    // It may be destroyed before it starts.
    bool _isHeld = false;
};

class ForceUnsetLoadingIndicatorBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<ForceUnsetLoadingIndicatorBehaviour>& record);

private:
    ILoadingFlag* _loadingFlag = nullptr;
    bool _isHeld = false;
};

// While it exists its screen can be seen, even when the scene around it is about to change.
class ForceUncoverBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _uncovered.Dispose(); }
    static void Describe(ComponentRecord<ForceUncoverBehaviour>&) {}

private:
    Subscription _uncovered;
};

// Keeps all pointer events from the interface while it is enabled.
class EventSystemDisableBehaviour : public Component {
public:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    Handle<EventSystem> _dummyEventSystem;
    Handle<EventSystem> _prevEventSystem;
};

}
