#pragma once

#include <array>
#include <string>
#include <string_view>

#include "Base/Types/TimeValues.h"
#include "Data/Texts/TextKeys.h"

namespace Nimb::Data {

enum class TimeSpanFormatStyle {
    PreferNumber = 0,
    WithUnitOptionalSeconds = 2,
    WithUnitFull,
    WithUnitFixedCount2,
    WithUnitFixedCount1
};

// What fills two-digit fields of hours, minutes and seconds below ten.
enum class LeadingZeros { Shown, Hidden };

// The layouts of one style: a text for each set of units that a duration has.
class TimeSpanFormatCollection {
public:
    // The prefix stands before the names of the units, such as "Timer.WithUnitFull_" before "DayMin".
    TimeSpanFormatCollection(const TextRepo& textRepo, std::string_view textKeyPrefix);

    std::string Format(TimeSpan duration, LeadingZeros zeros = LeadingZeros::Shown) const;
    // 90 minutes are an hour and a half.
    std::string Format(int day, int hour, int min, int sec) const;
    std::string GetFormat(TimeSpan duration) const;
    const TextKey& GetFormatKey(TimeSpan duration) const;
    // The set of units: the sum of 8 for days, 4 for hours, 2 for minutes and 1 for seconds.
    static int GetFormatIndex(TimeSpan duration);

private:
    const TextRepo& _textRepo;
    std::array<TextKey, 16> _keys;
};

// Durations and times that remain, as the player reads them. Which words and units are shown is up to the texts.
class TimeSpanFormatter {
public:
    explicit TimeSpanFormatter(const TextRepo& textRepo);

    // In place of a broken layout it takes that of WithUnitFull. Throws a FormatException when that is broken as well.
    std::string Format(TimeSpan duration, TimeSpanFormatStyle style, LeadingZeros zeros = LeadingZeros::Shown) const;
    const TextKey& GetFormatKey(TimeSpan duration, TimeSpanFormatStyle style) const;
    // Throws an ArgumentOutOfRangeException for a style that does not exist.
    const TimeSpanFormatCollection& Select(TimeSpanFormatStyle style) const;

private:
    TimeSpanFormatCollection _withUnitFull, _withUnitOptionalSeconds, _preferNumber, _withUnitFixedCount2,
        _withUnitFixedCount1;
};

}
