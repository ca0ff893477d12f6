/*
 * Fills one row of the mailbox and keeps its look in step with time. LoadContents copies the mail,
 * sets the texts, sorts the rewards into lists for the detail popups, sizes the reward list and
 * then calls ApplyMailState. That picks one state, starts the timer that belongs to it, and is run
 * again by the countdown. A claim goes out through OnClickReceive, while clicks on blocks,
 * costumes and pipos open a popup with the sorted lists.
 */
#include "Features/Mail/Box/UIMailCell.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Base/Types/Constants.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Game/Hud/Widgets/ValueViews.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Previews/Lists/BlockListCellClickActionBehaviour.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

using Data::MailBoxTextKeys;
using Framework::TimerDirection;

void UIMailCell::OnAwake() {
    _rewardListView->Initialize(0, [this](ListView&, int index) { return GetRewardCell(index); });
}

void UIMailCell::LoadContents(const MailContent& mail) {
    // _mail and _rewards come first, since the three steps at the end and the callback of the
    // reward list read them and not the argument.
    _mail = mail;
    _rewards = mail.Reward.ConvertToDisplayRewardPairs();
    _senderPortrait->LoadContents(mail.PipoPresetKey, CreatorGrade::None);
    _senderText->Text = mail.Sender.GetText(*_textRepo);
    _mailText->Text = mail.Text.GetText(*_textRepo);
    CollectDetails();
    ShowRewards();
    ApplyMailState();
}

void UIMailCell::OnClick() {
    // An empty std::function throws when called, so a cell without a listener ignores the click.
    if (OnClickReceive) OnClickReceive(_mail.Id);
}

void UIMailCell::CollectDetails() {
    // The cell is filled again for other mails, so what the last one left must go. Keys of another
    // kind join none of the lists.
    _pipos.clear();
    _blocks.clear();
    _costumes.clear();
    for (const RewardPair& reward : _rewards) {
        if (const auto pipo = reward.Key.TryCast<PerkKey>()) _pipos.push_back({*pipo, Const::PerkPipoMaxLevel});
        if (const auto block = reward.Key.TryCast<BlockKey>()) _blocks.push_back(*block);
        if (const auto costume = reward.Key.TryCast<CostumeItemKey>()) _costumes.push_back(*costume);
    }
}

// Few of them stand beside the button, and more can be pulled into sight.
void UIMailCell::ShowRewards() {
    constexpr int mostInSight = 3;
    RectTransform& view = _rewardListView->Owner().GetRectTransform();
    const ListViewTemplate& cell = _rewardListView->ItemTemplates.front();
    const int shown = std::min(static_cast<int>(_rewards.size()), mostInSight);
    const float step = cell.Original->GetRectTransform().Size().x + cell.Padding;
    // With cells 100 wide and a padding of 10, two rewards give a view of 220, and five give 330
    // with two of them out of sight. The step is taken from the first template alone.
    view.SetSize({static_cast<float>(shown) * step, view.Size().y});
    _rewardListView->SetItemCount(static_cast<int>(_rewards.size()));
    _rewardListView->RefreshAllShownItems();
}

UIMailCell::MailCellState UIMailCell::GetState(const MailContent& mail) const {
    // The order decides: a mail already received stays Received after its time has run out, and an
    // expired advertisement shows Expired whatever the pass. A mail that expires exactly now
    // counts as expired.
    if (mail.ReceivedItems) return MailCellState::Received;
    if (mail.ExpireTime <= ClockUtils::Now(*_clock)) return MailCellState::Expired;
    if (mail.Type == MailContent::MailType::Reward) return MailCellState::Reward;
    return _veskPassRecord->IsActivatedPaidVeskPass ? MailCellState::Pass : MailCellState::Advertise;
}

void UIMailCell::ApplyMailState() {
    // The cell may still have a timer running from its last mail or state, which would go on
    // counting beside the new one.
    for (const auto& timer : {_rewardTimer, _advertisementTimer, _expiredTimer, _receivedTimer}) timer->Stop();
    const MailCellState state = GetState(_mail);
    _stateController->SetStateWithoutTransition(static_cast<int>(state));
    StartTimer(state);
}

