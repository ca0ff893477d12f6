#pragma once

#include <optional>
#include <string>

#include "Framework/System/Signals/GlobalSignals.h"

namespace Nimb::Game {

// What follows a story.
struct DialogueResult {
    std::optional<Framework::DialogueEventType> EventToPlay;
    // Behind the event.
    std::optional<std::string> NextDialogue;

    bool operator==(const DialogueResult&) const = default;
};

}
