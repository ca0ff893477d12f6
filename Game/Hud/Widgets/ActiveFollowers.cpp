/*
 * Switches objects on and off as their targets go on and off. On waking, a follower hangs actions
 * on the enable and disable triggers of its targets and then sets itself by their present state.
 * FollowActive copies a single target, while the others look at their whole list again in Apply
 * after a change.
 */
#include "Game/Hud/Widgets/ActiveFollowers.h"

#include <algorithm>

#include "Base/Scenes/Triggers.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<FollowActive> registeredFollowActive;
const RegisterComponent<FollowActiveMultiTarget> registeredFollowActiveMultiTarget;
const RegisterComponent<FollowInverseActiveMultiTarget> registeredFollowInverseActiveMultiTarget;
const RegisterComponent<FollowActiveAllMultiTarget> registeredFollowActiveAllMultiTarget;

// Until the follower is gone.
template <class Follower>
void ListenTo(SceneObject& target, Follower& follower, std::function<void(Follower& follower, bool isActive)> apply) {
    // The actions hang on the target, so they still run while the follower is inactive and can
    // bring it back. They may outlive the follower, hence the handle.
    const auto callWith = [self = Handle(&follower), apply](bool isActive) {
        return [=] {
            if (self) apply(*self, isActive);
        };
    };
    target.AddComponent<Base::OnEnableTriggerBehaviour>().AddAction(callWith(true));
    target.AddComponent<Base::OnDisableTriggerBehaviour>().AddAction(callWith(false));
}

// An empty handle counts as not shown, and so does a target under an inactive parent.
bool IsShown(const Handle<SceneObject>& target) { return target && target->IsActiveInHierarchy(); }

}

void FollowActive::OnAwake() {
    if (!_target) return;
    ListenTo<FollowActive>(*_target, *this,
                           [](FollowActive& self, bool isActive) { self.Owner().SetActive(isActive); });
    Owner().SetActive(_target->IsActiveSelf());
}
void FollowActive::Describe(ComponentRecord<FollowActive>& record) { record.Fields<&FollowActive::_target>(); }

void FollowActiveOfTargets::OnAwake() {
    for (const auto& target : _targets) {
        // The targets have to be set by now, since they are dereferenced here.
        ListenTo<FollowActiveOfTargets>(*target, *this, [](FollowActiveOfTargets& self, bool) { self.Apply(); });
    }
    Apply();
}
bool FollowActiveOfTargets::IsAnyActive() const { return std::ranges::any_of(_targets, IsShown); }
// True for an empty list, where IsAnyActive is false. With two of three targets shown, IsAnyActive
// holds and this does not.
bool FollowActiveOfTargets::AreAllActive() const { return std::ranges::all_of(_targets, IsShown); }
void FollowActiveOfTargets::Describe(ComponentRecord<FollowActiveOfTargets>& record) {
    record.Fields<&FollowActiveOfTargets::_targets>();
}

void FollowActiveAllMultiTarget::Apply() {
    // Asked once before anything is switched, so that both sides go by the same answer even if
    // switching one sets off other followers.
    const bool areAll = AreAllActive();
    for (const auto& other : _disableTargets) other->SetActive(!areAll);
    Owner().SetActive(areAll);
}
void FollowActiveAllMultiTarget::Describe(ComponentRecord<FollowActiveAllMultiTarget>& record) {
    record.Extends<FollowActiveOfTargets>();
    record.Fields<&FollowActiveAllMultiTarget::_disableTargets>();
}

}
