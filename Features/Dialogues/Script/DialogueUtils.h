#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Nimb::Game {

// How lines are shown.
enum class TextFeedType { None, TalkBox, Subtitle };
enum class StagePosition { None, Left, Right, Center };
enum class CharacterSelectorType { Left, Right };

namespace TextFeedUtils {

// Knows the names that old scripts use. Throws an ArgumentOutOfRangeException for any other text.
TextFeedType Parse(std::string_view text);

}

// What commands read from their arguments.
namespace DialogueUtils {

// Throws an IndexOutOfRangeException when it is missing.
const std::string& ArgumentAt(const std::vector<std::string>& arguments, std::size_t index);
// Throws a FormatException for anything but a number.
float ParseFloat(std::string_view token);
// These ignore case, and read what they do not know as the first value.
StagePosition ParseStagePosition(std::string_view token);
CharacterSelectorType ParseCharacterSelectorType(std::string_view token);

}

}
