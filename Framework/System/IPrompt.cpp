/*
 * Resolves text keys through the prompt's own operator[] and hands the strings to its matching
 * member, whose task is returned as it is. None of these functions is a coroutine, so all lookups
 * are done before they return and the keys need not outlive the call.
 */
#include "Framework/System/IPrompt.h"

namespace Nimb::Framework::PromptUtils {

Task<> PromptAsync(IPrompt& prompt, const TextKey& title, const TextKey& message) {
    return prompt.PromptAsync(prompt[title], prompt[message]);
}

Task<> PromptAsync(IPrompt& prompt, const TextKey& title, const TextKey& message, const TextKey& ok) {
    return prompt.PromptAsync(prompt[title], prompt[message], prompt[ok]);
}

// Only the title is looked up. The message is passed on as given.
Task<> PromptAsync(IPrompt& prompt, const TextKey& title, std::string message) {
    return prompt.PromptAsync(prompt[title], std::move(message));
}

Task<bool> PromptYesNoAsync(IPrompt& prompt, std::string title, std::string message) {
    return prompt.PromptYesNoAsync(std::move(title), std::move(message));
}

Task<bool> PromptYesNoAsync(IPrompt& prompt, const TextKey& title, const TextKey& message) {
    return prompt.PromptYesNoAsync(prompt[title], prompt[message]);
}

Task<bool> PromptYesNoAsync(IPrompt& prompt, const TextKey& title, const TextKey& message, const TextKey& yes,
                            const TextKey& no) {
    return prompt.PromptYesNoAsync(prompt[title], prompt[message], prompt[yes], prompt[no]);
}

}
