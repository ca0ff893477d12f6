/*
 * Damages a sound script, or its compiled JSON, at random places and checks that the result either
 * plays or ends in a StoryException, not in a crash, a hang or another exception. Mutate and the
 * digit changes produce the input, PlayAtRandom drives whatever still loads, and a count of the
 * loaded stories proves that the test reached the player. The generators have fixed seeds, so a
 * failing round comes back when the same build runs again. Very deep nesting is tested apart from
 * the random changes.
 */
#include <gtest/gtest.h>

#include <random>

#include "Engine/Stories/Tests/StoryPlay.h"

namespace Nimb::Engine {

namespace {

// Uses many parts of the language at once, so that a small change can hit any of them. It must
// itself stay sound, since the test of compiled stories passes it to CompileSound.
constexpr std::string_view Script = R"(EXTERNAL Act(value)
VAR token = 0
CONST Most = 3
-> start
=== start ===
@CharOn Left 7 Idle;@Delay -wait 0.5
- (top) Hello {&a|b} {~c|d|e} {!once} <>
{ token:
  - 0: none
  - else: {token} of {Most}
}
* (first) {token < Most} Yes[, please] -> more
+ {not first} [No]
  ~ token += 1
  * * deeper
  - - gathered {name(token, "x")}
* -> END
- {top < 5: -> top}
-> more.second
=== more
= second
{ start.first && token != 2: left | right }
~ Act(token * 2 - 1)
-> DONE
=== function name(a, b) ===
{ a > 1:
  ~ return b + a
}
text /* note */ \{ // end
~ return a
)";

using Generator = std::mt19937;

// Gives 0 to limit - 1, and 0 for an empty range, where the remainder would divide by zero.
std::size_t Below(std::size_t limit, Generator& random) { return limit == 0 ? 0 : random() % limit; }

// Makes one of four equally likely changes: inserting a mark of the language, erasing up to 11
// characters, inserting up to 59 characters of the donor, or overwriting one byte. The position
// may be the end of the text, which suits inserting and erasing.
void Mutate(std::string& text, std::string_view donor, Generator& random) {
    constexpr std::string_view marks[] = {"{", "}",  "|",  "->", "\n-", "\n*", "\n+", "<>", ":",    "(",   ")",  "[",
                                          "]", "\"", "~ ", "=",  "\n",  "==",  "\\",  "/*", "else", "1e9", "\0", "-"};
    const std::size_t at = Below(text.size() + 1, random);
    switch (random() % 4) {
        case 0: text.insert(at, marks[Below(std::size(marks), random)]); break;
        case 1: text.erase(at, Below(12, random)); break;
        case 2: text.insert(at, donor.substr(Below(donor.size(), random), Below(60, random))); break;
        default:
            // The end has no character to overwrite, so there the text stays as it is. The byte
            // can have any value and may break the UTF-8.
            if (at < text.size()) text[at] = static_cast<char>(random());
    }
}

// Whatever a story does, it must come to an end or to an error.
void PlayAtRandom(Story& story, Generator& random) {
    story.BindExternalFunction("Act", [](int) {}, StoryLookAhead::Stops);
    try {
        // The limit of 50 steps stops stories that rightly go on for ever through their choices.
        // Once a story has neither a line nor a choice left, the remaining steps do nothing.
        for (int line = 0; line < 50; ++line) {
            const std::size_t choices = story.CurrentChoices().size();
            if (story.CanContinue()) {
                story.Continue();
            } else if (choices > 0) {
                story.Choose(static_cast<int>(Below(choices, random)));
            }
        }
    } catch (const StoryException&) {
    }
}

}

TEST(StoryFuzz, MutatedScriptsEndInErrors) {
    Generator random(20);
    int sound = 0;
    for (int round = 0; round < 4000; ++round) {
        std::string text(Script);
        for (std::size_t changes = 1 + Below(8, random); changes > 0; --changes) Mutate(text, Script, random);
        const auto story = CompileStory(text);
        if (!story) continue;
        ++sound;
        PlayAtRandom(*story, random);
    }
    // Some must get as far as to be played.
    EXPECT_GT(sound, 100);
    // The other side of the check: more than 100 of the 4000 texts must be refused, or the changes
    // would be too weak to test the compiler's errors.
    EXPECT_LT(sound, 3900);
}

TEST(StoryFuzz, NestingEndsInErrors) {
    for (std::string_view part :
         {"{", "{true:", "{a|", "* ", "{\n- ", "~ ((", "~ !", "~ -", "{x:\n", "~ f(", "\n- * "}) {
        std::string text;
        for (int i = 0; i < 20'000; ++i) text += part;
        // 20,000 open levels would exhaust the stack of a parser that recurses without a limit, so
        // they must be refused as an error.
        EXPECT_FALSE(CompileStory(text)) << part;
    }
    // A long sum is a chain and not a nest, so the limit on depth must not refuse it: 1 plus
    // 20,000 times 1 is 20001.
    std::string sum = "{1";
    for (int i = 0; i < 20'000; ++i) sum += "+1";
    EXPECT_EQ("20001\n", CompileSound(sum + "}")->Continue());
}

TEST(StoryFuzz, MutatedCompiledStoriesEndInErrors) {
    Generator random(21);
    const std::string json = CompileSound(Script)->ToJson();
    int sound = 0;
    for (int round = 0; round < 4000; ++round) {
        std::string text = json;
        for (std::size_t changes = 1 + Below(4, random); changes > 0; --changes) {
            // Mostly digits, so that the text often stays JSON.
            const std::size_t at = text.find_first_of("0123456789", Below(text.size(), random));
            // The search starts at a random place and does not wrap round, so when no digit
            // follows, this change is skipped.
            if (at == std::string::npos) continue;
            text[at] = static_cast<char>(random() % 8 == 0 ? random() : '0' + random() % 10);
        }
        try {
            Story story(text);
            // Reached only when the constructor has accepted the text. Errors during play are
            // caught in PlayAtRandom, so the catch here is for texts that do not load.
            ++sound;
            PlayAtRandom(story, random);
        } catch (const StoryException&) {
        }
    }
    EXPECT_GT(sound, 100);
    for (std::string_view broken : {"", "{}", "[]", "{\"Version\":1}", "{\"Version\":2}", "nonsense"}) {
        EXPECT_THROW(Story{broken}, StoryException) << broken;
    }
}

}
