/*
 * Runs the panel on which a player gives special blocks to somebody else's attraction.
 * LoadContents drops the old attraction, shows what the local structure tells and then asks the
 * repo; ShowInfos turns the answer into sorted rows, selects one and focuses its blocks. A click
 * on send leads to a refusal, a purchase or SendGiftAsync, which corrects the row locally on
 * success and asks the repo again on failure. LoadGiftInfoAsync and SendGiftAsync compare the load
 * count after waiting, because the rows may belong to another attraction by then.
 */
#include "Features/Profiles/Visits/Gifts/UISomeoneVillageAttractionSendGiftPanelPresenter.h"

#include <fmt/format.h>

#include <algorithm>
#include <tuple>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildingDetail/Filling/AttractionAltBlockFocusBehaviour.h"
#include "Features/BuildingDetail/Filling/FillSpecialBlockContext.h"
#include "Features/Profiles/Visits/Attractions/UISomeoneVillageAttractionOriginMakerPresenter.h"
#include "Features/Profiles/Visits/Gifts/UISendSpecialBlockGiftCellPresenter.h"
#include "Features/Profiles/Visits/SomeoneVillageAttractionPanelOpener.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/Widgets/UICommonSettings.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Previews/Spending/SpendEffectPlayers.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Village/GiftRecords.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/AttractionAltBlockRepo.h"
#include "Network/World/FillSpecialBlockApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

// The centre is local to the rectangle, so it goes through TransformPoint; the depth is dropped.
Vector2 MiddleOf(const RectTransform& rectangle) {
    const Vector2 center = rectangle.GetRect().Center();
    const Vector3 place = rectangle.TransformPoint({center.x, center.y, 0});
    return {place.x, place.y};
}

}

void UISomeoneVillageAttractionSendGiftPanelPresenter::Construct(Container& container, GameEventBus& gameEventBus) {
    _container = container;
    _context = container.Instantiate<FillSpecialBlockContext>();
    _listView->Initialize(0, [this](ListView& list, int index) { return GetItem(list, index); });
    // Owned amounts appear in the cells and decide their state, so the shown rows are loaded again
    // when they change.
    _blocks = gameEventBus.OnSpecialBlockAmountUpdate.Subscribe([this] { _listView->RefreshAllShownItems(); });
}

SegmentNavigator& UISomeoneVillageAttractionSendGiftPanelPresenter::Navigator() const { return _opener->Navigator(); }

