/*
 * Runs one catalog panel: it fills the list, shows the chosen entry and clears the marks of what
 * has been looked at. LoadContents takes one of two ways, a list of blueprints for attractions or
 * a list of buildings for the other types, and only one of the two lists is active at a time.
 * After that signals drive the panel: a selection, an unlock, a request to refresh or a suggestion
 * each leads to one handler. The summaries of unlock conditions are cached for the panel, so a
 * handler that follows a change drops them before it loads again.
 */
#include "Features/BuildingCatalog/UIBuildingCatalogPanelPresenter.h"

#include <algorithm>

#include "Base/Types/Value.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildingCatalog/List/BuildingCatalogEntries.h"
#include "Features/BuildingCatalog/List/UIBuildingCatalogThumbnailListPresenter.h"
#include "Features/BuildingCatalog/RedDots/BuildingRedDotFlags.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Previews/Labels/TitledViews.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Game {

using Update = UIBuildingCatalogDetailPresenter::Update;

namespace {

const RegisterComponent<BuildingCatalogPanelInstaller> registeredBuildingCatalogPanelInstaller;
const RegisterComponent<UIBuildingCatalogPanelPresenter> registeredUIBuildingCatalogPanelPresenter;

TextKey TitleOf(BuildingType type) {
    using Keys = BuildingCatalogTextKeys;
    switch (type) {
        case BuildingType::Special: return Keys::TitleSpecial;
        case BuildingType::Residence: return Keys::TitleResidence;
        case BuildingType::Shop: return Keys::TitleShop;
        case BuildingType::Attraction: return Keys::TitleAttraction;
    }
    // Reached only by a value outside the four types. There is no default case, so a compiler can
    // warn when a new type has no title.
    ThrowOutOfRange("catalogType", static_cast<int>(type));
}

}

void BuildingCatalogPanelInstaller::InstallBindings(Container& container) {
    // The outer bus is resolved before the new one is bound below. The new bus is built on it and
    // takes its place for the parts of this panel.
    const auto signals = std::make_shared<SignalBus>(&container.Resolve<SignalBus>());
    signals->Declare<BuildingCatalogBuildingItemSelectedSignal>();
    signals->Declare<BuildingCatalogBuildingItemUnlockSignal>();
    signals->Declare<BuildingCatalogDeletedBlueprintSignal>();
    signals->Declare<BuildingCatalogRequestRefreshListSignal>();
    signals->Declare<BuildingCatalogSuggestionItemSelectedSignal>();
    container.BindSingle(signals);
    // Bound once for the panel, so a cache entry removed by one part is gone for the others as
    // well.
    container.BindSingle<BuildingUnlockConditionSummaryRepo>();
    container.BindSingle<BuildingCatalogSuggestions>();
    container.BindSingle<BuildingCatalogThumbnailListDecorator_Blueprint::BlueprintServices>();
    container.BindSingle<UIBuildingCatalogDetailPresenter::Tables>();
    container.BindSingle<UIBuildingCatalogDetailPresenter::Player>();
    container.BindSingle<UIBuildingCatalogDetailPresenter::Ways>();
    container.BindSingle<UIBuildingCatalogPanelPresenter::Tables>();
    container.BindSingle<UIBuildingCatalogPanelPresenter::Marks>();
}

void UIBuildingCatalogPanelPresenter::Construct(SignalBus& signals, DisplayRecordValue& display) {
    _subscriptions += signals.Subscribe<BuildingCatalogBuildingItemSelectedSignal>(
        [this](const auto& signal) { SelectBuilding(signal.BuildingItem, Update::IfOther); });
    _subscriptions += signals.Subscribe<BuildingCatalogBuildingItemUnlockSignal>(
        [this](const auto& signal) { HandleUnlock(signal.BuildingItem); });
    _subscriptions += signals.Subscribe<BuildingCatalogRequestRefreshListSignal>(
        [this](const auto& signal) { SetBlueprintListUI(signal.Position); });
    _subscriptions += signals.Subscribe<BuildingCatalogSuggestionItemSelectedSignal>(
        [this](const auto&) { SetSuggestionDetailView(); });
    // The price of building is paid in block pieces, so the button follows their amount while the
    // panel is open.
    _subscriptions += display.BlockPiece.SubscribeChanges([this](const auto&) { RefreshBuildButton(); });
    _marks->BuildingFlags.UpdateAllAndNotify();
    _marks->BlueprintFlag.UpdateAndNotify();
}

