/*
 * Passes the amount of a functional item to the display value that belongs to its group, found
 * through the item table. It sets a total and does not add to the old one.
 */
#include "Model/Committers/FunctionalItemDisplay.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Model {

void ShowFunctionalItemAmount(DisplayRecordValue& display, const FunctionalItemTable& table, FunctionalItemKey key,
                              int amount, const DebugLogger& logger) {
    const FunctionalDefinitionGroup group = table[key].DefinitionGroup;
    // There is no default, so a compiler can warn when a new group is not handled here.
    switch (group) {
        case FunctionalDefinitionGroup::BlockGacha: return display.SetSpecialBlockGachaTicketCount(amount);
        case FunctionalDefinitionGroup::PipoGacha: return display.SetPerkPipoGachaTicketCount(amount);
        case FunctionalDefinitionGroup::TourTicket: return display.SetTourTicket(amount);
        case FunctionalDefinitionGroup::PipoPickup: return display.SetPipoPickup(amount);
        case FunctionalDefinitionGroup::RenovationPermit: return display.SetRenovationPermitCount(amount);
        case FunctionalDefinitionGroup::NameChange: return display.SetNameChangeTicket(amount);
        // These groups are known but have no display value. Listing them keeps them from being
        // logged as errors below.
        case FunctionalDefinitionGroup::TimeTicket:
        case FunctionalDefinitionGroup::BuildingSeed:
        case FunctionalDefinitionGroup::CleanRobotKit:
        case FunctionalDefinitionGroup::RestrictAreaFix: return;
    }
    // Reached just by a group that no case names.
    logger.Error(EnumName(group) + "는 처리되지 않은 타입입니다.");
}

}
