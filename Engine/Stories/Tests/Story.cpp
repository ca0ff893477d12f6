/*
 * Compiles short scripts with CompileSound and drives the resulting stories step by step, checking
 * the text of every line, the moment at which bound functions run, and the exception that each
 * misuse raises. Functions are bound after compiling and before the first Continue that could
 * reach them. A test then alternates Continue with Choose or GoTo, or calls EvaluateFunction
 * beside the running text. Counters and strings captured by the bound lambdas record what the
 * script called and when.
 */
#include "Engine/Stories/Story.h"

#include <gtest/gtest.h>

#include "Engine/Stories/Tests/StoryPlay.h"

namespace Nimb::Engine {

// The form in which dialogues are composed while the game runs.
TEST(Story, PlaysADialogueThatExportsItsAnswers) {
    const auto story = CompileSound(R"(EXTERNAL ExportToken(value)
@PipoOn Left ByKey_3 IdleA01
@WaitForAllFuncComplete
$explicit.0

VAR token0 = 0
* [$explicit.1]
    ~ token0 = 1
    -> knot0
* [$explicit.2]
    ~ token0 = 2
    -> knot0

=== knot0 ===
$explicit.3

VAR token1 = 0
* [$explicit.4]
    ~ token1 = 1
    -> knot1
* [$explicit.5]
    ~ token1 = 2
    -> knot1

=== knot1 ===


~ ExportToken(token0)

~ ExportToken(token1)
-> DONE
)");
    std::vector<int> tokens;
    story->BindExternalFunction("ExportToken", [&](int token) { tokens.push_back(token); }, StoryLookAhead::Stops);
    // Answer 1 takes the second choice, so token0 becomes 2; answer 0 then takes the first, so
    // token1 becomes 1. The choices stand wholly in brackets, so their text is offered but not
    // repeated as a line once taken.
    EXPECT_EQ(
        "@PipoOn Left ByKey_3 IdleA01\n@WaitForAllFuncComplete\n$explicit.0\n[$explicit.1|$explicit.2]\n"
        "$explicit.3\n[$explicit.4|$explicit.5]\n",
        Play(*story, {1, 0}));
    EXPECT_EQ((std::vector<int>{2, 1}), tokens);
}

TEST(Story, OffersChoicesOnlyWithTheLastLine) {
    // The choice "a" is met before any text is said, yet it must be held back until no further
    // line can follow. It is then offered together with "b".
    const auto story = CompileSound("{ true:\n* a\n}\none\ntwo\n* b");
    EXPECT_EQ("one\n", story->Continue());
    EXPECT_TRUE(story->CurrentChoices().empty());
    EXPECT_EQ("two\n", story->Continue());
    EXPECT_FALSE(story->CanContinue());
    ASSERT_EQ(2u, story->CurrentChoices().size());
    // Two choices have the indexes 0 and 1, so 2 is the first one out of range. The failed call
    // leaves the story waiting for an answer, in which state Continue throws as well.
    EXPECT_THROW(story->Choose(2), ArgumentOutOfRangeException);
    EXPECT_THROW(story->Continue(), InvalidOperationException);
}

// To know whether more text follows, a story runs ahead past the line it returns. Stops makes it
// halt before the call until the next Continue, while Calls lets the function run during that look
// ahead.
TEST(Story, CallsFunctionsBehindALineOnlyWhenTheyAllowIt) {
    const auto story = CompileSound("EXTERNAL Act()\nEXTERNAL Ask()\none\n~ Act()\ntwo\n{Ask():three}\n~ Act()");
    int acts = 0;
    int asks = 0;
    story->BindExternalFunction("Act", [&] { ++acts; }, StoryLookAhead::Stops);
    story->BindExternalFunction("Ask", [&] { return ++asks > 0; }, StoryLookAhead::Calls);
    EXPECT_EQ("one\n", story->Continue());
    EXPECT_EQ(0, acts);
    EXPECT_EQ("two\n", story->Continue());
    // This Continue first makes the call left over from behind "one", then says "two", and looking
    // ahead already asks Ask, which is why asks is 1 before "three" is said.
    EXPECT_EQ(1, acts);
    EXPECT_EQ(1, asks);
    EXPECT_EQ("three\n", story->Continue());
    EXPECT_EQ(1, acts);
    // The second Act was still outstanding, so the story could continue although no text was left.
    // Such a Continue makes the call and returns an empty string.
    EXPECT_EQ("", story->Continue());
    EXPECT_EQ(2, acts);
    EXPECT_FALSE(story->CanContinue());
}

TEST(Story, ConvertsWhatItExchangesWithFunctions) {
    const auto story = CompileSound(
        "EXTERNAL Join(a, b, c, d)\nEXTERNAL Own()\n{Join(1, 2.5, true, \"x\")} {Own()}\n{Join(\"x\", 1, 1, 1)}\n"
        "=== function Own\n~ return \"own\"");
    // Join adds 1 + 2.5 + 1 for true + 10 for the matching text, which gives 14.5. Own is declared
    // external but left unbound, so the function of the same name in the script answers instead.
    story->BindExternalFunction(
        "Join", [](int a, float b, bool c, const std::string& d) { return a + b + (c ? 1 : 0) + (d == "x" ? 10 : 0); },
        StoryLookAhead::Stops);
    // Binding a name that the script does not declare is allowed, so one set of bindings can serve
    // many scripts.
    story->BindExternalFunction("NeverDeclared", [] {}, StoryLookAhead::Stops);
    EXPECT_EQ("14.5 own\n", story->Continue());
    // The second line passes the text "x" where Join takes an int, which ends in a StoryException
    // instead of a silent zero.
    EXPECT_THROW(story->Continue(), StoryException);
}

TEST(Story, EvaluatesFunctionsAside) {
    const auto story = CompileSound(
        "VAR calls = 0\none\n* a\n* b\n- {calls}\n=== function Greet\n~ calls++\n{calls:hello}\n  you \n=== knot\n-> "
        "DONE");
    EXPECT_EQ("one\n", story->Continue());
    // The function's text comes back trimmed and without a final line break. The line and choices
    // of the main text stay as they were, but the change to the variable lasts: calls goes from 0
    // to 1, and the gather later says it.
    EXPECT_EQ("hello\nyou", story->EvaluateFunction("Greet"));
    EXPECT_EQ("one\n", story->CurrentText());
    ASSERT_EQ(2u, story->CurrentChoices().size());
    EXPECT_EQ(1, story->Variable("calls").ToInteger());
    story->Choose(1);
    EXPECT_EQ("b\n", story->Continue());
    EXPECT_EQ("1\n", story->Continue());
    // A knot that is not declared as a function counts as missing here, just like an unknown name.
    EXPECT_THROW(story->EvaluateFunction("knot"), KeyNotFoundException);
    EXPECT_THROW(story->EvaluateFunction("Missing"), KeyNotFoundException);
}

// Scripts of characters are entered at their knots again and again, one line each.
TEST(Story, GoesToKnots) {
    const auto story = CompileSound(R"(
VAR useDefaultBubble = true
EXTERNAL PlayAnimation(name, loops)
EXTERNAL FaceToPlayer()
=== OnApproach
~ PlayAnimation("Wave", 2)
~ FaceToPlayer()
-> DONE
=== OnLeave
{OnLeave}
* [never]
-> DONE)");
    std::string calls;
    story->BindExternalFunction(
        "PlayAnimation", [&](const std::string& name, int loops) { calls += name + std::to_string(loops); },
        StoryLookAhead::Stops);
    story->BindExternalFunction("FaceToPlayer", [&] { calls += "Face"; }, StoryLookAhead::Stops);
    EXPECT_TRUE(story->Variable("useDefaultBubble").ToBool());
    for (int visit = 1; visit <= 2; ++visit) {
        story->GoTo("OnLeave");
        // A knot's name used as a value gives the number of visits, so entering through GoTo must
        // count as one: the first round says 1 and the second 2.
        EXPECT_EQ(std::to_string(visit) + "\n", story->Continue());
        story->GoTo("OnApproach");
        // OnLeave left "never" on offer. GoTo has to drop it, or an answer could lead back into
        // the knot that was left.
        EXPECT_TRUE(story->CurrentChoices().empty());
        story->Continue();
    }
    EXPECT_EQ("Wave2FaceWave2Face", calls);
    EXPECT_THROW(story->GoTo("OnNothing"), KeyNotFoundException);
    EXPECT_THROW(story->Variable("nothing"), KeyNotFoundException);
}

TEST(Story, EndsInAnErrorWhereItWouldNeverEnd) {
    // The sources loop in different ways: plain diverts, text or glue that never completes a line,
    // fallback choices, choices that pile up, and recursion, also within arguments. The one with x
    // + x doubles its text each round, reaching 2^30 characters after 30 rounds, so counting steps
    // alone would not stop it soon enough.
    const std::string_view endless[] = {
        "-> a\n=== a\n-> a",
        "-> a\n=== a\nx -> a",
        "-> a\n=== a\nx\n<> -> a",
        "-> a\n=== a\n+ ->\n-> a",
        "-> a\n=== a\n{true:\n+ x\n}\n-> a",
        "~ f()\n=== function f\n~ f()",
        "~ f(1)\n=== function f(x)\n{f(x + f(x))}",
        "VAR x = \"x\"\n-> a\n=== a\n~ x = x + x\n-> a",
        "=== function f\n- (top) a\n{f()}",
    };
    for (std::string_view source : endless) {
        const auto story = CompileSound(source);
        // These sources hold just a function, so the main text would not reach the loop and the
        // function is evaluated directly.
        if (source.starts_with("===")) {
            EXPECT_THROW(story->EvaluateFunction("f"), StoryException);
            continue;
        }
        EXPECT_THROW(story->Continue(), StoryException) << source;
        // An error ends the story for good, so a caller that loops on CanContinue comes to a stop
        // as well.
        EXPECT_FALSE(story->CanContinue());
    }
}

TEST(Story, KeepsFailuresAndCallsBackApart) {
    const auto story = CompileSound("EXTERNAL Fail()\nEXTERNAL Drive()\none\n~ Fail()\n=== two\n~ Drive()\n");
    story->BindExternalFunction("Fail", [] { throw TimeoutException("late"); }, StoryLookAhead::Stops);
    story->BindExternalFunction("Drive", [&] { story->Continue(); }, StoryLookAhead::Stops);
    story->Continue();
    // The exception of a bound function passes through Continue with its own type, not wrapped in
    // a StoryException. The story is stopped by it, but GoTo can set it going again at another
    // knot.
    EXPECT_THROW(story->Continue(), TimeoutException);
    EXPECT_FALSE(story->CanContinue());
    story->GoTo("two");
    // Drive calls Continue while the story is already inside Continue. That is refused, since the
    // inner call would move the position that the outer one is working from.
    EXPECT_THROW(story->Continue(), InvalidOperationException);
}

}
