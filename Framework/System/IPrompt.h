/*
 * Separates how a prompt is shown from how its texts are found. An implementer supplies the lookup
 * and the members that take finished strings, and the free functions build on both, so callers
 * with text keys need no further virtual members.
 */
#pragma once

#include <string>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Asks the player something. The tasks complete when the prompt is closed, those of a choice with true for yes.
struct IPrompt {
    virtual ~IPrompt() = default;
    // The functions in PromptUtils turn their keys into text with this, so it must work before any
    // prompt is opened.
    virtual std::string operator[](const TextKey& key) const = 0;

    // Texts come by value, so an implementation can move them into a task that outlives the
    // caller's strings.
    virtual Task<> PromptAsync(std::string title, std::string message) = 0;
    virtual Task<> PromptAsync(std::string title, std::string message, std::string ok) = 0;
    virtual Task<> PromptWithSubDescriptionAsync(std::string title, std::string message, std::string subDescription,
                                                 std::string ok) = 0;
    virtual Task<bool> PromptYesNoWithSubDescriptionAsync(std::string title, std::string message,
                                                          std::string subDescription, std::string yes,
                                                          std::string no) = 0;
    // Leaves the labels of both answers to the implementation.
    virtual Task<bool> PromptYesNoAsync(std::string title, std::string message) = 0;
    virtual Task<bool> PromptYesNoAsync(std::string title, std::string message, std::string yes, std::string no) = 0;
};

// The same with text keys.
namespace PromptUtils {

Task<> PromptAsync(IPrompt& prompt, const TextKey& title, const TextKey& message);
Task<> PromptAsync(IPrompt& prompt, const TextKey& title, const TextKey& message, const TextKey& ok);
// For a message that is already text, while the title is still a key.
Task<> PromptAsync(IPrompt& prompt, const TextKey& title, std::string message);
Task<bool> PromptYesNoAsync(IPrompt& prompt, std::string title, std::string message);
Task<bool> PromptYesNoAsync(IPrompt& prompt, const TextKey& title, const TextKey& message);
Task<bool> PromptYesNoAsync(IPrompt& prompt, const TextKey& title, const TextKey& message, const TextKey& yes,
                            const TextKey& no);

}

}
