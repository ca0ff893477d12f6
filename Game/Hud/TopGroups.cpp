/*
 * Drives the two upper corners of the head-up display. The left group shows one content at a time,
 * the player, a neighbour, the wait for one or an empty cell, and keeps the record of the last
 * person loaded, which its pipelines, its looks and the click on the profile all use. The right
 * group switches its parts in two steps: SetVisibility notes what is wanted and starts the
 * animator, and FlushChanges applies it. In both, a hidden group stops taking touches at once,
 * though its animation is still running.
 */
#include "Game/Hud/TopGroups.h"

#include "Base/Types/Value.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Game/Openers/Players.h"
#include "Model/Records/RecordCollection.h"
#include "Model/Transactions/Commands/CreatorCommands.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UITopLeftGroup> registeredUITopLeftGroup;
const RegisterComponent<UITopRightGroup> registeredUITopRightGroup;

// Takes effect at once, not in the next frame.
void SetNow(const Handle<Animator>& animator, const std::string& parameter, bool value) {
    if (!animator) return;
    animator->SetBool(parameter, value);
    animator->Update(0);
}

// What is still on its way out belongs to the mode that has ended.
void TakeTouches(const Component& group, bool isShown) { group.GetComponent<CanvasGroup>()->BlocksRaycasts = isShown; }

}

void UITopLeftGroup::SetVisibility(bool visible) {
    _visible = visible;
    TakeTouches(*this, visible);
    SetNow(_animator, _visibleParameter, visible);
}

// The number of the state is the value of the enumerator, so the states in the art must keep the
// same order as Content.
void UITopLeftGroup::Show(Content content) { _fsmController->SetStateWithoutTransition(static_cast<int>(content)); }

// Takes down what was built for the same object before, so that a repeated call does not leave two
// sets of pipelines writing to it. The user is handed over here, so _userInfoRecord has to be set
// before this is called.
void UITopLeftGroup::Connect(const Handle<PipelineDefComponent>& pipelines) {
    if (!pipelines) return;
    _pipelineSystemFactory->Destroy(pipelines->Owner());
    _pipelineSystemFactory->Build(*pipelines)
        .Add(Framework::SourceOption_SimpleUserRecord{_userInfoRecord.User})
        .Connect();
}

void UITopLeftGroup::ShowLooks(const Handle<UIUserProfilePresenter>& presenter) const {
    if (presenter) presenter->LoadContents(_userInfoRecord);
}

void UITopLeftGroup::LoadContentsAsMyProfile() {
    _userInfoRecord = _records->ToUserInfoRecord();
    Connect(_myProfilePipelineDefComponent);
    Show(Content::MyProfile);
    ShowLooks(_userProfilePresenter);
    // The buttons may still belong to the neighbour shown last.
    if (_socialInteractionButtonController) _socialInteractionButtonController->ResetTarget();
}

void UITopLeftGroup::LoadContentsAsOtherUser(const UserInfoRecord& userInfoRecord,
                                             UserProfileServant& userProfileServant, bool showFootprintNotice,
                                             CancellationToken visitEffectCancellationToken) {
    // What the map tells of a neighbour leaves out his looks.
    _userInfoRecord = userInfoRecord.Mypo ? userInfoRecord : userProfileServant.Model->UserInfoRecord.Get();
    // The record is settled first, since the pipelines and the looks below both read it.
    Show(Content::OtherUser);
    Connect(_otherUserProfilePipelineDefComponent);
    ShowLooks(_otherUserProfilePresenter);
    if (_socialInteractionButtonController) _socialInteractionButtonController->SetTarget(userProfileServant);
    if (!showFootprintNotice) return;
    // Not awaited, so the content is there at once and the effect follows on its own. Whether the
    // player has been here is read now, before the effect goes on.
    PlayVisitEffectAsync(userInfoRecord.User.Name, userProfileServant.Model->IsVisitedUser.Get(),
                         visitEffectCancellationToken);
}

// Ends the pipelines of the last neighbour, so that they write nothing more while the next one is
// awaited. LoadContentsAsOtherUser builds them again.
void UITopLeftGroup::LoadContentsAsOtherUserWaiting() {
    Show(Content::OtherUserWaiting);
    if (_otherUserProfilePipelineDefComponent) {
        _pipelineSystemFactory->Destroy(_otherUserProfilePipelineDefComponent->Owner());
    }
}

void UITopLeftGroup::LoadContents(EmptyCellType emptyCellType) {
    switch (emptyCellType) {
        case EmptyCellType::EmptyVillage: return Show(Content::EmptyVillage);
        case EmptyCellType::Wasteland: return Show(Content::Wasteland);
        case EmptyCellType::NetworkFailure: return Show(Content::NetworkFailure);
    }
    // Reached by a value that none of the cases names; the shown content is then left as it was.
    ThrowOutOfRange("emptyCellType", static_cast<int>(emptyCellType));
}

