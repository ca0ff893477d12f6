/*
 * Maps a single currency to the item that stands for it, for instance to show its tooltip. Some
 * currencies have a fixed key made from an enum value, while tickets and the like ask the
 * functional item table for the representative item of their group. Anything else throws, so
 * callers must sort out the exceptions first.
 */
#include "Framework/Widgets/Currencies/UICurrencyTypeUtils.h"

#include "Data/Tables/Items/FunctionalItemTable.h"

namespace Nimb::Framework {

ItemKey UICurrencyTypeUtils::ToItemKey(UICurrencyType currency, const FunctionalItemTable& functionalItemTable) {
    using Group = FunctionalDefinitionGroup;
    // Looks the key up on each call, so the answer follows the table that is passed in.
    const auto itemOf = [&](Group group) { return ItemKey(functionalItemTable.GetRepresentativeItemKey(group)); };
    // Compares whole values, so a set such as Crystal and BlockPiece together matches neither case
    // and ends in the default.
    switch (currency) {
        case UICurrencyType::GreenEssence: return ItemCurrencyType::GreenEssence;
        case UICurrencyType::Crystal: return ItemCurrencyType::Crystal;
        case UICurrencyType::PerkPipoGachaTicket: return itemOf(Group::PipoGacha);
        case UICurrencyType::BlockPiece: return ItemCurrencyType::BlockPiece;
        case UICurrencyType::TourTicket: return itemOf(Group::TourTicket);
        case UICurrencyType::TourToken: return ItemCurrencyType::TourToken;
        case UICurrencyType::HappinessPoint: return MiscItemType::HappinessPoint;
        case UICurrencyType::CleanRobot: return MiscItemType::CleanRobot;
        case UICurrencyType::SpecialBlockGachaTicket: return itemOf(Group::BlockGacha);
        case UICurrencyType::PipoPickup: return itemOf(Group::PipoPickup);
        case UICurrencyType::RenovationPermit: return itemOf(Group::RenovationPermit);
        case UICurrencyType::CreatorCredit: return ItemCurrencyType::CreatorCredit;
        case UICurrencyType::BlockMileage: return ItemCurrencyType::BlockMileage;
        case UICurrencyType::CostumeMileage: return ItemCurrencyType::CostumeMileage;
        case UICurrencyType::MultiPlayToken: return TimeCurrencyType::MultiPlayToken;
        case UICurrencyType::NameChangeTicket: return itemOf(Group::NameChange);
        // None, PlayConditionCount and the two season mileages also land here. A new currency does
        // too until it gets a case.
        default: throw ArgumentException("지원되지 않는 타입입니다. " + LogText(currency));
    }
}

}
