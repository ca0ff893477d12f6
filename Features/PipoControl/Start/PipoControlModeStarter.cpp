/*
 * Starts a walk through a village as a game mode of its own. StartHere takes the village on the
 * screen and a pose near the camera, while the overload with a cell address fetches the village
 * from the server first. Both lead to the StartAsync that takes a village, which creates an
 * environment, fills its container and only then starts it. The mode that is current at that
 * moment decides whether the walk counts as one at home or as a visit, and so where its exit
 * leads.
 */
#include "Features/PipoControl/Start/PipoControlModeStarter.h"

#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Engine/Core/Log.h"
#include "Features/PipoControl/Start/PipoControlModeInputFactory.h"
#include "Features/PipoControl/Start/PipoStartPositionCalculator.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/IAlert.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Hud/TabBar/HudButtons.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Roaming/ExitHandlers.h"
#include "Game/Roaming/Plugins/VillagePlugins.h"
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"
#include "Game/Travel/VillagePlaceCandidatePointCalculator.h"
#include "Model/Records/RecordCollection.h"
#include "Network/World/CellApi.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

PipoControlModeInputModel PipoControlModeStarter::CreateInputs(const std::shared_ptr<VillageRecord>& village,
                                                               const UserInfoRecord& owner, XZ startPosition,
                                                               float startRotation) const {
    using enum VillagePlaceCandidateType;
    // Points into the player's own record, and is null when no costume is set there.
    const PipoCostumeAppearance* costume = _mypo.PipoCostumeAppearance ? &*_mypo.PipoCostumeAppearance : nullptr;
    // The order of the two sets matters: the first holds the fixed taxi stops, the second the
    // candidates that are thinned out.
    return _inputFactory.CreateInputModel(
        village, owner, startPosition.X0Z(), Quaternion::Euler(0, startRotation, 0),
        _appearances.ToPipoAppearance(costume),
        _places.Calculate(SignatureBuildingTopPoint | SpacePortTopRightPoint, *village),
        _places.Calculate(SiteTileCenter | SegmentAreaEdge | SideWalkCenter, *village));
}

Task<> PipoControlModeStarter::StartAsync(std::shared_ptr<VillageRecord> village, UserInfoRecord owner,
                                          XZ startPosition, float startRotation,
                                          std::shared_ptr<PublishedBlueprintRecordSet> blueprints) {
    // Read before the new mode starts, as it picks the exit handler, the key of the new mode and
    // the extra bindings of a visit.
    const bool isAtHome = _gameModeManager.CurrentGameModeKey() == GameModeKeys::MyVillage;
    auto& roaming = _container.Resolve<IVillageRoamingStartService>();
    std::shared_ptr<IGameModeExitHandler> exitHandler;
    if (isAtHome) {
        exitHandler = std::make_shared<StartMyVillageGameModeExitHandler>(roaming);
    } else {
        const StartSomeoneVillageGameModeExitHandler::Ways ways{
            roaming, _container.Resolve<ImmediatelyVillageVisitService>(), _gameModeManager};
        exitHandler = std::make_shared<StartSomeoneVillageGameModeExitHandler>(ways, village->Guid());
    }
    const auto environment = _gameModeManager.CreateEnvironment(
        isAtHome ? GameModeKeys::PipoControlMyVillage : GameModeKeys::PipoControlSomeoneVillage, exitHandler);
    // The bindings go into the container of the new environment, and must be there before it
    // starts, so that the mode can resolve them.
    Container& services = environment->DiContainer();
    if (!isAtHome) {
        services.BindValue(owner);
        // Blueprints may be null and are then not bound, though the visit below still carries the
        // null.
        if (blueprints) services.BindSingle(blueprints);
        services.BindInterfacesSingle<GameModePlugIn_PipoControlSomeoneVillage>().WithArguments(
            VillageVisit{.User = owner, .Village = village, .Blueprints = blueprints});
    }
    services.BindSingle(village);
    services.BindValue(CreateInputs(village, owner, startPosition, startRotation));
    services.BindValue(_inputFactory.CreateOption());
    co_await _gameModeManager.StartAsync(environment);
}

Task<> PipoControlModeStarter::StartAsync(CellAddress cellAddress, XZ startPosition, float startRotation) {
    // The arguments are captured by value, so the task does not depend on the parameters of this
    // call.
    return _flow.Run([=, this] { return StartInCellAsync(cellAddress, startPosition, startRotation); });
}

Task<> PipoControlModeStarter::StartInCellAsync(CellAddress cellAddress, XZ startPosition, float startRotation) {
    // Both scopes belong to the coroutine. They last through the request and the start of the
    // mode, and end on every way out, an exception included.
    const LoadingFlagScope loading(_container.Resolve<ILoadingFlag>());
    const GlobalUIActiveStackCollectionAllInactiveScope hidden(_container.Resolve<GlobalUIActiveStackCollection>(),
                                                               *this);
    std::shared_ptr<VillageRecord> village;
    try {
        const auto detail =
            co_await _container.Resolve<Network::ICellApi>().GetVillageDetailAsync(cellAddress.CellId());
        village = std::make_shared<VillageRecord>(*detail, cellAddress.WorldId);
    } catch (...) {
        // A failure is logged and goes no further. The village stays null, which leads to the
        // alert below.
        Log::Exception(std::current_exception());
    }
    // The request may outlast this object, so this comes before its members are used again.
    if (!IsAlive()) throw OperationCancelledException();
    if (!village) {
        _container.Resolve<IAlert>().Pop(ErrorTextKeys::AlertServerRequestFailed);
        co_return;
    }
    const UserInfoRecord player = _container.Resolve<Model::RecordCollection>().ToUserInfoRecord();
    co_await StartAsync(village, player, startPosition, startRotation, nullptr);
}

void PipoControlModeStarter::StartHere() {
    const auto& visit = _container.Resolve<ISomeoneVillageVisitInfoProvider>();
    const bool isAtHome = _gameModeManager.CurrentGameModeKey() == GameModeKeys::MyVillage;
    // The player's own record lasts as long as the game.
    const std::shared_ptr<VillageRecord> village =
        isAtHome ? std::shared_ptr<VillageRecord>(std::shared_ptr<void>(), &_container.Resolve<VillageRecord>())
                 : visit.VillageRecord();
    // Null only when a visit has no village. The pointer to the player's own record owns nothing
    // and never deletes it, yet it still tests as true because it keeps the address.
    if (!village) return;
    const UserInfoRecord owner =
        isAtHome ? _container.Resolve<Model::RecordCollection>().ToUserInfoRecord() : *visit.User();
    const PipoStartPose pose = _container.Resolve<IPipoStartPositionCalculator>().CalcStartPositionAndRotation(
        IPipoStartPositionCalculator::StartingPositionType::CameraPosition, *village);
    // Only the turn about the upright axis is kept, in degrees, as StartAsync builds its rotation
    // from that alone.
    const float heading = pose.Rotation.EulerAngles().y;
    const auto& blueprints = visit.PublishedBlueprintRecords();
    // The capture copies the blueprints pointer too, although it is a reference here, so the
    // records stay alive if the visit lets go of them.
    _flow.Run([=, this] { return StartAsync(village, owner, XZ(pose.Position), heading, blueprints); });
}

}
