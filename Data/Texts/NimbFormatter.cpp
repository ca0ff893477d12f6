/*
 * Fills a pattern by handing each placeholder to ArgumentText, which picks the handling by the
 * prefix of its format. The game's own formats are resolved here, and whatever is left goes to the
 * formats of the argument itself. Particles, plurals and ordinals depend on the type that the
 * argument holds, so a number and the same number as text may come out differently.
 */
#include "Data/Texts/NimbFormatter.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Texts/KoreanParticle.h"
#include "Engine/Core/Text.h"
#include "Engine/Core/TextPattern.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger nimbFormatterLogger("NimbFormatter");
constexpr std::string_view koreanParticle = "kp:", ordinal = "on",
                           singularOrPlural = "sp:", dateTime = "dateTime:", upperCase = "uc", lowerCase = "lc";

enum class Option { First, Second };

// A list that is too short repeats its last option.
std::string_view Choose(std::string_view options, Option option) {
    // Of "a/b/c" the first is "a" and the second "b"; the rest is ignored. Without a slash
    // firstEnd is npos, and substr then takes the whole list.
    const std::size_t firstEnd = options.find('/');
    if (option == Option::First || firstEnd == std::string_view::npos) return options.substr(0, firstEnd);
    const std::string_view others = options.substr(firstEnd + 1);
    return others.substr(0, others.find('/'));
}

// The form after a consonant is written first, as in 을/를. Arguments that aren't strings count as
// ending in no consonant and take the second, so the number 3 gives 를.
Option ParticleBehind(const TextArgument& argument, std::string_view particles) {
    const std::string* word = argument.TryGet<std::string>();
    const FinalConsonant consonant = word ? FinalConsonantOf(*word) : FinalConsonant::None;
    // This one particle treats words that end in rieul like those that end in a vowel.
    if (consonant == FinalConsonant::Rieul && particles.starts_with("으로")) return Option::Second;
    return consonant == FinalConsonant::None ? Option::Second : Option::First;
}

// A text has to be exactly "1", so "01" is plural, as are the numbers 0 and -1.
bool IsSingular(const TextArgument& argument) {
    if (const auto* number = argument.TryGet<std::int64_t>()) return *number == 1;
    if (const auto* number = argument.TryGet<double>()) return *number == 1;
    const auto* text = argument.TryGet<std::string>();
    return text && *text == "1";
}

// Needs a whole number. Other types are logged as an error and written without an ending.
std::string OrdinalText(const TextArgument& argument) {
    const auto* number = argument.TryGet<std::int64_t>();
    if (number) return std::to_string(*number).append(NimbFormatter::GetOrdinalNumber(*number));
    nimbFormatterLogger.Error("EnglishOrdinalNumberFormat Error: arg must be type int or long");
    return argument.ToString();
}

std::string ArgumentText(const TextArgument& argument, std::string_view format) {
    // Null is settled before any prefix is read, so even {0:N0} writes nothing for it.
    if (argument.IsNull() || format.empty()) return argument.ToString();
    if (format.starts_with(koreanParticle)) {
        const std::string_view particles = format.substr(koreanParticle.size());
        return std::string(Choose(particles, ParticleBehind(argument, particles)));
    }
    if (format.starts_with(ordinal)) return OrdinalText(argument);
    if (format.starts_with(singularOrPlural)) {
        const Option option = IsSingular(argument) ? Option::First : Option::Second;
        return std::string(Choose(format.substr(singularOrPlural.size()), option));
    }
    if (format.starts_with(dateTime)) {
        const auto* time = argument.TryGet<DateTime>();
        return time ? time->ToString(format.substr(dateTime.size())) : argument.ToString();
    }
    const auto* text = argument.TryGet<std::string>();
    if (format.starts_with(upperCase)) return text ? ToUpper(*text) : argument.ToString();
    if (format.starts_with(lowerCase)) return text ? ToLower(*text) : argument.ToString();
    return argument.ToString(format);
}

}

std::string NimbFormatter::Format(std::string_view pattern, std::span<const TextArgument> arguments) {
    return FillPattern(pattern, arguments.size(), [&](std::size_t index, std::string_view format) {
        return ArgumentText(arguments[index], format);
    });
}

std::string_view NimbFormatter::GetOrdinalNumber(std::int64_t number) {
    if (number < 1) return "";
    // The teens come first, since 111 ends in 1 but is 111th. 21 goes on to the switch and gets
    // "st".
    const std::int64_t lastTwo = number % 100;
    if (lastTwo >= 11 && lastTwo <= 13) return "th";
    switch (number % 10) {
        case 1: return "st";
        case 2: return "nd";
        case 3: return "rd";
        default: return "th";
    }
}

}
