/*
 * Prepares the source text once, in the constructor, and then walks through it with an offset and
 * a line number that move together. Peek and the tests only look, while the Take and Require
 * methods move forward. Here and Return let a parser try one reading, go back and try another.
 * Failures are thrown with the file and the line reached so far.
 */
#include "Engine/Stories/StoryScanner.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

bool IsBlankCharacter(char character) { return character == ' ' || character == '\t'; }
bool IsDigit(char character) { return character >= '0' && character <= '9'; }

// Letters of all languages may stand in names, so every byte beyond ASCII counts as part of one.
bool IsNameCharacter(char character) {
    // Setting this bit turns capitals into small letters, such as 'A' (0x41) into 'a' (0x61), so
    // that one range serves both.
    const char lower = static_cast<char>(character | 0x20);
    return (lower >= 'a' && lower <= 'z') || IsDigit(character) || character == '_' ||
           static_cast<unsigned char>(character) >= 0x80;
}

std::size_t EndOfComment(std::string_view text, std::size_t start, int file) {
    const bool isLine = text[start + 1] == '/';
    const std::size_t end = text.find(isLine ? "\n" : "*/", start + 2);
    if (end != std::string_view::npos) return isLine ? end : end + 2;
    if (isLine) return text.size();
    const auto line = static_cast<int>(std::ranges::count(text.substr(0, start), '\n') + 1);
    throw StorySourceException("The comment has no end.", {file, line});
}

// Line breaks stay, so that lines keep their numbers.
std::string StripComments(std::string_view text, int file) {
    std::string result;
    for (std::size_t i = 0; i < text.size();) {
        const char next = i + 1 < text.size() ? text[i + 1] : '\0';
        if (text[i] == '/' && (next == '/' || next == '*')) {
            const std::size_t end = EndOfComment(text, i, file);
            std::ranges::copy_if(text.substr(i, end - i), std::back_inserter(result), [](char c) { return c == '\n'; });
            i = end;
            continue;
        }
        // The character behind a backslash is copied without a look at what it begins, so "\//"
        // does not start a comment. The backslash stays in the text for the parser.
        if (text[i] == '\\' && next != '\0' && next != '\r') result += text[i++];
        // A zero byte becomes a space because Peek returns zero for the end of the text.
        if (text[i] != '\r') result += text[i] == '\0' ? ' ' : text[i];
        ++i;
    }
    return result;
}

}

StoryScanner::StoryScanner(std::string_view text, int file) : _file(file) {
    // The byte order mark has to go first, since its bytes lie beyond ASCII and would count as
    // part of a name.
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    if (!IsValidUtf8(text)) throw StorySourceException("The file is not UTF-8 text.", {file, 1});
    _text = StripComments(text, file);
}

void StoryScanner::Return(Place place) {
    _offset = place.Offset;
    _line = place.Line;
}

bool StoryScanner::IsFirstOnLine() const {
    const std::size_t before = std::string_view(_text).substr(0, _offset).find_last_not_of(" \t");
    return before == std::string::npos || _text[before] == '\n';
}

char StoryScanner::Peek(std::size_t ahead) const {
    return _offset + ahead < _text.size() ? _text[_offset + ahead] : '\0';
}

char StoryScanner::Take() {
    const char character = Peek();
    if (!IsAtEnd()) ++_offset;
    if (character == '\n') ++_line;
    return character;
}

// Does not count line breaks as Take does, so a token must not contain one.
bool StoryScanner::TryTake(std::string_view token) {
    if (!IsAt(token)) return false;
    _offset += token.size();
    return true;
}

// Looking behind the word first keeps "else" from matching in "elsewhere".
bool StoryScanner::TryTakeWord(std::string_view word) { return !IsNameCharacter(Peek(word.size())) && TryTake(word); }

void StoryScanner::Require(std::string_view token) {
    if (!TryTake(token)) Fail(fmt::format("\"{}\" is missing here.", token));
}

std::string StoryScanner::RequireName() {
    std::string name = TakeName();
    if (name.empty()) Fail("A name is missing here.");
    return name;
}

std::string StoryScanner::TakeName() {
    std::string name;
    // A name cannot begin with a digit: at "2nd" the result is empty and nothing is taken.
    if (IsDigit(Peek())) return name;
    while (IsNameCharacter(Peek())) name += Take();
    return name;
}

std::string StoryScanner::TakeLine() {
    std::string line;
    while (!IsAtLineEnd()) line += Take();
    return std::string(Trim(line));
}

void StoryScanner::RequireLineEnd() {
    SkipBlanks();
    if (!IsAtLineEnd()) Fail("Nothing may follow here on the same line.");
}

void StoryScanner::SkipBlanks() {
    while (IsBlankCharacter(Peek())) Take();
}

void StoryScanner::SkipSpace() {
    while (IsBlankCharacter(Peek()) || Peek() == '\n') Take();
}

void StoryScanner::Fail(std::string_view message) const {
    throw StorySourceException(std::string(message), Position());
}

}
