/*
 * Reads the words of story commands into the types that the command functions need. The helpers
 * differ in what they do with a bad word: some throw, while the two that read a position or a
 * selector fall back to a fixed value.
 */
#include "Features/Dialogues/Script/DialogueUtils.h"

#include <map>

#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Game {

using namespace Engine;

// Several words can mean one type: "Normal" gives TalkBox and "LetterBox" gives Subtitle. Unlike
// the enum parsers below, this one heeds the case of letters.
TextFeedType TextFeedUtils::Parse(std::string_view text) {
    static const std::map<std::string_view, TextFeedType> types{{"None", TextFeedType::None},
                                                                {"TalkBox", TextFeedType::TalkBox},
                                                                {"Subtitle", TextFeedType::Subtitle},
                                                                {"Normal", TextFeedType::TalkBox},
                                                                {"LetterBox", TextFeedType::Subtitle}};
    const auto type = types.find(text);
    if (type == types.end()) throw ArgumentOutOfRangeException("Not a text feed: " + std::string(text));
    return type->second;
}

// Gives a reference into the list, valid only as long as the list is. With two arguments, index 1
// is the last that works and index 2 throws.
const std::string& DialogueUtils::ArgumentAt(const std::vector<std::string>& arguments, std::size_t index) {
    if (index < arguments.size()) return arguments[index];
    throw IndexOutOfRangeException("The command needs an argument more.");
}

float DialogueUtils::ParseFloat(std::string_view token) {
    if (const auto number = ParseDouble(token)) return static_cast<float>(*number);
    throw FormatException("Not a number: " + std::string(token));
}

// An unknown word gives None and no error, so callers have to expect None.
StagePosition DialogueUtils::ParseStagePosition(std::string_view token) {
    return ParseEnum<StagePosition>(token, LetterCase::Ignored).value_or(StagePosition::None);
}

// An unknown word gives Left, which callers cannot tell from a real "Left".
CharacterSelectorType DialogueUtils::ParseCharacterSelectorType(std::string_view token) {
    return ParseEnum<CharacterSelectorType>(token, LetterCase::Ignored).value_or(CharacterSelectorType::Left);
}

}
