/*
 * Writes a story in the Ink language, command by command. Script grows with each call, Texts takes
 * the words that the script names only by index, and Switches takes one key for each question. The
 * stage remembers who stands at each side, so that speakers come and go in step with the script.
 * Finish comes last and adds the export of the answers, without changing the builder.
 */
#include "Features/MultiPlay/Rules/Actions/DialogueBuilder.h"

#include <fmt/format.h>

#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Text.h"

namespace Nimb::Game {

namespace {

using Position = DialogueSpeakerPositionType;

// The film in which somebody comes and goes.
std::string SlideOf(Position position) { return "pipo" + ToLower(EnumName(position)) + "_slide"; }

// It comes from the map's author, and must not bring commands of its own.
void CheckPose(const std::string& pose) {
    // A space or line break would start another argument or command. The parameter is unsigned
    // because std::isalnum takes no negative numbers other than EOF.
    const auto isLetter = [](unsigned char letter) { return std::isalnum(letter) || letter == '_'; };
    if (!std::ranges::all_of(pose, isLetter)) throw FormatException("\"" + pose + "\" is no pose.");
}

std::string Leave(Position position) { return fmt::format("@PipoOff {} {}\n", EnumName(position), SlideOf(position)); }

}

std::optional<PerkKey>& DialogueBuilder::At(Position position) {
    // The position becomes an index below, so an undeclared one has to stop here.
    if (!IsDeclared(position)) throw ArgumentOutOfRangeException("position");
    return _stage[static_cast<std::size_t>(position)];
}

void DialogueBuilder::SetSpeaker(PerkKey pipo, Position position, const std::string& pose) {
    // Checked before anything is written, so that a bad pose leaves script and stage alone.
    CheckPose(pose);
    const Position other = position == Position::Left ? Position::Right : Position::Left;
    // The same pipo cannot stand on both sides: one who moves from left to right leaves the left
    // first.
    if (At(other) == pipo) {
        Script += Leave(other);
        At(other).reset();
    }
    // One who is already there gets his new pose, but does not slide in again.
    const bool isThere = At(position) == pipo;
    if (At(position) && !isThere) Script += Leave(position);
    Script += "@WaitForAllFuncComplete\n";
    Script += fmt::format("@PipoOn {} ByKey_{} {}\n", EnumName(position), pipo.GetValue(), pose);
    if (!isThere) Script += fmt::format("@Tween {} true\n", SlideOf(position));
    Script += fmt::format("@SetSpeakerByAlias ByKey_{}\n", pipo.GetValue());
    At(position) = pipo;
}

void DialogueBuilder::DismissSpeaker(Position position) {
    if (!At(position)) return;
    At(position).reset();
    // The one on the other side becomes the speaker, or System if nobody is there.
    const std::optional<PerkKey>& other = At(position == Position::Left ? Position::Right : Position::Left);
    Script += fmt::format("@PipoOff -wait {} {}\n", EnumName(position), SlideOf(position));
    Script += "@SetSpeakerByAlias " + (other ? "ByKey_" + other->ToString() : "System") + "\n";
}

int DialogueBuilder::AddText(std::string text) {
    Texts.push_back(std::move(text));
    return static_cast<int>(Texts.size()) - 1;
}

void DialogueBuilder::ShowText(std::string text) { Script += fmt::format("$explicit.{}\n", AddText(std::move(text))); }

void DialogueBuilder::ShowChoices(std::string first, std::string second, PlayerScoreKey answer) {
    // Two statements, because the order in which arguments are worked out is not fixed, and the
    // first text needs the lower index.
    const int firstText = AddText(std::move(first));
    const int secondText = AddText(std::move(second));
    // The number of earlier questions makes the names unique. After one shown text, the first
    // question uses token0, knot0 and the texts 1 and 2. Both choices lead to the same knot, where
    // the story goes on.
    Script += fmt::format(R"(
VAR token{0} = 0
* [$explicit.{1}]
    ~ token{0} = 1
    -> knot{0}
* [$explicit.{2}]
    ~ token{0} = 2
    -> knot{0}

=== knot{0} ===
)",
                          Switches.size(), firstText, secondText);
    // Added only now, as the size above had to be this question's own index.
    Switches.push_back(answer);
}

std::string DialogueBuilder::Finish() const {
    if (Script.empty()) return {};
    std::string story = (Switches.empty() ? "" : "EXTERNAL ExportToken(value)\n") + Script;
    // Exported in the order of Switches, since OpenDialogueExecutor matches answers to switches by
    // position.
    for (std::size_t i = 0; i < Switches.size(); ++i) story += fmt::format("\n~ ExportToken(token{})\n", i);
    return story + "-> DONE\n";
}

}
