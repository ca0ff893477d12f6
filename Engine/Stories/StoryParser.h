#pragma once

#include <string_view>

#include "Engine/Stories/StoryMessages.h"
#include "Engine/Stories/StoryScanner.h"
#include "Engine/Stories/StoryTree.h"

namespace Nimb::Engine {

// Reads files into a tree. After an error it goes on at the next knot or stitch, so that one fault is told once.
class StoryParser {
public:
    StoryParser(StoryTree& tree, StoryMessages& messages, const StoryCompilerOptions& options)
        : _tree(tree), _messages(messages), _options(options) {}

    // What stands before the first knot goes into the block.
    void ParseFile(const std::string& name, std::string_view text, StoryBlock& start);

private:
    // What a text runs up to, besides the end of its line.
    enum class Within { Line, Alternative, Choice, Brackets };

    void ParseKnots();
    void ParseHeader(StoryFlow& knot);
    void ParseParameters(StoryFlow& flow);
    void ParseFlow(StoryBlock& block);
    void SkipToHeader();

    void ParseBlock(StoryBlock& block);
    bool IsAtBlockEnd();
    void ParseItem(StoryBlock& block);
    void ParseLine(StoryBlock& block);
    void ParseRestOfLine(StoryItem& item);
    void ParseGather(StoryBlock& block);
    void ParseChoice(StoryBlock& block);
    void ParseConditions(StoryItem& choice);
    int TakeMarks(std::string_view marks);
    std::string TakeLabel();

    bool TryParseDeclaration(StoryBlock& block);
    void ParseVariable(bool isConstant);
    void ParseExternal();
    void ParseInclude(StoryBlock& block);
    void ParseStatement(StoryBlock& block);
    StoryContent ParseLogic();
    StoryContent ParseAssignment(std::string name);

    StoryContents ParseContents(Within within);
    bool IsAtContentsEnd(Within within);
    StoryContent ParseContent(Within within);
    StoryDivert ParseDivert(Within within);
    std::string ParseText(Within within);

    StoryContent ParseBraces();
    StoryContent ParseInsideBraces();
    StoryExpression TryParseExpression();
    StoryConditional ParseAlternatives();
    StoryConditional ParseConditional(StoryExpression subject);
    StoryConditional ParseShortConditional(StoryExpression condition);
    StoryConditional ParseBranches(StoryExpression subject);
    StoryBranch ParseBranch();
    StoryBranch ParseShortBranch(StoryExpression condition);
    bool IsAtElse();

    StoryTree& _tree;
    StoryMessages& _messages;
    const StoryCompilerOptions& _options;
    StoryScanner _scanner{"", 0};
    int _braces = 0;
    int _includes = 0;
};

}
