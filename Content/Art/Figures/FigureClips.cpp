/*
 * Describes the residents' movements as JSON text. Calls on a clip append finished pieces to its
 * curves or events, and describing it joins them under its name and length. The clips are written
 * out one by one, and then once more inside a controller that can switch to them by trigger. Paths
 * count from the child "Puppet", so they must match the names that the skeletons give to body and
 * limbs.
 */
#include <fmt/format.h>

#include "Content/Art/Figures/FigureClip.h"
#include "Content/Art/Figures/Figures.h"

namespace Nimb::Content {

using namespace FigureFields;

// Sets 2 * times + 1 keys at even distances, with the start value on the even ones. A length of
// 1.1 and two times give 0, 0.275, 0.55, 0.825 and 1.1, so the last key equals the first and a
// loop does not jump. It divides by times, which therefore has to be at least 1.
FigureClip& FigureClip::Swing(const char* path, const char* field, float from, float to, int times) {
    std::string keys;
    for (int i = 0; i <= 2 * times; ++i) {
        const float time = _length * static_cast<float>(i) / static_cast<float>(2 * times);
        keys += fmt::format("[{:.3f},{},0,0],", time, i % 2 ? to : from);
    }
    keys.pop_back();
    // An empty path moves the whole puppet, "/Body" only "Puppet/Body". The comma at the end stays
    // until Describe cuts the last one.
    _curves +=
        fmt::format(R"({{"path":"Puppet{}","component":"Transform","field":"{}","values":[{}]}},)", path, field, keys);
    return *this;
}

FigureClip& FigureClip::Show(const char* path) {
    _curves += fmt::format(R"({{"path":"Puppet{}","field":"Active","values":[[0,1,0,0]]}},)", path);
    return *this;
}

FigureClip& FigureClip::Call(float share, const char* operation, const char* asset) {
    // Here the comma goes in front, since many clips have no event and Describe cuts nothing from
    // this list.
    if (!_events.empty()) _events += ",";
    const std::string argument = asset ? fmt::format(R"(,"argument":{{"object":"{}"}})", asset) : std::string();
    // The share becomes seconds: 0.3 of a clip of 0.9 is 0.270.
    _events += fmt::format(R"({{"time":{:.3f},"function":"{}"{}}})", _length * share, operation, argument);
    return *this;
}

std::string FigureClip::Describe() const {
    // With no curves the size minus one wraps around to the largest number, and substr still gives
    // an empty text, so the list stays valid.
    return fmt::format(R"({{"name":"{}","length":{},"events":[{}],"curves":[{}]}})", _name, _length, _events,
                       _curves.substr(0, _curves.size() - 1));
}

std::vector<FigureClip> FigureClips() {
    std::vector<FigureClip> clips;
    // The reference points into the vector and may dangle once the next clip makes it grow. Finish
    // a clip in the statement that adds it.
    const auto add = [&](const char* name, float length) -> FigureClip& { return clips.emplace_back(name, length); };
    // Screens ask for the second one.
    for (const char* idle : {"Idle", "IdleA01"}) {
        add(idle, 2.6f)
            .Swing("/Body", "LocalScale.y", 1, 1.018f)
            .Swing("/ArmL", spread, -28, -32)
            .Swing("/ArmR", spread, 28, 32)
            .Swing("/Body", spread, -1.2f, 1.2f);
    }
    // For those who have no pose yet.
    add("Empty", 1).Hold("/Body", "LocalScale.y", 1);
    // Arms swing against the legs of their side. The height goes up twice in a round, once for
    // each step, and is highest while the legs pass each other.
    add("Walk", 0.85f).Legs(-34, 34).Arms(-30, 30).Swing("", height, 0, 0.12f, 2).Swing("", spread, -3.5f, 3.5f);
    add("Run", 0.5f).Legs(-58, 58).Arms(-62, 62).Swing("", height, 0, 0.24f, 2).Hold("", lean, 9);
    add("Wave", 1.6f).Swing("/ArmR", spread, 136, 172, 3).Swing("/Body", spread, 0, -4).Swing("", height, 0, 0.05f, 2);
    // Films ask for the second one.
    for (const char* sitting : {"Sit", "Land_SitA01"}) {
        // The whole puppet sinks by 0.42, and the legs, turned almost level, point forward.
        add(sitting, 2.8f)
            .Hold("", height, -0.42f)
            .Hold("/LegL", lean, -86)
            .Hold("/LegR", lean, -86)
            .Hold("/ArmL", lean, -28)
            .Hold("/ArmR", lean, -28)
            .Swing("/Body", "LocalScale.y", 1, 1.018f);
    }
    // The effect starts 0.27 seconds in, on the way up to the highest point at 0.45.
    add("Cheer", 0.9f)
        .Swing("/ArmL", spread, -150, -172, 2)
        .Swing("/ArmR", spread, 150, 172, 2)
        .Swing("", height, 0, 0.55f)
        .Swing("/LegL", lean, 0, 16)
        .Swing("/LegR", lean, 0, 16)
        .Call(0.3f, "SpawnVfxObject", "PipoVfx_Cheer");
    // How they keep a story, thank for the first listener, and greet from then on.
    add("ExcitedA02", 1.1f)
        .Swing("", height, 0, 0.2f, 2)
        .Swing("/ArmL", spread, -40, -64, 2)
        .Swing("/ArmR", spread, 40, 64, 2);
    add("AirKiss01", 1.4f)
        .Swing("/ArmR", lean, 0, -118)
        .Swing("/ArmR", spread, 28, -12)
        .Swing("/Body", lean, 0, 7)
        .Call(0.5f, "SpawnVfxObject", "PipoVfx_Kiss");
    add("SayHiL01", 1.5f)
        .Swing("/ArmL", spread, -132, -170, 3)
        .Swing("/Body", spread, 0, 5)
        .Swing("", height, 0, 0.08f);
    // What they answer to a tap.
    add("SayHiR", 1.5f).Swing("/ArmR", spread, 132, 170, 3).Swing("/Body", spread, 0, -5).Swing("", height, 0, 0.08f);
    add("CuriousR", 1.6f).Swing("/Body", spread, 0, 11).Swing("/Body", lean, 0, 8).Swing("/ArmR", spread, 28, 52);
    add("SurprisedR", 1.0f)
        .Swing("", height, 0, 0.5f)
        .Swing("/ArmL", spread, -28, -115)
        .Swing("/ArmR", spread, 28, 115)
        .Swing("/Body", lean, 0, -8);
    add("LookAroundR", 2.2f).Swing("", "LocalEulerAngles.y", 0, 38).Swing("/Body", spread, 0, 5, 2);
    return clips;
}

namespace {

// Each movement has a state and a trigger of its own name.
std::string DescribeController(const std::vector<FigureClip>& clips) {
    // Only the parameters start with an entry. The other lists need at least one clip, as pop_back
    // must not meet an empty string.
    std::string parameters = R"({"name":"Speed"},)", states, ways, contents;
    for (const FigureClip& clip : clips) {
        parameters += fmt::format(R"({{"name":"{}","kind":"Trigger"}},)", clip.Name());
        states += fmt::format(R"({{"name":"{0}","clip":"{0}","loops":true}},)", clip.Name());
        // The way starts from any state, so a trigger can interrupt whatever is playing.
        ways += fmt::format(R"({{"to":"{0}","duration":0.2,"conditions":[{{"parameter":"{0}"}}]}},)", clip.Name());
        contents += clip.Describe() + ",";
    }
    for (std::string* list : {&parameters, &states, &ways, &contents}) list->pop_back();
    return fmt::format(
        R"({{"machine":{{"parameters":[{}],"layers":[{{"name":"Base","states":[{}],"anyStateTransitions":[{}],
"behaviours":[{{"type":"AnimationLayerBehaviour"}}]}}]}},"clips":[{}]}})",
        parameters, states, ways, contents);
}

}

void WriteFigureClips(ArtFolder& art, const std::string& bundle) {
    const std::vector<FigureClip> clips = FigureClips();
    for (const FigureClip& clip : clips) art.AddClip({clip.Name(), bundle}, clip.Describe());
    art.AddSettings({"PipoMoves", bundle}, "AnimatorController", DescribeController(clips));
    // Whoever is in one piece hops along.
    art.AddSettings(
        {"PipoWalk", bundle}, "AnimatorController",
        R"({"machine":{"parameters":[{"name":"Speed"}],"layers":[{"name":"Base","states":[{"name":"Walk","clip":"Hop","loops":true}]}]},
"clips":[{"name":"Hop","length":0.7,"curves":[
{"path":"Body","component":"Transform","field":"LocalPosition.y","values":[[0,0,0,0],[0.175,0.2,0,0],[0.35,0,0,0],[0.525,0.2,0,0],[0.7,0,0,0]]}]}]})");
}

}
