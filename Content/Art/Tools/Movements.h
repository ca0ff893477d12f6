#pragma once

#include <optional>

#include "Content/Art/Tools/ArtFolder.h"

// How parts of templates and screens move. Curves and markers are lists, and end with a comma.
namespace Nimb::Content {

// Its keys are [time, value, slope before, slope behind]. Without a component it is one of the object itself.
std::string Curve(std::string_view path, std::string_view component, std::string_view field, std::string_view keys);
// The same on several axes, such as "xyz".
std::string ScaleCurves(std::string_view path, std::string_view component, std::string_view axes,
                        std::string_view keys);
// The same for transforms, such as "LocalPosition.y".
std::string Move(std::string_view path, std::string_view field, std::string_view keys);
std::string Scale(std::string_view path, std::string_view keys);

// Something that is there between two times alone.
std::string Show(std::string_view path, double from, double to);
// From then on.
std::string Show(std::string_view path, double from);

// A place that a cutscene can jump to.
std::string LabelMarker(double time, std::string_view name);
// Where a cutscene waits until it is told to go on.
std::string Pause(double time);
std::string SignalMarker(double time, std::string_view type, std::string_view fields);

// An animator that does the same again and again.
void AddLoop(ArtFolder& art, const std::string& name, double length, std::string curves);
// What an animator does from the moment when a trigger of that name is set.
struct TriggeredMove {
    std::string_view Name;
    double Length;
    std::string Curves;
    // Follows at its end. Without one it stays as it is then.
    std::string_view Next = {};
    // When it tells an AnimationEventReceiver beside the animator, in seconds.
    std::optional<double> Event = {};
    // Called instead of it, on any component there.
    std::string_view Operation = "HandleOnReceiveAnimationEvent";
    // The asset that this takes, if it takes one.
    std::string_view Argument = {};
};
// The first one runs on and on until another is wanted.
void AddMoves(ArtFolder& art, const std::string& name, std::initializer_list<TriggeredMove> moves);
// A cutscene of one clip, so that jumps show the right moment. Other tracks may run beside it.
void AddTimeline(ArtFolder& art, const std::string& name, std::string_view track, double length, std::string curves,
                 std::string markers = "", std::string_view otherTracks = "");

}
