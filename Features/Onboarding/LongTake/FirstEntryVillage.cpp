/*
 * Keeps one village standing in the roaming world for the first steps of a new player. Build loads
 * the village data and spawns ground and houses, and the subscription it returns undoes all of
 * this through TearDown. In between, EnterAsync starts the walking mode, while other modes join
 * through Bind and change single buildings through FindSite and Finish. They all share _data,
 * which Build sets and TearDown clears, so Cell and whatever relies on it work only between the
 * two.
 */
#include "Features/Onboarding/LongTake/FirstEntryVillage.h"

#include <algorithm>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/Onboarding/LongTake/FirstEntryModeController.h"
#include "Features/VillageLife/NpcVillage/NPCVillagePipoControlModeStarter.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Roaming/Plugins/WorldPlugins.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/RecordCollection.h"
#include "World/Buildings/SegmentRespawnService.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Core/WorldEntities.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Streaming/GlobalStreamerState.h"
#include "World/Streaming/VillageFactory.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

Subscription FirstEntryVillage::Build(std::shared_ptr<IGameModeExitHandler> exitHandler) {
    _data = _starter.Load(_settings.FirstEntryNPCVillageFileName);
    _exitHandler = std::move(exitHandler);
    // Made before the world is touched, so that an exception in one of the steps below still leads
    // to TearDown. The handle keeps a late release from reaching a village that is already gone.
    Subscription standing([self = Handle(this)] {
        if (self) self->TearDown();
    });
    _world.Streamers.SetExplicitOnly();
    _world.Transitions.SetDisable(*this);
    _world.Worlds.SetRoamingActive(true);
    _world.Ground.Create(Cell(), TerrainType::Village, TerrainConnectedDirs::All);
    _world.Villages.Create(Cell(), *_data, IVillageFactory::Vehicles::Driving, IVillageFactory::SegmentData::Hidden);
    return standing;
}

void FirstEntryVillage::TearDown() {
    // The mode goes first, while _data and the entities it runs among still exist. The rest undoes
    // Build, and _data is cleared last because Cell reads it to find what to destroy.
    if (_gameModeManager.CurrentGameModeKey()) _gameModeManager.ForceExitCurrentGameMode();
    DestroyAllEntities(*_world.Roaming, Cell());
    _world.Worlds.SetRoamingActive(false);
    _world.Transitions.UnsetDisable(*this);
    _world.Streamers.SetNormal();
    _exitHandler = nullptr;
    _data = nullptr;
}

FCell2 FirstEntryVillage::Cell() const { return _world.Coords.ToFloating(_data->VillageRecord.CellCoord()); }

// Needs a standing village, since both the cell and the exit handler come from Build. The mode's
// container must already know a GameModeExit, which is resolved here and not bound.
void FirstEntryVillage::Bind(Container& mode) const {
    mode.BindInterfacesSingle<GameModePlugin_AroundCells>().WithArguments(Cell());
    mode.Resolve<GameModeExit>().LeadTo(_exitHandler);
}

Task<FirstEntryModeController*> FirstEntryVillage::EnterAsync() {
    const auto& costume = _records.MypoRecord.PipoCostumeAppearance;
    const SceneObject* activity = co_await _starter.StartAsync(
        {GameModeKeys::FirstEntry, _data, _appearances.ToPipoAppearance(costume ? &*costume : nullptr), nullptr},
        [this](Container& mode) { Bind(mode); });
    auto* controller = activity->GetComponent<FirstEntryModeController>();
    // The controller may call this after the village is gone or torn down, hence the test of both
    // the handle and _data. The place is written into the same _data that the next EnterAsync
    // hands to the starter.
    controller->OnLeave = [self = Handle(this)](const Transform& player) {
        if (self && self->_data) self->RememberPlace(player);
    };
    co_return controller;
}

Task<> FirstEntryVillage::WaitForHousesAsync() const {
    constexpr int few = 2;
    constexpr double patience = 10;
    const Framework::LoadingFlagScope loading(_world.Loading);
    // Running out of time is no error: the wait just ends. With RealNow at 100, it ends at the
    // third combined segment or once the clock passes 110, and the loading flag is held until
    // then.
    const double end = Time::RealNow() + patience;
    co_await WaitUntil([this, end] { return _world.Houses.CountCombinedSegments() > few || Time::RealNow() > end; });
}

void FirstEntryVillage::RememberPlace(const Transform& player) {
    // Stored relative to the lowest corner of the cell, not to the world. With that corner at x =
    // 64, a player at x = 70 is remembered at 6.
    _data->StartPosition.Position = player.Position() - Cell().Min().ToUnit3F();
    _data->StartPosition.SetRotation(player.Rotation());
}

// Returns the first match when several sites share the key. Without a built village the list is
// empty, so this throws as well.
std::shared_ptr<Model::SegmentRecord> FirstEntryVillage::FindSite(const BuildingKey& building) const {
    // Others like it may stand already.
    const Model::SegmentList sites =
        _data ? _data->VillageRecord.SegmentRecordSet.SelectUnderConstruction() : Model::SegmentList();
    const auto found = std::ranges::find(sites, building, [](const auto& site) { return site->BuildingKey; });
    if (found == sites.end()) {
        throw InvalidOperationException("The first village lacks a building site: " + building.ToString());
    }
    return *found;
}

void FirstEntryVillage::Finish(const std::shared_ptr<Model::SegmentRecord>& building) const {
    // Level and state are set before the respawn, which is handed this same record. Needs a
    // standing village for the cell.
    building->Level = Level::One;
    building->State = Model::SegmentState::Running;
    _world.Buildings.RespawnSegment(_data->VillageRecord.CellCoord(), building, nullptr);
}

}
