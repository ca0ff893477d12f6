#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Vector.h"

namespace Nimb::Content {

using namespace Engine;

// A rectangle of a screen in the making, with what it shows and holds. In the fields of its components "@" is its path.
class ScreenPart {
public:
    explicit ScreenPart(std::string name) : _name(std::move(name)) {}

    // Its place from a corner or an edge of its parent: 0 is left or lower, 1 right or upper.
    ScreenPart& At(Vector2 corner, Vector2 position, Vector2 size);
    // All of its parent, but for this much less. The middle may lie beside that of the parent.
    ScreenPart& Fill(Vector2 less = {}, Vector2 position = {});
    // A share of its parent, which grows with it, and this much more: 0 is left or lower, 1 right or upper.
    ScreenPart& Share(Vector2 from, Vector2 to, Vector2 more = {}, Vector2 position = {});
    // As high as its parent but for this much, and as wide as said. Its place is that of the lower corner on this side.
    ScreenPart& Column(float side, Vector2 position, float width, float less = 0);
    ScreenPart& With(std::string_view component, std::string_view fields);
    // Its button makes no sound of its own, since whatever hears the tap plays one.
    ScreenPart& Silent();
    ScreenPart& Hidden();
    // Such as that of the pins, which a camera of their own sees.
    ScreenPart& OnLayer(int layer);
    // Lies in the world instead of on the screen. Turned by these degrees.
    ScreenPart& InWorld(Vector3 position, Vector3 rotation = {});
    // To the left, in degrees, about its middle.
    ScreenPart& Turned(float degrees);
    ScreenPart& Scaled(float scale);
    // Left is right in it.
    ScreenPart& Mirrored();
    ScreenPart& Add(ScreenPart child);

    // The file of a screen whose root this is.
    std::string Describe() const { return Describe(""); }
    void WriteTo(const std::filesystem::path& file) const;

private:
    std::string Describe(const std::string& path) const;

    std::string _name;
    std::string _members;
    std::string _components;
    bool _isButton = false;
    bool _isSilent = false;
    std::vector<ScreenPart> _children;
};

}
