/*
 * Brings a player into a play room, as a guest of a server's room or as the host of a test. Both
 * ways gather their differences in an Entry and then share PlayAsync, which covers the screen and
 * travels, and EnterAsync, which builds the mode and starts the network game. Bindings have to be
 * in the mode's container before the mode starts. The exit handler is made first and opened last,
 * so a wish to leave during the arrival waits until the player stands. Failures travel up as
 * exceptions, and the guest's way gives back connection and seat.
 */
#include "Features/MultiPlay/Mode/Start/MultiPlayModeStarter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Mode/Exit/MultiPlayModeExitHandler.h"
#include "Features/MultiPlay/Mode/Start/GameModePlugIn_MultiPlay.h"
#include "Features/MultiPlay/Props/PlayMapDownloader.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkCreator.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Start/PipoControlModeInputFactory.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/MultiPlayApi.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart playing("MultiPlay.Mode", [](Container& container) {
    container.BindInterfacesAndSelfSingle<MultiPlayModeStarter>();
});

// A room that hangs must not keep the screen covered.
constexpr double longestArrival = 20;
// Whoever falls does so before everybody's eyes.
constexpr double longestFall = 2;

// Waits in two stages with separate limits. Not getting in at all is an error, but falling for too
// long is not: the second wait simply ends. Someone who appears after 18 seconds still has 2 more
// to land.
Task<> WaitUntilHeStandsAsync(Container& room) {
    const auto& game = room.Resolve<MultiPlayManager>();
    const auto& connection = room.Resolve<IPlayRoom>();
    const auto& pipo = room.Resolve<PipoCharacterProvider>();
    const auto isThere = [&] { return game.FindMultiPlayPipoController(game.OwnMid()) != nullptr; };
    // Without a character controller there is nothing to wait for, so that counts as standing.
    const auto stands = [&] { return !pipo.GetCharacterController() || pipo.GetCharacterController()->IsGrounded(); };
    const double start = Time::RealNow();
    co_await WaitUntil(
        [&] { return isThere() || !connection.IsConnected() || Time::RealNow() > start + longestArrival; });
    // Reached without the player after a lost connection as well as after the time limit, so the
    // condition is asked again.
    if (!isThere()) throw InvalidOperationException("The room has not let the player in.");
    const double arrival = Time::RealNow();
    co_await WaitUntil([&] { return stands() || Time::RealNow() > arrival + longestFall; });
}

}

// What the two ways of starting differ in. It is shared, because the nested lambdas and coroutines
// use it long after the starting method has handed it over.
struct MultiPlayModeStarter::Entry {
    std::shared_ptr<VillageRecord> Village;
    PlayMapPacked Map;
    PlayRoomInfoRecord Room;
    std::shared_ptr<MultiPlayModeExitHandler> Exit;
    // Tells whether the network manager starts the game as host or as client, so EnterAsync needs
    // no branch.
    void (MultiPlayNetworkManager::*Begin)(MultiPlayManager& game);
};

Task<> MultiPlayModeStarter::StartGuestAsync(PlayRoomInfoRecord playRoomInfoRecord,
                                             std::optional<PlayMapInfoRecord> playMapInfoRecord, std::string mapPathUrl,
                                             Task<> exitTask) {
    // Holds the failure until the handler is left, so that the clean-up runs outside it and the
    // caller still receives the original exception.
    std::exception_ptr error;
    try {
        co_await JoinAsync(std::move(playRoomInfoRecord), std::move(playMapInfoRecord), std::move(mapPathUrl),
                           exitTask);
    } catch (...) {
        error = std::current_exception();
    }
    if (!error) co_return;
    // Only a failed start gets here. After a successful one the connection must live on, and the
    // exit handler leaves the room later.
    _services.Network.Close();
    _services.MultiPlayApi.LeaveMultiModePlayRoomAsync();
    std::rethrow_exception(error);
}

