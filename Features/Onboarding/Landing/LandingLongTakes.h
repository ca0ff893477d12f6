#pragma once

#include <memory>

#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Timelines/Director.h"
#include "World/Cutscenes/CutsceneReceiver.h"

namespace Nimb::Game {

// A film in the own village. It begins by itself, and waits for the player at its pauses.
class LandingLongTake : public Component {
public:
    Handle<Engine::Director> Director;
    // Never draws: the player's own camera follows it.
    Handle<Engine::Camera> Camera;

    Task<> WaitForPauseAsync() const;
    void OnAwake() override { Camera->SetEnabled(false); }
    static void Describe(ComponentRecord<LandingLongTake>& record);
};

// Down to the site of the home.
class LandingLongTake_Initial : public LandingLongTake {
public:
    static void Describe(ComponentRecord<LandingLongTake_Initial>& record) { record.Extends<LandingLongTake>(); }
};

// The land around the finished home awakes.
class LandingLongTake_Complete : public LandingLongTake {
public:
    Handle<Game::CutsceneReceiver> CutsceneReceiver;
    std::shared_ptr<LabelMarkerAsset> AfterDialogueLabel;

    static void Describe(ComponentRecord<LandingLongTake_Complete>& record);
};

}
