#include "Game/Hud/Opening.h"

#include "Engine/DefaultScreens/ScreenBuilder.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupOpener.h"

namespace Nimb::Game {

void AlertNotYetImplemented(Container& container) {
    if (auto* alert = container.TryResolve<Alert>()) alert->Pop_NotYetImplemented();
}

bool ScreenExists(const std::string& address) { return ScreenEntry::Find(address) || HasScreenFile(address); }

void OpenScreen(const std::string& address, const Optional<PanelOpener>& panels, const Optional<PopupOpener>& popups,
                const Optional<Alert>& alert) {
    if (!ScreenExists(address)) {
        if (alert) alert->Pop_NotYetImplemented();
    } else if (KindOfAddress(address) == ScreenKind::Panel) {
        if (panels) panels->PushAsync(address);
    } else if (popups) {
        popups->OpenAsync(address);
    }
}

}
