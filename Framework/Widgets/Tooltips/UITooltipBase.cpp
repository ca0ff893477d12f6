/*
 * Shows a tooltip with a fade and hides it through its container. The first showing adds an
 * Animator with a controller built in code; later ones only set the parameter that decides whether
 * it fades out by itself. At the end of the fade an animation event calls HideTooltip by its name,
 * which switches off the container and so also ends the back key binding made for this showing.
 */
#include "Framework/Widgets/Tooltips/UITooltipBase.h"

#include "Engine/Animation/AnimatorController.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/LayoutTypes.h"

namespace Nimb::Framework {

namespace {

constexpr AnimatorName AutoFadeOut("AutoFadeOut");

ClipCurve AlphaCurve(float from, float to, float seconds) {
    return {.Component = "CanvasGroup", .Field = "Alpha", .Values = Curve::Linear(0, from, seconds, to)};
}

// Comes at once, stays long enough to be read, and goes by itself unless it is told to stay.
std::shared_ptr<AnimatorController> MakeController() {
    constexpr float appear = 0.1f, stay = 4, fade = 0.3f;
    auto controller = std::make_shared<AnimatorController>("Tooltip");
    // The curve ends after 0.1 seconds but the clip lasts 4, so the tooltip stays at full alpha
    // for the remaining 3.9.
    controller->Clips.push_back(std::make_shared<AnimationClip>("Show", stay, std::vector{AlphaCurve(0, 1, appear)}));
    auto hide = std::make_shared<AnimationClip>("Hide", fade, std::vector{AlphaCurve(1, 0, fade)});
    // Sits at the very end of the fade, 0.3 seconds in, so that nothing vanishes while still
    // visible. The name has to match the operation in Describe.
    hide->AddEvent({.Time = fade, .Function = "HideTooltip"});
    controller->Clips.push_back(std::move(hide));
    controller->Machine = std::make_shared<StateMachine>();
    controller->Machine->Parameters = {{"AutoFadeOut", ParameterKind::Bool}};
    // Without the parameter the condition fails and the tooltip remains in Show, which is how
    // AutoHide::No keeps it open.
    AnimatorTransition end{.To = "Hide", .Conditions = {{"AutoFadeOut"}}, .ExitTime = 1.0f};
    controller->Machine->Layers = {{.States = {{.Name = "Show", .Clip = "Show", .Transitions = {std::move(end)}},
                                               {.Name = "Hide", .Clip = "Hide"}}}};
    return controller;
}

}

void UITooltipBase::ShowAndSetAnimator(AutoHide autoHide) {
    Owner().SetActive(true);
    _autoHide = autoHide;
    if (!_animator) {
        _animator = Owner().AddComponent<Animator>();
        _animator->SetController(MakeController());
    }
    _animator->SetBool(AutoFadeOut, autoHide == AutoHide::Yes);
}

void UITooltipBase::HideTooltip() {
    // Does nothing until SetContainer was called.
    if (_container) _container->SetActive(false);
}

void UITooltipBase::ForceRebuildLayoutImmediate() {
    LayoutRebuilder::ForceRebuildLayoutImmediate(Owner().GetRectTransform());
}

void UITooltipBase::Describe(ComponentRecord<UITooltipBase>& record) {
    using Self = UITooltipBase;
    // The clips animate the alpha of this component.
    record.Requires<CanvasGroup>();
    record.Field<&Self::_animator>().With(LeftOut{});
    record.Operations<&Self::HideTooltip>();
}

}
