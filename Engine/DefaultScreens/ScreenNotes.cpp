/*
 * Turns names into timeline steps, with one signal marker for each in the order given.
 */
#include "Engine/DefaultScreens/ScreenNotes.h"

#include "Engine/Timelines/Signals.h"

namespace Nimb::Engine {

TimelineSteps Signals(const std::vector<std::string>& names) {
    TimelineSteps steps;
    for (const std::string& name : names) steps.Markers.push_back(std::make_shared<SignalMarker>(name));
    return steps;
}

}
