/*
 * Shows a player's profile picture through pipelines, and drives the buttons with which he is
 * followed, liked and visited. UISocialInteractionButtonController takes a UserProfileServant,
 * subscribes to the counts of its model and hands them to the buttons, while presses go the other
 * way, to the servant. SetTarget has to come before the presses, which otherwise do nothing, and
 * ResetTarget ends both the subscriptions and the servant.
 */
#include "Game/Hud/Profiles/ProfileWidgets.h"

#include "Base/Interface/Texts.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

using namespace Framework;

namespace {

const RegisterComponent<UIUserProfilePresenter> registeredUIUserProfilePresenter;
const RegisterComponent<UISocialButton> registeredUISocialButton;
const RegisterComponent<UIVisitSpot> registeredUIVisitSpot;
const RegisterComponent<UISocialInteractionButtonController> registeredUISocialInteractionButtonController;

// Just the grade is set and the rest of the user record keeps its defaults, so that a look without
// a player's record can still bring a grade to the pipelines.
SourceOption_SimpleUserRecord OnlyGrade(CreatorGrade grade) {
    SimpleUserRecord user;
    user.CreatorGrade = grade;
    return {user};
}

}

template <class... Option>
void UIUserProfilePresenter::Connect(const Option&... options) {
    // A presenter can be loaded again and again, so what was built for the last player shown is
    // taken down before the same owner gets new systems.
    _pipelineService->Destroy(_pipeline->Owner());
    PipelineSystemBuilder builder = _pipelineService->Build(*_pipeline);
    (builder.Add(options), ...);
    builder.Connect();
}

void UIUserProfilePresenter::LoadContents(const UserInfoRecord& record) {
    Connect(SourceOption_UserInfoRecord{record});
}
void UIUserProfilePresenter::LoadContents(const PipoCostumeAppearance& appearance, CreatorGrade grade) {
    Connect(SourceOption_CostumeAppearance{appearance}, OnlyGrade(grade));
}
void UIUserProfilePresenter::LoadContents(PipoPresetKey presetKey, CreatorGrade grade) {
    Connect(SourceOption_PipoPresetKey{presetKey}, OnlyGrade(grade));
}
void UIUserProfilePresenter::Describe(ComponentRecord<UIUserProfilePresenter>& record) {
    using Self = UIUserProfilePresenter;
    record.Fields<&Self::_pipeline>();
    record.Injects<&Self::_pipelineService>();
}

// Runs with each reported count, so it has to tell a change from a repeat. After Forget, true
// switches the effect on in silence; false after that switches it off and plays
// _disableClickSound; a second false ends at the early return.
void UISocialButton::SetDisable(bool value) {
    if (_fsmController) _fsmController->SetStateWithoutTransition(value);
    const std::optional<bool> before = std::exchange(_prevValue, value);
    if (before == value) return;
    if (_vfxGO) _vfxGO->SetActive(value);
    const EventReference& sound = value ? _enableClickSound : _disableClickSound;
    // With no earlier value the button has only just met this player, so there is no change to be
    // heard.
    if (before && _soundPlayer && !sound.IsNull()) _soundPlayer->PlayOneShot(sound.Id());
}
void UISocialButton::OnEnable() {
    // The effect starts hidden at each enabling, and SetDisable touches it again only for a value
    // that differs from the last.
    if (_vfxGO) _vfxGO->SetActive(false);
}
void UISocialButton::Describe(ComponentRecord<UISocialButton>& record) {
    using Self = UISocialButton;
    record.Fields<&Self::_text, &Self::_vfxGO, &Self::_fsmController, &Self::_enableClickSound,
                  &Self::_disableClickSound>();
    record.Injects<&Self::_soundPlayer>();
}

