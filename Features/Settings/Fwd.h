#pragma once

#include "Game/Accounts/Fwd.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Framework {
class Alert;
class SimpleFSMController;
class SoundPlayer;
class UIElementTabButtonGroup;
}

// What the player chooses for himself: how the game looks and sounds, its language, its notices and his account.
namespace Nimb::Game {

class CommonPopupOpener;
class CustomQualitySettings;
class InterruptionLock;
class LoginManagerBridge;
class NotificationConsents;
class QuitGameAccountFlow;
class SettingsPopupOpener;
class UISettingPopup;
struct ICreditsPanelOpener;
struct IPurchaseRestorer;

}
