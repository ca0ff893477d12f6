#pragma once

#include <string>
#include <vector>

#include "Engine/Stories/StoryOutput.h"
#include "Engine/Stories/StoryValue.h"

namespace Nimb::Engine {

struct StoryFrame {
    int ReturnAddress = 0;
    // The innermost knot, stitch or function that the story is in.
    int Flow = 0;
    // The size of the output when the function was called.
    std::size_t OutputSize = 0;
    std::vector<StoryValue> Locals;
};

struct StoryOffer {
    std::string Text;
    std::string TextWhenChosen;
    int Place = 0;
    bool IsFallback = false;
    StoryFrame Frame;
};

// All that changes while a story runs. It is copied at each end of a line, to return there when more text comes.
struct StoryState {
    static constexpr int Ended = -1;

    int Address = Ended;
    std::vector<StoryFrame> Frames{1};
    std::vector<StoryValue> Stack;
    std::vector<StoryValue> Variables;
    std::vector<int> Visits;
    std::vector<StoryOffer> Offers;
    std::string TextWhenChosen;
    // The line, and above it the texts of choices that are being put together.
    std::vector<StoryOutput> Outputs{1};

    // Grows with the time and memory that a copy takes.
    std::size_t Weight() const;
};

}
