/*
 * Keeps one CorvishLogContext about device, account and player, and serializes it to bytes for
 * requests. The constructor fills it and subscribes to the events that change the login, the
 * country or the player's state; language, time zone and FgsId are read again on each Get. After a
 * change, UpdateCache must run, because Get and GetCacheString use the serialized copy, while
 * GetContextString reads the context itself. The helpers replace input that is too short, unknown
 * or out of range with neutral values, so that a context can still be built.
 */
#include "Game/Analytics/Context/CorvishLogContextManager.h"

#include <fmt/format.h>

#include <regex>

#include "Base/Types/TimeZoneProvider.h"
#include "CorvishSDK/Account/CorvishEventBus.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/Device.h"

namespace Nimb::Game {

using namespace NimbCommon::Shared;

namespace {

// An id shorter than the 36 characters of a written UUID becomes 36 spaces, so UUID still gets a
// text of full length. With 35 characters nothing of the id is kept.
UUID ToUUID(const std::string& id) {
    constexpr std::size_t length = 36;
    return UUID(Utf16Length(id) < length ? std::string(length, ' ') : id);
}

CountryCode CreateCountryCode() {
    const std::string code = CorvishSDK::GameLanguageManager::CountryCode();
    return CountryCode(Utf16Length(code) < 2 ? "  " : code);
}

// Converts by number, so both enums must give a language the same value. A number that the shared
// enum does not declare becomes Undefined.
NimbCommon::Shared::GameLanguage ToGameLanguage(CorvishSDK::GameLanguage language) {
    const auto known = static_cast<NimbCommon::Shared::GameLanguage>(language);
    return IsDeclared(known) ? known : NimbCommon::Shared::GameLanguage::Undefined;
}

IdentityProviderType CreateIdentityProviderType() {
    using enum IdentityProviderType;
    if (!CorvishSDK::LoginData::IsLoggedIn()) return None;
    const CorvishSDK::LinkStatus& link = CorvishSDK::LoginData::LinkStatus();
    if (link.guest) return Guest;
    // Email is set for whoever is logged in and no guest, and the linked providers are added as
    // flags: Google and Apple linked gives Email, Google and Apple together.
    IdentityProviderType providers = Email;
    if (link.google) providers |= Google;
    if (link.apple) providers |= Apple;
    if (link.facebook) providers |= Facebook;
    return providers;
}

std::uint32_t ToCustomTimeZoneCode(const std::string& name) {
    // An empty name is answered here, so it does not reach the converter and its fallback.
    return name.empty() ? 0 : TimeZoneProvider::ConvertStringToCustomTimeZoneCode(name);
}

// Parts that are missing are zero.
Version CreateVersion(const std::string& text) {
    std::vector<std::string> parts = Split(text, '.');
    parts.resize(3, "0");
    return Version::Parse(Join(".", parts));
}

Version AppVersion() {
    try {
        return CreateVersion(Device::ApplicationVersion());
    } catch (const Exception&) {
        // The constructor calls this, so a version that cannot be read is logged and replaced by a
        // default one instead of ending the construction.
        Log::Exception(std::current_exception());
        return {};
    }
}

std::uint16_t BuildNumber() {
    const auto number = ParseInt(CorvishSDK::NativeDeviceInfo::GetBuildNumber());
    // The field has 16 bits. 65535 still fits, while 70000 would wrap around in the cast and is
    // told as 0, like text that is no number.
    return number && *number >= 0 && *number <= 0xFFFF ? static_cast<std::uint16_t>(*number) : 0;
}

std::optional<Version> TryCreateVersionForRegex(const std::string& text) {
    // The longest form goes first, since the last pattern would also match the start of "8.1.2"
    // and lose the rest. "8.1" fails the first pattern, fits the second and becomes 8.1.0. If a
    // match cannot be parsed, the next pattern gets its turn.
    for (const char* pattern : {R"((\d+)\.(\d+)\.(\d+))", R"((\d+)\.(\d+))", R"((\d+))"}) {
        std::smatch match;
        if (!std::regex_search(text, match, std::regex(pattern))) continue;
        try {
            return CreateVersion(match.str());
        } catch (const Exception&) {
            Log::Exception(std::current_exception());
        }
    }
    return std::nullopt;
}

Version CreateOSVersion() {
    NativeObject& system = Native::Class("android.os.Build$VERSION");
    return ParseOSVersion(system.Get<std::string>("RELEASE"), Device::OperatingSystem(), system.Get<int>("SDK_INT"));
}

void AnswerForUnknownTimeZones() {
    using namespace TimeZoneProvider;
    // A converter that is already set, such as the one from RegisterTimeZoneFallbacks, is left
    // alone. In the other order, that function wraps these two, so unknown zones are reported
    // either way.
    if (Fallback_CustomTimeZoneCodeToStringConverter) return;
    Fallback_CustomTimeZoneCodeToStringConverter = [](std::uint16_t) { return std::string(); };
    Fallback_StringToCustomTimeZoneCodeConverter = [](std::string_view) { return std::uint16_t{0}; };
}

}

Version ParseOSVersion(const std::string& release, const std::string& description, int sdkVersion) {
    if (const auto version = TryCreateVersionForRegex(release)) return *version;
    // The long description holds other numbers as well.
    std::string rest = Replace(description, "-" + std::to_string(sdkVersion), "");
    rest = std::regex_replace(rest, std::regex(R"(\(.+\))"), "");
    if (const auto version = TryCreateVersionForRegex(rest)) return *version;
    Log::Exception(std::make_exception_ptr(Exception("OSVersion Regex에 실패했습니다. " + description)));
    return {};
}

CorvishLogContextManager::CorvishLogContextManager() {
    namespace EventBus = CorvishSDK::CorvishEventBus;
    // Must come before UpdateLangAndTimeZoneIfNeed, which may already meet an unknown zone.
    AnswerForUnknownTimeZones();
    _context.AppVersion = AppVersion();
    _context.AppBuildNumber = BuildNumber();
    _context.CountryCode = CreateCountryCode();
    _context.OSType = ClientOS::Android;
    _context.OSVersion = CreateOSVersion();
    _context.Platform = CreateIdentityProviderType();
    _context.AnonymousId = ToUUID(CorvishSDK::AnonymousId::ToString());
    _context.RequestId = ToUUID("");
    UpdateLangAndTimeZoneIfNeed();
    UpdateCache();

    _subscriptions += EventBus::OnChangedLoginStatus().Subscribe([this] {
        _context.Platform = CreateIdentityProviderType();
        UpdateCache();
    });
    _subscriptions += EventBus::OnChangedFetchMetadata().Subscribe([this] {
        _context.CountryCode = CreateCountryCode();
        UpdateCache();
    });
    _subscriptions += EventBus::OnChangedAppContext().Subscribe([this](const AppContext& appContext) {
        _context.AppContext = appContext;
        UpdateCache();
    });
}

void CorvishLogContextManager::UpdateLangAndTimeZoneIfNeed() {
    _context.LocaleOnGame = ToGameLanguage(CorvishSDK::GameLanguageManager::CurrentLanguage());
    // The name is converted again only when it differs from the last one, which spares the lookup
    // on most requests.
    if (std::string zone = CorvishSDK::NativeDeviceInfo::GetCurrentTimeZoneInIANA(); zone != _lastTimeZone) {
        _context.TimeZone = ToCustomTimeZoneCode(zone);
        _lastTimeZone = std::move(zone);
    }
    _context.FgsId = ToUUID(CorvishSDK::Breadcrumb::FgsId());
}

std::vector<std::uint8_t> CorvishLogContextManager::Get(const Guid& requestId, bool setRequestId) {
    UpdateLangAndTimeZoneIfNeed();
    // Without setRequestId, the context keeps the id from an earlier call, or the blank one from
    // the constructor.
    if (setRequestId) _context.RequestId = UUID(requestId.ToString());
    UpdateCache();
    return _cache;
}

// Reads the bytes back instead of printing _context, so it shows what the serialized form really
// holds.
std::string CorvishLogContextManager::GetCacheString() const { return ToString(CorvishLogContext::FromBytes(_cache)); }

std::string CorvishLogContextManager::ToString(const CorvishLogContext& context) {
    const CountryCode& country = context.CountryCode;
    return fmt::format(
        "\nAppVersion: {} // AppBuildNumber: {}\nOSType: {} // OSVersion: {}\nPlatforms: {}\n"
        "CountryCode: {},{} => {}\nTimeZone: {} => [{}]\nLocaleOnGame: {}\nFsgId: {}\nAnonymousId: {}\n",
        context.AppVersion.ToString(), context.AppBuildNumber, EnumName(context.OSType), context.OSVersion.ToString(),
        CorvishLogContextUtils::ToString(context.Platform), country.First, country.Second, country.ToString(),
        context.TimeZone, TimeZoneProvider::ConvertCustomTimeZoneCodeToString(context.TimeZone),
        EnumName(context.LocaleOnGame), context.FgsId.ToString(), context.AnonymousId.ToString());
}

}