void UIBuildingCatalogPanelPresenter::RefreshBuildButton() const {
    // The amount can change before an entry has been loaded, for example while the list of
    // blueprints is empty. Then there is no button to refresh.
    if (!_detail->BuildingItem().BuildingKey.IsNullOrEmpty()) _detail->RefreshBuildButton();
}

void UIBuildingCatalogPanelPresenter::LoadContents(BuildingType buildingType,
                                                   std::optional<BuildingKey> firstSelectBuildingKey) {
    SetTitleText(buildingType);
    // The wished building is passed on only for the other types. Blueprints start without a
    // selection of the caller's.
    buildingType == BuildingType::Attraction ? LoadContentsAsBlueprint(BlueprintItemSortType::Deselect)
                                             : LoadContentsAsOtherTypes(buildingType, firstSelectBuildingKey);
}

void UIBuildingCatalogPanelPresenter::SetTitleText(BuildingType buildingType) const {
    _titlePresenter->SetTitle(_tables->Texts[TitleOf(buildingType)]);
    // The index of the type is the state of the sign, so the order of the types and of the states
    // must agree.
    _titleSignController->SetStateWithoutTransition(BuildingTypeUtils::ToArrayIndex(buildingType));
}

void UIBuildingCatalogPanelPresenter::LoadContentsAsOtherTypes(BuildingType buildingType,
                                                               std::optional<BuildingKey> firstSelectBuildingKey) {
    const auto items = BuildingCatalogEntries::ListBuildings(_tables->Unlocks, _tables->Buildings, buildingType);
    // The item has no blueprint, like the items of a list of buildings, or the search below would
    // not find it. Without a wish the nearest one is chosen, which throws when the list is empty.
    const BuildingItem first = firstSelectBuildingKey ? BuildingItem{*firstSelectBuildingKey, {}}
                                                      : BuildingCatalogEntries::ChooseFirst(items, *_summaryRepo);
    // Checked before the lists are switched, so a building of another type leaves both of them as
    // they were.
    if (std::ranges::find(items, first) == items.end()) {
        throw InvalidOperationException("The catalog has no building " + first.BuildingKey.ToString());
    }
    _blueprintList->Owner().SetActive(false);
    _emptyBlueprintList->SetActive(false);
    _thumbnailList->Owner().SetActive(true);
    _thumbnailList->LoadContents_BuildingList(items, first, buildingType);
    // Always, because after a refresh the same building may be in another state.
    SelectBuilding(first, Update::Always);
}

void UIBuildingCatalogPanelPresenter::LoadContentsAsBlueprint(BlueprintItemSortType sortType) {
    _thumbnailList->Owner().SetActive(false);
    _blueprintList->Owner().SetActive(true);
    _blueprintList->LoadContents_BlueprintList(sortType);
    // The list is loaded first, since the next step asks whether it has items.
    SetBlueprintListUI(ListPosition::Reset);
}

void UIBuildingCatalogPanelPresenter::SetBlueprintListUI(ListPosition position) {
    // The sign for an empty list depends on all blueprints of the player, while the side view
    // below depends on the items of this list.
    _emptyBlueprintList->SetActive(_blueprintItemRecordRepo->TotalCount() == 0);
    // Until there is something to choose.
    if (!_blueprintList->HasItems()) Show(Side::Nothing);
    _blueprintList->RefreshChangeBlueprints(position);
}

void UIBuildingCatalogPanelPresenter::SelectBuilding(const BuildingItem& item, Update update) {
    // Being selected is what counts as looked at, so the marks go even if the detail is not loaded
    // again.
    UpdateRegistry(item);
    Show(Side::Entry);
    // Set once, at the first selection. It turns this same panel into the catalog of residences,
    // title included, and lets the nearest one be chosen.
    if (!_detail->OnRequireHappiness) {
        _detail->OnRequireHappiness = [this] { LoadContents(BuildingType::Residence, {}); };
    }
    _detail->LoadContent(item, update);
}

void UIBuildingCatalogPanelPresenter::UpdateRegistry(const BuildingItem& item) {
    _marks->Buildings.TryRemove(item.BuildingKey, DotFlagType::NewDot);
    // Only after the mark is removed, or the flag would still count it.
    _marks->BuildingFlags.UpdateAndNotify(BuildingKeyUtils::GetBuildingType(item.BuildingKey));
    // Only an entry with a blueprint has a mark of its own to clear.
    if (!item.BlueprintItemGuid) return;
    _marks->Blueprints.TryRemove(*item.BlueprintItemGuid);
    _marks->BlueprintFlag.UpdateAndNotify();
}

