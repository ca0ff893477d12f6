#pragma once

#include <string>
#include <variant>
#include <vector>

#include "Engine/Stories/StoryOperator.h"
#include "Engine/Stories/StoryProgram.h"

namespace Nimb::Engine {

// A story's source as the parser understood it.

enum class StoryTermKind { Value, Name, Call, Operator, Pick };

struct StoryTerm {
    StoryTermKind Kind = StoryTermKind::Value;
    StoryValue Value;
    std::string Name;
    StoryOperator Operator = StoryOperator::Add;
    StoryCode Pick = StoryCode::PickStopping;
    // The arguments of a call or the alternatives of a pick.
    int Count = 0;
};

// In the order in which it is worked out: values first, then what is done with them. Empty where there is none.
using StoryExpression = std::vector<StoryTerm>;

struct StoryItem;
using StoryBlock = std::vector<StoryItem>;

struct StoryText {
    std::string Text;
};
struct StoryGlue {};
struct StoryPrint {
    StoryExpression Value;
};
struct StoryDivert {
    std::string Target;
};
struct StoryBranch {
    // None for the last one, which serves all other cases.
    StoryExpression Condition;
    StoryBlock Block;
    StoryPosition Position;
};
struct StoryConditional {
    // With a subject the conditions are values that it may have.
    StoryExpression Subject;
    std::vector<StoryBranch> Branches;
};
struct StoryAssignment {
    std::string Name;
    StoryExpression Value;
    bool IsTemporary = false;
};
struct StoryEvaluation {
    StoryExpression Value;
};
struct StoryReturn {
    StoryExpression Value;
};

using StoryContent = std::variant<StoryText, StoryGlue, StoryPrint, StoryDivert, StoryConditional, StoryAssignment,
                                  StoryEvaluation, StoryReturn>;
using StoryContents = std::vector<StoryContent>;

enum class StoryItemKind { Line, Choice, Gather };

struct StoryItem {
    StoryItemKind Kind = StoryItemKind::Line;
    StoryPosition Position;
    // A line, or what follows the text of a choice.
    StoryContents Contents;
    bool EndsLine = false;

    // Of choices and gathers: how many marks they begin with.
    int Depth = 0;
    std::string Label;

    std::vector<StoryExpression> Conditions;
    // Text that is shown and printed when chosen, and text that is only shown.
    StoryContents Text;
    StoryContents TextToShow;
    bool IsSticky = false;
    bool IsFallback = false;
};

struct StoryFlow {
    std::string Name;
    StoryPosition Position;
    bool IsFunction = false;
    std::vector<std::string> Parameters;
    StoryBlock Block;
    std::vector<StoryFlow> Stitches;
};

struct StoryVariable {
    std::string Name;
    StoryPosition Position;
    StoryExpression Value;
    bool IsConstant = false;
};

struct StoryExternalFunction {
    std::string Name;
    StoryPosition Position;
    int ParameterCount = 0;
};

struct StoryTree {
    std::vector<std::string> Files;
    std::vector<StoryVariable> Variables;
    std::vector<StoryExternalFunction> Externals;
    // What stands before the first knot.
    StoryFlow Start;
    std::vector<StoryFlow> Knots;
};

}
