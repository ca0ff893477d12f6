/*
 * Chooses where a blueprint is shown. The market serves other makers' blueprints and forced calls,
 * the studio serves the player's own, and a player without a creator grade gets an alert instead.
 */
#include "Features/CreatorStudio/Market/GoToBlueprintInfoService.h"

#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Features/CreatorStudio/Published/PublishedBlueprintManagementPanelOpener.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Openers/Screens.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

Task<> GoToBlueprintInfoService::GoAsync(const UserInfoRecord& maker, BlueprintGuid blueprintGuid,
                                         bool forceOpenMarket) {
    // A forced call goes to the market even for the player's own blueprint, and then his grade
    // does not matter.
    if (forceOpenMarket || maker.Mid() != _user.Mid) return _markets.OpenAsync(maker, blueprintGuid);
    if (_user.Creator.Grade != CreatorGrade::None) return GoToStudioAsync(blueprintGuid);
    _alert.Pop(CreatorStudioTextKeys::AlertRegisterFirst);
    return {};
}

Task<> GoToBlueprintInfoService::GoToStudioAsync(BlueprintGuid blueprintGuid) {
    // The list of own blueprints is opened only once the studio has finished opening.
    co_await _studio.OpenAsync();
    co_await _ownBlueprints.OpenAsync(blueprintGuid);
}

}
