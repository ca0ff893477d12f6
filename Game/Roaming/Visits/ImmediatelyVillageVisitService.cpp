#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Protocol/Services/WorldService.pb.h"
#include "World/Streaming/GlobalStreamerState.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

namespace {

void RunIfGiven(const ImmediatelyVillageVisitService::Action& action) {
    if (action) action();
}

}

Task<IslandTitle> ImmediatelyVillageVisitService::GetIslandTitleAsync(CellAddress cellAddress) {
    const auto island = co_await _worldQueryApi.GetWorldIslandAsync(cellAddress.IslandAddress());
    co_return IslandTitle(island->island().title());
}

void ImmediatelyVillageVisitService::Reset(ResetUI resetUI) {
    if (resetUI == ResetUI::No) return;
    _popupStack.CloseAll();
    _panelStack.RemoveAllImmediateWithoutPersistentPanel();
}

Task<> ImmediatelyVillageVisitService::InternalEnterRoamingMode(CellAddress cellAddress, IslandTitle islandTitle,
                                                                GameModeStarter gameModeStarter) {
    // One may begin while another is still on its way.
    if (_moves++ == 0) _transitionSystemActiveFlag.SetDisable(*this);
    _streamerState.SetExplicitOnly();
    // However the move ends: without the streamer no village would ever appear again.
    const Subscription normal([this] {
        if (!IsAlive() || --_moves > 0) return;
        _streamerState.SetNormal();
        _transitionSystemActiveFlag.UnsetDisable(*this);
    });
    const bool isThere = !_isBetweenWorlds && _worldMoveService.IsAmongVillages();
    if (isThere && _islandAddressProvider.Address().Equals(cellAddress)) {
        co_await gameModeStarter();
    } else {
        _isBetweenWorlds = true;
        co_await IfAlive(*this, _worldMoveService.SetEnvironmentWithShutDownWorldAsync());
        co_await _worldMoveService.CompleteWithStartGameModeAsync(cellAddress, islandTitle, gameModeStarter,
                                                                  WorldType::Roaming);
        _isBetweenWorlds = false;
    }
    // Only then the camera is there, so that it does not seem to cross a border.
    co_await NextFrame();
}

Task<> ImmediatelyVillageVisitService::GoAsync(Mid mid, WorldId worldId, Action onFaded, ResetUI resetUI) {
    if (mid == _user.Mid) co_return co_await GoHomeAsync(onFaded);
    const auto cell = co_await _worldQueryApi.GetOwnCellIdAsync(mid);
    const CellId cellId = CellIdParser::Parse(cell->cellid());
    const CellAddress address{worldId, cellId.IslandId, cellId.CellCoord};
    const VillageGuid village(cell->villageid());
    const IslandTitle title = co_await GetIslandTitleAsync(address);
    co_await _villageMoveAnimationService.PlayEnterAsync([=, this] {
        Reset(resetUI);
        RunIfGiven(onFaded);
        return EnterVisitAsync(address, title, village);
    });
}

Task<> ImmediatelyVillageVisitService::EnterVisitAsync(CellAddress cellAddress, IslandTitle islandTitle,
                                                       VillageGuid village) {
    std::exception_ptr error;
    try {
        co_return co_await InternalEnterRoamingMode(cellAddress, islandTitle, [=, this] {
            return _villageRoamingStartService.StartAsync_SomeoneVillage(village, true, true);
        });
    } catch (...) {
        error = std::current_exception();
    }
    // The own village cannot take its place where the world is another one, or none.
    if (IsAlive() && _isBetweenWorlds) {
        co_await EnterHomeAsync(co_await GetIslandTitleAsync(_villageRecord.CellAddress()), {});
    }
    std::rethrow_exception(error);
}

Task<> ImmediatelyVillageVisitService::GoHomeAsync(Action onFadedEnterBefore, ResetUI resetUI,
                                                   Action onFadedEnterAfter) {
    const IslandTitle title = co_await GetIslandTitleAsync(_villageRecord.CellAddress());
    co_await _villageMoveAnimationService.PlayExitAsync([=, this] {
        Reset(resetUI);
        RunIfGiven(onFadedEnterBefore);
        return EnterHomeAsync(title, onFadedEnterAfter);
    });
}

Task<> ImmediatelyVillageVisitService::EnterHomeAsync(IslandTitle islandTitle, Action onEntered) {
    co_await InternalEnterRoamingMode(_villageRecord.CellAddress(), islandTitle,
                                      [this] { return _villageRoamingStartService.StartAsync_MyVillage(true); });
    RunIfGiven(onEntered);
}

Task<bool> ImmediatelyVillageVisitService::CheckAndGoAsync(Mid mid, WorldId worldId, Action onFaded, ResetUI resetUI) {
    const Network::IsVisitableVillageApiResult result = co_await _socialApi.IsVisitableVillageAsync(mid);
    if (result.Failed() || !result.TryGetResponse()->isvisitable()) {
        _alert.Pop(SocialTextKeys::AlertCannotVisitVillage);
        co_return false;
    }
    co_await GoAsync(mid, worldId, onFaded, resetUI);
    co_return true;
}

}
