#include "Data/Tables/Guides/TriggerDataTable.h"

namespace Nimb::Data {

void TriggerDataInfo::Describe(Record<TriggerDataInfo>& record) {
    record.Field<&TriggerDataInfo::Key>().With(TV::Required(), TV::Unique());
    record.Field<&TriggerDataInfo::TriggerCondition>();
    record.Field<&TriggerDataInfo::WhenCondition>();
    record.Field<&TriggerDataInfo::DeadCondition>();
    record.Field<&TriggerDataInfo::Behaviors>();
    record.Field<&TriggerDataInfo::OnceForSession>();
}

const RegisterTable<TriggerDataTable> registeredTriggerDataTable("Trigger_Data");

}
