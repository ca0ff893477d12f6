#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/LevelKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

// What a team needs for one of its levels, and what its shop makes then.
class UIShopMasteryInfoCellPresenter : public Component {
public:
    // The active level stands out.
    void LoadContents(const BuildingKey& buildingKey, Level targetLevel, Level activatedLevel);
    static void Describe(ComponentRecord<UIShopMasteryInfoCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<UIText> _levelText, _masteryPointText, _produceBlockPieceAmountPer24HourText;
    const ShopBuildingTable* _shops = nullptr;
    const ShopProductionSummarizeService* _summaries = nullptr;
    const TextRepo* _texts = nullptr;
};

// As the player reads it wherever a shop is shown.
std::string FormatDailyOutput(const TextRepo& texts, BlockPiece perDay);

}
