#include <fmt/format.h>

#include "Content/Art/Buildings/Construction.h"

namespace Nimb::Content {

namespace {

// On the timeline of a building site, in seconds. The work goes on and on until something jumps to the next label.
constexpr double WorkEnd = 9, Complete = 10, CompleteEnd = 11.2, Activate = 12, End = 15;

class Curves {
public:
    Curves& Add(std::string_view path, std::string_view field, std::string_view keys) {
        const std::string component = field == "Active" ? "" : R"("component":"Transform",)";
        _text += fmt::format(R"({}{{"path":"{}",{}"field":"{}","values":[{}]}})", _text.empty() ? "" : ",", path,
                             component, field, keys);
        return *this;
    }
    Curves& AddScale(std::string_view path, std::string_view keys) {
        for (const char axis : {'x', 'y', 'z'}) Add(path, fmt::format("LocalScale.{}", axis), keys);
        return *this;
    }
    const std::string& Text() const { return _text; }

private:
    std::string _text;
};

// Takes a load from beside the site, and lowers it in the middle. What hangs on the rope is not stretched with it.
Curves Work() {
    return Curves()
        .Add("Crane/Arm", "LocalEulerAngles.y", "[0,62,0,0],[1,62,0,0],[3,0,0,0],[6,0,0,0],[8.2,62,0,0],[9,62,0,0]")
        .Add("Crane/Arm/Rope", "LocalScale.y",
             "[0,12,0,0],[1.2,5,0,0],[3.2,5,0,0],[4.4,8,0,0],[5.8,5,0,0],[8,5,0,0],[9,12,0,0]")
        .Add("Crane/Arm/Load", "LocalPosition.y",
             "[0,-12,0,0],[1.2,-5,0,0],[3.2,-5,0,0],[4.4,-8,0,0],[5.8,-5,0,0],[8,-5,0,0],[9,-12,0,0]");
}

std::string Hide(double at) {
    return fmt::format("[0,1,0,0],[{},1,0,0],[{},1.08,0,0],[{},0,0,0]", at, at + 0.2, at + 0.6);
}

std::string DescribeStory() {
    Curves curves = Work();
    curves.AddScale("Stores", Hide(Complete)).AddScale("Crane", Hide(Complete + 0.2));
    for (const char* side : {"Front", "Right", "Back", "Left"}) {
        const std::string keys =
            fmt::format("[0,0,0,0],[{},0,0,0],[{},1.2,0,0],[{},1,0,0],[{},1,0,0],[{},1.15,0,0],[{},0,0,0]",
                        Complete + 0.4, Complete + 0.8, Complete + 1, Activate, Activate + 0.15, Activate + 0.4);
        curves.AddScale(fmt::format("Bows/{}/Bow", side), keys);
    }
    curves.Add(
        "Fence", "LocalScale.y",
        fmt::format("[0,1,0,0],[{},1,0,0],[{},1.06,0,0],[{},0,0,0]", Activate + 0.3, Activate + 0.5, Activate + 1.1));
    curves.Add("Fence", "Active", fmt::format("[0,1,0,0],[{0},1,0,0],[{1},0,0,0]", Activate + 1.1, Activate + 1.15));
    curves.Add("Confetti", "Active", fmt::format("[0,0,0,0],[{},0,0,0],[{},1,0,0]", Activate + 0.3, Activate + 0.35));
    return curves.Text();
}

std::string Label(std::string_view name, double at) {
    return fmt::format(R"({{"type":"LabelMarker","time":{},"label":{{"type":"LabelMarkerAsset","name":"{}"}}}},)", at,
                       name);
}

// One clip, from which jumps show the right moment.
void AddTimeline(ArtFolder& art, const std::string& name, double length, std::string_view curves,
                 std::string_view markers) {
    art.AddSettings(
        {name}, "Timeline",
        fmt::format(R"({{"name":"{0}","duration":{1},"tracks":[{{"type":"AnimationTrack","name":"Site","clips":[
{{"start":0,"duration":{1},"asset":{{"type":"AnimationClipAsset","clip":{{"name":"{0}","length":{1},"curves":[{2}]}}}}}}]}}],
"markerTrack":{{"type":"SignalTrack","name":"Markers","markers":[{3}]}}}})",
                    name, length, curves, markers));
}

}

void WriteConstructionMoves(ArtFolder& art) {
    art.AddSettings(
        {"ConstructionWork"}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Paused","kind":"Bool"}}],"layers":[{{"name":"Base","states":[
{{"name":"Work","clip":"Work","loops":true,"transitions":[{{"to":"Rest","duration":0.3,"conditions":[{{"parameter":"Paused"}}]}}]}},
{{"name":"Rest","clip":"Rest","transitions":[{{"to":"Work","duration":0.3,"conditions":[{{"parameter":"Paused","test":"IsNotSet"}}]}}]}}]}}]}},
"clips":[{{"name":"Work","length":{},"curves":[{}]}},{{"name":"Rest","length":1,"curves":[{}]}}]}})",
            WorkEnd, Work().Text(),
            Curves()
                .Add("Crane/Arm", "LocalEulerAngles.y", "[0,62,0,0]")
                .Add("Crane/Arm/Rope", "LocalScale.y", "[0,5,0,0]")
                .Add("Crane/Arm/Load", "LocalPosition.y", "[0,-5,0,0]")
                .Text()));
    AddTimeline(
        art, "ConstructionStory", End, DescribeStory(),
        Label("Start", 0) +
            fmt::format(R"({{"type":"JumpMarker","time":{},"label":{{"type":"LabelMarkerAsset","name":"Start"}}}},)",
                        WorkEnd) +
            Label("Complete", Complete) +
            fmt::format(
                R"({{"type":"SignalMarker","time":{},"signal":{{"type":"SignalAsset","name":"CompleteClipEnd"}}}},)",
                CompleteEnd) +
            Label("Activate", Activate).substr(0, Label("Activate", Activate).size() - 1));
    // The robot lands on the roof, and then looks after it until somebody takes it away.
    AddTimeline(art, "CleanRobotLanding", 1.6,
                Curves()
                    .Add("Body", "LocalPosition.y", "[0,26,0,0],[0.8,0,-20,0],[1.05,1.6,0,0],[1.3,0,0,0],[1.6,0,0,0]")
                    .Add("Body", "LocalScale.y", "[0,1.1,0,0],[0.8,0.8,0,0],[1.05,1.05,0,0],[1.3,0.94,0,0],[1.6,1,0,0]")
                    .Text(),
                "");
    AddTimeline(
        art, "CleanRobotWork", 6,
        Curves()
            .Add("Body", "LocalEulerAngles.y", "[0,0,0,0],[1.2,55,0,0],[2.4,55,0,0],[4,-55,0,0],[5,-55,0,0],[6,0,0,0]")
            .Add("Body", "LocalPosition.y",
                 "[0,0,0,0],[0.3,0.7,0,0],[0.6,0,0,0],[3,0,0,0],[3.3,0.7,0,0],[3.6,0,0,0],[6,0,0,0]")
            .Text(),
        "");
}

}
