#pragma once

#include <functional>
#include <memory>

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Game {

// Covers the screen while the player is taken elsewhere, until there is something to see.
class VillageMoveAnimationService : public Object {
public:
    using OnScreenFade = std::function<Task<>()>;

    VillageMoveAnimationService(Container& container, const UILayerManager& layers, InputIgnoreFlag& inputIgnoreFlag,
                                Optional<HouseWatch> houses)
        : _container(container), _layers(layers), _inputIgnoreFlag(inputIgnoreFlag), _houses(houses) {}

    // Away from the ground, and down to it. The screen is uncovered again however the move ends. The cutscene moves the
    // camera, if one is given.
    Task<> PlayEnterAsync(OnScreenFade onScreenFade, std::shared_ptr<VirtualCamera> camera = nullptr) {
        return PlayAsync("VillageEnterTransition", std::move(onScreenFade), std::move(camera));
    }
    Task<> PlayExitAsync(OnScreenFade onScreenFade, std::shared_ptr<VirtualCamera> camera = nullptr) {
        return PlayAsync("VillageExitTransition", std::move(onScreenFade), std::move(camera));
    }

private:
    Task<> PlayAsync(std::string address, OnScreenFade onScreenFade, std::shared_ptr<VirtualCamera> camera);

    Container& _container;
    const UILayerManager& _layers;
    InputIgnoreFlag& _inputIgnoreFlag;
    const Optional<HouseWatch> _houses;
    bool _isPlaying = false;
};

}
