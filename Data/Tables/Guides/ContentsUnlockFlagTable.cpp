#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"

namespace Nimb::Data {

void ContentsUnlockFlagInfo::Describe(Record<ContentsUnlockFlagInfo>& record) {
    record.Field<&ContentsUnlockFlagInfo::Key>().With(TV::Required(), TV::Key());
    record.Field<&ContentsUnlockFlagInfo::UnlockingManagedFeatureKey>().With(TV::TableKeyRef<ManagedFeatureTable>());
    record.Field<&ContentsUnlockFlagInfo::Sortby>().With(TV::Unique());
    record.Field<&ContentsUnlockFlagInfo::Icon>().With(TV::CataloguedSprite(),
                                                       TV::RequiredIf(Where("IsVisible", "==", true)));
    record.Field<&ContentsUnlockFlagInfo::Level>();
    record.Field<&ContentsUnlockFlagInfo::Name>();
    record.Field<&ContentsUnlockFlagInfo::Desc>();
    record.Field<&ContentsUnlockFlagInfo::IsVisible>();
}

const RegisterTable<ContentsUnlockFlagTable> registeredContentsUnlockFlagTable("Flag_ContentsUnlock");

}
