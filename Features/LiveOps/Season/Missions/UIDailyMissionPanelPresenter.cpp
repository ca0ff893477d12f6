/*
 * Runs the panel with its two pages, the missions and the pass, under a shared banner.
 * LoadContents draws everything from the servants, and later events come back to it: a change of
 * tab, a reason from the event bus, or the season timer. Claims wait in _claimed and are sent one
 * after another in the order of the taps. Popups, refreshes and the common reward run in flows of
 * their own. Since the panel may close during any wait, the awaits go through IfAlive before
 * members are touched again.
 */
#include "Features/LiveOps/Season/Missions/UIDailyMissionPanelPresenter.h"

#include <algorithm>

#include "Base/Collections/Lists.h"
#include "Base/Time/Calendar.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Season/Missions/DailyMissionPanelServant.h"
#include "Features/LiveOps/Season/Missions/UIDailyMissionCellPresenter.h"
#include "Features/LiveOps/Season/Missions/UIDailyMissionRewardGroupPresenter.h"
#include "Features/LiveOps/Season/Pass/Banner/UIVeskPassBannerPresenter.h"
#include "Features/LiveOps/Season/Pass/Banner/UIVeskPassLevelAndExpPresenter.h"
#include "Features/LiveOps/Season/Pass/Track/UIVeskPassPanelPresenter.h"
#include "Features/LiveOps/Season/Pass/VeskPassPanelServant.h"
#include "Features/LiveOps/Season/Periods/UIVeskPassSeasonTimer.h"
#include "Features/LiveOps/Season/Periods/VeskPassSeasonPopups.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Game/Hud/UIHudSlot.h"
#include "Game/Openers/Guides.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIDailyMissionPanelPresenter> registeredUIDailyMissionPanelPresenter;

// Looks for a view inside the screen that a slot holds, and gives null while the slot has none.
// Inactive objects count too, since the page of the other tab may be switched off.
template <class View>
Handle<View> FindView(UIHudSlot& slot) {
    const SceneObject* screen = slot.Screen();
    return screen ? screen->GetComponentInChildren<View>(Inactive::Included) : nullptr;
}

}

void UIDailyMissionPanelPresenter::OnAwake() {
    for (const auto& cell : _missionCells) {
        cell->Init([this](DailyMissionKey key, Vector2 place) { HandleOnClickDailyMissionRewardButton(key, place); },
                   [this](PlayEventType kind) { HandleOnClickDailyMissionGoToButton(kind); });
    }
    _rewardGroup->Init([this](bool free, bool paid) { HandleOnClickReceiveCompleteRewardButton(free, paid); });
    _subscriptions += _tabButtonGroup->OnSelectTab.Subscribe([this](int tab) { HandleOnTogglePanel(tab); });
    _subscriptions += _gameEventBus->RefreshDailyMissionUI.Subscribe(
        [this](RefreshRecordReason reason) { HandleOnRefreshUISignal(reason); });
}

void UIDailyMissionPanelPresenter::SetUp() {
    constexpr int first = static_cast<int>(DailyMissionPanelType::DailyMission);
    _mainFSMController->SetStateWithoutTransition(first);
    // Without notice, because HandleOnTogglePanel would load the panel while _banner is still null
    // and so end up here again.
    _tabButtonGroup->SelectTabWithoutNotify(first);
    _banner = FindView<UIVeskPassBannerPresenter>(*_bannerSlot);
    _levelAndExp = FindView<UIVeskPassLevelAndExpPresenter>(*_bannerSlot);
    _passPage = FindView<UIVeskPassPanelPresenter>(*_passPageSlot);
    _banner->Init([this] { HandleOnClickPurchaseVeskPassButton(); },
                  [this](Level level) { HandleOnClickUnlockNextSpecialReward(level); });
}

void UIDailyMissionPanelPresenter::LoadContents(SeasonPicture picture) {
    const VeskPassPeriodInfo* season = _passServant->GetPeriodInfo();
    // The player is told that it is over, and then the panel closes.
    if (!season) return;
    // The views live in the screens of the slots, so they are looked up at the first load and not
    // in OnAwake. The banner serves as the sign that this has been done.
    if (!_banner) SetUp();
    // Not awaited: the panel is filled below while the popup waits for its turn.
    _starting.Run([&] { return ShowStartOfSeasonAsync(*season); });
    LoadContents_MissionAndRewardGroup(MissionChange::Unseen);
    LoadPass(picture);
    LoadTimers(*season);
}

void UIDailyMissionPanelPresenter::LoadPass(SeasonPicture picture) {
    _levelAndExp->LoadContents(_passServant->ActivatedRewardGroupKey(), _passServant->VeskPassExp());
    _banner->LoadContents(picture);
    _paidPassFSMController->SetStateWithoutTransition(_passServant->IsActivatedPaidVeskPassReward() ? 0 : 1);
    LoadPassPage();
}

