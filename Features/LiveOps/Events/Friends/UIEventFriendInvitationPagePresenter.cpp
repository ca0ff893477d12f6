/*
 * Shows how many friends the player has brought in as bars across the event's steps, along with
 * his own code to share and a button for entering someone else's. LoadContents draws what the
 * local records hold, then asks the server for news. Changes committed through the transactor come
 * back by the subscriptions into RefreshProgress, which redraws the steps and moves the bars.
 * _userAmount holds the last known amount, so that the next change can be animated from there.
 * Purge ends the subscriptions before the base page is cleared.
 */
#include "Features/LiveOps/Events/Friends/UIEventFriendInvitationPagePresenter.h"

#include "Base/Time/ClockUtils.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Native/Sharing/ShareSheet.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Events/Friends/InvitationCodePrompt.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/SocialCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"

namespace Nimb::Game {

void UIEventFriendInvitationPagePresenter::LoadContents(const EventKey& eventKey) {
    if (LoadSteps(eventKey)) Subscribe();
    ShowCodeInput();
    _midText->Text = _userRecord->Mid.Text();
    // The flag becomes a state index: false gives 0, the open button, and true gives 1, the locked
    // one.
    _codeInputButtonFSMController->SetStateWithoutTransition(IsCodeInputLocked());
    // back() on an empty list would be undefined, so a page without steps stops here and does not
    // ask the server either.
    if (_items.empty()) return;
    _scale = ScaleOf(_items);
    _userAmount = static_cast<int>(_accountConditionChecker->GetProgress(_items.back().first->Key).Current);
    for (std::size_t i = 0; i < _items.size(); ++i) {
        CellAt(i).LoadContents(_items[i], _scale, static_cast<int>(i), EventTextKeys::PersonCountFormat);
    }
    // A tween still running from an earlier load would go on writing its own amounts over the bars
    // set here.
    _filling.Kill();
    SetProgressBars(static_cast<float>(_userAmount));
    RefreshFromServerAsync();
}

void UIEventFriendInvitationPagePresenter::Purge() {
    _subscriptions.Dispose();
    EventStepPage::Purge();
}

void UIEventFriendInvitationPagePresenter::Subscribe() {
    Model::TransactionNotifier& notifier = _transactor->Notifier;
    const auto refresh = [this] { RefreshProgress(); };
    _subscriptions += notifier.Subscribe<UpdateFriendInvitationCommand>(refresh);
    _subscriptions += notifier.Subscribe<UseInvitationCodeCommand>(refresh);
    _subscriptions += notifier.Subscribe<UpdateFriendInvitationScoreCommand>(refresh);
}

void UIEventFriendInvitationPagePresenter::ShowCodeInput() const {
    _invitationCodeButton->SetActive(_friendInvitationRecord->CanUseInvitationCode);
}

bool UIEventFriendInvitationPagePresenter::IsCodeInputLocked() const {
    return _featureLock->IsLocked(FeatureType::InputFriendInvitationCode);
}

Task<> UIEventFriendInvitationPagePresenter::RefreshFromServerAsync() {
    constexpr Seconds pause(10);
    const UtcTime now = ClockUtils::Now(*_clock);
    // Ten seconds have to pass between requests: after one at 12:00:00, a load at 12:00:10 is
    // still refused, since the limit itself counts as too early. The time is noted before the
    // request goes out, so a load during the wait is refused too, and a failed request also uses
    // up the pause.
    if (now <= _lastRefreshedTimestamp.After(pause)) co_return;
    _lastRefreshedTimestamp = now;
    co_await CommitAsync(*_transactor, _socialApi->GetFriendInviteEventInfoAsync());
}

void UIEventFriendInvitationPagePresenter::RefreshProgress() {
    ShowCodeInput();
    RefreshSteps();
    const int before = std::exchange(_userAmount, _friendInvitationRecord->Score.GetValue());
    if (before == _userAmount || _items.empty()) return;
    // The bars end at the need of the last step. With a last need of 10, going from 3 to 12 fills
    // them from 3 to 10; going from 10 to 12 starts at the end already and just sets them.
    const int last = _scale.NeedOf(_scale.Count() - 1);
    if (before < last) {
        FillBarsAsync(before, std::min(_userAmount, last));
    } else {
        SetProgressBars(static_cast<float>(_userAmount));
    }
}

void UIEventFriendInvitationPagePresenter::SetProgressBars(float amount) const {
    for (std::size_t i = 0; i < _items.size(); ++i) CellAt(i).SetProgressBar(amount);
}

Task<> UIEventFriendInvitationPagePresenter::FillBarsAsync(int from, int to) {
    // Input stays ignored while this scope lives, which in a coroutine is until the wait below is
    // over.
    const Framework::InputIgnoreFlagScope input(*_inputIgnoreFlag, *this);
    _filling.Kill();
    _filling =
        TweenValue<float>([from] { return static_cast<float>(from); },
                          [this](float amount) { SetProgressBars(amount); }, static_cast<float>(to), _tweenDuration)
            .SetEase(_tweenCurve)
            .SetTarget(*this);
    co_await IfAlive(*this, Delay(_tweenDuration));
}

void UIEventFriendInvitationPagePresenter::HandleOnClickCodeInput() {
    if (IsCodeInputLocked()) return AlertLevelForCodeInput();
    _codeInput.Run([this] { return _codePrompt->PromptAsync(); });
}

void UIEventFriendInvitationPagePresenter::AlertLevelForCodeInput() const {
    const ManagedFeatureKey key = _managedFeatureTable->GetKeyByFeatureType(FeatureType::InputFriendInvitationCode);
    // Rows above the player's maximum level cannot be reached and are passed over: with a maximum
    // of 60, a row at 999 is skipped for a later one at 45. If no row fits, the message is
    // formatted with an empty level.
    const auto row = std::ranges::find_if(*_contentsUnlockFlagTable, [&](const ContentsUnlockFlagInfo& info) {
        return info.UnlockingManagedFeatureKey == key && info.Level <= _generalSettings->PlayerMaxLevel;
    });
    const std::string level = row == _contentsUnlockFlagTable->end() ? "" : std::to_string(row->Level.GetValue());
    _alert->Pop(TextRepoUtils::Format(*_textRepo, EventTextKeys::AlertNotEnoughLevel, level));
}

void UIEventFriendInvitationPagePresenter::HandleOnClickShareInvitationCode() {
    const std::string text = TextRepoUtils::Format(*_textRepo, EventTextKeys::ShareMyInvitationCode, _userRecord->Name,
                                                   _userRecord->Mid.Text());
    // The callback holds a handle to the alert and not the page, because the share sheet may
    // answer after the page is gone.
    ShareSheet::ShareLink(CorvishSDK::ServerEndPoint::Links(), text,
                          [alert = Handle(_alert)](ShareSheet::Result, const std::string& target) {
                              if (alert && target == "clipboard") alert->Pop(ShareTextKeys::CopiedToClipboard);
                          });
}

void UIEventFriendInvitationPagePresenter::Describe(ComponentRecord<UIEventFriendInvitationPagePresenter>& record) {
    using Self = UIEventFriendInvitationPagePresenter;
    record.Fields<&Self::_scrollRect, &Self::_cellRoot, &Self::_cellTemplate, &Self::_invitationCodeButton,
                  &Self::_codeInputButtonFSMController, &Self::_midText, &Self::_tweenDuration, &Self::_tweenCurve>();
    record.Operations<&Self::HandleOnClickCodeInput, &Self::HandleOnClickShareInvitationCode>();
    record.Injects<&Self::_container, &Self::_eventMemberItemBuilder, &Self::_eventPanelServant, &Self::_userRecord,
                   &Self::_friendInvitationRecord, &Self::_accountConditionChecker, &Self::_featureLock,
                   &Self::_managedFeatureTable, &Self::_contentsUnlockFlagTable, &Self::_generalSettings,
                   &Self::_textRepo, &Self::_clock, &Self::_socialApi, &Self::_transactor, &Self::_alert,
                   &Self::_inputIgnoreFlag, &Self::_codePrompt>();
}

namespace {
const RegisterComponent<UIEventFriendInvitationPagePresenter> registeredUIEventFriendInvitationPagePresenter;
}

}
