#pragma once

#include <string>

#include "Engine/Objects/EventList.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Engine/Tweens/Tween.h"

namespace Nimb::Engine {

// Which of the three values it takes stands behind each.
enum class TweenKind {
    None,
    Move,           // Vector; in the interface the anchored position
    LocalMove,      // Vector
    Rotate,         // Vector
    LocalRotate,    // Vector
    Scale,          // Vector
    Size,           // Vector
    Color,          // Color
    Fade,           // Number
    FillAmount,     // Number
    ShakePosition,  // Vector
    ShakeRotation,  // Vector
    ShakeScale,     // Vector
};

// A tween that was set up with its object. Code may point it at another one before it makes the tween.
class TweenAnimation : public Component {
public:
    TweenKind Kind = TweenKind::None;
    Vector3 Vector;
    float Number = 0;
    Engine::Color Color = Color::White;
    // The value counts from where the target stands.
    bool IsRelative = false;
    // Runs from the value to how the target looks now. It shows the value as soon as the tween is made.
    bool IsFrom = false;
    // Moves by whole units.
    bool IsSnapping = false;
    int Vibrato = 10;
    float Randomness = 90;

    float Duration = 1;
    float Delay = 0;
    Engine::Ease Ease = Engine::Ease::OutQuad;
    // Takes the place of the ease once it has keys.
    Curve EaseCurve;
    int Loops = 1;
    LoopType LoopKind = LoopType::Restart;
    std::string Id;
    bool IgnoresTimeScale = false;
    // Makes its tween when it awakes, and plays it when it starts. Otherwise all its tweens wait to be played.
    bool AutoPlay = true;
    bool AutoKill = true;
    EventList OnComplete;

    // Otherwise the target object's.
    bool TargetIsSelf = true;
    Handle<SceneObject> TargetObject;
    // What of it is animated. Found by the kind when it is empty.
    Handle<Component> Target;

    bool HasTween() const { return _tween.IsActive(); }
    Tween GetTween() const { return _tween; }
    // In place of the one before, which ends.
    void CreateTween();
    // It goes on without this component.
    Tween ForgetTween() { return std::exchange(_tween, {}); }
    // The own tween stays what it is.
    Tween CreateNewTween() const;

    // These make the tween when there is none.
    void Play() { Made().Play(); }
    void PlayForward() { Made().PlayForward(); }
    void PlayBackwards() { Made().PlayBackwards(); }
    void Restart() { Made().Restart(); }
    void Rewind() { Made().Rewind(); }
    void Pause() { _tween.Pause(); }
    void Kill() { _tween.Kill(); }

    void OnAwake() override;
    void OnStart() override;
    void OnDestroy() override { _tween.Kill(); }
    static void Describe(ComponentRecord<TweenAnimation>& record);

private:
    Tween& Made();
    Tween MakeByKind() const;

    Tween _tween;
};

// What a class of components can animate. The modules that bring such classes add their own.
struct TweenTarget {
    TweenKind Kind;
    // Whether the component is of that class.
    bool (*Fits)(const Component& component);
    Tween (*Make)(const TweenAnimation& animation, Component& target);

    static void Register(TweenTarget target);
};

template <class T>
struct RegisterTweenTarget {
    RegisterTweenTarget(TweenKind kind, Tween (*make)(const TweenAnimation& animation, Component& target)) {
        TweenTarget::Register(
            {kind, [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; }, make});
    }
};

// The tween of one value by what the animation says of relative values and of the direction.
template <class T>
Tween AnimateValue(const TweenAnimation& animation, std::function<T()> get, std::function<void(T)> set, T value) {
    if (!animation.IsFrom) {
        const auto tween = animation.IsRelative ? &TweenValueBy<T> : &TweenValue<T>;
        return tween(std::move(get), std::move(set), value, animation.Duration);
    }
    const T end = get();
    const T start = animation.IsRelative ? end + value : value;
    set(start);
    return TweenValue<T>([start] { return start; }, std::move(set), end, animation.Duration);
}

}
