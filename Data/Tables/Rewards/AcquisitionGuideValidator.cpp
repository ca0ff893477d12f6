/*
 * Checks guides that send players to a place, and throws a TableValidationException at the first
 * entry that does not hold. For each pair of type and value, ValidateTyped first rejects the error
 * type, then compares the presence of a value with ValueRequired, and last lets CheckValue look
 * the value up. Depending on the type, that lookup goes to a table, to the tabs of the block
 * machines or to the names of an enum.
 */
#include "Data/Tables/Rewards/AcquisitionGuideValidator.h"

#include "Base/Collections/Lists.h"
#include "Base/Types/PlaySquareTabType.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Tables/Shops/SubscriptionTables.h"

namespace Nimb::Data {

namespace {

using Kind = AcquisitionGuideType;

// The message is put together before the call, even when the condition holds.
void Require(bool holds, const std::string& message) {
    if (!holds) throw TableValidationException(message);
}

// The value is text in the guide, so it is first made into the key type of the table.
template <class Table>
bool IsKeyOf(ICachedLoader& loader, const std::string& value) {
    return loader.LoadTable<Table>().TryGetValue(typename Table::Key(value));
}

// Compares with the names of the entries, not their numbers, and needs no table.
template <class Enum>
bool IsNameOf(const std::string& value) {
    return std::ranges::find(EnumEntries<Enum>(), value, &EnumEntry::Name) != EnumEntries<Enum>().end();
}

// A machine counts only when a tab lists it, since it is the tabs that are searched and not a
// table of machines.
bool StandsOnSomeTab(ICachedLoader& loader, const std::string& value) {
    return std::ranges::any_of(loader.LoadTable<SpecialBlockGachaMachineTabTable>(), [&](const auto& tab) {
        return Contains(tab.MachineKeys(), SpecialBlockMachineKey(value));
    });
}

// Expects that the presence of a value has been checked already. Each case returns the call to
// Require, which is void, so none falls through to the next. Types without a case pass.
void CheckValue(Kind type, const std::string& value, ICachedLoader& loader) {
    switch (type) {
        case Kind::CashShopGroup:
            return Require(IsKeyOf<MerchandiseGroupTable>(loader, value),
                           "존재하지 않는 캐시샵 그룹 키가 사용되었습니다: " + value);
        case Kind::CashShopPeriodic:
            return Require(IsKeyOf<MerchandisePeriodicTable>(loader, value),
                           "존재하지 않는 월정액 상품 키가 사용되었습니다: " + value);
        case Kind::CashShopMembership:
            return Require(IsKeyOf<MerchandiseMembershipTable>(loader, value),
                           "존재하지 않는 구독 상품 키가 사용되었습니다: " + value);
        case Kind::StaticBlockMachine:
            return Require(StandsOnSomeTab(loader, value), "SpecialBlockMachineKey가 존재하는 탭이 없습니다: " + value);
        case Kind::StaticPipoGate:
            return Require(IsKeyOf<PipoGachaGateTable>(loader, value),
                           "존재하지 않는 PipoGachaGateKey가 사용되었습니다: " + value);
        case Kind::TimeCurrency:
            return Require(IsNameOf<TimeCurrencyType>(value),
                           "존재하지 않는 TimeCurrencyType이 사용되었습니다: " + value);
        case Kind::Event:
            return Require(IsKeyOf<EventDataTable>(loader, value), "존재하지 않는 EventKey가 사용되었습니다: " + value);
        case Kind::PlaySquare:
            return Require(IsNameOf<PlaySquareTabType>(value),
                           "존재하지 않는 PlaySquareTabType이 사용되었습니다: " + value);
        default: return;
    }
}

}

// There is no default, so a type that gets no case here ends in the exception below. A new type
// that takes a value needs a case here and, to have the value looked up, one in CheckValue.
bool AcquisitionGuideValidator::ValueRequired(Kind type) {
    switch (type) {
        case Kind::CashShopGroup:
        case Kind::CashShopPeriodic:
        case Kind::CashShopMembership:
        case Kind::StaticBlockMachine:
        case Kind::StaticPipoGate:
        case Kind::Building:
        case Kind::TimeCurrency:
        case Kind::Event:
        case Kind::PlaySquare: return true;
        case Kind::Error_NotImplementedType:
        case Kind::DynamicBlockMachine:
        case Kind::DynamicPipoGate:
        case Kind::CityRating: return false;
    }
    throw ArgumentOutOfRangeException("type " + EnumName(type));
}

void AcquisitionGuideValidator::ValidateTyped(const AcquisitionGuide& guide, ICachedLoader& cachedLoader,
                                              std::string_view) const {
    for (const auto& [type, value] : guide) {
        // Must come before ValueRequired, which answers false for this type and would let it pass
        // with an empty value.
        Require(type != Kind::Error_NotImplementedType, "AcquisitionGuide에 구현되지 않은 타입이 있습니다.");
        const bool isRequired = ValueRequired(type);
        // Holds when exactly one of the two is true. Event with an empty value gives true and true
        // and throws; CityRating with an empty value gives true and false and passes; CityRating
        // with a value gives false and false and throws.
        Require(value.empty() != isRequired,
                "AcquisitionGuide Type " + EnumName(type) +
                    (isRequired ? " 에는 Key가 필요합니다." : " 에는 Key가 필요하지 않습니다."));
        CheckValue(type, value, cachedLoader);
    }
}

const TV::TypeValidator<AcquisitionGuideValidator> validatorOfAcquisitionGuide;

}
