#pragma once

#include <functional>
#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// What the buttons along the edges and the main menu open.
namespace Nimb::Game {

struct IBlueprintMarketPanelOpener {
    virtual ~IBlueprintMarketPanelOpener() = default;
    // What this player sells, at that blueprint if there is one.
    virtual Task<> OpenAsync(const UserInfoRecord& owner, std::optional<BlueprintGuid> focus) = 0;
};

struct IMypoCustomizePopupOpener {
    virtual ~IMypoCustomizePopupOpener() = default;
    virtual Task<> OpenAsync(std::optional<CostumeItemKey> focusedItem) = 0;
    // Ends when the looks that the player has left with are saved.
    virtual Task<> WaitForSaveAsync() = 0;
};

struct IInventoryPopupOpener {
    virtual ~IInventoryPopupOpener() = default;
    virtual void Open() = 0;
};

enum class SettingPopupTabType { Game, Language, Notice, Info };

struct ISettingsPopupOpener {
    virtual ~ISettingsPopupOpener() = default;
    // On its first tab.
    virtual Task<> OpenAsync() = 0;
    virtual Task<> OpenAsync(SettingPopupTabType tab) = 0;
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
    // Called when that changes.
    virtual Subscription Subscribe(std::function<void()> changed) = 0;
};

// Who made the game.
struct ICreditsPanelOpener {
    virtual ~ICreditsPanelOpener() = default;
    virtual Task<> OpenAsync() = 0;
};

// Asks the store for what was paid and never arrived.
struct IPurchaseRestorer {
    virtual ~IPurchaseRestorer() = default;
    virtual Task<> RestoreAsync() = 0;
};

}
