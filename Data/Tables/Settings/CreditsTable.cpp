#include "Data/Tables/Settings/CreditsTable.h"

#include "Data/Tables/TableType.h"

namespace Nimb::Data {

void CreditsDataGroup::Describe(Record<CreditsDataGroup>& record) {
    record.Field<&CreditsDataGroup::Title>();
    record.Field<&CreditsDataGroup::NumberOfColumn>();
    record.Field<&CreditsDataGroup::Name>();
    record.Field<&CreditsDataGroup::NameAndPart>();
}

void CreditsTable::Describe(Record<CreditsTable>& record) { record.Field<&CreditsTable::Group>(); }

const RegisterSettingsRecord<CreditsTable> registeredCreditsTable("Credits_Data");

}
