#pragma once

#include "Engine/Core/Curve.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/Looks/CustomTweens/ICustomTween.h"

namespace Nimb::Framework {

// Holds the tween that it started last, which ends with it.
class CustomTweenBase : public Component, public ICustomTween {
public:
    float Duration = 0;
    float Delay = 0;

    const std::string& ID() const override { return _id; }
    float PlayTime() const override { return Duration + Delay; }
    void Kill() override { std::exchange(_tween, {}).Kill(); }
    void Complete(Callbacks callbacks) override { _tween.Complete(callbacks); }

    void OnDestroy() override { Kill(); }
    static void Describe(ComponentRecord<CustomTweenBase>& record);

protected:
    Tween _tween;

private:
    std::string _id;
};

// Has a duration of its own, so that others may wait for less or more than the fade.
class TweenCanvasGroupAlpha : public CustomTweenBase {
public:
    void Play() override { FadeTo(_to); }
    void PlayBackward() override { FadeTo(_from); }
    static void Describe(ComponentRecord<TweenCanvasGroupAlpha>& record);

private:
    void FadeTo(float alpha);

    Handle<CanvasGroup> _canvasGroup;
    float _to = 0;
    float _from = 0;
    float _duration = 0;
};

// Moves in whole units to where another rectangle is.
class TweenTargetPosition : public CustomTweenBase {
public:
    void Play() override { MoveTo(*_to); }
    void PlayBackward() override { MoveTo(*_from); }
    void AttachFromPosition() { AttachTo(*_from); }
    void AttachToPosition() { AttachTo(*_to); }
    // The moves of the same object begin there as well.
    void OnStart() override;
    static void Describe(ComponentRecord<TweenTargetPosition>& record);

private:
    void MoveTo(const RectTransform& place);
    void AttachTo(const RectTransform& place);

    Ease _easeType = Ease::Unset;
    Handle<RectTransform> _to;
    Handle<RectTransform> _from;
    bool _attachPositionOnStart = true;
};

// Grows from a size to that of another rectangle. A side that is left out keeps its length.
class TweenTargetWidthHeight : public CustomTweenBase {
public:
    void Play() override { Resize(From(), To()); }
    void PlayBackward() override { Resize(To(), From()); }
    static void Describe(ComponentRecord<TweenTargetWidthHeight>& record);

private:
    Vector2 From() const { return Applied(_from); }
    Vector2 To() const { return Applied(_toTarget->SizeDelta()); }
    Vector2 Applied(Vector2 size) const;
    // Begins at the start only when it was played before.
    void Resize(Vector2 start, Vector2 end);

    Curve _curve;
    Vector2 _from;
    Handle<RectTransform> _toTarget;
    bool _applyWidth = false;
    bool _applyHeight = false;
};

// Keeps animations that start together from moving in step.
class TweenRandomStartBehaviour : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<TweenRandomStartBehaviour>& record);

private:
    Handle<TweenAnimation> _targetTween;
};

}
