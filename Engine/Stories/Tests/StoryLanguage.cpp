/*
 * Holds tables of small scripts with the exact text that each must say, and runs every one through
 * the same parameterised test. Play turns a story into one string with its choices in brackets, so
 * a case needs just a source, that string and the answers. Each case is played twice, once as
 * compiled and once after a way through JSON. The tests behind the tables cover shuffling, the
 * wording and line numbers of errors, warnings, and included files, which come from a map in
 * memory.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

#include "Engine/Stories/Tests/StoryPlay.h"

namespace Nimb::Engine {

struct LanguageCase {
    std::string_view Name;
    std::string_view Source;
    std::string_view Said;
    // Indexes into the choices, one for each time the story waits. Play also prints the choices
    // that it meets after the last answer, so an empty list still shows the first offer.
    std::vector<int> Answers = {};
};

// GoogleTest finds this by its name and argument type, and so reports a failing case by its name
// instead of by its bytes.
void PrintTo(const LanguageCase& language, std::ostream* out) { *out << language.Name; }

class StoryLanguage : public testing::TestWithParam<LanguageCase> {};

TEST_P(StoryLanguage, Says) {
    const auto story = CompileSound(GetParam().Source);
    EXPECT_EQ(GetParam().Said, Play(*story, GetParam().Answers));

    // The first story has already been played to its end here. The JSON must therefore hold the
    // compiled script and not the progress, or the copy would have nothing left to say.
    Story copy(story->ToJson());
    EXPECT_EQ(GetParam().Said, Play(copy, GetParam().Answers)) << "after a way through the compiled form";
}

// Glue removes the line break on either side of it, even across blank lines, so "e<>", an empty
// line and "<>f" become "ef". Marks that mean nothing at their place, such as a bar or square
// brackets in plain text, stay as they are.
const LanguageCase TextCases[] = {
    {"Lines", "ERROR", "ERROR\n"},
    {"Empty", "", ""},
    {"Untouched", "@CharOn Left 7 Idle;@Delay -wait 0.5\n  $(UserName) a-b_c | [d] <br> # 1/2\n",
     "@CharOn Left 7 Idle;@Delay -wait 0.5\n$(UserName) a-b_c | [d] <br> # 1/2\n"},
    {"Comments", "a // b\n/* c\n d */ e\nhttp:\\/\\/f", "a\ne\nhttp://f\n"},
    {"Escapes", "\\{a\\} \\-> \\<> \\\\ b\n\\* c", "{a} -> <> \\ b\n* c\n"},
    {"Glue", "a <>\nb\nc\n<> d\n\ne<>\n\n<>f", "a b\nc d\nef\n"},
    {"DivertJoinsText", "We went -> home\n=== home ===\nhome.\n-> DONE", "We went home.\n"},
};
INSTANTIATE_TEST_SUITE_P(Text, StoryLanguage, testing::ValuesIn(TextCases));

// Whole numbers divide to whole numbers, so 7 / 2 is 3, while one fraction makes the result a
// fraction. LowestNumber divides the smallest 64-bit integer by -1, whose true result does not
// fit; plain C++ division would be undefined there, so the script has to give the number itself
// and a remainder of 0. In Variables, x starts as TWO, declared further down, and goes from 2 to 4
// to 5.
const LanguageCase ValueCases[] = {
    {"Arithmetic", "{1 + 2 * 3 - 4} {7 / 2} {7 % 4} {7 mod 4} {(1 + 2) * -3} {1.5 + 1} {0.1 + 0.2}",
     "3 3 3 3 -9 2.5 0.3\n"},
    {"Logic", "{1 < 2 && not (2 >= 3)} {true and false or 1 == 1} {not true || false} {\"a\" + 1 == \"a1\"}",
     "true true false true\n"},
    {"LowestNumber", "~ temp low = -9223372036854775807 - 1\n{low / -1} {low % -1}", "-9223372036854775808 0\n"},
    {"Variables", "~ x += 2\n~ x++\n{x} {y} {z}\nVAR x = TWO\nVAR y = \"t\"\nCONST TWO = 2\nVAR z = -1.5\n",
     "5 t -1.5\n"},
    {"Temporary", "~ temp t = 1\n~ t = t + 1\n{t}", "2\n"},
    {"Functions",
     "{add(1, 2)} and {say()}!\n~ say()\nend\n=== function add(a, b) ===\n~ return a + b\n"
     "=== function say() ===\nhello\nyou\n",
     "3 and hello\nyou!\nhello\nyou\nend\n"},
    {"Recursion", "{f(5)}\n=== function f(n)\n{ n <= 1:\n  ~ return 1\n}\n~ return n * f(n - 1)", "120\n"},
};
INSTANTIATE_TEST_SUITE_P(Values, StoryLanguage, testing::ValuesIn(ValueCases));

