/*
 * Damages the server's SQLite files while it is stopped, and checks who finds their village again
 * after the next start. RestartAfter carries each case: it stops the server, runs the damage and
 * starts anew. Since a start keeps a copy of the players, the order of calls decides what can be
 * restored: whoever came before the last start is in the copy, whoever came later is in players.db
 * alone. The id of the village cell stands for the village, and an empty one means that the player
 * has none.
 */
#include <fmt/format.h>

#include <fstream>

#include "Data/Preferences/Sqlite.h"
#include "Protocol/Codecs.h"
#include "Saves.pb.h"
#include "Server/Players/SafeCopies.h"
#include "Server/Tests/ServerTest.h"
#include "Services/AuthService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

class DamagedFiles : public ServerTest {
protected:
    static std::string VillageOf(TestPlayer& player) { return player.Enter().villagedetailinfo().base().cellid(); }
    // Opening for reading and writing neither empties the file nor creates a missing one. `place`
    // counts bytes from the beginning, and the default size covers two pages of 4096.
    static void Overwrite(const std::filesystem::path& file, std::uintmax_t place, char content, int size = 8192) {
        std::fstream stream(file, std::ios::in | std::ios::out | std::ios::binary);
        stream.seekp(static_cast<std::streamoff>(place));
        stream << std::string(size, content);
    }
    // The connection is a temporary and closes with the statement, so the file is free again
    // before the server starts.
    void Execute(const char* sql) const { Data::SqliteConnection(players).Execute(sql); }
    void RestartAfter(const std::function<void()>& damage) {
        // The ports are read while the server exists and used again, so that players made before
        // can still reach it.
        const int http = server->HttpPort(), game = server->GamePort();
        server.reset();
        damage();
        Start(http, game);
    }

    const std::filesystem::path players = folder / "players.db";
};

TEST_F(DamagedFiles, GiveWayToTheirCopies) {
    TestPlayer player = NewPlayer();
    const std::string village = VillageOf(player);
    // Each start keeps a copy.
    Restart();
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"cut off", [&] { resize_file(players, file_size(players) / 2); }},
        {"a hole in the middle", [&] { Overwrite(players, file_size(players) / 2, '\0'); }},
        {"no database", [&] { Overwrite(players, 0, 'x'); }},
        {"a table that nobody knows",
         [&] {
             // One connection for all three statements, since writable_schema holds only for the
             // connection that set it. The misspelt statement can't be parsed, so SQLite refuses
             // the whole schema.
             Data::SqliteConnection file(players);
             file.Execute("PRAGMA writable_schema = ON");
             file.Execute("UPDATE sqlite_schema SET sql = 'CREATE T@BLE player' WHERE name = 'player'");
         }},
        {"lost", [&] { remove(players); }},
        {"lost with the log that still held all of it",
         [&] {
             // Opening creates the file anew, and switching to WAL leaves a valid database without
             // tables. It looks healthy, so only its missing content shows the loss.
             remove(players);
             Execute("PRAGMA journal_mode = WAL");
         }},
        {"half a village", [&] { Execute("UPDATE player SET state = substr(state, 1, length(state) / 2)"); }},
        {"an empty village", [&] { Execute("UPDATE player SET state = x''"); }},
        {"the villages of others", [&] { Execute("UPDATE player SET mid = 'x' || mid"); }},
    };
    // The cases share one folder and follow one another, so each recovery must also leave a state
    // from which the next one works.
    for (const auto& [name, damage] : cases) {
        SCOPED_TRACE(name);
        RestartAfter(damage);
        EXPECT_EQ(village, VillageOf(player));
        // Exactly one after each of the nine cases: notices must not pile up.
        EXPECT_EQ(1, player.Call(Protocol::Rpcs::GetRollingNotices).rollingnotices_size());
    }
    // The damaged file is put aside, not thrown away.
    EXPECT_TRUE(exists(folder / "players.db.damaged"));
}

