/*
 * Shows one block group at a time: its blocks in a grid, the chosen block in detail, and the
 * progress and reward of the whole group. LoadContents rebuilds all of this and serves opening,
 * refreshing and paging alike. A tap in a cell arrives as a signal, which moves the selection and
 * clears the new mark of that block. Leaving a group, by paging or by destruction, clears the
 * marks of all its blocks. A claim runs as a task and redraws the reward once it has been
 * received.
 */
#include "Features/Collections/Books/UICollectingBookDetailPopup.h"

#include <fmt/format.h>

#include <algorithm>

#include "Base/Records/RewardPair.h"
#include "Data/Preferences/QueuedMarks.h"
#include "Data/Preferences/SeenMarks.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Collections/Blocks/BlockDetailPopupBySeasonCatalog.h"
#include "Features/Collections/Blocks/UIBlockDetailPresenter.h"
#include "Features/Collections/Books/CollectingBookRewardReceiver.h"
#include "Features/Collections/Books/UICollectingBookBlockCell.h"
#include "Features/Collections/Rewards/CollectionGainFlow.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Rules/Collections/CollectingBookChecker.h"

namespace Nimb::Game {

void UICollectingBookDetailPopup::OnAwake() {
    // The grid starts with no items and gets its real count in LoadContents, when there are blocks
    // for GetCell to read.
    _loopGridView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    _selection = _services->Signals.Subscribe<Framework::SelectedCollectingBookBlockCellSignal>(
        [this](const auto& signal) { HandleSelected(signal.BlockKey); });
}

void UICollectingBookDetailPopup::LoadContents(BlockGroupKey key, std::optional<BlockKey> blockKey) {
    _collectingBookInfo = _services->Books[key];
    // Loading the group is enough to count its update as seen; the new flag of the group looks for
    // this key in the same registry.
    _services->SeenUpdates.Add(key);
    const bool isOfSeason = _collectingBookInfo->SeasonKey != SeasonKey::Empty;
    // Seasons take state 2. Otherwise the grade is shifted down by one, so a grade of value 1
    // gives state 0 and value 2 gives state 1.
    _groupTypeFSMController->SetStateWithoutTransition(isOfSeason ? 2
                                                                  : static_cast<int>(_collectingBookInfo->Grade) - 1);
    ListMembers();
    // Needs the list from ListMembers, and at least one block in it even when a block is given,
    // since value_or evaluates its argument either way. It comes before the grid is refreshed,
    // because GetCell compares each block with the selected key.
    SelectBlock(blockKey.value_or(_blockRichInfos.front()->Key()));
    _loopGridView->SetItemCount(static_cast<int>(std::ssize(_blockRichInfos)));
    _loopGridView->RefreshAllShownItems();
    ShowName();
    ShowReward();
    const int index = _services->Books.IndexOf(key);
    // With 5 books, index 0 hides the previous button and index 4 hides the next one, as 4 + 1 is
    // not below 5.
    _previousButtonGo->SetActive(index > 0);
    _nextButtonGo->SetActive(index + 1 < _services->Books.Count());
    if (isOfSeason) ShowSeasonColorsAsync();
}

// Keeps the chosen block, whereas turning to another book starts with its first one.
void UICollectingBookDetailPopup::Refresh() { LoadContents(_collectingBookInfo->Key, _selectedBlockKey); }

void UICollectingBookDetailPopup::ListMembers() {
    _blockRichInfos.clear();
    for (const auto& [block, member] : _services->Members[_collectingBookInfo->Key].GroupMemberInfos) {
        _blockRichInfos.push_back(&_services->Blocks[block]);
    }
    // False sorts before true, so the negation puts unlockable blocks ahead of the others; grade
    // and then code name decide within each part. The first entry is also the default selection.
    std::ranges::sort(_blockRichInfos, {}, [](const BlockRichInfo* block) {
        return std::tuple(!block->Detail.Unlockable, block->Detail.Grade, std::string_view(block->Detail.CodeName));
    });
}

ListViewItem* UICollectingBookDetailPopup::GetCell(int index) {
    ListViewItem& item = _loopGridView->NewListViewItem();
    // Has to come before LoadContents of the cell, which already reads its injected unlock record.
    item.InjectOnce(*_container);
    const BlockRichInfo& block = *_blockRichInfos[static_cast<std::size_t>(index)];
    item.GetComponent<UICollectingBookBlockCell>()->LoadContents(block, block.Key() == _selectedBlockKey);
    return &item;
}

// The tapped cell has selected itself, so only the old one is cleared here. That has to happen
// before SelectBlock, which overwrites the key by which the old one is found.
void UICollectingBookDetailPopup::HandleSelected(BlockKey blockKey) {
    const auto old = std::ranges::find(_blockRichInfos, _selectedBlockKey, &BlockRichInfo::Key);
    const auto* cell = _loopGridView->FindShownItem(static_cast<int>(old - _blockRichInfos.begin()));
    // The old block may have no shown cell; GetCell compares the keys again when it next makes one
    // for it.
    if (cell) cell->GetComponent<UICollectingBookBlockCell>()->SetSelected(false);
    SelectBlock(blockKey);
}

void UICollectingBookDetailPopup::SelectBlock(BlockKey blockKey) {
    _selectedBlockKey = blockKey;
    _blockDetailPresenter->LoadContents(_services->Blocks[blockKey].Detail, BlockDetailPresenterArgs::CollectingBook);
    // A block shown in detail counts as seen, also when it was selected by default and not by a
    // tap.
    _services->NewBlocks.RemoveAndFlush(blockKey);
}

void UICollectingBookDetailPopup::ShowName() const {
    const bool isOfSeason = _collectingBookInfo->SeasonKey != SeasonKey::Empty;
    _groupName->Owner().SetActive(!isOfSeason);
    _nameImageAsync->Owner().SetActive(isOfSeason);
    _groupName->Text = _services->Texts[_collectingBookInfo->Name];
    if (!isOfSeason) return;
    const SeasonInfo& season = _services->Seasons[_collectingBookInfo->SeasonKey];
    _nameImageAsync->SetCataloguedSpriteAsync(season.TitleImageAssetInfo.Get(), Framework::Placeholder::Shown);
}

UICollectingBookDetailPopup::RewardState UICollectingBookDetailPopup::GetRewardState() const {
    switch (_services->Checker.GetGroupState(_collectingBookInfo->Key)) {
        case CollectingBookGroupState::CanReceiveReward: return RewardState::CanReceive;
        case CollectingBookGroupState::ReceivedReward: return RewardState::Received;
        default: return RewardState::OnProgress;
    }
}

void UICollectingBookDetailPopup::ShowReward() const {
    _rewardFsmController->SetStateWithoutTransition(static_cast<int>(GetRewardState()));
    const auto& [blockPieces, crystals] = _collectingBookInfo->Reward.Currency;
    // Only one currency is shown: crystals if they differ from the default value, or else block
    // pieces.
    const RewardPair reward = crystals == Crystal() ? RewardPair(blockPieces) : RewardPair(crystals);
    _rewardItemInfo->LoadContents(reward.Key, reward.Amount);
    const int unlocked = _services->Checker.GetUnlockedCountByGroup(_collectingBookInfo->Key);
    _collectingCountText->Text = fmt::format("{}/{}", unlocked, _blockRichInfos.size());
    // Without the casts this would be integer division: 3 of 12 blocks fill 0.25 of the gauge, not
    // 0.
    _rewardGaugeImage->FillAmount = static_cast<float>(unlocked) / static_cast<float>(_blockRichInfos.size());
}

Task<> UICollectingBookDetailPopup::ShowSeasonColorsAsync() const {
    // The wait is tied to this popup, because the lines after it write to its gradient.
    const auto* colors = co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<BlockDetailPopupBySeasonCatalog>(
                                                     _collectingBookInfo->DetailPopupImageAsset));
    _gradient->FirstColor = colors->BlockListBgGradationColor1;
    _gradient->SecondColor = colors->BlockListBgGradationColor2;
}

