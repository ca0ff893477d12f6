#include "Engine/Stories/StoryState.h"

namespace Nimb::Engine {

// Estimates the cost of copying a state from its numbers of values and characters.
std::size_t StoryState::Weight() const {
    std::size_t values = Visits.size() + Variables.size() + Stack.size();
    std::size_t characters = 0;
    for (const StoryFrame& frame : Frames) values += 1 + frame.Locals.size();
    for (const StoryOffer& offer : Offers) {
        values += 1 + offer.Frame.Locals.size();
        characters += offer.Text.size() + offer.TextWhenChosen.size();
    }
    for (const StoryOutput& output : Outputs) characters += output.Size();
    // Both divisions drop their remainders: 20 values and 200 characters give 2 + 3 = 5.
    return values / 8 + characters / 64;
}

}
