#pragma once

namespace Nimb::Base {

// What the device tells the player about while the game does not run.
enum class LocalPushNotificationType {
    Error,
    Push_HomeLevelUp,
    Push_VillageLike,
    Push_CityRatingVote,
    Push_BlueprintLike,
};

}
