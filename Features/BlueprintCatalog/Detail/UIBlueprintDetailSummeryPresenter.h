#pragma once

#include "Engine/Interface/UIText.h"
#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Game {

// What a building takes, and what it yields.
class UIBlueprintDetailSummeryPresenter : public Component {
public:
    void LoadContents(const StructureModel& structure, const BuildingKey& building);
    // Red for whoever could not build it any more once he has paid for the blueprint.
    void ShowConstructionPrice(BlockPiece blueprintPrice) const;
    static void Describe(ComponentRecord<UIBlueprintDetailSummeryPresenter>& record);

private:
    Handle<UIText> _veskMasterExpText, _greenEssenceText;
    // Beside what the blueprint costs, which is no more than the plan.
    Handle<Framework::UIElementPrice> _constructionPrice;
    Handle<UIBuildingSizePresenter> _buildingSize;
    Handle<UIBlockAmountContainPresenter> _blockAmounts;
    const BuildingConstructPriceChecker* _constructPriceChecker = nullptr;
    const BlockPieceSettings* _blockPieceSettings = nullptr;
    const WalletRecord* _wallet = nullptr;
    BlockPiece _price;
};

}
