/*
 * Turns screen gestures into chunks for the current handler. A pan that starts on an editable
 * chunk becomes a stroke: StartDrag opens a history group and holds the camera still, Drag passes
 * on the chunks crossed, and EndDrag undoes both and reports the last chunk. _prevDrag has a value
 * just during a stroke, so for other pans Drag and EndDrag return at once and the camera keeps
 * moving.
 */
#include "Features/VillageEdit/Tiles/TileEditModeGestureListener.h"

#include <algorithm>

#include "Base/Geometry/LineRasterizer.h"
#include "Base/Scenes/GroundPoints.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "World/Camera/Input/FrameBufferManager.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Taps/GestureProvider.h"
#include "World/Taps/TapEventMasks.h"

namespace Nimb::Game {

namespace {

Vector2 CenterOf(const CChunk2& chunk) {
    const Vector2Int corner = chunk.Untype();
    // The middle of the square, so that the line does not run along its edges: {2, 3} gives 2.5
    // and 3.5.
    return {static_cast<float>(corner.x) + 0.5f, static_cast<float>(corner.y) + 0.5f};
}

std::vector<CChunk2> LineBetween(const CChunk2& from, const CChunk2& to) {
    std::vector<Vector2Int> squares;
    LineRasterizer::Rasterize(CenterOf(from), CenterOf(to), squares);
    std::vector<CChunk2> line;
    for (const Vector2Int square : squares) line.emplace_back(square);
    // The squares may come in either direction, but handlers rely on the last one being below the
    // finger.
    if (line.front() != from) std::ranges::reverse(line);
    return line;
}

}

void TileEditModeGestureListener::SetHandler(ITileEditGestureHandler& handler) {
    // Ends a stroke of the former handler and drops its subscriptions, so that no gesture is heard
    // twice.
    UnsetHandler();
    _handler = &handler;
    _tapIgnoreFlag.Set(this);
    _hooks += _gestures.TapGesture->Tapped.Subscribe([this](Vector2 position) {
        if (const auto chunk = GetChunkFromScreenPosition(position)) _handler->OnTap(*chunk);
    });
    _hooks += _gestures.PanGesture->TransformStarted.Subscribe([this] { StartDrag(); });
    _hooks += _gestures.PanGesture->Transformed.Subscribe([this] { Drag(); });
    _hooks += _gestures.PanGesture->TransformCompleted.Subscribe([this] { EndDrag(); });
}

void TileEditModeGestureListener::UnsetHandler() {
    if (!_handler) return;
    // Has to come first, as it still calls the handler. The subscriptions go before the pointer is
    // cleared, because their callbacks use it unchecked.
    EndDrag();
    _hooks.Dispose();
    _tapIgnoreFlag.Unset(this);
    _handler = nullptr;
}

std::optional<CChunk2> TileEditModeGestureListener::GetChunkFromScreenPosition(Vector2 position) const {
    const auto point = ScreenPointToGroundPoint(*_camera, position);
    if (!point) return std::nullopt;
    // The chunk is counted from the cell's lower corner, like those in the tile maps.
    return CChunk2(FMeter2::Floor(Vector3(point->X, 0, point->Z)).FloorToChunk() - _cell.Min());
}

void TileEditModeGestureListener::StartDrag() {
    // Where the finger went down, not where it is now, so that the way it made before the pan was
    // recognized is painted, too.
    const auto chunk = GetChunkFromScreenPosition(_gestures.PanGesture->PressScreenPosition());
    if (!chunk || !_handler->IsEditableChunk(*chunk)) return;
    // Opened before the first Drag, so that all the painting of the stroke falls into one group.
    _editHistory.StartGroupCommand();
    _prevDrag = chunk;
    _stillCamera = _cameraSystem.TakeGesturePostprocessor([](GestureFrameBuffer& gestures) { gestures.Pan.reset(); });
    // A quick stroke is over before it is heard of again.
    Drag();
}

void TileEditModeGestureListener::Drag() {
    if (!_prevDrag) return;
    // A second finger means the camera.
    if (_gestures.PanGesture->ActivePointers().size() > 1) return EndDrag();
    const auto chunk = GetChunkFromScreenPosition(_gestures.PanGesture->ScreenPosition());
    // _prevDrag stays as it is, so when the finger is back on the ground, the line bridges the
    // gap.
    if (!chunk) return;
    _handler->OnDrag(LineBetween(*_prevDrag, *chunk));
    _prevDrag = chunk;
}

void TileEditModeGestureListener::EndDrag() {
    if (!_prevDrag) return;
    _stillCamera.Dispose();
    // The frame still holds the last way of the finger.
    _cameraSystem.FrameBufferManager->Gesture.Pan.reset();
    _editHistory.EndGroupCommand();
    // _prevDrag is emptied before the handler is called, so if that leads back here, the second
    // call returns at once.
    _handler->OnDragCompleted(*std::exchange(_prevDrag, std::nullopt));
}

}
