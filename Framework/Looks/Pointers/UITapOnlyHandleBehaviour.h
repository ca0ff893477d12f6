#pragma once

#include "Engine/Core/Shapes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Input/PointerEventData.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Lets all touches through to the world but taps, which come back from there.
class UITapOnlyHandleBehaviour : public Component {
public:
    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UITapOnlyHandleBehaviour>& record);

private:
    // Whether the tap hit anything of this, and nothing of others in front of it.
    bool HandleTap(const Ray& ray);
    bool IsHit(Vector2 position) const;

    Named<Camera, "WorldCamera"> _worldCamera;
    ICustomTapHandlerChain* _customTapHandlerChain = nullptr;
    Handle<GraphicRaycaster> _raycaster;
    Handle<CanvasGroup> _canvasGroup;
};

}
