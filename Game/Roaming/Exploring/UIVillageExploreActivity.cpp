/*
 * Handles input on the explore screen: a tap on a village's cell enters that village, and the back
 * key leads to the player's own. OnStart registers both handlers with this object as their key,
 * and OnDestroy takes them out by the same key. Visit turns the tapped cell into an island
 * coordinate and a full address before it starts the move.
 */
#include "Game/Roaming/Exploring/UIVillageExploreActivity.h"

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Game/Hud/TopLeftGroupManager.h"
#include "Game/Travel/VillageRoamingTransition.h"
#include "Model/Records/Wire/Villages.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/IIslandAddressProvider.h"
#include "Network/World/IIslandMap.h"
#include "World/Streaming/Explore/CellTapEventInvoker.h"
#include "World/Taps/TapEventMasks.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Game {

void UIVillageExploreActivity::OnStart() {
    _backKeyHandler->Push(*this, [this] { _roaming->EnterMyVillageToSignatureBuildingAsync(); });
    _cellTaps->Add(*this, 0, [this](const FCell2& cell) { return Visit(cell); });
}

void UIVillageExploreActivity::OnDestroy() {
    // Both handlers capture this object, so neither may stay registered once it is gone.
    if (_cellTaps) _cellTaps->Remove(*this);
    if (_backKeyHandler) _backKeyHandler->Erase(*this);
}

bool UIVillageExploreActivity::Visit(const FCell2& cell) {
    const GCell2 coord = _coords->ToGeo(cell);
    // False leaves a tap on a cell without a village unhandled.
    if (!_islandMap->IsVillage(coord)) return false;
    const IslandAddress island = _island->Address();
    // The tap gives only the cell, and the world and island ids come from the current island. The
    // move is not awaited, so true means started, not arrived.
    _roaming->EnterAsync({island.WorldId, island.IslandId, coord}, CenterOf(coord));
    return true;
}

CMeter2 UIVillageExploreActivity::CenterOf(const GCell2& cell) const {
    // The middle of a cell mostly lies under clouds.
    const auto* summary = _cells->TryGetCached(cell, Network::ICellSimpleRepo::Age::Any);
    return summary && summary->Village ? GetCenterMeter(*summary->Village) : CellShape::CellRect.Center();
}

void UIVillageExploreActivity::Describe(ComponentRecord<UIVillageExploreActivity>& record) {
    using Self = UIVillageExploreActivity;
    record.Injects<&Self::_roaming, &Self::_cellTaps, &Self::_cells, &Self::_coords, &Self::_island, &Self::_islandMap,
                   &Self::_backKeyHandler>();
}

namespace {
// Neither taps nor moves are for the flat ground below the globe, where other cells lie.
const RegisterScreen<UIVillageExploreActivity, CellTapEventInvoker, TapEventIgnoreBehaviour,
                     VillageRoamingTransitionDisableBehaviour, TopLeftGroupHideBehaviour>
    registeredExploreActivity("VillageExploreActivity");
}

}
