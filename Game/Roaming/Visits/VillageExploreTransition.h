#pragma once

#include <memory>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Game/Roaming/Fwd.h"
#include "World/Camera/Mixing/VirtualCamera.h"
#include "World/Cutscenes/CutsceneReceiver.h"

namespace Nimb::Game {

// The cutscene that covers the screen while the player is taken elsewhere. It may move a camera of its own on the way.
class VillageExploreTransition : public Component {
public:
    // The camera may be null.
    static VillageExploreTransition& Create(Container& services, const SceneObject& original, Transform& parent,
                                            std::shared_ptr<VirtualCamera> camera);

    // Ends when the screen is covered. The cutscene stands still from then on.
    Task<> PlayUntilTransition();
    // Ends with the cutscene, whose object goes then. The camera arrives where it is now.
    Task<> ResumeFromTransition();

    void OnAwake() override;
    static void Describe(ComponentRecord<VillageExploreTransition>&) {}

private:
    // Whoever waits for it goes on.
    void End();

    std::shared_ptr<PhaseModel> _phases;
    std::shared_ptr<VirtualCamera> _camera;
    Engine::Handle<Director> _director;
    Subscription _stopped;
};

}
