/*
 * Keeps the collecting books in display order and finds them, their positions and their neighbours
 * by key. Sorting comes first, then the index is built over the sorted rows, so a pointer from the
 * index also tells the position. Neighbours are found by moving that position.
 */
#include "Data/Tables/Collections/CollectingBookTable.h"

namespace Nimb::Data {

void CollectingBookRewardCurrency::Describe(Record<CollectingBookRewardCurrency>& record) {
    using Self = CollectingBookRewardCurrency;
    record.Fields<&Self::BlockPiece, &Self::FreeCrystal>();
}

void CollectingBookReward::Describe(Record<CollectingBookReward>& record) {
    record.Field<&CollectingBookReward::Currency>().With(
        TV::FieldValidator<CollectingBookRewardCurrencyRowTypeValidator>(), TV::Required());
}

bool CollectingBookInfo::EnableUpdateLabel(UtcTime time) const {
    // Without a term the label is off, not on for good.
    return UpdateLabelTerm.FromTo && UpdateLabelTerm.FromTo->Contains(time);
}

void CollectingBookInfo::Describe(Record<CollectingBookInfo>& record) {
    using Info = CollectingBookInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Field<&Info::Grade>().With(TV::Required());
    record.Field("Sortby", &Info::SortBy).With(TV::Required(), TV::Unique());
    record.Field<&Info::SeasonKey>().With(TV::TableKeyRef<SeasonTable>());
    record.Fields<&Info::Name>();
    record.Field("RewardItems", &Info::Reward).With(TV::Required());
    record.Field("ThumbnailImageAsset", &Info::Icon).With(TV::CataloguedSprite(), TV::Required());
    record.Field<&Info::DetailPopupImageAsset>().With(TV::CataloguedType("DataAsset"));
    // Refers to a field instead of a table key, because a set spans several rows and its key
    // repeats.
    record.Field("BlockMemberSetKey", &Info::BlockGroupMemberSetKey)
        .With(TV::Required(), TV::TableFieldRef<CollectingBookGroupMemberSetTable>("Key"));
    record.Field<&Info::UpdateLabelTerm>().With(TV::Required());
}

// The base class is initialised before _dict, so Rows() is already sorted when it is indexed.
CollectingBookTable::CollectingBookTable(std::vector<CollectingBookInfo> rows)
    : RowList(SortRows(std::move(rows), &CollectingBookInfo::SortBy)),
      _dict(IndexRows<CollectingBookTable>(Rows(), &CollectingBookInfo::Key)) {}

const CollectingBookInfo* CollectingBookTable::operator[](BlockGroupKey key) const {
    const CollectingBookInfo* book = _dict.Find(key);
    if (!book) DebugLogger("CollectingBookTable").KeyNotFound(key);
    return book;
}

int CollectingBookTable::IndexOf(BlockGroupKey key) const {
    const CollectingBookInfo* book = _dict.Find(key);
    // The index points into the row list, so the distance from its start is the position in
    // display order.
    return book ? static_cast<int>(book - Rows().data()) : -1;
}

const CollectingBookInfo* CollectingBookTable::Beside(BlockGroupKey key, int distance) const {
    // Logs a missing key and stops here. Otherwise its index of -1 plus 1 would be 0, and Next
    // would answer with the first book.
    if (!(*this)[key]) return nullptr;
    const int index = IndexOf(key) + distance;
    // Before the first book and after the last there is no neighbour, as the list does not wrap
    // around. The base operator is named because the one of this class takes a key.
    return index >= 0 && index < Count() ? &RowList::operator[](index) : nullptr;
}

void CollectingBookRewardCurrencyRowTypeValidator::ValidateTyped(const CollectingBookRewardCurrency& value,
                                                                 ICachedLoader&, std::string_view) const {
    // One positive amount is enough: 0 pieces with 5 crystals pass, while 0 and 0 fail.
    if (value.BlockPiece.GetValue() > 0 || value.FreeCrystal.GetValue() > 0) return;
    throw TableValidationException("BlockPiece, FreeCrystal이 모두 0 이하입니다.");
}

const RegisterTable<CollectingBookTable> registeredCollectingBookTable("CollectingBook_BlockGroup");

}