void UIDailyMissionPanelPresenter::LoadPassPage() {
    // A hidden page is skipped here, as HandleOnTogglePanel loads it when its tab is chosen.
    if (_passPage->IsActiveAndEnabled()) _passPage->LoadContents();
}

void UIDailyMissionPanelPresenter::LoadTimers(const VeskPassPeriodInfo& season) {
    _remainTimer->SetTimer(_calendar->GetBeginTimeOfTomorrow(),
                           {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]});
    // One second past the end date, as the opener reckons it, so that both agree on the moment
    // when the season is over.
    _seasonTimer->LoadContents(
        ToUtcTime(season.EndDate) + Seconds(1), [this] { HandleOnVeskPassSeasonNotMuchTimeLeft(); },
        [this] { HandleOnVeskPassSeasonExpired(); });
}

void UIDailyMissionPanelPresenter::LoadContents_MissionAndRewardGroup(MissionChange change) {
    std::vector<DailyMissionCellItem> items = _servant->GetDailyMissionCellItems();
    // A first look or a reload takes the sorted order. After a claim the rows stay where they are.
    if (change != MissionChange::Unseen) KeepPlaces(items);
    _items = std::move(items);
    // The rows are fixed in number. With five rows and three missions, the last two are switched
    // off.
    for (std::size_t i = 0; i < _missionCells.size(); ++i) {
        _missionCells[i]->Owner().SetActive(i < _items.size());
        if (i >= _items.size()) continue;
        _missionCells[i]->LoadContents(_items[i]);
        // A claim still on its way is not in the records yet, so the fresh item says complete and
        // would offer the button a second time.
        if (Contains(_claimed, _items[i].Key)) _missionCells[i]->ShowAsClaimed();
    }
    if (change == MissionChange::AllClaimed) {
        _rewardGroup->LoadContentsWithTransition(_items, NeedsAdvertisement());
    } else {
        _rewardGroup->LoadContents(_items, NeedsAdvertisement(),
                                   change == MissionChange::Unseen ? GaugeTween::Skipped : GaugeTween::Shown);
    }
    // One of the two takes in the flying experience: the bar, unless the banner has its own target
    // for the last level.
    _levelAndExp->SetEnableGainEffectTarget(!_banner->IsActivatedMaxLevelGainEffectTarget());
}

AdBadge UIDailyMissionPanelPresenter::NeedsAdvertisement() const {
    return _passServant->IsActivatedPaidVeskPassReward() ? AdBadge::Hidden : AdBadge::Shown;
}

// The next tap must not meet another mission than the one that was there.
void UIDailyMissionPanelPresenter::KeepPlaces(std::vector<DailyMissionCellItem>& items) const {
    // Sorts by the place in the list shown so far. If that was 3, 1, 2 and mission 3 has just been
    // claimed, the servant gives 1, 2, 3; their old places are 1, 2 and 0, which brings back 3, 1,
    // 2. A mission not listed before gets the place past the end and comes last. _items must
    // therefore still hold the old list.
    std::ranges::sort(items, {}, [this](const DailyMissionCellItem& item) {
        return std::ranges::find(_items, item.Key, &DailyMissionCellItem::Key) - _items.begin();
    });
}

void UIDailyMissionPanelPresenter::HandleOnTogglePanel(int type) {
    _mainFSMController->SetStateWithoutTransition(type);
    if (static_cast<DailyMissionPanelType>(type) == DailyMissionPanelType::VeskPass) return LoadPassPage();
    // The day may have changed while the other page was open. The missions are then fetched
    // instead of drawn from old records.
    _servant->IsExpiredDailyMission() ? HandleOnRefreshUISignal(RefreshRecordReason::ExpiredDailyMission)
                                      : LoadContents(SeasonPicture::Kept);
}

void UIDailyMissionPanelPresenter::HandleOnClickDailyMissionRewardButton(DailyMissionKey key, Vector2 hudPosition) {
    if (Contains(_claimed, key)) return;
    _claimed.push_back(key);
    ClaimAsync(key, hudPosition);
}

