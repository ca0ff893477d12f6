#pragma once

#include "Base/Records/RewardPairComparerForRewardList.h"
#include "Data/Tables/Fwd.h"
#include "Data/Texts/Fwd.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/TypeKey.h"

namespace Nimb::Data {

// Tells from the tables what the order of rewards depends on.
class RewardItemDetails : public Object, public IRewardItemDetails {
public:
    using Interfaces = Types<IRewardItemDetails>;

    // Binds the order in which rewards are shown and makes it at once, since reward groups use it without asking for
    // it. The tables and the texts must be bound.
    static void InstallBindings(Container& container);

    RewardItemDetails(const BlockDetailTable& blocks, const ItemCurrencyTable& currencies,
                      const PerkPipoDetailTable& pipos, const BlueprintPresetTable& blueprints,
                      const CostumeItemTable& costumes, const PipoFashionPartTable& fashionParts,
                      const BadgeItemTable& badges, const ProfileCardBackgroundItemTable& backgrounds,
                      const TextRepo& texts);

    Block GetBlock(BlockKey key) const override;
    Costume GetCostume(CostumeItemKey key) const override;
    PerkPipoGrade GetGrade(PerkKey key) const override;
    std::string GetName(BlueprintPresetKey key) const override;
    int GetSortBy(ItemCurrencyType currency) const override;
    int GetSortBy(BadgeKey key) const override;
    int GetSortBy(ProfileCardBackgroundKey key) const override;

private:
    const BlockDetailTable& _blocks;
    const ItemCurrencyTable& _currencies;
    const PerkPipoDetailTable& _pipos;
    const BlueprintPresetTable& _blueprints;
    const CostumeItemTable& _costumes;
    const PipoFashionPartTable& _fashionParts;
    const BadgeItemTable& _badges;
    const ProfileCardBackgroundItemTable& _backgrounds;
    const TextRepo& _texts;
};

}
