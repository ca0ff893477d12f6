/*
 * Shows the special blocks an attraction still needs, one cell for each kind, and lets the player
 * put them in one at a time. LoadContents gives up the previous attraction through LetGo and
 * starts LoadAsync, which waits for fills still on their way before ShowBlocks builds the display
 * from _context. A click on a cell comes back through the callbacks set in CreateCell, and Fill
 * then changes _context first and the views after it. Filled blocks gather in _context until
 * TryApplyFillChangedAsync hands them to _fillService, which happens in LetGo or when a popup
 * leads the player elsewhere.
 */
#include "Features/BuildingDetail/Filling/UIAttractionFillSpecialBlockPanelPresenter.h"

#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildingDetail/Attractions/UIAttractionFillCompleteRewardPresenter.h"
#include "Features/BuildingDetail/Attractions/UIAttractionMakersPresenter.h"
#include "Features/BuildingDetail/Filling/AttractionAltBlockFocusBehaviour.h"
#include "Features/BuildingDetail/Filling/AttractionFillService.h"
#include "Features/BuildingDetail/Filling/UIFillSpecialBlockCellPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Previews/Rewards/BuildModeBlockPlaceEffectCatalog.h"
#include "Game/Previews/Rewards/GreenEssenceVfxPoolManager.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/AttractionAltBlockRepo.h"

namespace Nimb::Game {

// _effectCatalog is dereferenced here, so the fields have to be filled in before this runs. The
// container is kept because CreateCell needs it later.
void UIAttractionFillSpecialBlockPanelPresenter::Construct(Container& container,
                                                           const GreenEssenceVFXSettings& effectSettings) {
    _container = container;
    _context = container.Instantiate<FillSpecialBlockContext>();
    _greenEssenceEffects = MakeOwned<GreenEssenceVfxPoolManager>(container, GreenEssenceVfxPoolType::World,
                                                                 effectSettings, *_effectCatalog);
}

void UIAttractionFillSpecialBlockPanelPresenter::LoadContents(
    std::shared_ptr<SegmentRecord> segmentRecord, std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) {
    // Has to come before ShowBuilding, since the unsent blocks belong to the attraction that
    // Segment() still names.
    LetGo();
    // Compared while Segment() is still the old one. Refresh passes the same segment and so keeps
    // the player's choice, while another attraction starts without one.
    if (segmentRecord != Segment()) _selected = {};
    ShowBuilding(std::move(segmentRecord));
    _attractionInfoRecord = std::move(attractionInfoRecord);
    _makers->LoadContents(_attractionInfoRecord);
    LoadAsync();
}

// The blocks are on their way before anything is forgotten.
void UIAttractionFillSpecialBlockPanelPresenter::LetGo() {
    // On the first load there is nothing to send or clear.
    if (!Segment()) return;
    // A LoadAsync that is still waiting finds its number outdated and ends without touching the
    // new contents.
    ++_loadCount;
    // Not awaited, so the panel can go on at once. LoadAsync waits for the request instead, should
    // the panel be loaded again.
    TryApplyFillChangedAsync();
    _altBlockFocus->Purge();
    _greenEssenceEffects->AllActiveReturnToPool();
    _context->Clear();
    _gifts = nullptr;
    // The next attraction may have to wait for its blocks.
    ShowCells({});
    _progressText->Text.clear();
    _receiveGiftCover->SetActive(false);
    _completeFillCover->SetActive(false);
}

// LetGo reads Segment(), so it runs before the base class purges.
void UIAttractionFillSpecialBlockPanelPresenter::Purge() {
    LetGo();
    // The one that has completed the attraction goes on without the panel.
    _flow = {};
    UIBuildingDetailPanel::Purge();
}

// Runs on its own after LoadContents. The count is remembered at the start and compared after each
// wait, because the panel may show another attraction, or the same one anew, by then.
Task<> UIAttractionFillSpecialBlockPanelPresenter::LoadAsync() {
    const int load = _loadCount;
    if (_fillService->HasPendingRequests()) {
        // The scope ends with this block, so the loading flag is held for the wait alone and not
        // while the gifts are asked for.
        const Framework::LoadingFlagScope loading(*_loadingFlag);
        co_await IfAlive(*this, _fillService->WaitForRequest());
    }
    if (load != _loadCount) co_return;
    // Comes after the wait, so that the structure is read only when earlier fills are through.
    ShowBlocks();
    // A completed attraction shows the cover for completion, so gifts are not asked for and the
    // two covers do not come up together from here.
    if (_context->AllFilled()) co_return;
    const auto gifts = co_await IfAlive(
        *this, _altBlockRepo->GetAsync(Segment()->Guid, Segment()->Structure.value_or(StructureModel()),
                                       Network::AttractionAltBlockRepo::Update::Always));
    // Gifts that came too late, are missing or cannot be received leave _gifts null and the cover
    // hidden.
    if (load != _loadCount || !gifts || !gifts->CanReceiveGift()) co_return;
    _gifts = gifts;
    _receiveGiftCover->SetActive(true);
}

// Reset comes first, as everything below reads its counts from _context. The focus is loaded
// before Select, which makes it turn to a kind. When all is filled nothing gets selected, and
// keys.front() is not reached.
void UIAttractionFillSpecialBlockPanelPresenter::ShowBlocks() {
    _context->Reset(Segment()->Structure.value_or(StructureModel()));
    const std::vector<BlockKey> keys = _context->GetSortedBlockKeys();
    _altBlockFocus->LoadContents(Segment(), *_context);
    _rewards->LoadContents(_context->AcquireBlockPiece());
    ShowCells(keys);
    ShowProgress();
    if (_context->AllFilled()) return;
    // Whoever comes back from the shop goes on with what he has chosen. Those that are complete come last.
    Select(_context->GetRemainAltBlockCount(_selected) > 0 ? _selected : keys.front());
}

// Cells are reused and their number never shrinks. With 5 cells and 3 keys, the first 3 are loaded
// and the last 2 are hidden; an empty list hides them all.
void UIAttractionFillSpecialBlockPanelPresenter::ShowCells(const std::vector<BlockKey>& keys) {
    while (_cells.size() < keys.size()) _cells.emplace_back(CreateCell());
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->Owner().SetActive(i < keys.size());
        if (i < keys.size()) _cells[i]->LoadContents(keys[i], *_context);
    }
}

