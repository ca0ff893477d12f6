/*
 * Plays a compiled story: the program is shared and constant, while all that changes is kept in
 * Running. Each step makes a StoryRunner over that state, which runs for a line, a choice, a jump
 * or a whole function. Continue goes on until the flow has ended, then CurrentChoices shows the
 * offers and Choose takes one. EndFlow drops the flow but keeps variables and visits. Calls that
 * would change the story are refused while a bound function may be running.
 */
#include "Engine/Stories/Story.h"

#include <fmt/format.h>

#include <random>

#include "Engine/Stories/StoryProgram.h"
#include "Engine/Stories/StoryRunner.h"

namespace Nimb::Engine {

struct Story::Running {
    StoryState State;
    StoryBindings Bindings;
    std::uint32_t Seed = std::random_device{}();
    // Set while a bound function may call back.
    bool IsBusy = false;
};

namespace {

// Holds a flag for as long as a block runs, however it ends.
class BusyMark {
public:
    explicit BusyMark(bool& flag) : _flag(flag) { _flag = true; }
    ~BusyMark() { _flag = false; }
    BusyMark(const BusyMark&) = delete;
    BusyMark& operator=(const BusyMark&) = delete;

private:
    bool& _flag;
};

}

Story::Story(std::string_view json) : Story(ReadStoryProgram(json)) {}

Story::Story(std::shared_ptr<const StoryProgram> program)
    : _program(std::move(program)), _running(std::make_unique<Running>()) {
    StoryState& state = _running->State;
    // Both are indexed by the program's numbers, so they need their full size before anything
    // runs.
    state.Variables.resize(_program->Variables.size());
    state.Visits.resize(_program->Places.size());
    state.Address = 0;
    // The code at address 0 gives the variables their first values and may throw a StoryException.
    StoryRunner(*_program, _running->Bindings, _running->Seed, state).Run(StoryExtent::Whole);
    EndFlow();
    // Has to follow EndFlow, which replaces the address along with the rest of the flow.
    state.Address = _program->Places.front().Address;
}

// These stand here because the unique pointer needs the complete Running to destroy it.
Story::~Story() = default;
Story::Story(Story&&) noexcept = default;
Story& Story::operator=(Story&&) noexcept = default;

std::string Story::ToJson() const { return WriteStoryProgram(*_program); }

bool Story::CanContinue() const { return _running->State.Address != StoryState::Ended; }

const std::string& Story::Continue() {
    RequireRest();
    if (!CanContinue()) throw InvalidOperationException("The story has no more text here.");
    StoryState& state = _running->State;
    state.Outputs = {StoryOutput()};
    // The old outputs are gone, so sizes that frames noted of them no longer hold.
    for (StoryFrame& frame : state.Frames) frame.OutputSize = 0;
    _text.clear();
    const BusyMark busy(_running->IsBusy);
    try {
        StoryRunner(*_program, _running->Bindings, _running->Seed, state).Run(StoryExtent::Line);
    } catch (...) {
        // Variables keep what was written before the failure. The text stays empty, as it was
        // cleared above.
        EndFlow();
        throw;
    }
    _text = state.Outputs.front().Text();
    if (!_text.empty()) _text += '\n';
    return _text;
}

std::vector<StoryChoice> Story::CurrentChoices() const {
    std::vector<StoryChoice> choices;
    if (CanContinue()) return choices;
    for (const StoryOffer& offer : _running->State.Offers) {
        // The index counts just the choices shown: of A, a fallback and B, A gets 0 and B gets 1.
        if (!offer.IsFallback) choices.push_back({offer.Text, static_cast<int>(choices.size())});
    }
    return choices;
}

void Story::Choose(int index) {
    RequireRest();
    // While text can still come there are no current choices, so any index throws.
    if (index < 0 || static_cast<std::size_t>(index) >= CurrentChoices().size()) {
        throw ArgumentOutOfRangeException(fmt::format("The story offers no choice {}.", index));
    }
    StoryState& state = _running->State;
    // With the fallbacks gone, the index from CurrentChoices fits the offers again: B moves from 2
    // to 1.
    std::erase_if(state.Offers, [](const StoryOffer& offer) { return offer.IsFallback; });
    StoryRunner(*_program, _running->Bindings, _running->Seed, state).Choose(static_cast<std::size_t>(index));
}

void Story::GoTo(std::string_view path) {
    RequireRest();
    const int place = RequirePlace(path);
    if (_program->Places[place].Kind == StoryPlaceKind::Function) {
        throw InvalidOperationException(fmt::format("The function \"{}\" is no place to go to.", path));
    }
    // Comes after the checks, so a wrong path leaves the flow as it was.
    EndFlow();
    StoryState& state = _running->State;
    state.Frames.back().Flow = -1;
    StoryRunner(*_program, _running->Bindings, _running->Seed, state).GoTo(place);
}

std::string Story::EvaluateFunction(std::string_view name) {
    RequireRest();
    const int place = RequirePlace(name);
    if (_program->Places[place].Kind != StoryPlaceKind::Function) {
        throw KeyNotFoundException(fmt::format("\"{}\" is not a function of the story.", name));
    }
    StoryState& state = _running->State;
    // The function runs on copies. They are taken over once it has finished, so if it throws,
    // variables and visits stay unchanged.
    StoryState aside;
    aside.Address = _program->Places[place].Address;
    aside.Variables = state.Variables;
    aside.Visits = state.Visits;
    const BusyMark busy(_running->IsBusy);
    StoryRunner(*_program, _running->Bindings, _running->Seed, aside).Run(StoryExtent::Whole);
    state.Variables = std::move(aside.Variables);
    state.Visits = std::move(aside.Visits);
    return aside.Outputs.front().Text();
}

StoryValue Story::Variable(std::string_view name) const {
    const int variable = _program->FindVariable(name);
    if (variable < 0) throw KeyNotFoundException(fmt::format("The story has no variable \"{}\".", name));
    return _running->State.Variables[variable];
}

void Story::Bind(std::string_view name, StoryFunction function, StoryLookAhead lookAhead) {
    RequireRest();
    // A second binding of the same name replaces the first.
    _running->Bindings.insert_or_assign(std::string(name), StoryBinding{std::move(function), lookAhead});
}

int Story::RequirePlace(std::string_view path) const {
    const int place = _program->FindPlace(path);
    if (place < 0) throw KeyNotFoundException(fmt::format("The story has no place \"{}\".", path));
    return place;
}

// A runner is working on the state during such a call, and EndFlow or another run would change it
// underneath.
void Story::RequireRest() const {
    if (_running->IsBusy) throw InvalidOperationException("A function called by the story cannot drive it.");
}

void Story::EndFlow() {
    StoryState& state = _running->State;
    StoryState fresh;
    fresh.Variables = std::move(state.Variables);
    fresh.Visits = std::move(state.Visits);
    state = std::move(fresh);
}

}
