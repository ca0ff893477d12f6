/*
 * Collects a screen as pieces of JSON and joins them in Describe. The placing methods append to
 * _members and With to _components, where each piece ends in a comma that Describe takes care of.
 * Add keeps its child by value, so a child must be finished before it is added. Describe then
 * walks down the tree with the path so far, and only there does "@" get its meaning.
 */
#include "Content/Art/Screens/ScreenPart.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>

#include "Engine/Core/Errors.h"

namespace Nimb::Content {

namespace {

// Goes on behind the value it has put in, so a value that holds the sign itself is not replaced
// again.
void ReplaceAll(std::string& text, std::string_view sign, std::string_view value) {
    for (std::size_t at = 0; (at = text.find(sign, at)) != std::string::npos; at += value.size())
        text.replace(at, sign.size(), value);
}

}

// At, Fill, Share and Column each write a "rect", so a part takes just one of them. Here the
// corner is anchor and pivot at once: {1, 0.5} with the position {-40, 0} puts the right edge 40
// to the left of the parent's.
ScreenPart& ScreenPart::At(Vector2 corner, Vector2 position, Vector2 size) {
    _members += fmt::format(
        R"("rect":{{"anchorMin":[{0},{1}],"anchorMax":[{0},{1}],"pivot":[{0},{1}],"position":[{2},{3}],"size":[{4},{5}]}},)",
        corner.x, corner.y, position.x, position.y, size.x, size.y);
    return *this;
}

ScreenPart& ScreenPart::Fill(Vector2 less, Vector2 position) {
    // The size counts from that of the parent, hence the minus: 10 less in a parent 100 wide gives
    // 90. A negative value makes the part larger than its parent.
    return Share({0, 0}, {1, 1}, {-less.x, -less.y}, position);
}

ScreenPart& ScreenPart::Share(Vector2 from, Vector2 to, Vector2 more, Vector2 position) {
    _members += fmt::format(R"("rect":{{"anchorMin":[{},{}],"anchorMax":[{},{}],"position":[{},{}],"size":[{},{}]}},)",
                            from.x, from.y, to.x, to.y, position.x, position.y, more.x, more.y);
    return *this;
}

ScreenPart& ScreenPart::Column(float side, Vector2 position, float width, float less) {
    // The pivot is at the bottom, so what is missing is missing at the top: in a parent 900 high,
    // y 20 and 100 less reach from 20 to 820.
    _members += fmt::format(
        R"("rect":{{"anchorMin":[{0},0],"anchorMax":[{0},1],"pivot":[{0},0],"position":[{1},{2}],"size":[{3},{4}]}},)",
        side, position.x, position.y, width, -less);
    return *this;
}

ScreenPart& ScreenPart::With(std::string_view component, std::string_view fields) {
    // Heard as buttons are.
    if (component == "Toggle") With("SoundPlayOneShotBehaviour", R"({"_soundEventType":"TapEnableButton"})");
    // Components are written in the order of these calls. The fields must be a whole JSON value,
    // at least "{}".
    _components += fmt::format(R"("{}":{},)", component, fields);
    if (component == "Button") _isButton = true;
    // Without a moment of its own, that one sounds at taps.
    if (component == "SoundPlayOneShotBehaviour" && fields == "{}") _isSilent = true;
    return *this;
}

// Only Describe reads this, so it may come before or after the button.
ScreenPart& ScreenPart::Silent() {
    _isSilent = true;
    return *this;
}

ScreenPart& ScreenPart::OnLayer(int layer) {
    _members += fmt::format(R"("layer":{},)", layer);
    return *this;
}

ScreenPart& ScreenPart::Hidden() {
    _members += R"("active":false,)";
    return *this;
}

// Writes a "rotation" as Turned does, so a part takes one of the two. The same holds for the
// "scale" of Scaled and Mirrored.
ScreenPart& ScreenPart::InWorld(Vector3 position, Vector3 rotation) {
    _members += fmt::format(R"("position":[{},{},{}],"rotation":[{},{},{}],)", position.x, position.y, position.z,
                            rotation.x, rotation.y, rotation.z);
    return *this;
}

ScreenPart& ScreenPart::Turned(float degrees) {
    _members += fmt::format(R"("rotation":[0,0,{}],)", degrees);
    return *this;
}

ScreenPart& ScreenPart::Scaled(float scale) {
    _members += fmt::format(R"("scale":[{0},{0},1],)", scale);
    return *this;
}

ScreenPart& ScreenPart::Mirrored() {
    _members += R"("scale":[-1,1,1],)";
    return *this;
}

ScreenPart& ScreenPart::Add(ScreenPart child) {
    // The screen would show the last of them alone.
    if (std::ranges::find(_children, child._name, &ScreenPart::_name) != _children.end()) {
        throw ArgumentException(_name + " has two parts called " + child._name + ".");
    }
    // Names need to differ among siblings only, since the path tells the rest apart.
    _children.push_back(std::move(child));
    return *this;
}

void ScreenPart::WriteTo(const std::filesystem::path& file) const {
    std::ofstream stream(file, std::ios::binary);
    stream << Describe();
    // The flush brings out what is still buffered, so that a file that did not open and a write
    // that failed are both noticed here.
    if (!stream.flush()) throw IoException("Cannot write the screen " + file.string());
}

std::string ScreenPart::Describe(const std::string& path) const {
    std::string json = "{" + _members;
    if (!_components.empty()) {
        // Works on a copy without the last comma, so the part stays as it is and can be described
        // again.
        std::string components = _components.substr(0, _components.size() - 1);
        // Before the button, which may no longer react once it was tapped.
        if (_isButton && !_isSilent) components.insert(0, R"("ButtonSoundPlayBehaviour":{},)");
        // What is below the root needs no path to it.
        if (path.empty()) ReplaceAll(components, "@/", "");
        // Comes after the "@/" of the root: there "@/View" has to become "View", and "@" alone
        // ".". Below it, in "Card/Tabs", "@/New" becomes "Card/Tabs/New". This reaches every "@"
        // in the fields, even one in words to be shown.
        ReplaceAll(components, "@", path.empty() ? "." : path);
        json += R"("components":{)" + components + "},";
    }
    if (!_children.empty()) {
        json += R"("children":{)";
        for (const ScreenPart& child : _children) {
            const std::string below = path.empty() ? child._name : path + "/" + child._name;
            json += fmt::format(R"("{}":{},)", child._name, child.Describe(below));
        }
        // The comma after the last child becomes the brace that closes them.
        json.back() = '}';
        json += ",";
    }
    // A part with nothing in it has no comma here and ends as "{}".
    if (json.back() == ',') json.pop_back();
    return json + "}";
}

}
