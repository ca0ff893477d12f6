/*
 * Runs the code of a story one instruction at a time, each by a handler that changes a state of
 * address, stack, frames, variables, visits, outputs and offers. When it runs for a single line,
 * it keeps a copy of the state at the line's end and goes on, until text that belongs to the next
 * line or a function that must not be called ahead shows up; then it returns to the copy. Choices
 * are written into outputs of their own and become offers, one of which sets the address again.
 * Each step draws on a budget, so that a story without an end is stopped.
 */
#include "Engine/Stories/StoryRunner.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <random>

#include "Engine/Core/Text.h"
#include "Engine/Stories/StoryOperator.h"

namespace Nimb::Engine {

namespace {

// Bounds the frames and also the outputs that are open at one time.
constexpr std::size_t MostFrames = 500;
constexpr std::size_t MostValues = 10'000;
constexpr std::size_t MostOffers = 200;

}

StoryRunner::Handler StoryRunner::HandlerOf(StoryCode code) {
    // In the order of the codes.
    static constexpr std::array<Handler, static_cast<std::size_t>(StoryCode::Count)> handlers{
        &StoryRunner::OnPush,          &StoryRunner::OnDrop,         &StoryRunner::OnDuplicate,
        &StoryRunner::OnCalculate,     &StoryRunner::OnReadVariable, &StoryRunner::OnWriteVariable,
        &StoryRunner::OnReadLocal,     &StoryRunner::OnWriteLocal,   &StoryRunner::OnReadVisits,
        &StoryRunner::OnPick,          &StoryRunner::OnPick,         &StoryRunner::OnPick,
        &StoryRunner::OnPick,          &StoryRunner::OnJump,         &StoryRunner::OnJumpUnless,
        &StoryRunner::OnJumpIfVisited, &StoryRunner::OnVisit,        &StoryRunner::OnDivert,
        &StoryRunner::OnCall,          &StoryRunner::OnCallExternal, &StoryRunner::OnReturn,
        &StoryRunner::OnDone,          &StoryRunner::OnEnd,          &StoryRunner::OnWrite,
        &StoryRunner::OnPrint,         &StoryRunner::OnBreak,        &StoryRunner::OnGlue,
        &StoryRunner::OnStartChoice,   &StoryRunner::OnMarkChoice,   &StoryRunner::OnAddChoice,
        &StoryRunner::OnAddFallback,   &StoryRunner::OnWriteChosen};
    // A list that is too short would be filled up with null at its end, so a code added without a
    // handler does not compile. A wrong order goes unnoticed here.
    static_assert(handlers.back() != nullptr);
    return handlers[static_cast<std::size_t>(code)];
}

void StoryRunner::Run(StoryExtent extent) {
    _extent = extent;
    while (_state.Address != StoryState::Ended && !_isLineOver) Step();
    // Whatever ran after the line's end is undone, visits and variables included, and will run
    // again with the next line. If the story ended first, its state stays as it is.
    if (_isLineOver) _state = std::move(*_lineEnd);
}

void StoryRunner::Step() {
    // The address moves on first: a jump can then simply replace it, and a call finds in it the
    // place to return to.
    const StoryInstruction& step = _program.Code[_state.Address++];
    try {
        Spend(1);
        (this->*HandlerOf(step.Code))(step);
    } catch (const StoryException& error) {
        throw StoryException(_program.Describe(step.Position) + error.Message(), std::current_exception());
    }
}

void StoryRunner::Spend(std::size_t amount) {
    // Compared before it is subtracted, since the unsigned budget would wrap around instead of
    // going below 0.
    if (amount > _budget) throw StoryException("The story runs in circles without coming to a line's end.");
    _budget -= amount;
}

void StoryRunner::Push(StoryValue value) {
    if (_state.Stack.size() >= MostValues) throw StoryException("The story holds too many values.");
    // Text costs 1 for every 16 bytes, so 160 bytes cost 10. A loop that keeps doubling a text
    // thus runs out of budget.
    if (value.IsText()) Spend(value.ToString().size() / 16);
    _state.Stack.push_back(std::move(value));
}

StoryValue StoryRunner::Pop() {
    if (_state.Stack.empty()) throw StoryException("The compiled story is broken.");
    StoryValue value = std::move(_state.Stack.back());
    _state.Stack.pop_back();
    return value;
}

std::vector<StoryValue> StoryRunner::PopArguments(int count) {
    std::vector<StoryValue> arguments(static_cast<std::size_t>(count));
    // The last argument lies on top of the stack, so the list is filled from its end and comes out
    // in the order of the pushes.
    for (auto argument = arguments.rbegin(); argument != arguments.rend(); ++argument) *argument = Pop();
    return arguments;
}

void StoryRunner::OnPush(const StoryInstruction& step) { Push(_program.Constants[step.First]); }
void StoryRunner::OnDrop(const StoryInstruction&) { Pop(); }

void StoryRunner::OnDuplicate(const StoryInstruction&) {
    // Goes through Push both times, so that the limit and the cost of text apply to the copy as
    // well.
    const StoryValue value = Pop();
    Push(value);
    Push(value);
}

void StoryRunner::OnCalculate(const StoryInstruction& step) {
    const auto code = static_cast<StoryOperator>(step.First);
    const StoryValue right = Pop();
    // The right side was pushed last and comes off first: after 7 and 2, a subtraction gives 5. A
    // unary operator takes one value and leaves the rest of the stack alone.
    Push(IsUnary(code) ? Calculate(code, right) : Calculate(code, Pop(), right));
}

void StoryRunner::OnReadVariable(const StoryInstruction& step) { Push(_state.Variables[step.First]); }
void StoryRunner::OnWriteVariable(const StoryInstruction& step) { _state.Variables[step.First] = Pop(); }

void StoryRunner::OnReadLocal(const StoryInstruction& step) {
    const std::vector<StoryValue>& locals = Frame().Locals;
    const auto index = static_cast<std::size_t>(step.First);
    // A local that was not written yet reads as a value of no kind instead of failing.
    Push(index < locals.size() ? locals[index] : StoryValue());
}

void StoryRunner::OnWriteLocal(const StoryInstruction& step) {
    std::vector<StoryValue>& locals = Frame().Locals;
    const auto index = static_cast<std::size_t>(step.First);
    // Locals come into being when they are written. Validation keeps the index below 256, and so
    // the list small.
    if (index >= locals.size()) locals.resize(index + 1);
    locals[index] = Pop();
}

void StoryRunner::OnReadVisits(const StoryInstruction& step) { Push(_state.Visits[step.First]); }

void StoryRunner::OnPick(const StoryInstruction& step) {
    const int visits = _state.Visits[step.First];
    // Counted after the visits are read, so the first pick sees 0.
    OnVisit(step);
    const int count = step.Second;
    // With 3 alternatives and visits from 0 to 4, stopping gives 0, 1, 2, 2, 2, once gives 0, 1,
    // 2, 3, 3, where 3 is none of them, and cycling gives 0, 1, 2, 0, 1. A shuffle at visit 7 is
    // in round 2 at turn 1.
    switch (step.Code) {
        case StoryCode::PickStopping: return Push(std::min(visits, count - 1));
        case StoryCode::PickOnce: return Push(std::min(visits, count));
        case StoryCode::PickShuffled: return Push(Shuffle(step.First, visits / count, visits % count, count));
        default: return Push(visits % count);
    }
}

// Each round has an order that follows from its number, so that a line that is run twice says the same again.
int StoryRunner::Shuffle(int place, int round, int turn, int count) {
    // The whole order is made anew for each pick, so the cost grows with the number of
    // alternatives.
    Spend(static_cast<std::size_t>(count));
    std::seed_seq seeds{_seed, static_cast<std::uint32_t>(place), static_cast<std::uint32_t>(round)};
    std::minstd_rand random(seeds);
    std::vector<int> order(static_cast<std::size_t>(count));
    std::iota(order.begin(), order.end(), 0);
    std::shuffle(order.begin(), order.end(), random);
    return order[static_cast<std::size_t>(turn)];
}

// Moves within the code and leaves visits and locals alone, unlike a divert.
void StoryRunner::OnJump(const StoryInstruction& step) { _state.Address = step.First; }

void StoryRunner::OnJumpUnless(const StoryInstruction& step) {
    if (!Pop().ToBool()) _state.Address = step.First;
}

void StoryRunner::OnJumpIfVisited(const StoryInstruction& step) {
    if (_state.Visits[step.Second] > 0) _state.Address = step.First;
}

void StoryRunner::OnVisit(const StoryInstruction& step) {
    int& visits = _state.Visits[step.First];
    // Stops at the largest number, as counting further would overflow.
    if (visits < std::numeric_limits<int>::max()) ++visits;
}

void StoryRunner::OnDivert(const StoryInstruction& step) { GoTo(step.First); }

// Parents have smaller numbers than what stands in them, so the climb can stop at the first number
// not above the outer one. From place 7 in 5 in 2, the outer 2 is met; looking for 3 also ends at
// 2, and the answer is no.
bool StoryRunner::IsInside(int place, int outer) const {
    while (place > outer) place = _program.Places[place].Parent;
    return place == outer;
}

void StoryRunner::GoTo(int target) {
    const StoryPlace& place = _program.Places[target];
    // A label belongs to the flow around it; a knot or stitch is its own flow.
    const int flow = place.Kind == StoryPlaceKind::Label && place.Parent >= 0 ? place.Parent : target;
    // Who enters a stitch or label from outside enters its knot as well.
    for (int outer = place.Parent; outer >= 0 && !IsInside(Frame().Flow, outer);
         outer = _program.Places[outer].Parent) {
        // Counts outwards until something that the current flow already stands in. A divert from
        // knot a to the label b.c.d counts c and b; one from within b.c counts neither. The target
        // itself is not counted here. This needs the old flow, so it comes before the frame is
        // changed.
        ++_state.Visits[outer];
    }
    // Locals live as long as their flow. A label in the same flow keeps them; another flow, or the
    // same one entered from its start, begins without.
    if (flow == target || flow != Frame().Flow) Frame().Locals.clear();
    Frame().Flow = flow;
    _state.Address = place.Address;
}

void StoryRunner::OnCall(const StoryInstruction& step) { CallPlace(step.First, PopArguments(step.Second)); }

void StoryRunner::CallPlace(int place, std::vector<StoryValue> arguments) {
    if (_state.Frames.size() >= MostFrames) throw StoryException("Functions call each other without end.");
    // The arguments become the first locals, in their order. The size of the output is kept so
    // that a break can tell whether the function has written anything.
    _state.Frames.push_back({_state.Address, place, Output().Size(), std::move(arguments)});
    _state.Address = _program.Places[place].Address;
}

void StoryRunner::OnCallExternal(const StoryInstruction& step) {
    const StoryExternal& external = _program.Externals[step.First];
    const auto bound = _bindings.find(external.Name);
    // Taken off the stack before the function is chosen, so that the program's function and the
    // story's own get the same list.
    std::vector<StoryValue> arguments = PopArguments(step.Second);
    if (bound == _bindings.end()) {
        // A function bound by the program goes before the story's own.
        if (external.Substitute >= 0) return CallPlace(external.Substitute, std::move(arguments));
        throw StoryException("The program has no function \"" + external.Name + "\".");
    }
    // A function that must not run ahead ends the line instead. The return to the line's end also
    // puts its arguments back, and the call is made when the next line runs.
    _isLineOver = IsLookingAhead() && bound->second.LookAhead == StoryLookAhead::Stops;
    if (!_isLineOver) Push(bound->second.Function(arguments));
}

void StoryRunner::OnReturn(const StoryInstruction&) {
    // The lowest frame has no caller, so a return there ends the flow like Done.
    if (_state.Frames.size() == 1) return OnDone({});
    _state.Address = Frame().ReturnAddress;
    // Needs the depth that the function's breaks were made with, so it comes before the frame is
    // removed. A returned value stays on the stack for the caller.
    Output().LeaveFunction(_state.Frames.size());
    _state.Frames.pop_back();
}

void StoryRunner::OnDone(const StoryInstruction&) {
    // Set before the search, because choosing a fallback sets a new address and the story then
    // goes on.
    _state.Address = StoryState::Ended;
    const auto fallback = std::ranges::find(_state.Offers, true, &StoryOffer::IsFallback);
    const bool canChoose = std::ranges::find(_state.Offers, false, &StoryOffer::IsFallback) != _state.Offers.end();
    // A fallback is followed only where no other choice is offered, and the first one is taken.
    // Otherwise the offers stay for someone to choose from.
    if (!canChoose && fallback != _state.Offers.end())
        Choose(static_cast<std::size_t>(fallback - _state.Offers.begin()));
}

void StoryRunner::OnEnd(const StoryInstruction&) {
    _state.Address = StoryState::Ended;
    // Unlike Done, this leaves nothing to choose, not even a fallback.
    _state.Offers.clear();
}

// True from the break of a line until something shows that the next one has begun.
bool StoryRunner::IsLookingAhead() const { return _extent == StoryExtent::Line && _state.Outputs.front().IsBroken(); }

void StoryRunner::Write(std::string_view text) {
    Spend(text.size());
    // Blank text proves nothing yet, and text inside of a choice does not begin a line, so the
    // choices after a line are gathered together with it. The text that ends the line is not
    // written, as it comes again with the next run.
    _isLineOver = IsLookingAhead() && _state.Outputs.size() == 1 && !IsBlank(text);
    if (!_isLineOver) Output().Write(text);
}

void StoryRunner::OnWrite(const StoryInstruction& step) { Write(_program.Constants[step.First].ToString()); }
void StoryRunner::OnPrint(const StoryInstruction&) { Write(Pop().ToString()); }

void StoryRunner::OnBreak(const StoryInstruction&) {
    // A function that has said nothing yet does not break the line that it stands in.
    if (_state.Frames.size() > 1 && Output().Size() == Frame().OutputSize) return;
    // The break comes first in the condition because it has to reach the output in any case. Only
    // one in the story's own output, when running for a line, needs a copy of the state.
    if (!Output().TryBreak(_state.Frames.size()) || _extent == StoryExtent::Whole || _state.Outputs.size() > 1) return;
    // The copy is paid for by its size, so that many breaks with a large state cannot go on for
    // long.
    Spend(_state.Weight());
    _lineEnd = _state;
}

void StoryRunner::OnGlue(const StoryInstruction&) { Output().Glue(); }

void StoryRunner::OnStartChoice(const StoryInstruction&) {
    if (_state.Outputs.size() >= MostFrames) throw StoryException("The compiled story is broken.");
    // From here on all writing goes to this output, until the offer is made from it and takes it
    // away.
    _state.Outputs.emplace_back();
}

void StoryRunner::OnMarkChoice(const StoryInstruction&) { Output().Mark(); }
void StoryRunner::OnAddChoice(const StoryInstruction& step) { AddOffer(step, false); }
void StoryRunner::OnAddFallback(const StoryInstruction& step) { AddOffer(step, true); }

void StoryRunner::AddOffer(const StoryInstruction& step, bool isFallback) {
    // With a single output no choice was started, and removing it would leave the story without
    // one.
    if (_state.Outputs.size() == 1) throw StoryException("The compiled story is broken.");
    if (_state.Offers.size() >= MostOffers) throw StoryException("The story offers too many choices.");
    // The frame is copied along, so a chosen offer finds the locals as they were when it was made.
    _state.Offers.push_back({Output().Text(), Output().TextBeforeMark(), step.First, isFallback, Frame()});
    _state.Outputs.pop_back();
}

// The index has to be that of an existing offer. It is moved out before the list is cleared, and
// its frame replaces all others, so functions still open are not returned to.
void StoryRunner::Choose(std::size_t index) {
    StoryOffer offer = std::move(_state.Offers[index]);
    _state.Offers.clear();
    _state.Frames = {std::move(offer.Frame)};
    _state.TextWhenChosen = std::move(offer.TextWhenChosen);
    _state.Address = _program.Places[offer.Place].Address;
}

// Writes what stood before the mark of the chosen offer, through the same path as other text, so
// it counts as the start of a line too.
void StoryRunner::OnWriteChosen(const StoryInstruction&) { Write(_state.TextWhenChosen); }

}
