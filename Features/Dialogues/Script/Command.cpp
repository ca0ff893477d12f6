/*
 * Turns the command lines of a story into commands with their arguments and a flag that tells
 * whether the story waits. ParseMulti cuts a line at semicolons and gives each piece to TryParse,
 * which reads the type, the flag and the arguments.
 */
#include "Features/Dialogues/Script/Command.h"

#include <fmt/format.h>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Text.h"

namespace Nimb::Game {

using namespace Engine;

namespace {

constexpr Base::DebugLogger commandLogger("CommandParser");
constexpr std::string_view waitFlag = "-wait";

}

// Several arguments are joined by commas, as in "CharOn(Left, Cosmo, Idle)".
std::string Command::ToString() const { return fmt::format("{}({})", EnumName(FuncType), Join(", ", Args)); }

bool CommandParser::IsCommand(std::string_view input) { return input.starts_with('@'); }

std::vector<ParsedCommand> CommandParser::ParseMulti(std::string_view input) {
    std::vector<ParsedCommand> commands;
    for (const std::string& piece : Split(input, ';')) {
        if (IsBlank(piece)) continue;
        // Trimmed because TryParse drops the first character unseen: a space left before the sign
        // would be dropped in its place. An unknown command is left out, and the rest of the line
        // still counts.
        if (auto parsed = TryParse(Trim(piece))) commands.push_back(std::move(*parsed));
    }
    return commands;
}

std::optional<ParsedCommand> CommandParser::TryParse(std::string_view input) {
    // Each begins with the sign that makes the line a command.
    std::vector<std::string> tokens = Split(input.substr(std::min<std::size_t>(1, input.size())), ' ');
    const auto funcType = ParseEnum<DialogueFuncType>(tokens.front(), LetterCase::Ignored);
    if (!funcType) {
        commandLogger.Error("존재하지 않는 커맨드입니다: " + tokens.front());
        return std::nullopt;
    }
    tokens.erase(tokens.begin());
    if (tokens.empty()) return ParsedCommand{{*funcType, {}}, GetDefaultWaitValue(*funcType)};
    // The flag counts only right behind the type. "@Delay -wait 1" gives the argument "1" and
    // waits, "@Delay 1" does not wait, and "@Delay" alone takes the default, which is to wait.
    const bool wait = tokens.front() == waitFlag;
    if (wait) tokens.erase(tokens.begin());
    return ParsedCommand{{*funcType, std::move(tokens)}, wait};
}

bool CommandParser::GetDefaultWaitValue(DialogueFuncType funcType) {
    switch (funcType) {
        case DialogueFuncType::WaitForAllFuncComplete:
        case DialogueFuncType::Delay:
        case DialogueFuncType::AutoStep:
        case DialogueFuncType::Image:
        case DialogueFuncType::SaveUserName: return true;
        default: return false;
    }
}

}