void UIBuildingCatalogPanelPresenter::HandleUnlock(const BuildingItem& item) {
    // By this the building is on offer.
    _marks->Buildings.TryRemove(item.BuildingKey, DotFlagType::GreenDot);
    _marks->BuildingFlags.UpdateAllAndNotify();
    // Removed before the detail and the list are loaded, so that neither is given the summary from
    // before the unlock.
    _summaryRepo->RemoveCache(item.BuildingKey);
    // The unlocked building is usually the one on show, and IfOther would leave it as it was.
    _detail->LoadContent(item, Update::Always);
    _thumbnailList->RefreshChangeBlueprints(ListPosition::Kept);
}

void UIBuildingCatalogPanelPresenter::SetSuggestionDetailView() {
    Show(_creatorChallengeRecord->IsCompleted() ? Side::ChallengeCompleted : Side::ChallengeToCome);
    // The button needs both a challenge on offer and one that is not completed. The other two
    // depend only on their suggestion being there.
    _challengeButton->SetActive(_suggestions->Challenge && !_creatorChallengeRecord->IsCompleted());
    _emptyPlotsButton->SetActive(static_cast<bool>(_suggestions->EmptyPlots));
    _magazineButton->SetActive(static_cast<bool>(_suggestions->Magazine));
    // The side view no longer belongs to an entry, so none may stay selected in the list.
    _blueprintList->UnSelect();
}

void UIBuildingCatalogPanelPresenter::Show(Side side) const {
    // The number of the side is the state of the controller: Entry is 0, ChallengeToCome 1,
    // ChallengeCompleted 2 and Nothing 3. A new side in the middle would shift those after it.
    _suggestionDetailController->SetStateWithoutTransition(static_cast<int>(side));
    _detail->Owner().SetActive(side == Side::Entry);
    _buildingPreviewGo->SetActive(side == Side::Entry);
}

void UIBuildingCatalogPanelPresenter::Refresh() {
    // The active list tells which kind of catalog this is. Blueprints keep their sort type.
    if (_blueprintList->Owner().IsActiveSelf()) {
        return LoadContentsAsBlueprint(_blueprintList->CurrentBlueprintItemSortType());
    }
    // Any building may have changed since, so the whole cache goes, not one entry as after an
    // unlock.
    _summaryRepo->ClearCache();
    const BuildingKey shown = _detail->BuildingItem().BuildingKey;
    // The shown building gives both the type and the selection, so the player stays where they
    // were.
    LoadContentsAsOtherTypes(BuildingKeyUtils::GetBuildingType(shown), shown);
}

// The suggestions are used without a check in these three handlers. They rely on
// SetSuggestionDetailView, which shows a button only if its suggestion is there.
void UIBuildingCatalogPanelPresenter::HandleOnClickStartCreatorRegister() { _suggestions->Challenge->StartAsync(true); }
void UIBuildingCatalogPanelPresenter::HandleOnClickMoveEmptyAttractionCatalog() {
    _suggestions->EmptyPlots->OpenAsync();
}
void UIBuildingCatalogPanelPresenter::HandleOnClickMoveBlueprintMagazineBridge() {
    _suggestions->Magazine->OpenAsync();
}

void UIBuildingCatalogPanelPresenter::Describe(ComponentRecord<UIBuildingCatalogPanelPresenter>& record) {
    using Self = UIBuildingCatalogPanelPresenter;
    record.Fields<&Self::_detail, &Self::_thumbnailList, &Self::_blueprintList, &Self::_emptyBlueprintList,
                  &Self::_buildingPreviewGo, &Self::_suggestionDetailController, &Self::_challengeButton,
                  &Self::_emptyPlotsButton, &Self::_magazineButton, &Self::_titleSignController,
                  &Self::_titlePresenter>();
    record.Operations<&Self::HandleOnClickStartCreatorRegister, &Self::HandleOnClickMoveEmptyAttractionCatalog,
                      &Self::HandleOnClickMoveBlueprintMagazineBridge>();
    record.Injects<&Self::_tables, &Self::_marks, &Self::_summaryRepo, &Self::_blueprintItemRecordRepo,
                   &Self::_creatorChallengeRecord, &Self::_suggestions>();
    record.Construct(&Self::Construct);
}

}
