/*
 * Lays the buttons around the held building so that they clear it and stay within _area. OnAwake
 * notes where each button is at home. While a building is connected and not dragged, each late
 * update measures the ground it covers, moves the buttons out or in by the difference to
 * _usualGround, and then shifts them together to fit. It starts from home each time, so the shifts
 * don't add up.
 */
#include "Features/VillageEdit/Editing/Held/SegmentEditButtonPlaces.h"

#include <algorithm>

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/Rect.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Records/ValueForms.h"
#include "Features/VillageEdit/Editing/Held/EditingSegmentController.h"
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"

namespace Nimb::Game {

void SegmentEditButtonPlaces::OnAwake() {
    for (int i = 0; i < GetTransform().ChildCount(); ++i) {
        // Children without a rectangle are left out, as are those within 10 units of the middle.
        auto* rectangle = dynamic_cast<RectTransform*>(&GetTransform().GetChild(i));
        // What lies in the middle stays there.
        if (rectangle && rectangle->AnchoredPosition().Length() > 10) {
            _buttons.push_back({*rectangle, rectangle->AnchoredPosition()});
        }
    }
}

// Gives half the width and half the height of the ground as seen on screen. All four corners are
// projected, because under a turned camera each of them can be the outermost.
Vector2 SegmentEditButtonPlaces::MeasureGround() const {
    const FChunkRect ground = _controller->CalculateAABB();
    const Vector3 min = ground.Min.ToUnit3F(), max = ground.Max().ToUnit3F();
    const auto place = [&](float x, float z) {
        const Vector2 seen = _cameraTranslator->WorldPositionToUIPosition({x, 0, z});
        const Vector3 local = GetTransform().InverseTransformPoint({seen.x, seen.y, 0});
        return Vector2{local.x, local.y};
    };
    const Vector2 corners[] = {place(min.x, min.z), place(max.x, min.z), place(min.x, max.z), place(max.x, max.z)};
    const auto [left, right] = std::ranges::minmax(corners, {}, &Vector2::x);
    const auto [low, high] = std::ranges::minmax(corners, {}, &Vector2::y);
    return {(right.x - left.x) / 2, (high.y - low.y) / 2};
}

Vector2 SegmentEditButtonPlaces::FindWayInside(const std::vector<Vector2>& places) const {
    const Vector3 middle = _area->InverseTransformPoint(GetTransform().Position());
    // The edges of the area as seen from this object's middle, like the places.
    const Vector2 begin = _area->GetRect().Min() - Vector2{middle.x, middle.y}, end = begin + _area->Size();
    const auto find = [&](float Vector2::* axis) {
        float before = 0, behind = 0;
        for (std::size_t i = 0; i < _buttons.size(); ++i) {
            const float half = _buttons[i].Rectangle->Size().*axis / 2;
            // Finds how far the worst button sticks out: with the edge at -500, a button at -480
            // and 80 wide gives -500 + 480 + 40 = 20, so all move by 20.
            before = std::max(before, begin.*axis - places[i].*axis + half);
            behind = std::max(behind, places[i].*axis + half - end.*axis);
        }
        // Around a building that is larger than the screen they stay where they are.
        return before > 0 && behind > 0 ? 0 : before - behind;
    };
    return {find(&Vector2::x), find(&Vector2::y)};
}

void SegmentEditButtonPlaces::OnLateUpdate() {
    // The handle must not slip away from the finger.
    if (!_widget->ConnectedTransform() || _widget->IsDragging()) return;
    const Vector2 ground = MeasureGround();
    // The ground was measured in halves.
    if (_grip) _grip->SetSizeDelta(ground * 2);
    // Around small ones they come closer, as far as they leave each other room.
    const Vector2 more{std::max(-60.0f, ground.x - _usualGround.x), std::max(0.0f, ground.y - _usualGround.y)};
    // A button within 1 unit of an axis stays on it: home (0, 120) with more (30, 20) goes to (0,
    // 140).
    const auto outwards = [](float way, float home) { return home > 1 ? way : home < -1 ? -way : 0; };
    std::vector<Vector2> places;
    for (const auto& [rectangle, home] : _buttons) {
        places.push_back(home + Vector2{outwards(more.x, home.x), outwards(more.y, home.y)});
    }
    const Vector2 inside = FindWayInside(places);
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        _buttons[i].Rectangle->SetAnchoredPosition(places[i] + inside);
    }
}

void SegmentEditButtonPlaces::Describe(ComponentRecord<SegmentEditButtonPlaces>& record) {
    using Self = SegmentEditButtonPlaces;
    record.Fields<&Self::_widget, &Self::_controller, &Self::_grip, &Self::_area, &Self::_usualGround>();
    record.Injects<&Self::_cameraTranslator>();
}

namespace {
const RegisterComponent<SegmentEditButtonPlaces> registeredSegmentEditButtonPlaces;
}

}
