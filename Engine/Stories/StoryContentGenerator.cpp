/*
 * Emits the instructions for the parts of a line, from plain text to conditionals and calls.
 * GenerateContents picks the Generate that fits the type of each part. Expressions come as terms
 * with the operands before their operator, and are emitted in that order for a stack. Names are
 * resolved while emitting, against the locals, variables, places and functions known by then, and
 * what does not fit is reported at the current position.
 */
#include <fmt/format.h>

#include <algorithm>

#include "Engine/Stories/StoryGenerator.h"

// The part of the generator for what lines hold: text, logic and values.
namespace Nimb::Engine {

namespace {

constexpr std::size_t MostLocals = 200;

}

void StoryGenerator::GenerateContents(const StoryContents& contents, Weave& weave) {
    for (const StoryContent& content : contents) {
        std::visit([&](const auto& part) { Generate(part, weave); }, content);
    }
}

void StoryGenerator::Generate(const StoryText& text, Weave&) {
    // Equal texts share one constant. The number is the size before adding, so with three
    // constants a new text becomes number 3, which is where the next line puts it.
    const auto [known, isNew] = _texts.emplace(text.Text, static_cast<int>(_program->Constants.size()));
    if (isNew) _program->Constants.push_back(text.Text);
    Emit(StoryCode::Write, known->second);
}

void StoryGenerator::Generate(const StoryGlue&, Weave&) { Emit(StoryCode::Glue); }

void StoryGenerator::Generate(const StoryPrint& print, Weave&) {
    GenerateExpression(print.Value);
    Emit(StoryCode::Print);
}

void StoryGenerator::Generate(const StoryDivert& divert, Weave&) {
    if (_isInFunction || _isInChoiceText) Fail("A divert cannot stand in a function or in the text of a choice.");
    // Checked before any lookup, so a divert to these two words does not reach a place of that
    // name.
    if (divert.Target == "END" || divert.Target == "DONE") {
        Emit(divert.Target == "END" ? StoryCode::End : StoryCode::Done);
        return;
    }
    // The current flow is passed along because a target can be named relative to it.
    const int place = _names.FindPlace(divert.Target, _flow);
    if (place < 0) return Fail(fmt::format("There is no knot, stitch or label \"{}\".", divert.Target));
    if (_program->Places[place].Kind == StoryPlaceKind::Function) Fail("A divert cannot lead to a function.");
    Emit(StoryCode::Divert, place);
}

// A subject stays on the stack while the branches are tried. Each test compares a copy of it, and
// whichever branch is taken drops it before its own contents. For two branches with conditions the
// order is: subject, test 1, drop, block 1, jump to the end, test 2, drop, block 2, jump to the
// end, drop.
void StoryGenerator::Generate(const StoryConditional& conditional, Weave& weave) {
    const bool hasSubject = !conditional.Subject.empty();
    GenerateExpression(conditional.Subject);
    std::vector<int> ends;
    for (const StoryBranch& branch : conditional.Branches) {
        // Messages about this branch should name its own place, not that of the conditional.
        _position = branch.Position;
        std::vector<int> next;
        // A branch without a condition has no jump past it, so it is taken whenever it is reached.
        if (!branch.Condition.empty()) next.push_back(GenerateCondition(branch, hasSubject));
        if (hasSubject) Emit(StoryCode::Drop);
        Weave inner;
        GenerateItems(branch.Block, inner);
        // Choices and loose ends inside a branch belong to the weave around it as well, so they
        // are handed outward.
        weave.HasChoices = weave.HasChoices || inner.HasChoices;
        weave.LooseEnds.insert(weave.LooseEnds.end(), inner.LooseEnds.begin(), inner.LooseEnds.end());
        ends.push_back(Emit(StoryCode::Jump));
        Land(next);
    }
    // Reached when no branch was taken, with the subject still there. The ends land behind this,
    // since their branches have dropped it already.
    if (hasSubject) Emit(StoryCode::Drop);
    Land(ends);
}

int StoryGenerator::GenerateCondition(const StoryBranch& branch, bool hasSubject) {
    if (hasSubject) Emit(StoryCode::Duplicate);
    GenerateExpression(branch.Condition);
    // Without a subject the condition itself decides.
    if (hasSubject) Emit(StoryCode::Calculate, static_cast<int>(StoryOperator::Equal));
    return Emit(StoryCode::JumpUnless);
}

void StoryGenerator::Generate(const StoryAssignment& assignment, Weave&) {
    // The value comes before the name is added, so a new temporary x set to x + 1 still reads the
    // variable x that it hides.
    GenerateExpression(assignment.Value);
    const std::string& name = assignment.Name;
    const int variable = _names.FindVariable(name);
    if (assignment.IsTemporary && variable >= 0) {
        _messages.Report(StoryMessageKind::Warning, _position, fmt::format("This hides the variable \"{}\".", name));
    }
    // An existing local wins over a variable of the same name, even without the temporary mark.
    if (assignment.IsTemporary || _locals.contains(name)) {
        Emit(StoryCode::WriteLocal, AddLocal(name));
    } else if (variable < 0) {
        Fail(fmt::format("There is no variable \"{}\".", name));
    } else if (_tree.Variables[variable].IsConstant) {
        Fail(fmt::format("The constant \"{}\" cannot change.", name));
    } else {
        Emit(StoryCode::WriteVariable, variable);
    }
}

void StoryGenerator::Generate(const StoryEvaluation& evaluation, Weave&) {
    GenerateExpression(evaluation.Value);
    const StoryInstruction& last = _program->Code.back();
    // Looked up before the Drop, which would be the last instruction afterwards and may also move
    // the code that the reference points into.
    const bool mayWrite = last.Code == StoryCode::Call ||
                          (last.Code == StoryCode::CallExternal && _program->Externals[last.First].Substitute >= 0);
    Emit(StoryCode::Drop);
    if (mayWrite) Emit(StoryCode::Break);
}

void StoryGenerator::Generate(const StoryReturn& result, Weave&) {
    if (!_isInFunction) Fail("Only functions return.");
    if (result.Value.empty()) {
        // A bare return gives an empty value, so that Return finds one in either case.
        EmitValue({});
    } else {
        GenerateExpression(result.Value);
    }
    Emit(StoryCode::Return);
}

void StoryGenerator::GenerateExpression(const StoryExpression& expression) {
    for (const StoryTerm& term : expression) {
        switch (term.Kind) {
            case StoryTermKind::Value: EmitValue(term.Value); break;
            case StoryTermKind::Name: GenerateName(term.Name); break;
            case StoryTermKind::Call: GenerateCall(term); break;
            case StoryTermKind::Operator: Emit(StoryCode::Calculate, static_cast<int>(term.Operator)); break;
            // Each pick gets a place of its own, so two equal ones in a story do not share it.
            case StoryTermKind::Pick: Emit(term.Pick, AddPlace(), term.Count); break;
        }
    }
}

// Locals hide variables, and variables hide places. The name of a place reads how often it was
// visited, which has no meaning while variables get their first values.
void StoryGenerator::GenerateName(const std::string& name) {
    if (const auto local = _locals.find(name); local != _locals.end()) {
        Emit(StoryCode::ReadLocal, local->second);
    } else if (const int variable = _names.FindVariable(name); variable >= 0) {
        // A first value can use just the variables that were set before it.
        if (!_isVariableSet[variable]) Fail(fmt::format("\"{}\" has no value yet.", name));
        Emit(StoryCode::ReadVariable, variable);
    } else if (const int place = _names.FindPlace(name, _flow); place >= 0 && _hasStarted) {
        Emit(StoryCode::ReadVisits, place);
    } else {
        Fail(fmt::format("There is nothing with the name \"{}\".", name));
    }
}

void StoryGenerator::GenerateCall(const StoryTerm& call) {
    if (!_hasStarted) Fail("Variables cannot begin with what a function returns.");
    // An external declaration goes before a story function of the same name.
    if (const int external = _names.FindExternal(call.Name); external >= 0) {
        const auto declared = std::ranges::find(_tree.Externals, call.Name, &StoryExternalFunction::Name);
        CheckArguments(call, static_cast<std::size_t>(declared->ParameterCount));
        Emit(StoryCode::CallExternal, external, call.Count);
    } else if (const auto function = _functions.find(call.Name); function != _functions.end()) {
        CheckArguments(call, function->second->Parameters.size());
        Emit(StoryCode::Call, _names.PlaceOf(call.Name), call.Count);
    } else {
        Fail(fmt::format("There is no function \"{}\".", call.Name));
    }
}

void StoryGenerator::CheckArguments(const StoryTerm& call, std::size_t count) {
    if (static_cast<std::size_t>(call.Count) == count) return;
    Fail(fmt::format("\"{}\" takes {} values, not {}.", call.Name, count, call.Count));
}

int StoryGenerator::AddLocal(const std::string& name) {
    if (_locals.size() >= MostLocals) Fail("There are too many temporary variables here.");
    // The slot is the count before adding, so the first local gets 0. A name that is already there
    // keeps its slot.
    return _locals.emplace(name, static_cast<int>(_locals.size())).first->second;
}

}
