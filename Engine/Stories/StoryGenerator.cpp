/*
 * Walks the tree once and appends instructions to one list: first the values of constants and
 * variables, then the start, then each knot with its stitches. Places have their numbers from
 * StoryNames before any code exists, so code can refer to what comes later; their addresses are
 * filled in when the walk reaches them. Jumps forward are emitted without a target, kept by index
 * and given one by Land. Errors are reported and the walk goes on.
 */
#include "Engine/Stories/StoryGenerator.h"

#include <algorithm>
#include <utility>

namespace Nimb::Engine {

namespace {

constexpr int MostChoiceDepth = 100;

// A choice ends where another one or a gather has no more marks than it.
std::span<const StoryItem> BodyOf(const StoryItem& choice, std::span<const StoryItem> behind) {
    // Lines never end a body. Behind a choice of depth 1, a line, a choice of depth 2 and its line
    // all belong to it, and the next choice of depth 1 does not.
    const auto end = std::ranges::find_if(
        behind, [&](const StoryItem& item) { return item.Kind != StoryItemKind::Line && item.Depth <= choice.Depth; });
    return behind.first(static_cast<std::size_t>(end - behind.begin()));
}

}

// The names write into *_program right here, so _program has to stay declared before _names in the
// class.
StoryGenerator::StoryGenerator(const StoryTree& tree, StoryMessages& messages)
    : _tree(tree), _messages(messages), _names(tree, *_program, messages), _isVariableSet(tree.Variables.size()) {
    for (const StoryFlow& knot : tree.Knots) {
        if (knot.IsFunction) _functions.emplace(knot.Name, &knot);
    }
}

std::shared_ptr<const StoryProgram> StoryGenerator::Generate() {
    _program->Files = _tree.Files;
    // Variables may begin with constants that are declared behind them.
    GenerateVariables(true);
    GenerateVariables(false);
    // Keeps the code that sets the variables from running on into the start of the story.
    Emit(StoryCode::Done);
    _hasStarted = true;
    // StoryNames gives place 0 to the start, which has no name to look up.
    GenerateFlow(_tree.Start, 0);
    for (const StoryFlow& knot : _tree.Knots) GenerateFlow(knot, _names.PlaceOf(knot.Name));
    return _program;
}

void StoryGenerator::GenerateVariables(bool areConstants) {
    for (const StoryVariable& variable : _tree.Variables) {
        if (variable.IsConstant != areConstants) continue;
        _position = variable.Position;
        const int number = _names.FindVariable(variable.Name);
        GenerateExpression(variable.Value);
        Emit(StoryCode::WriteVariable, number);
        _isVariableSet[number] = true;
    }
}

void StoryGenerator::GenerateFlow(const StoryFlow& flow, int place) {
    BeginFlow(flow, place);
    Weave weave;
    // A knot that begins with a stitch has no text of its own.
    if (flow.Block.empty() && !flow.Stitches.empty()) Generate(StoryDivert{flow.Stitches.front().Name}, weave);
    GenerateItems(flow.Block, weave);
    Land(weave.LooseEnds);
    // A function that runs to its end without a return still leaves a value for its caller, an
    // empty one.
    if (flow.IsFunction) EmitValue({});
    Emit(flow.IsFunction ? StoryCode::Return : StoryCode::Done);
    // Only after the knot's own code is complete, because BeginFlow replaces the current flow and
    // its locals. A stitch therefore does not see the parameters of its knot.
    for (const StoryFlow& stitch : flow.Stitches) {
        GenerateFlow(stitch, _names.PlaceOf(flow.Name + "." + stitch.Name));
    }
}

void StoryGenerator::BeginFlow(const StoryFlow& flow, int place) {
    _position = flow.Position;
    _flow = place;
    _isInFunction = flow.IsFunction;
    _locals.clear();
    for (const std::string& parameter : flow.Parameters) AddLocal(parameter);
    _program->Places[place].Address = static_cast<int>(_program->Code.size());
    Emit(StoryCode::Visit, place);
}

// Offers come first and bodies later. Two choices and a gather give: offer A, offer B, Done, body
// A, jump, body B, jump, gather; both jumps wait in weave.LooseEnds until the gather lands them.
void StoryGenerator::GenerateItems(std::span<const StoryItem> items, Weave& weave) {
    if (_nesting >= MostChoiceDepth) return Fail("The story is nested too deeply.");
    ++_nesting;
    std::vector<ChoiceBody> bodies;
    while (!items.empty()) {
        const StoryItem& item = items.front();
        items = items.subspan(1);
        _position = item.Position;
        if (item.Kind == StoryItemKind::Choice) {
            bodies.push_back({item, GenerateChoice(item), BodyOf(item, items)});
            items = items.subspan(bodies.back().Items.size());
            weave.HasChoices = true;
        } else if (item.Kind == StoryItemKind::Gather) {
            // Whoever has choices waits for the player and does not run into what stands below them.
            if (weave.HasChoices) Emit(StoryCode::Done);
            GenerateBodies(bodies, weave);
            GenerateGather(item, weave);
        } else {
            GenerateLine(item, weave);
        }
    }
    if (!bodies.empty()) {
        // No gather followed the last choices. Running on must skip their bodies and reach what
        // stands behind this block, while the loose ends stay in the weave for whoever called.
        std::vector<int> around{Emit(StoryCode::Jump)};
        GenerateBodies(bodies, weave);
        Land(around);
    }
    --_nesting;
}

void StoryGenerator::GenerateLine(const StoryItem& line, Weave& weave) {
    GenerateContents(line.Contents, weave);
    if (line.EndsLine) Emit(StoryCode::Break);
}

void StoryGenerator::GenerateGather(const StoryItem& gather, Weave& weave) {
    Land(weave.LooseEnds);
    weave.HasChoices = false;
    // The bodies generated just before have moved the position to their own items.
    _position = gather.Position;
    if (gather.Label.empty()) return;
    const int place = AddPlace(&gather);
    _program->Places[place].Address = static_cast<int>(_program->Code.size());
    Emit(StoryCode::Visit, place);
}

int StoryGenerator::GenerateChoice(const StoryItem& choice) {
    if (_isInFunction || _isInChoiceText) Fail("A choice cannot stand in a function or in the text of another one.");
    // The place is needed now for the offer, but gets its address only in GenerateBody.
    const int place = AddPlace(&choice);
    std::vector<int> ways;
    if (!choice.IsSticky) ways.push_back(Emit(StoryCode::JumpIfVisited, 0, place));
    for (const StoryExpression& condition : choice.Conditions) {
        GenerateExpression(condition);
        ways.push_back(Emit(StoryCode::JumpUnless));
    }
    GenerateChoiceText(choice);
    Emit(choice.IsFallback ? StoryCode::AddFallback : StoryCode::AddChoice, place);
    // A choice that was visited or whose condition fails jumps behind its offer, and so past
    // StartChoice too: none of its text is begun.
    Land(ways);
    return place;
}

void StoryGenerator::GenerateChoiceText(const StoryItem& choice) {
    Weave weave;
    const bool wasInside = std::exchange(_isInChoiceText, true);
    Emit(StoryCode::StartChoice);
    GenerateContents(choice.Text, weave);
    Emit(StoryCode::MarkChoice);
    GenerateContents(choice.TextToShow, weave);
    _isInChoiceText = wasInside;
}

void StoryGenerator::GenerateBodies(std::vector<ChoiceBody>& bodies, Weave& weave) {
    for (const ChoiceBody& body : bodies) GenerateBody(body, weave);
    // Otherwise GenerateItems would generate the same bodies again at the next gather or at its
    // end.
    bodies.clear();
}

void StoryGenerator::GenerateBody(const ChoiceBody& body, Weave& weave) {
    _position = body.Choice.Position;
    _program->Places[body.Place].Address = static_cast<int>(_program->Code.size());
    Emit(StoryCode::Visit, body.Place);
    Emit(StoryCode::WriteChosen);
    Weave inner;
    GenerateLine(body.Choice, inner);
    GenerateItems(body.Items, inner);
    // Open choices inside the body wait for the player; without them the body leads on to the next
    // gather outside. Loose ends of inner choices that met no gather of their own are passed
    // outwards in both cases.
    if (inner.HasChoices) {
        Emit(StoryCode::Done);
    } else {
        inner.LooseEnds.push_back(Emit(StoryCode::Jump));
    }
    weave.LooseEnds.insert(weave.LooseEnds.end(), inner.LooseEnds.begin(), inner.LooseEnds.end());
}

int StoryGenerator::Emit(StoryCode code, int first, int second) {
    _program->Code.push_back({code, first, second, _position});
    return static_cast<int>(_program->Code.size()) - 1;
}

void StoryGenerator::EmitValue(StoryValue value) {
    // The size before the push is the index that the constant gets.
    Emit(StoryCode::Push, static_cast<int>(_program->Constants.size()));
    _program->Constants.push_back(std::move(value));
}

// The target is the next instruction to be emitted, so call this right before emitting it.
// Clearing the list keeps a later call from moving the same jumps.
void StoryGenerator::Land(std::vector<int>& jumps) {
    for (int jump : jumps) _program->Code[jump].First = static_cast<int>(_program->Code.size());
    jumps.clear();
}

int StoryGenerator::AddPlace(const StoryItem* item) {
    // Labels were declared by StoryNames and must keep that number; anything else gets a new place
    // without a name, which no path can find.
    if (item && !item->Label.empty()) return _names.PlaceOf(_names.FullName(_flow, item->Label));
    _program->Places.push_back({.Parent = _flow});
    return static_cast<int>(_program->Places.size()) - 1;
}

// Does not throw: a caller that must not go on has to return by itself.
void StoryGenerator::Fail(std::string_view message) { _messages.Report(StoryMessageKind::Error, _position, message); }

}