// The callbacks pass the key the cell holds at the time of the click, so a cell that is loaded
// with another kind needs no new ones.
UIFillSpecialBlockCellPresenter& UIAttractionFillSpecialBlockPanelPresenter::CreateCell() {
    auto& cell = Templates::Instantiate(*_cellTemplate, _cellRoot.Get(), *_container);
    cell.OnClickCell = [this](BlockKey key) { Select(key); };
    cell.OnClickBlock = [this](BlockKey key) { HandleOnClickCellBlock(key); };
    cell.OnClickFillButton = [this](BlockKey key) { HandleOnClickFillButton(key); };
    return cell;
}

// With 3 of 8 blocks filled the text is "3/8". The cover appears as soon as the last one is in.
void UIAttractionFillSpecialBlockPanelPresenter::ShowProgress() {
    _progressText->Text = std::to_string(_context->CurrentFilledCount()) + "/" + std::to_string(_context->TotalCount());
    _completeFillCover->SetActive(_context->AllFilled());
}

// Goes through all cells, so the mark leaves the former one in the same pass.
void UIAttractionFillSpecialBlockPanelPresenter::Select(BlockKey key) {
    _selected = key;
    for (const auto& cell : _cells) cell->SetSelect(cell->BlockKey() == key);
    _altBlockFocus->FocusAltBlock(key);
}

SegmentNavigator& UIAttractionFillSpecialBlockPanelPresenter::Navigator() const { return *_navigator; }

// The lambda holds segmentRecord by reference and moves it out, so Run has to call it before GoTo
// returns. The popup handlers copy their key instead.
void UIAttractionFillSpecialBlockPanelPresenter::GoTo(std::shared_ptr<SegmentRecord> segmentRecord) {
    _flow.Run(
        [&] { return WaitForEnd(_attractionPanelOpener->OpenPanelOrReloadContentsAsync(std::move(segmentRecord))); });
}

void UIAttractionFillSpecialBlockPanelPresenter::HandleOnClickFillButton(BlockKey key) {
    using enum FillSpecialBlockContext::FilledState;
    // The kind is selected whatever its state, so the view already looks at it when Fill places
    // the block.
    Select(key);
    switch (_context->GetFilledState(key)) {
        case Enable: return Fill(key);
        case NotEnoughBlock:
            // The shop's popup is optional; without it the player gets an alert.
            if (!_purchasePopupOpener) return _alert->Pop_NotYetImplemented();
            _flow.Run([=, this] { return PromptPurchaseAsync(key); });
            return;
        case Complete: return;
    }
}

// Fills one block and sends nothing yet. _context changes first, because the views, the rewards
// and the cells all take their numbers from it. The cells are updated and not sorted again, so a
// kind that is now complete keeps its place until the next ShowBlocks.
void UIAttractionFillSpecialBlockPanelPresenter::Fill(BlockKey key) {
    const BlockNode block = _context->Fill(key);
    _altBlockFocus->FillView().RebuildAltBlock(key, *_context);
    PlaceSpecialBlock(block);
    _rewards->UpdateWithTween(_context->AcquireBlockPiece());
    UpdateCells();
    ShowProgress();
}

