/*
 * Packs the log context into a block of fixed size and reads it back, and makes log texts of its
 * enumerations. ToBytes and FromBytes both walk the one list in VisitFields, so the order of the
 * visits is the byte layout and the two directions cannot drift apart. Fields follow each other
 * without gaps, copied as they lie in memory.
 */
#include "Base/Types/CorvishLogContext.h"

#include <algorithm>
#include <bit>
#include <cstring>

#include "Base/Types/Fwd.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Base::NimbCommon::Shared {

namespace {

// Numbers are copied with memcpy and never swapped, so the machine's own byte order is what gets
// sent.
static_assert(std::endian::native == std::endian::little, "The server reads the lowest byte first.");

// ToString names providers in this order, and one that is absent here would be left out of its
// text.
constexpr IdentityProviderType providers[] = {
    IdentityProviderType::None,  IdentityProviderType::Guest,    IdentityProviderType::Google,
    IdentityProviderType::Apple, IdentityProviderType::Facebook, IdentityProviderType::Email,
};

// What cannot be written in ASCII becomes a question mark.
std::string AsciiText(std::string_view text) {
    std::string ascii;
    // Works on UTF-16 units, so a character that needs two of them, such as an emoji, becomes two
    // question marks.
    for (const char16_t unit : ToUtf16(text)) ascii += unit < 128 ? static_cast<char>(unit) : '?';
    return ascii;
}

// Copies at most Size - 1 bytes, which leaves the last one zero: a serial tag of ten letters keeps
// seven in its field of eight.
template <std::size_t Size>
void Fill(std::array<char, Size>& field, std::string_view text) {
    // Clears the whole field first, or the end of a longer earlier text would remain behind a
    // shorter one.
    field.fill('\0');
    std::ranges::copy(text.substr(0, Size - 1), field.begin());
}

// Visits the fields in the order of their bytes.
template <class Context, class Visitor>
void VisitAppContext(Context& context, Visitor&& visit) {
    // Four amounts of 8 bytes, three numbers of 4, two flags, one more number of 4, texts of 51,
    // 31, 8 and 11 bytes and a last flag make the 152 of AppContext::Size.
    visit(context.CurrentCoin);
    visit(context.CurrentCrystal);
    visit(context.CurrentGreenEssence);
    visit(context.CurrentMultiPlayToken);
    visit(context.HomeLevel);
    visit(context.VeskMasterLevel);
    visit(context.CreatorGrade);
    visit(context.IsMembershipSubscription);
    visit(context.IsVeskPass);
    visit(context.VeskPassKey);
    visit(context.SeasonKey);
    visit(context.Nickname);
    visit(context.SerialTag);
    visit(context.ResourceKey);
    visit(context.IsProvided);
}

template <class Context, class Visitor>
void VisitFields(Context& context, Visitor&& visit) {
    visit(context.AppVersion);
    visit(context.AppBuildNumber);
    visit(context.LocaleOnGame);
    visit(context.CountryCode);
    visit(context.OSType);
    visit(context.OSVersion);
    visit(context.TimeZone);
    visit(context.Platform);
    visit(context.FgsId);
    visit(context.AnonymousId);
    visit(context.RequestId);
    // Goes in field by field, because the struct in memory may have padding that the byte layout
    // lacks.
    VisitAppContext(context.AppContext, visit);
}

}

void AppContext::SetTexts(std::string_view seasonKey, std::string_view nickname, std::string_view serialTag,
                          std::string_view resourceKey) {
    Fill(SeasonKey, AsciiText(seasonKey));
    // Skips AsciiText, so a nickname keeps its other scripts. The limit counts bytes: ten Korean
    // letters of three UTF-8 bytes fill all 30.
    Fill(Nickname, nickname);
    Fill(SerialTag, AsciiText(serialTag));
    Fill(ResourceKey, AsciiText(resourceKey));
}

std::vector<std::uint8_t> CorvishLogContext::ToBytes() const {
    // The copying below checks no bounds, so Size must equal the sum of all visited fields.
    std::vector<std::uint8_t> bytes(Size);
    std::uint8_t* next = bytes.data();
    VisitFields(*this, [&next](const auto& field) {
        std::memcpy(next, &field, sizeof field);
        next += sizeof field;
    });
    return bytes;
}

CorvishLogContext CorvishLogContext::FromBytes(std::span<const std::uint8_t> bytes) {
    // One check up front covers all reads below. Surplus bytes are ignored.
    if (bytes.size() < Size) throw ArgumentOutOfRangeException("bytes");
    CorvishLogContext context;
    const std::uint8_t* next = bytes.data();
    VisitFields(context, [&next](auto& field) {
        // A bool may only hold 0 or 1, so the byte is compared instead of copied, and any other
        // number counts as true.
        if constexpr (std::is_same_v<decltype(field), bool&>) {
            field = *next != 0;
        } else {
            std::memcpy(&field, next, sizeof field);
        }
        next += sizeof field;
    });
    return context;
}

std::string CorvishLogContextUtils::ToLogString(ClientOS value) {
    switch (value) {
        case ClientOS::Undefined: return "undefined";
        case ClientOS::Android: return "android";
        case ClientOS::iOS: return "ios";
        case ClientOS::Editor: return "editor";
    }
    // Reached only by a number cast to ClientOS that has no enumerator.
    throw ArgumentOutOfRangeException("value");
}

std::string CorvishLogContextUtils::ToString(IdentityProviderType value) {
    std::vector<std::string> names;
    for (const IdentityProviderType provider : providers) {
        // None is a bit of its own and appears only when set; the value 0 contains no provider and
        // gives an empty text.
        if (Contains(value, provider)) names.push_back(EnumName(provider));
    }
    return Join(", ", names);
}

std::string CorvishLogContextUtils::ToStringLower(IdentityProviderType value) { return ToLower(ToString(value)); }

}
