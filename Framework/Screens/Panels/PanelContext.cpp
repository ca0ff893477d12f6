/*
 * Brings back or drops the popups hidden with a panel. The token is taken out first, so each is
 * used at most once.
 */
#include "Framework/Screens/Panels/PanelContext.h"

namespace Nimb::Framework {

void PanelContext::RestorePopups() {
    const auto token = std::exchange(StashedPopupToken, std::nullopt);
    if (PopupStack && token) PopupStack->Restore(*token);
}

void PanelContext::DiscardPopups() {
    const auto token = std::exchange(StashedPopupToken, std::nullopt);
    if (PopupStack && token) PopupStack->Discard(*token);
}

}
