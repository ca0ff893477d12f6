#pragma once

#include <string>
#include <vector>

#include "Features/Dialogues/Fwd.h"

namespace Nimb::Game {

struct IInkGetterService;

// Turns a line or an answer of a story into what the player reads: the text of a key, the player's name in place of
// "$(UserName)", and what functions say in place of "{Function()}".
class TextProcessor {
public:
    TextProcessor(const IInkGetterService& getterService, const TextRepo& textRepo)
        : _getterService(getterService), _textRepo(textRepo) {}

    // Explicit texts are named by their places, such as "$explicit.0", and call no functions. Throws for one that is
    // not there, and what functions throw.
    std::string ProcessText(std::string text, Story& story, const std::vector<std::string>& explicitTexts) const;

private:
    std::string CallFunctions(std::string text, Story& story) const;

    const IInkGetterService& _getterService;
    const TextRepo& _textRepo;
};

}
