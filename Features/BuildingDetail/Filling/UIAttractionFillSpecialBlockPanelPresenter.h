/*
 * Declares the panel for filling special blocks, which is at once a building detail panel, an
 * attraction panel and something that can be refreshed. _context is the shared state: cells, focus
 * and rewards are drawn from it, and it keeps the blocks not yet sent. Loading runs beside the
 * player's clicks and is guarded by _loadCount, while popups and moves to other attractions run
 * through _flow. Each load begins by letting go of the former attraction, so LoadContents may be
 * called again at any time.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildingDetail/Attractions/IAttractionPanel.h"
#include "Features/BuildingDetail/Filling/FillSpecialBlockContext.h"
#include "Features/BuildingDetail/UIBuildingDetailPanel.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Game/Openers/Attractions.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Openers/Details.h"
#include "Game/Openers/Flows.h"
#include "Game/Openers/VillageModes.h"

namespace Nimb::Data {
struct GreenEssenceVFXSettings;
}

namespace Nimb::Network {
class AttractionAltBlockRepo;
}

namespace Nimb::Game {

class AttractionAltBlockFocusBehaviour;
class AttractionFillService;
class UIAttractionFillCompleteRewardPresenter;
class UIAttractionMakersPresenter;
class UIFillSpecialBlockCellPresenter;

// Lets the player put special blocks into an attraction that lacks some. What he fills is only sent when the panel lets
// go of the attraction.
class UIAttractionFillSpecialBlockPanelPresenter : public UIBuildingDetailPanel,
                                                   public IAttractionPanel,
                                                   public Framework::IPanelRefresh {
public:
    AttractionPanelType Type() const override { return AttractionPanelType::FillSpecialBlock; }
    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord,
                      std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) override;
    // Others may have changed the attraction meanwhile.
    void Refresh() override { LoadContents(Segment(), _attractionInfoRecord); }
    void Purge() override;

    void HandleOnClickReceiveGift();
    void HandleOnClickFillComplete();
    void HandleOnClickShareHelpSpecialBlock();
    static void Describe(ComponentRecord<UIAttractionFillSpecialBlockPanelPresenter>& record);

private:
    SegmentNavigator& Navigator() const override;
    // Runs in _flow, as the popups do.
    void GoTo(std::shared_ptr<SegmentRecord> segmentRecord) override;

    void Construct(Container& container, const GreenEssenceVFXSettings& effectSettings);
    // Sends what the player has filled, and forgets the attraction.
    void LetGo();
    // Started by LoadContents without being awaited, so it has to check _loadCount after every
    // wait.
    Task<> LoadAsync();
    void ShowBlocks();
    void ShowCells(const std::vector<BlockKey>& keys);
    UIFillSpecialBlockCellPresenter& CreateCell();
    // Refreshes numbers only; ShowCells is what assigns kinds to cells.
    void UpdateCells();
    void ShowProgress();
    // Also turns the focus of the view to that kind.
    void Select(BlockKey key);

    void HandleOnClickFillButton(BlockKey key);
    void HandleOnClickCellBlock(BlockKey key);
    void Fill(BlockKey key);
    void PlaceSpecialBlock(const BlockNode& block);
    Task<> PromptPurchaseAsync(BlockKey key);
    Task<> PromptBlockDetailAsync(BlockKey key);
    // Takes the unsent blocks out of _context during the call, even if nobody awaits the task.
    Task<> TryApplyFillChangedAsync();

    Task<> ReceiveGiftAsync();
    Task<> ShowGiftsAsync(std::vector<IndexedBlockNode> blocks);
    Task<> FillCompleteAsync();

    Handle<UIText> _progressText;
    Handle<UIFillSpecialBlockCellPresenter> _cellTemplate;
    Handle<Transform> _cellRoot;
    Handle<UIAttractionMakersPresenter> _makers;
    // Follows the selected kind, and owns the view in which filled blocks are placed.
    Handle<AttractionAltBlockFocusBehaviour> _altBlockFocus;
    Handle<UIAttractionFillCompleteRewardPresenter> _rewards;
    Handle<BuildModeBlockPlaceEffectCatalog> _effectCatalog;
    // These cover the lower end of the card.
    Handle<SceneObject> _receiveGiftCover, _completeFillCover;
    AttractionFillService* _fillService = nullptr;
    Network::AttractionAltBlockRepo* _altBlockRepo = nullptr;
    AttractionNavigator* _navigator = nullptr;
    IAttractionPanelOpener* _attractionPanelOpener = nullptr;
    InterruptionLock* _interruptionLock = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    Framework::Alert* _alert = nullptr;
    IRewardReceiveFlow* _rewardReceiveFlow = nullptr;
    const BlockPieceSettings* _blockPieceSettings = nullptr;
    const BlockPiecePriceTable* _blockPiecePrices = nullptr;
    Handle<Container> _container;
    Optional<IAttractionBuildCompleteFlow> _attractionBuildCompleteFlow;
    // The optional openers have to be tested before use; the click handlers for cells show an
    // alert when theirs is absent.
    Optional<IBlockDetailPopupOpener> _blockDetailPopupOpener;
    Optional<IMileageShopBlockPurchasePopupOpener> _purchasePopupOpener;
    Optional<IShareHelpSpecialBlockPopupOpener> _shareHelpPopupOpener;
    Optional<IUnreadMailStatusUpdater> _unreadMailStatusUpdater;

    // Made once in Construct and then reused: LetGo clears it and ShowBlocks resets it to the
    // current structure.
    Owned<FillSpecialBlockContext> _context;
    Owned<GreenEssenceVfxPoolManager> _greenEssenceEffects;
    // What the popup that asks friends for help knows.
    Owned<Container> _helpServices;
    // Grows to the largest number of kinds shown so far. Those beyond the current number are
    // inactive.
    std::vector<Handle<UIFillSpecialBlockCellPresenter>> _cells;
    // Kept so that Refresh can load the same attraction again.
    std::shared_ptr<AttractionInfoRecord> _attractionInfoRecord;
    // Null when there are none.
    std::shared_ptr<AttractionAltBlockRecord> _gifts;
    // Outlives a reload of the same segment, and is used again if blocks of that kind are still to
    // be filled.
    BlockKey _selected;
    // An earlier load ends when another attraction comes.
    int _loadCount = 0;
    // LoadAsync does not run in it, so replacing it in Purge stops no load; _loadCount does that.
    OneFlow _flow;
};

}
