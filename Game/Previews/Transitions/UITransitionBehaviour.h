#pragma once

#include <functional>
#include <string>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// What happens while the screen is covered.
using CoveredWork = std::function<Task<>()>;

// Covers the screen, waits there for the work, uncovers it again and goes.
class UITransitionBehaviour : public Component {
public:
    // Ends with the transition. If the work fails, that is logged and the screen is uncovered all the same.
    Task<> Play(CoveredWork work);
    // For the animation.
    void HandleOnCovered() { _tcs.TrySetResult(); }

    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UITransitionBehaviour>& record);

private:
    bool IsAnimationOver() const;

    Handle<Animator> _animator;
    std::string _playTrigger;
    // What goes in the end. Without one, this object.
    Handle<SceneObject> _root;
    GameEventBus* _gameEventBus = nullptr;
    CompletionSource<> _tcs;
    CancellationSource _cts;
};

}
