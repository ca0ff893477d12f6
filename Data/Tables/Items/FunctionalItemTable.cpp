/*
 * Keeps the functional items and finds them by key or by definition group. The constructor stores
 * the rows, indexes them by key, files pointers to them under their groups and checks the groups
 * meant to hold a single item. A lookup by key falls back to an error row, whereas the group
 * lookups go through GetItems and throw for a group without items.
 */
#include "Data/Tables/Items/FunctionalItemTable.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger functionalItemTableLogger("FunctionalItemTable");

}

void ItemSellInfo::Describe(Record<ItemSellInfo>& record) {
    // The lower bound lets -1 through as a price. CanSell asks for more than 0, so both -1 and 0
    // mean that the item cannot be sold.
    record.Field<&ItemSellInfo::BlockPiecePrice>().With(TV::Range(-1, INT32_MAX));
}

Seconds FunctionalItemInfo::GetDecreaseSeconds() const {
    // Only the first parameter counts, taken as seconds: the parameters 300 and 5 give 300
    // seconds.
    if (!FunctionParam.empty()) return Seconds(FunctionParam.front());
    throw IndexOutOfRangeException("The item " + Key.ToString() + " has no parameters.");
}

void FunctionalItemInfo::Describe(Record<FunctionalItemInfo>& record) {
    using Self = FunctionalItemInfo;
    record.Fields<&Self::FunctionParam>();
    record.Field<&Self::Key>().With(TV::Key());
    record.Field("FunctionalDefinitionGroup", &Self::DefinitionGroup).With(TV::Required());
    record.Extends<IItemInfo>();
    record.Field<&Self::Icon>().With(TV::CataloguedSprite());
    record.Field("Sortby", &Self::SortBy).With(TV::Unique());
    record.Fields<&Self::Sell, &Self::AcquisitionGuide>();
}

// _rows is declared before _dict and so is initialized first, which lets the index be built from
// the stored rows.
FunctionalItemTable::FunctionalItemTable(std::vector<FunctionalItemInfo> rows)
    : _rows(std::move(rows)), _dict(IndexRows<FunctionalItemTable>(_rows, &FunctionalItemInfo::Key)) {
    // The groups keep pointers into _rows, so that vector must not be resized or replaced after
    // this.
    for (const FunctionalItemInfo& row : _rows) _groups.Add(row.DefinitionGroup, &row);
    for (const Group group : _groups.Keys()) {
        // A group that should hold one item but has two is only logged; the table still loads and
        // keeps both.
        if (!CanUseRepresentativeItemKey(group) || _groups.Count(group) == 1) continue;
        functionalItemTableLogger.Error(EnumName(group) + "은 하나를 보장해야합니다.");
    }
}

const FunctionalItemInfo& FunctionalItemTable::operator[](FunctionalItemKey key) const {
    const FunctionalItemInfo* row = TryGet(key);
    return row ? *row : _errorRows.Get(key);
}

std::vector<FunctionalItemKey> FunctionalItemTable::GetItemKeys(Group group) const {
    std::vector<FunctionalItemKey> keys;
    for (const FunctionalItemInfo* item : GetItems(group)) keys.push_back(item->Key);
    return keys;
}

FunctionalItemKey FunctionalItemTable::GetRepresentativeItemKey(Group group) const {
    if (!CanUseRepresentativeItemKey(group)) {
        functionalItemTableLogger.Error(EnumName(group) +
                                        "은 대표 아이템 키가 제공되지 않습니다. 대신 첫번째 아이템을 반환합니다..");
    }
    // The log above does not end the call, so the first item is returned for these groups too.
    return GetItems(group).front()->Key;
}

// The constructor checks the groups listed here for a single item, and GetRepresentativeItemKey
// answers for them without logging. A new group of that kind has to be added here.
bool FunctionalItemTable::CanUseRepresentativeItemKey(Group group) {
    switch (group) {
        case Group::BlockGacha:
        case Group::PipoGacha:
        case Group::TourTicket:
        case Group::PipoPickup:
        case Group::RenovationPermit:
        case Group::CleanRobotKit:
        case Group::NameChange: return true;
        default: return false;
    }
}

FunctionalItemInfo FunctionalItemTable::CreateErrorInfo(FunctionalItemKey key) {
    FunctionalItemInfo info;
    // Assigns only the IItemInfo part, which brings the error icon named after the key's type. The
    // sort order and the key are set afterwards, since this assignment would overwrite SortBy.
    static_cast<IItemInfo&>(info) = ItemErrorInfo(key);
    info.SortBy = -1;
    info.Key = key;
    return info;
}

UICurrencyType FilterOutCurrencyTypes(const RewardGroup& rewards, const FunctionalItemTable& functionalItems) {
    // A key that the table lacks yields the value-initialized group of its error row, not an
    // exception.
    return Base::FilterOutCurrencyTypes(rewards,
                                        [&](FunctionalItemKey key) { return functionalItems[key].DefinitionGroup; });
}

const RegisterTable<FunctionalItemTable> registeredFunctionalItemTable("ItemTable_Functional");

}