// Alternatives enters its knot four times. The plain list stays on its last entry (x, y, y, y),
// the one with & starts over (x, y, x, y), and the one with ! falls silent after both (x, y, then
// nothing). The space left at the end of the line is trimmed, so the third visit says "y x".
const LanguageCase BranchCases[] = {
    {"Short", "{true:yes|no} {false:yes|no}{false:never}. {1: -> next | x}\n=== next\nend", "yes no. end\n"},
    {"If", "VAR x = 1\n{ x == 1:\n  one\n  more\n- else:\n  other\n}\n{ x == 2:\n  never\n- else: other }\nend",
     "one\nmore\nother\nend\n"},
    {"Cases", "VAR x = 3\n{\n  - x == 1: one\n  - x == 3:\n    three\n  - else: other\n}", "three\n"},
    {"Switch", "{status(1)}{status(7)}\n=== function status(s)\n{ s:\n- 0: none\n- 1: some\n- else: many\n}",
     "somemany\n"},
    {"Nested", "{true:{false:a|{true:b}}|c}", "b\n"},
    {"Alternatives", "-> a\n=== a\n{x|y} {&x|y} {!x|y}\n{a < 4: -> a}", "x x x\ny y y\ny x\ny y\n"},
};
INSTANTIATE_TEST_SUITE_P(Branches, StoryLanguage, testing::ValuesIn(BranchCases));

// In Brackets, the part before the bracket is both offered and said, the part inside is just
// offered, and the part behind is just said. In Visits, going from stitch to stitch does not count
// as a new visit to the knot: k stays 1 while one and two go up. In Labels, "b" appears once
// "pick" has been taken, and the loop ends when "after" reaches 3.
const LanguageCase ChoiceCases[] = {
    {"Brackets",
     "Hi\n* Hello[ back!] to you\n  Fine.\n* [Bye]\n* c",
     "Hi\n[Hello back!|Bye|c]\nHello to you\nFine.\n",
     {0}},
    {"Gathers",
     "a\n* b\n  * * c\n  * * d\n  - - e\n* f\n- g\n* h\n-\ni",
     "a\n[b|f]\nb\n[c|d]\nd\ne\ng\n[h]\nh\ni\n",
     {0, 1, 0}},
    {"OnceAndSticky", "-> k\n=== k\nt\n* a\n+ b\n- -> k", "t\n[a|b]\na\nt\n[b]\nb\nt\n[b]\n", {0, 0}},
    {"Conditions", "t\n* {false} a\n* {true} {1 > 0} b\n* {true:c|d}", "t\n[b|c]\n"},
    {"Fallback", "-> k\n=== k\nt\n* a\n  -> k\n* ->\n  left", "t\n[a]\na\nt\nleft\n", {0}},
    {"InBranches",
     "t\n{ true:\n  * a\n    A\n- else:\n  * b\n}\n{ true:\n  * c\n}\n- end",
     "t\n[a|c]\na\nA\nend\n",
     {0}},
    {"Labels",
     "- (top) t{top}\n* (pick) a\n* {pick} b\n- (after) {after < 3: -> top}\n",
     "t1\n[a]\na\nt2\n[b]\nb\nt3\n",
     {0, 0}},
    {"Visits",
     "-> k.two\n=== k\n= one\n{k}{one}{k.two}{other}\n-> k.two\n= two\n{two < 3: -> one}\n-> other\n=== "
     "other\n{k}{other}",
     "1110\n1220\n11\n"},
    {"FirstStitch", "-> k\n=== k\n= one\none\n= two\ntwo", "one\n"},
    {"End", "t\n* a\n* b\n- -> END", "t\n[a|b]\na\n", {0}},
};
INSTANTIATE_TEST_SUITE_P(Choices, StoryLanguage, testing::ValuesIn(ChoiceCases));

TEST(StoryLanguageShuffle, SaysEachAlternativeOncePerRound) {
    // The glue joins 30 visits into a single line of 30 letters and a line break, hence the 31
    // characters. The length is asserted because the loop below cuts the string in threes.
    const auto story = CompileSound("-> a\n=== a\n{~x|y|z}<>\n{a < 30:-> a}");
    const std::string said = Play(*story);
    ASSERT_EQ(31u, said.size());
    std::set<std::string> rounds;
    for (std::size_t i = 0; i < 30; i += 3) {
        std::string round = said.substr(i, 3);
        // The order is kept before sorting, since sorting makes all rounds alike. More than one
        // distinct order among the ten shows that the letters are shuffled and not merely cycled.
        rounds.insert(round);
        std::ranges::sort(round);
        EXPECT_EQ("xyz", round);
    }
    EXPECT_GT(rounds.size(), 1u);
}

