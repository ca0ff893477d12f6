#include "App/ProgramOptions.h"

#include <fmt/format.h>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::App {

using namespace Engine;

namespace {

int ParseCount(const std::string& name, std::string_view text) {
    const auto count = ParseInt(text);
    if (!count || *count < 1)
        throw ArgumentException(fmt::format("{} takes a number from 1 on, not \"{}\".", name, text));
    return *count;
}

}

ProgramOptions ProgramOptions::Parse(const std::vector<std::string>& arguments) {
    ProgramOptions options;
    for (std::size_t i = 0; i < arguments.size(); i += 2) {
        const std::string& name = arguments[i];
        if (i + 1 == arguments.size()) throw ArgumentException(name + " lacks its value.");
        const std::string& value = arguments[i + 1];
        if (name == "--scene" && value == "game") {
            options.WaitsForPlay = true;
        } else if (name == "--scene") {
            options.Scene = value;
        } else if (name == "--frames") {
            options.Frames = ParseCount(name, value);
        } else if (name == "--picture") {
            options.Picture = value;
        } else if (name == "--link") {
            options.Link = value;
        } else if (name == "--size") {
            const std::size_t middle = value.find('x');
            options.Width = ParseCount(name, value.substr(0, middle));
            options.Height = ParseCount(name, middle == std::string::npos ? "" : value.substr(middle + 1));
        } else {
            throw ArgumentException(fmt::format("There is no option {}.", name));
        }
    }
    if (!options.Picture.empty() && !options.Frames) options.Frames = 1;
    return options;
}

}
