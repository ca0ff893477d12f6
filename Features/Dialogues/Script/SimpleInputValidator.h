#pragma once

#include <optional>
#include <string>
#include <utility>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Game {

// Whether a dialogue takes what the player has entered, and what he is told otherwise.
struct IInputValidator {
    virtual ~IInputValidator() = default;
    virtual Task<std::pair<bool, std::optional<TextKey>>> CheckValidAsync(std::string input) = 0;
};

// Takes everything but nothing.
class SimpleInputValidator : public IInputValidator {
public:
    static SimpleInputValidator Instance;
    Task<std::pair<bool, std::optional<TextKey>>> CheckValidAsync(std::string input) override;
};

}
