#pragma once

#include <string>

#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Script/DialogueUtils.h"

namespace Nimb::Game {

// One way to show the lines of a story.
struct ITextFeed {
    virtual ~ITextFeed() = default;
    virtual TextFeedType Type() const = 0;
    virtual Engine::Task<> PlayEnterAsync() = 0;
    // The feed may be gone afterwards.
    virtual Engine::Task<> PlayExitAsync() = 0;
    // Ends when the story may go on.
    virtual Engine::Task<> PresentAsync(std::string text) = 0;
    virtual void Clear() = 0;
};

}
