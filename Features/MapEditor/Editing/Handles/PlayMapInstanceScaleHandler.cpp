/*
 * Changes a thing's scale while one of its handles is pulled. Each movement of the finger is cut
 * to the map's heights, turned into a change of scale and taken into _wanted; Stretch then sets a
 * clamped copy and shifts the thing to make up for growth about its pivot. The end of the drag
 * brings the position back inside the border before the base applies the transform, so that order
 * must stay.
 */
#include "Features/MapEditor/Editing/Handles/PlayMapInstanceScaleHandler.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/Transform.h"
#include "Features/MapEditor/Editing/Areas/PlayMapBorder.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorAssets.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"

namespace Nimb::Game {

namespace {

// The server takes no larger ones.
constexpr float largestScale = 100;

}

PlayMapInstanceEditHandler::HandleTemplates PlayMapInstanceScaleHandler::Originals() const {
    const PlayMapEditModePivotContainer& pivots = _services.Pivots;
    return {pivots.UpYAxisScaleTouchObject.Get(), pivots.RightXAxisScaleTouchObject.Get(),
            pivots.ForwardZAxisScaleTouchObject.Get()};
}

bool PlayMapInstanceScaleHandler::OnDragStarted(Vector2 position) {
    if (!PlayMapInstanceEditHandler::OnDragStarted(position)) return false;
    _wanted = Target().LocalScale();
    return true;
}

void PlayMapInstanceScaleHandler::OnDrag(Vector2 from, Vector2 to) {
    const float travel = LimitTravel(Travel(from, to));
    Vector3 extents = TargetInstance().RendererLocalBounds().Extents;
    const float size = ComponentOf(extents, Held()) * 2;
    if (size <= 0 || !std::isfinite(travel)) return;
    // Local bounds leave the scale out, so travel over size is a change of scale: a travel of 1
    // over a size of 2 adds 0.5.
    const float growth = travel / size;
    if (IsFixedScaleRatio) {
        // Growth becomes a share of the present scale: 0.5 at a scale of 2 is 0.25, so all sides
        // are multiplied by 1.25.
        Grow(growth / ComponentOf(_wanted, Held()));
    } else {
        ComponentOf(_wanted, Held()) += growth;
        Stretch(_wanted);
    }
    PlaceHandles();
    SetTouchObjectPosition(Held());
}

// What would lead above or below the map's heights does not count.
float PlayMapInstanceScaleHandler::LimitTravel(float travel) const {
    const Transform& handle = HandleOf(Held());
    const float slope = handle.Forward().y, height = handle.Position().y;
    if (std::abs(slope) < 0.0001f) return travel;
    const auto limit = [](float y) { return std::clamp(y, 0.0f, PlayMapBorder::Highest); };
    // From height 3 with slope 1, a travel of -5 would end at -2, which is cut to 0, so -3
    // remains.
    return (limit(height + slope * travel) - limit(height)) / slope;
}

void PlayMapInstanceScaleHandler::Grow(float share) {
    const Vector3 wanted = _wanted * (1 + share);
    const float smallest = std::min({wanted.x, wanted.y, wanted.z}), largest = std::max({wanted.x, wanted.y, wanted.z});
    // The whole step is refused, since clamping one side alone would break the ratio, and _wanted
    // keeps its last value.
    if (smallest <= _services.Pivots.MinScaleValue || largest > largestScale) return;
    _wanted = wanted;
    Stretch(wanted);
}

void PlayMapInstanceScaleHandler::Stretch(Vector3 scale) {
    Vector3 before = Target().LocalScale(), shift;
    for (const Type type : {Type::Up, Type::Right, Type::Forward}) {
        float& side = ComponentOf(scale, type);
        side = std::clamp(side, _services.Pivots.MinScaleValue, largestScale);
        const Vector3 direction = GetDirectionByType(type);
        const Bounds& bounds = TargetInstance().RendererLocalBounds();
        Vector3 center = bounds.Center, extents = bounds.Extents;
        // Taken after the clamp, so that the shift matches the scale that is really set.
        const float growth = side - ComponentOf(before, type);
        const bool isAgainstAxis = Dot(direction, GetDirectionOfAxis(type)) < 0;
        // The side away from the handle, as far as it would move.
        const float opposite = isAgainstAxis ? ComponentOf(center, type) + ComponentOf(extents, type)
                                             : ComponentOf(center, type) - ComponentOf(extents, type);
        // With center 0, extent 0.5 and a scale going from 1 to 3, the opposite side would move
        // from -0.5 to -1.5, so the thing shifts by 1 along its axis.
        shift -= GetDirectionOfAxis(type) * (opposite * growth);
    }
    Target().SetLocalScale(scale);
    Target().SetPosition(Target().Position() + shift);
}

void PlayMapInstanceScaleHandler::OnDragCompleted() {
    if (HasTarget()) Target().SetPosition(_services.Border.KeepInside(Target().Position()));
    PlayMapInstanceEditHandler::OnDragCompleted();
}

void PlayMapInstanceScaleHandler::InitInstance() {
    if (!HasTarget()) return;
    Target().SetLocalScale(Vector3::One);
    TargetInstance().ApplyTransform();
}

}
