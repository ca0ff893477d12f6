/*
 * Writes the JSON for controllers and for the components they switch. Both sides count states from
 * 0: a controller lists one transition for each number, and a component has its looks in the same
 * order, so the two have to be built for the same number of states. The free functions work with
 * numbers and strings of 0 and 1, while the methods of States turn names into places in that order
 * and then use the same helpers.
 */
#include "Content/Art/Screens/ScreenStates.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Content::ScreenKit {

namespace {

// The separator closes one object and opens the next, and the format supplies the outermost
// braces: looks A and B become [{A},{B}].
std::string StateDefs(std::string_view target, const std::vector<std::string>& looks) {
    return fmt::format(R"({{"_target":"{}","StateDefs":[{{{}}}]}})", target, fmt::join(looks, "},{"));
}

// "10" gives true for state 0 and false for state 1. Any other character than 1 counts as hidden.
std::string Active(std::string_view target, std::string_view states) {
    std::vector<std::string> looks;
    for (const char state : states) looks.push_back(fmt::format(R"("Active":{})", state == '1'));
    return StateDefs(target, looks);
}

std::string Color(std::string_view color) { return fmt::format(R"("Color":"{}")", color); }

}

ScreenPart SeenIn(ScreenPart part, std::string_view states) {
    return part.With("SimpleFSMSetActive", Active("@", states));
}

std::string TwoColors(std::string_view first, std::string_view second) {
    return StateDefs("@", {Color(first), Color(second)});
}

std::string TwoStates(const std::vector<std::string>& machines) { return ManyStates(2, machines); }

// The separator holds the quotes between two names, and the format has the first and the last. An
// empty list would therefore come out as one empty name, not as no names.
std::string ManyStates(int count, const std::vector<std::string>& machines) {
    std::vector<std::string> transitions;
    for (int state = 0; state < count; ++state) transitions.push_back(fmt::format(R"({{"State":{}}})", state));
    return fmt::format(R"({{"_fsmListToControl":["{}"],"_transitions":[{}]}})", fmt::join(machines, R"(",")"),
                       fmt::join(transitions, ","));
}

// The switches stand on parts of their own under States, so they aren't hidden with the children
// they switch. With the path "Card" and the children A and B, the switch Card/States/A shows
// Card/A in "10", and the one for B has "01". The children themselves have to be added by the
// caller.
ScreenPart& MakeStates(ScreenPart& part, std::string_view path, std::initializer_list<std::string_view> children) {
    ScreenPart states("States");
    const std::string place = path == "." ? "" : fmt::format("{}/", path);
    std::vector<std::string> machines;
    for (const std::string_view child : children) {
        std::string seen(children.size(), '0');
        // As one machine is added in each round, their number so far is the index of this child.
        seen[machines.size()] = '1';
        states.Add(ScreenPart(std::string(child)).With("SimpleFSMSetActive", Active(place + std::string(child), seen)));
        machines.push_back(fmt::format("{}States/{}", place, child));
    }
    return part.With("SimpleFSMController", ManyStates(static_cast<int>(children.size()), machines))
        .Add(std::move(states));
}

std::string States::Switch(const std::vector<std::string>& machines) const {
    return ManyStates(static_cast<int>(_count), machines);
}

ScreenPart States::Show(ScreenPart part, const std::vector<std::string_view>& states) const {
    return part.With("SimpleFSMSetActive", Seen("@", states));
}

std::string States::Seen(std::string_view target, const std::vector<std::string_view>& states) const {
    std::string seen(_count, '0');
    for (const std::string_view state : states) seen[IndexOf(state)] = '1';
    return Active(target, seen);
}

// Starts with the usual colour in all places and then overwrites the named ones, so the last of
// two entries for one state wins.
std::string States::Colors(std::string_view usual, const std::vector<Look>& others, std::string_view target) const {
    std::vector<std::string> looks(_count, Color(usual));
    for (const auto& [state, color] : others) looks[IndexOf(state)] = Color(color);
    return StateDefs(target, looks);
}

std::string States::Looks(std::string_view usual, const std::vector<Look>& others, std::string_view target) const {
    std::vector<std::string> looks(_count, std::string(usual));
    for (const auto& [state, look] : others) looks[IndexOf(state)] = look;
    return StateDefs(target, looks);
}

// Searches the names that were given and not all eight places, because the unused ones hold empty
// views that "" would match.
std::size_t States::IndexOf(std::string_view state) const {
    const auto end = _names.begin() + _count, found = std::find(_names.begin(), end, state);
    if (found == end) throw ArgumentException("No state of this controller is called " + std::string(state) + ".");
    return static_cast<std::size_t>(found - _names.begin());
}

}
