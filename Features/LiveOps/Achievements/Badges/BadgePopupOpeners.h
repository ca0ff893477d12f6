/*
 * Declares the openers for the badge popups, one for paging through a list of badges and one for a
 * single won badge. Both implement an interface for their callers and share the same popup system.
 */
#pragma once

#include <vector>

#include "Engine/Injection/TypeKey.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Game/Openers/Details.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class BadgeDetailPopupOpener : public Object, public IBadgeDetailPopupOpener {
public:
    using Interfaces = Types<IBadgeDetailPopupOpener>;

    explicit BadgeDetailPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    /* Takes the list by value, so the caller's vector need not survive the wait for the popup. */
    Task<> OpenAsync(std::vector<BadgeKey> badges, int selectedIndex) override;

private:
    Framework::PopupOpener& _popupOpener;
};

class BadgeRewardPopupOpener : public Object, public IBadgeRewardPopupOpener {
public:
    using Interfaces = Types<IBadgeRewardPopupOpener>;

    explicit BadgeRewardPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    Task<> ShowAsync(BadgeKey badge) override;

private:
    /* Not owned: it has to outlive this opener, including any opening under way. */
    Framework::PopupOpener& _popupOpener;
};

}