void UIVisitSpot::SetText(const std::string& text) { TrySetText(_visitText, text); }
void UIVisitSpot::SetDetailText(const std::string& text) { TrySetText(_visitDetailText, text); }
void UIVisitSpot::SetDisable(bool value) {
    if (_fsmController) _fsmController->SetStateWithoutTransition(value);
}
void UIVisitSpot::SetAnimation() {
    if (_animation) _animation->Play();
}
void UIVisitSpot::Describe(ComponentRecord<UIVisitSpot>& record) {
    using Self = UIVisitSpot;
    record.Fields<&Self::_visitText, &Self::_visitDetailText, &Self::_animation, &Self::_fsmController>();
}

void UISocialInteractionButtonController::SetTarget(UserProfileServant& userProfileServant) {
    // The buttons must not go on following the model of the earlier target. Its servant is not
    // disposed of here; that is left to ResetTarget.
    _subscriptions.Dispose();
    _userProfileServant = userProfileServant;
    const UserProfileModelPointer model = userProfileServant.Model;
    const auto follow = [this](Handle<UISocialButton> button, ObservableValue<int>& count,
                               ObservableValue<bool>& done) {
        if (!button) return;
        button->Forget();
        // The flag is held by reference and read when the count reports. The model therefore has
        // to outlive the subscription, and a change of the flag alone does not reach the button.
        _subscriptions += count.Subscribe([button, &done](int number) {
            button->SetText(ToStringWithSIUnit(number));
            button->SetDisable(done.Get());
        });
    };
    follow(_follow, model->FollowerCount, model->IsFollowingUser);
    follow(_like, model->TotalLikeCount, model->IsLikingUser);
    if (!_uiVisit) return;
    _uiVisit->SetDetailText(std::to_string(model->TotalVisitorCount.Get()));
    _uiVisit->SetDisable(model->IsVisitedUser.Get());
    SetVisitCount(model->TotalVisitorCount.Get());
    // Before a visit the number stays as it was read above, until ApplyVisitCount begins to follow
    // it.
    if (model->IsVisitedUser.Get()) SetVisitReactiveProperty();
}

// Does not check _uiVisit; its callers have done so before they call or subscribe.
void UISocialInteractionButtonController::SetVisitCount(int count) { _uiVisit->SetText(ToStringWithSIUnit(count)); }

void UISocialInteractionButtonController::SetVisitReactiveProperty() {
    _subscriptions +=
        _userProfileServant->Model->TotalVisitorCount.Subscribe([this](int count) { SetVisitCount(count); });
}

void UISocialInteractionButtonController::ApplyVisitCount() {
    if (!_uiVisit || !_userProfileServant) return;
    _uiVisit->SetDetailText(ToStringInCommaStyle(_userProfileServant->Model->TotalVisitorCount.Get()));
    _uiVisit->SetDisable(true);
    SetVisitReactiveProperty();
}

void UISocialInteractionButtonController::VisitSetAnimation() {
    if (_uiVisit) _uiVisit->SetAnimation();
    // The player's own footprint counts from now on.
    ApplyVisitCount();
}

void UISocialInteractionButtonController::ResetTarget() {
    // The member is emptied before Dispose, so a second call, such as the one from OnDestroy,
    // finds no servant left to dispose of.
    if (const auto servant = std::exchange(_userProfileServant, nullptr)) servant->Dispose();
    _subscriptions.Dispose();
}

void UISocialInteractionButtonController::Follow() {
    if (_userProfileServant) _userProfileServant->Follow();
}
void UISocialInteractionButtonController::Like() {
    if (_userProfileServant) _userProfileServant->Like();
}
// Completes at once without a target. The widget is left as it is; VisitSetAnimation has to follow
// for the visit to be seen.
Task<> UISocialInteractionButtonController::VisitAsync() {
    if (_userProfileServant) co_await _userProfileServant->VisitAsync();
}

void UISocialInteractionButtonController::Describe(ComponentRecord<UISocialInteractionButtonController>& record) {
    using Self = UISocialInteractionButtonController;
    record.Fields<&Self::_follow, &Self::_like, &Self::_uiVisit>();
    record.Operations<&Self::Follow, &Self::Like>();
}

}
