/*
 * Lists the rewards of a package in four categories and opens the details of the one tapped.
 * LoadContents fills the categories, sets up a container that names this popup as the handler of
 * block taps, and gives both to the category list. On the way the keys of pipos, costumes and
 * blocks are gathered in separate lists. A tap passes the whole list of its kind to the detail
 * popup, together with the tapped entry.
 */
#include "Features/Collections/Packages/UIPackageRewardListPopupPresenter.h"

#include <algorithm>

#include "Base/Types/Constants.h"
#include "Engine/Objects/ObjectContext.h"

namespace Nimb::Game {

// To be called once for a popup, since it adds a component and the lists of keys are only appended
// to.
void UIPackageRewardListPopupPresenter::LoadContents(PackageRewardListInputModel model) {
    LoadItems(model.RewardPairs);
    LoadCostumes(model.Costumes);
    LoadBlocks(model);
    auto& cells = Owner().AddComponent<ObjectContext>();
    cells.Begin(*_diContainer);
    // Must be bound before the category list gets the container. It is bound in the popup's own
    // context and not in _diContainer, so that it applies to the cells of this popup.
    cells.GetContainer().BindSingle<IBlockListCellClickHandler>(*this);
    // Also the order in which the categories are handed to the list.
    _categoryListPresenter->LoadContents({_itemCategoryPresenter.Get(), _costumeCategoryPresenter.Get(),
                                          _specialBlockCategoryPresenter.Get(), _normalBlockCategoryPresenter.Get()},
                                         cells.GetContainer());
}

void UIPackageRewardListPopupPresenter::LoadItems(const std::vector<RewardPair>& rewards) {
    for (const RewardPair& reward : rewards) {
        // Only pipos are gathered, each at the maximum level, whatever else is among the rewards.
        if (const auto pipo = reward.Key.TryCast<PerkKey>()) _totalPerkKeys.push_back({*pipo, Const::PerkPipoMaxLevel});
    }
    // No costume handler is given, as costumes have a category of their own, which LoadCostumes
    // fills.
    _itemCategoryPresenter->LoadContents(rewards, [this](PerkKey pipo) { HandleOnClickPipo(pipo); }, {});
}

void UIPackageRewardListPopupPresenter::LoadCostumes(const std::vector<RewardPair>& costumes) {
    for (const RewardPair& reward : costumes) {
        if (const auto costume = reward.Key.TryCast<CostumeItemKey>()) _totalCostumeItemKeys.push_back(*costume);
    }
    _costumeCategoryPresenter->LoadContents(costumes, {},
                                            [this](CostumeItemKey costume) { HandleOnClickCostume(costume); });
}

void UIPackageRewardListPopupPresenter::LoadBlocks(const PackageRewardListInputModel& model) {
    constexpr auto look = LockedBlocks::LookLikeOthers;
    const auto& mannequins = model.MannequinBlockKeyAndAmounts;
    if (mannequins.empty()) {
        _specialBlockCategoryPresenter->LoadContents(model.SpecialBlockKeyAndAmounts, BlockCategoryKind::Special, look);
    } else {
        // Only the first mannequin goes to the category, in place of the plain kind. All of them
        // are still gathered below for the detail popup.
        _specialBlockCategoryPresenter->LoadContents(model.SpecialBlockKeyAndAmounts, mannequins.front(), look);
    }
    _normalBlockCategoryPresenter->LoadContents(model.NormalBlockKeys, BlockCategoryKind::Normal, look);
    // The order sets the positions in the detail popup: mannequins, special blocks, then normal
    // ones. With one mannequin and two special blocks, the first normal block is at 3.
    for (const BlockKeyAndAmount& block : mannequins) _totalBlockKeys.push_back(block.Key);
    for (const BlockKeyAndAmount& block : model.SpecialBlockKeyAndAmounts) _totalBlockKeys.push_back(block.Key);
    _totalBlockKeys.insert(_totalBlockKeys.end(), model.NormalBlockKeys.begin(), model.NormalBlockKeys.end());
}

void UIPackageRewardListPopupPresenter::HandleOnClickBlock(BlockKey blockKey) {
    // Finds the first match, so a block that is listed twice opens at its earlier position.
    const auto clicked = std::ranges::find(_totalBlockKeys, blockKey);
    _blockDetailPopupOpener->OpenForSaleProductAsync(_totalBlockKeys,
                                                     static_cast<int>(clicked - _totalBlockKeys.begin()));
}

void UIPackageRewardListPopupPresenter::HandleOnClickPipo(PerkKey perkKey) {
    // This opener takes the key itself, so no position has to be found.
    _pipoFullImageTalentInfoPopupOpener->OpenAsync(_totalPerkKeys, perkKey);
}

void UIPackageRewardListPopupPresenter::HandleOnClickCostume(CostumeItemKey costume) {
    // The position counts costumes alone. LoadCostumes skips other rewards, so the row of a cell
    // needn't be its position in this list.
    const auto clicked = std::ranges::find(_totalCostumeItemKeys, costume);
    _costumeDetailPopupOpener->OpenAsync(_totalCostumeItemKeys,
                                         static_cast<int>(clicked - _totalCostumeItemKeys.begin()));
}

void UIPackageRewardListPopupPresenter::Describe(ComponentRecord<UIPackageRewardListPopupPresenter>& record) {
    using Self = UIPackageRewardListPopupPresenter;
    record.Fields<&Self::_categoryListPresenter, &Self::_itemCategoryPresenter, &Self::_costumeCategoryPresenter,
                  &Self::_specialBlockCategoryPresenter, &Self::_normalBlockCategoryPresenter>();
    record.Injects<&Self::_blockDetailPopupOpener, &Self::_costumeDetailPopupOpener,
                   &Self::_pipoFullImageTalentInfoPopupOpener, &Self::_diContainer>();
}

namespace {
const RegisterComponent<UIPackageRewardListPopupPresenter> registeredUIPackageRewardListPopupPresenter;
}

}
