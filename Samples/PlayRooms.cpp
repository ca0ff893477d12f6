/*
 * Each sample screen sets up a complete room inside the game's container, with this player as
 * host, and then opens one view of it. Room wraps a view in EnterAsync, which binds the room,
 * starts the host, adds the other players, fills scores, looks and countdown, shows the view and
 * finally sends some chat lines. The order matters, as each step uses what the one before has put
 * into the container or the network.
 */
#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rooms/RoomServer.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkManager.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Room/Display/MultiPlayInGamePopupOpener.h"
#include "Features/MultiPlay/Room/Display/MultiPlayUIState.h"
#include "Features/MultiPlay/Room/Leaderboard/ILeaderboardPanelOpener.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayTemplates.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Messages/MessageCatalogue.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Samples/GameScreens.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

// A room with players who only stand there: what is seen and said while a map is played.
namespace Nimb::Samples {

using namespace Game;

namespace {

constexpr PlayerScoreKey coins{1};
constexpr std::string_view others[] = {"Noa", "Sam", "Ida", "Jun", "Ferdinand the Great"};

// Answers the room's question who is logging in: the Mid is the one bound as PlayerMid, so the
// host is the same player as in the rest of the game, under the name Mira.
struct Host : Object, IMultiPlayLoginMessageProvider {
    using Interfaces = Types<IMultiPlayLoginMessageProvider>;
    explicit Host(const Named<Mid, "PlayerMid">& mid) : _mid(*mid) {}
    LoginMessage Get() const override { return {.Mid = _mid.Text(), .Name = "Mira"}; }

private:
    const Mid _mid;
};

// A map without anything in it.
PipoControlModeInputModel& Input() {
    // One object serves all calls, but each call gives it a fresh village and map, so nothing is
    // left over from a room opened earlier.
    static PipoControlModeInputModel input;
    input.VillageRecord = std::make_shared<Model::VillageRecord>();
    // The score is declared under the same key, coins, by which Play and the leaderboard refer to
    // it later.
    input.PlayMapPacked = PlayMapPacked{
        .Scenes = {PlayScenePacked()},
        .GlobalVariables = {{GlobalVariableKey(1), "Rounds", "Int"}, {GlobalVariableKey(2), "It is night", "Bool"}},
        .PlayerScores = {{coins, "Coins", "Int"}}};
    return input;
}

void BindRoom(Container& container) {
    // Static, because the container goes on using them after this function has returned. The
    // templates are set anew at each call, the translator is made only once.
    static CoordTranslator coords{GZone2()};
    static MultiPlayTemplates templates;
    templates = MultiPlayTemplates::Bare();
    container.BindSingle<ICoordTranslator>(coords);
    container.BindSingle(templates);
    container.BindSingle(Input());
    container.BindInterfacesSingle<Host>();
    // It shows nothing, but tells where the name tags belong.
    auto& camera = SceneObject::Create<Camera>("WorldCamera");
    camera.SetEnabled(false);
    camera.GetTransform().SetPosition({0, 6, 0});
    container.BindSingle(camera).WithId("WorldCamera");
    // The name tags lie on the UI camera's picture, so the translator needs both cameras, and the
    // world camera must exist and have its position by now.
    container.BindSingle(
        std::make_shared<CameraTranslator>(camera, *container.Resolve<Framework::SystemServiceContainer>().UICamera));
    MultiPlayRoomInstaller::InstallProcess(container);
    MultiPlayRoomInstaller::InstallRoom(container);
    MultiPlayRoomInstaller::InstallPlayMap(container);
    container.BindSingle(*AssetCatalog::Instance().Load<MultiPlayConstSettings>("MultiPlayConstSettings"));
    container.BindSingle<MultiPlayUIState>();
    container.BindSingle<PipoControlModeEventBus>();
    container.BindInterfacesAndSelfSingle<PipoCharacterProvider>();
    container.BindSingle<MultiPlayInGamePopupOpener>();
}

// The name serves as Mid as well, so names must differ from each other, and Say can speak for a
// player by name alone. The login info is set before the client starts, so that the player already
// knows who he is.
void AddPlayer(Container& container, std::string_view name, Vector3 place) {
    SceneObject& avatar = container.Resolve<MultiPlayManager>().MakeAvatar(std::string(name), place, {});
    auto& player = *avatar.GetComponent<MultiPlayPipoController>();
    player.InitLoginInfo({.Mid = std::string(name), .Name = std::string(name)});
    player.OnStartClient();
}

// Sends the text from the server to the clients that are ready, as if the named player had written
// it. It needs a running server, so it can't be called before EnterAsync has started the host.
void Say(std::string_view name, const char* text) {
    CommunicationMessage message;
    message.Message = text;
    // The catalogue supplies both the name of the message and the way to pack it, so the two can't
    // drift apart.
    const MessageKind& kind = MessageCatalogue::Of(message);
    RoomManager::Running()->Server()->SendToReady(
        NetworkWrapMessage{std::string(name), kind.Name, kind.Pack(message), BroadCastType::All});
}

void Play(Container& container) {
    auto& scores = container.Resolve<PlayMapPlayerVariableStorage>();
    const auto& looks = container.Resolve<PipoAppearanceServiceCollection>();
    int score = 21;
    for (const auto& player : container.Resolve<MultiPlayManager>().PlayerPipos()) {
        container.Resolve<PlayMapPlayerInfoStorage>().SetPlayerPipoCostumeAppearance(
            player->GetMid(), looks.GenerateRandomCostumeAppearance());
        // The subtraction comes before the value is used: the first player gets 19, the next 17,
        // and a sixth 9. No two are equal, which keeps the ranking clear. Listeners are not told,
        // so this has to happen before a view is opened.
        scores.SetPlayerScoreWithoutNotify(player->GetMid(), coins, score -= 2);
    }
    container.Resolve<PlayMapLeaderboardStorage>().SetSettings(LeaderboardSettings::Individual(coins));
    // The start is put 36 before the room's present time, so the countdown is met under way and
    // not at its beginning.
    container.Resolve<PlayMapCountdownStorage>().SetState(
        CountdownState::Start(container.Resolve<IPlayRoom>().Time() - 36, 120));
}

// The function is kept by value in this coroutine, since it is called only after several waits.
Task<> EnterAsync(Container& container, std::function<Task<>(Container&)> show) {
    BindRoom(container);
    // The result is dropped: the call is there so that the storage exists before the network
    // starts.
    container.Resolve<PlayMapCountdownStorage>();
    auto& network = SceneObject::Create<MultiPlayNetworkManager>("Network");
    network.StartGameByHost(container.Resolve<MultiPlayManager>());
    // The host's own player appears some time after the start. Waiting for him puts him into the
    // list before the others are added and Play goes through it.
    co_await WaitUntil([&container] { return !container.Resolve<MultiPlayManager>().PlayerPipos().empty(); });
    float place = -6;
    // Braces evaluate from left to right, so the depth already uses the increased place: Noa
    // stands at x -3 and z 17, Sam at 0 and 20, Ferdinand at 9 and 29.
    for (const std::string_view name : others) AddPlayer(container, name, {place += 3, 0, 20 + place});
    Play(container);
    co_await show(container);
    // Until it listens.
    for (int i = 0; i < 3; ++i) co_await NextFrame();
    // The host speaks under his real Mid, not under a fixed name, so that his line counts as his
    // own.
    const std::string own = container.Resolve<MultiPlayManager>().OwnMid().Text();
    const std::pair<std::string, const char*> lines[] = {{"Jun", "Meet at the fountain!"},
                                                         {"Noa", "Who has twelve?"},
                                                         {"Ida", "Mine!"},
                                                         {"Ida",
                                                          "And that one, too! Whoever comes late gets none of "
                                                          "them, as always."},
                                                         {own, "Wait for me!"}};
    for (const auto& [name, line] : lines) Say(name, line);
}

// Makes a sample screen from a name and a view. The task is not awaited, so the room goes on
// building itself after the screen's function has returned.
RegisterGameScreens Room(const char* name, std::function<Task<>(Container&)> show) {
    return {name, [show = std::move(show)](Container& container) { EnterAsync(container, show); }};
}

const RegisterGameScreens room = Room("play-room", [](Container& container) -> Task<> {
    co_await container.Resolve<Framework::PanelOpener>().PushAsync("UIMultiPlayOverlay", container);
});
const RegisterGameScreens chat = Room("play-room-chat", [](Container& container) -> Task<> {
    co_await container.Resolve<Framework::PanelOpener>().PushAsync("UIMultiPlayOverlay", container);
    // The overlay is awaited but the popup is not, so EnterAsync goes on at once to its three
    // frames and then to the chat lines.
    container.Resolve<MultiPlayInGamePopupOpener>().OpenCommunicationPopupAsync({});
});
const RegisterGameScreens variables = Room("play-room-variables", [](Container& container) -> Task<> {
    co_await container.Resolve<MultiPlayInGamePopupOpener>().OpenVariablePopupAsync();
});
// A team after a tap on its best player.
const RegisterGameScreens teams = Room("play-room-teams", [](Container& container) -> Task<> {
    // Replaces the individual ranking that Play has set with one by teams.
    auto& board = container.Resolve<PlayMapLeaderboardStorage>();
    int number = 0;
    for (const auto& player : container.Resolve<MultiPlayManager>().PlayerPipos()) {
        // Deals the teams out in turn: six players get 0, 1, 2, 3, 0 and 1. Two teams thus have
        // two members, and their score is set a second time with the same key.
        const Team team = static_cast<Team>(number++ % 4);
        player->ChangeTeamType(team);
        board.SetPlayerScoreAsTeamScore(team, coins);
    }
    board.SetSettings(LeaderboardSettings::Team());
    co_await container.Resolve<ILeaderboardPanelOpener>().OpenAsync(LeaderboardView::RankingAlone);
    // Gives the list time to make its rows, since the tap below needs a first row that exists.
    for (int i = 0; i < 3; ++i) co_await NextFrame();
    const SceneObject& panel = *container.Resolve<Framework::PanelStack>().GetActivePanel();
    // The path must match the panel's template, because the results are used without a check for
    // null.
    const auto& list = *panel.GetTransform().Find("Safe/Card/Ranking/List")->Owner().GetComponent<ListView>();
    list.ShownItem(0).GetComponent<Button>()->Click();
});
const RegisterGameScreens ranking = Room("play-room-ranking", [](Container& container) -> Task<> {
    co_await container.Resolve<ILeaderboardPanelOpener>().OpenAsync(LeaderboardView::RankingAlone);
});

}

}
