/*
 * Describes the rows that say what a level unlocks, and registers their table.
 */
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"

namespace Nimb::Data {

void ContentsUnlockFlagInfo::Describe(Record<ContentsUnlockFlagInfo>& record) {
    using Self = ContentsUnlockFlagInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Field<&Self::UnlockingManagedFeatureKey>().With(TV::TableKeyRef<ManagedFeatureTable>());
    record.Field<&Self::Sortby>().With(TV::Unique());
    // A row with IsVisible false may leave the icon out, while a visible one without it fails the
    // check.
    record.Field<&Self::Icon>().With(TV::CataloguedSprite(), TV::RequiredIf(Where("IsVisible", "==", true)));
    record.Fields<&Self::Level, &Self::Name, &Self::Desc, &Self::IsVisible>();
}

const RegisterTable<ContentsUnlockFlagTable> registeredContentsUnlockFlagTable("Flag_ContentsUnlock");

}
