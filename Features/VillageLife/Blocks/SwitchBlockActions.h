#pragma once

#include <array>

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageLife/Blocks/BlockActionBehaviour.h"

// Blocks that set off others, sooner or later, or change what is there.
namespace Nimb::Game {

// Lets something begin, and end after a while.
class ActionTimerTriggerBehaviour : public Component, public IBlockComponentIdentifier {
public:
    void OnAction(BlockTouch* touch);
    static void Describe(ComponentRecord<ActionTimerTriggerBehaviour>& record);

private:
    Task<> RunAsync(Handle<PipoCharacterController> pipo, bool isLocalPlayer);

    BlockEvent _onStartTrigger, _onEndTrigger;
    // In seconds.
    float _lifeTime = 1;
    bool _useCoolTime = false;
    float _coolTime = 1;
    bool _oneActionAtOneTime = false;
    bool _actionAlready = false;
};

class SwitchEventInvokeActionBehaviour : public BlockActionBehaviour {
public:
    void SwitchPlay(BlockTouch* touch) { _isOn ? SwitchOffPlay(touch) : SwitchOnPlay(touch); }
    void SwitchOnPlay(BlockTouch* touch);
    void SwitchOffPlay(BlockTouch* touch);
    static void Describe(ComponentRecord<SwitchEventInvokeActionBehaviour>& record);

private:
    BlockEvent _switchOnTrigger, _switchOffTrigger;
    bool _isOn = false;
};

class OnOffBlockActionBehaviour : public BlockActionBehaviour {
public:
    void SwitchPlay();
    static void Describe(ComponentRecord<OnOffBlockActionBehaviour>& record);

private:
    // A field, since copies of a template do not find their own parts in the arguments of its calls.
    Handle<Component> _component;
};

// Keeps the same blocks side by side from doing the same at the same moment.
class RandomStartBlockBehaviour : public Component {
public:
    void OnEnable() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<RandomStartBlockBehaviour>& record);

private:
    void SetActionsEnabled(bool isEnabled) const;

    std::vector<Handle<BlockActionBehaviour>> _actionBehaviour;
    // The least and the most, in seconds.
    Vector2 _randomDelayRange;
    double _startTime = 0;
};

// Vanishes some time after somebody has stepped on it, and comes back some time after he has left.
class HideBlockActionBehaviour : public BlockActionBehaviour {
public:
    void OnEnter();
    void OnExit();

    void OnUpdate() override;
    static void Describe(ComponentRecord<HideBlockActionBehaviour>& record);

private:
    enum class State { Show = 0, WaitHide = 1, Hide = 2, WaitShow = 3 };
    enum class EnterState { Enter = 0, Exit = 1 };

    void HideTarget(double now);
    void ShowTarget();

    Handle<SceneObject> _target;
    float _hideStartTimeSec = 0, _showTimeSec = 0;
    BlockEvent _onShowTrigger, _onHideTrigger;
    State _state = State::Show;
    EnterState _enterState = EnterState::Exit;
    double _enterTime = 0, _exitTime = 0;
};

// Shows the time of the player's own place.
class AnalogClockBlockActionBehaviour : public BlockActionBehaviour, public IBlockInject {
public:
    void OnUpdate() override;
    static void Describe(ComponentRecord<AnalogClockBlockActionBehaviour>& record);

private:
    Handle<Transform> _hourHand, _minuteHand, _secondHand;
    const IClock* _clock = nullptr;
};

}