// Sends one claim when its turn has come. With _claimed at A, B, the claim of B waits until A is
// taken out, either by ShowClaimAsync on success or by the guard below on failure. A key left
// behind would hold up all later claims.
Task<> UIDailyMissionPanelPresenter::ClaimAsync(DailyMissionKey key, Vector2 hudPosition) {
    // The button comes back when nothing was paid.
    const Subscription ended([panel = Handle(this), key] {
        // On success ShowClaimAsync has normally taken the key out already, so nothing is erased
        // and nothing reloaded. A key still present means that no reward set out: the row is
        // loaded without it, and the next claim may go.
        if (panel && std::erase(panel->_claimed, key) > 0)
            panel->LoadContents_MissionAndRewardGroup(MissionChange::Unseen);
    });
    // Each answer tells all of the experience, so that none may overtake another.
    co_await IfAlive(*this, WaitWhile([this, key] { return IsAlive() && _claimed.front() != key; }));
    // Called when the answer is in and the experience sets out. Taking the key out at that point
    // lets the next claim start without waiting for the landing.
    const auto onStart = [this, key](bool reachedMaxLevel) { ShowClaimAsync(key, reachedMaxLevel); };
    // Asked after the wait, because an earlier claim in the row may have brought the pass to its
    // last level. From there on the banner shows the experience, and before that the bar does.
    if (_banner->IsEnabledMaxLevelRepeatReward()) {
        const auto [isClaimed, isRepeated] =
            co_await IfAlive(*this, _servant->ReceiveDailyMissionRewardOnEnabledMaxLevelRewardAsync(
                                        key, hudPosition, onStart, [this](VeskPassExp previous, VeskPassExp current) {
                                            _banner->SetVeskPassExpWithTween(previous, current);
                                        }));
        // The extra reward was paid out of the surplus that the banner shows, so the banner has to
        // be drawn again.
        if (isClaimed && isRepeated) _banner->LoadContents(SeasonPicture::Kept);
    } else {
        co_await IfAlive(*this, _servant->ReceiveDailyMissionRewardAsync(
                                    key, hudPosition, onStart, [this](VeskPassExp previous, VeskPassExp current) {
                                        _levelAndExp->LoadContentsWithTween(_passServant->ActivatedRewardGroupKey(),
                                                                            previous, current);
                                    }));
    }
}

Task<> UIDailyMissionPanelPresenter::ShowClaimAsync(DailyMissionKey key, bool reachedMaxLevel) {
    const auto [claimed, total] = _servant->GetDailyMissionProgress();
    // The claim is committed by now and counts itself: with five missions, the fifth claim reads 5
    // of 5 and gets the transition of the reward group. Read before the wait below, so that a
    // later commit cannot change it.
    const bool isLast = claimed == total, isRepeated = _banner->IsEnabledMaxLevelRepeatReward();
    // The experience that has just set out still belongs to the bar.
    if (reachedMaxLevel && isRepeated) co_await IfAlive(*this, NextFrame());
    // Before the rows are loaded, or this one would be marked as still on its way. Its record now
    // says claimed.
    std::erase(_claimed, key);
    LoadContents_MissionAndRewardGroup(isLast ? MissionChange::AllClaimed : MissionChange::Claimed);
    // Short of the repeated reward the banner is simply drawn again. The claim that reaches the
    // last level draws attention to it. Any other claim at the last level leaves the banner alone,
    // since the tween in ClaimAsync moves it when the experience lands.
    if (!isRepeated) {
        _banner->LoadContents(SeasonPicture::Kept);
    } else if (reachedMaxLevel) {
        _banner->LoadContentsWithAttentionAnimation();
    }
    LoadPassPage();
}

void UIDailyMissionPanelPresenter::HandleOnClickDailyMissionGoToButton(PlayEventType playEventType) {
    // The service may be absent, and the button then does nothing.
    if (_forceUIMoveService) _forceUIMoveService->Move(playEventType, true);
}

void UIDailyMissionPanelPresenter::HandleOnClickReceiveCompleteRewardButton(bool wantToReceiveFreeReward,
                                                                            bool wantToReceivePaidReward) {
    _claimingAll.Run([&] { return ClaimAllAsync(wantToReceiveFreeReward, wantToReceivePaidReward); });
}

Task<> UIDailyMissionPanelPresenter::ClaimAllAsync(bool wantToReceiveFreeReward, bool wantToReceivePaidReward) {
    const bool isClaimed = co_await IfAlive(
        *this, _servant->ReceiveDailyMissionAllCompleteRewardAsync(wantToReceiveFreeReward, wantToReceivePaidReward));
    // Drawn again from the same items, as the common reward changes none of the missions. After a
    // refusal or a broken off advertisement the group stays as it was.
    if (isClaimed) _rewardGroup->LoadContents(_items, NeedsAdvertisement(), GaugeTween::Skipped);
}

void UIDailyMissionPanelPresenter::HandleOnClickPurchaseVeskPassButton() { _passServant->ActivateVeskPassAsync(); }

