/*
 * Starts the placing of a building that was picked in the catalog, and deletes blueprints. Both
 * ways of placing wrap their call to the mode starter in a StartMode function and pass it to
 * StartAsync, which first brings the player home if he is elsewhere.
 * Internal_StartPlaceNewBuildingAsync then ends the current mode, runs the function, and falls
 * back to roaming if it fails.
 */
#include "Features/BuildingCatalog/BuildingCatalogServant.h"

#include "Base/Types/BuildingType.h"
#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/StoreApis.h"

namespace Nimb::Game {

// Returns nothing, so the caller cannot wait for the mode or catch its errors; the creator
// challenge hands its task back instead.
void BuildingCatalogServant::StartPlaceNewBuildingAsync(BuildingKey buildingKey,
                                                        std::shared_ptr<BlueprintItemRecord> blueprintItemRecord) {
    // A blueprint counts for attractions alone. For any other key the mode starts with null,
    // whatever record came along.
    if (!BuildingKeyUtils::IsAttraction(buildingKey)) blueprintItemRecord = nullptr;
    _start.Run([&] {
        // Key and record are captured by value, as the function may run long after this call, when
        // the player has answered and travelled home.
        return StartAsync([buildingKey, blueprintItemRecord](IPlaceNewBuildingModeStarter& starter) {
            return starter.StartAsync(buildingKey, blueprintItemRecord);
        });
    });
}

Task<> BuildingCatalogServant::StartPlaceCreatorChallengeAsync(BuildingKey buildingKey) {
    return _start.Run([&] {
        return StartAsync([buildingKey](IPlaceNewBuildingModeStarter& starter) {
            return starter.StartCreatorChallengeAsync(buildingKey);
        });
    });
}

Task<> BuildingCatalogServant::StartAsync(StartMode startMode) {
    if (_services.GameModeManager.CurrentGameModeKey() == GameModeKeys::MyVillage) {
        co_return co_await Internal_StartPlaceNewBuildingAsync(std::move(startMode));
    }
    // A refusal ends the flow quietly: no mode changes and no error is raised.
    if (!co_await AskGoHomeAsync()) co_return;
    // The callback takes its own copy of startMode, since it is run by the visit service and not
    // by this coroutine.
    co_await _services.ImmediatelyVillageVisitService.GoHomeAsync(
        {}, ResetUI::No, [=, this] { Internal_StartPlaceNewBuildingAsync(startMode); });
}

Task<bool> BuildingCatalogServant::AskGoHomeAsync() const {
    return _services.CommonPopupOpener.Open(BuildingCatalogTextKeys::AskGoHomeToBuildTitle)
        .ShowDescription(BuildingCatalogTextKeys::AskGoHomeToBuildDesc)
        .ShowActionButtonWithClose(TermTextKeys::Yes, TermTextKeys::No)
        .WaitAsync();
}

Task<> BuildingCatalogServant::Internal_StartPlaceNewBuildingAsync(StartMode startMode) {
    const Framework::InputIgnoreFlagScope input(_services.InputIgnoreFlag, *this);
    const GlobalUIActiveStackCollectionAllInactiveScope hud(_services.GlobalUIActiveStackCollection, *this);
    // From here until startMode succeeds there is no mode, which is why a failure needs the
    // fallback below.
    _services.GameModeManager.ForceExitCurrentGameMode();
    std::exception_ptr error;
    try {
        // Awaited inside the try, so that errors raised while the mode starts are caught too.
        // Success leaves here, and the lines after the handlers run after a failure alone.
        co_return co_await startMode(*_services.PlaceNewBuildingModeStarter);
    } catch (const OperationCancelledException&) {
        // Another mode was faster.
        throw;
    } catch (...) {
        // C++ allows no co_await within a handler, so the error is kept and roaming starts after
        // it.
        error = std::current_exception();
    }
    // Otherwise the player would be left without any mode.
    co_await _services.VillageRoamingStartService.StartAsync_MyVillage(false);
    // The caller still learns of the first error, once roaming has started.
    std::rethrow_exception(error);
}

Task<> BuildingCatalogServant::DeleteBlueprintItem(BlueprintItemGuid blueprintItemGuid) {
    co_await CommitAsync(_services.Transactor, _services.InventoryApi.DeleteBlueprintItemAsync(blueprintItemGuid));
}

}
