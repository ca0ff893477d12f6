#pragma once

#include <string>
#include <utility>
#include <vector>

// How the parts of a figure move, by their paths below its root.
namespace Nimb::Content {

// A movement that comes back to its start.
class FigureClip {
public:
    FigureClip(std::string name, float length) : _name(std::move(name)), _length(length) {}

    // From one end to the other and back, so often.
    FigureClip& Swing(const char* path, const char* field, float from, float to, int times = 1);
    FigureClip& Hold(const char* path, const char* field, float value) { return Swing(path, field, value, value); }
    FigureClip& Legs(float from, float to) {
        return Swing("/LegL", "LocalEulerAngles.x", from, to).Swing("/LegR", "LocalEulerAngles.x", to, from);
    }
    FigureClip& Arms(float from, float to) {
        return Swing("/ArmL", "LocalEulerAngles.x", to, from).Swing("/ArmR", "LocalEulerAngles.x", from, to);
    }

    // Shows a part that is hidden otherwise.
    FigureClip& Show(const char* path);
    // Calls an operation of the figure after this share of the time, with an asset if it takes one.
    FigureClip& Call(float share, const char* operation, const char* asset = nullptr);

    const std::string& Name() const { return _name; }
    std::string Describe() const;

private:
    std::string _name;
    float _length;
    std::string _curves, _events;
};

namespace FigureFields {

inline constexpr const char* height = "LocalPosition.y";
inline constexpr const char* spread = "LocalEulerAngles.z";
inline constexpr const char* lean = "LocalEulerAngles.x";

}

// What every resident can do.
std::vector<FigureClip> FigureClips();

}
