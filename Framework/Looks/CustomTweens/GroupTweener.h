#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Engine/Tweens/TweenAnimation.h"
#include "Framework/Looks/CustomTweens/ICustomTween.h"

namespace Nimb::Framework {

// Plays several animations as one, as often as it is asked to.
class GroupTweener : public Object, public ICustomTween {
public:
    void Add(Tween tween) { _tweens.push_back(std::move(tween)); }
    void Add(TweenAnimation& animation) { Add(CreateTween(animation)); }
    void Add(ICustomTween& member) { _members.emplace_back(member); }
    void AddRange(const std::vector<TweenAnimation*>& animations);
    void AddRange(const std::vector<ICustomTween*>& members);

    const std::string& ID() const override;
    // Of the longest.
    float PlayTime() const override;
    void Play() override;
    // Runs back from the end, also when it was never played.
    void PlayBackward() override;
    // The callback comes after the play time, or when the group is ended. At once when there is nothing to play. The
    // next one takes its place.
    void Play(std::function<void()> onComplete);
    void PlayBackward(std::function<void()> onComplete);
    // Everything stays where it is, and the callback comes now. After End it can be played again.
    void End();
    void Kill() override;
    void Complete(Callbacks callbacks) override;
    // Everything that moves what the tweens move waits at this time.
    void Goto(float to);

    // A tween that the animation knows nothing of any more. It is kept when it ends, and waits to be played.
    static Tween CreateTween(TweenAnimation& animation);

private:
    void CallAfterPlaying(std::function<void()> onComplete);

    std::vector<Tween> _tweens;
    std::vector<Handle<ICustomTween>> _members;
    // Shared with what waits for the time.
    std::shared_ptr<std::function<void()>> _onComplete = std::make_shared<std::function<void()>>();
};

// A group that was set up with its object.
class GroupTweenerBehaviour : public Component, public ICustomTween {
public:
    std::vector<Handle<Component>> CustomTweens;
    std::vector<Handle<TweenAnimation>> Tweens;

    const std::string& ID() const override { return _group->ID(); }
    float PlayTime() const override { return _group->PlayTime(); }
    void Play() override { _group->Play(); }
    void PlayBackward() override { _group->PlayBackward(); }
    void Kill() override { _group->Kill(); }
    void Complete(Callbacks callbacks) override { _group->Complete(callbacks); }
    void GoTo(float delta) { _group->Goto(delta); }

    void OnAwake() override;
    static void Describe(ComponentRecord<GroupTweenerBehaviour>& record);

private:
    Owned<GroupTweener> _group = MakeOwned<GroupTweener>();
};

}
