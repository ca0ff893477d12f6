#pragma once

#include <span>
#include <vector>

#include "Base/Types/Flags.h"
#include "Base/Types/SharedRecords.h"

// What the client tells the server of itself with each request. Both know the place of every byte, so nothing here may
// move or grow.
namespace Nimb::Base::NimbCommon::Shared {

enum class ClientOS : std::uint8_t { Undefined, Android, iOS, Editor };
enum class GameLanguage : std::uint8_t { Undefined, En, Ko, Ja, ZhHans, ZhHant, Es, Fr, De, Ru, Th, Pt };
// By what an account can be logged in to. They add up.
enum class IdentityProviderType : std::uint16_t {
    None = 1,
    Guest = 2,
    Google = 4,
    Apple = 8,
    Facebook = 16,
    Email = 32
};

}

namespace Nimb::Base {

template <>
inline constexpr bool IsFlags<NimbCommon::Shared::IdentityProviderType> = true;

}

namespace Nimb::Base::NimbCommon::Shared {

// How the player stands. A text that is too long is cut, also within a character.
struct AppContext {
    static constexpr std::size_t SEASON_KEY_LEN = 50;
    static constexpr std::size_t NICKNAME_LEN = 30;
    static constexpr std::size_t SERIAL_TAG_LEN = 7;
    static constexpr std::size_t RESOURCE_KEY_LEN = 10;
    static constexpr std::size_t Size = 152;

    std::int64_t CurrentCoin = 0, CurrentCrystal = 0, CurrentGreenEssence = 0, CurrentMultiPlayToken = 0;
    std::int32_t HomeLevel = 0, VeskMasterLevel = 0, CreatorGrade = 0;
    bool IsMembershipSubscription = false, IsVeskPass = false;
    std::int32_t VeskPassKey = 0;
    // Each ends with a zero.
    std::array<char, SEASON_KEY_LEN + 1> SeasonKey{};
    std::array<char, NICKNAME_LEN + 1> Nickname{};
    std::array<char, SERIAL_TAG_LEN + 1> SerialTag{};
    std::array<char, RESOURCE_KEY_LEN + 1> ResourceKey{};
    // False until somebody has looked.
    bool IsProvided = false;

    static AppContext Empty() { return {}; }
    void SetTexts(std::string_view seasonKey, std::string_view nickname, std::string_view serialTag,
                  std::string_view resourceKey);
    bool operator==(const AppContext&) const = default;
};

struct CorvishLogContext {
    static constexpr std::size_t Size = 280;

    Version AppVersion;
    std::uint16_t AppBuildNumber = 0;
    GameLanguage LocaleOnGame = GameLanguage::Undefined;
    Shared::CountryCode CountryCode;
    ClientOS OSType = ClientOS::Undefined;
    Version OSVersion;
    // As the TimeZoneProvider numbers them.
    std::uint32_t TimeZone = 0;
    IdentityProviderType Platform{};
    UUID FgsId, AnonymousId, RequestId;
    Shared::AppContext AppContext;

    std::vector<std::uint8_t> ToBytes() const;
    // Throws an ArgumentOutOfRangeException for too few bytes.
    static CorvishLogContext FromBytes(std::span<const std::uint8_t> bytes);
    bool operator==(const CorvishLogContext&) const = default;
};

namespace CorvishLogContextUtils {

// Throws an ArgumentOutOfRangeException for a system that is none of them.
std::string ToLogString(ClientOS value);
// "Google, Email"
std::string ToString(IdentityProviderType value);
std::string ToStringLower(IdentityProviderType value);
constexpr bool Contains(IdentityProviderType value, IdentityProviderType mask) { return (value & mask) == mask; }

}

}
