#pragma once

#include "Base/Types/Constants.h"
#include "Engine/Core/Curve.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/RectTransform.h"
#include "World/Cutscenes/Tracks/ControlTrack.h"

// Tracks whose clips follow a curve over their own time, which counts from 0 to 1.
namespace Nimb::Game {

// What such a track moves. The last of several clips wins.
struct IRatioTarget {
    virtual ~IRatioTarget() = default;
    virtual void Apply(float ratio) = 0;
};

struct CurvePlayable : PlayableBehaviour {
    Engine::Curve Curve = Const::AnimationCurve01;
    static void Describe(Record<CurvePlayable>& record);
};

// Blends the speeds of its clips, between which the animator plays as usual.
class AnimatorSpeedControlMixerPlayable : public PlayableBehaviour {
public:
    void ProcessFrame(Playable& playable, const FrameInfo& frame, Object* bound) override;
};
class AnimatorSpeedControlTrack : public ControlTrack<AnimatorSpeedControlMixerPlayable> {
public:
    using ControlTrack::ControlTrack;
    static void Describe(Record<AnimatorSpeedControlTrack>& record) { record.Extends<Track>(); }
};
class AnimatorSpeedControlClip : public ControlClip<CurvePlayable> {
public:
    AnimatorSpeedControlClip() { Template.Curve = Const::AnimationCurve11; }
    static void Describe(Record<AnimatorSpeedControlClip>& record);
};

// Bound to any target of ratios. A clip that ends leaves its target at its end, however short the last frame fell.
class RatioControlMixerPlayable : public PlayableBehaviour {
public:
    void ProcessFrame(Playable& playable, const FrameInfo& frame, Object* bound) override;
};
struct RatioControlPlayable : CurvePlayable {
    static void Describe(Record<RatioControlPlayable>& record) { record.Extends<CurvePlayable>(); }
    void OnPause(Playable& playable, const FrameInfo& frame) override;
    Handle<IRatioTarget> Target;
};
class RatioControlClip : public ControlClip<RatioControlPlayable> {
public:
    static void Describe(Record<RatioControlClip>& record);
};
class UIFillAmountControlTrack : public ControlTrack<RatioControlMixerPlayable> {
public:
    using ControlTrack::ControlTrack;
    static void Describe(Record<UIFillAmountControlTrack>& record) { record.Extends<Track>(); }
};
class UITweenAmountTextControlTrack : public ControlTrack<RatioControlMixerPlayable> {
public:
    using ControlTrack::ControlTrack;
    static void Describe(Record<UITweenAmountTextControlTrack>& record) { record.Extends<Track>(); }
};

// Fills a gauge, and can turn something with it.
class UIFillAmountControlBehaviour : public Component, public IRatioTarget {
public:
    float From = 0;
    float To = 1;
    void Apply(float ratio) override;
    static void Describe(ComponentRecord<UIFillAmountControlBehaviour>& record);

private:
    Handle<Graphic> _progressBar;
    Handle<RectTransform> _rotationTarget;
    bool _clockwise = false;
};

// Counts in a text.
class UITweenAmountTextControlBehaviour : public Component, public IRatioTarget {
public:
    float From = 0;
    float To = 1;
    void Apply(float ratio) override;
    static void Describe(ComponentRecord<UITweenAmountTextControlBehaviour>& record);

private:
    Handle<UIText> _text;
    bool _usePercent = false;
};

}
