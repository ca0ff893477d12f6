#pragma once

#include <optional>

#include "Base/Geometry/CameraState.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Makes the camera of the world that of a map for as long as this is there. The map shows what it sees.
class VillageMapRenderBehaviour : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<VillageMapRenderBehaviour>& record);

private:
    // Null is the screen.
    void SetCameraTarget(RenderTexture* target);
    void UpdateTexture();
    Subscription DrawPlainly() const;
    Subscription HideInteractionObjects() const;

    Handle<RawImage> _villageMapImage;
    Named<Camera, "WorldCamera"> _worldCamera;
    // The same, which may go first when the scene ends.
    Handle<Camera> _camera;
    MapLook* _look = nullptr;
    // Nobody walks in the editor of play maps.
    Optional<PipoCharacterProvider> _character;
    Container* _container = nullptr;

    Owned<RenderTexture> _targetTexture;
    Handle<PipoControlCameraController> _pipoCameraController;
    std::optional<CameraState> _pipoCameraState;
    Subscriptions _changes;
};

}
