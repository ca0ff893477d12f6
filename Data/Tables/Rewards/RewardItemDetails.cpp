/*
 * Answers what the sorting of rewards asks about an item: its grade, its place in the order, its
 * name or its part. Each answer is read from the tables at the time of the call and nothing is
 * cached. InstallBindings binds this class behind its interface, together with the comparer that
 * sorts the rewards.
 */
#include "Data/Tables/Rewards/RewardItemDetails.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

void RewardItemDetails::InstallBindings(Container& container) {
    container.BindInterfacesSingle<RewardItemDetails>();
    container.BindSingle<RewardPairComparerForRewardList>();
    // Resolving is what creates the comparer, so it has to follow both bindings. The result is not
    // needed here.
    container.Resolve<RewardPairComparerForRewardList>();
}

// Keeps references only, so the tables and the texts must outlive this object.
RewardItemDetails::RewardItemDetails(const BlockDetailTable& blocks, const ItemCurrencyTable& currencies,
                                     const PerkPipoDetailTable& pipos, const BlueprintPresetTable& blueprints,
                                     const CostumeItemTable& costumes, const PipoFashionPartTable& fashionParts,
                                     const BadgeItemTable& badges, const ProfileCardBackgroundItemTable& backgrounds,
                                     const TextRepo& texts)
    : _blocks(blocks),
      _currencies(currencies),
      _pipos(pipos),
      _blueprints(blueprints),
      _costumes(costumes),
      _fashionParts(fashionParts),
      _badges(badges),
      _backgrounds(backgrounds),
      _texts(texts) {}

IRewardItemDetails::Block RewardItemDetails::GetBlock(BlockKey key) const {
    const BlockDetailInfo& block = _blocks[key];
    // The grade is cast because the interface carries the grade of a block as a plain int,
    // independent of the enum in the table.
    return {.IsMannequin = block.IsMannequin, .Grade = static_cast<int>(block.Grade), .SortBy = block.SortBy};
}

IRewardItemDetails::Costume RewardItemDetails::GetCostume(CostumeItemKey key) const {
    const CostumeItemInfo& costume = _costumes[key];
    // The part is not in the costume's own row. Its FashionKey leads to the fashion part, which
    // knows it, so a costume takes two lookups.
    return {.Part = _fashionParts[costume.FashionKey].Part, .Grade = costume.Grade, .SortBy = costume.SortBy};
}

PerkPipoGrade RewardItemDetails::GetGrade(PerkKey key) const { return _pipos[key].Grade; }
// The preset holds only the key of its name; the name itself comes from the texts.
std::string RewardItemDetails::GetName(BlueprintPresetKey key) const { return _texts[_blueprints[key].Name]; }
int RewardItemDetails::GetSortBy(ItemCurrencyType currency) const { return _currencies[currency].SortBy; }
int RewardItemDetails::GetSortBy(BadgeKey key) const { return _badges[key].SortBy; }
int RewardItemDetails::GetSortBy(ProfileCardBackgroundKey key) const { return _backgrounds[key].SortBy; }

}
