/*
 * Runs three flows of the fill panel: taking gifts, completing the attraction and sharing a
 * request for help. Gifts change the context first, then go to the server, and fall into place one
 * by one after the reward is shown. Completion leaves this panel and ends in the attraction's
 * detail panel with the rewards. Since a load can happen during an await, the gift flow compares
 * _loadCount before it touches the view again.
 */
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildingDetail/Attractions/UIAttractionDetailPanelPresenter.h"
#include "Features/BuildingDetail/Attractions/UIAttractionFillCompleteRewardPresenter.h"
#include "Features/BuildingDetail/Filling/AttractionAltBlockFocusBehaviour.h"
#include "Features/BuildingDetail/Filling/AttractionFillService.h"
#include "Features/BuildingDetail/Filling/UIAttractionFillSpecialBlockPanelPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Records/Buildings/AttractionRecords.h"

// What friends have sent, and what follows once the last block is there.
namespace Nimb::Game {

void UIAttractionFillSpecialBlockPanelPresenter::HandleOnClickReceiveGift() {
    _flow.Run([this] { return ReceiveGiftAsync(); });
}

Task<> UIAttractionFillSpecialBlockPanelPresenter::ReceiveGiftAsync() {
    const Subscription uninterrupted = _interruptionLock->BeginFlowScope(*this);
    const int load = _loadCount;
    std::vector<IndexedBlockNode> blocks;
    BlockRewardsInputModel rewards;
    for (const AttractionAltBlockInfo& info : _gifts->Infos()) {
        // FillToOriginal takes no more than are missing: of 5 gifts for 3 missing blocks 3 are
        // used, and a kind that lacks none is skipped.
        const int amount = std::min(info.GiftAmount, _context->GetRemainAltBlockCount(info.BlockKey));
        if (amount < 1) continue;
        std::ranges::copy(_context->FillToOriginal(info.BlockKey, amount), std::back_inserter(blocks));
        rewards.SpecialBlocks.emplace_back(info.BlockKey, amount);
    }
    _receiveGiftCover->SetActive(false);
    // The blocks are copied here, since ShowGiftsAsync needs them afterwards.
    rewards.NewBlocks = co_await IfAlive(*this, _fillService->ReceiveGiftAsync(Segment(), blocks));
    co_await IfAlive(*this, _rewardReceiveFlow->RunBlockRewardAsync(std::move(rewards)));
    if (load == _loadCount) co_await ShowGiftsAsync(std::move(blocks));
}

Task<> UIAttractionFillSpecialBlockPanelPresenter::ShowGiftsAsync(std::vector<IndexedBlockNode> blocks) {
    constexpr double pause = 0.2;
    // An owner just for this scope, since the caller still holds one for the presenter. It is
    // declared first and so outlives the subscription.
    const Object fall;
    const Subscription untouched = _interruptionLock->BeginFlowWithInputIgnoreScope(fall);
    const int load = _loadCount;
    _altBlockFocus->Unlink();
    _rewards->UpdateWithTween(_context->AcquireBlockPiece());
    UpdateCells();
    co_await IfAlive(*this, Delay(SegmentFocusCameraFactory::DefaultBlendDuration));
    for (const IndexedBlockNode& block : blocks) {
        if (load != _loadCount) co_return;
        // The context has taken in all gifts already, so the first block of a kind removes all
        // replacements that its gifts fill; the blocks then come one after another.
        _altBlockFocus->FillView().RebuildAltBlock(block.BlockNode.BlockKey, *_context);
        PlaceSpecialBlock(block.BlockNode);
        co_await IfAlive(*this, Delay(pause));
    }
    if (load != _loadCount) co_return;
    Select(_selected);
    ShowProgress();
}

void UIAttractionFillSpecialBlockPanelPresenter::HandleOnClickFillComplete() {
    _flow.Run([this] { return FillCompleteAsync(); });
}

Task<> UIAttractionFillSpecialBlockPanelPresenter::FillCompleteAsync() {
    const Subscription uninterrupted = _interruptionLock->BeginFlowScope(*this);
    const std::shared_ptr<SegmentRecord> segment = Segment();
    // Worked out before the panel is left, while the context still holds this attraction.
    const GreenEssence gain = _blockPieceSettings->ExchangeBlockPieceToGreenEssence(_context->AcquireBlockPiece());
    // Has to end before CompleteAsync, for which all blocks have to be there.
    co_await IfAlive(*this, TryApplyFillChangedAsync());
    const AttractionCompletion completion = co_await IfAlive(*this, _fillService->CompleteAsync(segment));
    if (completion.IsMailSent && _unreadMailStatusUpdater) _unreadMailStatusUpdater->Refresh();
    // The film shows the attraction itself.
    co_await IfAlive(*this, _panelExit->ExitAsync());
    if (_attractionBuildCompleteFlow) {
        co_await IfAlive(*this, _attractionBuildCompleteFlow->StartAsync(segment, true, gain, false));
    }
    IAttractionPanel* panel = co_await IfAlive(*this, _attractionPanelOpener->OpenAsync(segment));
    auto* detail = dynamic_cast<UIAttractionDetailPanelPresenter*>(panel);
    // Without a panel, or with one of another type, the cast gives null and there is no intro to
    // play.
    if (!detail) co_return;
    co_await detail->PlayIntroTimelineAsync(completion.GreenEssence, completion.VeskMasterExp, completion.IsMailSent);
}

void UIAttractionFillSpecialBlockPanelPresenter::HandleOnClickShareHelpSpecialBlock() {
    if (!_shareHelpPopupOpener) return _alert->Pop_NotYetImplemented();
    // Kept in a member, since the popup's flow goes on after this method has returned. Through it
    // the popup gets this panel's own context, with the current counts.
    _helpServices = MakeOwned<Container>(_container.Get());
    _helpServices->BindSingle(*_context);
    _flow.Run([this] { return _shareHelpPopupOpener->OpenAsync(Segment(), *_helpServices); });
}

}
