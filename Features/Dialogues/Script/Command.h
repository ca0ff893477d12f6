#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Features/Dialogues/Script/DialogueFuncType.h"

namespace Nimb::Game {

// One thing that a story asks for.
struct Command {
    DialogueFuncType FuncType = DialogueFuncType::None;
    std::vector<std::string> Args;

    // Such as "Delay(2)".
    std::string ToString() const;
    bool operator==(const Command&) const = default;
};

struct ParsedCommand {
    Game::Command Command;
    // The story goes on only when it is done.
    bool Wait = false;

    bool operator==(const ParsedCommand&) const = default;
};

// Lines such as "@Delay -wait 1;@CharOn Left Cosmo Idle".
namespace CommandParser {

bool IsCommand(std::string_view input);
// Without those that are unknown, which are logged.
std::vector<ParsedCommand> ParseMulti(std::string_view input);
std::optional<ParsedCommand> TryParse(std::string_view input);
// For a command without arguments.
bool GetDefaultWaitValue(DialogueFuncType funcType);

}

}
