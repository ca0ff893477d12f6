/*
 * Runs a single play room as a process of its own. It downloads the map, binds everything the room
 * needs into the scene's container, starts the network, prints the port and then steps frames
 * until the room closes or the process is asked to quit. Waiting for a task also steps frames, so
 * that work which depends on them goes on. The order in Play matters: assets before bindings,
 * bindings before the container starts, and the network before the room opens.
 */
#include <fmt/format.h>

#include <chrono>
#include <csignal>
#include <thread>

#include "CorvishSDK/Core/ServerEndPoint.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Frame/Application.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Rooms/RoomServer.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkManager.h"
#include "Features/MultiPlay/Room/Program/DedicatedRoom.h"
#include "Features/PipoControl/Mode/PhysicsUpdater.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/System/Configuration/PlatformUtils.h"
#include "Server/Room/RoomScene.h"

namespace {

using namespace Nimb;
using namespace Nimb::Engine;

// Steps as long as they really took, or the players' clocks would run away from the room's.
void RunFrames(const std::function<bool()>& isOver) {
    using Clock = std::chrono::steady_clock;
    // In whole microseconds: 60 frames a second would give 16,666.
    const auto length = std::chrono::microseconds(1'000'000 / Application::TargetFrameRate());
    Clock::time_point last = Clock::now();
    while (!isOver() && !Application::IsQuitRequested()) {
        const Clock::time_point begin = Clock::now();
        // The exchange returns the start of the previous frame and stores that of this one, so
        // time spent sleeping is counted too. The first step is close to zero.
        FrameLoop::Run(std::chrono::duration<float>(begin - std::exchange(last, begin)).count());
        // Counted from the start of the frame, so its own work is part of the length. After a
        // frame that took too long this returns at once.
        std::this_thread::sleep_until(begin + length);
    }
}

// Blocks the caller but not the frames, unlike a plain wait on this thread.
template <class T>
T WaitFor(const Task<T>& task) {
    RunFrames([&] { return task.IsCompleted(); });
    return task.GetResult();
}

void Play(const Room::RoomOptions& options) {
    // Chat goes through the word filter there.
    CorvishSDK::ServerEndPoint::Set(options.Web, "", options.Web + "/ingame");
    // Before BindRoom, which looks up the block tables in this catalog.
    AssetCatalog::Instance().AddFolder(FindResource("Art"));
    const Game::DownloadedPlayMap map = WaitFor(Game::PlayMapDownloader::DownloadAsync(options.MapUrl));
    Container& container = Scenes::Active().GetContainer();
    Room::BindRoom(container, options, map,
                   Framework::BlockAssetBundle(
                       WaitFor(Framework::AssetCatalogUtils::LoadAssetBundleAsync("ArtAssets_Blocks_Placeholder"))));
    container.Start();

    SceneObject::Create<Game::PhysicsUpdater>("Physics");
    auto& network = SceneObject::Create<Game::MultiPlayNetworkManager>("Network");
    network.StartGameByServer(container.Resolve<Game::MultiPlayManager>());
    // The one line on standard output tells whoever started the room where it listens. It has to
    // be flushed, as a pipe would hold it back.
    fmt::print("{}\n", network.Server()->Port());
    std::fflush(stdout);
    auto& room = container.Resolve<Game::DedicatedRoom>();
    // A room that could not be opened ends here without a further frame.
    if (WaitFor(room.OpenAsync())) RunFrames([&] { return room.IsClosed(); });
}

}

int main(int count, char** values) {
    // Only asks for the end: RunFrames sees the request before its next frame, and Play returns in
    // the ordinary way.
    std::signal(SIGTERM, [](int) { Application::Quit(); });
    Framework::PlatformUtils::IsDedicatedServer = true;
    int result = 0;
    try {
        const auto options = Room::RoomOptions::Parse({values + 1, values + count});
        options.Help ? fmt::print("{}", Room::RoomOptions::Usage) : Play(options);
    } catch (const std::exception&) {
        fmt::print(stderr, "Room: {}\n", DescribeError(std::current_exception()));
        result = 1;
    }
    // Outside the try block, so that it also runs after an error.
    FrameLoop::Shutdown();
    return result;
}
