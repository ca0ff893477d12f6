/*
 * Turns an expression into a flat list of terms in postfix order: values stand before the operator
 * or call that uses them, so "1 + 2 * 3" becomes 1, 2, 3, *, +. ParseOperation reads a value, then
 * takes operators that rank high enough and calls itself for each right side, while ParseValue
 * leads back to it for brackets and arguments. The methods share one list and one scanner, so the
 * order in which they add terms is the order of calculation.
 */
#include "Engine/Stories/StoryExpressionParser.h"

#include <array>
#include <cmath>
#include <optional>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

// Counts the ParseValue calls that are open at once, so signs in front of a value and nested
// arguments use it up just as brackets do.
constexpr int MostBrackets = 50;
constexpr int MostArguments = 30;

struct OperatorSign {
    std::string_view Sign;
    StoryOperator Operator;
    // Higher ones hold their values tighter.
    int Rank;
};

// Longer signs stand before those that they begin with.
constexpr std::array OperatorSigns{
    OperatorSign{"||", StoryOperator::Or, 0},          OperatorSign{"or", StoryOperator::Or, 0},
    OperatorSign{"&&", StoryOperator::And, 1},         OperatorSign{"and", StoryOperator::And, 1},
    OperatorSign{"==", StoryOperator::Equal, 2},       OperatorSign{"!=", StoryOperator::NotEqual, 2},
    OperatorSign{"<=", StoryOperator::LessOrEqual, 3}, OperatorSign{">=", StoryOperator::GreaterOrEqual, 3},
    OperatorSign{"<", StoryOperator::Less, 3},         OperatorSign{">", StoryOperator::Greater, 3},
    OperatorSign{"+", StoryOperator::Add, 4},          OperatorSign{"-", StoryOperator::Subtract, 4},
    OperatorSign{"*", StoryOperator::Multiply, 5},     OperatorSign{"/", StoryOperator::Divide, 5},
    OperatorSign{"%", StoryOperator::Modulo, 5},       OperatorSign{"mod", StoryOperator::Modulo, 5}};

bool IsWord(std::string_view sign) { return sign.front() >= 'a' && sign.front() <= 'z'; }

class ExpressionParser {
public:
    explicit ExpressionParser(StoryScanner& scanner) : _scanner(scanner) {}

    StoryExpression Parse() {
        ParseOperation(0);
        return std::move(_terms);
    }

private:
    // The right side must rank higher than its sign, which groups equal ranks from the left. In "7
    // - 2 - 1" the inner call gets rank 5 and leaves the second minus alone, so the terms become
    // 7, 2, -, 1, -.
    void ParseOperation(int lowestRank) {
        ParseValue();
        while (const OperatorSign* sign = TryTakeOperator(lowestRank)) {
            ParseOperation(sign->Rank + 1);
            Add(sign->Operator);
        }
    }

    const OperatorSign* TryTakeOperator(int lowestRank) {
        _scanner.SkipBlanks();
        // A divert ends the expression.
        if (_scanner.IsAtDivert()) return nullptr;
        for (const OperatorSign& sign : OperatorSigns) {
            if (!_scanner.IsAt(sign.Sign)) continue;
            // The sign stays in the scanner, so that an outer call with a lower rank still finds
            // it.
            if (sign.Rank < lowestRank) return nullptr;
            if (IsWord(sign.Sign) ? _scanner.TryTakeWord(sign.Sign) : _scanner.TryTake(sign.Sign)) return &sign;
        }
        return nullptr;
    }

    void ParseValue() {
        if (++_nesting > MostBrackets) _scanner.Fail("The expression is nested too deeply.");
        _scanner.SkipBlanks();
        // A sign in front holds only the next value, tighter than the operators of the table: "not
        // a == b" gives a, Not, b, ==.
        if (const auto code = TryTakeUnary()) {
            ParseValue();
            Add(*code);
        } else if (_scanner.TryTake("(")) {
            ParseOperation(0);
            _scanner.SkipBlanks();
            _scanner.Require(")");
        } else if (_scanner.TryTake("\"")) {
            ParseText();
        } else if (const char next = _scanner.Peek(); next >= '0' && next <= '9') {
            ParseNumber();
        } else {
            ParseNamed();
        }
        --_nesting;
    }

