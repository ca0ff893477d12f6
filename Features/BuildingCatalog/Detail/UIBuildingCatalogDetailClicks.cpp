/*
 * Handles the buttons of the detail view, all of them for the entry in _item. Building goes to the
 * servant, directly or after a warning about missing special blocks. Deleting and unlocking ask
 * the player first and then tell the rest of the panel by a signal. These questions and the
 * warning run through the same _question flow. The remaining handlers show the standing building,
 * the block list or the source of the blueprint.
 */
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildingCatalog/Detail/NotEnoughSpecialBlockPopup.h"
#include "Features/BuildingCatalog/Detail/UIBuildingCatalogDetailPresenter.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Game/Flows/Unlocks/UnlockBuildingDetailPopupOpener.h"
#include "Game/Hud/Opening.h"
#include "Game/Hud/Widgets/UIBuildingBuildCostPresenter.h"
#include "Game/Openers/Details.h"
#include "Game/Openers/VillageEdit.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Previews/Blueprints/BlueprintSourceTooltipService.h"
#include "Game/Travel/Focus/SegmentHighlightService.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

// What the buttons beside a chosen entry do.
namespace Nimb::Game {

void UIBuildingCatalogDetailPresenter::OnClickBuildButton() {
    // Comes first, so that nobody is warned of special blocks for a building that cannot be built
    // anyway.
    if (_buildCost->AlertIfNotBuildable()) return;
    // Without missing blocks, or while the popup's feature is locked, building starts at once.
    if (_notEnoughSpecialBlockKeyAndAmounts.empty() ||
        _player->FeatureLock.IsLocked(FeatureType::SpecialVeskNotEnoughPopup)) {
        return Build();
    }
    _question.Run([this] {
        // The popup gets a copy of the list, so the warning state of this view stays as it is.
        return _ways->NotEnoughSpecialBlockPopupOpener.OpenAsync(_notEnoughSpecialBlockKeyAndAmounts,
                                                                 [this] { Build(); });
    });
}

// Reads _item when it runs, so OK in the warning builds the entry that is chosen at that moment.
void UIBuildingCatalogDetailPresenter::Build() {
    _ways->Servant.StartPlaceNewBuildingAsync(_item.BuildingKey, Blueprint());
}

void UIBuildingCatalogDetailPresenter::OnClickDeleteButton() {
    _question.Run([this] { return DeleteBlueprintItemAsync(Blueprint()); });
}

// The record is held by the coroutine itself, so it can still be read after the waits, even if
// _item has changed.
Task<> UIBuildingCatalogDetailPresenter::DeleteBlueprintItemAsync(std::shared_ptr<BlueprintItemRecord> blueprint) {
    using Keys = BuildingCatalogTextKeys;
    const Task<bool> answer =
        _ways->CommonPopupOpener.Open(Keys::AskDeleteBlueprintTitle)
            .ShowDescription(blueprint->IsOriginMakerHjwPremium() ? Keys::AskDeleteRewardBlueprintDesc
                                                                  : Keys::AskDeleteBlueprintDesc)
            .ShowActionButtonWithClose(TermTextKeys::Yes, TermTextKeys::No)
            .WaitAsync();
    // The panel may be gone when the answer comes, and the steps below touch this presenter.
    if (!co_await IfAlive(*this, answer)) co_return;
    // If this throws, the entry stays and no signal is sent.
    co_await IfAlive(*this, _ways->Servant.DeleteBlueprintItem(blueprint->ItemGuid));
    // Nothing is shown until another one is chosen.
    _item = {};
    _ways->PanelSignals.Fire<BuildingCatalogDeletedBlueprintSignal>();
}

void UIBuildingCatalogDetailPresenter::OnClickUnlockButton() {
    _question.Run([this] { return UnlockSpecialBuildingAsync(); });
}

Task<> UIBuildingCatalogDetailPresenter::UnlockSpecialBuildingAsync() {
    // A copy, because another entry may be chosen while the popup is open. The signal must name
    // the one that was prompted for.
    const Game::BuildingItem unlocked = _item;
    co_await IfAlive(*this, _ways->UnlockBuildingDetailPopupOpener.PromptAsync({{unlocked.BuildingKey, true}}));
    _ways->PanelSignals.Fire(BuildingCatalogBuildingItemUnlockSignal{unlocked});
}

void UIBuildingCatalogDetailPresenter::OnClickGoToBuilding() {
    // If several of the same building stand, one of them is highlighted.
    const SegmentRecord& segment = _player->Segments.First(_item.BuildingKey);
    _ways->PanelStack.RemoveAllImmediateWithoutPersistentPanel();
    _ways->SegmentHighlightService.HighlightAsync(segment);
}

void UIBuildingCatalogDetailPresenter::OnClickBlockInfo() {
    auto* opener = FindOrAlert<IBlockListPopupOpener>({&_ways->DiContainer});
    // _structureModel is set for blueprints alone, so an ordinary building opens no list.
    if (opener && _structureModel) opener->OpenAsync(_structureModel->StructureModel);
}

// Needs an entry with a blueprint, as its source is read unchecked.
void UIBuildingCatalogDetailPresenter::HandleOnClickHjw() {
    _ways->BlueprintSourceTooltipService.OpenHjwTooltip(_hjwIcon->Owner().GetRectTransform(),
                                                        Blueprint()->BlueprintSource);
}

}
