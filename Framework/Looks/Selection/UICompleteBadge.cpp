/*
 * Shows a badge either at once in its final look or through its animation. Both ways play the
 * animator's current state from a fraction of its length: 1 is the end, 0 the beginning.
 */
#include "Framework/Looks/Selection/UICompleteBadge.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Framework {

void UICompleteBadge::LoadContents(bool completed) {
    Owner().SetActive(completed);
    if (!completed || !_animator) return;
    ShowFrom(1);
    _animator->SetEnabled(false);
}

void UICompleteBadge::PlayCompleteAnimation() {
    Owner().SetActive(true);
    if (_animator) ShowFrom(0);
}

void UICompleteBadge::ShowFrom(float normalizedTime) {
    // Earlier calls may have left the animator disabled.
    _animator->SetEnabled(true);
    _animator->Play(_animator->CurrentState().ShortNameHash, 0, normalizedTime);
    // An update by no time applies the pose at once, which LoadContents needs because it disables
    // the animator right afterwards.
    _animator->Update(0);
}

Task<> UICompleteBadge::PlayAndWaitCompleteAnimationAsync() {
    if (!_animator) co_return;
    PlayCompleteAnimation();
    const auto milliseconds = static_cast<int>(_animator->CurrentState().Length * _animator->Speed * 1000);
    co_await Delay(milliseconds / 1000.0);
    if (_animator) _animator->SetEnabled(false);
}

void UICompleteBadge::Describe(ComponentRecord<UICompleteBadge>& record) {
    using Self = UICompleteBadge;
    record.Fields<&Self::_animator>();
    record.Operations<&Self::PlayCompleteAnimation>();
}

namespace {
const RegisterComponent<UICompleteBadge> registeredUICompleteBadge;
}

}
