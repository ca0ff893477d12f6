/*
 * Checks that a developer can switch the server's log on and off and then receives a copy equal to
 * the original. The fixture moves the process into a fresh temporary folder, so that the relative
 * file names of the log and its copy meet no other run.
 */
#include <filesystem>
#include <fstream>

#include "Data/Tables/Settings/SocialSettings.h"
#include "Engine/Core/Guid.h"
#include "Features/MultiPlay/Room/Program/MultiPlayServerProfiler.h"
#include "Features/MultiPlay/Room/Tests/RoomTest.h"

namespace Nimb::Game {

namespace {

// The log and its copy stand where the programs run.
struct ServerLogs : RoomTest {
    ServerLogs() {
        std::filesystem::create_directories(folder);
        std::filesystem::current_path(folder);
        // Has to be bound before StartRoom; it makes ann a developer and leaves bob out.
        Data::UserListSettings users;
        users.Developer = {Mid("ann")};
        container.BindValue(users);
        StartRoom();
    }
    ~ServerLogs() override {
        // The room ends while its folder still exists, and the process leaves the folder before it
        // is deleted. The base destructor calls EndRoom a second time.
        EndRoom();
        std::filesystem::current_path(former);
        std::filesystem::remove_all(folder);
    }
    static std::string Read(const std::filesystem::path& file) {
        std::ifstream stream(file, std::ios::binary);
        return {std::istreambuf_iterator<char>(stream), {}};
    }
    // Takes the first file not named log.raw, so it counts on there being one copy at most. Empty
    // means no copy yet, or one without content.
    static std::string Copy() {
        for (const auto& file : std::filesystem::directory_iterator(".")) {
            if (file.path().filename() != "log.raw") return Read(file);
        }
        return {};
    }
    // Needs a player who has joined, since Own looks on his character.
    static void Toggle(const ThinPlayer& player) {
        MultiPlayServerProfiler::CmdToggleLog(player.Own<MultiPlayServerProfiler>());
    }

    const std::filesystem::path former = std::filesystem::current_path();
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / Guid::New().ToString();
};

TEST_F(ServerLogs, ReachTheDeveloperWhoAskedAndNobodyElse) {
    const ThinPlayer &ann = Join("ann"), &bob = Join("bob");
    Toggle(bob);
    Toggle(ann);
    ASSERT_TRUE(StepUntil([] { return std::filesystem::exists("log.raw"); }));
    for (int i = 0; i < 100; ++i) FrameLoop::Run(0.01f);
    Toggle(ann);
    ASSERT_TRUE(StepUntil([] { return !Copy().empty(); }));
    // The 100 stands for the frames run above, so the copy must exceed 3600 bytes.
    EXPECT_GT(Copy().size(), 100 * 36u);
    EXPECT_TRUE(Copy() == Read("log.raw"));
}

}

}
