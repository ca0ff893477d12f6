/*
 * Makes a timeline for one figure and a template that plays it as soon as it wakes. Two kinds of
 * markers sit on the timeline: the labels are handed by name to the component of the template,
 * while each signal sets the Animator trigger of the same name. A signal needs an entry in
 * Reactions as well, or nothing answers it.
 */
#include <fmt/format.h>

#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Cosmo looks on while new players build: he waves at each step, and cheers at the last one.
namespace Nimb::Content {

namespace {

std::string Signal(double time, std::string_view movement) {
    return SignalMarker(time, "SignalAsset", fmt::format(R"("name":"{}")", movement));
}

// Only the first entry goes without a comma, because the string is still empty then.
std::string Reactions(std::initializer_list<std::string_view> movements) {
    std::string reactions;
    for (const std::string_view movement : movements) {
        reactions += fmt::format(
            R"({0}{{"signal":"{1}","reaction":{{"calls":[{{"target":".:Animator","operation":"SetTrigger","argument":"{1}"}}]}}}})",
            reactions.empty() ? "" : ",", movement);
    }
    return reactions;
}

const RegisterScreens buildReaction([](ScreenFolder& screens) {
    constexpr double stepClear = 1, calm = 3.4, complete = 4, end = 5;
    // Wave and Cheer come 0.05 after their labels, at 1.05 and 4.05. Idle has no label and ends
    // the wave at 3.4.
    AddTimeline(screens.Art, "BuildReaction", "Figure", end + 1, "",
                Pause(0.1) + LabelMarker(stepClear, "StepClear") + Signal(stepClear + 0.05, "Wave") +
                    Signal(calm, "Idle") + Pause(calm + 0.1) + LabelMarker(complete, "Complete") +
                    Signal(complete + 0.05, "Cheer") + Pause(end));
    screens.Art.AddTemplate(
        {"FirstTutorialBuildReaction"},
        DescribePuppet("PipoMoves", fmt::format(R"("Director":{{"Timeline":"BuildReaction","PlaysOnAwake":true,
"AtEnd":"Hold","Bindings":[{{"track":"Figure","target":"."}}]}},"CutsceneReceiver":{{}},
"SignalReceiver":{{"Reactions":[{}]}},"FirstTutorialBuildReaction":{{"_cosmo":".",
"_stepClearMarker":{{"type":"LabelMarkerAsset","name":"StepClear"}},
"_completeMarker":{{"type":"LabelMarkerAsset","name":"Complete"}}}},)",
                                                Reactions({"Wave", "Idle", "Cheer"}))));
});

}

}
