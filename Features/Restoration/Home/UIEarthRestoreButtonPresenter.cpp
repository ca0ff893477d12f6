/*
 * Shows the home's level, the progress toward the next one and one of three button states.
 * LoadContents refreshes everything when the component is enabled and after a finished level-up,
 * while the other subscriptions refresh only what their event can change. The state provider is
 * read anew each time, so nothing but the stale flag and the pending timer is kept between calls.
 * SetFSMState also arms that timer, which brings the button from Working to Ready without any
 * outside event.
 */
#include "Features/Restoration/Home/UIEarthRestoreButtonPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Restoration/Home/EarthRestoreCenterStateProvider.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Buildings.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/ArchivedAttractionRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIEarthRestoreButtonPresenter> registeredUIEarthRestoreButtonPresenter;
}

void UIEarthRestoreButtonPresenter::Construct(TransactionNotifier& transactions, DisplayRecordValue& display,
                                              IPlayConditionRecalculateNotifier& conditions) {
    _subscriptions += display.CleanRobotState.Subscribe([this](const auto&) { SetFSMState(); });
    _subscriptions +=
        transactions.Subscribe(TransactionType::FinishWorkPlayerLevelUp, [this](const auto&) { LoadContents(); });
    // Either of these can bring the end of the work forward, so the state is found again and the
    // timer armed for the new end.
    for (const auto type :
         {TransactionType::CompleteImmediatelyCleanRobot, TransactionType::UseTimeTicketForCleanRobot}) {
        _subscriptions += transactions.Subscribe(type, [this](const auto&) { SetFSMState(); });
    }
    _subscriptions += conditions.OnNeedRecalculate.Subscribe([this](const auto&) {
        // The flag is set before the flow is run, as the loop in CountAnewAsync ends at once when
        // it is false.
        _isCountStale = true;
        _count.Run([this] { return CountAnewAsync(); });
    });
}

Task<> UIEarthRestoreButtonPresenter::CountAnewAsync() {
    // The flag is cleared before the request goes out. A notice that comes during the wait sets it
    // again and causes one more round, so the display never settles on a count older than the last
    // notice.
    while (std::exchange(_isCountStale, false)) {
        co_await IfAlive(*this, _archivedAttractionRepo->GetTotalArchivedAttractionCountIndirectAsync());
    }
    SetFSMState();
    SetProgressRate();
}

void UIEarthRestoreButtonPresenter::LoadContents() {
    Owner().SetActive(!_earthRestoreCenterStateProvider->IsMaxLevel());
    _currentLevelText->Text = _earthRestoreCenterStateProvider->Level().ToString();
    SetFSMState();
    SetProgressRate();
}

void UIEarthRestoreButtonPresenter::SetProgressRate() {
    _progressImage->FillAmount = _earthRestoreCenterStateProvider->ProgressesRate();
}

void UIEarthRestoreButtonPresenter::SetFSMState() {
    // A call armed for an earlier end must go first, since the new state may need none.
    _workEnd.Cancel();
    const ButtonState state = FindState();
    _upgradableController->SetStateWithoutTransition(static_cast<int>(state));
    if (state != ButtonState::Working) return;
    // Working is returned only when there is an end time, so the value can be read without a
    // check.
    const UtcTime end = *_earthRestoreCenterStateProvider->TryGetLevelUpState();
    // FindState wants a time strictly after the end. With an end at 12:00:00.000, a call at that
    // very moment would still find Working; at 12:00:00.001 it finds Ready.
    _workEnd.Set(*_scheduler, end + Milliseconds(1), [this] { SetFSMState(); });
}

// A level-up under way is judged by time alone. Ready therefore has two meanings: the work is over
// and waits to be finished, or no work is under way and a new level-up is possible.
UIEarthRestoreButtonPresenter::ButtonState UIEarthRestoreButtonPresenter::FindState() const {
    if (const auto end = _earthRestoreCenterStateProvider->TryGetLevelUpState()) {
        return _scheduler->Now() > *end ? ButtonState::Ready : ButtonState::Working;
    }
    return _earthRestoreCenterStateProvider->IsPossibleLevelUp() ? ButtonState::Ready : ButtonState::NotReady;
}

void UIEarthRestoreButtonPresenter::HandleOnClick() { _earthRestoreCenterPopupOpener->OpenAsync(false); }

void UIEarthRestoreButtonPresenter::Describe(ComponentRecord<UIEarthRestoreButtonPresenter>& record) {
    using Self = UIEarthRestoreButtonPresenter;
    record.Fields<&Self::_currentLevelText, &Self::_upgradableController, &Self::_progressImage>();
    record.Operations<&Self::HandleOnClick>();
    // These pointers start out null and nothing else in the class sets them, so a new dependency
    // has to be listed here too.
    record.Injects<&Self::_earthRestoreCenterStateProvider, &Self::_earthRestoreCenterPopupOpener,
                   &Self::_archivedAttractionRepo, &Self::_scheduler>();
    record.Construct(&Self::Construct);
}

}
