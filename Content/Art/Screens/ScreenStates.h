#pragma once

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

}
