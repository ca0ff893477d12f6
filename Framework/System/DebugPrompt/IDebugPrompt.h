#pragma once

#include <string>
#include <vector>

#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Asks whoever holds the device. The tasks end with an OperationCancelledException when the window goes without an
// answer.
struct IDebugPrompt {
    virtual ~IDebugPrompt() = default;
    virtual Task<std::string> PromptStringAsync(std::string title) = 0;
    // Gives the index of the choice.
    virtual Task<int> PromptSelectionAsync(std::string title, std::vector<std::string> choices) = 0;
};

namespace DebugPromptUtils {

// Throws a FormatException for what is no whole number.
Task<int> PromptIntAsync(IDebugPrompt& prompt, std::string title);
// True for every number but 0.
Task<bool> PromptBoolAsync(IDebugPrompt& prompt, std::string title);

}

}
