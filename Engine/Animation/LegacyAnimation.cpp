/*
 * Plays one clip of a list on an object, without states or blending. While it is enabled, a
 * RunningList shared by the class calls Advance in the Tweens step. That moves the time, shows the
 * pose through Sample and then sends the events that were passed.
 */
#include "Engine/Animation/LegacyAnimation.h"

#include <algorithm>
#include <cmath>

#include "Engine/Animation/ClipEvents.h"
#include "Engine/Animation/Pose.h"
#include "Engine/Animation/RunningList.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<LegacyAnimation> registeredLegacyAnimation;

}

LegacyAnimation::LegacyAnimation() = default;
LegacyAnimation::~LegacyAnimation() = default;

void LegacyAnimation::Describe(ComponentRecord<LegacyAnimation>& record) {
    using Self = LegacyAnimation;
    record.Fields<&Self::Clips, &Self::PlaysOnAwake, &Self::Loops>();
}

RunningList<LegacyAnimation>& LegacyAnimation::Running() {
    static RunningList<LegacyAnimation> list(FrameLoop::Step::Tweens, &LegacyAnimation::Advance);
    return list;
}

void LegacyAnimation::OnEnable() {
    Running().Add(*this);
    // One that was switched off while it played goes on where it was.
    if (PlaysOnAwake && !_isPlaying) Play();
}

void LegacyAnimation::OnDisable() { Running().Remove(*this); }

void LegacyAnimation::Play(std::string_view clip) {
    const auto named = std::ranges::find_if(Clips, [&](const auto& known) { return known->Name == clip; });
    if (named != Clips.end()) _clip = static_cast<std::size_t>(named - Clips.begin());
    // An unknown name ends what was playing, while an empty one takes up _clip again. The time is
    // not reset, so it goes on from _time.
    _isPlaying = _clip < Clips.size() && (clip.empty() || named != Clips.end());
}

void LegacyAnimation::Stop() {
    _isPlaying = false;
    Rewind();
}

void LegacyAnimation::Sample() {
    if (_clip >= Clips.size()) return;
    // Bound once, to the clips present at the first sample; Pose leaves out those that join the
    // list later.
    if (!_pose) {
        std::vector<AnimationClip*> clips;
        for (const auto& clip : Clips) clips.push_back(clip.get());
        _pose = std::make_unique<Pose>(Owner(), clips);
    }
    const AnimationClip& clip = *Clips[_clip];
    const float place = Loops ? _time - std::floor(_time) : std::clamp(_time, 0.0f, 1.0f);
    _pose->Begin();
    _pose->Add(clip, place * clip.Length, 1);
    _pose->EndLayer();
    _pose->Write();
}

void LegacyAnimation::Advance() {
    if (!_isPlaying) return;
    const LifeHold hold(*this);
    const std::shared_ptr<AnimationClip> clip = Clips[_clip];
    const float from = _time;
    // A clip without length is at its end at once.
    _time = clip->Length > 0 ? _time + Time::Delta() / clip->Length : 1;
    Sample();
    std::vector<ClipEvent> events;
    CollectEvents(*clip, {from, _time, Loops, from == 0}, events);
    // Stopping comes before sending, so that a receiver may call Play without being undone. The
    // pose stays at the end, since Stop rewinds without sampling.
    if (!Loops && _time >= 1) Stop();
    if (IsAlive()) SendEvents(events, Owner());
}

}
