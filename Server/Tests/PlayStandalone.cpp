/*
 * Starts the game in the scene that goes straight into a room whose address stands in a text file,
 * and checks what the player sees when the room is there, dies or cannot be reached.
 */
#include "Server/Tests/PlayTest.h"

namespace Nimb::Server {

// In the folder in which a developer has written where his room is.
class PlayStandalone : public PlayTest {
protected:
    // The member before is set ahead of this body and so still holds the old folder, to which the
    // destructor returns.
    PlayStandalone() { std::filesystem::current_path(folder); }
    ~PlayStandalone() override { std::filesystem::current_path(before); }

    static void Begin(const Seat& seat, int port) {
        // The stream is a temporary and closes with this statement, so the file is complete before
        // the scene loads.
        std::ofstream("ServerAddr.txt") << seat.MapUrl << ";127.0.0.1:" << port << "\n";
        Scenes::Load("MultiPlayStandalone_Main");
    }

private:
    const std::filesystem::path before = std::filesystem::current_path();
};

TEST_F(PlayStandalone, ConnectsWithARoomAlone) {
    const Seat seat = TakeSeat(Publish("Coins"));
    Begin(seat, seat.Port);
    EXPECT_TRUE(StepUntil([] { return RoomManager::Running() && RoomManager::Running()->IsClientConnected(); }));
    Rest();
    EXPECT_FALSE(Fingers::Find("$$Can't connect to Host."));
    const auto status = [] { return Scenes::FindObject("Status")->GetComponent<UIText>()->Text; };
    EXPECT_NE("", status());
    SignalRooms(SIGKILL);
    EXPECT_TRUE(StepUntil([&] { return status().empty(); }));
    Begin(seat, 1);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("$$Can't connect to Host.") != nullptr; }));
}

}
