/*
 * Cuts names from code into lower-case words and works on the resulting lists. WordsOf does the
 * cutting, and StemOf removes from its result the words that tell only the kind of thing or that
 * it handles a click. The others compare such lists or turn them into a sentence. Letters are
 * classified one byte at a time.
 */
#include "Engine/DefaultScreens/FieldName.h"

#include <algorithm>
#include <cctype>
#include <set>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

// The cast is needed because the cctype functions are undefined for negative values, which a plain
// char can have.
bool IsUpper(char letter) { return std::isupper(static_cast<unsigned char>(letter)) != 0; }
bool IsLower(char letter) { return std::islower(static_cast<unsigned char>(letter)) != 0; }
bool IsDigit(char letter) { return std::isdigit(static_cast<unsigned char>(letter)) != 0; }

// "UIShop" begins its second word at the S, "action1" at the digit.
bool BeginsWord(std::string_view name, std::size_t at) {
    // Needs a letter before it, so callers must pass at least 1.
    const char previous = name[at - 1];
    if (IsDigit(name[at])) return !IsDigit(previous);
    if (!IsUpper(name[at])) return false;
    return !IsUpper(previous) || (at + 1 < name.size() && IsLower(name[at + 1]));
}

const std::set<std::string, std::less<>> kindWords = {
    "area",   "async",  "bar",      "button",   "container", "content",   "controller", "element",
    "fsm",    "go",     "group",    "holder",   "icon",      "image",     "input",      "list",
    "object", "obj",    "parent",   "original", "prefab",    "presenter", "rect",       "root",
    "scroll", "slider", "template", "text",     "toggle",    "transform", "ui",         "view"};

bool IsKind(const std::string& word) { return kindWords.contains(word); }

}

std::vector<std::string> WordsOf(std::string_view name) {
    std::vector<std::string> words;
    std::string word;
    const auto finish = [&] {
        // Skipping empty words makes leading and doubled underscores count for nothing.
        if (!word.empty()) words.push_back(ToLower(word));
        word.clear();
    };
    for (std::size_t i = 0; i < name.size(); ++i) {
        if (name[i] == '_') {
            finish();
            continue;
        }
        // "_buyItem2Button" gives buy, item, 2 and button.
        if (i > 0 && BeginsWord(name, i)) finish();
        word += name[i];
    }
    finish();
    return words;
}

std::vector<std::string> StemOf(std::string_view name) {
    std::vector<std::string> words = WordsOf(name);
    const auto click = std::ranges::find(words, "click");
    const bool isOperation = !words.empty() && (words[0] == "handle" || words[0] == "on");
    if (isOperation && click != words.end()) {
        // Everything up to and including click goes: "HandleOnClickBuyButton" leaves buy and
        // button, and then only buy. The result is empty if nothing follows.
        words.erase(words.begin(), std::next(click));
        while (!words.empty() && words.back() == "button") words.pop_back();
        return words;
    }
    while (words.size() > 1 && IsKind(words.back())) words.pop_back();
    while (words.size() > 1 && (words[0] == "button" || words[0] == "ui")) words.erase(words.begin());
    // Both loops above stop at one word, so "_buttonRoot" still gives button.
    return words;
}

std::string SentenceOf(const std::vector<std::string>& words) {
    std::string sentence = Join(" ", words);
    if (!sentence.empty()) sentence[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(sentence[0])));
    return sentence;
}

// Compares whole words, so buy does not begin a list that starts with buyer. An empty beginning
// fits every list.
bool BeginsWith(const std::vector<std::string>& words, const std::vector<std::string>& beginning) {
    return words.size() >= beginning.size() && std::equal(beginning.begin(), beginning.end(), words.begin());
}

// Looks only at the last word; an empty list has none and gives false.
bool EndsWithAny(const std::vector<std::string>& words, std::initializer_list<std::string_view> endings) {
    return !words.empty() && std::ranges::find(endings, words.back()) != endings.end();
}

}
