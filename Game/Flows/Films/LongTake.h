#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Timelines/Director.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// A film that plays in the world.
class LongTake : public Component {
public:
    Handle<Engine::Director> Director;
    // Never draws: the player's own camera follows it.
    Handle<Engine::Camera> Camera;

    void OnAwake() override { Camera->SetEnabled(false); }
    static void Describe(ComponentRecord<LongTake>& record);
};

// False when the film was cut off or could not be played, which is logged.
Task<bool> TryPlayAsync(Task<> film);

}
