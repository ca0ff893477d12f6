/*
 * Turns the settings of a component into a tween. During static initialization the constants below
 * enter makers in a shared list, one for each pair of kind and component class. MakeByKind later
 * takes the first entry that fits a candidate, and CreateNewTween puts delay, loops, ease and
 * callbacks on the result. With AutoPlay the tween is made at awake and held until start,
 * otherwise the first call that needs it makes it.
 */
#include "Engine/Tweens/TweenAnimation.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

namespace {

// A static inside the function exists from its first use on, so other source files can register
// their entries during static initialization in whatever order they come.
std::vector<TweenTarget>& Targets() {
    static std::vector<TweenTarget> targets;
    return targets;
}

// The earliest fitting entry wins. The pointer leads into the vector and is good only until the
// next Register.
const TweenTarget* FindTarget(TweenKind kind, const Component& component) {
    const auto found = std::ranges::find_if(
        Targets(), [&](const TweenTarget& target) { return target.Kind == kind && target.Fits(component); });
    return found == Targets().end() ? nullptr : &*found;
}

template <class Owner, auto Get, auto Set>
Tween AnimateVector(const TweenAnimation& animation, Component& target) {
    Owner& owner = dynamic_cast<Owner&>(target);
    const bool isSnapping = animation.IsSnapping;
    return AnimateValue<Vector3>(
        animation, [&owner] { return (owner.*Get)(); },
        [&owner, isSnapping](Vector3 value) {
            if (isSnapping) value = {std::round(value.x), std::round(value.y), std::round(value.z)};
            (owner.*Set)(value);
        },
        animation.Vector);
}

Tween AnimateSize(const TweenAnimation& animation, Component& target) {
    auto& owner = dynamic_cast<RectTransform&>(target);
    return AnimateValue<Vector2>(
        animation, [&owner] { return owner.SizeDelta(); }, [&owner](Vector2 value) { owner.SetSizeDelta(value); },
        {animation.Vector.x, animation.Vector.y});
}

// Relative turns may go round several times, the others take the shorter way.
template <auto GetAngles, auto SetAngles, auto Turn>
Tween AnimateRotation(const TweenAnimation& animation, Component& target) {
    auto& owner = dynamic_cast<Transform&>(target);
    // AnimateValue deals with IsFrom on this path. It is also the only one here that heeds
    // IsSnapping.
    if (animation.IsRelative) return AnimateVector<Transform, GetAngles, SetAngles>(animation, target);
    if (!animation.IsFrom) return Turn(owner, animation.Vector, animation.Duration);
    // Read before the next line overwrites it: the turn starts at the given angles and ends where
    // the target stood.
    const Vector3 end = (owner.*GetAngles)();
    (owner.*SetAngles)(animation.Vector);
    return Turn(owner, end, animation.Duration);
}

// Passes on only Vector, Vibrato, Randomness and Duration; IsRelative, IsFrom and IsSnapping
// change nothing for a shake.
template <auto MakeShake>
Tween AnimateShake(const TweenAnimation& animation, Component& target) {
    return MakeShake(dynamic_cast<Transform&>(target), {animation.Vector, animation.Vibrato, animation.Randomness},
                     animation.Duration);
}

// Has to stand before the Transform entry for Move: FindTarget takes the first fit, and a
// RectTransform that passes as a Transform would get Position instead.
const RegisterTweenTarget<RectTransform> anchoredMove(
    TweenKind::Move,
    &AnimateVector<RectTransform, &RectTransform::AnchoredPosition3D, &RectTransform::SetAnchoredPosition3D>);
const RegisterTweenTarget<Transform> move(TweenKind::Move,
                                          &AnimateVector<Transform, &Transform::Position, &Transform::SetPosition>);
const RegisterTweenTarget<Transform> localMove(
    TweenKind::LocalMove, &AnimateVector<Transform, &Transform::LocalPosition, &Transform::SetLocalPosition>);
const RegisterTweenTarget<Transform> rotate(
    TweenKind::Rotate, &AnimateRotation<&Transform::EulerAngles, &Transform::SetEulerAngles, &TweenRotation>);
const RegisterTweenTarget<Transform> localRotate(
    TweenKind::LocalRotate,
    &AnimateRotation<&Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles, &TweenLocalRotation>);
const RegisterTweenTarget<Transform> scale(
    TweenKind::Scale, &AnimateVector<Transform, &Transform::LocalScale, &Transform::SetLocalScale>);
const RegisterTweenTarget<RectTransform> size(TweenKind::Size, &AnimateSize);
const RegisterTweenTarget<Transform> shakePosition(TweenKind::ShakePosition, &AnimateShake<&TweenShakePosition>);
const RegisterTweenTarget<Transform> shakeRotation(TweenKind::ShakeRotation, &AnimateShake<&TweenShakeRotation>);
const RegisterTweenTarget<Transform> shakeScale(TweenKind::ShakeScale, &AnimateShake<&TweenShakeScale>);

const RegisterComponent<TweenAnimation> registered;

}