// Whoever cannot have the map stays where he is.
Task<> MultiPlayModeStarter::JoinAsync(PlayRoomInfoRecord room, std::optional<PlayMapInfoRecord> map,
                                       std::string mapPathUrl, Task<> exitTask) {
    // Comes before the exit task, the cover and the journey, so a failed download has changed
    // nothing on the screen yet.
    DownloadedPlayMap file = co_await Framework::LoadingFlagUtils::WithLoading(
        PlayMapDownloader::DownloadAsync(std::move(mapPathUrl)), _services.Loading);
    std::shared_ptr<MultiPlayModeExitHandler> exit = _services.Scene.Instantiate<MultiPlayModeExitHandler>();
    exit->Init(std::move(map));
    co_await PlayAsync(std::make_shared<Entry>(std::move(file.Village), std::move(file.Content), std::move(room),
                                               std::move(exit), &MultiPlayNetworkManager::StartGameByClient),
                       exitTask);
}

Task<> MultiPlayModeStarter::StartAsync(EditedPlayMap map) {
    // Only the name is filled in. The play code stays empty, by which the screen recognises a
    // test.
    PlayRoomInfoRecord room;
    room.RoomName = _services.Texts[MultiPlayTextKeys::RoomNameTestPlay];
    std::shared_ptr<MultiPlayModeExitHandler> exit = _services.Scene.Instantiate<MultiPlayModeExitHandler>();
    exit->Init(map);
    // This is no coroutine, and its parameter may be gone before the returned task ends. The entry
    // therefore takes copies of the village and the content.
    return PlayAsync(std::make_shared<Entry>(map.Village, map.Content, std::move(room), std::move(exit),
                                             &MultiPlayNetworkManager::StartGameByHost),
                     {});
}

Task<> MultiPlayModeStarter::PlayAsync(std::shared_ptr<const Entry> entry, Task<> exitTask) {
    // Lives in the coroutine's frame, so the scope lasts until the entering below has finished or
    // failed.
    const Subscription uninterrupted = _services.Interruptions.BeginFlowScope(*this);
    co_await _services.Cover.PlayEnterAsync([=, this]() -> Task<> {
        // What was on the screen ends within the covered part, before the journey begins.
        co_await exitTask;
        co_await _services.Moves.GoToSingleVillageAsync(entry->Village->CellAddress(),
                                                        [=, this] { return EnterAsync(entry); });
    });
}

Task<> MultiPlayModeStarter::EnterAsync(std::shared_ptr<const Entry> entry) {
    const auto mode = _services.Modes.CreateEnvironment(GameModeKeys::MultiPlay, entry->Exit);
    // Has to precede the start, as the activity's installer and components draw on these bindings.
    Bind(mode->DiContainer(), *entry);
    SceneObject& activity = *co_await _services.Modes.StartAsync(mode);
    // What came up at home while he set out, such as the news of the day.
    _services.Popups.CloseAll();
    MultiPlayNetworkManager& network = _services.Network.GetMultiPlayNetworkManager();
    // It ends with the mode.
    network.GetTransform().SetParent(&activity.GetTransform());
    // The room's services are in the activity's own container, not in that of the mode.
    Container& room = activity.GetComponent<ObjectContext>()->GetContainer();
    (network.*entry->Begin)(room.Resolve<MultiPlayManager>());
    co_await WaitUntilHeStandsAsync(room);
    // Skipped when the wait throws. An exit requested by a lost connection then stays a mere flag,
    // and the failure alone decides what follows.
    entry->Exit->Open();
}

// Gives the mode its village, inputs, room record and plug-ins. The same village serves the
// plug-in, the input model and the coordinates, so these cannot disagree about the place.
void MultiPlayModeStarter::Bind(Container& mode, const Entry& entry) const {
    mode.BindInterfacesSingle<GameModePlugIn_MultiPlay>().WithArguments(entry.Village);
    mode.BindSingle(entry.Village);
    mode.BindValue(_services.Inputs.CreateInputModelFromPlayMap(entry.Village, {}, entry.Map));
    mode.BindInterfacesSingle<GameModePlugin_AroundCells>().WithArguments(
        _services.Coords.ToFloating(entry.Village->CellCoord()));
    mode.BindValue(entry.Room);
    mode.BindInterfacesSingle<GameModePlugIn_MultiPlayLog>().WithArguments(entry.Room.PlayRoomGuid);
}

}
