#pragma once

#include <optional>
#include <string>

#include "Base/Types/UtcFromTo.h"

// When something is on offer, as rows of the data tables say it. The period follows from the texts when they are read.
namespace Nimb::Base {

// Hours of Pacific time.
struct AvailableTerm {
    std::string Start, End;
    std::optional<UtcFromTo> FromTo;

    std::optional<UtcFromTo> TryGetFromTo() const { return FromTo; }
    void ReadFromTo() { FromTo = UtcFromTo::TryParsePSTToUtcTime(Start, End); }
    static void Describe(Record<AvailableTerm>& record);
};

struct AvailableDateTerm {
    std::string StartDate, EndDate;
    std::optional<UtcFromTo> FromTo;

    std::optional<UtcFromTo> TryGetFromTo() const { return FromTo; }
    void ReadFromTo() { FromTo = UtcFromTo::TryParse(StartDate, EndDate); }
    static void Describe(Record<AvailableDateTerm>& record);
};

}
