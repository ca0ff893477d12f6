#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "Engine/Stories/StoryMessages.h"
#include "Engine/Stories/StoryNames.h"
#include "Engine/Stories/StoryTree.h"

namespace Nimb::Engine {

// Turns a tree into a program.
class StoryGenerator {
public:
    StoryGenerator(const StoryTree& tree, StoryMessages& messages);

    // Sound only when no errors were reported.
    std::shared_ptr<const StoryProgram> Generate();

private:
    // The choices of a block, and the ways through it that came to an end without leading anywhere: the next gather
    // takes those up.
    struct Weave {
        std::vector<int> LooseEnds;
        bool HasChoices = false;
    };
    struct ChoiceBody {
        const StoryItem& Choice;
        int Place;
        std::span<const StoryItem> Items;
    };

    void GenerateVariables(bool areConstants);
    void GenerateFlow(const StoryFlow& flow, int place);
    void BeginFlow(const StoryFlow& flow, int place);

    void GenerateItems(std::span<const StoryItem> items, Weave& weave);
    void GenerateLine(const StoryItem& line, Weave& weave);
    void GenerateGather(const StoryItem& gather, Weave& weave);
    int GenerateChoice(const StoryItem& choice);
    void GenerateChoiceText(const StoryItem& choice);
    void GenerateBodies(std::vector<ChoiceBody>& bodies, Weave& weave);
    void GenerateBody(const ChoiceBody& body, Weave& weave);

    void GenerateContents(const StoryContents& contents, Weave& weave);
    void Generate(const StoryText& text, Weave& weave);
    void Generate(const StoryGlue& glue, Weave& weave);
    void Generate(const StoryPrint& print, Weave& weave);
    void Generate(const StoryDivert& divert, Weave& weave);
    void Generate(const StoryConditional& conditional, Weave& weave);
    void Generate(const StoryAssignment& assignment, Weave& weave);
    void Generate(const StoryEvaluation& evaluation, Weave& weave);
    void Generate(const StoryReturn& result, Weave& weave);
    int GenerateCondition(const StoryBranch& branch, bool hasSubject);

    void GenerateExpression(const StoryExpression& expression);
    void GenerateName(const std::string& name);
    void GenerateCall(const StoryTerm& call);
    void CheckArguments(const StoryTerm& call, std::size_t count);
    int AddLocal(const std::string& name);

    int Emit(StoryCode code, int first = 0, int second = 0);
    void EmitValue(StoryValue value);
    // Lets jumps that were emitted before lead to what comes next.
    void Land(std::vector<int>& jumps);
    int AddPlace(const StoryItem* item = nullptr);
    void Fail(std::string_view message);

    const StoryTree& _tree;
    StoryMessages& _messages;
    std::shared_ptr<StoryProgram> _program = std::make_shared<StoryProgram>();
    StoryNames _names;
    std::unordered_map<std::string, const StoryFlow*> _functions;

    std::unordered_map<std::string, int> _texts;
    std::unordered_map<std::string, int> _locals;
    // At first variables can only take the values of those before them.
    std::vector<bool> _isVariableSet;
    bool _hasStarted = false;
    StoryPosition _position;
    int _flow = 0;
    bool _isInFunction = false;
    bool _isInChoiceText = false;
    int _nesting = 0;
};

}
