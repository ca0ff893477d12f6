#include "Data/Tables/Guides/TriggerDataTable.h"

namespace Nimb::Data {

void TriggerDataInfo::Describe(Record<TriggerDataInfo>& record) {
    record.Field("Key", &TriggerDataInfo::Key).With(TV::Required(), TV::Unique());
    record.Field("TriggerCondition", &TriggerDataInfo::TriggerCondition);
    record.Field("WhenCondition", &TriggerDataInfo::WhenCondition);
    record.Field("DeadCondition", &TriggerDataInfo::DeadCondition);
    record.Field("Behaviors", &TriggerDataInfo::Behaviors);
    record.Field("OnceForSession", &TriggerDataInfo::OnceForSession);
}

const RegisterTable<TriggerDataTable> registeredTriggerDataTable(22, "Trigger_Data");

}
