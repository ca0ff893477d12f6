#include "Base/Types/AvailableTerm.h"

#include "Engine/Records/Record.h"

namespace Nimb::Base {

void AvailableTerm::Describe(Record<AvailableTerm>& record) {
    record.Field<&AvailableTerm::Start>();
    record.Field<&AvailableTerm::End>();
    record.AfterReading<&AvailableTerm::ReadFromTo>();
}

void AvailableDateTerm::Describe(Record<AvailableDateTerm>& record) {
    record.Field<&AvailableDateTerm::StartDate>();
    record.Field<&AvailableDateTerm::EndDate>();
    record.AfterReading<&AvailableDateTerm::ReadFromTo>();
}

}
