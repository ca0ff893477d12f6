/*
 * Builds the JSON of animator controllers and timelines by plain string formatting. The small
 * functions return curve or marker objects that can be joined with +, and the Add functions cut
 * the last comma, wrap the lists in a document and hand it to the ArtFolder. No text is escaped on
 * the way, so names, paths and fields must not hold quotes or backslashes.
 */
#include "Content/Art/Tools/Movements.h"

#include <fmt/format.h>

namespace Nimb::Content {

namespace {

// Cuts the last character without looking at it, so a list must be empty or really end with a
// comma. Bare keys such as "[0,1,0,0]" would lose their bracket.
std::string WithoutLastComma(std::string list) {
    if (!list.empty()) list.pop_back();
    return list;
}

}

// An empty component leaves out the whole member instead of writing an empty name. Curve("Arm",
// "Transform", "LocalScale.x", "[0,1,0,0]") gives
// {"path":"Arm","component":"Transform","field":"LocalScale.x","values":[[0,1,0,0]]} and a comma.
std::string Curve(std::string_view path, std::string_view component, std::string_view field, std::string_view keys) {
    const std::string owner = component.empty() ? "" : fmt::format(R"("component":"{}",)", component);
    return fmt::format(R"({{"path":"{}",{}"field":"{}","values":[{}]}},)", path, owner, field, keys);
}

std::string ScaleCurves(std::string_view path, std::string_view component, std::string_view axes,
                        std::string_view keys) {
    std::string curves;
    for (const char axis : axes) curves += Curve(path, component, fmt::format("LocalScale.{}", axis), keys);
    return curves;
}

std::string Move(std::string_view path, std::string_view field, std::string_view keys) {
    return Curve(path, "Transform", field, keys);
}
std::string Scale(std::string_view path, std::string_view keys) { return ScaleCurves(path, "Transform", "xyz", keys); }

// Steps within a hundredth of a second, with level slopes: from 1 to 2 it is 0 until 1, 1 from
// 1.01 to 2, and 0 again at 2.01. For the keys to stay in order, the start must lie after 0 and
// the end at least 0.01 after the start.
std::string Show(std::string_view path, double from, double to) {
    return Curve(
        path, "", "Active",
        fmt::format("[0,0,0,0],[{},0,0,0],[{},1,0,0],[{},1,0,0],[{},0,0,0]", from, from + 0.01, to, to + 0.01));
}

std::string Show(std::string_view path, double from) {
    return Curve(path, "", "Active", fmt::format("[0,0,0,0],[{},0,0,0],[{},1,0,0]", from, from + 0.01));
}

std::string LabelMarker(double time, std::string_view name) {
    return fmt::format(R"({{"type":"LabelMarker","time":{},"label":{{"type":"LabelMarkerAsset","name":"{}"}}}},)", time,
                       name);
}

std::string Pause(double time) { return fmt::format(R"({{"type":"PauseMarker","time":{}}},)", time); }

// The fields follow a comma within the signal, so they need at least one member and no comma at
// their end.
std::string SignalMarker(double time, std::string_view type, std::string_view fields) {
    return fmt::format(R"({{"type":"SignalMarker","time":{},"signal":{{"type":"{}",{}}}}},)", time, type, fields);
}

void AddLoop(ArtFolder& art, const std::string& name, double length, std::string curves) {
    art.AddSettings(
        {name}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"layers":[{{"name":"Base","states":[{{"name":"Move","clip":"Move","loops":true}}]}}]}},
"clips":[{{"name":"Move","length":{},"curves":[{}]}}]}})",
            length, WithoutLastComma(std::move(curves))));
}

void AddMoves(ArtFolder& art, const std::string& name, std::initializer_list<TriggeredMove> moves) {
    std::string parameters, states, transitions, clips;
    // A move's name is at once its trigger, its state and its clip, which is what ties the three
    // lists together. Names must therefore differ within one animator.
    for (const TriggeredMove& move : moves) {
        const std::string next = move.Next.empty() ? "" : fmt::format(R"({{"to":"{}"}})", move.Next);
        parameters += fmt::format(R"({{"name":"{}","kind":"Trigger"}},)", move.Name);
        // Still empty for the first move alone, as this is read before the text is appended. That
        // makes the first state the one that loops.
        states += fmt::format(R"({{"name":"{0}","clip":"{0}","loops":{1},"transitions":[{2}]}},)", move.Name,
                              states.empty(), next);
        // Leads from any state to the one named like the trigger, so a move can interrupt another.
        transitions += fmt::format(R"({{"to":"{0}","conditions":[{{"parameter":"{0}"}}]}},)", move.Name);
        const std::string argument =
            move.Argument.empty() ? "" : fmt::format(R"(,"argument":{{"object":"{}"}})", move.Argument);
        // Without a time there is no event, and the operation and argument are then ignored.
        const std::string event =
            move.Event ? fmt::format(R"({{"time":{},"function":"{}"{}}})", *move.Event, move.Operation, argument) : "";
        clips += fmt::format(R"({{"name":"{}","length":{},"events":[{}],"curves":[{}]}},)", move.Name, move.Length,
                             event, WithoutLastComma(move.Curves));
    }
    art.AddSettings({name}, "AnimatorController",
                    fmt::format(R"({{"machine":{{"parameters":[{}],"layers":[{{"name":"Base","states":[{}],
"anyStateTransitions":[{}]}}]}},"clips":[{}]}})",
                                WithoutLastComma(parameters), WithoutLastComma(states), WithoutLastComma(transitions),
                                WithoutLastComma(clips)));
}

void AddTimeline(ArtFolder& art, const std::string& name, std::string_view track, double length, std::string curves,
                 std::string markers, std::string_view otherTracks) {
    // One length serves as the duration of the timeline, of its clip and of the clip's asset, so
    // they cannot drift apart. Other tracks are put before the animation track and must end with a
    // comma if there are any.
    art.AddSettings(
        {name}, "Timeline",
        fmt::format(R"({{"name":"{0}","duration":{2},"tracks":[{5}{{"type":"AnimationTrack","name":"{1}","clips":[
{{"start":0,"duration":{2},"asset":{{"type":"AnimationClipAsset","clip":{{"name":"{0}","length":{2},"curves":[{3}]}}}}}}]}}],
"markerTrack":{{"type":"SignalTrack","name":"Markers","markers":[{4}]}}}})",
                    name, track, length, WithoutLastComma(std::move(curves)), WithoutLastComma(std::move(markers)),
                    otherTracks));
}

}
