/*
 * Drags a thing along the axis of the held handle. The start of a drag copies the thing's position
 * into _wanted, and each later movement adds to that unclamped sum before the thing is put at the
 * clamped place.
 */
#include "Features/MapEditor/Editing/Handles/PlayMapDirectionMoveHandler.h"

#include <algorithm>

#include "Engine/Objects/Transform.h"
#include "Features/MapEditor/Editing/Areas/PlayMapBorder.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorAssets.h"

namespace Nimb::Game {

PlayMapInstanceEditHandler::HandleTemplates PlayMapDirectionMoveHandler::Originals() const {
    const PlayMapEditModePivotContainer& pivots = _services.Pivots;
    return {pivots.UpYAxisMoveTouchObject.Get(), pivots.RightXAxisMoveTouchObject.Get(),
            pivots.ForwardZAxisMoveTouchObject.Get()};
}

bool PlayMapDirectionMoveHandler::OnDragStarted(Vector2 position) {
    if (!PlayMapInstanceEditHandler::OnDragStarted(position)) return false;
    _wanted = Target().Position();
    return true;
}

void PlayMapDirectionMoveHandler::OnDrag(Vector2 from, Vector2 to) {
    _wanted += HandleOf(Held()).Forward() * Travel(from, to);
    Vector3 place = _services.Border.KeepInside(_wanted);
    place.y = std::min(place.y, PlayMapBorder::Highest);
    Target().SetPosition(place);
    PlaceHandles();
    // PlaceHandles passes over the held handle, so it is moved here to keep up with the thing.
    SetTouchObjectPosition(Held());
}

}
