#pragma once

#include <map>
#include <optional>
#include <span>
#include <string>

#include "Engine/Stories/StoryFunction.h"
#include "Engine/Stories/StoryProgram.h"
#include "Engine/Stories/StoryState.h"

namespace Nimb::Engine {

struct StoryBinding {
    StoryFunction Function;
    StoryLookAhead LookAhead;
};
using StoryBindings = std::map<std::string, StoryBinding, std::less<>>;

// A line ends where the next one begins; a whole text ends with the code.
enum class StoryExtent { Line, Whole };

// Runs a state forward once.
class StoryRunner {
public:
    StoryRunner(const StoryProgram& program, const StoryBindings& bindings, std::uint32_t seed, StoryState& state)
        : _program(program), _bindings(bindings), _seed(seed), _state(state) {}

    // Throws a StoryException that names file and line; failures of bound functions pass through.
    void Run(StoryExtent extent);
    void Choose(std::size_t offer);
    void GoTo(int place);

private:
    using Handler = void (StoryRunner::*)(const StoryInstruction&);
    static Handler HandlerOf(StoryCode code);

    void Step();
    // Everything that costs time or memory is paid for, so that a story that turns in circles comes to an end.
    void Spend(std::size_t amount);
    void Push(StoryValue value);
    StoryValue Pop();
    std::vector<StoryValue> PopArguments(int count);
    StoryFrame& Frame() { return _state.Frames.back(); }
    StoryOutput& Output() { return _state.Outputs.back(); }
    bool IsInside(int place, int outer) const;
    // The line has ended unless glue follows.
    bool IsLookingAhead() const;
    void Write(std::string_view text);
    void CallPlace(int place, std::vector<StoryValue> arguments);
    void AddOffer(const StoryInstruction& step, bool isFallback);
    int Shuffle(int place, int round, int turn, int count);

    void OnPush(const StoryInstruction& step);
    void OnDrop(const StoryInstruction& step);
    void OnDuplicate(const StoryInstruction& step);
    void OnCalculate(const StoryInstruction& step);
    void OnReadVariable(const StoryInstruction& step);
    void OnWriteVariable(const StoryInstruction& step);
    void OnReadLocal(const StoryInstruction& step);
    void OnWriteLocal(const StoryInstruction& step);
    void OnReadVisits(const StoryInstruction& step);
    void OnPick(const StoryInstruction& step);
    void OnJump(const StoryInstruction& step);
    void OnJumpUnless(const StoryInstruction& step);
    void OnJumpIfVisited(const StoryInstruction& step);
    void OnVisit(const StoryInstruction& step);
    void OnDivert(const StoryInstruction& step);
    void OnCall(const StoryInstruction& step);
    void OnCallExternal(const StoryInstruction& step);
    void OnReturn(const StoryInstruction& step);
    void OnDone(const StoryInstruction& step);
    void OnEnd(const StoryInstruction& step);
    void OnWrite(const StoryInstruction& step);
    void OnPrint(const StoryInstruction& step);
    void OnBreak(const StoryInstruction& step);
    void OnGlue(const StoryInstruction& step);
    void OnStartChoice(const StoryInstruction& step);
    void OnMarkChoice(const StoryInstruction& step);
    void OnAddChoice(const StoryInstruction& step);
    void OnAddFallback(const StoryInstruction& step);
    void OnWriteChosen(const StoryInstruction& step);

    const StoryProgram& _program;
    const StoryBindings& _bindings;
    std::uint32_t _seed;
    StoryState& _state;
    StoryExtent _extent = StoryExtent::Whole;
    std::size_t _budget = 1'000'000;
    // The state in which the line ended, to return there when the next one begins.
    std::optional<StoryState> _lineEnd;
    bool _isLineOver = false;
};

}
