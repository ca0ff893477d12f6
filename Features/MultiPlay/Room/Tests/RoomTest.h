/*
 * Runs a room and its players inside one test process and drives both by stepping the frame loop.
 * The constructor fills the container, StartRoom starts the server, Connect and Join add clients
 * that reach it over its port, and StepUntil lets frames pass until something is seen. A test has
 * to step before it can expect an answer from the room.
 */
#pragma once

#include <chrono>
#include <limits>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Base/Scenes/EngineApp.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rooms/RoomServer.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"
#include "Features/MultiPlay/Room/Tests/ThinPlayer.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"

namespace Nimb::Game {

// A room with its players in one process. What else it needs is bound before it starts.
class RoomTest : public testing::Test {
protected:
    RoomTest() {
        container.BindValue(Base::Mid("Room")).WithId("PlayerMid");
        container.BindSingle(templates);
        container.BindSingle(input);
        MultiPlayRoomInstaller::InstallProcess(container);
        MultiPlayRoomInstaller::InstallRoom(container);
    }
    // The body runs before the members are destroyed, so templates and input still exist while the
    // room goes down.
    ~RoomTest() override { EndRoom(); }

    // Apart from the constructor, so that a derived fixture can bind more first, as ServerLogs
    // does with its users. Connect uses network and so has to come later.
    void StartRoom() {
        network = SceneObject::Create<MultiPlayNetworkManager>("Network");
        network->StartGameByServer(Room());
    }
    // Before anything goes that was bound for it.
    void EndRoom() {
        players.clear();
        FrameLoop::Shutdown();
        Base::ApplicationState::SetIsQuitting(false);
    }
    MultiPlayManager& Room() { return container.Resolve<MultiPlayManager>(); }

    // Steps in which the network has time to answer.
    template <class Condition>
    static bool StepUntil(Condition condition, int seconds = 20) {
        // The limit counts real time, whatever the 0.005 seconds that each step reports to the
        // game add up to.
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(seconds);
        while (!condition() && std::chrono::steady_clock::now() < limit) FrameLoop::Run(0.005f);
        // Asked once more, so that a condition met by the last step before the limit still counts.
        return condition();
    }
    // The reference survives further calls, since the vector holds pointers, but not the removal
    // of its entry.
    ThinPlayer& Connect(const std::string& mid, const std::string& seat = {}) {
        return *players.emplace_back(std::make_unique<ThinPlayer>(network->Server()->Port(), mid, templates, seat));
    }
    // Waits until he has a character.
    ThinPlayer& Join(const std::string& mid) {
        ThinPlayer& player = Connect(mid);
        EXPECT_TRUE(StepUntil([&] { return player.IsIn(); })) << mid;
        return player;
    }

    MultiPlayTemplates templates = MultiPlayTemplates::Bare();
    PipoControlModeInputModel input;
    Container& container = Scenes::Active().GetContainer();
    Handle<MultiPlayNetworkManager> network;
    std::vector<std::unique_ptr<ThinPlayer>> players;
};

}
