/*
 * Writes durations by standard one-letter forms or by custom patterns. FormatDuration passes
 * longer patterns straight on and sends the rest through StandardForm, whose helpers choose a
 * pattern by whether there are days and fractions of a second.
 */
#include "Data/Texts/DurationText.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Data {

namespace {

using Base::FormatTimeSpan;
using Base::TimeSpan;

std::string ConstantForm(TimeSpan duration) {
    // Division drops the remainder towards zero, so 23 hours, positive or negative, count as no
    // days.
    const bool hasDays = duration / std::chrono::days(1) != 0;
    const bool hasFraction = duration % std::chrono::seconds(1) != TimeSpan(0);
    return FormatTimeSpan(duration, hasDays ? R"(d\.hh\:mm\:ss)" : R"(hh\:mm\:ss)") +
           (hasFraction ? FormatTimeSpan(duration, R"(\.fffffff)") : "");
}

std::string ShortForm(TimeSpan duration) {
    const bool hasDays = duration / std::chrono::days(1) != 0;
    const bool hasFraction = duration % std::chrono::seconds(1) != TimeSpan(0);
    // Unlike the zeros of ConstantForm, the capital F drops trailing zeros: half a second ends in
    // .5 here and in .5000000 there.
    return FormatTimeSpan(duration, hasDays ? R"(d\:h\:mm\:ss)" : R"(h\:mm\:ss)") +
           (hasFraction ? FormatTimeSpan(duration, R"(\.FFFFFFF)") : "");
}

std::string StandardForm(TimeSpan duration, char name) {
    switch (name) {
        case 'c':
        case 't':
        case 'T': return ConstantForm(duration);
        case 'g': return ShortForm(duration);
        case 'G': return FormatTimeSpan(duration, R"(d\:hh\:mm\:ss\.fffffff)");
        default: throw Engine::FormatException(std::string("No form of durations is called ") + name);
    }
}

}

std::string FormatDuration(TimeSpan duration, std::string_view pattern) {
    if (pattern.size() > 1) return FormatTimeSpan(duration, pattern);
    const std::string text = StandardForm(duration, pattern.empty() ? 'c' : pattern.front());
    // The standard patterns hold no sign, so it is put in front here. Custom patterns have
    // returned before this and get none.
    return duration < TimeSpan(0) ? "-" + text : text;
}

}
