/*
 * Turns the words of the command line into ProgramOptions in one pass from left to right. Values
 * are checked as they are met, and an unknown word or a missing value ends the pass with an
 * exception. What depends on several options, the frame count and the kind of player, is settled
 * after the loop, so that the order of the words does not matter to it.
 */
#include "App/ProgramOptions.h"

#include <fmt/format.h>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::App {

using namespace Engine;

const char* const ProgramOptions::Usage = R"(Lumaret [options]
  --help          shows this
  --scene NAME    begins with that scene; "list" prints the names of all, and "game" and those that begin with "game-"
                  count frames only once the player stands in the village, or is asked who he is
  --frames N      runs without a window for so many frames
  --picture FILE  writes the last of them as a PNG
  --size WIDTHxHEIGHT
  --beginner      plays from nothing, as in a window without it: choose your looks and a name, and land
  --finished      plays a village in which all buildings but one stand, as without a window
  --link LINK     opens the game by a link, such as that to a neighbour's profile,
                  "lumaret://go?deep_link_action=profile&deep_link_value=Fz6pfGKAv5XOOrFPYnI".
                  A game that runs already gets it, and this one ends
)";

namespace {

int ParseCount(const std::string& name, std::string_view text) {
    const auto count = ParseInt(text);
    if (!count || *count < 1)
        throw ArgumentException(fmt::format("{} takes a number from 1 on, not \"{}\".", name, text));
    return *count;
}

// "game" turns on the wait but leaves the scene as it was, "Splash" by default, while a name such
// as "game-x" turns on the wait and becomes the scene too.
void ParseScene(ProgramOptions& options, const std::string& name) {
    options.WaitsForPlay = name == "game" || name.starts_with("game-");
    if (name != "game") options.Scene = name;
}

void ParseSize(ProgramOptions& options, const std::string& size) {
    // The first x divides the text, so "1280x720" gives "1280" and "720". Without one, the whole
    // text counts as the width.
    const std::size_t middle = size.find('x');
    options.Width = ParseCount("--size", size.substr(0, middle));
    options.Height = ParseCount("--size", middle == std::string::npos ? "" : size.substr(middle + 1));
}

}

ProgramOptions ProgramOptions::Parse(const std::vector<std::string>& arguments) {
    ProgramOptions options;
    // Kept apart from the options until the end, as the default depends on whether there is a
    // window. The later of "--beginner" and "--finished" wins.
    std::optional<GameStart> start;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string& name = arguments[i];
        // Steps on to the value, so that the loop does not take it for an option. The name still
        // refers to the option's own word afterwards.
        const auto value = [&] {
            if (i + 1 == arguments.size()) throw ArgumentException(name + " lacks its value.");
            return arguments[++i];
        };
        if (name == "--help") {
            options.Help = true;
        } else if (name == "--finished") {
            start = GameStart::FinishedVillage;
        } else if (name == "--beginner") {
            start = GameStart::FromNothing;
        } else if (name == "--scene") {
            ParseScene(options, value());
        } else if (name == "--frames") {
            options.Frames = ParseCount(name, value());
        } else if (name == "--picture") {
            options.Picture = value();
        } else if (name == "--link") {
            options.Link = value();
        } else if (name == "--size") {
            ParseSize(options, value());
        } else {
            throw ArgumentException(fmt::format("There is no option {}.\n{}", name, Usage));
        }
    }
    // Has to come before the start is chosen, because a frame count means that there is no window.
    // "--picture a.png" alone thus gives one frame and the finished village.
    if (!options.Picture.empty() && !options.Frames) options.Frames = 1;
    options.Start = start.value_or(options.HasWindow() ? GameStart::FromNothing : GameStart::FinishedVillage);
    return options;
}

}
