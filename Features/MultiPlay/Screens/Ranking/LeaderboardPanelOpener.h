/*
 * Offers the opening of the leaderboard panel behind ILeaderboardPanelOpener, so callers need not
 * know the panel's class.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/MultiPlay/Room/Leaderboard/ILeaderboardPanelOpener.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class LeaderboardPanelOpener : public Object, public ILeaderboardPanelOpener {
public:
    using Interfaces = Types<ILeaderboardPanelOpener>;
    LeaderboardPanelOpener(Framework::PanelOpener& panelOpener, Container& container)
        : _panelOpener(panelOpener), _diContainer(container) {}

    Task<> OpenAsync(LeaderboardView view) override;

private:
    /* Both are references, so what they name must live as long as this object is used. */
    Framework::PanelOpener& _panelOpener;
    Container& _diContainer;
};

}
