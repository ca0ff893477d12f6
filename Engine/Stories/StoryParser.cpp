/*
 * Turns the text of a story into flows, items, variables and externals by recursive descent, with
 * one scanner that moves forward and is set back where a guess proves wrong. A file is read as a
 * flow up to its first header, then as knots and stitches, each with a block of items. Blocks call
 * themselves again for what stands in braces, and the brace count decides what ends a block. An
 * included file is read in the middle of this with a scanner of its own, and both share the tree,
 * the messages and the count of includes. Faults travel as exceptions to the flow or header they
 * arose in, where they are reported.
 */
#include "Engine/Stories/StoryParser.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "Engine/Core/Text.h"
#include "Engine/Stories/StoryExpressionParser.h"

namespace Nimb::Engine {

namespace {

// Counted over the whole life of the parser and not by depth, so a file that includes itself stops
// at the 201st include.
constexpr int MostIncludes = 200;
constexpr int MostMarks = 30;

// Empty contents count as nothing, and so do blank texts. Any other kind of content counts as
// something, even if it may print nothing when the story runs.
bool IsNothing(const StoryContents& contents) {
    return std::ranges::all_of(contents, [](const StoryContent& content) {
        const auto* text = std::get_if<StoryText>(&content);
        return text && IsBlank(text->Text);
    });
}

}

// Runs again for each included file while the outer one is half read. The file's number is its
// index in the list of files, so it has to be taken before the name is added.
void StoryParser::ParseFile(const std::string& name, std::string_view text, StoryBlock& start) {
    const auto file = static_cast<int>(_tree.Files.size());
    _tree.Files.push_back(name);
    try {
        // The outer scanner waits in this local while the nested file is read and is put back
        // below, so that the outer file goes on right after its include line.
        StoryScanner outer = std::exchange(_scanner, StoryScanner(text, file));
        ParseFlow(start);
        ParseKnots();
        _scanner = std::move(outer);
    } catch (const StorySourceException& error) {
        _messages.Report(error);
    }
}

void StoryParser::ParseKnots() {
    // Included files may add knots of their own in between.
    std::optional<std::size_t> knot;
    // A flow ends at the end of the text or at a "=", so each round begins at a header and takes
    // at least one mark of it.
    while (!_scanner.IsAtEnd()) {
        StoryFlow flow;
        flow.Position = _scanner.Position();
        // Has to be read before the header, which takes all the marks: two or more make a knot, a
        // single one a stitch.
        const bool isKnot = _scanner.IsAt("==");
        try {
            ParseHeader(flow);
        } catch (const StorySourceException& error) {
            // A flow with a faulty header is still read and kept, so that faults in its body are
            // told as well.
            _messages.Report(error);
        }
        ParseFlow(flow.Block);
        if (isKnot) {
            // An index and not a reference, as an include in a later stitch can add knots and move
            // the list. The knot is added after its body is read: if knot A includes a file with
            // knot B, B gets index 0 and A index 1, and a stitch that follows still goes to A.
            knot = _tree.Knots.size();
            _tree.Knots.push_back(std::move(flow));
        } else if (knot) {
            _tree.Knots[*knot].Stitches.push_back(std::move(flow));
        } else {
            _messages.Report(StoryMessageKind::Error, flow.Position, "The stitch stands in no knot.");
        }
    }
}

// "=== name ===", "=== function name(parameters) ===" or "= name" for a stitch.
void StoryParser::ParseHeader(StoryFlow& flow) {
    while (_scanner.TryTake("=")) continue;
    _scanner.SkipBlanks();
    flow.IsFunction = _scanner.TryTakeWord("function");
    _scanner.SkipBlanks();
    flow.Name = _scanner.RequireName();
    _scanner.SkipBlanks();
    if (_scanner.Peek() == '(') ParseParameters(flow);
    _scanner.SkipBlanks();
    while (_scanner.TryTake("=")) continue;
    _scanner.RequireLineEnd();
}

// Expects the opening parenthesis, so an external must have one even without parameters, while a
// header comes here only if it has seen one. Empty parentheses are allowed for a knot too.
void StoryParser::ParseParameters(StoryFlow& flow) {
    _scanner.Require("(");
    _scanner.SkipBlanks();
    if (_scanner.TryTake(")")) return;
    if (!flow.IsFunction) _scanner.Fail("Only functions take values.");
    do {
        _scanner.SkipBlanks();
        flow.Parameters.push_back(_scanner.RequireName());
        _scanner.SkipBlanks();
    } while (_scanner.TryTake(","));
    _scanner.Require(")");
}

void StoryParser::ParseFlow(StoryBlock& block) {
    // An error inside of braces leaves the count raised. Without this reset the next flow would
    // take its own header for a missing brace.
    _braces = 0;
    try {
        ParseBlock(block);
    } catch (const StorySourceException& error) {
        // Items finished before the error stay in the block, since each is added as soon as it is
        // read.
        _messages.Report(error);
        SkipToHeader();
    }
}

void StoryParser::SkipToHeader() {
    // The "=" has to be the first on its line, because the error may have stopped the scanner in
    // front of one in the middle of a line, such as that of an assignment.
    while (!_scanner.IsAtEnd() && !(_scanner.Peek() == '=' && _scanner.IsFirstOnLine())) {
        _scanner.TakeLine();
        _scanner.SkipSpace();
    }
}

void StoryParser::ParseBlock(StoryBlock& block) {
    for (_scanner.SkipSpace(); !IsAtBlockEnd(); _scanner.SkipSpace()) ParseItem(block);
}

// Looks without taking anything, so the closing brace or the dash is left for the caller. Outside
// of braces a dash ends nothing and is read as a gather.
bool StoryParser::IsAtBlockEnd() {
    if (_braces == 0) return _scanner.IsAtEnd() || _scanner.Peek() == '=';
    if (_scanner.IsAtEnd() || _scanner.Peek() == '=') _scanner.Fail("A brace opened before has no end.");
    if (_scanner.Peek() == '}') return true;
    if (_scanner.Peek() != '-' || _scanner.IsAtDivert()) return false;
    // One dash begins the next branch, more are a gather inside of this one.
    const auto place = _scanner.Here();
    // "- text" gives 1 and ends the branch; "- - text" gives 2 and is a gather within it.
    const bool isBranch = TakeMarks("-") == 1;
    _scanner.Return(place);
    return isBranch;
}

// Chooses by the first characters. The arrow has to be ruled out before the dash, or "-> knot"
// would be read as a gather, and declarations are tried before plain text, which takes whatever is
// left.
void StoryParser::ParseItem(StoryBlock& block) {
    const char first = _scanner.Peek();
    if (first == '*' || first == '+') return ParseChoice(block);
    if (first == '-' && !_scanner.IsAtDivert()) return ParseGather(block);
    if (first == '~') return ParseStatement(block);
    if (_scanner.IsAt("<-")) _scanner.Fail("Threads are not supported.");
    if (!TryParseDeclaration(block)) ParseLine(block);
}

void StoryParser::ParseLine(StoryBlock& block) {
    StoryItem item{.Position = _scanner.Position()};
    ParseRestOfLine(item);
    block.push_back(std::move(item));
}

void StoryParser::ParseRestOfLine(StoryItem& item) {
    item.Contents = ParseContents(Within::Line);
    // The text that a divert leads to goes on in the same line.
    item.EndsLine = item.Contents.empty() || !std::holds_alternative<StoryDivert>(item.Contents.back());
}

// What follows the gather on its line is read as a line of its own, so that it can be a choice or a statement.
void StoryParser::ParseGather(StoryBlock& block) {
    StoryItem item{.Kind = StoryItemKind::Gather, .Position = _scanner.Position()};
    item.Depth = TakeMarks("-");
    item.Label = TakeLabel();
    block.push_back(std::move(item));
}

// Splits the line in three: in "* Yes[, please] he said", "Yes" goes to Text, ", please" to
// TextToShow and the rest to Contents.
void StoryParser::ParseChoice(StoryBlock& block) {
    StoryItem item{.Kind = StoryItemKind::Choice, .Position = _scanner.Position()};
    item.IsSticky = _scanner.Peek() == '+';
    item.Depth = TakeMarks(item.IsSticky ? "+" : "*");
    item.Label = TakeLabel();
    ParseConditions(item);
    item.Text = ParseContents(Within::Choice);
    if (_scanner.TryTake("[")) {
        item.TextToShow = ParseContents(Within::Brackets);
        _scanner.Require("]");
    }
    // Judged before the rest of the line is read, so text after the brackets does not save a
    // choice that shows nothing.
    item.IsFallback = IsNothing(item.Text) && IsNothing(item.TextToShow);
    if (item.IsFallback) {
        if (!_scanner.IsAtDivert()) _scanner.Fail("The choice has neither a text nor a divert.");
        // An arrow alone leads to what stands below the choice.
        const auto place = _scanner.Here();
        _scanner.Require("->");
        _scanner.SkipBlanks();
        // In "* -> knot" the arrow is given back, so that the rest of the line is read as a
        // divert. In "* ->" it stays taken and the contents are empty.
        if (!_scanner.IsAtLineEnd()) _scanner.Return(place);
    }
    ParseRestOfLine(item);
    block.push_back(std::move(item));
}

// Braces at the start of a choice may hold a condition or a part of its text. If they hold no
// expression, or something other than "}" follows it, as in "{a|b}", the scanner returns to the
// brace and the text begins there. Conditions found before that are kept.
void StoryParser::ParseConditions(StoryItem& choice) {
    while (_scanner.Peek() == '{') {
        const auto place = _scanner.Here();
        _scanner.Take();
        StoryExpression condition = TryParseExpression();
        _scanner.SkipBlanks();
        if (condition.empty() || !_scanner.TryTake("}")) return _scanner.Return(place);
        choice.Conditions.push_back(std::move(condition));
        _scanner.SkipBlanks();
    }
}

// Blanks may stand between marks, so "* * *" and "***" both give 3. The arrow is looked for before
// each mark: "- -> knot" gives 1 and leaves the arrow whole.
int StoryParser::TakeMarks(std::string_view mark) {
    int count = 0;
    while (!_scanner.IsAtDivert() && _scanner.TryTake(mark)) {
        if (++count > MostMarks) _scanner.Fail("The line is nested too deeply.");
        _scanner.SkipBlanks();
    }
    return count;
}

std::string StoryParser::TakeLabel() {
    const auto place = _scanner.Here();
    if (!_scanner.TryTake("(")) return {};
    std::string label = _scanner.TakeName();
    if (!_scanner.TryTake(")")) {
        // A text may begin with something in parentheses.
        _scanner.Return(place);
        return {};
    }
    _scanner.SkipBlanks();
    return label;
}

// Returns false with nothing taken, so that the line can be read as text. Apart from an include,
// what is declared goes into the tree or the messages and leaves no item in the block.
bool StoryParser::TryParseDeclaration(StoryBlock& block) {
    if (_scanner.TryTakeWord("VAR")) {
        ParseVariable(false);
    } else if (_scanner.TryTakeWord("CONST")) {
        ParseVariable(true);
    } else if (_scanner.TryTakeWord("EXTERNAL")) {
        ParseExternal();
    } else if (_scanner.TryTakeWord("INCLUDE")) {
        ParseInclude(block);
    } else if (_scanner.TryTake("TODO:")) {
        const StoryPosition position = _scanner.Position();
        _messages.Report(StoryMessageKind::Author, position, _scanner.TakeLine());
    } else if (_scanner.TryTakeWord("LIST")) {
        _scanner.Fail("Lists are not supported.");
    } else {
        return false;
    }
    return true;
}

void StoryParser::ParseVariable(bool isConstant) {
    StoryVariable variable{.Position = _scanner.Position(), .IsConstant = isConstant};
    _scanner.SkipBlanks();
    variable.Name = _scanner.RequireName();
    _scanner.SkipBlanks();
    _scanner.Require("=");
    variable.Value = ParseStoryExpression(_scanner);
    // Checked before the variable is added, so a line with something left over declares nothing.
    _scanner.RequireLineEnd();
    _tree.Variables.push_back(std::move(variable));
}

void StoryParser::ParseExternal() {
    StoryFlow header{.Position = _scanner.Position(), .IsFunction = true};
    _scanner.SkipBlanks();
    header.Name = _scanner.RequireName();
    _scanner.SkipBlanks();
    ParseParameters(header);
    _scanner.RequireLineEnd();
    // Only the number of parameters is kept; the flow serves just to share the reading of the
    // list.
    _tree.Externals.push_back({header.Name, header.Position, static_cast<int>(header.Parameters.size())});
}

// The start of the included file goes into the block that the include stands in, as if it were
// written there; its knots go to the tree.
void StoryParser::ParseInclude(StoryBlock& block) {
    const std::string name = _scanner.TakeLine();
    // Reading the file sets the brace count to 0, and the braces around the include would be lost.
    if (_braces > 0) _scanner.Fail("Files cannot be included inside of braces.");
    if (!_options.FileHandler) _scanner.Fail("This story cannot include other files.");
    if (++_includes > MostIncludes) _scanner.Fail("The story includes too many files, or one that includes itself.");
    std::string text;
    try {
        text = _options.FileHandler->LoadInkFileContents(_options.FileHandler->ResolveInkFilename(name));
    } catch (const Exception& error) {
        // Told as a fault of the including file at this place, so that reading goes on at its next
        // header.
        _scanner.Fail("\"" + name + "\" cannot be included: " + error.Message());
    }
    ParseFile(name, text, block);
}

void StoryParser::ParseStatement(StoryBlock& block) {
    StoryItem item{.Position = _scanner.Position()};
    _scanner.Require("~");
    _scanner.SkipBlanks();
    item.Contents.push_back(ParseLogic());
    _scanner.SkipBlanks();
    // Inside of braces a "}" may close them on the same line, as in "{x: ~ y = 1}".
    if (_braces == 0 || _scanner.Peek() != '}') _scanner.RequireLineEnd();
    block.push_back(std::move(item));
}

StoryContent StoryParser::ParseLogic() {
    if (_scanner.TryTakeWord("return")) {
        _scanner.SkipBlanks();
        if (_scanner.IsAtLineEnd() || _scanner.Peek() == '}') return StoryReturn{};
        return StoryReturn{ParseStoryExpression(_scanner)};
    }
    if (_scanner.TryTakeWord("temp")) {
        _scanner.SkipBlanks();
        std::string name = _scanner.RequireName();
        _scanner.SkipBlanks();
        _scanner.Require("=");
        return StoryAssignment{std::move(name), ParseStoryExpression(_scanner), true};
    }
    // A name may begin an assignment or an expression such as "f(x)". It is taken on trial, and
    // given back if no assigning operator follows.
    const auto place = _scanner.Here();
    std::string name = _scanner.TakeName();
    _scanner.SkipBlanks();
    // The second character tells "x = 1" from the comparison "x == 1".
    const bool assigns = _scanner.Peek() == '=' && _scanner.Peek(1) != '=';
    if (!name.empty() &&
        (assigns || _scanner.IsAt("+=") || _scanner.IsAt("-=") || _scanner.IsAt("++") || _scanner.IsAt("--"))) {
        return ParseAssignment(std::move(name));
    }
    _scanner.Return(place);
    return StoryEvaluation{ParseStoryExpression(_scanner)};
}

// Terms stand in the order in which they are calculated, operators last. "x += a * b" becomes x,
// a, b, *, + and "x--" becomes x, 1, -.
StoryContent StoryParser::ParseAssignment(std::string name) {
    if (_scanner.TryTake("=")) return StoryAssignment{std::move(name), ParseStoryExpression(_scanner)};
    const StoryOperator code = _scanner.Take() == '+' ? StoryOperator::Add : StoryOperator::Subtract;
    StoryExpression value{{.Kind = StoryTermKind::Name, .Name = name}};
    // The sign is already taken, so this is the second character: "=" means that an expression
    // follows, a repeated sign stands for the amount 1.
    if (_scanner.Take() == '=') {
        for (StoryTerm& term : ParseStoryExpression(_scanner)) value.push_back(std::move(term));
    } else {
        value.push_back({.Value = 1});
    }
    value.push_back({.Kind = StoryTermKind::Operator, .Operator = code});
    return StoryAssignment{std::move(name), std::move(value)};
}

}
