/*
 * Turns a tour into a running game mode: it loads boxes and blueprints, creates the mode with its
 * exit handler, fills the mode's container and starts it. The order of the bindings counts,
 * because CreateFinds takes used points out of the tour's taxi candidates and CreateInputs then
 * hands on what is left. Everything is bound before the mode starts.
 */
#include "Features/CityTour/Ways/CityTourModeStarter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Time/ClockUtils.h"
#include "Base/Types/KeySets.h"
#include "Data/Structures/VillageFiles.h"
#include "Features/CityTour/Finds/CityTourApiProcessor.h"
#include "Features/CityTour/Finds/CityTourBoxCatalog.h"
#include "Features/CityTour/Finds/CityTourModeEventBus.h"
#include "Features/CityTour/Ways/CityTourModeExitHandler.h"
#include "Features/CityTour/Ways/GameModePlugIn_CityTour.h"
#include "Features/PipoControl/Start/PipoControlModeInputFactory.h"
#include "Features/PipoControl/Start/PipoStartPositionCalculator.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Modes/GameModeManager.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

namespace {

// Erasing a point that is not in the set does nothing, so taken may hold points from other sets.
void Remove(CityTourCandidates::Points& points, const std::vector<CMeter2>& taken) {
    for (const CMeter2& point : taken) points.erase(point);
}

}

// The tour is taken by value because CreateFinds changes its candidates. The caller's tour stays
// as it was.
Task<> CityTourModeStarter::StartAsync(Tour tour) const {
    // One object goes both to the exit handler and into the mode's container. What is written to
    // it during the mode is what the handler reads on the way home.
    const auto found = std::make_shared<CityTourTotalRewardContainer>();
    const std::shared_ptr<CityTourBoxCatalog> boxes = co_await LoadBoxesAsync();
    const auto blueprints = co_await _services.Blueprints.GetAsync(tour.Record->OwnerUserInfoRecord.Mid());
    // Created only after both loads have ended, so a load that throws leaves no mode behind.
    const auto mode = _services.Modes.CreateEnvironment(GameModeKeys::CityTour,
                                                        _services.Scene.Instantiate<CityTourModeExitHandler>(found));
    Container& services = mode->DiContainer();
    // Taxis wait where nothing of this stands.
    services.BindValue(CreateFinds(tour));
    services.BindValue(CreateInputs(tour));
    services.BindSingle(found);
    services.BindSingle(boxes);
    Bind(services, tour, blueprints);
    co_await _services.Modes.StartAsync(mode);
}

// Boxes choose first, Pipos from what remains, taxis last. Say Box holds A and B, Pipo holds B and
// C, DroneTaxi holds A, B and C. If one box takes B, Pipo is left with C. If a Pipo then takes C,
// the taxis keep only A.
CityTourModeInputModel CityTourModeStarter::CreateFinds(Tour& tour) const {
    CityTourCandidates& places = tour.Candidates;
    CityTourModeInputModel finds{
        tour.Record, CityTourPlaces::CreateCityTourBoxRewardModels(*tour.Record, places.Box), {}};
    std::vector<CMeter2> taken;
    for (const CityTourBoxRewardModel& box : finds.Boxes) taken.push_back(box.Position);
    Remove(places.Pipo, taken);
    Remove(places.DroneTaxi, taken);
    finds.InteractionPipo = CityTourPlaces::CreateCityTourPipoModel(
        *tour.Record, _services.Layouts[tour.Village->LayoutName()], tour.Village->SiteGroupUnlockRecord, places.Pipo,
        _services.Settings.TalkOnlyPipo);
    Remove(places.DroneTaxi, finds.InteractionPipo.Positions);
    // The position of the perk Pipo is kept apart from Positions, so it needs its own removal.
    // Without this a taxi could wait on the same point.
    if (const auto& pipo = finds.InteractionPipo.PerkPipoPosition) places.DroneTaxi.erase(*pipo);
    return finds;
}

PipoControlModeInputModel CityTourModeStarter::CreateInputs(const Tour& tour) const {
    const PipoStartPose pose = _services.StartPositions.CalcStartPositionAndRotation(
        IPipoStartPositionCalculator::StartingPositionType::Airport, *tour.Village);
    // The costume may be missing, in which case a null pointer is passed on.
    const auto& costume = _services.Mypo.PipoCostumeAppearance;
    return _services.Inputs.CreateInputModel(tour.Village, tour.Record->OwnerUserInfoRecord, pose.Position,
                                             pose.Rotation,
                                             _services.Appearances.ToPipoAppearance(costume ? &*costume : nullptr),
                                             tour.Candidates.FixedDroneTaxi, tour.Candidates.DroneTaxi);
}

Task<std::shared_ptr<CityTourBoxCatalog>> CityTourModeStarter::LoadBoxesAsync() const {
    // Null when the table has no design for the present time. A default design then takes its
    // place, so the tour can start all the same.
    const CityTourBoxDesignInfo* design = _services.BoxDesigns.GetCurrentInfo(ClockUtils::Now(_services.Clock));
    // The film of a box may outlast the tour.
    const std::shared_ptr<CityTourBoxCatalog> boxes =
        MakeOwned<CityTourBoxCatalog>(design ? *design : CityTourBoxDesignInfo());
    // Awaited before the mode is created, so the tour does not begin with the boxes still loading.
    co_await boxes->PreloadAllAsync();
    co_return boxes;
}

// The record, village and blueprints are bound as shared pointers, so the mode can keep them after
// the tour passed in here is gone.
void CityTourModeStarter::Bind(Container& mode, const Tour& tour,
                               std::shared_ptr<PublishedBlueprintRecordSet> blueprints) const {
    const UserInfoRecord& host = tour.Record->OwnerUserInfoRecord;
    mode.BindSingle(blueprints);
    mode.BindValue(_services.Inputs.CreateOption());
    mode.BindSingle(tour.Record);
    mode.BindSingle(tour.Village);
    mode.BindValue(host);
    mode.BindInterfacesSingle<GameModePlugIn_CityTour>().WithArguments(
        VillageVisit{.User = host, .Village = tour.Village, .Blueprints = blueprints});
    mode.BindInterfacesSingle<GameModePlugin_PipoControl>().WithArguments(tour.Village);
    mode.BindInterfacesSingle<GameModePlugin_BlockRemovingFromCachePublishedBlueprintRepo>().WithArguments(host.Mid());
    mode.BindInterfacesSingle<GameModePlugin_AroundCells>().WithArguments(
        _services.Coords.ToFloating(tour.Village->CellCoord()));
    // Nothing else in the starter reads Entry or Run. They are carried along for this plug-in.
    mode.BindInterfacesSingle<GameModePlugIn_CityTourLog>().WithArguments(tour.Entry, tour.Run);
    mode.BindSingle<CityTourModeEventBus>();
    // Exactly one of the two processors is bound, by its interfaces, so users of those interfaces
    // need not ask which kind of tour this is.
    if (tour.RequestedStartTour == Kind::Requested) {
        mode.BindInterfacesSingle<CityTourApiProcessor>();
    } else {
        mode.BindInterfacesSingle<EmptyCityTourApiProcessor>();
    }
}

}
