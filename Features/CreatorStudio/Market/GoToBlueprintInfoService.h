/*
 * Declares the service that leads from a blueprint to the screen that shows it. It keeps no state
 * of its own, and each call decides afresh from the maker, the force flag and the user record.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Openers/Blueprints.h"

namespace Nimb::Game {

class GoToBlueprintInfoService : public Object, public IGoToBlueprintInfoService {
public:
    using Interfaces = Types<IGoToBlueprintInfoService>;
    GoToBlueprintInfoService(const UserRecord& user, Framework::Alert& alert, CreatorStudioBridgePanelOpener& studio,
                             PublishedBlueprintManagementPanelOpener& ownBlueprints,
                             IBlueprintMarketPanelOpener& markets)
        : _user(user), _alert(alert), _studio(studio), _ownBlueprints(ownBlueprints), _markets(markets) {}

    // The player's own ones are in his studio.
    Task<> GoAsync(const UserInfoRecord& maker, BlueprintGuid blueprintGuid, bool forceOpenMarket) override;

private:
    // Expects that the grade has been checked, as it opens the studio without asking again.
    Task<> GoToStudioAsync(BlueprintGuid blueprintGuid);

    // Held by reference, so a grade gained later counts at the next call.
    const UserRecord& _user;
    Framework::Alert& _alert;
    CreatorStudioBridgePanelOpener& _studio;
    PublishedBlueprintManagementPanelOpener& _ownBlueprints;
    IBlueprintMarketPanelOpener& _markets;
};

}
