/*
 * Plays engine tweens and other playable members together and reports their end through one
 * callback. Animations are turned into tweens that outlast their end, so the same ones can be
 * restarted by each play. The callback lies in a shared slot, held by the group and by the
 * coroutine that waits for the play time; whichever fires first empties it. The component at the
 * end fills such a group from its lists on awake, and needs that before it is played.
 */
#include "Framework/Looks/CustomTweens/GroupTweener.h"

#include <algorithm>

#include "Engine/Core/Log.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Framework {

namespace {

// The function is taken out before it is called. A second Fire finds nothing, and the callback
// itself may play the group again.
void Fire(const std::shared_ptr<std::function<void()>>& callback) {
    if (const auto call = std::exchange(*callback, nullptr)) call();
}

// Takes its own share of the slot, which keeps the callback alive even if the group is gone before
// the time is up.
Task<> FireAfterAsync(float seconds, std::shared_ptr<std::function<void()>> callback) {
    co_await Delay(seconds);
    Fire(callback);
}

const RegisterComponent<GroupTweenerBehaviour> registeredGroupTweenerBehaviour;

}

const std::string& GroupTweener::ID() const {
    static const std::string none;
    return none;
}

void GroupTweener::AddRange(const std::vector<TweenAnimation*>& animations) {
    for (TweenAnimation* animation : animations) Add(*animation);
}
void GroupTweener::AddRange(const std::vector<ICustomTween*>& members) {
    for (ICustomTween* member : members) Add(*member);
}

float GroupTweener::PlayTime() const {
    float time = 0;
    // A tween with delay 0.5 and duration 1 beside a member of 1.2 seconds gives 1.5. An empty
    // group gives 0.
    for (const Tween& tween : _tweens) time = std::max(time, tween.Delay() + tween.Duration());
    for (const auto& member : _members) {
        if (member) time = std::max(time, member->PlayTime());
    }
    return time;
}

void GroupTweener::Play() {
    for (Tween& tween : _tweens) tween.Restart();
    for (const auto& member : _members) {
        if (member) member->Play();
    }
}
void GroupTweener::PlayBackward() {
    for (Tween& tween : _tweens) {
        tween.Complete(Callbacks::Skipped);
        tween.PlayBackwards();
    }
    for (const auto& member : _members) {
        if (member) member->PlayBackward();
    }
}
void GroupTweener::Play(std::function<void()> onComplete) {
    Play();
    CallAfterPlaying(std::move(onComplete));
}
void GroupTweener::PlayBackward(std::function<void()> onComplete) {
    PlayBackward();
    CallAfterPlaying(std::move(onComplete));
}

void GroupTweener::CallAfterPlaying(std::function<void()> onComplete) {
    // What waits for the former callback finds it gone.
    *_onComplete = nullptr;
    // A new slot, not the old one refilled: a wait left from an earlier play still holds the old
    // slot and would otherwise call the new callback too early.
    _onComplete = std::make_shared<std::function<void()>>(std::move(onComplete));
    if (!*_onComplete) return;
    const float time = PlayTime();
    // With no play time the callback runs before Play returns.
    time <= 0 ? Fire(_onComplete) : static_cast<void>(FireAfterAsync(time, _onComplete));
}

void GroupTweener::End() {
    // Paused and not killed, since Restart needs them for the next play.
    for (Tween& tween : _tweens) tween.Pause();
    for (const auto& member : _members) {
        if (member) member->Kill();
    }
    Fire(_onComplete);
}

// A callback that is still due comes first, before the tweens are killed.
void GroupTweener::Kill() {
    End();
    for (Tween& tween : _tweens) tween.Kill();
}

void GroupTweener::Complete(Callbacks callbacks) {
    for (Tween& tween : _tweens) tween.Complete(callbacks);
    for (const auto& member : _members) {
        if (member) member->Complete(callbacks);
    }
}

void GroupTweener::Goto(float to) {
    for (const Tween& tween : _tweens) {
        if (const Object* target = tween.Target()) Tweens::Goto(*target, to, PlayAfterwards::No);
    }
}

Tween GroupTweener::CreateTween(TweenAnimation& animation) {
    const std::string& name = animation.Name();
    if (animation.HasTween()) {
        Log::Warning("[" + name +
                     "]사용하기 전에 Tween이 생성되었습니다. active를 끄고 플레이시점에 트윈을 사용하도록 "
                     "변경해주세요.");
    }
    if (std::exchange(animation.AutoPlay, false)) {
        Log::Error("[GroupTweener] autoPlay 가 켜져있습니다. 끄고 진행합니다: " + name, &animation);
    }
    // A tween killed at its end could not be restarted. The flag is cleared on the animation
    // itself and stays off.
    if (std::exchange(animation.AutoKill, false)) {
        Log::Error("[GroupTweener] autoKill 이 켜져있습니다. 끄고 진행합니다: " + name, &animation);
    }
    animation.CreateTween();
    Tween tween = animation.ForgetTween();
    // Its target looks as always until it is played.
    if (animation.IsFrom) tween.Complete(Callbacks::Skipped);
    return tween;
}

void GroupTweenerBehaviour::OnAwake() {
    for (const auto& animation : Tweens) _group->Add(*animation);
    for (const auto& tween : CustomTweens) {
        // A component that is no ICustomTween is passed over.
        if (auto* member = dynamic_cast<ICustomTween*>(tween.Get())) _group->Add(*member);
    }
}

void GroupTweenerBehaviour::Describe(ComponentRecord<GroupTweenerBehaviour>& record) {
    using Self = GroupTweenerBehaviour;
    record.Fields<&Self::CustomTweens, &Self::Tweens>();
    record.Operations<&Self::Play, &Self::PlayBackward, &Self::Kill>();
}

}
