#include "Framework/System/Gates/LoadingIndicator.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Framework {

namespace {

constexpr int dotCount = 8;

// Each dot is a little more solid than the one before, so that the wheel seems to pull a tail.
void AddDot(Transform& wheel, int index) {
    constexpr float radius = 44, size = 18;
    const float share = static_cast<float>(index) / dotCount;
    const float angle = -2 * std::numbers::pi_v<float> * share;
    Color color = Theme::Current().PrimaryText;
    color.a = 0.15f + 0.85f * share;
    RectTransform& dot = Controls::AddImage("Dot", wheel, color).Rectangle();
    dot.SetAnchorMin({0.5f, 0.5f});
    dot.SetAnchorMax({0.5f, 0.5f});
    dot.SetSizeDelta({size, size});
    dot.SetAnchoredPosition({radius * std::sin(-angle), radius * std::cos(angle)});
}

}

SceneObject& LoadingIndicator::Create() {
    auto& canvas = SceneObject::Create<Canvas>("LoadingIndicator");
    SceneObject& root = canvas.Owner();
    root.Layer = InterfaceLayer;
    // In front of all screens, behind a change of the scene.
    canvas.SortingOrder = 900;
    root.AddComponent<CanvasScaler>();
    root.AddComponent<GraphicRaycaster>();
    root.AddComponent<CanvasGroup>();
    Controls::AddShade("Shade", root.GetTransform());
    RectTransform& wheel = Controls::AddRectangle("Wheel", root.GetTransform());
    for (int i = 0; i < dotCount; ++i) AddDot(wheel, i);
    root.AddComponent<LoadingIndicator>()._wheel = wheel;
    return root;
}

void LoadingIndicator::OnEnable() {
    _shownSince = Time::UnscaledNow();
    if (auto* group = GetComponent<CanvasGroup>()) group->Alpha = 0;
}

void LoadingIndicator::OnUpdate() {
    constexpr double delay = 0.5, fade = 0.2;
    const double progress = (Time::UnscaledNow() - _shownSince - delay) / fade;
    GetComponent<CanvasGroup>()->Alpha = static_cast<float>(std::clamp(progress, 0.0, 1.0));
    // In steps from dot to dot, also while the game stands still.
    constexpr double stepsPerSecond = 10;
    const auto step = static_cast<int>(std::fmod(Time::UnscaledNow() * stepsPerSecond, dotCount));
    _wheel->SetLocalEulerAngles({0, 0, -360.0f / dotCount * static_cast<float>(step)});
}

void LoadingIndicator::Describe(ComponentRecord<LoadingIndicator>& record) {
    record.Fields<&LoadingIndicator::_wheel>();
}

}