void UIMailCell::StartTimer(MailCellState state) {
    const auto countDown = [this](Framework::UIElementTimer& timer) {
        // At the end ApplyMailState looks again, finds ExpireTime reached and turns to Expired,
        // which counts up from the same moment.
        timer.SetTimer(_mail.ExpireTime, {.Text = (*_textRepo)[MailBoxTextKeys::RemainingTime]},
                       [this] { ApplyMailState(); });
    };
    const auto countUp = [this](Framework::UIElementTimer& timer, UtcTime from, const TextKey& text) {
        timer.SetTimer(from, {.Text = (*_textRepo)[text], .Direction = TimerDirection::SinceEnd});
    };
    switch (state) {
        case MailCellState::Reward: return countDown(*_rewardTimer);
        case MailCellState::Advertise:
        case MailCellState::Pass: return countDown(*_advertisementTimer);
        case MailCellState::Expired: return countUp(*_expiredTimer, _mail.ExpireTime, MailBoxTextKeys::ExpiredAgo);
        case MailCellState::Received:
            return countUp(*_receivedTimer, _mail.MoveToPastMailTime, MailBoxTextKeys::ReceivedAgo);
    }
}

ListViewItem& UIMailCell::NewRewardCell(RewardCell kind) {
    // The kind is the number of the template, so RewardCell must keep the order of ItemTemplates.
    ListViewItem& item = _rewardListView->NewListViewItem(static_cast<int>(kind));
    // Listeners are set once for each item. They read the lists only at the click, so they suit
    // whatever reward the item shows later.
    if (!item.InjectOnce(*_container)) return item;
    if (auto* pipo = item.GetComponent<UIPipoCellPresenter>()) {
        pipo->Init([this](PerkKey key) { HandleOnClickPipo(key); });
    }
    if (auto* costume = item.GetComponent<UICostumeCellPresenter>()) {
        costume->Init([this](CostumeItemKey key) { HandleOnClickCostume(key); });
    }
    if (auto* block = item.GetComponent<BlockListCellClickActionBehaviour>()) {
        block->SetOnClickListener([this](BlockKey key) { HandleOnClickBlock(key); });
    }
    return item;
}

ListViewItem* UIMailCell::GetRewardCell(int index) {
    const RewardPair& reward = _rewards.at(static_cast<std::size_t>(index));
    if (const auto block = reward.Key.TryCast<BlockKey>()) {
        ListViewItem& item = NewRewardCell(RewardCell::Block);
        item.GetComponent<UIBlockItemCell>()->LoadContents(*block, {.HidePrice = true, .Amount = reward.Amount});
        item.GetComponent<BlockListCellClickActionBehaviour>()->BlockKey = *block;
        return &item;
    }
    if (const auto costume = reward.Key.TryCast<CostumeItemKey>()) {
        ListViewItem& item = NewRewardCell(RewardCell::Costume);
        item.GetComponent<UICostumeCellPresenter>()->LoadContents(*costume);
        return &item;
    }
    if (const auto pipo = reward.Key.TryCast<PerkKey>()) {
        ListViewItem& item = NewRewardCell(RewardCell::Pipo);
        item.GetComponent<UIPipoCellPresenter>()->LoadContents(*pipo);
        return &item;
    }
    // Keys of none of the kinds above are shown as a plain item with their amount.
    ListViewItem& item = NewRewardCell(RewardCell::Item);
    item.GetComponent<Framework::UIContentsLoaderItemInfo>()->LoadContents(reward.Key, reward.Amount);
    return &item;
}

// This popup is given the key itself, while those for costumes and blocks take an index.
void UIMailCell::HandleOnClickPipo(PerkKey perkKey) { _pipoPopupOpener->OpenAsync(_pipos, perkKey); }

void UIMailCell::HandleOnClickCostume(CostumeItemKey costume) {
    // The popup wants a position: with costumes A, B and C, a click on B gives 1. If a mail brings
    // the same costume twice, the first one is opened.
    const auto clicked = std::ranges::find(_costumes, costume) - _costumes.begin();
    if (_costumeDetailPopupOpener) _costumeDetailPopupOpener->OpenAsync(_costumes, static_cast<int>(clicked));
}

void UIMailCell::HandleOnClickBlock(BlockKey block) {
    const auto clicked = std::ranges::find(_blocks, block) - _blocks.begin();
    // The opener is optional, and without one the click does nothing.
    if (_blockDetailPopupOpener) _blockDetailPopupOpener->OpenAsync(_blocks, static_cast<int>(clicked));
}

void UIMailCell::Describe(ComponentRecord<UIMailCell>& record) {
    using Self = UIMailCell;
    record.Fields<&Self::_senderPortrait, &Self::_senderText, &Self::_mailText, &Self::_rewardListView,
                  &Self::_rewardTimer, &Self::_advertisementTimer, &Self::_expiredTimer, &Self::_receivedTimer,
                  &Self::_stateController>();
    record.Operations<&Self::OnClick>();
    record.Injects<&Self::_textRepo, &Self::_clock, &Self::_veskPassRecord, &Self::_container, &Self::_pipoPopupOpener,
                   &Self::_blockDetailPopupOpener, &Self::_costumeDetailPopupOpener>();
}

namespace {
const RegisterComponent<UIMailCell> registeredUIMailCell;
}

}