TEST_F(DamagedFiles, KeepWhatTheDamageHasSpared) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"the last neighbors",
         [&] {
             // Pages count from 1, so root page 3 begins at byte 8192. At byte 8 of an inner page
             // stands the number of its last child, and four bytes of 0xff make it lead nowhere.
             const std::string root = Data::SqliteConnection(players).ReadText(
                 "SELECT (rootpage - 1) * 4096 FROM sqlite_schema WHERE name = 'player'");
             // Where the way to them begins.
             Overwrite(players, std::stoul(root) + 8, '\xff', 4);
         }},
        {"a hole among the pictures", [&] { Overwrite(players, file_size(players) / 2, '\0'); }},
        {"half a neighbor",
         [&] { Execute("UPDATE player SET state = substr(state, 1, length(state) / 2) WHERE mid = 'neighbor2'"); }},
        {"indexes that lead nowhere",
         [&] {
             Data::SqliteConnection file(players);
             const std::string indexes =
                 "FROM sqlite_schema WHERE name IN ('sqlite_autoindex_player_1', 'sqlite_autoindex_setting_1')";
             file.Execute("PRAGMA writable_schema = ON");
             // The sum less its own value swaps the two: roots 3 and 5 add up to 8, so 3 becomes 5
             // and 5 becomes 3. Each index then holds the entries of the other table.
             file.Execute("UPDATE sqlite_schema SET rootpage = (SELECT sum(rootpage) " + indexes +
                          ") - rootpage WHERE rowid IN (SELECT rowid " + indexes + ")");
         }},
    };
    for (const auto& [name, damage] : cases) {
        SCOPED_TRACE(name);
        // Since the copy.
        TestPlayer player = NewPlayer();
        // This village is in no copy, so putting the copy in place of the file would lose it. It
        // has to be read out of the damaged file itself.
        const std::string village = VillageOf(player);
        RestartAfter(damage);
        EXPECT_EQ(village, VillageOf(player));
    }
}

TEST_F(DamagedFiles, KeepNobodyOutByASpotInTheVillage) {
    // The rows stay valid for SQLite, and only what is encoded within them loses its last byte.
    // Blocks that are empty are passed over, since pop_back needs a character to remove.
    const auto damage = [this](const TestPlayer& player) {
        ChangePlayer(player.Mid(), [](Saves::Player& saved) {
            auto& village = *saved.mutable_world()->mutable_villagedetailinfo();
            village.mutable_roadbytes()->pop_back();
            village.mutable_sitetilebytes()->pop_back();
            for (auto& segment : *village.mutable_segments()) {
                if (!segment.blockbytes().empty()) segment.mutable_blockbytes()->pop_back();
            }
        });
    };
    // Asks for less than equality: each part must decode and some segments must be left, whatever
    // the damage has cost.
    const auto expectReadable = [](TestPlayer& player) {
        const auto village = player.Enter().villagedetailinfo();
        EXPECT_NO_THROW(Protocol::RoadTileMapCodec::DecodeRoadTileFromLZ4(village.roadbytes()));
        EXPECT_NO_THROW(Protocol::RoadTileMapCodec::DecodeSiteTileFromLZ4(village.sitetilebytes()));
        EXPECT_LT(0, village.segments_size());
        for (const auto& segment : village.segments()) {
            EXPECT_NO_THROW(Protocol::StructureCodec::DecodeFromLZ4(segment.blockbytes()));
        }
    };
    TestPlayer player = NewPlayer();
    const std::string village = player.Enter().villagedetailinfo().DebugString();
    Restart();
    // Since the copy.
    TestPlayer newcomer = NewPlayer();
    RestartAfter([&] {
        damage(player);
        damage(newcomer);
    });
    // This player is in the copy, so every field must come back. For the newcomer there is nothing
    // to take from, and a readable village is enough.
    EXPECT_EQ(village, player.Enter().villagedetailinfo().DebugString());
    expectReadable(newcomer);
    RestartAfter([&] {
        damage(player);
        remove(folder / "players.db.copy");
    });
    expectReadable(player);
}

TEST_F(DamagedFiles, LoseOnlyTheRowsOfADamagedPage) {
    const std::filesystem::path file = folder / "rows.db";
    Data::SqliteConnection(file).Execute("CREATE TABLE number (value INTEGER PRIMARY KEY, text TEXT)");
    // Four on each page.
    Data::SqliteConnection(file).Execute(
        "WITH RECURSIVE each(n) AS (VALUES (1) UNION ALL SELECT n + 1 FROM each WHERE n < 40) "
        "INSERT INTO number SELECT n, printf('%1000d', n) FROM each");
    // The sixth page, one of those that hold rows. With four rows on it, 36 of 40 remain.
    Overwrite(file, 5 * 4096, '\xff', 4096);
    EXPECT_TRUE(SafeCopies::Restore(file));
    EXPECT_EQ("36", Data::SqliteConnection(file).ReadText("SELECT count(*) FROM number"));
}

