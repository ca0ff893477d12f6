/*
 * Fills a list of rewards for reaching certain sums of Pipo levels and claims those that are
 * reached. LoadContents compares each goal with the current collection level and the last level
 * paid out, which gives the cell its state and its gauge. A tap comes back with the cell's index,
 * the claim runs for the whole collection, and LoadContents then draws the list again from the
 * updated records.
 */
#include "Features/Collections/Pipos/UIPipoCollectionBookLevelRewardListPresenter.h"

#include <algorithm>

#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Collections/Pipos/PipoCollectionBookPanelServant.h"
#include "Features/Collections/Pipos/PipoCollectionBookService.h"
#include "Features/Collections/Rewards/CollectionGainFlow.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Model/Records/Pipos/PipoCollectionRecords.h"

namespace Nimb::Game {

void UIPipoCollectionBookLevelRewardListCellPresenter::LoadContents(const PipoCollectionLevelRewardInfo& reward,
                                                                    State state, float gauge,
                                                                    std::function<void()> onClick) {
    const RewardPair item = reward.RewardItems.Single();
    _itemInfo->LoadContents(item.Key, item.Amount);
    _levelText->Text = std::to_string(reward.SumOfPipoLevel.GetValue());
    _lockFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _leftBar->FillAmount = gauge;
    // Replaces the callback of an earlier load, so a reused cell answers for the reward it shows
    // now.
    _onClick = std::move(onClick);
}

Vector2 UIPipoCollectionBookLevelRewardListCellPresenter::RewardIconPosition() const {
    return XY(_itemInfo->GetTransform().Position());
}

void UIPipoCollectionBookLevelRewardListCellPresenter::Describe(
    ComponentRecord<UIPipoCollectionBookLevelRewardListCellPresenter>& record) {
    using Self = UIPipoCollectionBookLevelRewardListCellPresenter;
    record.Fields<&Self::_leftBar, &Self::_lockFSMController, &Self::_levelText, &Self::_itemInfo>();
    record.Operations<&Self::HandleOnClick>();
}

void UIPipoCollectionBookLevelRewardListPresenter::LoadContents(const PipoCollectionInfo& info) {
    // Kept for the taps and the reload after a claim, so info has to outlive this call.
    _info = &info;
    const std::size_t count = info.LevelRewardInfos.size();
    // Cells are added but not removed. After a set with six rewards, one with four uses the first
    // four cells again, and the loop below hides the other two.
    while (_cells.size() < count) {
        _cells.emplace_back(Templates::Instantiate(*_cellTemplate, _content.Get(), *_diContainer).GetComponent<Cell>());
    }
    const auto* record = _pipoCollectionRecordSet->TryGet(info.Key);
    // Without a record nothing has been paid out, and 0 lies below any positive goal.
    const int last = record ? record->LastRewardReceivedLevel.GetValue() : 0;
    const int level = _pipoCollectionBookService->GetCollectionLevel(info.Key).GetValue();
    int before = 0;
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->Owner().SetActive(i < count);
        if (i >= count) continue;
        const int goal = info.LevelRewardInfos[i].SumOfPipoLevel.GetValue();
        // Measures the way from the previous goal to this one. With goals 10, 20 and 30 and a
        // level of 14, the gauges are 1 (1.4 clamped), 0.4 and 0 (-0.6 clamped). The goals have to
        // rise strictly from above zero, or the divisor would be zero or negative.
        const float gauge =
            std::clamp(static_cast<float>(level - before) / static_cast<float>(goal - before), 0.0f, 1.0f);
        Cell::State state = goal > level ? Cell::State::Locked : Cell::State::Active;
        // Comes last so that it overrides the line above. At level 24 with 10 paid out last, goal
        // 10 is Received, 20 is Active and 30 is Locked.
        if (goal <= last) state = Cell::State::Received;
        _cells[i]->LoadContents(info.LevelRewardInfos[i], state, gauge,
                                [this, i] { HandleOnBubbleClick(static_cast<int>(i)); });
        before = goal;
    }
}

// Asks about the collection, not the tapped cell, so a tap on a locked cell also claims when
// another reward is ready. The index serves only to find the starting place of the gains.
void UIPipoCollectionBookLevelRewardListPresenter::HandleOnBubbleClick(int index) {
    if (!_pipoCollectionBookService->CanReceiveLevelReward(_info->Key)) return;
    _claiming.Run([=, this] { return ReceiveAsync(index); });
}

Task<> UIPipoCollectionBookLevelRewardListPresenter::ReceiveAsync(int index) {
    // Counted before the claim starts, as the claim changes what is still receivable.
    const bool areSeveral = _pipoCollectionBookService->CountReceivableLevelRewards(_info->Key) > 1;
    const Vector2 place = _cells[static_cast<std::size_t>(index)]->RewardIconPosition();
    const auto receiving = _pipoCollectionBookPanelServant->ReceiveLevelRewardAsync(_info->Key, areSeveral);
    // Several rewards have no single icon to start from. Without a place, CollectionGainFlow runs
    // its reward flow instead of flying the gains.
    const Task<> gains = _gains->ShowAsync(receiving, areSeveral ? std::nullopt : std::optional(place));
    co_await IfAlive(*this, receiving);
    // The claim moves the last paid level, so states are worked out afresh before waiting for the
    // gains to end.
    LoadContents(*_info);
    co_await gains;
}

void UIPipoCollectionBookLevelRewardListPresenter::Describe(
    ComponentRecord<UIPipoCollectionBookLevelRewardListPresenter>& record) {
    using Self = UIPipoCollectionBookLevelRewardListPresenter;
    record.Fields<&Self::_content, &Self::_cellTemplate>();
    record.Injects<&Self::_diContainer, &Self::_pipoCollectionBookService, &Self::_pipoCollectionRecordSet,
                   &Self::_pipoCollectionBookPanelServant, &Self::_gains>();
}

namespace {
const RegisterComponent<UIPipoCollectionBookLevelRewardListCellPresenter>
    registeredUIPipoCollectionBookLevelRewardListCellPresenter;
const RegisterComponent<UIPipoCollectionBookLevelRewardListPresenter>
    registeredUIPipoCollectionBookLevelRewardListPresenter;
}

}
