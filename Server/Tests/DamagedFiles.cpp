#include <fstream>

#include "Server/Tests/ServerTest.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

// Of a player who was there when the server started for the second time.
class DamagedFiles : public ServerTest {
protected:
    DamagedFiles() : player(NewPlayer()), village(FindVillage()) { Restart(); }

    std::string FindVillage() { return player.Enter().villagedetailinfo().base().cellid(); }
    static void Overwrite(const std::filesystem::path& file, std::uintmax_t place, char content) {
        std::fstream stream(file, std::ios::in | std::ios::out | std::ios::binary);
        stream.seekp(static_cast<std::streamoff>(place));
        stream << std::string(8192, content);
    }
    void RestartAfter(const std::function<void()>& damage) {
        const int http = server->HttpPort(), game = server->GamePort();
        server.reset();
        damage();
        Start(http, game);
    }

    TestPlayer player;
    const std::string village;
};

TEST_F(DamagedFiles, GiveWayToTheirCopies) {
    const std::string late = NewPlayer().Mid();
    const std::filesystem::path file = folder / "players.db";
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"cut off", [&] { resize_file(file, file_size(file) / 2); }},
        {"a hole in the middle", [&] { Overwrite(file, file_size(file) / 2, '\0'); }},
        {"no database", [&] { Overwrite(file, 0, 'x'); }},
        {"lost", [&] { remove(file); }},
    };
    for (const auto& [name, damage] : cases) {
        SCOPED_TRACE(name);
        RestartAfter(damage);
        EXPECT_EQ(village, FindVillage());
        EXPECT_EQ(1, player.Call(Protocol::Rpcs::GetRollingNotices).rollingnotices_size());
    }
    EXPECT_TRUE(exists(folder / "players.db.damaged"));
    EXPECT_NE(late, NewPlayer().Mid()) << "The copy does not know him, but his device does.";
}

TEST_F(DamagedFiles, LetPlayersBeginAnewWhenTheCopyIsNoBetter) {
    RestartAfter([&] {
        for (const char* file : {"players.db", "players.db.copy"}) Overwrite(folder / file, 0, 'x');
    });
    EXPECT_EQ("", FindVillage());
    EXPECT_NE("", NewPlayer().Enter().villagedetailinfo().base().cellid());
}

}
