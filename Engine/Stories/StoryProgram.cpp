/*
 * Looks up names in a compiled story and checks that its parts fit together before it is run. The
 * check goes through places, externals and code, and uses a table that says what the two numbers
 * of each instruction refer to. Each number is then held against the size of the list it points
 * into, and the first misfit throws. The runner indexes those lists directly, so a new code or
 * operand has to be entered here as well.
 */
#include "Engine/Stories/StoryProgram.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "Engine/Stories/StoryOperator.h"

namespace Nimb::Engine {

namespace {

// Serves for the indexes of locals and for the numbers of arguments, as a program has no list that
// either could be measured against. 0 to 255 pass.
constexpr std::size_t MostOperandLocals = 256;
// Keeps down the list of numbers that a shuffle makes for each pick; at most 65535 alternatives
// pass.
constexpr std::size_t MostAlternatives = 1 << 16;

enum class Operand { None, Constant, Text, Operator, Variable, Local, Place, Address, External, Amount, Alternatives };

struct Operands {
    StoryCode Code;
    Operand First;
    Operand Second = Operand::None;
};

// Codes that are not in here take none.
constexpr std::array OperandTable{
    Operands{StoryCode::Push, Operand::Constant},
    Operands{StoryCode::Calculate, Operand::Operator},
    Operands{StoryCode::ReadVariable, Operand::Variable},
    Operands{StoryCode::WriteVariable, Operand::Variable},
    Operands{StoryCode::ReadLocal, Operand::Local},
    Operands{StoryCode::WriteLocal, Operand::Local},
    Operands{StoryCode::ReadVisits, Operand::Place},
    Operands{StoryCode::PickStopping, Operand::Place, Operand::Alternatives},
    Operands{StoryCode::PickCycling, Operand::Place, Operand::Alternatives},
    Operands{StoryCode::PickOnce, Operand::Place, Operand::Alternatives},
    Operands{StoryCode::PickShuffled, Operand::Place, Operand::Alternatives},
    Operands{StoryCode::Jump, Operand::Address},
    Operands{StoryCode::JumpUnless, Operand::Address},
    Operands{StoryCode::JumpIfVisited, Operand::Address, Operand::Place},
    Operands{StoryCode::Visit, Operand::Place},
    Operands{StoryCode::Divert, Operand::Place},
    Operands{StoryCode::Call, Operand::Place, Operand::Amount},
    Operands{StoryCode::CallExternal, Operand::External, Operand::Amount},
    Operands{StoryCode::Write, Operand::Text},
    Operands{StoryCode::AddChoice, Operand::Place},
    Operands{StoryCode::AddFallback, Operand::Place},
};

// A code missing from the table gets two operands of kind None, and both of its numbers must then
// be 0.
Operands OperandsOf(StoryCode code) {
    const auto* found = std::ranges::find(OperandTable, code, &Operands::Code);
    return found == OperandTable.end() ? Operands{code, Operand::None} : *found;
}

// The sign is tested first, so that the cast only ever sees numbers it keeps as they are.
bool IsWithin(int index, std::size_t count) { return index >= 0 && static_cast<std::size_t>(index) < count; }

bool IsSound(const StoryProgram& program, Operand kind, int value) {
    switch (kind) {
        case Operand::None: return value == 0;
        case Operand::Constant: return IsWithin(value, program.Constants.size());
        // The index is checked before the constant is looked at.
        case Operand::Text: return IsWithin(value, program.Constants.size()) && program.Constants[value].IsText();
        case Operand::Operator: return IsWithin(value, static_cast<std::size_t>(StoryOperator::Count));
        case Operand::Variable: return IsWithin(value, program.Variables.size());
        case Operand::Place: return IsWithin(value, program.Places.size());
        case Operand::Address: return IsWithin(value, program.Code.size());
        case Operand::External: return IsWithin(value, program.Externals.size());
        // At least one, because the runner divides the visits by this number.
        case Operand::Alternatives: return value > 0 && IsWithin(value, MostAlternatives);
        // Locals and amounts of arguments.
        default: return IsWithin(value, MostOperandLocals);
    }
}

void Check(bool isSound, std::string_view what, std::size_t index) {
    if (!isSound) throw StoryException(fmt::format("The compiled story is broken at {} {}.", what, index));
}

}

std::string StoryProgram::Describe(StoryPosition position) const {
    return fmt::format("{}:{}: ", Files[position.File], position.Line);
}

// Many places may have an empty name, so an empty one finds none of them. Of several places with
// the same name the first is found.
int StoryProgram::FindPlace(std::string_view name) const {
    const auto found = std::ranges::find(Places, name, &StoryPlace::Name);
    return name.empty() || found == Places.end() ? -1 : static_cast<int>(found - Places.begin());
}

int StoryProgram::FindVariable(std::string_view name) const {
    const auto found = std::ranges::find(Variables, name);
    return found == Variables.end() ? -1 : static_cast<int>(found - Variables.begin());
}

void StoryProgram::Validate() const {
    // The story starts at the first place and at address 0, and the last instruction is read
    // below, so neither list may be empty.
    Check(!Places.empty() && !Code.empty(), "part", 0);
    for (std::size_t i = 0; i < Places.size(); ++i) {
        const StoryPlace& place = Places[i];
        // A parent has to come before its place. Going from parent to parent thus leads to ever
        // smaller numbers and ends at -1, which the runner's loops need.
        const bool hasParent = place.Parent == -1 || IsWithin(place.Parent, i);
        Check(hasParent && place.Kind < StoryPlaceKind::Count && IsWithin(place.Address, Code.size()), "place", i);
    }
    for (std::size_t i = 0; i < Externals.size(); ++i) {
        const int substitute = Externals[i].Substitute;
        Check(substitute == -1 || IsWithin(substitute, Places.size()), "function", i);
    }
    for (std::size_t i = 0; i < Code.size(); ++i) {
        const StoryInstruction& instruction = Code[i];
        // The code is checked here because the runner takes it as an index into its handlers; the
        // file is needed to describe an error's position.
        Check(instruction.Code < StoryCode::Count && IsWithin(instruction.Position.File, Files.size()), "code", i);
        const Operands operands = OperandsOf(instruction.Code);
        Check(IsSound(*this, operands.First, instruction.First), "code", i);
        Check(IsSound(*this, operands.Second, instruction.Second), "code", i);
    }
    // Nothing may run past the end.
    const StoryCode last = Code.back().Code;
    // The address moves on before an instruction is carried out, so after the last one it lies
    // outside of the code. Both of these set it anew.
    Check(last == StoryCode::Done || last == StoryCode::Return, "code", Code.size());
}

}
