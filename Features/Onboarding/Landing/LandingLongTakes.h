#pragma once

#include <memory>

#include "Game/Flows/Films/LongTake.h"
#include "World/Cutscenes/CutsceneReceiver.h"

namespace Nimb::Game {

// Begins by itself, and waits for the player at its pauses.
class LandingLongTake : public LongTake {
public:
    Task<> WaitForPauseAsync() const;
    static void Describe(ComponentRecord<LandingLongTake>& record) { record.Extends<LongTake>(); }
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
