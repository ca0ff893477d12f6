/*
 * Lists what a finger could press at this moment, for tests that play by themselves. FindChoices
 * goes through the root canvases, picks the camera for each and turns its usable buttons and touch
 * areas into Choice values with a kind, a name and a point on the screen. It does not ask whether
 * that point can be reached; IsOnScreen and the slower IsInFront answer this for a single choice.
 * A Choice merely points to its button and does not keep it alive.
 */
#include "Server/Tests/Choices.h"

#include "Engine/Input/Raycaster.h"
#include "Engine/Interface/InputField.h"
#include "Server/Tests/HastyPlayer.h"

namespace Nimb::Server {

namespace {

// What floats over the world has none of its own, and what lies on the screen needs none.
const Camera* CameraOf(const Canvas& canvas) {
    if (canvas.RenderMode == CanvasRenderMode::ScreenSpaceOverlay) return nullptr;
    const Camera* own = canvas.WorldCamera();
    return own ? own : Services().TryResolve<Camera>("PinCamera");
}

constexpr const char* digits = "0123456789";

// Climbs at most five levels and puts each name in front. Names are cut at their first digit, so
// Row3 and Row12 both become "Row/" and count as one kind.
std::string PathOf(const Component& button) {
    constexpr int levels = 5;
    std::string path;
    const Transform* at = &button.GetTransform();
    for (int level = 0; at && level < levels; ++level, at = at->Parent()) {
        const std::string& name = at->Owner().Name;
        path = name.substr(0, name.find_first_of(digits)) + "/" + path;
    }
    return path;
}

// Enough to tell one button of a list from the next.
std::string WordsOn(const Component& button) {
    // They hold what he has typed.
    if (dynamic_cast<const InputField*>(&button)) return "";
    constexpr std::size_t longest = 40;
    std::string words;
    // A text is added whole as long as fewer than 40 characters are there, so the result may be
    // longer than that.
    for (const UIText* text : button.Owner().GetComponentsInChildren<UIText>()) {
        if (words.size() < longest) words += text->Text + " ";
    }
    // Without digits a counter or a countdown does not give the button a new name each time.
    std::erase_if(words, [](char c) { return c == '\n' || std::strchr(digits, c); });
    return words;
}

Vector2 PlaceOf(const Component& button, const Camera* camera) {
    // The center is in the button's own coordinates and has to go through the world first. Without
    // a camera, world coordinates are taken as those of the screen.
    const Vector2 center = button.Owner().GetRectTransform().GetRect().Center();
    const Vector3 world = button.GetTransform().TransformPoint({center.x, center.y, 0});
    const Vector3 point = camera ? camera->WorldToScreenPoint(world) : world;
    return {point.x, point.y};
}

// Some places take fingers themselves, such as faces to choose from and sticks.
bool IsControl(const TouchArea& place) {
    // A touch area within a Selectable is left out, because FindChoices lists the Selectable
    // already.
    return place.GetComponentInParent<IPointerDownHandler>() && !place.GetComponentInParent<Selectable>();
}

Choice Describe(const Component& button, const Camera* camera) {
    const std::string kind = PathOf(button);
    return {kind, kind + WordsOn(button), PlaceOf(button, camera), &button};
}

}

bool Choice::IsOnScreen() const {
    const Vector2Int screen = GraphicsDevice::Current().ScreenSize();
    return Place.x >= 1 && Place.y >= 1 && Place.x <= screen.x - 1 && Place.y <= screen.y - 1;
}

bool Choice::IsInFront() const {
    if (!IsOnScreen()) return false;
    // The first hit is taken as the one in front.
    const auto hits = Raycaster::RaycastAll(Place);
    if (hits.empty() || !hits.front()) return false;
    // A finger often meets a picture or text that lies within the button, so its parents are
    // searched as well. If something foreign is in front, the climb ends at null and the answer is
    // false.
    const Transform* at = &hits.front().Target->GetTransform();
    while (at && at != &Button->GetTransform()) at = at->Parent();
    return at;
}

std::vector<Choice> FindChoices() {
    std::vector<Choice> choices;
    for (const Canvas* canvas : Canvas::Roots()) {
        const Camera* camera = CameraOf(*canvas);
        for (const Selectable* button : canvas->Owner().GetComponentsInChildren<Selectable>()) {
            if (button->IsInteractable()) choices.push_back(Describe(*button, camera));
        }
        for (const TouchArea* place : canvas->Owner().GetComponentsInChildren<TouchArea>()) {
            if (IsControl(*place)) choices.push_back(Describe(*place, camera));
        }
    }
    return choices;
}

}
