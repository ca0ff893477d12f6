#pragma once

#include <string>
#include <string_view>

#include "Engine/Stories/StoryMessages.h"

namespace Nimb::Engine {

// Walks through a source file from whose text comments are gone.
class StoryScanner {
public:
    // Throws a StorySourceException for a comment without an end.
    StoryScanner(std::string_view text, int file);

    struct Place {
        std::size_t Offset;
        int Line;
    };
    Place Here() const { return {_offset, _line}; }
    void Return(Place place);

    bool IsAtEnd() const { return _offset >= _text.size(); }
    bool IsAtLineEnd() const { return IsAtEnd() || Peek() == '\n'; }
    bool IsFirstOnLine() const;
    // The character that many places ahead, 0 behind the end.
    char Peek(std::size_t ahead = 0) const;
    bool IsAt(std::string_view token) const { return std::string_view(_text).substr(_offset).starts_with(token); }
    bool IsAtDivert() const { return IsAt("->"); }

    char Take();
    bool TryTake(std::string_view token);
    // Only the whole word.
    bool TryTakeWord(std::string_view word);
    // Throws a StorySourceException when anything else stands here, as do all that follow.
    void Require(std::string_view token);
    std::string RequireName();
    // Empty when no name stands here.
    std::string TakeName();
    std::string TakeLine();
    void RequireLineEnd();

    void SkipBlanks();
    void SkipSpace();

    StoryPosition Position() const { return {_file, _line}; }
    [[noreturn]] void Fail(std::string_view message) const;

private:
    std::string _text;
    std::size_t _offset = 0;
    int _line = 1;
    int _file;
};

}
