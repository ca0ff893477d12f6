/*
 * Yes-or-no questions about a camera's state or the player's input, which a machine asks of its
 * current node's transitions until one is due. Small triggers combine into larger ones through
 * shared pointers, so one instance can be part of several conditions. The camera state is passed
 * in, so a trigger needs to know no machine.
 */
#pragma once

#include <functional>

#include "Base/Geometry/CameraState.h"
#include "Base/Geometry/Ground.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Input/Gesture.h"
#include "Engine/Input/Keyboard.h"
#include "World/Camera/Arm/Variables.h"
#include "World/Camera/Fwd.h"

// What leads a camera's state machine from one node to another.
namespace Nimb::Game {

// The machine passes in the mixed state, before its post-process, and acts on the first yes among
// a node's transitions in the same update.
struct ITransitionTrigger {
    virtual ~ITransitionTrigger() = default;
    virtual bool Check(const CameraState& state) const = 0;
};
using TriggerPointer = std::shared_ptr<const ITransitionTrigger>;

// With a target that exists, it keeps the transitions listed after it from their turn, as the
// first due one is taken.
struct FrameEndTrigger : ITransitionTrigger {
    bool Check(const CameraState&) const override { return true; }
};

// The function has to be set, as calling an empty one throws a std::bad_function_call.
class PredicateTrigger : public ITransitionTrigger {
public:
    explicit PredicateTrigger(std::function<bool(const CameraState&)> predicate) : _predicate(std::move(predicate)) {}
    bool Check(const CameraState& state) const override { return _predicate(state); }

private:
    std::function<bool(const CameraState&)> _predicate;
};

// The second is not asked when the first says no, so neither should count on being checked each
// time. OrTrigger likewise stops at the first yes.
class AndTrigger : public ITransitionTrigger {
public:
    AndTrigger(TriggerPointer a, TriggerPointer b) : _triggerA(std::move(a)), _triggerB(std::move(b)) {}
    bool Check(const CameraState& state) const override { return _triggerA->Check(state) && _triggerB->Check(state); }

private:
    TriggerPointer _triggerA;
    TriggerPointer _triggerB;
};

class OrTrigger : public ITransitionTrigger {
public:
    OrTrigger(TriggerPointer a, TriggerPointer b) : _triggerA(std::move(a)), _triggerB(std::move(b)) {}
    bool Check(const CameraState& state) const override { return _triggerA->Check(state) || _triggerB->Check(state); }

private:
    TriggerPointer _triggerA;
    TriggerPointer _triggerB;
};

class NegateTrigger : public ITransitionTrigger {
public:
    explicit NegateTrigger(TriggerPointer trigger) : _trigger(std::move(trigger)) {}
    bool Check(const CameraState& state) const override { return !_trigger->Check(state); }

private:
    TriggerPointer _trigger;
};

class RootPositionOutOfDistanceTrigger : public ITransitionTrigger {
public:
    RootPositionOutOfDistanceTrigger(const XZ& pivotXZ, float distanceThreshold)
        : _pivotXZ(pivotXZ), _distanceThresholdSqr(distanceThreshold * distanceThreshold) {}
    bool Check(const CameraState& state) const override;

private:
    XZ _pivotXZ;
    // Squared once so that a check needs no root. The sign is lost: a threshold of -5 acts like 5.
    float _distanceThresholdSqr;
};

class RootPositionOutOfRectTrigger : public ITransitionTrigger {
public:
    // The rectangle is in metres. The root may go so many chunks beyond it.
    RootPositionOutOfRectTrigger(std::shared_ptr<const IVariable<Rect>> boundRect, int affordDistanceInChunks)
        : _boundRect(std::move(boundRect)), _affordSize(UChunk(affordDistanceInChunks).ToMeter()) {}
    bool Check(const CameraState& state) const override;

private:
    std::shared_ptr<const IVariable<Rect>> _boundRect;
    // Converted once from chunks, while the rectangle is asked for anew at each check and may
    // change.
    UMeter _affordSize;
};

// The threshold itself counts, here and in CameraDistanceLessThanTrigger, so at exactly 100 both
// are due for a threshold of 100. Such a pair could send a camera back and forth.
class CameraDistanceGreaterThanTrigger : public ITransitionTrigger {
public:
    explicit CameraDistanceGreaterThanTrigger(float threshold) : _threshold(threshold) {}
    bool Check(const CameraState& state) const override { return state.CameraDistance >= _threshold; }

private:
    float _threshold;
};

class CameraDistanceLessThanTrigger : public ITransitionTrigger {
public:
    explicit CameraDistanceLessThanTrigger(float threshold) : _threshold(threshold) {}
    bool Check(const CameraState& state) const override { return state.CameraDistance <= _threshold; }

private:
    float _threshold;
};

class GestureOnTrigger : public ITransitionTrigger {
public:
    explicit GestureOnTrigger(const Gesture& gesture) : _gesture(gesture) {}
    bool Check(const CameraState& state) const override;

private:
    // Held by reference, so the gesture has to outlive the trigger.
    const Gesture& _gesture;
};

class GestureOffTrigger : public ITransitionTrigger {
public:
    explicit GestureOffTrigger(const Gesture& gesture) : _on(gesture) {}
    bool Check(const CameraState& state) const override { return !_on.Check(state); }

private:
    GestureOnTrigger _on;
};

class KeyDownTrigger : public ITransitionTrigger {
public:
    explicit KeyDownTrigger(Key keyCode) : _keyCode(keyCode) {}
    bool Check(const CameraState&) const override { return Keyboard::WentDown(_keyCode); }

private:
    Key _keyCode;
};

struct MouseRightClickOnTrigger : ITransitionTrigger {
    bool Check(const CameraState& state) const override;
};
// Asks whether the button is up, not whether it was just let go, so a release between two checks
// is still noticed.
struct MouseRightClickOffTrigger : ITransitionTrigger {
    bool Check(const CameraState& state) const override;
};

// Those that all machines of a scene share.
class TriggerCollection : public Object {
public:
    explicit TriggerCollection(const GestureHandler& gestureHandler);

    const TriggerPointer FrameEnd;
    const TriggerPointer GesturePanOn;
    const TriggerPointer GesturePanOff;
    // Either gesture is enough, and GestureTwoPointOff waits until both have ended.
    const TriggerPointer GestureTwoPointOn;
    const TriggerPointer GestureTwoPointOff;
    const TriggerPointer MouseRightClickOn;
    const TriggerPointer MouseRightClickOff;
};

}
