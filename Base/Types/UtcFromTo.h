#pragma once

#include <optional>
#include <string_view>
#include <utility>

#include "Base/Types/TimeValues.h"

namespace Nimb::Base {

// A span of time from a start on.
struct UtcFromTo {
    UtcTime From;
    Milliseconds Duration;

    constexpr UtcFromTo() = default;
    constexpr UtcFromTo(UtcTime from, Milliseconds duration) : From(from), Duration(duration) {}
    constexpr UtcFromTo(UtcTime from, UtcTime to) : From(from), Duration(to - from) {}
    constexpr UtcFromTo(const std::pair<UtcTime, UtcTime>& fromTo) : UtcFromTo(fromTo.first, fromTo.second) {}
    static constexpr UtcFromTo Rewind(UtcTime to, Milliseconds duration) { return {to - duration, duration}; }

    constexpr UtcTime To() const { return From + Duration; }
    // 0 at the start and 1 at the end.
    float InverseLerp(UtcTime time) const;
    float InverseLerp01(UtcTime time) const;
    // Both ends are inside. A span without duration contains nothing.
    bool Contains(UtcTime time) const;

    // The first two read hours of Pacific time, the others any date and time. The Try forms give nothing when a text is
    // empty; a text that is no time is a FormatException in all of them.
    static UtcFromTo ParsePSTToUtcTime(std::string_view start, std::string_view end);
    static std::optional<UtcFromTo> TryParsePSTToUtcTime(std::string_view start, std::string_view end);
    static UtcFromTo Parse(std::string_view start, std::string_view end);
    static std::optional<UtcFromTo> TryParse(std::string_view start, std::string_view end);

    constexpr bool operator==(const UtcFromTo&) const = default;
    static void Describe(Record<UtcFromTo>& record);
};

}

template <>
struct std::hash<Nimb::Base::UtcFromTo> {
    std::size_t operator()(const Nimb::Base::UtcFromTo& span) const noexcept;
};
