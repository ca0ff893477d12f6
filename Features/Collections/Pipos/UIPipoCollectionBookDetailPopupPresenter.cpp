/*
 * Shows one collection at a time in a popup and claims its complete reward. LoadContents turns a
 * table position into _infoIndex, and the Show methods then read the collection through Info(), so
 * that index drives what is on screen. Stepping to a neighbour, refreshing and the reload after a
 * claim all go through LoadContents again. The reward state decides whether the second page can be
 * reached, and the page in turn decides whether the green dot for level rewards may show.
 */
#include "Features/Collections/Pipos/UIPipoCollectionBookDetailPopupPresenter.h"

#include <fmt/format.h>

#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Collections/Pipos/PipoCollectionBookPanelServant.h"
#include "Features/Collections/Pipos/PipoCollectionBookService.h"
#include "Features/Collections/Pipos/UIPipoCollectionBookLevelRewardListPresenter.h"
#include "Features/Collections/Pipos/UIPipoCollectionBookSinglePipoPresenter.h"
#include "Features/Collections/Rewards/CollectionGainFlow.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

using Framework::Placeholder;

// Looks the row up by _infoIndex at each call. The index starts at -1, so this may be used only
// once LoadContents has accepted a position.
const PipoCollectionInfo& UIPipoCollectionBookDetailPopupPresenter::Info() const {
    return _services->Collections.begin()[_infoIndex];
}

void UIPipoCollectionBookDetailPopupPresenter::LoadContents(int position) {
    // A second finger may ask for more than there is.
    if (position < 0 || position >= _services->Collections.Count()) return;
    // Has to be set before anything below, since Info() and the Show methods read the collection
    // through it.
    _infoIndex = position;
    const PipoCollectionKey key = Info().Key;
    ShowTitle();
    ShowPipos();
    // Must run before ShowPage: it switches the page toggle button, whose active flag decides
    // there whether the current page is kept.
    ShowReward();
    // The total is fixed at 5 and does not follow PerkEntry, so two collected Pipos read "2/5"
    // even while some slots are still to come.
    _progressText->Text = fmt::format("{}/5", _services->Books.GetCollectedPipoCount(key));
    // With three collections, position 0 hides this button, and position 2 hides the next one
    // because 2 + 1 is not below 3.
    _gotoPreviousCollectionButton->SetActive(position > 0);
    _gotoNextCollectionButton->SetActive(position + 1 < _services->Collections.Count());
    _rewardListPresenter->LoadContents(Info());
    // Without its button, nobody would get back from the other page.
    ShowPage(_pageToggleButton->IsActiveSelf() ? _currentPageState : PageState::PipoList);
    _services->Books.ResolveNewDot(key);
}

void UIPipoCollectionBookDetailPopupPresenter::ShowTitle() const {
    const SeasonInfo* season = Info().TryGetSeasonInfo(_services->Seasons);
    _titleImage->Owner().SetActive(season != nullptr);
    if (season) _titleImage->SetCataloguedSpriteAsync(season->TitleImageAssetInfo.Get(), Placeholder::Shown);
    // A season brings its title as an image, so the text is emptied to keep the two from showing
    // together.
    _titleText->Text = season ? "" : _services->Texts[Info().Name];
    if (!Info().DetailPopupImageAsset.empty()) {
        _backgroundImage->SetCataloguedSpriteAsync(Info().DetailPopupImageAsset, Placeholder::Skipped);
    }
}

void UIPipoCollectionBookDetailPopupPresenter::ShowPipos() {
    const std::vector<PerkKey>& pipos = Info().PerkEntry;
    for (std::size_t i = 0; i < _singlePipoPresenters.size(); ++i) {
        // The number of slots is fixed by the popup, not by the set: with five slots and three
        // entries, slots 3 and 4 are shown as coming soon. Entries beyond the last slot would not
        // appear.
        if (i >= pipos.size()) {
            _singlePipoPresenters[i]->LoadContents_ComingSoon();
            continue;
        }
        const auto record = _services->Pipos.TryGet(pipos[i]);
        // No record becomes nullopt rather than a level of zero, because the slot takes a missing
        // level to mean that the player lacks the Pipo.
        _singlePipoPresenters[i]->LoadContents(pipos[i], record ? std::optional(record->Level) : std::nullopt,
                                               [this](PerkKey pipo) { OnClickPipo(pipo); });
    }
}

