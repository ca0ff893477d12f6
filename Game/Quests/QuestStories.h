#pragma once

#include <optional>
#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Game/Quests/Fwd.h"

namespace Nimb::Game {

// Ends when it is told, or cannot be: quests go on without their stories.
Task<> TellQuestStoryAsync(Optional<IStoryPlayer> storyPlayer, std::optional<std::string> story);

}
