#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Stories/StoryValue.h"

namespace Nimb::Engine {

// What a compiled story is made of. Values are passed on a stack.
enum class StoryCode : std::uint8_t {
    // Values.
    Push,
    Drop,
    Duplicate,
    Calculate,
    ReadVariable,
    WriteVariable,
    ReadLocal,
    WriteLocal,
    ReadVisits,
    // Each pushes the number of the alternative whose turn it is, by the visits of a place.
    PickStopping,
    PickCycling,
    PickOnce,
    PickShuffled,
    // The way through the story.
    Jump,
    JumpUnless,
    JumpIfVisited,
    Visit,
    Divert,
    Call,
    CallExternal,
    Return,
    Done,
    End,
    // Text.
    Write,
    Print,
    Break,
    Glue,
    // What is written from the start of a choice is its text; what stands before the mark is also printed when chosen.
    StartChoice,
    MarkChoice,
    AddChoice,
    AddFallback,
    WriteChosen,
    Count
};

struct StoryPosition {
    int File = 0;
    int Line = 0;
};

struct StoryInstruction {
    StoryCode Code = StoryCode::Done;
    int First = 0;
    int Second = 0;
    StoryPosition Position;
};

enum class StoryPlaceKind { Flow, Function, Label, Count };

// Something with a count of its visits: a knot, a stitch, a function, a label, a choice or a set of alternatives.
struct StoryPlace {
    // With the names of what it stands in: "knot.stitch.label". Empty for what no one can name.
    std::string Name;
    // Always an earlier place, or -1.
    int Parent = -1;
    StoryPlaceKind Kind = StoryPlaceKind::Label;
    int Address = 0;
};

struct StoryExternal {
    std::string Name;
    // The story's own function that serves where the program has none, or -1.
    int Substitute = -1;
};

// The code at address 0 sets the variables; the first place is where the story starts.
struct StoryProgram {
    std::vector<std::string> Files;
    std::vector<StoryValue> Constants;
    std::vector<std::string> Variables;
    std::vector<StoryPlace> Places;
    std::vector<StoryExternal> Externals;
    std::vector<StoryInstruction> Code;

    // The file and line, ready to stand before a message.
    std::string Describe(StoryPosition position) const;
    // -1 when there is none of that name.
    int FindPlace(std::string_view name) const;
    int FindVariable(std::string_view name) const;
    // Throws a StoryException when anything refers to what is not there, so that running it needs no more checks.
    void Validate() const;
};

std::string WriteStoryProgram(const StoryProgram& program);
// Throws a StoryException for anything but the text of a sound program.
std::shared_ptr<const StoryProgram> ReadStoryProgram(std::string_view json);

}
