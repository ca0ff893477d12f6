/*
 * Writes how building sites and the robot move, as curves in text form. Work is used twice: in a
 * controller that can change over to Rest, and at the start of the ConstructionStory timeline,
 * which goes on to hide the site. A key holds time, value, and the slopes coming in and going out.
 * The times after the work are counted from the labels Complete and Activate, so moving a label
 * moves what belongs to it.
 */
#include <fmt/format.h>

#include "Content/Art/Buildings/Construction.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

namespace {

// On the timeline of a building site, in seconds. The work goes on and on until something jumps to the next label.
constexpr double WorkEnd = 9, Complete = 10, CompleteEnd = 11.2, Activate = 12, End = 15;

std::string Show(std::string_view path, std::string_view keys) { return Curve(path, "", "Active", keys); }

// Takes a load from beside the site, and lowers it in the middle. What hangs on the rope is not stretched with it.
std::string Work() {
    // Rope and load have the same key times, and the load's height is always minus the rope's
    // scale: 8 and -8 at 4.4 seconds. Change both together, or the load leaves the rope. First and
    // last keys are equal, so the loop closes without a jump.
    return Move("Crane/Arm", "LocalEulerAngles.y",
                "[0,62,0,0],[1,62,0,0],[3,0,0,0],[6,0,0,0],[8.2,62,0,0],[9,62,0,0]") +
           Move("Crane/Arm/Rope", "LocalScale.y",
                "[0,12,0,0],[1.2,5,0,0],[3.2,5,0,0],[4.4,8,0,0],[5.8,5,0,0],[8,5,0,0],[9,12,0,0]") +
           Move("Crane/Arm/Load", "LocalPosition.y",
                "[0,-12,0,0],[1.2,-5,0,0],[3.2,-5,0,0],[4.4,-8,0,0],[5.8,-5,0,0],[8,-5,0,0],[9,-12,0,0]");
}

std::string Rest() {
    // Holds the same three properties that Work moves, so changing over leaves none of them in the
    // middle of a move.
    return Move("Crane/Arm", "LocalEulerAngles.y", "[0,62,0,0]") + Move("Crane/Arm/Rope", "LocalScale.y", "[0,5,0,0]") +
           Move("Crane/Arm/Load", "LocalPosition.y", "[0,-5,0,0]");
}

std::string Hide(double at) {
    // Swells before it vanishes: Hide(10) keeps 1 until 10, reaches 1.08 at 10.2 and 0 at 10.6.
    return fmt::format("[0,1,0,0],[{},1,0,0],[{},1.08,0,0],[{},0,0,0]", at, at + 0.2, at + 0.6);
}

std::string Story() {
    std::string curves = Work() + Scale("Stores", Hide(Complete)) + Scale("Crane", Hide(Complete + 0.2));
    for (const char* side : {"Front", "Right", "Back", "Left"}) {
        // A bow pops up from 10.4, passes its size at 10.8 and rests at 1 from 11, before the
        // signal at 11.2. It swells again after Activate at 12 and is gone at 12.4.
        const std::string keys =
            fmt::format("[0,0,0,0],[{},0,0,0],[{},1.2,0,0],[{},1,0,0],[{},1,0,0],[{},1.15,0,0],[{},0,0,0]",
                        Complete + 0.4, Complete + 0.8, Complete + 1, Activate, Activate + 0.15, Activate + 0.4);
        curves += Scale(fmt::format("Bows/{}/Bow", side), keys);
    }
    // The fence sinks from 12.3 to 13.1 and is switched off only after that, or the sinking would
    // not be seen. Confetti starts at 12.35, as the fence begins to go.
    return curves +
           Move("Fence", "LocalScale.y",
                fmt::format("[0,1,0,0],[{},1,0,0],[{},1.06,0,0],[{},0,0,0]", Activate + 0.3, Activate + 0.5,
                            Activate + 1.1)) +
           Show("Fence", fmt::format("[0,1,0,0],[{},1,0,0],[{},0,0,0]", Activate + 1.1, Activate + 1.15)) +
           Show("Confetti", fmt::format("[0,0,0,0],[{},0,0,0],[{},1,0,0]", Activate + 0.3, Activate + 0.35));
}

std::string JumpToStart(double time) {
    return fmt::format(R"({{"type":"JumpMarker","time":{},"label":{{"type":"LabelMarkerAsset","name":"Start"}}}},)",
                       time);
}

// For sites without a story, whose crane can be told to rest.
void AddWork(ArtFolder& art) {
    const auto clip = [](std::string_view name, double length, std::string curves) {
        // The curves end with a comma that must go before the list is closed. They are taken by
        // value, so the caller's text stays whole.
        curves.pop_back();
        return fmt::format(R"({{"name":"{}","length":{},"curves":[{}]}})", name, length, curves);
    };
    art.AddSettings(
        {"ConstructionWork"}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Paused","kind":"Bool"}}],"layers":[{{"name":"Base","states":[
{{"name":"Work","clip":"Work","loops":true,"transitions":[{{"to":"Rest","duration":0.3,"conditions":[{{"parameter":"Paused"}}]}}]}},
{{"name":"Rest","clip":"Rest","transitions":[{{"to":"Work","duration":0.3,"conditions":[{{"parameter":"Paused","test":"IsNotSet"}}]}}]}}]}}]}},
"clips":[{},{}]}})",
            clip("Work", WorkEnd, Work()), clip("Rest", 1, Rest())));
}

}

void WriteConstructionMoves(ArtFolder& art) {
    AddWork(art);
    // Work ends at 9 and jumps back to Start at 0. The gap up to Complete at 10 keeps the jump
    // apart from the next label.
    AddTimeline(art, "ConstructionStory", "Site", End, Story(),
                LabelMarker(0, "Start") + JumpToStart(WorkEnd) + LabelMarker(Complete, "Complete") +
                    SignalMarker(CompleteEnd, "SignalAsset", R"("name":"CompleteClipEnd")") +
                    LabelMarker(Activate, "Activate"));
    // The robot lands on the roof, and then looks after it until somebody takes it away.
    AddTimeline(
        art, "CleanRobotLanding", "Site", 1.6,
        Move("Body", "LocalPosition.y", "[0,26,0,0],[0.8,0,-20,0],[1.05,1.6,0,0],[1.3,0,0,0],[1.6,0,0,0]") +
            Move("Body", "LocalScale.y", "[0,1.1,0,0],[0.8,0.8,0,0],[1.05,1.05,0,0],[1.3,0.94,0,0],[1.6,1,0,0]"));
    // Turn and height begin and end at 0, which closes the loop of 6 seconds and follows on from
    // the end of the landing, where Body is also at height 0. It hops by 0.7 at 0.3 and 3.3
    // seconds.
    AddTimeline(
        art, "CleanRobotWork", "Site", 6,
        Move("Body", "LocalEulerAngles.y", "[0,0,0,0],[1.2,55,0,0],[2.4,55,0,0],[4,-55,0,0],[5,-55,0,0],[6,0,0,0]") +
            Move("Body", "LocalPosition.y",
                 "[0,0,0,0],[0.3,0.7,0,0],[0.6,0,0,0],[3,0,0,0],[3.3,0.7,0,0],[3.6,0,0,0],[6,0,0,0]"));
}

}
