/*
 * Places moments on a time span held as a start and a length, and reads such spans from text. The
 * bounded forms build on the plain ratio, and the Try forms look for empty texts before they hand
 * over to the plain parsers.
 */
#include "Base/Types/UtcFromTo.h"

#include <algorithm>

#include "Base/Types/TimeParsing.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

float UtcFromTo::InverseLerp(UtcTime time) const {
    // The difference is taken before the conversion to double, and only the ratio is narrowed to
    // float: 250 into a span of 1000 gives 0.25.
    return static_cast<float>(static_cast<double>((time - From).GetValue()) / static_cast<double>(Duration.GetValue()));
}

float UtcFromTo::InverseLerp01(UtcTime time) const { return std::clamp(InverseLerp(time), 0.0F, 1.0F); }

bool UtcFromTo::Contains(UtcTime time) const {
    const float place = InverseLerp(time);
    // Without a duration the ratio is infinite or, at the start itself, NaN, and both fail here.
    return place >= 0 && place <= 1;
}

UtcFromTo UtcFromTo::ParsePSTToUtcTime(std::string_view start, std::string_view end) {
    return {ClockUtils::ParsePSTToUtcTime(start), ClockUtils::ParsePSTToUtcTime(end)};
}

std::optional<UtcFromTo> UtcFromTo::TryParsePSTToUtcTime(std::string_view start, std::string_view end) {
    if (start.empty() || end.empty()) return std::nullopt;
    return ParsePSTToUtcTime(start, end);
}

UtcFromTo UtcFromTo::Parse(std::string_view start, std::string_view end) {
    return {ClockUtils::ParseDateTime(start), ClockUtils::ParseDateTime(end)};
}

std::optional<UtcFromTo> UtcFromTo::TryParse(std::string_view start, std::string_view end) {
    if (start.empty() || end.empty()) return std::nullopt;
    return Parse(start, end);
}

void UtcFromTo::Describe(Record<UtcFromTo>& record) {
    using Self = UtcFromTo;
    record.Fields<&Self::From, &Self::Duration>();
}

}

std::size_t std::hash<Nimb::Base::UtcFromTo>::operator()(const Nimb::Base::UtcFromTo& span) const noexcept {
    const std::hash<std::int64_t> hash;
    return hash(span.Duration.GetValue()) ^ (hash(span.From.GetValue()) * 397);
}
