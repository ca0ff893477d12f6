#pragma once

#include "Base/Scenes/Fwd.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tweens/Tween.h"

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

}
