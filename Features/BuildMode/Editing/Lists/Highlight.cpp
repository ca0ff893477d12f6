#include "Features/BuildMode/Editing/Lists/Highlight.h"

#include "Engine/Tweens/TransformTweens.h"

namespace Nimb::Game {

void PlayHighlight(Transform& transform) {
    // Shaken again on its way, it would never find back to its size.
    Tweens::Complete(transform);
    TweenShakeScale(transform, {.Strength = {0.12f, 0.12f, 0}, .Vibrato = 6, .Randomness = 0}, 0.8f);
}

}
