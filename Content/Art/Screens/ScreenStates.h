#pragma once

#include <algorithm>
#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "Content/Art/Screens/ScreenPart.h"

// What changes while a screen is shown. A SimpleFSMController is told a number by the program, and switches the
// components in its list, each of which knows its look in every state.
namespace Nimb::Content::ScreenKit {

// Shows the part in the states that have a 1.
ScreenPart SeenIn(ScreenPart part, std::string_view states);
// For a SimpleFSMGraphicColor. The second colour belongs to the second state.
std::string TwoColors(std::string_view first, std::string_view second);
// For a controller that switches these components between two looks.
std::string TwoStates(const std::vector<std::string>& machines);
// The same where the state is how many there are of something, or which one it is.
std::string ManyStates(int count, const std::vector<std::string>& machines);

// Puts a controller on the part, which shows one of these children for each state. The path is that of the part.
ScreenPart& MakeStates(ScreenPart& part, std::string_view path, std::initializer_list<std::string_view> children);

// More than two states have names, as in the enumeration that the program passes, and in its order. "" is a number that
// it never passes.
//     constexpr States room{"Open", "Full", "Finished"};
//     row.With("SimpleFSMController", room.Switch({"@/Veil:SimpleFSMSetActive"})).Add(room.Show(Veil(), {"Finished"}))
class States {
public:
    constexpr States(std::initializer_list<std::string_view> names) : _count(names.size()) {
        std::ranges::copy(names, _names.begin());
    }

    // For a controller that switches these components.
    std::string Switch(const std::vector<std::string>& machines) const;
    // Shows the part in these states alone. This and all below throw an ArgumentException for any other name.
    ScreenPart Show(ScreenPart part, const std::vector<std::string_view>& states) const;
    // The same for a SimpleFSMSetActive that stands on another part than the one at this path.
    std::string Seen(std::string_view target, const std::vector<std::string_view>& states) const;

    struct Look {
        std::string_view State, Value;
    };
    // For a SimpleFSMGraphicColor: one colour for all states but some.
    std::string Colors(std::string_view usual, const std::vector<Look>& others, std::string_view target = "@") const;
    // For any other component in the controller's list, by what it changes: R"("Enabled":true)".
    std::string Looks(std::string_view usual, const std::vector<Look>& others, std::string_view target = "@") const;

private:
    std::size_t IndexOf(std::string_view state) const;

    std::array<std::string_view, 8> _names;
    std::size_t _count;
};

}
