/*
 * Turns the record and tables of the current season into what the pass panel shows, and carries
 * out what the player does there. Buying the pass, taking rewards and buying levels all run in
 * _flow, and on success ask for a refresh through RefreshDailyMissionUI. When an answer says that
 * the season is over, the way leads to EndSeasonAsync, which tells the player, clears the record
 * and leaves the panel. Without a period the queries still answer, with an empty list, level 1,
 * zero experience or no reward.
 */
#include "Features/LiveOps/Season/Pass/VeskPassPanelServant.h"

#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Data/Tables/SeasonPass/VeskPassSettings.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassFlow.h"
#include "Features/LiveOps/Season/Pass/UIUnlockVeskPassRewardGroupPresenter.h"
#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"
#include "Game/Openers/Flows.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Popups/CommonPopupPurchases.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/VeskPassApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

// With the player at level 5 and rewards taken up to 3, level 3 is Received, 4 and 5 are
// Activated, and 6 is Locked. One number is enough for what was taken, because rewards count as
// received from the bottom up without gaps.
VeskPassRewardState StateOf(Level level, Level current, Level lastReceived) {
    if (level > current) return VeskPassRewardState::Locked;
    return level <= lastReceived ? VeskPassRewardState::Received : VeskPassRewardState::Activated;
}

}

bool VeskPassRewardItem::IsSpecialReward() const { return RewardInfo->IsSpecialReward; }
Base::Level VeskPassRewardItem::Level() const { return RewardInfo->Level; }

bool VeskPassPanelServant::IsActivatedPaidVeskPassReward() const { return _services.Record.IsActivatedPaidVeskPass; }

// Gives a default key when there is no period. Code that looks up rows of the table with it should
// make sure of a period first, as UnlockInTurnAsync does.
VeskPassRewardGroupKey VeskPassPanelServant::ActivatedRewardGroupKey() const {
    const VeskPassPeriodInfo* period = GetPeriodInfo();
    return period ? period->RewardGroup : VeskPassRewardGroupKey();
}

Level VeskPassPanelServant::VeskPassLevel() const { return _services.Season.Level(); }
Base::VeskPassExp VeskPassPanelServant::VeskPassExp() const { return _services.Record.VeskPassExp; }

Level VeskPassPanelServant::MaxLevelOfActivatedVeskPass() const {
    const VeskPassPeriodInfo* period = GetPeriodInfo();
    return period ? _services.Rewards.GetMaxLevel(period->RewardGroup) : Level(1);
}

Base::VeskPassExp VeskPassPanelServant::MaxLevelExpOfActivatedVeskPass() const {
    const VeskPassPeriodInfo* period = GetPeriodInfo();
    return period ? _services.Rewards.GetMaxLevelExp(period->RewardGroup) : Base::VeskPassExp::Zero;
}

const VeskPassPeriodInfo* VeskPassPanelServant::GetPeriodInfo() const { return _services.Season.Period(); }

// The states are those of the moment of the call, so the list has to be built again after the
// record changes. Both tracks use the same current level but their own last received level.
// Without the pass the paid track is Locked throughout: at level 5, level 3 may be Activated on
// the free track and Locked on the paid one.
std::vector<VeskPassRewardItem> VeskPassPanelServant::BuildVeskPassRewards() const {
    std::vector<VeskPassRewardItem> items;
    const VeskPassPeriodInfo* period = GetPeriodInfo();
    if (!period) return items;
    const VeskPassRecord& record = _services.Record;
    const Level current = VeskPassLevel();
    for (const VeskPassRewardInfo& info : _services.Rewards[period->RewardGroup]) {
        items.push_back(
            {.RewardInfo = &info,
             .NormalRewardState = StateOf(info.Level, current, record.LastReceivedFreeRewardLevel),
             .VeskPassRewardState = record.IsActivatedPaidVeskPass
                                        ? StateOf(info.Level, current, record.LastReceivedSpecialRewardLevel)
                                        : VeskPassRewardState::Locked});
    }
    return items;
}

