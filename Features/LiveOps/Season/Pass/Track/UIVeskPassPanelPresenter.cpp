/*
 * Shows the reward track as a list with an entry for each level, and turns taps on its cells into
 * calls to the servant. LoadContents rebuilds the panel from the servant's state, then scrolls if
 * the level differs from the one last focused. The list view fetches its entries through
 * OnGetItemByIndex, which reads _items, so these must be filled before the item count is set.
 * IsSnapEnabled doubles as the sign that a roll is still running.
 */
#include "Features/LiveOps/Season/Pass/Track/UIVeskPassPanelPresenter.h"

#include <algorithm>

#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/LiveOps/Season/Pass/Track/UIVeskPassMaxLevelRewardPresenter.h"
#include "Features/LiveOps/Season/Pass/Track/UIVeskPassRewardGroupPresenter.h"
#include "Features/LiveOps/Season/Pass/UnlockedVeskPassRewardProvider.h"
#include "Framework/Assets/LoadedFromFileTextureRepo.h"
#include "Framework/Looks/Images/UIElementRawImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Model/Events/SessionDataStore.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIVeskPassPanelPresenter> registeredUIVeskPassPanelPresenter;

// Passed to NewListViewItem to choose a template, so the order must match the templates of the
// list view.
enum LevelTemplate { Ordinary, Special, Tail };

}

void UIVeskPassPanelPresenter::PrepareList() {
    // LoadContents and FocusListView both come through here; a second pass would add the snap
    // handler twice.
    if (std::exchange(_isPrepared, true)) return;
    _listView->Initialize(0, [this](ListView& view, int index) { return OnGetItemByIndex(view, index); });
    _listView->OnSnapItemFinished.Add(*this, &UIVeskPassPanelPresenter::HandleOnSnapFinished);
}

void UIVeskPassPanelPresenter::LoadContents() {
    PrepareList();
    _paidState->SetStateWithoutTransition(_servant->IsActivatedPaidVeskPassReward());
    ShowSeason();
    ShowMaxLevelReward();
    _items = _servant->BuildVeskPassRewards();
    // Reads what ShowMaxLevelReward has just set, so it must come after it. Without that view the
    // list gets a tail entry: 30 levels make 31 items.
    const int tail = _maxLevelReward->Owner().IsActiveSelf() ? 0 : 1;
    // Each season begins at the first level.
    const bool isNewSeason = _lastFocusedLevel && _servant->VeskPassLevel() < *_lastFocusedLevel;
    // A fall from level 12 to level 1, say, resets the position; any other reload keeps it.
    _listView->SetItemCount(static_cast<int>(_items.size()) + tail,
                            isNewSeason ? ListPosition::Reset : ListPosition::Kept);
    // A reload at the same level leaves the player's scrolling alone.
    if (_lastFocusedLevel != _servant->VeskPassLevel()) FocusReachedLevel();
}

void UIVeskPassPanelPresenter::ShowSeason() const {
    const VeskPassPeriodInfo* period = _servant->GetPeriodInfo();
    if (period) _seasonImage->SetTexture(_pictures->LoadTexture(period->PassImage.BuyVeskPassReward));
}

// It takes its room from the end of the list.
void UIVeskPassPanelPresenter::ShowMaxLevelReward() {
    const auto reward = _servant->GetMaxLevelRewardItem();
    RectTransform& view = _maxLevelReward->Owner().GetRectTransform();
    view.Owner().SetActive(reward.has_value());
    if (reward) _maxLevelReward->LoadContents(*reward);
    RectTransform& list = _listView->Owner().GetRectTransform();
    // The right edge moves in by the width of the view: 200 wide gives -200, and no reward puts it
    // back to 0.
    list.SetOffsetMax({reward ? -view.Size().x : 0, list.OffsetMax().y});
}

// The first time that he sees them, the levels roll by.
void UIVeskPassPanelPresenter::FocusReachedLevel() {
    const Level level = _servant->VeskPassLevel();
    // On later visits the list first jumps to the last checked level, so that the roll covers only
    // what is new. A roll still running is not interrupted by this jump.
    if (_sessionData->HasSeenFirstScrollInVeskPassPanel && !_listView->IsSnapEnabled) {
        FocusListView(_unlocked->LastCheckedLevel(), LevelFocus::AtOnce);
    }
    FocusListView(level, _unlocked->Contains(level) ? LevelFocus::Rolling : LevelFocus::AtOnce);
}

