#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"

namespace Nimb::Data {

void ContentsUnlockFlagInfo::Describe(Record<ContentsUnlockFlagInfo>& record) {
    record.Field("Key", &ContentsUnlockFlagInfo::Key).With(TV::Required(), TV::Key());
    record.Field("UnlockingManagedFeatureKey", &ContentsUnlockFlagInfo::UnlockingManagedFeatureKey)
        .With(TV::TableKeyRef<ManagedFeatureTable>());
    record.Field("Sortby", &ContentsUnlockFlagInfo::Sortby).With(TV::Unique());
    record.Field("Icon", &ContentsUnlockFlagInfo::Icon)
        .With(TV::CataloguedSprite(), TV::RequiredIf(Where("IsVisible", "==", true)));
    record.Field("Level", &ContentsUnlockFlagInfo::Level);
    record.Field("Name", &ContentsUnlockFlagInfo::Name);
    record.Field("Desc", &ContentsUnlockFlagInfo::Desc);
    record.Field("IsVisible", &ContentsUnlockFlagInfo::IsVisible);
}

const RegisterTable<ContentsUnlockFlagTable> registeredContentsUnlockFlagTable(21, "Flag_ContentsUnlock");

}
