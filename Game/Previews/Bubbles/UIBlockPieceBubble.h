#pragma once

#include <functional>
#include <string>

#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Animation/AnimatorName.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// A coin that waits to be collected. Its animations end at once while nobody sees it.
class UIBlockPieceBubble : public Component, public IRecyclable {
public:
    // Where what it gives sets out.
    const Handle<Transform>& SpawnEffectTransform() const { return _spawnEffectTransform; }

    void PlayStart();
    // It takes no more clicks until it begins anew.
    void BlockClick();
    // Before it is hidden, so that it comes back as it was first.
    void PrepareDisable();

    Task<> PlayPoppingAsync(CancellationToken token = {});
    Task<> PlayDisappearAsync(CancellationToken token = {});
    // The event is the moment at which the coins leave. It does not come when nobody sees the bubble.
    Task<> PlayEndAsync(std::function<void()> onEventTriggered, CancellationToken token = {});

    void Purge() override { PrepareDisable(); }
    static void Describe(ComponentRecord<UIBlockPieceBubble>& record);

private:
    bool IsSeen() const;
    // Until the state has played once or another has begun.
    Task<> WaitCurrentStateAsync(const std::string& trigger, AnimatorName state, CancellationToken token);

    Handle<Graphic> _graphic;
    Handle<Animator> _animator;
    Handle<Transform> _spawnEffectTransform;
    Handle<AnimationEventReceiver> _eventReceiver;
    std::string _startTriggerParam, _disappearTriggerParam, _poppingHashTriggerParam, _endHashTriggerParam;
    std::string _popState, _disappearState, _endState;
};

}
