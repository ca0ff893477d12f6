/*
 * Takes the player up to the explore mode and back down to a village. Both ways hand the
 * transitioner a step that starts the new mode, and leave the moment to it. The way down first
 * pans the camera over the cell and raises its event once the transition is over; calls made
 * during such a trip share its task.
 */
#include "Game/Roaming/Exploring/WorldEnterFlows.h"

#include <algorithm>

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Engine/Tasks/Await.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Roaming/Exploring/VillageExploreTransitioner.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Camera/Tweens/CameraArmTweens.h"

namespace Nimb::Game {

Task<> ExploreWorldEnterFlow::EnterAsync() {
    // The player is there already, or on the way somewhere.
    if (!_gameModes.HasActivity() || _gameModes.CurrentGameModeKey() == GameModeKeys::VillageExplore) return {};
    return _transitioner.EnterAsync([this]() -> Task<> {
        co_await _gameModes.StartAsync(_gameModes.CreateEnvironment(GameModeKeys::VillageExplore));
        // The step ends a frame after the mode has started, so whoever waits for it goes on with
        // that frame behind him.
        co_await NextFrame();
    });
}

Task<> RoamingWorldEnterFlow::FocusCellCoordAsync(GCell2 cell) {
    constexpr float farAway = 4 * CellShape::WidthInUnit, longestDuration = 0.4f;
    ICameraArmTweener& tweener = _camera.Get();
    const XZ target(_coords.ToFloating(cell).Center().ToMeter());
    const float distance = (tweener.GetCameraState().RootPosition - target).ToUnit2().Length();
    // The time grows with the distance up to four cell widths: one width takes 0.1, two take 0.2,
    // and from four on it stays at 0.4.
    return CameraArmTweenerUtils::TweenAsync(tweener, target, std::min(distance / farAway, 1.0f) * longestDuration);
}

Task<> RoamingWorldEnterFlow::EnterAsync(CellAddress cellAddress, CMeter2 signatureCenter) {
    // The second tap on a button that leads home lands on the globe.
    if (_way.IsCompleted()) _way = TravelAsync(cellAddress, signatureCenter);
    return _way;
}

Task<> RoamingWorldEnterFlow::TravelAsync(CellAddress cellAddress, CMeter2 signatureCenter) {
    co_await FocusCellCoordAsync(cellAddress.Coord);
    const bool isOwn = cellAddress == _ownVillage.CellAddress();
    // Copies the address and the choice, since this step can outlast the wait for it.
    const auto startMode = [=, this] {
        return isOwn ? _modes.StartAsync_MyVillage(false) : _modes.StartAsync_UnknownVillage(cellAddress.Coord, false);
    };
    co_await _transitioner.ExitAsync(cellAddress, signatureCenter, startMode);
    _events.AfterEnterExploreToRoaming();
}

Task<> RoamingWorldEnterFlow::EnterMyVillageToSignatureBuildingAsync() {
    // Without a signature building the middle of the cell serves as the goal.
    const auto signature = _ownVillage.SegmentRecordSet.Signature();
    return EnterAsync(_ownVillage.CellAddress(), signature ? signature->LocalCenter() : CellShape::CellRect.Center());
}

}
