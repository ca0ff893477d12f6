/*
 * Shows a level through a state controller and lets the newest icon play its gain. The list picks
 * the state and the icon; the icon turns the kind of gain into an animator state and remembers its
 * name to replay it when enabled.
 */
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"

#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {

void UIPipoLevelIconPresenter::PlayIconAnimation(PipoGainState gainState) {
    switch (gainState) {
        case PipoGainState::New:
        case PipoGainState::AfterLevelUp: _playStateName = _levelIconAnimationActiveState; break;
        case PipoGainState::BeforeLevelUp: _playStateName = _levelIconAnimationGhostState; break;
        // Other states keep the remembered name, so enabling the icon still replays the last gain.
        default: return;
    }
    _levelIconsAnimator->Play(AnimatorName(_playStateName));
}

void UIPipoLevelIconPresenter::OnEnable() {
    // The name is empty until a gain has been played.
    if (!_playStateName.empty()) _levelIconsAnimator->Play(AnimatorName(_playStateName));
}

void UIPipoLevelIconPresenter::Describe(ComponentRecord<UIPipoLevelIconPresenter>& record) {
    using Self = UIPipoLevelIconPresenter;
    record.Fields<&Self::_levelIconsAnimator, &Self::_levelIconAnimationGhostState,
                  &Self::_levelIconAnimationActiveState>();
}

void UIPipoLevelIconListPresenter::LoadContents(Level level, PipoGainState gainState, PlayAnimation playAnimation) {
    const int reached = level.GetValue();
    // Must return before an icon is chosen, as the index would be -1.
    if (reached == 0) return _pipoLevelFSMController->SetStateWithoutTransition(0);
    const int shown = gainState == PipoGainState::BeforeLevelUp ? reached + 1 : reached;
    // Set before playing, since the state may be what switches the icon on.
    _pipoLevelFSMController->SetStateWithoutTransition(shown);
    if (playAnimation == PlayAnimation::Yes) {
        // Level 3 is at index 2. Without an animation the icons aren't touched, so the list may
        // then be empty.
        _levelIcons.at(static_cast<std::size_t>(shown - 1))->PlayIconAnimation(gainState);
    }
}

void UIPipoLevelIconListPresenter::Describe(ComponentRecord<UIPipoLevelIconListPresenter>& record) {
    using Self = UIPipoLevelIconListPresenter;
    record.Fields<&Self::_pipoLevelFSMController, &Self::_levelIcons>();
}

namespace {
const RegisterComponent<UIPipoLevelIconPresenter> registeredUIPipoLevelIconPresenter;
const RegisterComponent<UIPipoLevelIconListPresenter> registeredUIPipoLevelIconListPresenter;
}

}
