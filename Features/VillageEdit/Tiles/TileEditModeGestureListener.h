#pragma once

#include <optional>
#include <span>

#include "Base/Geometry/Cell.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Fwd.h"
#include "World/Camera/Fwd.h"
#include "World/Taps/Fwd.h"

namespace Nimb::Game {

struct ITileEditGestureHandler {
    virtual ~ITileEditGestureHandler() = default;
    // Whether a stroke can begin there. Otherwise the drag moves the camera.
    virtual bool IsEditableChunk(const CChunk2& chunk) const = 0;
    // All that the finger has passed since the last time, without gaps. The last one is below it.
    virtual void OnDrag(std::span<const CChunk2> chunks) = 0;
    virtual void OnDragCompleted(const CChunk2& chunk) = 0;
    virtual void OnTap(const CChunk2& chunk) = 0;
};

// Turns taps and drags on the ground into strokes of a brush. Each is one step of the history.
class TileEditModeGestureListener : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    TileEditModeGestureListener(Named<Camera, "WorldCamera"> camera, GestureProvider& gestures,
                                CameraSystem& cameraSystem, TapEventIgnoreFlag& tapIgnoreFlag, EditHistory& editHistory,
                                const FCell2& cell)
        : _camera(camera),
          _gestures(gestures),
          _cameraSystem(cameraSystem),
          _tapIgnoreFlag(tapIgnoreFlag),
          _editHistory(editHistory),
          _cell(cell) {}

    // From then on, taps do not reach what else is in the world.
    void SetHandler(ITileEditGestureHandler& handler);
    // Also ends a stroke.
    void UnsetHandler();
    void Dispose() override { UnsetHandler(); }

private:
    void StartDrag();
    void Drag();
    void EndDrag();
    // Nothing above the horizon.
    std::optional<CChunk2> GetChunkFromScreenPosition(Vector2 position) const;

    const Named<Camera, "WorldCamera"> _camera;
    GestureProvider& _gestures;
    CameraSystem& _cameraSystem;
    TapEventIgnoreFlag& _tapIgnoreFlag;
    EditHistory& _editHistory;
    const FCell2& _cell;
    ITileEditGestureHandler* _handler = nullptr;
    // Only in a stroke.
    std::optional<CChunk2> _prevDrag;
    Subscription _stillCamera;
    Subscriptions _hooks;
};

}
