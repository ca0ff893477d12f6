/*
 * Writes a time span by a pattern of letters. The pattern is first split into literal text, which
 * is copied, and runs of one letter, whose length sets the width of a number. Each number is
 * computed from the whole span in milliseconds, so the parts may come in any order or repeat. An
 * unknown letter or too long a run throws.
 */
#include <fmt/format.h>

#include <cstdlib>

#include "Base/Types/TimeValues.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/FormatPattern.h"

namespace Nimb::Base {

namespace {

// Serves for a single call of Format, since the text keeps growing. It holds a view of the
// pattern, which must outlive it.
class TimeSpanFormatter {
public:
    TimeSpanFormatter(TimeSpan span, std::string_view format) : _milliseconds(span.count()), _format(format) {}

    std::string Format() {
        for (const FormatPart& part : ReadFormatPattern(_format)) {
            if (part.IsLiteral) {
                _text += part.Text;
            } else if (part.Text != "%") {
                // A percent sign only lets a format of a single letter be told from a standard one.
                AddPart(part.Text[0], part.Text.size());
            }
        }
        return _text;
    }

private:
    void AddPart(char letter, std::size_t count) {
        switch (letter) {
            // Days have no larger unit to wrap into, so they are the one number without a
            // remainder, and may be up to eight digits wide.
            case 'd': return AddNumber(Part(86'400'000), count, 8);
            case 'h': return AddNumber(Part(3'600'000) % 24, count, 2);
            case 'm': return AddNumber(Part(60'000) % 60, count, 2);
            case 's': return AddNumber(Part(1000) % 60, count, 2);
            case 'f':
            case 'F': return AddFraction(letter, count);
            default: Fail();
        }
    }

    void AddNumber(std::int64_t number, std::size_t width, std::size_t maxWidth) {
        if (width > maxWidth) Fail();
        // The width is a minimum: 12 hours with a single h still print as "12".
        _text += fmt::format("{:0{}}", number, width);
    }

    void AddFraction(char letter, std::size_t digits) {
        if (digits > 7) Fail();
        // Three digits of milliseconds and four zeros make the seven digits allowed: 50 gives
        // "0500000", and three letters keep "050".
        std::string fraction = fmt::format("{:03}0000", Part(1) % 1000).substr(0, digits);
        // If the digits are all zeros, the search gives npos, which plus one is 0, so the whole
        // fraction goes.
        if (letter == 'F') fraction.erase(fraction.find_last_not_of('0') + 1);
        _text += fraction;
    }

    // Drops the sign, so a negative span reads like a positive one.
    std::int64_t Part(std::int64_t unit) const { return std::abs(_milliseconds / unit); }
    [[noreturn]] static void Fail() { throw FormatException("The time span has no such format."); }

    std::int64_t _milliseconds;
    std::string_view _format;
    std::string _text;
};

}

std::string FormatTimeSpan(TimeSpan span, std::string_view format) { return TimeSpanFormatter(span, format).Format(); }

}
