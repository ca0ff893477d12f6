#pragma once

#include <cstdint>
#include <optional>

#include "Base/Types/PlayerKeys.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Model {

// The mode that the game is in, for those who must not know how modes are switched. Empty between two modes.
struct ICurrentGameMode {
    virtual ~ICurrentGameMode() = default;
    virtual std::optional<GameModeKey> CurrentGameModeKey() const = 0;
    virtual std::optional<CameraConfigKey> CurrentCameraConfigKey() const = 0;
};

// What waits for a quiet moment to be shown. A lower value comes first.
enum class InterruptionType : std::uint8_t {
    NewPublishedBlueprint,
    VeskMasterLevelUp,
    DeepLink,
    Announcement,
    PurchaseRestored,
    CashShopAdvertisement,
    TimeDealDetailPopup,
    AchievementBoardPopup,
    TriggerBehaviourDialogue,
    QuestProceed,
    OneShot,
};

}
