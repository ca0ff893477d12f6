/*
 * Maps the credits, a list of groups with a title, a column count and names, onto one settings
 * record, without attaching value rules.
 */
#include "Data/Tables/Settings/CreditsTable.h"

#include "Data/Tables/TableType.h"

namespace Nimb::Data {

void CreditsDataGroup::Describe(Record<CreditsDataGroup>& record) {
    using Self = CreditsDataGroup;
    record.Fields<&Self::Title, &Self::NumberOfColumn, &Self::Name, &Self::NameAndPart>();
}

void CreditsTable::Describe(Record<CreditsTable>& record) { record.Fields<&CreditsTable::Group>(); }

const RegisterSettingsRecord<CreditsTable> registeredCreditsTable("Credits_Data");

}
