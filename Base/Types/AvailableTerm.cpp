#include "Base/Types/AvailableTerm.h"

#include "Engine/Records/Record.h"

namespace Nimb::Base {

void AvailableTerm::Describe(Record<AvailableTerm>& record) {
    record.Field("Start", &AvailableTerm::Start);
    record.Field("End", &AvailableTerm::End);
    record.AfterReading<&AvailableTerm::ReadFromTo>();
}

void AvailableDateTerm::Describe(Record<AvailableDateTerm>& record) {
    record.Field("StartDate", &AvailableDateTerm::StartDate);
    record.Field("EndDate", &AvailableDateTerm::EndDate);
    record.AfterReading<&AvailableDateTerm::ReadFromTo>();
}

}
