/*
 * Turns a written date into a day number and lists the fields of a stored dated value for its
 * record.
 */
#include "Base/Time/GameDate.h"

#include "Engine/Core/DateTime.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

namespace {

int ParseDatePart(std::string_view text) {
    const auto number = ParseInt(text);
    if (!number) throw FormatException("A date holds something that is no number: " + std::string(text));
    return *number;
}

}

GameDate GameDate::Parse(std::string_view str) {
    const auto parts = Split(str, '-');
    // Parts behind the third are ignored.
    if (parts.size() < 3) throw IndexOutOfRangeException("A date lacks a part: " + std::string(str));
    const DateTime date({ParseDatePart(parts[0]), ParseDatePart(parts[1]), ParseDatePart(parts[2])});
    // Counts whole days since 1970: 2 January 1970 lies 86,400,000 ms after the epoch and gives 1.
    return GameDate(static_cast<int>(date.Milliseconds() / DateTime::MillisecondsPerDay));
}

void GameDateValueSerde::Describe(Record<GameDateValueSerde>& record) {
    using Self = GameDateValueSerde;
    record.Fields<&Self::Value, &Self::ValidDate>();
}

}