std::optional<VeskPassMaxLevelRewardItem> VeskPassPanelServant::GetMaxLevelRewardItem() const {
    // Being at the last level is not enough: without the pass there is no such reward, and the
    // caller gets nothing to show.
    if (!IsActivatedPaidVeskPassReward() || !_services.Season.IsMaxLevel()) return std::nullopt;
    const auto [blockPiece, crystal] = _services.Settings.MaxLevelReward();
    return VeskPassMaxLevelRewardItem{_services.Settings.MaxLevelRewardPrice(), blockPiece, crystal};
}

std::optional<std::pair<Level, RewardPair>> VeskPassPanelServant::GetNextSpecialReward() const {
    const VeskPassPeriodInfo* period = GetPeriodInfo();
    if (!period) return std::nullopt;
    return _services.Rewards.GetNextSpecialReward(period->RewardGroup, VeskPassLevel());
}

Task<> VeskPassPanelServant::ActivateVeskPassAsync() {
    // The task of the flow is dropped and a finished one returned, so awaiting this method does
    // not wait for the purchase, unlike the two methods below that return the task of the flow.
    _flow.Run([this] { return ActivateInTurnAsync(); });
    return {};
}

Task<> VeskPassPanelServant::ActivateInTurnAsync() {
    const ActivateVeskPassResult result = co_await _activateFlow.ActivateAsync(_services.Record.VeskPassKey);
    if (result.Success()) co_return _services.Events.RefreshDailyMissionUI(RefreshRecordReason::PurchasedVeskPass);
    switch (*result.Error) {
        // The key that was sent no longer fits, yet this does not mean that no season is on. So
        // the interface is refreshed as expired, and the panel is not closed from here.
        case ActivateVeskPassError::NotMatchedVeskPassKey:
            co_return _services.Events.RefreshDailyMissionUI(RefreshRecordReason::ExpiredVeskPass);
        case ActivateVeskPassError::NotExistVeskPassPeriod: HandleOnNotExistVeskPassPeriodAsync(); co_return;
        // Ends without a refresh or a message from here.
        case ActivateVeskPassError::IAPFailure: co_return;
    }
}

Task<bool> VeskPassPanelServant::RefreshVeskPassRecordAsync() {
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.GetVeskPassInfoAsync(false));
    // There is no other error.
    if (answer.Failed()) HandleOnNotExistVeskPassPeriodAsync();
    // The popup about the end of the season is not awaited, so false can come back while the
    // player is still reading it.
    co_return !answer.Failed();
}

Task<> VeskPassPanelServant::ReceiveVeskPassRewardAsync() {
    return _flow.Run([this] { return ReceiveInTurnAsync(); });
}

Task<> VeskPassPanelServant::ReceiveInTurnAsync() {
    // The key of the record goes along, so the request names the season whose rewards are meant.
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.Api.ReceiveVeskPassRewardAsync(_services.Record.VeskPassKey));
    if (answer.Failed()) co_return HandleRefusal(*answer.TryGetError());
    // Showing the rewards is not awaited. The refresh follows at once, and _flow is not held up
    // until the player has looked at them. The commits are passed on because the result is made
    // from both the answer and the changes it caused.
    _services.RewardFlow.RunAsync(ItemUpdateCommitResult(answer.TryGetResponse()->itemupdateresult(), commits), {});
    _services.Events.RefreshDailyMissionUI(RefreshRecordReason::None);
}

Task<> VeskPassPanelServant::UnlockVeskPassLevelAsync(Level targetLevel) {
    return _flow.Run([=, this] { return UnlockInTurnAsync(targetLevel); });
}

Task<> VeskPassPanelServant::UnlockInTurnAsync(Level targetLevel) {
    // The price is for this season. The next one may begin while he looks at it.
    const VeskPassKey season = _services.Record.VeskPassKey;
    // The period is tested first, because the popup takes its price and rewards from the group of
    // that period. If the player declines or cannot pay, nothing is sent.
    if (!GetPeriodInfo() || !co_await ConfirmUnlockAsync(targetLevel)) co_return;
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.Api.UnlockVeskPassLevelByCrystalAsync(season, targetLevel));
    if (answer.Failed()) co_return HandleRefusal(*answer.TryGetError());
    _services.Events.RefreshDailyMissionUI(RefreshRecordReason::None);
}

