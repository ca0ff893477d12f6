#include "Framework/Looks/Pointers/UITapOnlyHandleBehaviour.h"

#include <algorithm>

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Rendering/Camera.h"

#include "Framework/Looks/Pointers/ICustomTapHandlerChain.h"

namespace Nimb::Framework {

void UITapOnlyHandleBehaviour::OnAwake() {
    _raycaster = GetComponentInParent<GraphicRaycaster>();
    _canvasGroup = GetComponent<CanvasGroup>();
    _canvasGroup->BlocksRaycasts = false;
    _customTapHandlerChain->Add(*this, 0, [this](const Ray& ray) { return HandleTap(ray); });
}

void UITapOnlyHandleBehaviour::OnDestroy() { _customTapHandlerChain->Remove(*this); }

bool UITapOnlyHandleBehaviour::HandleTap(const Ray& ray) {
    const Vector3 screen = _worldCamera->WorldToScreenPoint(ray.GetPoint(_worldCamera->FarClipPlane));
    PointerEventData data;
    data.Position = {screen.x, screen.y};
    std::vector<RaycastResult> hits;
    _canvasGroup->BlocksRaycasts = true;
    _raycaster->Raycast(data.Position, hits);
    _canvasGroup->BlocksRaycasts = false;
    return std::ranges::any_of(hits, [&](const RaycastResult& hit) { return hit && TryClick(hit, data); });
}

bool UITapOnlyHandleBehaviour::TryClick(const RaycastResult& hit, PointerEventData& data) const {
    if (hit.Target->GetComponentInParent<UITapOnlyHandleBehaviour>() != this) return false;
    data.CurrentRaycast = hit;
    // What has no use for the tap still keeps it from the world.
    PointerEvents::Send(PointerEvents::FindTarget<IPointerClickHandler>(hit.Target.Get()),
                        &IPointerClickHandler::OnPointerClick, data);
    return true;
}

void UITapOnlyHandleBehaviour::Describe(ComponentRecord<UITapOnlyHandleBehaviour>& record) {
    using Self = UITapOnlyHandleBehaviour;
    record.Requires<CanvasGroup>();
    record.Injects<&Self::_worldCamera, &Self::_customTapHandlerChain>();
}

namespace {
const RegisterComponent<UITapOnlyHandleBehaviour> registeredUITapOnlyHandleBehaviour;
}

}
