#pragma once

#include <vector>

#include "Engine/Core/Object.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

// Draws a line around all that the player sees near him, and a stronger one around what he can use.
class VillageInteractionOutlineDaemon : public Object {
public:
    VillageInteractionOutlineDaemon(const VillageInteractionConfig& config, PipoControlModeEventBus& eventBus,
                                    VillageInteractionObjectManager& manager);
    // Many of them stay when the walk ends.
    ~VillageInteractionOutlineDaemon() override;

private:
    void HandleOnCreateCharacter(SceneObject& character);
    void HandleOnRecognized(SceneObject& object);
    void HandleOnUnrecognized(SceneObject& object);
    void HandleOnInteractableObjectChanged(SceneObject* object, SceneObject* previous);

    const VillageInteractionConfig& _config;
    std::vector<Handle<SSOutlineFeed>> _outlines;
};

}
