#pragma once

#include "Base/Types/StrongType.h"

// Play maps are games that players make and play together.
namespace Nimb::Base {

// clang-format off
struct ConstantKey : IntLike<ConstantKey> { using IntLike::IntLike; };
struct GlobalVariableKey : IntLike<GlobalVariableKey> { using IntLike::IntLike; };
struct PlayEventKey : IntLike<PlayEventKey> { using IntLike::IntLike; };
struct PlayInstanceKey : IntLike<PlayInstanceKey> { using IntLike::IntLike; };
struct PlayInstanceRuntimeKey : IntAmount<PlayInstanceRuntimeKey> { using IntAmount::IntAmount; };
struct PlayMapBgmKey : StringLike<PlayMapBgmKey> { using StringLike::StringLike; };
struct PlayMapGuid : GuidLike<PlayMapGuid> { using GuidLike::GuidLike; };
struct PlayMapPresetKey : StringLike<PlayMapPresetKey> { using StringLike::StringLike; };
struct PlayPropAppearanceKey : IntLike<PlayPropAppearanceKey> { using IntLike::IntLike; };
struct PlayRoomGuid : GuidLike<PlayRoomGuid> { using GuidLike::GuidLike; };
struct PlayRuleCategoryKey : StringLike<PlayRuleCategoryKey> { using StringLike::StringLike; };
// A group and a name joined by "/".
struct PlaySettingKey : StringLike<PlaySettingKey> { using StringLike::StringLike; };
// A template from which instances are placed.
struct PlayStockKey : IntLike<PlayStockKey> { using IntLike::IntLike; };
struct PlayerScoreKey : IntLike<PlayerScoreKey> { using IntLike::IntLike; };
// clang-format on

namespace PlaySettingKeys {

inline const PlaySettingKey PlayerCount{"General/PlayerCount"};

}

}
