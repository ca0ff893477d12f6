#pragma once

#include "Base/Geometry/XZ.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Framework {
struct IFeatureLock;
}

namespace Nimb::Game {

class KeepCameraPositionOnUICameraZone;

// The buttons around the building in the player's hand. They stay over it, but for a drag, when it follows them.
class UISegmentEditWidget : public Component {
public:
    // In every frame of a drag, with the place on the ground that is wanted.
    Event<Transform&, const XZ&> DoUpdatePosition;
    Event<Transform&, bool> DoRotate;
    Event<> DoArchive;
    // A tap on the building itself, which lies behind its own handle. For the world.
    Event<const Ray&> OnTap;

    void ConnectTransform(Transform& transform);
    // Null when it followed none.
    Transform* DisconnectTransform();
    Transform* ConnectedTransform() const { return _connected.Get(); }
    void SyncPositionWithConnectTransform();
    bool IsDragging() const { return _isDragging; }

    // Only shows once players have a storage.
    void SetActiveArchiveAttractionButton(bool value);

    void HandleBeginDrag();
    void HandleOnDrag(const PointerEventData& data);
    void HandleEndDrag();
    void HandleOnClickRotateCW() { Rotate(false); }
    void HandleOnClickRotateCCW() { Rotate(true); }
    void HandleOnClickArchiveButton() { DoArchive(); }

    void OnAwake() override;
    void OnLateUpdate() override;
    void OnDisable() override { HandleEndDrag(); }
    static void Describe(ComponentRecord<UISegmentEditWidget>& record);

private:
    void Rotate(bool ccw);
    void MoveBy(Vector2 way);
    // Takes the building to where the widget is.
    void DragAlong();

    // Lies over the middle of the building.
    Handle<Transform> _syncPoint;
    Handle<SceneObject> _archiveButtonRoot;
    Handle<KeepCameraPositionOnUICameraZone> _keepCameraPosition;
    const Framework::IFeatureLock* _featureLock = nullptr;
    const CameraTranslator* _cameraTranslator = nullptr;
    bool _isDragging = false;
    Handle<Transform> _connected;
};

}