struct ErrorCase {
    std::string_view Source;
    std::string_view Error;
};

// Each names the line of the fault and tells of it once.
TEST(StoryErrors, NameTheLine) {
    const ErrorCase cases[] = {
        {"a\n-> nowhere", "story:2: There is no knot, stitch or label \"nowhere\".\n"},
        {"{\n- true: a", "story:2: A brace opened before has no end.\n"},
        {"{true:\n- a\n", "story:2: \":\" is missing here.\n"},
        {"a }\nb }\n", "story:1: The closing brace has no opening one.\n"},
        {"~ x = 1", "story:1: There is no variable \"x\".\n"},
        {"CONST x = 1\n~ x = 2", "story:2: The constant \"x\" cannot change.\n"},
        {"VAR x = 1\n/*\n*/ VAR x = 2", "story:3: There is another variable \"x\".\n"},
        {"VAR x = 1 / 0", "story:1: Division by zero.\n"},
        {"EXTERNAL f(a)\n\n~ f()", "story:3: \"f\" takes 1 values, not 0.\n"},
        {"=== a\n=== a", "story:2: The name \"a\" is taken already.\n"},
        {"=== function f\n-> DONE", "story:2: A divert cannot stand in a function or in the text of a choice.\n"},
        {"/* a", "story:1: The comment has no end.\n"},
        {"INCLUDE secrets.txt", "story:1: This story cannot include other files.\n"},
        {"a\n-> b ->", "story:2: Tunnels are not supported.\n"},
        {"\xFF", "story:1: The file is not UTF-8 text.\n"},
        {"{a b}\n=== k\n{c:\n=== l\n* \n",
         "story:1: The braces hold neither a value nor alternatives.\n"
         "story:4: A brace opened before has no end.\n"
         "story:5: The choice has neither a text nor a divert.\n"},
    };
    for (const ErrorCase& error : cases) EXPECT_EQ(error.Error, ErrorsOf(error.Source)) << error.Source;
}

TEST(StoryErrors, LeaveNotesAndWarningsApart) {
    std::string messages;
    StoryCompilerOptions options;
    options.ErrorHandler = [&](const std::string& message, StoryMessageKind kind) {
        messages += std::to_string(static_cast<int>(kind)) + " " + message + "\n";
    };
    // Neither kind stops the compiler, so a story comes back although messages were sent. The
    // numbers in the expected text are the values of StoryMessageKind, which pins their order.
    EXPECT_TRUE(CompileStory("VAR x = 1\nTODO: more\n~ temp x = 2", options));
    EXPECT_EQ("0 story:2: more\n1 story:3: This hides the variable \"x\".\n", messages);
}

// Serves includes from memory. The added folder shows that the compiler loads by the resolved
// name, while its messages use the name written in the script.
class StoryFiles : public IStoryFileHandler {
public:
    std::string ResolveInkFilename(const std::string& includeName) override { return "folder/" + includeName; }
    std::string LoadInkFileContents(const std::string& fullFilename) override {
        const auto file = Files.find(fullFilename);
        if (file == Files.end()) throw FileNotFoundException("no such file");
        return file->second;
    }
    std::map<std::string, std::string> Files;
};

TEST(StoryIncludes, ComeWhereTheyStandAndKeepTheirKnots) {
    StoryFiles files;
    files.Files = {{"folder/a.ink", "second\n=== function three\n~ return 3"}, {"folder/b.ink", "\n{x}"}};
    StoryCompilerOptions options;
    options.FileHandler = &files;
    // The included file ends inside the function "three". The line behind the INCLUDE must still
    // belong to the main text, so "third 3" follows "second" and does not become part of that
    // function.
    const auto story = CompileStory("first\nINCLUDE a.ink\nthird {three()}", options);
    ASSERT_TRUE(story);
    EXPECT_EQ("first\nsecond\nthird 3\n", Play(*story));

    EXPECT_EQ("b.ink:2: There is nothing with the name \"x\".\n", ErrorsOf("INCLUDE b.ink", &files));
    // What the handler throws becomes an error at the line of the INCLUDE, with the exception's
    // message at its end, and does not escape from the compiler.
    EXPECT_EQ("story:1: \"c.ink\" cannot be included: no such file\n", ErrorsOf("INCLUDE c.ink", &files));
    // The file includes itself twice, so each level would double the work. Any error will do here,
    // as long as the compiler comes to an end.
    files.Files["folder/c.ink"] = "INCLUDE c.ink\nINCLUDE c.ink";
    EXPECT_NE("", ErrorsOf("INCLUDE c.ink", &files));
}

}