void UIPipoCollectionBookDetailPopupPresenter::ShowReward() const {
    const PipoCollectionKey key = Info().Key;
    RewardState state = RewardState::Begun;
    // The order of the checks sets the priority: an incomplete set stays Incomplete whatever the
    // service says, and Received wins over CanReceive. If none applies, Begun remains.
    if (Info().IsIncomplete()) {
        state = RewardState::Incomplete;
    } else if (_services->Books.HasReceivedCompleteReward(key)) {
        state = RewardState::Received;
    } else if (_services->Books.CanReceiveCompleteReward(key)) {
        state = RewardState::CanReceive;
    }
    _rewardFSMController->SetStateWithoutTransition(static_cast<int>(state));
    // The level rewards open up only after the complete reward has been taken, and only for a set
    // that has some.
    _pageToggleButton->SetActive(state == RewardState::Received && !Info().LevelRewardInfos.empty());
    // An incomplete set leaves here, before its complete reward is read.
    if (state == RewardState::Incomplete) return;
    const RewardPair reward = Info().CompleteRewardItems().Single();
    _itemInfo->LoadContents(reward.Key, reward.Amount);
}

void UIPipoCollectionBookDetailPopupPresenter::ShowPage(PageState page) {
    _currentPageState = page;
    _pageFSMController->SetStateWithoutTransition(static_cast<int>(page));
    // Comes after _currentPageState is set, since the dot depends on the page now shown.
    UpdateRewardListGreenDot();
}

void UIPipoCollectionBookDetailPopupPresenter::UpdateRewardListGreenDot() const {
    // The dot points to the reward page from the other one, so it is off while that page is
    // already open.
    _rewardListGreenDotGO->SetActive(_currentPageState != PageState::RewardList &&
                                     _services->Books.CanReceiveLevelReward(Info().Key));
}

void UIPipoCollectionBookDetailPopupPresenter::HandleOnClickTogglePage() {
    ShowPage(_currentPageState == PageState::PipoList ? PageState::RewardList : PageState::PipoList);
}

// Hands over the whole set in its table order, with the tapped Pipo named separately. Pipos
// without a record go along at Level::Zero, unlike in ShowPipos, where they have no level at all.
void UIPipoCollectionBookDetailPopupPresenter::OnClickPipo(PerkKey perkKey) {
    std::vector<PipoInfo> pipos;
    for (const PerkKey pipo : Info().PerkEntry) {
        const auto record = _services->Pipos.TryGet(pipo);
        pipos.push_back({pipo, record ? record->Level : Level::Zero});
    }
    _services->Stories.OpenAsync(std::move(pipos), perkKey);
}

void UIPipoCollectionBookDetailPopupPresenter::HandleOnClickReceiveCompleteReward() {
    const PipoCollectionKey key = Info().Key;
    if (!_services->Books.HasCollectedAllPipos(key)) {
        return _services->Alert.Pop(PipoCollectionTextKeys::CollectAllPipos);
    }
    // With all Pipos collected but nothing to receive, as after an earlier claim, the tap does
    // nothing.
    if (_services->Books.CanReceiveCompleteReward(key)) {
        _claiming.Run([this] { return ReceiveCompleteRewardAsync(); });
    }
}

Task<> UIPipoCollectionBookDetailPopupPresenter::ReceiveCompleteRewardAsync() {
    // Read before the first await, so the gains start from where the icon stood when the claim
    // began.
    const Vector2 place = XY(_itemInfo->GetTransform().Position());
    const auto receiving = _services->Servant.ReceiveCompleteRewardAsync(Info().Key);
    // The gain flow gets the same task that is awaited below. The popup can thus refresh as soon
    // as the claim is done, while the gains are still being shown.
    const Task<> gains = _services->Gains.ShowAsync(receiving, place);
    co_await IfAlive(*this, receiving);
    Refresh();
    // Keeps the run in _claiming unfinished until the gains have been shown.
    co_await gains;
}

// A visit may have claimed the reward or resolved the new dot, so the servant is told to bring the
// cells up to date when the popup goes.
void UIPipoCollectionBookDetailPopupPresenter::OnDestroy() { _services->Servant.OnUpdateCellStatus(); }

void UIPipoCollectionBookDetailPopupPresenter::Describe(
    ComponentRecord<UIPipoCollectionBookDetailPopupPresenter>& record) {
    using Self = UIPipoCollectionBookDetailPopupPresenter;
    record.Fields<&Self::_titleImage, &Self::_backgroundImage, &Self::_titleText, &Self::_progressText,
                  &Self::_singlePipoPresenters, &Self::_rewardFSMController, &Self::_pageFSMController,
                  &Self::_itemInfo, &Self::_gotoPreviousCollectionButton, &Self::_gotoNextCollectionButton,
                  &Self::_pageToggleButton, &Self::_rewardListGreenDotGO, &Self::_rewardListPresenter>();
    record.Operations<&Self::HandleOnClickReceiveCompleteReward, &Self::HandleOnClickTogglePage,
                      &Self::HandleOnClickGotoPrevCollection, &Self::HandleOnClickGotoNextCollection>();
    record.Injects<&Self::_services>();
}

namespace {
const RegisterComponent<UIPipoCollectionBookDetailPopupPresenter> registeredUIPipoCollectionBookDetailPopupPresenter;
}

}
