/*
 * Shows what it costs to construct a blueprint's building and what that yields, along with its
 * size and block amounts. LoadContents works out the construction price and keeps it in _price.
 * ShowConstructionPrice then draws it, and can be called again with another blueprint price
 * without working it out anew, so LoadContents has to come first.
 */
#include "Features/BlueprintCatalog/Detail/UIBlueprintDetailSummeryPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Previews/Blueprints/UIBlockAmountContainPresenter.h"
#include "Game/Previews/Blueprints/UIBuildingSizePresenter.h"
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintDetailSummeryPresenter> registeredUIBlueprintDetailSummeryPresenter;
}

void UIBlueprintDetailSummeryPresenter::LoadContents(const StructureModel& structure, const BuildingKey& building) {
    // The yield goes by the blocks alone, whereas _price further down is worked out from the
    // building and the structure together.
    const BlockPiece spent = _constructPriceChecker->CalculateBlockNodeTotalPrice(structure.Blocks());
    SetText(_veskMasterExpText, _blockPieceSettings->ExchangeBlockPieceToVeskMasterExp(spent));
    SetText(_greenEssenceText, _blockPieceSettings->ExchangeBlockPieceToGreenEssence(spent));
    _price = _constructPriceChecker->CalculateBuildPrice(building, structure);
    _buildingSize->LoadContents(building, UIBuildingSizePresenter::Tooltip::Shown);
    _blockAmounts->LoadContents(structure);
}

void UIBlueprintDetailSummeryPresenter::ShowConstructionPrice(BlockPiece blueprintPrice) const {
    using enum Framework::Affordable;
    // The sum is checked, but only _price is shown. With 500 in the wallet, a blueprint at 200 and
    // construction at 350 come to 550, so the 350 is marked as too much although it would be
    // affordable alone.
    const bool isEnough = WalletRecordUtils::CheckPrice(*_wallet, blueprintPrice + _price);
    _constructionPrice->LoadContents(Price(_price), isEnough ? Yes : No);
}

void UIBlueprintDetailSummeryPresenter::Describe(ComponentRecord<UIBlueprintDetailSummeryPresenter>& record) {
    using Self = UIBlueprintDetailSummeryPresenter;
    record.Fields<&Self::_veskMasterExpText, &Self::_greenEssenceText, &Self::_constructionPrice, &Self::_buildingSize,
                  &Self::_blockAmounts>();
    record.Injects<&Self::_constructPriceChecker, &Self::_blockPieceSettings, &Self::_wallet>();
}

}
