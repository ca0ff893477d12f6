/*
 * Accepts any input that is not empty, and answers an empty one with the key of an error text, in
 * both cases a frame later.
 */
#include "Features/Dialogues/Script/SimpleInputValidator.h"

#include "Engine/Tasks/Await.h"

namespace Nimb::Game {

SimpleInputValidator SimpleInputValidator::Instance;

Task<std::pair<bool, std::optional<TextKey>>> SimpleInputValidator::CheckValidAsync(std::string input) {
    co_await NextFrame();
    if (input.empty()) co_return std::pair(false, std::optional(TextKey("$client.Dialogue.ErrorEnterInput")));
    co_return std::pair(true, std::optional<TextKey>());
}

}
