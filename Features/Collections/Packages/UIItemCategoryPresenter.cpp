/*
 * Supplies the cells for a category of rewards. LoadContents keeps the rewards and two click
 * handlers, and GetCell later borrows a cell from one of three templates, chosen by the type of
 * the reward's key.
 */
#include "Features/Collections/Packages/UIItemCategoryPresenter.h"

#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Hud/Widgets/ValueViews.h"

namespace Nimb::Game {

void UIItemCategoryPresenter::LoadContents(std::vector<RewardPair> rewardPairs,
                                           std::function<void(PerkKey)> onClickPipo,
                                           std::function<void(CostumeItemKey)> onClickCostume) {
    _rewardPairs = std::move(rewardPairs);
    _onClickPipo = std::move(onClickPipo);
    _onClickCostume = std::move(onClickCostume);
}

SceneObject& UIItemCategoryPresenter::GetCell(RowCellProvider& rowCellProvider, int index) {
    // The index isn't checked, so it must be at least 0 and below ItemCount.
    const RewardPair& reward = _rewardPairs[static_cast<std::size_t>(index)];
    if (const auto costume = reward.Key.TryCast<CostumeItemKey>()) {
        auto& view = *rowCellProvider.Borrow(*_costumeCellTemplate).GetComponent<UICostumeCellPresenter>();
        // Given at each borrowing, so the cell has the handler of this category whatever it was
        // used for before. The handler may be an empty function.
        view.Init(_onClickCostume);
        view.LoadContents(*costume);
        return view.Owner();
    }
    if (const auto pipo = reward.Key.TryCast<PerkKey>()) {
        auto& view = *rowCellProvider.Borrow(*_pipoCellTemplate).GetComponent<UIPipoCellPresenter>();
        view.Init(_onClickPipo);
        view.LoadContents(*pipo);
        return view.Owner();
    }
    // Whatever is neither a costume nor a pipo ends here. Only this kind of cell is given the
    // amount, while the two above get just the key.
    SceneObject& cell = rowCellProvider.Borrow(*_itemCellTemplate);
    cell.GetComponent<Framework::UIContentsLoaderItemInfo>()->LoadContents(reward.Key, reward.Amount);
    return cell;
}

void UIItemCategoryPresenter::Describe(ComponentRecord<UIItemCategoryPresenter>& record) {
    using Self = UIItemCategoryPresenter;
    record.Extends<CategoryPresenter>();
    record.Fields<&Self::_pipoCellTemplate, &Self::_itemCellTemplate, &Self::_costumeCellTemplate>();
}

namespace {
const RegisterComponent<UIItemCategoryPresenter> registeredUIItemCategoryPresenter;
}

}
