#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/AvailableTerm.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Items/ItemInfo.h"
#include "Data/Tables/Table.h"
#include "Data/Tables/TableValidators.h"

namespace Nimb::Data {

struct CollectingBookRewardCurrency {
    Base::BlockPiece BlockPiece;
    Crystal FreeCrystal;

    static void Describe(Record<CollectingBookRewardCurrency>& record);
};

struct CollectingBookReward {
    CollectingBookRewardCurrency Currency;

    static void Describe(Record<CollectingBookReward>& record);
};

// A set of blocks to collect. The icon is its thumbnail.
struct CollectingBookInfo : IItemInfo {
    enum class GroupGrade { Normal = 1, Premium };

    BlockGroupKey Key;
    GroupGrade Grade = GroupGrade::Normal;
    // Empty where there is none.
    Base::SeasonKey SeasonKey = Base::SeasonKey::Empty;
    CollectingBookReward Reward;
    std::string DetailPopupImageAsset;
    Base::BlockGroupMemberSetKey BlockGroupMemberSetKey;
    // While the book is marked as new.
    AvailableDateTerm UpdateLabelTerm;

    bool EnableUpdateLabel(UtcTime time) const;
    static void Describe(Record<CollectingBookInfo>& record);
};

// In the order of display. Where there is no book, all but the count answer null.
class CollectingBookTable : public RowList<CollectingBookInfo> {
public:
    // Throws an ArgumentException for a book that is there twice.
    explicit CollectingBookTable(std::vector<CollectingBookInfo> rows);

    // These log a missing key.
    const CollectingBookInfo* operator[](BlockGroupKey key) const;
    const CollectingBookInfo* Prev(BlockGroupKey key) const { return Beside(key, -1); }
    const CollectingBookInfo* Next(BlockGroupKey key) const { return Beside(key, 1); }
    // -1 for a missing key.
    int IndexOf(BlockGroupKey key) const;

private:
    const CollectingBookInfo* Beside(BlockGroupKey key, int distance) const;

    RowIndex<BlockGroupKey, CollectingBookInfo> _dict;
};

class CollectingBookRewardCurrencyRowTypeValidator : public TableTypeValidator<CollectingBookRewardCurrency> {
public:
    std::string PassDesc() const override { return "BlockPiece 또는 FreeCrystal이 0보다 큰 값입니다."; }
    void ValidateTyped(const CollectingBookRewardCurrency& value, ICachedLoader& cachedLoader,
                       std::string_view json) const override;
};

}
