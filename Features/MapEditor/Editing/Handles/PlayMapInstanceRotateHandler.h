#pragma once

#include "Features/MapEditor/Editing/Handles/PlayMapInstanceEditHandler.h"

namespace Nimb::Game {

// Turns a thing: by the ring that lies around it about its own axis, by the other one or the thing itself any way.
class PlayMapInstanceRotateHandler : public PlayMapInstanceEditHandler {
public:
    using PlayMapInstanceEditHandler::PlayMapInstanceEditHandler;

    // By eighths of a circle.
    bool IsFixedRotateAngle = false;

    void UnSelectInstance() override;
    bool OnDragStarted(Vector2 position) override;
    void OnDrag(Vector2 from, Vector2 to) override;
    void OnDragCompleted() override;
    void InitInstance() override;

private:
    enum class Ring { None, Fixed, Free };

    void CreateTouchObjects() override;
    void DestroyObjects() override;
    void PlaceHandles() override;

    Ring FindRing(Vector2 position) const;
    void TurnAboutAxis(Vector2 from, Vector2 to);
    void TurnFreely(Vector2 to);

    Handle<SceneObject> _fixedRing, _freeRing;
    Ring _heldRing = Ring::None;
    Vector2 _startPoint;
    Vector3 _startDirection;
    Quaternion _startRotation;
    // Degrees that do not make a whole step yet.
    float _angleDelta = 0;
};

}
