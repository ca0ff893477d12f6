/*
 * Declares a category whose rewards may be of mixed kinds, each shown by a cell made for its kind.
 * The contents are to be loaded before the cells are asked for.
 */
#pragma once

#include <functional>
#include <vector>

#include "Base/Records/RewardPair.h"
#include "Game/Previews/Lists/CategoryPresenter.h"

namespace Nimb::Game {

// A category of anything but blocks.
class UIItemCategoryPresenter : public CategoryPresenter {
public:
    // Pipos and costumes can be tapped where somebody wants to know.
    void LoadContents(std::vector<RewardPair> rewardPairs, std::function<void(PerkKey)> onClickPipo,
                      std::function<void(CostumeItemKey)> onClickCostume);

    // Is 0 until rewards are loaded, and follows their number after that.
    int ItemCount() const override { return static_cast<int>(_rewardPairs.size()); }
    SceneObject& GetCell(RowCellProvider& rowCellProvider, int index) override;
    static void Describe(ComponentRecord<UIItemCategoryPresenter>& record);

private:
    Handle<SceneObject> _pipoCellTemplate, _itemCellTemplate, _costumeCellTemplate;
    // The position of a reward is the index of its cell.
    std::vector<RewardPair> _rewardPairs;
    // This handler and the next may be empty, as UIPackageRewardListPopupPresenter leaves one out
    // for each of its categories.
    std::function<void(PerkKey)> _onClickPipo;
    std::function<void(CostumeItemKey)> _onClickCostume;
};

}
