/*
 * Moves the player straight to another village or back home behind an animation. GoAsync first
 * looks up the cell and the island, then gives the animation service a function that clears the
 * screens, runs the caller's action, moves between worlds and starts the village mode. A failed
 * lookup thus ends the visit before the animation begins.
 */
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

void RunIfGiven(const ImmediatelyVillageVisitService::Action& action) {
    if (action) action();
}

}

void ImmediatelyVillageVisitService::Reset(ResetUI resetUI) {
    if (resetUI == ResetUI::No) return;
    _popupStack.CloseAll();
    _panelStack.RemoveAllImmediateWithoutPersistentPanel();
}

Task<> ImmediatelyVillageVisitService::GoAsync(Mid mid, WorldId worldId, Action onFaded, ResetUI resetUI) {
    // Here onFaded becomes the action that runs before the move home.
    if (mid == _user.Mid) co_return co_await GoHomeAsync(onFaded, resetUI);
    const auto cell = co_await _worldQueryApi.GetOwnCellIdAsync(mid);
    // Whoever could be visited a moment ago may have left for good.
    if (cell->cellid().empty()) {
        _alert.Pop(SocialTextKeys::AlertCannotVisitVillage);
        throw OperationCancelledException();
    }
    const CellId cellId = CellIdParser::Parse(cell->cellid());
    const CellAddress address{worldId, cellId.IslandId, cellId.CellCoord};
    const VillageGuid village(cell->villageid());
    // Fetched before the animation starts, because GoToVillageAsync needs the title.
    const auto island = co_await _worldQueryApi.GetWorldIslandAsync(address.IslandAddress());
    const IslandTitle title(island->island().title());
    co_await _villageMoveAnimationService.PlayEnterAsync([=, this] {
        Reset(resetUI);
        RunIfGiven(onFaded);
        // The mode start is handed over as a function, so the move decides when it runs.
        return _worldMoveService.GoToVillageAsync(address, title, [=, this] {
            return _villageRoamingStartService.StartAsync_SomeoneVillage(village, true, true);
        });
    });
}

Task<> ImmediatelyVillageVisitService::GoHomeAsync(Action onFadedEnterBefore, ResetUI resetUI,
                                                   Action onFadedEnterAfter) {
    return _villageMoveAnimationService.PlayExitAsync([=, this]() -> Task<> {
        Reset(resetUI);
        RunIfGiven(onFadedEnterBefore);
        co_await _worldMoveService.GoHomeAsync();
        // Skipped when the move throws.
        RunIfGiven(onFadedEnterAfter);
    });
}

Task<bool> ImmediatelyVillageVisitService::CheckAndGoAsync(Mid mid, WorldId worldId, Action onFaded, ResetUI resetUI) {
    const Network::IsVisitableVillageApiResult result = co_await _socialApi.IsVisitableVillageAsync(mid);
    // Failed is asked first, so the response is read only after a successful request.
    if (result.Failed() || !result.TryGetResponse()->isvisitable()) {
        _alert.Pop(SocialTextKeys::AlertCannotVisitVillage);
        co_return false;
    }
    // Errors from the visit itself pass through to the caller; false is kept for a refusal or a
    // failed request.
    co_await GoAsync(mid, worldId, onFaded, resetUI);
    co_return true;
}

}
