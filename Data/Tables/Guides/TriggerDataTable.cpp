/*
 * Describes triggers, whose keys must be unique, with their conditions and behaviors; the
 * conditions may be left out.
 */
#include "Data/Tables/Guides/TriggerDataTable.h"

namespace Nimb::Data {

void TriggerDataInfo::Describe(Record<TriggerDataInfo>& record) {
    using Self = TriggerDataInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Unique());
    record.Fields<&Self::TriggerCondition, &Self::WhenCondition, &Self::DeadCondition, &Self::Behaviors,
                  &Self::OnceForSession>();
}

const RegisterTable<TriggerDataTable> registeredTriggerDataTable("Trigger_Data");

}