void UIDailyMissionPanelPresenter::HandleOnClickUnlockNextSpecialReward(Level level) {
    // With notice this time, so that HandleOnTogglePanel switches to the page and loads it before
    // its list is moved to the level.
    _tabButtonGroup->SelectTab(static_cast<int>(DailyMissionPanelType::VeskPass));
    _passPage->FocusListView(level, LevelFocus::AtOnce);
    _passServant->UnlockVeskPassLevelAsync(level);
}

void UIDailyMissionPanelPresenter::HandleOnRefreshUISignal(RefreshRecordReason reason) {
    // No reason means that the records are good and drawing them again is enough.
    if (reason == RefreshRecordReason::None) return LoadContents(SeasonPicture::Kept);
    // Several claims may hear of the same end.
    _refreshing.Run([&] { return RefreshAsync(reason); });
}

Task<> UIDailyMissionPanelPresenter::RefreshAsync(RefreshRecordReason reason) {
    using Keys = VeskPassTextKeys;
    // The end of the season concerns both records, so the pass is fetched before the missions. The
    // change of the day concerns the missions alone. Other reasons fetch the missions without a
    // popup.
    if (reason == RefreshRecordReason::ExpiredVeskPass) {
        co_await IfAlive(
            *this, _commonPopupOpener->OpenOkPopupAsync(Keys::EndVeskPassPeriodTitle, Keys::EndVeskPassPeriodMessage));
        co_return co_await RefreshRecordsAndRefreshAsync();
    }
    if (reason == RefreshRecordReason::ExpiredDailyMission) {
        co_await IfAlive(*this, _commonPopupOpener->OpenOkPopupAsync(Keys::EndDailyMissionPeriodTitle,
                                                                     Keys::EndDailyMissionPeriodMessage));
    }
    co_await IfAlive(*this, _servant->RefreshDailyMissionRecordAsync());
    LoadContents(SeasonPicture::Kept);
}

Task<> UIDailyMissionPanelPresenter::RefreshRecordsAndRefreshAsync() {
    // False ends the refresh: the missions are not asked for and the panel keeps what it shows.
    if (!co_await IfAlive(*this, _passServant->RefreshVeskPassRecordAsync())) co_return;
    co_await IfAlive(*this, _servant->RefreshDailyMissionRecordAsync());
    // The pass fetched may belong to another season, so its picture is not kept.
    LoadContents(SeasonPicture::Loaded);
}

Task<> UIDailyMissionPanelPresenter::ShowStartOfSeasonAsync(const VeskPassPeriodInfo& season) {
    co_await IfAlive(*this, _seasonPopups->WaitForTurnAsync());
    // False means that there is nothing to point at, and the banner is left as it was loaded.
    if (!co_await IfAlive(*this, _seasonPopups->PromptVeskPassStartPopupAsync(season))) co_return;
    _banner->LoadContentsWithAttentionAnimation();
}

void UIDailyMissionPanelPresenter::HandleOnVeskPassSeasonNotMuchTimeLeft() {
    // Asked anew, because the timer calls long after the load that set it, and the period may be
    // gone by then.
    const VeskPassPeriodInfo* season = _passServant->GetPeriodInfo();
    if (season) _ending.Run([&] { return ShowEndOfSeasonAsync(*season); });
}

Task<> UIDailyMissionPanelPresenter::ShowEndOfSeasonAsync(const VeskPassPeriodInfo& season) {
    // One popup at a time.
    co_await IfAlive(*this, WaitWhile([this] { return _starting.IsRunning(); }));
    if (!co_await IfAlive(*this, _seasonPopups->PromptVeskPassEndPopupAsync(season))) co_return;
    // The season may have run out while the popup was open. The expiry handler stays out of the
    // way while this flow runs, so the fetch is made here.
    co_await RefreshRecordsAndRefreshAsync();
}

void UIDailyMissionPanelPresenter::HandleOnVeskPassSeasonExpired() {
    // The open popup says so itself.
    if (!_ending.IsRunning()) _refreshing.Run([this] { return RefreshRecordsAndRefreshAsync(); });
}

void UIDailyMissionPanelPresenter::Describe(ComponentRecord<UIDailyMissionPanelPresenter>& record) {
    using Self = UIDailyMissionPanelPresenter;
    record.Fields<&Self::_missionCells, &Self::_rewardGroup, &Self::_remainTimer, &Self::_seasonTimer,
                  &Self::_tabButtonGroup, &Self::_mainFSMController, &Self::_paidPassFSMController, &Self::_bannerSlot,
                  &Self::_passPageSlot>();
    record.Injects<&Self::_servant, &Self::_passServant, &Self::_seasonPopups, &Self::_gameEventBus,
                   &Self::_commonPopupOpener, &Self::_calendar, &Self::_textRepo, &Self::_forceUIMoveService>();
}

}
