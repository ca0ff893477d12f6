/*
 * Feeds damaged variants of valid inputs to the text parsers and the time formatter. Each sample
 * is tried whole and then 500 times with random damage. Results aren't compared: the test only
 * asks that a call returns or throws the game's own Exception.
 */
#include <gtest/gtest.h>

#include <random>

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/JsonConvertWrap.h"
#include "Base/Types/OptionalValue.h"
#include "Base/Types/SharedRecords.h"
#include "Base/Types/TimeParsing.h"
#include "Base/Types/TimeZoneProvider.h"

namespace Nimb::Base {

namespace {

// Overwrites three random places, then cuts the text to a random length from 0 to its full size.
// The text must not be empty, as its size is used as a divisor.
std::string Damage(std::string text, std::mt19937& random) {
    // Mostly characters that mean something to these parsers, plus a byte that never occurs in
    // valid UTF-8.
    constexpr std::string_view letters = "0123456789-./:\\'{}[]\",dhmsfFTZ \xFF";
    for (int change = 0; change < 3; ++change) text[random() % text.size()] = letters[random() % letters.size()];
    return text.substr(0, random() % (text.size() + 1));
}

// Catches Exception alone; any other type escapes and fails the test.
void IgnoreErrors(const std::function<void()>& parse) {
    try {
        parse();
    } catch (const Exception&) {
    }
}

}

// Whatever a text holds, its parser ends with a result or with an error that the game knows.
TEST(Parsers, SurviveBrokenTexts) {
    const std::pair<std::string, std::function<void(const std::string&)>> parsers[] = {
        {"2024-03-01-10", [](const auto& text) { ClockUtils::ParsePSTToUtcTime(text); }},
        {"2024-03-01T10:00:00.5-08:00", [](const auto& text) { ClockUtils::ParseDateTime(text); }},
        {R"(d'd 'hh\:mm\:ss\.fff)", [](const auto& text) { Seconds(90'123).Format(text); }},
        {"America/Argentina/Ushuaia",
         [](const auto& text) { TimeZoneProvider::ConvertStringToCustomTimeZoneCode(text); }},
        {"12.250.3", [](const auto& text) { NimbCommon::Shared::Version::Parse(text); }},
        {"{00010203-0405-0607-0809-0a0b0c0d0e0f}", [](const auto& text) { SegmentGuid::Parse(text); }},
        {R"([["Building"],["Event","E1"]])",
         [](const auto& text) { JsonConvertWrap::Deserialize<AcquisitionGuide>(text); }},
        {R"({"_container":{"_hasValue":true,"_value":5}})",
         [](const auto& text) { JsonConvertWrap::Deserialize<OptionalUtcTime>(text); }},
    };
    // The fixed seed gives the same damaged texts on every run, so a failure can be repeated.
    std::mt19937 random(5);
    for (const auto& [text, parse] : parsers) {
        IgnoreErrors([&] { parse(text); });
        for (int round = 0; round < 500; ++round) {
            const std::string damaged = Damage(text, random);
            IgnoreErrors([&] { parse(damaged); });
        }
    }
}

}