void UIVeskPassPanelPresenter::FocusListView(Level targetLevel, LevelFocus focus) {
    PrepareList();
    if (_listView->IsSnapEnabled) {
        _listView->FinishSnapAtOnce();
        _listView->ClearSnapTarget();
    }
    // The level before it stays in sight.
    const int index = std::max(targetLevel.GetValue() - 2, 0);
    // With level 1 at index 0, a target of 5 gives index 3, which is level 4. Levels 1 and 2 both
    // give 0.
    if (focus == LevelFocus::Rolling) {
        _listView->IsSnapEnabled = true;
        _listView->SnapToItem(index);
    } else if (_listView->SnapNearestItemIndex() < index) {
        // Jumps go forward only; a list already at or past the index stays where it is.
        _listView->MoveToItem(index);
    }
    // Keeps the servant's level and not the target, as the target may be just the last checked
    // level, from which a roll is about to start.
    _lastFocusedLevel = _servant->VeskPassLevel();
}

ListViewItem* UIVeskPassPanelPresenter::OnGetItemByIndex(ListView& view, int index) {
    // The index just past the levels is valid and means the tail: with 30 levels, 0 to 29 are
    // levels and 30 is the tail.
    if (index < 0 || index > std::ssize(_items)) return nullptr;
    if (index == std::ssize(_items)) return &view.NewListViewItem(Tail);
    const VeskPassRewardItem& level = _items[static_cast<std::size_t>(index)];
    ListViewItem& item = view.NewListViewItem(level.IsSpecialReward() ? Special : Ordinary);
    auto& entry = *item.GetComponent<UIVeskPassRewardGroupPresenter>();
    // The list reuses its items, so the click handler is set up once for each, while the contents
    // are loaded on every request.
    if (item.InjectOnce(*_container)) {
        entry.Init(*_unlocked, [this](Level level, VeskPassRewardState state, VeskPassRewardType type) {
            HandleOnClickCell(level, state, type);
        });
    }
    const VeskPassProgress progress{.Level = _servant->VeskPassLevel(),
                                    .MaxLevel = _servant->MaxLevelOfActivatedVeskPass()};
    _unlocked->Contains(level.Level()) ? entry.LoadContentsWithUnlockAnimation(level, progress)
                                       : entry.LoadContents(level, progress);
    return &item;
}

void UIVeskPassPanelPresenter::HandleOnClickCell(Level level, VeskPassRewardState state, VeskPassRewardType type) {
    using namespace Framework::SoundEventNames;
    if (state == VeskPassRewardState::Received) return;
    const bool isPaid = _servant->IsActivatedPaidVeskPassReward();
    // Without the paid pass, a locked normal reward can only be explained. Other locked cells lead
    // to the offer of the pass, and with the paid pass a locked cell leads to unlocking its level.
    if (state == VeskPassRewardState::Locked && !isPaid && type == VeskPassRewardType::NormalReward) {
        _sounds->PlayOneShot(TapDisableButton);
        return _alert->Pop(VeskPassTextKeys::CanNotReceiveNormalRewardByLevel);
    }
    _sounds->PlayOneShot(TapEnableButton);
    if (state == VeskPassRewardState::Activated) {
        _servant->ReceiveVeskPassRewardAsync();
    } else if (isPaid) {
        _servant->UnlockVeskPassLevelAsync(level);
    } else {
        _servant->ActivateVeskPassAsync();
    }
}

// Left on, it would make the next focus take the finished roll for a running one.
void UIVeskPassPanelPresenter::HandleOnSnapFinished(int) { _listView->IsSnapEnabled = false; }

// Set on leaving, so that the whole first visit counts as the first.
void UIVeskPassPanelPresenter::OnDisable() { _sessionData->HasSeenFirstScrollInVeskPassPanel = true; }

void UIVeskPassPanelPresenter::Describe(ComponentRecord<UIVeskPassPanelPresenter>& record) {
    using Self = UIVeskPassPanelPresenter;
    record.Fields<&Self::_paidState, &Self::_listView, &Self::_seasonImage, &Self::_maxLevelReward>();
    record.Injects<&Self::_servant, &Self::_unlocked, &Self::_pictures, &Self::_sessionData, &Self::_alert,
                   &Self::_sounds, &Self::_container>();
    record.Operations<&Self::HandleOnClickBuyVeskPassButton>();
}

}
