/*
 * Holds the row types and tables of costumes, badges and profile card backgrounds. Each row
 * extends IItemInfo, so its name, icon and order can be shown without knowing the kind of item.
 * The costume table adds a way back from a fashion key to the costume item that carries it.
 */
#pragma once

#include "Base/Types/PipoKeys.h"
#include "Base/Types/PipoTypes.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/ShopTypes.h"
#include "Data/Tables/Items/ItemInfo.h"
#include "Data/Tables/Table.h"

// What players adorn themselves with.
namespace Nimb::Data {

struct CostumeItemInfo : IItemInfo {
    CostumeItemKey Key;
    PipoFashionKey FashionKey;
    PipoFashionPartType Type{};
    CostumeGrade Grade{};
    std::vector<CostumeCategoryKey> Category;

    static void Describe(Record<CostumeItemInfo>& record);
};

// A missing costume throws a KeyNotFoundException.
class CostumeItemTable : public SimpleKeyValueTable<CostumeItemTable, CostumeItemInfo> {
public:
    explicit CostumeItemTable(std::vector<CostumeItemInfo> rows);
    // Nothing for what no costume puts on.
    std::optional<CostumeItemKey> FashionKeyToCostumeItemKey(PipoFashionKey fashion) const;

private:
    // Built from the rows that the base holds, so the base must have taken them before this is
    // initialized.
    RowIndex<PipoFashionKey, CostumeItemInfo> _byFashion;
};

struct BadgeItemInfo : IItemInfo {
    BadgeKey Key;
    BadgeGrade Grade{};
    // The column is not required, so a badge may name no season.
    std::optional<Base::SeasonKey> SeasonKey;

    static void Describe(Record<BadgeItemInfo>& record);
};

class BadgeItemTable : public SimpleKeyValueTable<BadgeItemTable, BadgeItemInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    // The row carries the asked key and an error icon, with the texts left at their defaults.
    static BadgeItemInfo CreateErrorInfo(BadgeKey key);
};

struct ProfileCardBackgroundItemInfo : IItemInfo {
    ProfileCardBackgroundKey Key;
    // The template of the background itself, apart from the small picture in Icon, which has a
    // column of its own.
    std::string ProfileCardBackgroundAsset;

    static void Describe(Record<ProfileCardBackgroundItemInfo>& record);
};

class ProfileCardBackgroundItemTable
    : public SimpleKeyValueTable<ProfileCardBackgroundItemTable, ProfileCardBackgroundItemInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static ProfileCardBackgroundItemInfo CreateErrorInfo(ProfileCardBackgroundKey key);
};

}
