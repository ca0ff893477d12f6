#pragma once

#include <optional>
#include <string_view>

#include "Base/Types/StrongType.h"

// The player, the mails and what the client remembers, shows and reports.
namespace Nimb::Base {

// A player's id, given by the server.
struct Mid : StringLike<Mid> {
    using StringLike::StringLike;
    static std::optional<Mid> Parse(std::string_view text);
};

// Stands behind the name, so that two players may share one.
struct SerialTag : IntLike<SerialTag> {
    using IntLike::IntLike;
    static const SerialTag Default;
    static SerialTag Random();
};
inline constexpr SerialTag SerialTag::Default{0};

// Names a counter of the player's deeds.
struct AccumulatedPropertyKey : StringLike<AccumulatedPropertyKey> {
    using StringLike::StringLike;
    explicit AccumulatedPropertyKey(PlayEventType type);
};

// clang-format off
struct AccumulatedPropertySubKey : StringLike<AccumulatedPropertySubKey> { using StringLike::StringLike; };
struct CameraConfigKey : StringLike<CameraConfigKey> { using StringLike::StringLike; };
struct ContentsGuideKey : StringLike<ContentsGuideKey> { using StringLike::StringLike; };
struct FunnelLogKey : StringLike<FunnelLogKey> { using StringLike::StringLike; };
struct GameModeKey : StringLike<GameModeKey> { using StringLike::StringLike; };
struct MailGuid : StringLike<MailGuid> { using StringLike::StringLike; };
struct MailPresetKey : IntLike<MailPresetKey> { using IntLike::IntLike; };
struct MailReservedKey : StringLike<MailReservedKey> { using StringLike::StringLike; };
struct SocialLogTypeKey : StringLike<SocialLogTypeKey> { using StringLike::StringLike; };
struct TextKey : StringLike<TextKey> { using StringLike::StringLike; };
struct TriggerBehaviourKey : StringLike<TriggerBehaviourKey> { using StringLike::StringLike; };
// clang-format on

}