void TweenTarget::Register(TweenTarget target) { Targets().push_back(target); }

void TweenAnimation::OnAwake() {
    if (!AutoPlay || Kind == TweenKind::None) return;
    // An IsFrom animation can show its starting value already here, because AnimateValue sets it
    // while the tween is made.
    CreateTween();
    _tween.Pause();
}
void TweenAnimation::OnStart() {
    if (AutoPlay) _tween.Play();
}

void TweenAnimation::CreateTween() {
    // Killed first, so the old tween no longer moves the target when the new one reads its value.
    // If making the new one throws, the old one is gone all the same.
    _tween.Kill();
    _tween = CreateNewTween();
}

Tween& TweenAnimation::Made() {
    if (!HasTween()) CreateTween();
    return _tween;
}

Tween TweenAnimation::MakeByKind() const {
    const SceneObject& object = TargetIsSelf || !TargetObject ? Owner() : *TargetObject;
    // An explicit Target is the sole candidate, whatever TargetIsSelf says. Otherwise the
    // components are tried in their order, and the first with an entry for the kind is taken.
    std::vector<Component*> candidates = Target ? std::vector{Target.Get()} : object.Components();
    for (Component* candidate : candidates) {
        const TweenTarget* target = FindTarget(Kind, *candidate);
        if (target) return target->Make(*this, *candidate).SetTarget(*candidate);
    }
    throw InvalidOperationException(object.Name + " has nothing that a " + EnumName(Kind) + " tween could move.");
}

Tween TweenAnimation::CreateNewTween() const {
    Tween tween = MakeByKind();
    tween.SetDelay(Delay).SetLoops(Loops, LoopKind).SetAutoKill(AutoKill);
    EaseCurve.Keys().empty() ? tween.SetEase(Ease) : tween.SetEase(EaseCurve);
    if (!Id.empty()) tween.SetId(InternedText(Id));
    if (IgnoresTimeScale) tween.SetUnscaled();
    if (!AutoPlay) tween.Pause();
    // The callback owns a copy of the event list and does not touch this component, since the
    // tween may go on after ForgetTween.
    tween.OnComplete([calls = OnComplete] { calls.Invoke(); });
    return tween;
}

void TweenAnimation::Describe(ComponentRecord<TweenAnimation>& record) {
    using Self = TweenAnimation;
    record.Fields<&Self::Kind, &Self::Vector, &Self::Number, &Self::Color, &Self::IsRelative, &Self::IsFrom,
                  &Self::IsSnapping, &Self::Vibrato, &Self::Randomness, &Self::Duration, &Self::Delay, &Self::Ease,
                  &Self::EaseCurve, &Self::Loops, &Self::LoopKind, &Self::Id, &Self::IgnoresTimeScale, &Self::AutoPlay,
                  &Self::AutoKill, &Self::OnComplete, &Self::TargetIsSelf, &Self::TargetObject, &Self::Target>();
    record.Operations<&Self::Play, &Self::PlayForward, &Self::PlayBackwards, &Self::Restart, &Self::Rewind,
                      &Self::Pause, &Self::Kill>();
}

}
