#pragma once

#include <span>

#include "Base/Scenes/Fwd.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tweens/TweenAnimation.h"

// Waits for tweens. They look at once and then every frame. A tween that is killed ends every wait for it.
namespace Nimb::Base {

// Until it is completed, paused or killed.
Task<> WaitAsync(Tween tween);
// Until it is killed. A cancelled wait kills it where it stands.
Task<> WaitAndKillAsync(Tween tween, CancellationToken token);

Task<> PlayForwardAsync(Tween tween);
Task<> PlayBackwardsAsync(Tween tween);
// A cancelled wait kills the tween where it stands.
Task<> PlayForwardAsync(Tween tween, CancellationToken token);
Task<> PlayBackwardsAsync(Tween tween, CancellationToken token);

// Each from its beginning, delay included.
void Restart(std::span<TweenAnimation* const> animations);
// The animation keeps the tween that it has.
inline Tween CreateNewTween(const TweenAnimation& animation) { return animation.CreateNewTween(); }

}
