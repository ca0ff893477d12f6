/*
 * Names the two texts of each term as its record fields. FromTo is not among them; ReadFromTo
 * derives it once both texts are read.
 */
#include "Base/Types/AvailableTerm.h"

#include "Engine/Records/Record.h"

namespace Nimb::Base {

void AvailableTerm::Describe(Record<AvailableTerm>& record) {
    using Self = AvailableTerm;
    record.Fields<&Self::Start, &Self::End>();
    record.AfterReading<&Self::ReadFromTo>();
}

void AvailableDateTerm::Describe(Record<AvailableDateTerm>& record) {
    using Self = AvailableDateTerm;
    record.Fields<&Self::StartDate, &Self::EndDate>();
    record.AfterReading<&Self::ReadFromTo>();
}

}
