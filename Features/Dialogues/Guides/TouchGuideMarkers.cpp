/*
 * Builds what a touch guide shows and carries a tap on it to the target. LoadAsync fetches the two
 * templates, Instantiate puts background and guide under a new holder, and Place ties the guide to
 * a spot in the world, to a pin above it or to a part of the interface. Taps are written to the
 * shared LastTap, from which IsDone and IsTapped read. InvokeTarget is a separate step for the
 * caller, and acts by what the payload holds.
 */
#include "Features/Dialogues/Guides/TouchGuideMarkers.h"

#include "Base/Scenes/Following.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Input/Keyboard.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Widgets/WorldAnchored/Following.h"
#include "Game/Openers/Buildings.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Camera/Tweens/CameraArmTweens.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Game {

namespace {

// In seconds.
constexpr float cameraWay = 1;

const RegisterComponent<UITouchGuideTargetTag> registeredUITouchGuideTargetTag;

// False when nothing in it can be tapped.
bool HearTaps(const SceneObject& part, const TouchGuideMarker& marker, TouchGuideMarker::Tap tap) {
    auto* button = part.GetComponentInChildren<Button>(Inactive::Included);
    // The listener holds LastTap and not the marker, which Instantiate returns by value. A
    // reference to the marker could dangle, while its copies all share the same Tap.
    if (button) button->OnClick.AddListener([last = marker.LastTap, tap] { *last = tap; });
    return button != nullptr;
}

// Cells of lists have no button, and are clicked themselves.
void Click(SceneObject& target) {
    // Lists keep a hidden original before the cells that players see.
    auto* button = target.GetComponentInChildren<Button>();
    if (!button) button = target.GetComponentInChildren<Button>(Inactive::Included);
    if (button) return button->Click();
    PointerEventData click;
    // Tells a handler found on a parent which object is meant.
    click.CurrentRaycast.Target = target;
    if (auto* clicked = target.GetComponentInParent<IPointerClickHandler>()) clicked->OnPointerClick(click);
}

}

bool TouchGuideMarker::IsDone() const {
    // A marker in the world has no Following, so an inactive source does not end it. A background
    // without a button leaves CanBeLeft false, and Escape then does not count here.
    return *LastTap != Tap::None || !Guide || (Following && Following->IsSourceInactive()) ||
           (CanBeLeft && Keyboard::WentDown(Key::Escape));
}

Task<TouchGuideTemplates> TouchGuideMarkers::LoadAsync(TouchGuideInfo info) {
    const auto guide = AssetCatalog::Instance().LoadAsync<SceneObject>(info.Template);
    const auto background = AssetCatalog::Instance().LoadAsync<SceneObject>(info.BackgroundTemplate);
    // Both loads were started before either is awaited, so they can run side by side.
    co_return TouchGuideTemplates{co_await guide, co_await background};
}

TouchGuideMarker TouchGuideMarkers::Instantiate(const TouchGuideInfo& info, const TouchGuideTemplates& templates,
                                                const TouchGuideTarget& target) const {
    TouchGuideMarker marker;
    auto& holder = SceneObject::Create<RectTransform>("TouchGuide:" + info.Key, &_root);
    holder.Expand();
    marker.Holder = holder.Owner();
    SceneObject& background = Templates::Instantiate(*templates.Background, &holder);
    background.GetRectTransform().Expand();
    marker.CanBeLeft = HearTaps(background, marker, TouchGuideMarker::Tap::Background);
    marker.Guide = Templates::Instantiate(*templates.Guide, &holder, _container);
    marker.Guide->GetRectTransform().SetSize(
        {static_cast<float>(info.GuideSize.x), static_cast<float>(info.GuideSize.y)});
    HearTaps(*marker.Guide, marker, TouchGuideMarker::Tap::Guide);
    Place(marker, target);
    return marker;
}

void TouchGuideMarkers::Place(TouchGuideMarker& marker, const TouchGuideTarget& target) const {
    const XZ ground = FMeter2::Round(target.Position);
    if (target.Layer == TouchGuideTargetLayer::World) {
        Framework::UIFollowWorldPositionBehaviour::AddComponentTo(_container, *marker.Guide, target.Position);
        // Not waited for, so the marker may be on the screen while the camera is still on its way.
        _cameraArmTweenHelper.TweenAsync(ground, cameraWay);
        return;
    }
    // Targets of the two remaining layers must carry a scene object, as std::get throws for any
    // other payload.
    SceneObject& pointed = *std::get<Handle<SceneObject>>(target.Payload);
    if (target.Layer == TouchGuideTargetLayer::WorldUI) {
        // Pins shrink as the camera leaves, and an offset would not.
        const auto* button = pointed.GetComponentInChildren<Button>();
        Framework::UIFollowWorldTransformBehaviour::AddComponentTo(
            _container, *marker.Guide, button ? button->GetTransform() : pointed.GetTransform(), target.Offset);
        if (!target.IsNearby) _cameraArmTweenHelper.TweenWithPreferredDistanceAsync(ground, cameraWay);
        return;
    }
    marker.Guide->GetTransform().SetPosition(target.Position);
    marker.Following = marker.Guide->AddComponent<FollowTransform>();
    // IsDone asks about this source, so the guide ends once the part it points at is inactive.
    marker.Following->SetSource(&pointed.GetTransform(), target.Offset);
    pointed.GetOrAddComponent<UITouchGuideTargetTag>();
}

void TouchGuideMarkers::InvokeTarget(const TouchGuideTarget& target) const {
    if (const auto* object = std::get_if<Handle<SceneObject>>(&target.Payload)) {
        // The object may have gone since the marker was made, and then there is nothing to click.
        if (*object) Click(**object);
    } else if (const auto* building = std::get_if<std::shared_ptr<SegmentRecord>>(&target.Payload)) {
        _taps.Buildings.RouteAsync((*building)->Guid);
    } else {
        const auto site = std::get<VillageSiteIndex>(target.Payload);
        _taps.Sites.Invoke({{}, 0, RaycastTargetComponent::CreateSite2D(site)});
    }
}

}
