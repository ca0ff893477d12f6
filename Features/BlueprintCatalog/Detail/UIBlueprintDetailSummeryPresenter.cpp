#include "Features/BlueprintCatalog/Detail/UIBlueprintDetailSummeryPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Previews/Blueprints/UIBlockAmountContainPresenter.h"
#include "Game/Previews/Blueprints/UIBuildingSizePresenter.h"
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintDetailSummeryPresenter> registeredUIBlueprintDetailSummeryPresenter;
}

void UIBlueprintDetailSummeryPresenter::LoadContents(const StructureModel& structure, const BuildingKey& building) {
    const BlockPiece spent = _constructPriceChecker->CalculateBlockNodeTotalPrice(structure.Blocks());
    SetText(_veskMasterExpText, _blockPieceSettings->ExchangeBlockPieceToVeskMasterExp(spent));
    SetText(_greenEssenceText, _blockPieceSettings->ExchangeBlockPieceToGreenEssence(spent));
    const BlockPiece price = _constructPriceChecker->CalculateBuildPrice(building, structure);
    _constructionPrice->LoadContents(Price(price), Framework::Affordable::Yes);
    SetText(_costNoteText, FormatText((*_textRepo)[BlueprintMagazineTextKeys::ForOneBuildingFormat], price.ToString()));
    _buildingSize->LoadContents(building, UIBuildingSizePresenter::Tooltip::Shown);
    _blockAmounts->LoadContents(structure);
}

void UIBlueprintDetailSummeryPresenter::Describe(ComponentRecord<UIBlueprintDetailSummeryPresenter>& record) {
    using Self = UIBlueprintDetailSummeryPresenter;
    record.Fields<&Self::_veskMasterExpText, &Self::_greenEssenceText, &Self::_costNoteText, &Self::_constructionPrice,
                  &Self::_buildingSize, &Self::_blockAmounts>();
    record.Injects<&Self::_constructPriceChecker, &Self::_blockPieceSettings, &Self::_textRepo>();
}

}
