/*
 * Fills the cells of blueprints for sale and opens the detail popup on a tap. A group cell spreads
 * one list item over its cells and hands each its record, with the maker if the record carries
 * one. Size, counts and look are shown at once, but the picture and the price need the structure
 * from the repo; without it the cell goes into its loading state and ignores taps. A tap on a
 * loaded cell first asks for the maker if he is still unknown.
 */
#include "Features/BlueprintCatalog/Lists/UIBlueprintMarketCellPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/SceneObjects.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/BlueprintPrices.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListItems.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Previews/Blueprints/InteractionCounts.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Network/Player/UserQueryApi.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintMarketCellPresenter> registeredUIBlueprintMarketCellPresenter;
const RegisterComponent<UIBlueprintMarketGroupCellPresenter> registeredUIBlueprintMarketGroupCellPresenter;
}

void UIBlueprintMarketCellPresenter::LoadContents(std::shared_ptr<BlueprintRecord> blueprint,
                                                  std::optional<UserInfoRecord> originMaker) {
    LoadContentsBase(blueprint);
    // Replaces the maker of the previous blueprint even when none is given, so a reused cell can't
    // open its popup with the wrong one.
    _originMaker = std::move(originMaker);
    SetText(_sizeText, (*_attractionBuildingTable)[blueprint->BuildingKey].Size().ToDisplayString());
    _interactionCountPresenter->LoadContents(blueprint->Guid, blueprint->LikeCount);
    if (_blueprintTypeFSMController) {
        _blueprintTypeFSMController->SetStateWithoutTransition(blueprint->Type() == BlueprintType::Preset ? 0 : 1);
    }
    // The order of Look is the number of the state: Magazine is 0, Best is 1 and Usual is 2.
    // Reordering the enum would change which look is shown.
    if (_simpleFSMController) _simpleFSMController->SetStateWithoutTransition(static_cast<int>(LookOf(*blueprint)));
    const auto structure = _structureModelRecordRepo->TryGetStructure(*blueprint);
    // Without the structure there is no block count to work out a price from, so the cell stops
    // here and _isLoaded stays false.
    if (!structure) return void(LoadContentsAsLoading(*blueprint));
    SetPreviewImage(*structure);
    ShowPrice(structure->Count());
    _isLoaded = true;
}

UIBlueprintMarketCellPresenter::Look UIBlueprintMarketCellPresenter::LookOf(const BlueprintRecord& blueprint) const {
    // Comes before _isBest, so a magazine record or a search result gets the magazine look even in
    // a cell marked as best.
    if (dynamic_cast<const MagazineBlueprintRecord*>(&blueprint) || blueprint.Type() == BlueprintType::SearchResult) {
        return Look::Magazine;
    }
    return _isBest ? Look::Best : Look::Usual;
}

void UIBlueprintMarketCellPresenter::ShowPrice(int blockCount) const {
    const Price price = PriceOf(*Blueprint(), blockCount, *_blueprintSettings);
    using enum Framework::Affordable;
    // The wallet is compared at this moment. This class does it again only when LoadContents next
    // finds a structure.
    _price->LoadContents(price, WalletRecordUtils::CheckPrice(*_walletRecord, price) ? Yes : No);
}

bool UIBlueprintMarketCellPresenter::LoadContentsAsLoading(const BlueprintRecord& blueprint) {
    // Cleared in the override and not at the call in LoadContents, so that a call through the base
    // class stops taps as well.
    _isLoaded = false;
    return UIPublishedBlueprintCellPresenterBase::LoadContentsAsLoading(blueprint);
}

void UIBlueprintMarketCellPresenter::HandleOnClick() {
    // A tap that comes too early is dropped, not kept for later.
    if (_isLoaded) _open.Run([this] { return OpenDetailPopupAsync(); });
}

Task<> UIBlueprintMarketCellPresenter::OpenDetailPopupAsync() {
    // The cell may show another one by the time its maker is known.
    const std::shared_ptr<BlueprintRecord> blueprint = Blueprint();
    // Once fetched, the maker is kept, so further taps on the same blueprint don't ask the server
    // again until LoadContents replaces him.
    if (!_originMaker) {
        const UserInfoRecord maker =
            co_await IfAlive(*this, _userQueryApi->GetSimpleUserAsync(blueprint->OriginMakerMid));
        // Compares the records by pointer. An answer that belongs to an earlier record is neither
        // stored nor used to open a popup.
        if (Blueprint() != blueprint) co_return;
        _originMaker = maker;
    }
    co_await _blueprintDetailPopupOpener->OpenAsync(blueprint, *_originMaker, NameEditable::No);
}

void UIBlueprintMarketCellPresenter::Describe(ComponentRecord<UIBlueprintMarketCellPresenter>& record) {
    using Self = UIBlueprintMarketCellPresenter;
    record.Extends<UIPublishedBlueprintCellPresenterBase>();
    record.Fields<&Self::_interactionCountPresenter, &Self::_sizeText, &Self::_price,
                  &Self::_blueprintTypeFSMController, &Self::_simpleFSMController, &Self::_isBest>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_blueprintSettings, &Self::_walletRecord, &Self::_attractionBuildingTable,
                   &Self::_structureModelRecordRepo, &Self::_blueprintDetailPopupOpener, &Self::_userQueryApi>();
}

void UIBlueprintMarketGroupCellPresenter::LoadContents(const BlueprintListItem& blueprints) {
    // Goes over the cells, not the blueprints. With two cells and one blueprint, cell 0 is filled
    // and cell 1 is hidden, as 1 < 1 is false. Blueprints beyond the number of cells would not be
    // shown.
    for (std::size_t i = 0; i < _presenters.size(); ++i) {
        const bool isUsed = i < blueprints.All().size();
        // Called for used cells too, which brings back those that an earlier, shorter item had
        // hidden.
        SetGOActive(*_presenters[i], isUsed);
        if (!isUsed) continue;
        const auto& blueprint = blueprints.All()[i];
        // Null for other kinds of record, whose maker is then passed on as unknown.
        const auto* magazine = dynamic_cast<const MagazineBlueprintRecord*>(blueprint.get());
        _presenters[i]->LoadContents(blueprint, magazine ? std::optional(magazine->OriginMaker) : std::nullopt);
    }
}

void UIBlueprintMarketGroupCellPresenter::Describe(ComponentRecord<UIBlueprintMarketGroupCellPresenter>& record) {
    record.Fields<&UIBlueprintMarketGroupCellPresenter::_presenters>();
}

}