void UICollectingBookDetailPopup::NextBlockGroup() { TurnTo(_services->Books.Next(_collectingBookInfo->Key)); }
void UICollectingBookDetailPopup::PreviousBlockGroup() { TurnTo(_services->Books.Prev(_collectingBookInfo->Key)); }

void UICollectingBookDetailPopup::TurnTo(const CollectingBookInfo* book) {
    // Null means there is no book to turn to, and the popup stays as it is.
    if (!book) return;
    // Has to run before LoadContents, which replaces the list of blocks that it walks through.
    RemoveAllNewBadges();
    LoadContents(book->Key, {});
}

void UICollectingBookDetailPopup::RemoveAllNewBadges() {
    for (const BlockRichInfo* block : _blockRichInfos) _services->NewBlocks.RemoveAndFlush(block->Key());
    // Fired once after the loop, so that the flags which redraw on it find the marks already gone.
    _services->Signals.Fire<Framework::UpdateBlockUnlockSignal>();
}

void UICollectingBookDetailPopup::GetReward() {
    const BlockGroupKey key = _collectingBookInfo->Key;
    // An incomplete group only gives a notice. A complete one whose reward cannot be claimed falls
    // through, and nothing happens.
    if (!_services->Checker.IsCompletedByGroup(key)) return _services->Alert.Pop(CollectingBookTextKeys::UnlockBlocks);
    // The server would refuse what was taken already.
    if (_services->Checker.CanGetReward(key)) _claiming.Run([this] { return GetRewardAsync(); });
}

// The same receiving task feeds the display of the gains and is awaited here. The reward is
// redrawn right after it, when the commit is done, without waiting for the display. The last await
// makes the claim end only when the display has ended too.
Task<> UICollectingBookDetailPopup::GetRewardAsync() {
    const Vector2 place = XY(_rewardItemInfo->GetTransform().Position());
    const auto receiving = _services->Rewards.ReceiveAsync(_collectingBookInfo->Key);
    const Task<> gains = _services->Gains.ShowAsync(receiving, place);
    co_await IfAlive(*this, receiving);
    ShowReward();
    co_await gains;
}

void UICollectingBookDetailPopup::OnDestroy() {
    _selection.Dispose();
    // Without a loaded group there are no marks to clear.
    if (_collectingBookInfo) RemoveAllNewBadges();
}

void UICollectingBookDetailPopup::Describe(ComponentRecord<UICollectingBookDetailPopup>& record) {
    using Self = UICollectingBookDetailPopup;
    record.Fields<&Self::_groupName, &Self::_nameImageAsync, &Self::_blockDetailPresenter,
                  &Self::_groupTypeFSMController, &Self::_rewardFsmController, &Self::_rewardGaugeImage,
                  &Self::_rewardItemInfo, &Self::_collectingCountText, &Self::_loopGridView, &Self::_previousButtonGo,
                  &Self::_nextButtonGo, &Self::_gradient>();
    record.Operations<&Self::NextBlockGroup, &Self::PreviousBlockGroup, &Self::GetReward>();
    record.Injects<&Self::_container, &Self::_services>();
}

namespace {
const RegisterComponent<UICollectingBookDetailPopup> registeredUICollectingBookDetailPopup;
}

}