    std::optional<StoryOperator> TryTakeUnary() {
        if (_scanner.TryTake("-")) return StoryOperator::Negate;
        if (_scanner.TryTake("!") || _scanner.TryTakeWord("not")) return StoryOperator::Not;
        return std::nullopt;
    }

    void ParseText() {
        std::string text;
        while (!_scanner.TryTake("\"")) {
            if (_scanner.IsAtLineEnd()) _scanner.Fail("The text has no closing quote.");
            if (_scanner.Peek() == '{') _scanner.Fail("A text in quotes cannot hold braces; join it with + instead.");
            // The character behind a backslash is added as it stands, which lets quotes and braces
            // into the text. At the end of a line there is none, and the next round reports the
            // missing quote.
            if (_scanner.TryTake("\\") && _scanner.IsAtLineEnd()) continue;
            text += _scanner.Take();
        }
        AddValue(text);
    }

    void ParseNumber() {
        std::string digits;
        bool isFraction = false;
        for (char next = _scanner.Peek(); (next >= '0' && next <= '9') || next == '.'; next = _scanner.Peek()) {
            isFraction = isFraction || next == '.';
            digits += _scanner.Take();
        }
        if (isFraction) {
            const auto value = ParseDouble(digits);
            // Checked after narrowing, since a double can hold numbers that are infinite as a
            // float, such as a one with 39 zeros before its point.
            if (!value || !std::isfinite(static_cast<float>(*value))) _scanner.Fail("The number is not valid.");
            AddValue(static_cast<float>(*value));
        } else {
            const auto value = ParseLong(digits);
            if (!value) _scanner.Fail("The number is too large.");
            AddValue(*value);
        }
    }

    void ParseNamed() {
        std::string name = ParseStoryPath(_scanner);
        if (name.empty()) _scanner.Fail("A value is missing here.");
        if (name == "true" || name == "false") return AddValue(name == "true");
        StoryTerm term{.Kind = StoryTermKind::Name, .Name = std::move(name)};
        if (_scanner.TryTake("(")) {
            term.Kind = StoryTermKind::Call;
            term.Count = ParseArguments();
        }
        // ParseArguments has added its terms by now, so a call stands behind them: "f(1, 2)" gives
        // 1, 2, then f with a Count of 2.
        _terms.push_back(std::move(term));
    }

    int ParseArguments() {
        _scanner.SkipBlanks();
        if (_scanner.TryTake(")")) return 0;
        int count = 0;
        do {
            if (++count > MostArguments) _scanner.Fail("The function gets too many arguments.");
            // After a comma a value has to come, so "f(1,)" fails in ParseNamed.
            ParseOperation(0);
            _scanner.SkipBlanks();
        } while (_scanner.TryTake(","));
        _scanner.Require(")");
        return count;
    }

    void Add(StoryOperator code) { _terms.push_back({.Kind = StoryTermKind::Operator, .Operator = code}); }
    void AddValue(StoryValue value) { _terms.push_back({.Value = std::move(value)}); }

    StoryScanner& _scanner;
    StoryExpression _terms;
    int _nesting = 0;
};

}

StoryExpression ParseStoryExpression(StoryScanner& scanner) { return ExpressionParser(scanner).Parse(); }

// A name must follow each point, so "a." fails instead of leaving the point to the caller.
std::string ParseStoryPath(StoryScanner& scanner) {
    std::string path = scanner.TakeName();
    while (!path.empty() && scanner.TryTake(".")) path += "." + scanner.RequireName();
    return path;
}

}
