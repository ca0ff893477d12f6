#include "Data/Tables/Settings/CreditsTable.h"

#include "Data/Tables/TableType.h"

namespace Nimb::Data {

void CreditsDataGroup::Describe(Record<CreditsDataGroup>& record) {
    record.Field("Title", &CreditsDataGroup::Title);
    record.Field("NumberOfColumn", &CreditsDataGroup::NumberOfColumn);
    record.Field("Name", &CreditsDataGroup::Name);
    record.Field("NameAndPart", &CreditsDataGroup::NameAndPart);
}

void CreditsTable::Describe(Record<CreditsTable>& record) { record.Field("Group", &CreditsTable::Group); }

const RegisterSettingsRecord<CreditsTable> registeredCreditsTable(14, "Credits_Data");

}