// Takes the name by value, because the coroutine goes on after the caller's references have ended.
// For a first visit the order is: a pause, the footprint on the buttons, the notices, and last
// VisitSetAnimation, which lets the corner show the new count. A repeated visit brings the notices
// alone.
Task<> UITopLeftGroup::PlayVisitEffectAsync(std::string userName, bool alreadyVisited, CancellationToken token) {
    constexpr float arrival = 1;
    co_await IfAlive(*this, Delay(arrival, token));
    const auto buttons = _socialInteractionButtonController;
    if (!alreadyVisited && buttons) co_await IfAlive(*this, buttons->VisitAsync());
    if (_uiNoticeFootprintOpener) {
        co_await IfAlive(*this, _uiNoticeFootprintOpener->PlayAsync(userName, alreadyVisited, token));
        co_await IfAlive(*this, _uiNoticeFootprintOpener->AllCompleteAsync(token));
    }
    if (!alreadyVisited && buttons) buttons->VisitSetAnimation();
}

// Opens the profile of the person last loaded, be it the player or a neighbour.
void UITopLeftGroup::HandleClickOpenProfilePopup() {
    if (_userProfilePopupOpener) {
        _userProfilePopupOpener->OpenAsync(_userInfoRecord.Mid(), true, true, UserProfileTabType::Profile);
    }
}

void UITopLeftGroup::OnStart() {
    LoadContentsAsMyProfile();
    if (!_transactionNotifier) return;
    const auto refresh = [this] {
        // While a neighbour is shown his record must not be overwritten. Nothing is lost by
        // leaving here, as LoadContentsAsMyProfile reads the records afresh.
        if (_userInfoRecord.Mid() != _records->User.Mid) return;
        _userInfoRecord = _records->ToUserInfoRecord();
        ShowLooks(_userProfilePresenter);
    };
    // The callback holds this group by its bare pointer, so the subscriptions are kept in a member
    // and must not outlive it.
    _looksChanges += _transactionNotifier->Subscribe<UpdateMypoAppearanceCommand>(refresh);
    // His frame tells of it.
    _looksChanges += _transactionNotifier->Subscribe<UpdateCreatorGradeCommand>(refresh);
}

void UITopLeftGroup::Describe(ComponentRecord<UITopLeftGroup>& record) {
    using Self = UITopLeftGroup;
    record.Requires<CanvasGroup>();
    record.Fields<&Self::_animator, &Self::_visibleParameter, &Self::_myProfilePipelineDefComponent,
                  &Self::_otherUserProfilePipelineDefComponent, &Self::_fsmController, &Self::_userProfilePresenter,
                  &Self::_otherUserProfilePresenter, &Self::_socialInteractionButtonController>();
    record.Operations<&Self::HandleClickOpenProfilePopup>();
    // The factory and the records are used unchecked and have to be bound. The two openers and the
    // notifier are tested before use, so the group also works without them.
    record.Injects<&Self::_pipelineSystemFactory, &Self::_records, &Self::_userProfilePopupOpener,
                   &Self::_transactionNotifier, &Self::_uiNoticeFootprintOpener>();
}

void UITopRightGroup::SetVisibility(TopRightParts parts) {
    _reserved = parts;
    TakeTouches(*this, parts.Any());
    // Once more, so that what changes of it comes anew.
    if (_animator && _animator->GetBool(_parameter) == parts.Any()) SetNow(_animator, _parameter, !parts.Any());
    SetNow(_animator, _parameter, parts.Any());
}

// Applies the parts noted last by SetVisibility. It is offered as an operation in Describe, so
// that it can be called by name once the change is due; until then the old parts stay as they are.
// If SetVisibility is called twice before that, the later wish counts.
void UITopRightGroup::FlushChanges() {
    // The three currencies share one flag, and a part that the art leaves out is passed over.
    for (const auto& currency : {BlockPiece, GreenEssence, Crystal}) {
        if (currency) currency->SetActive(_reserved.Currency);
    }
    if (MenuGroup) MenuGroup->SetActive(_reserved.Menu);
    if (RightButtonGroup) RightButtonGroup->SetActive(_reserved.RightButtons);
}

// Built once and without a source of its own, so nothing has to be destroyed first as in the left
// group. The component with the pipelines must be set in the art.
void UITopRightGroup::OnStart() { _pipelineSystemFactory->Build(*_pipelineDefComponent).Connect(); }

void UITopRightGroup::Describe(ComponentRecord<UITopRightGroup>& record) {
    using Self = UITopRightGroup;
    record.Requires<CanvasGroup>();
    record.Fields<&Self::BlockPiece, &Self::GreenEssence, &Self::Crystal, &Self::MenuGroup, &Self::RightButtonGroup,
                  &Self::_animator, &Self::_parameter, &Self::_pipelineDefComponent>();
    record.Operations<&Self::FlushChanges>();
    record.Injects<&Self::_pipelineSystemFactory>();
}

}
