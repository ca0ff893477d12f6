#pragma once

#include <functional>

#include "Engine/Tasks/Task.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Game {

// Covers the screen while the player is taken elsewhere.
class VillageMoveAnimationService : public Object {
public:
    using OnScreenFade = std::function<Task<>()>;

    VillageMoveAnimationService(const UILayerManager& layers, InputIgnoreFlag& inputIgnoreFlag)
        : _layers(layers), _inputIgnoreFlag(inputIgnoreFlag) {}

    // Into a village, and out of it. The screen is uncovered again however the move ends.
    Task<> PlayEnterAsync(OnScreenFade onScreenFade) { return PlayAsync(std::move(onScreenFade)); }
    Task<> PlayExitAsync(OnScreenFade onScreenFade) { return PlayAsync(std::move(onScreenFade)); }

private:
    Task<> PlayAsync(OnScreenFade onScreenFade);

    const UILayerManager& _layers;
    InputIgnoreFlag& _inputIgnoreFlag;
    bool _isPlaying = false;
};

}
