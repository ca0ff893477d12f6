/*
 * Holds the state of the gift panel between its loads, its clicks and the answers that come later.
 * The rows, the selected index and the load count change together when an attraction is let go of,
 * and the context is refilled for the next. Clicks run their tasks through one flow, while the
 * daily count and the owned amounts come from records that the panel only reads.
 */
#pragma once

#include <optional>
#include <vector>

#include "Base/Records/RewardGroup.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildingDetail/Attractions/IAttractionPanel.h"
#include "Features/BuildingDetail/UIBuildingDetailPanel.h"
#include "Features/Profiles/Fwd.h"
#include "Features/Profiles/Visits/Gifts/SomeoneVillageAttractionAltBlockInfo.h"
#include "Game/Openers/Attractions.h"
#include "Game/Openers/Details.h"

namespace Nimb::Network {
class AttractionAltBlockRepo;
struct IFillSpecialBlockApi;
}

namespace Nimb::Game {

class AttractionAltBlockFocusBehaviour;
class FillSpecialBlockContext;
class GainFlow;
class SomeoneVillageAttractionPanelOpener;
class UISendSpecialBlockGiftCellPresenter;
class UISomeoneVillageAttractionOriginMakerPresenter;

// Lets the player give special blocks to another player's attraction, a few each day.
class UISomeoneVillageAttractionSendGiftPanelPresenter : public UIBuildingDetailPanel, public IAttractionPanel {
public:
    AttractionPanelType Type() const override { return AttractionPanelType::SendGift; }
    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord,
                      std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) override;
    // Does what LetGo does and also replaces the flow before the base class has its turn.
    void Purge() override;

    // A new day may begin while it is open.
    void OnUpdate() override;
    // The callback refreshes the list of this panel, so it mustn't be called once the panel is
    // gone.
    void OnDestroy() override { _blocks.Dispose(); }
    static void Describe(ComponentRecord<UISomeoneVillageAttractionSendGiftPanelPresenter>& record);

private:
    enum class ForceUpdate { No, Yes };
    using Cell = UISendSpecialBlockGiftCellPresenter;
    using Info = SomeoneVillageAttractionAltBlockInfo;

    SegmentNavigator& Navigator() const override;
    void GoTo(std::shared_ptr<SegmentRecord> segmentRecord) override;

    void Construct(Container& container, GameEventBus& gameEventBus);
    // Forgets the attraction, and what was asked about it.
    void LetGo();
    Task<> LoadGiftInfoAsync(ForceUpdate forceUpdate);
    // Takes null as well, when there is no record of the attraction; the rows then come from the
    // context.
    void ShowInfos(const AttractionAltBlockRecord* record);
    std::vector<Info> Collect(const AttractionAltBlockRecord* record) const;
    void Sort(std::vector<Info>& infos) const;
    void ShowDailyCount();
    ListViewItem* GetItem(ListView& list, int index);
    // Null when no row has the block, as after LetGo.
    Info* Find(BlockKey block);
    void Select(Cell& cell);
    void FocusSelected();

    void HandleOnClickBlock(BlockKey block);
    void HandleOnClickSend(Cell& cell);
    void Refuse(const ClientTextKey& text);
    Task<> PromptPurchaseAsync(BlockKey block, int missing);
    Task<> SendGiftAsync(Handle<Cell> cell, BlockKey block);
    void ShowGift(const Cell& cell) const;
    Task<> ShowRewardsAsync(RewardGroup rewards, Vector2 place);

    Handle<ListView> _listView;
    Handle<AttractionAltBlockFocusBehaviour> _altBlockFocus;
    Handle<UIText> _dailyCountText, _progressText;
    Handle<UISomeoneVillageAttractionOriginMakerPresenter> _originMaker;
    // Where gains show.
    Handle<RectTransform> _purse;
    SomeoneVillageAttractionPanelOpener* _opener = nullptr;
    Network::IFillSpecialBlockApi* _fillSpecialBlockApi = nullptr;
    Network::AttractionAltBlockRepo* _altBlockRepo = nullptr;
    Transactor* _transactor = nullptr;
    const SendSpecialBlockGiftAvailableRecord* _available = nullptr;
    const SpecialBlockInventory* _inventory = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;
    const SpendSpecialBlockEffectPlayer* _blockEffects = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    GainFlow* _gainFlow = nullptr;
    Framework::TopCurrencyListOpener* _topCurrencyListOpener = nullptr;
    // Where this opener or the next is absent, the click that needs it gives a notice instead.
    Optional<IBlockDetailPopupOpener> _blockDetailPopupOpener;
    Optional<IMileageShopBlockPurchasePopupOpener> _purchasePopupOpener;

    Handle<Container> _container;
    // Made once in Construct and refilled by each LoadContents, so Construct has to come first.
    Owned<FillSpecialBlockContext> _context;
    std::vector<Info> _altBlockInfos;
    // An index into the rows, empty when nothing is left to fill; it has to be set anew whenever
    // they are replaced.
    std::optional<int> _selectedCellIndex;
    // The number in the text, which OnUpdate compares with the record.
    int _shownDailyCount = 0;
    // An earlier load ends when another attraction comes.
    int _loadCount = 0;
    OneFlow _flow;
    Subscription _blocks;
};

}