void UISomeoneVillageAttractionSendGiftPanelPresenter::GoTo(std::shared_ptr<SegmentRecord> segmentRecord) {
    _flow.Run([&] { return WaitForEnd(_opener->OpenAsync(std::move(segmentRecord))); });
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::LoadContents(
    std::shared_ptr<SegmentRecord> segmentRecord, std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) {
    // Comes first, so that a request still under way for the former attraction finds another load
    // count when it ends.
    LetGo();
    ShowBuilding(std::move(segmentRecord));
    _context->Reset(Segment()->Structure.value_or(StructureModel()));
    // The focus and the counts below read the context, so it has to be reset before them.
    _altBlockFocus->LoadContents(Segment(), *_context);
    _progressText->Text = fmt::format("{}/{}", _context->CurrentFilledCount(), _context->TotalCount());
    _originMaker->LoadContents(std::move(attractionInfoRecord));
    ShowDailyCount();
    // Not awaited: the panel already stands with the local numbers, and the rows follow with the
    // answer.
    LoadGiftInfoAsync(ForceUpdate::No);
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::LetGo() {
    ++_loadCount;
    _altBlockFocus->Purge();
    _context->Clear();
    // The index points into the rows, so the two are dropped together.
    _selectedCellIndex.reset();
    _altBlockInfos.clear();
    _listView->SetItemCount(0);
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::Purge() {
    LetGo();
    _flow = {};
    UIBuildingDetailPanel::Purge();
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::OnUpdate() {
    // Runs at each update but does work only on a change, as when a new day restores the count.
    // Cells remember whether gifts were left, hence the refresh of the list.
    if (_shownDailyCount == _available->DailyRemainSendingGiftAvailableCount) return;
    ShowDailyCount();
    _listView->RefreshAllShownItems();
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::ShowDailyCount() {
    const int left = _shownDailyCount = _available->DailyRemainSendingGiftAvailableCount;
    // With none left the number takes the colour for lack, else it keeps that of the text around
    // it.
    const Color color = left < 1 ? Framework::UICommonSettings::Default().NotEnoughColor : _dailyCountText->Color;
    _dailyCountText->Text = TextRepoUtils::Format(*_textRepo, AttractionTextKeys::DailyGiftCountLeftFormat,
                                                  fmt::format("<color=#{}>{}</color>", color.ToHexRgb(), left), left);
}

Task<> UISomeoneVillageAttractionSendGiftPanelPresenter::LoadGiftInfoAsync(ForceUpdate forceUpdate) {
    using enum Network::AttractionAltBlockRepo::Update;
    // Taken before the wait: if LetGo has run meanwhile, the numbers differ and the answer is
    // dropped.
    const int load = _loadCount;
    const auto record = co_await IfAlive(
        *this, _altBlockRepo->GetAsync(Segment()->Guid, Segment()->Structure.value_or(StructureModel()),
                                       forceUpdate == ForceUpdate::Yes ? Always : IfUnknown));
    if (load == _loadCount) ShowInfos(record.get());
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::ShowInfos(const AttractionAltBlockRecord* record) {
    _altBlockInfos = Collect(record);
    Sort(_altBlockInfos);
    // A kind whose rest is already given may be selected too, if none that can take a gift sorts
    // before it. When all are filled, nothing is selected.
    const auto first = std::ranges::find_if_not(_altBlockInfos, &Info::FillComplete);
    _selectedCellIndex.reset();
    if (first != _altBlockInfos.end()) _selectedCellIndex = static_cast<int>(first - _altBlockInfos.begin());
    _listView->SetItemCount(static_cast<int>(_altBlockInfos.size()));
    _listView->RefreshAllShownItems();
    FocusSelected();
}

// What the owner has built in already is known here, and what waits for him only by the server.
std::vector<SomeoneVillageAttractionAltBlockInfo> UISomeoneVillageAttractionSendGiftPanelPresenter::Collect(
    const AttractionAltBlockRecord* record) const {
    std::vector<Info> infos;
    if (record && !record->Infos().empty()) {
        for (const AttractionAltBlockInfo& info : record->Infos()) {
            const int filled = _context->GetFilledCount(info.BlockKey);
            // The server's sum is kept and only split anew. If it says 2 filled and 3 given while
            // 4 stand here, 1 gift still waits, and the sum stays at 5.
            infos.push_back({info.BlockKey, filled, info.FilledAmount + info.GiftAmount - filled,
                             info.TotalSpecialAndAltBlockAmount});
        }
        return infos;
    }
    // Without infos from the repo the context supplies the rows, and a kind that lacks nothing
    // gets none.
    for (const auto& [block, kind] : _context->Kinds()) {
        const int filled = _context->GetFilledCount(block), missing = _context->GetRemainAltBlockCount(block);
        if (missing > 0) infos.push_back({block, filled, missing, filled + missing});
    }
    return infos;
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::Sort(std::vector<Info>& infos) const {
    // Kinds that can take a gift come first, then those to which the player can give the most,
    // then those with the least room; the key settles ties, so the order stays the same. Take room
    // 4 with 1 owned, room 2 with 3 owned, and room 3 with none owned: the second leads with 2 to
    // give, the first follows with 1, and the third ends with 0.
    std::ranges::sort(infos, {}, [this](const Info& info) {
        const int room = info.MaxGiftSendAvailableAmount();
        return std::tuple(info.ReceiveComplete(), -std::min(room, (*_inventory)[info.BlockKey]), room,
                          info.BlockKey.GetValue());
    });
}

ListViewItem* UISomeoneVillageAttractionSendGiftPanelPresenter::GetItem(ListView& list, int index) {
    if (index < 0 || index >= std::ssize(_altBlockInfos)) return nullptr;
    const Info& info = _altBlockInfos[static_cast<std::size_t>(index)];
    ListViewItem& item = list.NewListViewItem();
    auto& cell = *item.GetComponent<Cell>();
    // An item is reused for other rows but gets its callbacks once. They therefore take the block
    // from the clicked cell and not from the index.
    if (item.InjectOnce(*_container)) {
        cell.Init([this](Cell& clicked) { Select(clicked); },
                  [this](Cell& clicked) { HandleOnClickBlock(clicked.BlockKey()); },
                  [this](Cell& clicked) { HandleOnClickSend(clicked); });
    }
    cell.LoadContents(info, (*_inventory)[info.BlockKey], _available->DailyRemainSendingGiftAvailableCount > 0,
                      index == _selectedCellIndex);
    return &item;
}

// The pointer goes into the vector and holds only until the rows are replaced, so code that waits
// has to search again.
SomeoneVillageAttractionAltBlockInfo* UISomeoneVillageAttractionSendGiftPanelPresenter::Find(BlockKey block) {
    const auto found = std::ranges::find(_altBlockInfos, block, &Info::BlockKey);
    return found == _altBlockInfos.end() ? nullptr : &*found;
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::Select(Cell& cell) {
    const Info* info = Find(cell.BlockKey());
    if (!info) return;
    // The former row may be scrolled out of sight; then there's no cell to unmark, and GetItem
    // sets the mark by the index when the row returns.
    const ListViewItem* former = _selectedCellIndex ? _listView->FindShownItem(*_selectedCellIndex) : nullptr;
    if (former) former->GetComponent<Cell>()->SetSelect(false);
    _selectedCellIndex = static_cast<int>(info - _altBlockInfos.data());
    cell.SetSelect(true);
    FocusSelected();
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::FocusSelected() {
    if (!_selectedCellIndex) return _altBlockFocus->Unlink();
    _altBlockFocus->FocusAltBlock(_altBlockInfos[static_cast<std::size_t>(*_selectedCellIndex)].BlockKey);
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::HandleOnClickBlock(BlockKey block) {
    if (!_blockDetailPopupOpener) return _alert->Pop_NotYetImplemented();
    _flow.Run([=, this] { return _blockDetailPopupOpener->OpenAsync(std::vector{block}, 0); });
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::Refuse(const ClientTextKey& text) {
    _alert->Pop(text);
    _soundPlayer->PlayOneShot("event:/se/button_tap_general_negative");
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::HandleOnClickSend(Cell& cell) {
    const BlockKey block = cell.BlockKey();
    const Info* info = Find(block);
    if (!info) return;
    // The day's limit and the room come before the inventory, so nobody is led to buy a block that
    // can't be given.
    if (!cell.CanSendGift()) return Refuse(AttractionTextKeys::AlertNotEnoughGiftCount);
    if (info->ReceiveComplete()) return Refuse(AttractionTextKeys::AlertAlreadyCompletedBlock);
    if ((*_inventory)[block] > 0) {
        _flow.Run([&] { return SendGiftAsync(&cell, block); });
    } else if (_purchasePopupOpener) {
        // The popup is told all the room that is left: with 2 filled and 1 given of 5 that makes
        // 2.
        _flow.Run([&] { return PromptPurchaseAsync(block, info->MaxGiftSendAvailableAmount()); });
    } else {
        _alert->Pop_NotYetImplemented();
    }
}

Task<> UISomeoneVillageAttractionSendGiftPanelPresenter::PromptPurchaseAsync(BlockKey block, int missing) {
    const auto result = co_await IfAlive(
        *this, _purchasePopupOpener->PromptAsFillBlockAsync(block, missing, PurchaseBlockEnterSource::FillOthersBlock));
    if (result == MileageShopBlockPurchasePopupResult::Purchased) _listView->RefreshAllShownItems();
}

Task<> UISomeoneVillageAttractionSendGiftPanelPresenter::SendGiftAsync(Handle<Cell> cell, BlockKey block) {
    const int load = _loadCount;
    const auto [answer, commits] = co_await IfAlive(
        *this, CommitAsync(*_transactor, _fillSpecialBlockApi->SendSpecialBlockGiftAsync(Segment()->Guid, block)));
    // Whatever the answer, nothing of it is shown, as the panel has let go of that attraction.
    if (load != _loadCount) co_return;
    if (answer.Failed()) {
        // Somebody else was faster.
        Refuse(AttractionTextKeys::AlertAlreadyCompletedBlock);
        // Without force the repo could be content with the same record that had let this gift
        // through.
        co_return co_await LoadGiftInfoAsync(ForceUpdate::Yes);
    }
    // Counted here without asking again: 3 filled and 1 given of 5 becomes 2 given, so the row
    // shows 5/5 and takes no more. The rows aren't sorted again and keep their places.
    if (Info* info = Find(block)) ++info->GiftAmount;
    ShowDailyCount();
    _listView->RefreshAllShownItems();
    _alert->Pop(AttractionTextKeys::AlertSpecialBlockGiftSent);
    _soundPlayer->PlayOneShot("event:/se/register_quickslot_block");
    // The cell may be gone after the wait; the effects start from its place, so they are left out
    // then.
    if (!cell) co_return;
    ShowGift(*cell);
    const ItemUpdateCommitResult gains(answer.TryGetResponse()->itemupdateresult(), commits);
    co_await ShowRewardsAsync(gains.RewardGroup, MiddleOf(cell->BlockMileageGainFlowRT()));
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::ShowGift(const Cell& cell) const {
    _blockEffects->Play((*_blockDetailTable)[cell.BlockKey()], 1, MiddleOf(cell.ProgressBarRT()));
}

Task<> UISomeoneVillageAttractionSendGiftPanelPresenter::ShowRewardsAsync(RewardGroup rewards, Vector2 place) {
    // An empty group ends at once, without opening the list of currencies.
    if (rewards.IsEmpty()) return {};
    return _gainFlow->RunWithTopCurrencyListAsync(*_topCurrencyListOpener, UICurrencyType::BlockMileage, *_purse,
                                                  std::move(rewards), place);
}

void UISomeoneVillageAttractionSendGiftPanelPresenter::Describe(
    ComponentRecord<UISomeoneVillageAttractionSendGiftPanelPresenter>& record) {
    using Self = UISomeoneVillageAttractionSendGiftPanelPresenter;
    record.Extends<UIBuildingDetailPanel>();
    record.Fields<&Self::_listView, &Self::_altBlockFocus, &Self::_dailyCountText, &Self::_progressText,
                  &Self::_originMaker, &Self::_purse>();
    // A pointer left out here would stay null and be used all the same; the two popup openers are
    // checked before use.
    record.Injects<&Self::_opener, &Self::_fillSpecialBlockApi, &Self::_altBlockRepo, &Self::_transactor,
                   &Self::_available, &Self::_inventory, &Self::_textRepo, &Self::_alert, &Self::_soundPlayer,
                   &Self::_blockEffects, &Self::_blockDetailTable, &Self::_gainFlow, &Self::_topCurrencyListOpener,
                   &Self::_blockDetailPopupOpener, &Self::_purchasePopupOpener>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UISomeoneVillageAttractionSendGiftPanelPresenter>
    registeredUISomeoneVillageAttractionSendGiftPanelPresenter;
}

}
