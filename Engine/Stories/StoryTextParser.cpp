/*
 * Reads a run of contents piece by piece until the character that ends it, which depends on where
 * the run stands and is left for the caller. An opening brace leads to a printed value, a
 * condition or alternatives, whose texts are runs of contents again, so the methods call each
 * other recursively. What a brace holds shows only after reading ahead, so the scanner is set back
 * when a first reading does not fit. The count of open braces is shared by all levels and limits
 * their depth.
 */
#include "Engine/Stories/StoryExpressionParser.h"
#include "Engine/Stories/StoryParser.h"

// The part of the parser that reads text and what stands in braces inside of it.
namespace Nimb::Engine {

namespace {

constexpr int MostBraces = 30;

}

StoryContents StoryParser::ParseContents(Within within) {
    StoryContents contents;
    while (!IsAtContentsEnd(within)) contents.push_back(ParseContent(within));
    return contents;
}

// Takes nothing. Inside brackets and short alternatives the end of the line is an error, while
// elsewhere it ends the contents. A '|' outside an alternative is plain text.
bool StoryParser::IsAtContentsEnd(Within within) {
    if (_scanner.IsAtLineEnd()) {
        if (within == Within::Brackets) _scanner.Fail("The bracket has no end on its line.");
        if (within == Within::Alternative) _scanner.Fail("The brace has no end on its line.");
        return true;
    }
    switch (_scanner.Peek()) {
        case '}':
            // The count tells whether a brace is open at all. Brackets must close before the brace
            // around them does.
            if (_braces == 0 || within == Within::Brackets) _scanner.Fail("The closing brace has no opening one.");
            return true;
        case '|': return within == Within::Alternative;
        case '[': return within == Within::Choice;
        case ']': return within == Within::Brackets;
        case '-': return within == Within::Choice && _scanner.IsAtDivert();
        default: return false;
    }
}

StoryContent StoryParser::ParseContent(Within within) {
    if (_scanner.Peek() == '{') return ParseBraces();
    if (_scanner.TryTake("<>")) return StoryGlue{};
    if (_scanner.IsAtDivert()) return ParseDivert(within);
    return StoryText{ParseText(within)};
}

// ParseContent calls this only where no other content begins, so at least one character is taken
// and the loop in ParseContents comes to an end.
std::string StoryParser::ParseText(Within within) {
    std::string text;
    while (!IsAtContentsEnd(within) && _scanner.Peek() != '{' && !_scanner.IsAt("<>") && !_scanner.IsAtDivert()) {
        // Whatever stands behind a backslash is itself.
        if (_scanner.TryTake("\\") && _scanner.IsAtLineEnd()) break;
        text += _scanner.Take();
    }
    return text;
}

StoryDivert StoryParser::ParseDivert(Within within) {
    if (within == Within::Brackets) _scanner.Fail("A divert cannot stand in the text of a choice.");
    _scanner.Require("->");
    _scanner.SkipBlanks();
    if (_scanner.IsAtDivert()) _scanner.Fail("Tunnels are not supported.");
    StoryDivert divert{ParseStoryPath(_scanner)};
    if (divert.Target.empty()) _scanner.Fail("The divert leads nowhere.");
    _scanner.SkipBlanks();
    if (_scanner.IsAtDivert()) _scanner.Fail("Tunnels are not supported.");
    // In "{x: -> a | -> b}" the first divert ends at '|' and the second at '}', so both may stand
    // in braces.
    if (!IsAtContentsEnd(within)) _scanner.Fail("Nothing may follow a divert on its line.");
    return divert;
}

StoryContent StoryParser::ParseBraces() {
    // Counted before the contents are read, because IsAtContentsEnd accepts a closing brace only
    // while the count is above zero.
    if (++_braces > MostBraces) _scanner.Fail("The braces are nested too deeply.");
    _scanner.Require("{");
    StoryContent content = ParseInsideBraces();
    _scanner.SkipSpace();
    _scanner.Require("}");
    --_braces;
    return content;
}

// Tries a value first: "{x}" prints it and "{x: a|b}" makes it a condition. Otherwise, as in
// "{one|two}", the scanner goes back to the start and the same text is read as alternatives or
// branches.
StoryContent StoryParser::ParseInsideBraces() {
    const auto start = _scanner.Here();
    _scanner.SkipSpace();
    const char first = _scanner.Peek();
    // A leading dash may open a branch or a negative value. "{-x}" is still printed, but "{- x:
    // a}" must not become a condition on -x, so a colon does not count here.
    const bool isBranch = first == '-' && !_scanner.IsAtDivert();
    StoryExpression value = TryParseExpression();
    _scanner.SkipBlanks();
    // "{!text}" is text that is said once, not the opposite of a value.
    if (!value.empty() && _scanner.Peek() == '}' && first != '!') return StoryPrint{std::move(value)};
    if (!value.empty() && !isBranch && _scanner.TryTake(":")) return ParseConditional(std::move(value));
    _scanner.Return(start);
    if (!isBranch) return ParseAlternatives();
    _scanner.SkipSpace();
    return ParseBranches({});
}

// Empty, without a step ahead, where no expression stands.
StoryExpression StoryParser::TryParseExpression() {
    const auto start = _scanner.Here();
    try {
        return ParseStoryExpression(_scanner);
    } catch (const StorySourceException&) {
        _scanner.Return(start);
        return {};
    }
}

StoryConditional StoryParser::ParseAlternatives() {
    StoryTerm pick{.Kind = StoryTermKind::Pick};
    const auto start = _scanner.Here();
    _scanner.SkipBlanks();
    const bool isMarked = std::string_view("&!~").find(_scanner.Peek()) != std::string_view::npos;
    if (_scanner.TryTake("&")) pick.Pick = StoryCode::PickCycling;
    if (_scanner.TryTake("!")) pick.Pick = StoryCode::PickOnce;
    if (_scanner.TryTake("~")) pick.Pick = StoryCode::PickShuffled;
    // Without a mark, blanks at the front belong to the first alternative, so they are given back.
    // The pick then keeps its default, PickStopping.
    if (!isMarked) _scanner.Return(start);

    StoryConditional alternatives;
    do {
        // Each alternative has its own number as its condition, to be compared with what the pick
        // yields: "{a|b|c}" gives 0, 1 and 2, and a count of 3.
        alternatives.Branches.push_back(ParseShortBranch({{.Value = pick.Count++}}));
    } while (_scanner.TryTake("|"));
    // A mark makes a single text meaningful, as in "{!text}".
    if (!isMarked && pick.Count == 1) _scanner.Fail("The braces hold neither a value nor alternatives.");
    alternatives.Subject.push_back(std::move(pick));
    return alternatives;
}

StoryConditional StoryParser::ParseConditional(StoryExpression subject) {
    const auto start = _scanner.Here();
    _scanner.SkipBlanks();
    if (_scanner.IsAtLineEnd()) return ParseBranches(std::move(subject));
    // Blanks behind the colon are part of the text when it goes on in the same line.
    _scanner.Return(start);
    return ParseShortConditional(std::move(subject));
}

StoryConditional StoryParser::ParseShortConditional(StoryExpression condition) {
    StoryConditional conditional;
    conditional.Branches.push_back(ParseShortBranch(std::move(condition)));
    // The empty condition makes the second text serve all other cases.
    if (_scanner.TryTake("|")) conditional.Branches.push_back(ParseShortBranch({}));
    if (_scanner.Peek() == '|') _scanner.Fail("A condition has two outcomes at most.");
    return conditional;
}

StoryBranch StoryParser::ParseShortBranch(StoryExpression condition) {
    const StoryPosition position = _scanner.Position();
    StoryItem item{.Position = position, .Contents = ParseContents(Within::Alternative)};
    return {std::move(condition), {std::move(item)}, position};
}

StoryConditional StoryParser::ParseBranches(StoryExpression subject) {
    StoryConditional conditional;
    if (!subject.empty()) {
        const StoryPosition position = _scanner.Position();
        StoryBlock block;
        ParseBlock(block);
        // If a dash with a condition follows the colon directly, the value is a subject to compare
        // with, as in "{x:" followed by "- 1: a". If text or "- else" comes first, the value is
        // itself the condition of the first branch, whose block may be empty.
        if (block.empty() && !IsAtElse()) {
            conditional.Subject = std::move(subject);
        } else {
            conditional.Branches.push_back({std::move(subject), std::move(block), position});
        }
    }
    while (_scanner.TryTake("-")) conditional.Branches.push_back(ParseBranch());
    return conditional;
}

// Looks ahead and always goes back, so the dash is still there for the loop in ParseBranches.
bool StoryParser::IsAtElse() {
    const auto place = _scanner.Here();
    _scanner.TryTake("-");
    _scanner.SkipBlanks();
    const bool isElse = _scanner.TryTakeWord("else");
    _scanner.Return(place);
    return isElse;
}

StoryBranch StoryParser::ParseBranch() {
    StoryBranch branch{.Position = _scanner.Position()};
    _scanner.SkipBlanks();
    // The caller has taken the dash. After "else" the condition stays empty, and a faulty
    // expression is reported here rather than tried in another way.
    if (!_scanner.TryTakeWord("else")) branch.Condition = ParseStoryExpression(_scanner);
    _scanner.SkipBlanks();
    _scanner.Require(":");
    ParseBlock(branch.Block);
    return branch;
}

}
