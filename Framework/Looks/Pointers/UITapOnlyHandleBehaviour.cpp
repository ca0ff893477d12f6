/*
 * Delivers taps to parts of the interface that let other touches pass. At rest the canvas group
 * blocks no raycasts, so a press goes through to what lies behind. A tap comes back as a ray
 * through the handler chain; it is turned into a point on the screen, blocking is switched on just
 * for the raycasts, and the target gets down, up and click if this component is the frontmost of
 * its kind there.
 */
#include "Framework/Looks/Pointers/UITapOnlyHandleBehaviour.h"

#include <algorithm>

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Rendering/Camera.h"

#include "Framework/Looks/Pointers/ICustomTapHandlerChain.h"

namespace Nimb::Framework {

namespace {

// Holds pointers without owning them: OnEnable adds each one and OnDisable erases it, so none
// stays behind after its component is disabled.
std::vector<UITapOnlyHandleBehaviour*>& EnabledHandles() {
    static std::vector<UITapOnlyHandleBehaviour*> handles;
    return handles;
}

const UITapOnlyHandleBehaviour* OwnerOf(const RaycastResult& hit) {
    return hit ? hit.Target->GetComponentInParent<UITapOnlyHandleBehaviour>() : nullptr;
}

void SetAllBlocking(bool areBlocking) {
    for (const auto* handle : EnabledHandles()) handle->GetComponent<CanvasGroup>()->BlocksRaycasts = areBlocking;
}

// Of all that takes only taps. Empty when there is nothing.
RaycastResult FindFrontmost(Vector2 position) {
    // All of them have to block at the same time, or one in front of another would not be found.
    // Leaving them blocking would stop ordinary touches from passing through.
    SetAllBlocking(true);
    const std::vector<RaycastResult> hits = Raycaster::RaycastAll(position);
    SetAllBlocking(false);
    const auto found = std::ranges::find_if(hits, &OwnerOf);
    return found == hits.end() ? RaycastResult() : *found;
}

}

void UITapOnlyHandleBehaviour::OnAwake() {
    _raycaster = GetComponentInParent<GraphicRaycaster>();
    _canvasGroup = GetComponent<CanvasGroup>();
    _canvasGroup->BlocksRaycasts = false;
    _customTapHandlerChain->Add(*this, 0, [this](const Ray& ray) { return HandleTap(ray); });
}

void UITapOnlyHandleBehaviour::OnDestroy() { _customTapHandlerChain->Remove(*this); }

void UITapOnlyHandleBehaviour::OnEnable() { EnabledHandles().push_back(this); }
void UITapOnlyHandleBehaviour::OnDisable() { std::erase(EnabledHandles(), this); }

bool UITapOnlyHandleBehaviour::HandleTap(const Ray& ray) {
    // The chain keeps its entry from OnAwake to OnDestroy, so calls also come while the component
    // is disabled.
    if (!IsActiveAndEnabled()) return false;
    // For a ray that starts at the camera, all its points lie at the same place on the screen, so
    // the distance does not change the result.
    const Vector3 screen = _worldCamera->WorldToScreenPoint(ray.GetPoint(_worldCamera->FarClipPlane));
    PointerEventData data;
    data.Position = {screen.x, screen.y};
    // Asks only its own raycaster first, so the search through all of them is made only when this
    // one is hit.
    if (!IsHit(data.Position)) return false;
    data.CurrentRaycast = data.PressRaycast = FindFrontmost(data.Position);
    if (OwnerOf(data.CurrentRaycast) != this) return false;
    // What has no use for the tap still keeps it from the world. Some let go of the press at once, and get no click.
    const Handle<SceneObject>& target = data.PressTarget =
        PointerEvents::FindTarget<IPointerClickHandler>(data.CurrentRaycast.Target.Get());
    PointerEvents::Send(target.Get(), &IPointerDownHandler::OnPointerDown, data);
    PointerEvents::Send(target.Get(), &IPointerUpHandler::OnPointerUp, data);
    PointerEvents::Send(target.Get(), &IPointerClickHandler::OnPointerClick, data);
    return true;
}

bool UITapOnlyHandleBehaviour::IsHit(Vector2 position) const {
    std::vector<RaycastResult> hits;
    _canvasGroup->BlocksRaycasts = true;
    _raycaster->Raycast(position, hits);
    _canvasGroup->BlocksRaycasts = false;
    return std::ranges::any_of(hits, [this](const RaycastResult& hit) { return OwnerOf(hit) == this; });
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
