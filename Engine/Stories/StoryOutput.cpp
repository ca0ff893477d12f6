/*
 * Builds the text of a story, turning runs of white space into one space. Line breaks are only
 * noted, and written once visible text follows.
 */
#include "Engine/Stories/StoryOutput.h"

#include <algorithm>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

bool IsWhiteSpace(char character) {
    return character == ' ' || character == '\t' || character == '\n' || character == '\r';
}

}

// Blank text leaves a waiting break or glue in force.
void StoryOutput::Write(std::string_view text) {
    if (!std::ranges::all_of(text, IsWhiteSpace)) {
        if (_isBroken) {
            TrimEnd();
            _text += '\n';
        }
        _isBroken = _isGlued = false;
    }
    if (_isBroken) return;
    for (char character : text) {
        if (!IsWhiteSpace(character)) {
            _text += character;
        } else if (!_text.empty() && !IsWhiteSpace(_text.back())) {
            _text += ' ';
        }
    }
}

bool StoryOutput::TryBreak(std::size_t depth) {
    // No break opens the text, follows glue or doubles another.
    if (_text.empty() || _isGlued || _isBroken) return false;
    _breakDepth = depth;
    return _isBroken = true;
}

void StoryOutput::Glue() {
    _isBroken = false;
    _isGlued = true;
}

void StoryOutput::LeaveFunction(std::size_t depth) {
    // Drops a break noted at this depth or deeper, so a function does not end its caller's line.
    if (_breakDepth >= depth) _isBroken = false;
}

std::string StoryOutput::Text() const {
    std::string text = _text;
    if (text.ends_with(' ')) text.pop_back();
    return text;
}

void StoryOutput::TrimEnd() {
    if (_text.ends_with(' ')) _text.pop_back();
}

}
