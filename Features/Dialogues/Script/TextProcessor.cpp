/*
 * Turns raw story text into readable text in a fixed order: look up a key, then either fetch an
 * explicit text or call functions, and finally put in line breaks and the player's name. The order
 * decides which parts of a text can still call functions.
 */
#include "Features/Dialogues/Script/TextProcessor.h"

#include <regex>

#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Text.h"
#include "Engine/Stories/Story.h"
#include "Features/Dialogues/Script/InkGetterService.h"

namespace Nimb::Game {

namespace {

constexpr std::string_view explicitMark = "$explicit.";

std::string ExplicitText(const std::string& text, const std::vector<std::string>& explicitTexts) {
    // "$explicit." has 10 characters, so "$explicit.1" leaves "1", the second entry of
    // explicitTexts.
    const auto index = ParseInt(std::string_view(text).substr(explicitMark.size()));
    if (!index) throw FormatException("Not the place of a text: " + text);
    if (*index < 0 || *index >= std::ssize(explicitTexts)) throw IndexOutOfRangeException("There is no text " + text);
    return explicitTexts[static_cast<std::size_t>(*index)];
}

}

std::string TextProcessor::ProcessText(std::string text, Story& story,
                                       const std::vector<std::string>& explicitTexts) const {
    // The lookup comes first, so that calls and placeholders inside the stored text are handled as
    // well.
    if (text.starts_with("$dialogue")) text = _textRepo[TextKey(text)];
    // Players write explicit texts, and choose their names. Neither may call functions.
    const bool isExplicit = !explicitTexts.empty() && text.starts_with(explicitMark);
    text = isExplicit ? ExplicitText(text, explicitTexts) : CallFunctions(std::move(text), story);
    // The name goes in after the calls are done, so braces in it stay plain text.
    return Replace(Replace(text, "<br>", "\n"), "$(UserName)", _getterService.GetUserName());
}

std::string TextProcessor::CallFunctions(std::string text, Story& story) const {
    // Each call up to its own end, so that a line can have several.
    static const std::regex call(R"(\{\s*([a-zA-Z0-9]+)\((.*?)\)\s*\})");
    std::string result;
    auto rest = text.cbegin();
    for (std::sregex_iterator match(text.begin(), text.end(), call), end; match != end; ++match) {
        const std::string function = (*match)[1];
        const auto said = InkGetterServiceUtils::TryCallExternalFunction(_getterService, function, (*match)[2]);
        result.append(rest, (*match)[0].first);
        // Functions the game does not know are left to the story, by name alone. The answer is not
        // searched for further calls.
        result += said ? *said : story.EvaluateFunction(function);
        rest = (*match)[0].second;
    }
    return result.append(rest, text.cend());
}

}
