/*
 * Shows what a package gives and answers taps on blocks, Pipos and costumes. LoadContents takes
 * the whole input model, and the private loaders deal with items, costumes and blocks apart.
 * Blocks have two category lists, one for special and one for normal ones. The handlers work with
 * the openers and with the key lists kept below, so the contents have to be loaded before a tap
 * can mean anything.
 */
#pragma once

#include "Features/Collections/Packages/UIItemCategoryPresenter.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"
#include "Game/Openers/Details.h"
#include "Game/Previews/Lists/BlockCategories.h"
#include "Game/Previews/Lists/BlockListCellClickActionBehaviour.h"
#include "Game/Previews/Lists/UICategoryListPresenter.h"

namespace Nimb::Game {

// All that a package gives, by its kind. A tap tells more of it.
class UIPackageRewardListPopupPresenter : public Component, public IBlockListCellClickHandler {
public:
    // Once.
    void LoadContents(PackageRewardListInputModel model);
    void HandleOnClickBlock(BlockKey blockKey) override;
    void HandleOnClickPipo(PerkKey perkKey);
    void HandleOnClickCostume(CostumeItemKey costume);
    static void Describe(ComponentRecord<UIPackageRewardListPopupPresenter>& record);

private:
    void LoadItems(const std::vector<RewardPair>& rewards);
    void LoadCostumes(const std::vector<RewardPair>& costumes);
    void LoadBlocks(const PackageRewardListInputModel& model);

    Handle<UICategoryListPresenter> _categoryListPresenter;
    Handle<UIItemCategoryPresenter> _itemCategoryPresenter, _costumeCategoryPresenter;
    Handle<UIBlockKeyAndAmountCategoryPresenter> _specialBlockCategoryPresenter;
    Handle<UIBlockKeyCategoryPresenter> _normalBlockCategoryPresenter;
    // The four pointers start as null and have to be set before they are used.
    IBlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;
    ICostumeDetailPopupOpener* _costumeDetailPopupOpener = nullptr;
    PipoFullImageTalentInfoPopupOpener* _pipoFullImageTalentInfoPopupOpener = nullptr;
    Container* _diContainer = nullptr;

    // As the player pages through them.
    std::vector<BlockKey> _totalBlockKeys;
    std::vector<CostumeItemKey> _totalCostumeItemKeys;
    std::vector<PipoInfo> _totalPerkKeys;
};

}