TEST_F(DamagedFiles, BringNobodyBackWhoHasLeft) {
    TestPlayer player = NewPlayer();
    Restart();
    // The copy still has this player when the account is given up. Restoring must not undo that.
    player.Enter();
    player.Call(Protocol::Rpcs::QuitGameAccount);
    RestartAfter([&] { Overwrite(players, file_size(players) / 2, '\0'); });
    EXPECT_EQ("", VillageOf(player));
}

TEST_F(DamagedFiles, LeadNobodyToTheVillageOfANewcomer) {
    const std::string account = R"({"email":"ann@example.com","password":"long enough"})";
    const std::string mid = TextIn(Post("/ingame/join", account), "mid");
    RestartAfter([&] {
        remove(players);
        remove(folder / "players.db.copy");
    });
    // With both files gone ids are given out from the start again, so a stranger gets the same
    // one. The old account must be refused, or it would open the stranger's village.
    EXPECT_EQ(mid, TextIn(Post("/v3/login"), "mid"));
    EXPECT_EQ(R"({"code":40101})", Post("/ingame/login", account));
}

TEST_F(DamagedFiles, LetThoseBeginAnewWhoCameSinceTheCopy) {
    const std::string login = Post("/v3/login"), mid = TextIn(login, "mid");
    Register(login);
    RestartAfter([&] { remove(players); });
    EXPECT_NE(mid, TextIn(Post("/v3/login"), "mid")) << "Somebody else.";
    // The secret of the guest brings back the old id although the save is lost. Doubled braces are
    // how fmt writes single ones.
    const std::string again =
        Post("/v3/login", fmt::format(R"({{"guest_secret":"{}"}})", TextIn(login, "guest_secret")));
    EXPECT_EQ(mid, TextIn(again, "mid"));
    TestPlayer player = Register(again);
    EXPECT_NE("", VillageOf(player));
}

TEST_F(DamagedFiles, LetThoseBeginAnewWhoseVillageIsLostSinceTheCopy) {
    for (const char* loss : {"state = x''", "state = NULL", "mid = NULL"}) {
        SCOPED_TRACE(loss);
        TestPlayer player = NewPlayer();
        RestartAfter([&] {
            Execute(fmt::format("UPDATE player SET {} WHERE mid = '{}'", loss, player.Mid()).c_str());
            // The server finds them anew, but not that of a player without an id.
            Execute("DELETE FROM place");
        });
        // First there is no village, and registering again gives the same player a new one.
        EXPECT_EQ("", VillageOf(player));
        player.Call(Protocol::Rpcs::Register);
        EXPECT_NE("", VillageOf(player));
    }
}

// One wrong bit is enough for that.
TEST_F(DamagedFiles, KeepTheVillagesOfPlayersWhoseIdsAreNoTextAnyMore) {
    TestPlayer player = NewPlayer();
    const std::string village = VillageOf(player);
    // The bytes stay the same, but SQLite never finds a BLOB equal to a text, so a search for the
    // id would miss the row.
    RestartAfter([&] { Execute("UPDATE player SET mid = CAST(mid AS BLOB)"); });
    EXPECT_EQ(village, VillageOf(player));
}

TEST_F(DamagedFiles, AreForgottenWithTheirCopies) {
    TestPlayer player = NewPlayer();
    // Puts the player into the copy. If forgetting left that copy behind, the next start would
    // restore the player from it.
    Restart();
    RestartAfter([&] {
        Overwrite(players, 0, 'x');
        LocalServer::ForgetPlayers(folder);
        EXPECT_FALSE(exists(folder / "players.db.copy"));
    });
    EXPECT_EQ("", VillageOf(player));
}

TEST_F(DamagedFiles, AreFinishedAfterAFirstStartThatWasCutShort) {
    RestartAfter([&] {
        // What remains resembles a first start that stopped halfway: the key, but no other
        // setting, and only some of the players.
        Execute("DELETE FROM setting WHERE name != 'key'");
        Execute("DELETE FROM player WHERE number > 5");
    });
    TestPlayer player = NewPlayer();
    EXPECT_NE("", VillageOf(player));
}

TEST_F(DamagedFiles, KeepNobodyOutWhenTheirCopiesAreNoBetter) {
    RestartAfter([&] {
        // Neither file can be recognised as a database now, so nobody old can be expected, only
        // that new players get in.
        for (const char* file : {"players.db", "players.db.copy"}) Overwrite(folder / file, 0, 'x');
    });
    TestPlayer player = NewPlayer();
    EXPECT_NE("", VillageOf(player));
}

}
