#include "Features/BlueprintCatalog/Detail/UIBlueprintDetailSummeryPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Settings/GeneralSettings.h"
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
    _constructionPrice->LoadContents(Price(_constructPriceChecker->CalculateBuildPrice(building, structure)),
                                     Framework::Affordable::Yes);
    _buildingSize->LoadContents(building, UIBuildingSizePresenter::Tooltip::Shown);
    _blockAmounts->LoadContents(structure);
}

void UIBlueprintDetailSummeryPresenter::Describe(ComponentRecord<UIBlueprintDetailSummeryPresenter>& record) {
    using Self = UIBlueprintDetailSummeryPresenter;
    record.Field<&Self::_veskMasterExpText>();
    record.Field<&Self::_greenEssenceText>();
    record.Field<&Self::_constructionPrice>();
    record.Field<&Self::_buildingSize>();
    record.Field<&Self::_blockAmounts>();
    record.Inject(&Self::_constructPriceChecker);
    record.Inject(&Self::_blockPieceSettings);
}

}
