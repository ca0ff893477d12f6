/*
 * Writes durations by patterns that are stored as texts. The units present in a duration make a
 * number from 1 to 15, which picks one of the keys prepared in the constructor; the repo gives the
 * pattern under that key, and FormatDuration fills it. TimeSpanFormatter holds one such collection
 * for each style. The repo is held by reference and asked again on each call, so it has to outlive
 * the formatter.
 */
#include "Data/Texts/TimeSpanFormatter.h"

#include <fmt/format.h>

#include "Base/Types/DebugLogger.h"
#include "Data/Texts/DurationText.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Text.h"

namespace Nimb::Data {

namespace {

using namespace std::chrono_literals;

constexpr DebugLogger timeSpanFormatterLogger("TimeSpanFormatter");
constexpr int dayBit = 8, hourBit = 4, minuteBit = 2, secondBit = 1;

// The order from the largest unit to the smallest is part of the keys: 8 + 2 gives DayMin.
std::string UnitNames(int units) {
    std::string names;
    if (units & dayBit) names += "Day";
    if (units & hourBit) names += "Hour";
    if (units & minuteBit) names += "Min";
    if (units & secondBit) names += "Sec";
    return names;
}

std::string WithoutZeros(std::string pattern) {
    // Measured before the fields shrink: "hh" becomes h and then %h, while hh\:mm becomes h\:m and
    // needs no percent sign.
    const bool isOneField = pattern.size() == 2;
    for (const char* field : {"hh", "mm", "ss"}) pattern = Replace(pattern, field, std::string_view(field, 1));
    // A letter alone would be the name of a standard form.
    return isOneField && pattern.size() == 1 ? "%" + pattern : pattern;
}

}

TimeSpanFormatCollection::TimeSpanFormatCollection(const TextRepo& textRepo, std::string_view textKeyPrefix)
    : _textRepo(textRepo) {
    // Slot 0 keeps a default key, which is not reached because GetFormatIndex returns at least 1.
    for (int units = 1; units < static_cast<int>(_keys.size()); ++units) {
        _keys[static_cast<std::size_t>(units)] = TextKey(fmt::format("$client.{}{}", textKeyPrefix, UnitNames(units)));
    }
}

std::string TimeSpanFormatCollection::Format(TimeSpan duration, LeadingZeros zeros) const {
    std::string pattern = GetFormat(duration);
    // All hours, those of the days included. No letter of durations stands for them.
    if (pattern.find("th") != std::string::npos) {
        // The division drops the rest, so 25h 30min gives 25. It is done before WithoutZeros, so
        // 3h stays 03 even with Hidden.
        pattern = Replace(pattern, "th", FormatNumber(std::int64_t{duration / 1h}, "00"));
    }
    return FormatDuration(duration, zeros == LeadingZeros::Hidden ? WithoutZeros(std::move(pattern)) : pattern);
}

std::string TimeSpanFormatCollection::Format(int day, int hour, int min, int sec) const {
    return Format(std::chrono::days(day) + std::chrono::hours(hour) + std::chrono::minutes(min) +
                  std::chrono::seconds(sec));
}

std::string TimeSpanFormatCollection::GetFormat(TimeSpan duration) const { return _textRepo[GetFormatKey(duration)]; }

const TextKey& TimeSpanFormatCollection::GetFormatKey(TimeSpan duration) const {
    return _keys[static_cast<std::size_t>(GetFormatIndex(duration))];
}

int TimeSpanFormatCollection::GetFormatIndex(TimeSpan duration) {
    int units = 0;
    // Each remainder leaves out what larger units cover: 26h 3min gives 8 + 4 + 2 = 14, and 24h 5s
    // gives 8 + 1 = 9. Zero, negative durations and those under a second pass none of the
    // comparisons and count as seconds.
    if (duration >= 24h) units |= dayBit;
    if (duration % 24h >= 1h) units |= hourBit;
    if (duration % 1h >= 1min) units |= minuteBit;
    if (duration % 1min >= 1s || units == 0) units |= secondBit;
    return units;
}

TimeSpanFormatter::TimeSpanFormatter(const TextRepo& textRepo)
    : _withUnitFull(textRepo, "Timer.WithUnitFull_"),
      _withUnitOptionalSeconds(textRepo, "Timer.WithUnitOptionalSeconds_"),
      _preferNumber(textRepo, "Timer.PreferNumber_"),
      _withUnitFixedCount2(textRepo, "Timer.WithUnitFixedCount2_"),
      _withUnitFixedCount1(textRepo, "Timer.WithUnitFixedCount1_") {}

std::string TimeSpanFormatter::Format(TimeSpan duration, TimeSpanFormatStyle style, LeadingZeros zeros) const {
    try {
        // Select is called inside the try, so an unknown style takes the fallback just like a
        // broken pattern. GetFormatKey lets that exception through.
        return Select(style).Format(duration, zeros);
    } catch (const Exception&) {
        timeSpanFormatterLogger.Exception(std::current_exception());
        return _withUnitFull.Format(duration, zeros);
    }
}

const TextKey& TimeSpanFormatter::GetFormatKey(TimeSpan duration, TimeSpanFormatStyle style) const {
    return Select(style).GetFormatKey(duration);
}

const TimeSpanFormatCollection& TimeSpanFormatter::Select(TimeSpanFormatStyle style) const {
    switch (style) {
        case TimeSpanFormatStyle::PreferNumber: return _preferNumber;
        case TimeSpanFormatStyle::WithUnitOptionalSeconds: return _withUnitOptionalSeconds;
        case TimeSpanFormatStyle::WithUnitFull: return _withUnitFull;
        case TimeSpanFormatStyle::WithUnitFixedCount2: return _withUnitFixedCount2;
        case TimeSpanFormatStyle::WithUnitFixedCount1: return _withUnitFixedCount1;
    }
    throw ArgumentOutOfRangeException("style: " + EnumName(style));
}

}
