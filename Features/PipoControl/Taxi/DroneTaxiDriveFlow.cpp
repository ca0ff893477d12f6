/*
 * Carries out one taxi ride from call to payment. StartAsync lets OneFlow run RideAsync, which
 * covers the screen, plans a route in village cells and then either teleports the player, when
 * there is no path, or shows the flight with a progress panel. Both ways come back with the screen
 * still covered, so the last steps are shared: uncover, pay and, after a teleport, tell him.
 * Clean-up hangs on local objects, so the order in which they are declared matters.
 */
#include "Features/PipoControl/Taxi/DroneTaxiDriveFlow.h"

#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Maps/MapPlaces.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Features/PipoControl/Taxi/DroneTaxiDriveLongTake.h"
#include "Features/PipoControl/Taxi/DroneTaxiDriveSettings.h"
#include "Features/PipoControl/Taxi/DroneTaxiFare.h"
#include "Features/PipoControl/Taxi/DroneTaxiFlight.h"
#include "Features/PipoControl/Taxi/UIDroneTaxiDriveProgressPanel.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/Scenes/SceneTransitioner.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

namespace {

const RegisterPipoControlPart registeredDroneTaxi("DroneTaxi", [](Container& container) {
    container.BindSingle(*AssetCatalog::Instance().Load<DroneTaxiDriveSettings>("DroneTaxiDriveSettings"));
    container.BindSingle<DroneTaxiRoutePlanner>();
    container.BindSingle<DroneTaxiDriveFlow>();
});

}

// Goes when the ride ends, however that is.
class DroneTaxiDriveFlow::ScreenCover {
public:
    ScreenCover() = default;
    ~ScreenCover() {
        if (_isClosed) OpenAsync();
    }
    ScreenCover(const ScreenCover&) = delete;
    ScreenCover& operator=(const ScreenCover&) = delete;

    Task<> CloseAsync() {
        // Set before the animation has run, so that a ride that breaks off while the screen is
        // still closing opens it again too.
        _isClosed = true;
        return SceneTransitioner::Instance().PlayForwardAsync(1);
    }
    Task<> OpenAsync() {
        _isClosed = false;
        return SceneTransitioner::Instance().PlayBackwardAsync(1);
    }

private:
    bool _isClosed = false;
};

Task<> DroneTaxiDriveFlow::StartAsync(XZ goal, bool isFree) {
    return _flow.Run([=, this] { return RideAsync(goal, isFree); });
}

Task<> DroneTaxiDriveFlow::RideAsync(XZ goal, bool isFree) {
    const Subscription flow = _interruptionLock.BeginFlowScope(*this);
    ScreenCover cover;
    co_await cover.CloseAsync();
    // Read only once the screen is closed, so the route begins where he is then and not where he
    // called the taxi.
    const DroneTaxiRoute route = _planner.Plan(ToCell(XZ(_character.GetTransform()->Position())), ToCell(goal));
    // Whatever holds him lets him go.
    _character.GetCharacterController()->BlockForceExit();
    if (route.Path.empty()) {
        // Only outline cells of tall buildings have a height. A goal on the edge of one that is 20
        // high puts him at 20, any other goal at DroneHeight, 12 by default.
        const auto height = route.HeightInfos.find(ToCell(goal));
        const bool isHigh = height != route.HeightInfos.end();
        Teleport(goal.XYZ(isHigh ? height->second : static_cast<float>(_settings.DroneHeight)));
    } else {
        co_await OpenPanelAndPlayLongTakeAsync(cover, route);
    }
    const Task<> arrival = cover.OpenAsync();
    // He may end his walk, and this with it, before he has seen where he is.
    const Task<> payment = isFree ? Task<>() : _fare.PayDroneTaxiAsync(arrival);
    co_await arrival;
    if (route.Path.empty()) _alert.Pop(CitytourTextKeys::TeleportDroneTaxi);
    co_await payment;
}

CMeter2 DroneTaxiDriveFlow::ToCell(const XZ& place) const {
    // Cells count from the corner of the village and lose their fraction: 105.7 with the corner at
    // 100 gives cell 5.
    const Vector2 local = place.ToUnit2() - MapPlaces::CellMin(_inputs, _coords);
    return {static_cast<int>(local.x), static_cast<int>(local.y)};
}

void DroneTaxiDriveFlow::Teleport(Vector3 place) {
    _panelStack.RemoveAllImmediateWithoutPersistentPanel();
    PipoCharacterController& pipo = *_character.GetCharacterController();
    pipo.ForcePosition(place, pipo.GetTransform().Rotation());
}

Task<> DroneTaxiDriveFlow::OpenPanelAndPlayLongTakeAsync(ScreenCover& cover, DroneTaxiRoute route) {
    auto& assets = AssetCatalog::Instance();
    const bool isTour = _container.Resolve<ICurrentGameMode>().CurrentGameModeKey() == GameModeKeys::CityTour;
    const auto* panelOriginal = co_await assets.LoadAsync<SceneObject>(isTour ? "UIDroneTaxiDriveProgressPanel_CityTour"
                                                                              : "UIDroneTaxiDriveProgressPanel");
    const auto* original = co_await assets.LoadAsync<SceneObject>("LongTake_DroneTaxi");
    _panelStack.RemoveAllImmediateWithoutPersistentPanel();
    // The map gives the camera back at the end of the frame.
    co_await NextFrame();

    SceneObject& panel = _panelStack.PushByInstantiate(*panelOriginal, _container);
    // Holds handles, since the panel or the stack may be gone by then. Declared before the flight,
    // so the panel goes only after the player has been set down.
    const Subscription closed([panel = Handle(&panel), stack = Handle(&_panelStack)] {
        if (panel && stack) stack->RemoveImmediate(*panel);
    });
    auto& progress = *panel.GetComponent<UIDroneTaxiDriveProgressPanel>();
    const DroneTaxiFlight flight(MakeLongTake(*original, progress), *_character.GetCharacterController());
    flight.TakeOff(route, _settings, _cameraSystem);
    co_await cover.OpenAsync();
    co_await WhenAny({progress.WaitForClickSkip(), flight.WaitForEndAsync()});
    co_await cover.CloseAsync();
    // After a skip the taxi is still on its way, and the flight's destructor sets him down where
    // the seat is. This brings it to the end first, behind the closed screen.
    flight.Arrive();
}

DroneTaxiDriveLongTake& DroneTaxiDriveFlow::MakeLongTake(const SceneObject& original,
                                                         UIDroneTaxiDriveProgressPanel& progress) const {
    SceneObject& taxi = Templates::Instantiate(original, &_container.Resolve<Transform>("WorldRoot"), _container);
    // Puts the root at the corner that ToCell subtracts, so path cells can serve as local
    // positions of the taxi.
    taxi.GetTransform().SetLocalPosition(XZ(MapPlaces::CellMin(_inputs, _coords)).X0Z());
    auto& longTake = *taxi.GetComponent<DroneTaxiDriveLongTake>();
    // Hooked up before TakeOff sets the path, because a path without length reports its full ratio
    // right there.
    longTake.PathMoveBehaviour->AddChangeRatioAction([bar = Handle(&progress)](float ratio) {
        if (bar) bar->SetProgressTween(ratio);
    });
    return longTake;
}

}
