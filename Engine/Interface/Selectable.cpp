/*
 * Keeps a graphic's tint in step with the state of a control: pointer events set flags, and
 * updates fade the tint towards the colour these call for.
 */
#include "Engine/Interface/Selectable.h"

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

bool Selectable::IsInteractable() const { return Interactable && CanvasGroup::IsInteractable(Owner()); }

Color Selectable::WantedTint() const {
    const Theme& theme = Theme::Current();
    // Disabled outranks pressed, and pressed outranks hovered.
    if (!IsInteractable()) return theme.DisabledTint;
    if (_isPressed) return theme.PressTint;
    return _isHovered ? theme.HoverTint : Color::White;
}

void Selectable::OnEnable() {
    if (TargetGraphic) TargetGraphic->Tint = WantedTint();
}

void Selectable::OnUpdate() {
    if (!TargetGraphic) return;
    Color& tint = TargetGraphic->Tint;
    // A share of what is left, so the fade slows towards its end: a frame of 0.02 with a FadeTime
    // of 0.1 covers a fifth.
    const float weight = Time::UnscaledDelta() / Theme::Current().FadeTime;
    tint = Lerp(tint, WantedTint(), weight);
}

void Selectable::OnDisable() {
    // Forgotten here, so that a control enabled again does not start out pressed or hovered.
    _isHovered = _isPressed = false;
    if (TargetGraphic) TargetGraphic->Tint = Color::White;
}

void Selectable::Describe(ComponentRecord<Selectable>& record) {
    using Self = Selectable;
    record.Requires<RectTransform>();
    record.Fields<&Self::Interactable, &Self::TargetGraphic>();
}

}
