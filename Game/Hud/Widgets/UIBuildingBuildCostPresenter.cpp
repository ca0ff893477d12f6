/*
 * Shows the price of a construction and tells the player what stands in the way of it.
 * LoadContents has to come first, since it stores the summary by which AlertIfNotBuildable later
 * judges. The answer is thus as old as the last load.
 */
#include "Game/Hud/Widgets/UIBuildingBuildCostPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Openers/INotEnoughOpener.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBuildingBuildCostPresenter> registeredUIBuildingBuildCostPresenter;
}

void UIBuildingBuildCostPresenter::LoadContents(const BuildingConstructionSummary& buildingConstructionSummary) {
    _constructionSummary = buildingConstructionSummary;
    const BuildingConstructPriceSummary& price = _constructionSummary.PriceSummary;
    _buildCostRoot->SetActive(!price.NoCost());
    // A building without cost may have no block piece price, so this return must stay ahead of the
    // dereference below. The text is left as it was too.
    if (price.NoCost()) return;
    _buildCost->LoadContents(Price(*price.BlockPiecePrice),
                             price.IsAffordable ? Framework::Affordable::Yes : Framework::Affordable::No);
    if (_textRepo) SetText(_text, (*_textRepo)[BuildingCatalogTextKeys::BuildConstruct]);
}

bool UIBuildingBuildCostPresenter::AlertIfNotBuildable() const {
    if (_constructionSummary.IsBuildable()) return false;
    // The slot comes before the price: a player who lacks both hears only of the slot and is not
    // sent to the shop.
    if (!_constructionSummary.HasConstructionSlot) {
        if (_alert) _alert->Pop(BuildingCatalogTextKeys::AlertConstructionSlotIsFull);
        return true;
    }
    // Something other than slot or price is in the way, and nothing is shown for it. False
    // therefore does not prove that the building can be built.
    if (_constructionSummary.PriceSummary.IsAffordable) return false;
    if (_notEnoughOpener) {
        _notEnoughOpener->AskAndGotoBlockPieceShop(_constructionSummary.PriceSummary.InsufficientPrice);
    }
    return true;
}

void UIBuildingBuildCostPresenter::Describe(ComponentRecord<UIBuildingBuildCostPresenter>& record) {
    using Self = UIBuildingBuildCostPresenter;
    record.Fields<&Self::_text, &Self::_buildCost, &Self::_buildCostRoot>();
    record.Injects<&Self::_textRepo, &Self::_alert, &Self::_notEnoughOpener>();
}

}