Task<bool> VeskPassPanelServant::ConfirmUnlockAsync(Level targetLevel) {
    const VeskPassRewardGroupKey group = ActivatedRewardGroupKey();
    // The price covers only what is missing. With 1463 experience and 1500 required, 37 is
    // missing; 37 / 10 gives 3, so the player pays three units and the last 7 add nothing.
    const auto missing = _services.Rewards.GetRequireExp(group, targetLevel) - VeskPassExp();
    // Only full tens have a price.
    const Price unit = _services.Settings.VeskPassExpPricePer10();
    const Price price(unit.Type, unit.Amount * static_cast<int>(missing.GetValue() / 10));
    const CommonPopupBuilder popup = _services.Popups.Open(VeskPassTextKeys::UnlockVeskPassLevelTitle);
    popup.ShowDescription(Format(VeskPassTextKeys::UnlockVeskPassLevelMessageFormat, targetLevel.GetValue()));
    ShowTopCurrencyList(popup, _services.Currencies, UICurrencyType::Crystal, Alignment::UpperCenter);
    // Decides only how the button looks. The wallet is asked again after the answer, as it may
    // have changed while the popup was open.
    const bool isEnough = WalletRecordUtils::CheckPrice(_services.Wallet, price);
    // Kept and awaited only at the end of the method, since the popup still has to get its reward
    // row before anyone waits for the player.
    const Task<bool> answer =
        ShowBuyButton(popup, {.Text = VeskPassTextKeys::UnlockVeskPassLevelButton,
                              .Price = price,
                              .IsEnough = isEnough ? Framework::Affordable::Yes : Framework::Affordable::No})
            .WaitAsync();
    // New rows come before those that are there, such as the button.
    const VeskPassRewardInfo& reward = _services.Rewards.GetRewardInfo(group, targetLevel);
    popup.Popup()
        .AddRow("UIUnlockVeskPassReward")
        .GetComponent<UIUnlockVeskPassRewardGroupPresenter>()
        ->LoadContents(reward.FreeReward(), reward.VeskPassReward(), reward.IsSpecialReward);
    const bool isWanted = co_await answer;
    // The order matters: a player who declined is not told that he has too little. One who agreed
    // but cannot pay gets the alert, and the result is false.
    co_return isWanted && !_services.NotEnough.CheckAndAlertNotEnough(price);
}

// A template, so that it takes the error type of either answer; each must have the value named
// below. Any other refusal is treated as a record that is out of date, and leads to a refresh
// instead of the end of the season.
template <class Error>
void VeskPassPanelServant::HandleRefusal(Error error) {
    if (error == Error::SVR_ERROR_53900_NOT_THE_VESK_PASS_PERIOD) {
        HandleOnNotExistVeskPassPeriodAsync();
    } else {
        _services.Events.RefreshDailyMissionUI(RefreshRecordReason::ExpiredVeskPass);
    }
}

Task<> VeskPassPanelServant::HandleOnNotExistVeskPassPeriodAsync() {
    // Has a flow of its own because it is called from steps that are themselves running in _flow.
    // Several requests that find the season over at the same time also meet here.
    return _seasonEnd.Run([this] { return EndSeasonAsync(); });
}

Task<> VeskPassPanelServant::EndSeasonAsync() {
    co_await _services.Popups.Open(VeskPassTextKeys::EndVeskPassPeriodTitle)
        .ShowDescription(VeskPassTextKeys::VeskPassPeriodIsExpiredWithGoToRoamingMode)
        .ShowActionButton(TermTextKeys::OK)
        .WaitAsync();
    // The signal is fired before the record is emptied, so a listener that reads the record can
    // still find the old season in it. VeskPassRewardGreenDotFlag goes to false on this signal
    // without reading it.
    _services.Signals.Fire<ExpiredAllVeskPassSignal>();
    _services.Record.SetNone();
    // The player may have left the panel while the popup was open, and then there is nothing to
    // exit.
    if (IsAlive()) _panelExit.ExitAsync();
}

}
