#pragma once

#include <optional>

#include "Base/Types/PipoKeys.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// What the buttons along the edges and the main menu open.
namespace Nimb::Game {

struct IBlueprintMarketPanelOpener {
    virtual ~IBlueprintMarketPanelOpener() = default;
    // What this player sells.
    virtual Task<> OpenAsync(const UserInfoRecord& owner) = 0;
};

struct IMypoCustomizePopupOpener {
    virtual ~IMypoCustomizePopupOpener() = default;
    virtual Task<> OpenAsync(std::optional<CostumeItemKey> focusedItem) = 0;
};

struct IInventoryPopupOpener {
    virtual ~IInventoryPopupOpener() = default;
    virtual void Open() = 0;
};

struct ISettingsPopupOpener {
    virtual ~ISettingsPopupOpener() = default;
    // On its first tab.
    virtual Task<> OpenAsync() = 0;
};

// Shows the beginning of the game once more.
struct IGuideReplay {
    virtual ~IGuideReplay() = default;
    // Ends when the player is home again.
    virtual Task<> RunAsync() = 0;
};

// What is new among the Pipos that the player has met.
struct IPipoCollectionBookService {
    virtual ~IPipoCollectionBookService() = default;
    // Something can be collected.
    virtual bool CheckPanelGreenDot() const = 0;
    virtual bool CheckPanelNewDot() const = 0;
};

struct IAccountAchievementDotService {
    virtual ~IAccountAchievementDotService() = default;
    // As of the last time that it looked.
    virtual bool CachedGreenDot() const = 0;
};

}