// All visible cells are updated, not just the one clicked. Hidden ones may still hold a key of an
// earlier attraction, which _context need not know.
void UIAttractionFillSpecialBlockPanelPresenter::UpdateCells() {
    for (const auto& cell : _cells) {
        if (cell->Owner().IsActiveSelf()) cell->UpdateProgress(*_context);
    }
}

void UIAttractionFillSpecialBlockPanelPresenter::PlaceSpecialBlock(const BlockNode& block) {
    auto& view = _altBlockFocus->FillView();
    view.PlaceSpecialBlockAsync(block);
    // The essence shown is worked out from the price of this very block.
    const GreenEssence gain =
        _blockPieceSettings->ExchangeBlockPieceToGreenEssence((*_blockPiecePrices)[block.BlockKey]);
    // The effect is put where the block stands, under the same root, so that both share their
    // coordinates.
    block.Placement.Place(_greenEssenceEffects->Borrow(gain, view.WorldBlockRoot()).GetTransform());
}

// A purchase changes what the player owns, so the cells are updated and a button may go from
// NotEnoughBlock to Enable. Before he leaves for the gacha machine, his fills are sent.
Task<> UIAttractionFillSpecialBlockPanelPresenter::PromptPurchaseAsync(BlockKey key) {
    using enum MileageShopBlockPurchasePopupResult;
    const auto result =
        co_await IfAlive(*this, _purchasePopupOpener->PromptAsFillBlockAsync(key, _context->GetRemainAltBlockCount(key),
                                                                             PurchaseBlockEnterSource::FillMyBlock));
    if (result == Purchased) UpdateCells();
    if (result == GoToGachaMachine) co_await TryApplyFillChangedAsync();
}

void UIAttractionFillSpecialBlockPanelPresenter::HandleOnClickCellBlock(BlockKey key) {
    Select(key);
    if (!_blockDetailPopupOpener) return _alert->Pop_NotYetImplemented();
    _flow.Run([=, this] { return PromptBlockDetailAsync(key); });
}

Task<> UIAttractionFillSpecialBlockPanelPresenter::PromptBlockDetailAsync(BlockKey key) {
    // The popup gets a single entry, this kind with the number owned.
    const auto result =
        co_await IfAlive(*this, _blockDetailPopupOpener->OpenAsync({{key, _context->GetOwnedCount(key)}}, 0));
    if (result == IBlockDetailPopupOpener::Result::MoveAndClose) co_await TryApplyFillChangedAsync();
}

// Not a coroutine, so the blocks are taken from _context during the call itself. LetGo depends on
// this, as it clears _context right afterwards without awaiting the task.
Task<> UIAttractionFillSpecialBlockPanelPresenter::TryApplyFillChangedAsync() {
    return _fillService->FillAsync(Segment(), _context->TakeUnsentBlocks());
}

void UIAttractionFillSpecialBlockPanelPresenter::Describe(
    ComponentRecord<UIAttractionFillSpecialBlockPanelPresenter>& record) {
    using Self = UIAttractionFillSpecialBlockPanelPresenter;
    record.Extends<UIBuildingDetailPanel>();
    record.Fields<&Self::_progressText, &Self::_cellTemplate, &Self::_cellRoot, &Self::_makers, &Self::_altBlockFocus,
                  &Self::_rewards, &Self::_receiveGiftCover, &Self::_completeFillCover, &Self::_effectCatalog>();
    // Only the panel's own buttons are listed. Clicks on cells arrive through the callbacks from
    // CreateCell.
    record.Operations<&Self::HandleOnClickReceiveGift, &Self::HandleOnClickFillComplete,
                      &Self::HandleOnClickShareHelpSpecialBlock>();
    record.Injects<&Self::_fillService, &Self::_altBlockRepo, &Self::_navigator, &Self::_attractionPanelOpener,
                   &Self::_interruptionLock, &Self::_loadingFlag, &Self::_panelExit, &Self::_alert,
                   &Self::_rewardReceiveFlow, &Self::_blockPieceSettings, &Self::_blockPiecePrices,
                   &Self::_attractionBuildCompleteFlow, &Self::_blockDetailPopupOpener, &Self::_purchasePopupOpener,
                   &Self::_shareHelpPopupOpener, &Self::_unreadMailStatusUpdater>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UIAttractionFillSpecialBlockPanelPresenter>
    registeredUIAttractionFillSpecialBlockPanelPresenter;
}

}
