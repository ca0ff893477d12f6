#pragma once

#include <string>
#include <vector>

#include "Engine/Animation/Fwd.h"
#include "Engine/Core/Curve.h"
#include "Engine/Objects/ComponentClass.h"
#include "Engine/Objects/EngineObject.h"

namespace Nimb::Engine {

// Calls the operation of that name on every component of the animated object that has one.
struct ClipEvent {
    float Time = 0;
    std::string Function;
    OperationArgument Argument;

    static void Describe(Record<ClipEvent>& record);
};

// Moves one number. A transform has LocalPosition, LocalEulerAngles and LocalScale, a rectangle also its own values;
// other components have the fields that they describe, and all have Enabled. Without a component it is the object's
// own Active. Parts of a value stand behind a dot: "LocalPosition.y", "_color.a".
struct ClipCurve {
    // From the animated object down, such as "Body/Head". Empty for the object itself.
    std::string Path;
    std::string Component;
    std::string Field;
    Curve Values;

    static void Describe(Record<ClipCurve>& record);
};

class AnimationClip : public Asset {
public:
    using Asset::Asset;
    AnimationClip(std::string name, float length, std::vector<ClipCurve> curves = {});

    // In seconds. Clips that are read without it end with their last key.
    float Length = 0;

    const std::vector<ClipCurve>& Curves() const { return _curves; }
    // In the order of their times.
    const std::vector<ClipEvent>& Events() const { return _events; }
    // For all that play this clip.
    void AddEvent(ClipEvent event);
    bool HasEvent(std::string_view function) const;

    static void Describe(Record<AnimationClip>& record);

private:
    void Complete();

    std::vector<ClipCurve> _curves;
    std::vector<ClipEvent> _events;
};

}
