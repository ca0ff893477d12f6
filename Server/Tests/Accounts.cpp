/*
 * Talks to a test server over HTTP: it logs in, joins guests to an address, downloads data and
 * gives control commands, and compares the answers as text. Many tests start from a login, cut
 * ids, secrets and tokens out of the answer with TextIn, and send them back in later requests.
 * What has to outlive the server is checked after Restart, or after server.reset and Start. Two
 * tests also open players.db beside the running server, to read its key or to store a picture.
 */
#include <fmt/format.h>
#include <httplib.h>
#include <zlib.h>

#include <cstring>

#include "Protocol/Services/UserService.pb.h"
#include "Saves.pb.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/ServerTest.h"

namespace Nimb::Server {

using testing::HasSubstr;

class Accounts : public ServerTest {};

TEST_F(Accounts, FindTheSameGuestAgain) {
    const std::string first = Post("/v3/login", R"({"lc":{},"guest_secret":""})");
    EXPECT_THAT(first, HasSubstr(R"("code":20000)"));
    const std::string secret = TextIn(first, "guest_secret"), mid = TextIn(first, "mid");

    // The id has to come from what was stored or from the secret itself, since nothing in memory
    // outlives this.
    Restart();
    const std::string again = Post("/v3/login", fmt::format(R"({{"guest_secret":"{}"}})", secret));
    EXPECT_EQ(mid, TextIn(again, "mid"));
    // The secret is told once, at the first login. A client that drops it cannot ask for it again
    // this way.
    EXPECT_EQ("", TextIn(again, "guest_secret"));
    EXPECT_EQ(R"({"code":40101})", Post("/v3/login", fmt::format(R"({{"guest_secret":"{}x"}})", secret)));
}

TEST_F(Accounts, RenewTokensOnlyForTheirOwner) {
    const std::string login = Post("/v3/login"), mid = TextIn(login, "mid");
    const auto refresh = [&](const std::string& owner, const std::string& token) {
        return Post("/v3/refresh", fmt::format(R"({{"mid":"{}","refresh_token":"{}"}})", owner, token));
    };
    const std::string token = TextIn(login, "refresh_token");
    EXPECT_EQ(TextIn(login, "game_access_token"), TextIn(refresh(mid, token), "game_access_token"))
        << "He has no village yet.";
    // A refresh token counts only together with its own id. A wrong pair gets 40004, while a wrong
    // guest secret gets 40101.
    EXPECT_EQ(R"({"code":40004})", refresh("999", token));

    Register(login);
    // Makes the refresh token from the key in the database instead of taking the one from the
    // login, so a registered guest is tried with the kind that Credentials gives out.
    const Credentials credentials(PlayerStore(folder / "players.db", {}).Setting("key", nullptr));
    EXPECT_THAT(refresh(mid, credentials.RefreshToken(mid)), HasSubstr("20000"))
        << "Guests once had the same kind as members.";
}

TEST_F(Accounts, GrowFromGuestsToOwnersOfAnAddress) {
    const std::string guest = Post("/v3/login");
    // Sends the same address each time, with a capital letter. Without a token the request comes
    // from nobody in particular, and with one it speaks for that guest.
    const auto ask = [&](const char* what, const char* password, const std::string& token = "") {
        return Post(std::string("/ingame/") + what,
                    fmt::format(R"({{"email":"Ann@example.com","password":"{}","token":"{}"}})", password, token));
    };
    EXPECT_EQ(R"({"code":40106})", ask("join", "short"));
    const std::string token = TextIn(guest, "trelm_access_token");
    // Joining with a guest's token turns that guest into a member and keeps his id, so his village
    // stays his.
    const std::string joined = ask("join", "long enough", token);
    EXPECT_EQ(TextIn(guest, "mid"), TextIn(joined, "mid"));
    EXPECT_THAT(joined, HasSubstr(R"("email":"ann@example.com"},"link_status":{"guest":false})"));
    // A repeated join must lead to the same account, with the token or without it. The password
    // still decides: a wrong one gets 40106 in both cases.
    for (const std::string& again : {token, std::string()}) {
        EXPECT_EQ(TextIn(joined, "mid"), TextIn(ask("join", "long enough", again), "mid"))
            << "The first answer may get lost.";
        EXPECT_EQ(R"({"code":40106})", ask("join", "wrong guess", again));
    }
    const std::string somebodyElse = TextIn(Post("/v3/login"), "trelm_access_token");
    EXPECT_EQ(R"({"code":40106})", ask("join", "long enough", somebodyElse)) << "He has a village of his own.";
    Restart();
    EXPECT_EQ(TextIn(guest, "mid"), TextIn(ask("login", "long enough"), "mid"));
    EXPECT_EQ(R"({"code":40101})", ask("login", "wrong guess"));
    // Once the guest has an address, his old secret opens nothing. The code is 40110 instead of
    // 40101, so a client can tell this from an unknown secret.
    const std::string bySecret =
        Post("/v3/login", fmt::format(R"({{"guest_secret":"{}"}})", TextIn(guest, "guest_secret")));
    EXPECT_EQ(R"({"code":40110})", bySecret);
    // The changed token has to be tried before the real one, because afterwards there is no
    // account left to protect.
    EXPECT_EQ(R"({"code":40101})", ask("delete", "", token + "x"));
    EXPECT_EQ(R"({"code":20000})", ask("delete", "", token));
    EXPECT_EQ(R"({"code":40101})", ask("login", "long enough"));
    EXPECT_THAT(Get("/ingame/auth/v2/login-try?lang=en"), HasSubstr("Create an account"));
}

// Nobody is asked to choose between a village and none, or between his own and his own.
TEST_F(Accounts, AskWhichVillageOnlyIfThereAreTwo) {
    // Has no braces of its own, so that it can be sent alone or beside a token.
    const std::string account = R"("email":"ann@example.com","password":"long enough")";
    // Joined without a token, the account gets an id of its own but no village, since nobody
    // registers with it.
    Post("/ingame/join", "{" + account + "}");
    const auto logInAs = [&](const std::string& guest) {
        return Post("/ingame/login",
                    fmt::format(R"({{{},"token":"{}"}})", account, TextIn(guest, "trelm_access_token")));
    };
    const std::string guest = Post("/v3/login"), other = Post("/v3/login");
    Register(guest);
    Register(other);
    // In the first round the account has no village and takes over the guest's. In the second,
    // account and guest already share one id. Neither leaves a choice, so both answers say is_join
    // true.
    for (const char* time : {"Nobody has played with the account.", "The first answer got lost."}) {
        const std::string answer = logInAs(guest);
        EXPECT_EQ(TextIn(guest, "mid"), TextIn(answer, "mid")) << time;
        EXPECT_THAT(answer, HasSubstr(R"("link_status":{"guest":false})")) << time;
        EXPECT_THAT(answer, HasSubstr(R"("is_join":true)")) << time;
    }
    // Now both sides have a village. The account keeps its own, and is_join false marks the open
    // choice. Asking twice shows that the first request decided nothing.
    EXPECT_EQ(TextIn(guest, "mid"), TextIn(logInAs(other), "mid"));
    EXPECT_THAT(logInAs(other), HasSubstr(R"("is_join":false)"));
}

// By either button. Whoever begins anew may take the same address.
TEST_F(Accounts, AreGoneOnceTheirPlayersLeave) {
    const std::string account = R"({"email":"ann@example.com","password":"long enough"})";
    TestPlayer fan = NewPlayer();
    fan.Enter();
    // The second round joins the same address again, so it also proves that the first one left
    // nothing behind that blocks it.
    for (const bool isByPage : {true, false}) {
        const std::string joined = Post("/ingame/join", account);
        ASSERT_THAT(joined, HasSubstr("20000"));
        TestPlayer leaving = Register(joined);
        leaving.Enter();
        Protocol::ProtoFollowReq follow;
        follow.set_targetmid(leaving.Mid());
        fan.Call(Protocol::Rpcs::Follow, follow);
        // The picture is stored directly and then entered in the player's saved data, which is how
        // the server can know whose it is when he leaves.
        const std::string picture = PlayerStore(folder / "players.db", {}).ReplacePicture("", "village");
        ChangePlayer(leaving.Mid(), [&](Saves::Player& player) { (*player.mutable_pictures())[1] = picture; });
        ASSERT_EQ("village", Get("/pictures/" + picture));
        if (isByPage) {
            Post("/ingame/delete", fmt::format(R"({{"token":"{}"}})", TextIn(joined, "trelm_access_token")));
        } else {
            // The call is made twice, and the second must succeed although the player is already
            // gone.
            leaving.Call(Protocol::Rpcs::QuitGameAccount);
            EXPECT_EQ(20000, leaving.Call(Protocol::Rpcs::QuitGameAccount).corvishresponsecode())
                << "The first answer may get lost.";
        }
        EXPECT_EQ(R"({"code":40101})", Post("/ingame/login", account));
        EXPECT_EQ("[404]", Get("/pictures/" + picture));
        EXPECT_EQ(R"({"code":40004})",
                  Post("/v3/login/refresh", fmt::format(R"({{"mid":"{}","refresh_token":"{}"}})", leaving.Mid(),
                                                        TextIn(joined, "refresh_token"))))
            << "On another device.";
        // The fan followed somebody who no longer exists. His count has to fall back to 0 in each
        // round, or he would go on following a ghost.
        Protocol::ProtoGetFollowCountInfoReq request;
        request.set_targetmid(fan.Mid());
        EXPECT_EQ(0, fan.Call(Protocol::Rpcs::GetFollowCountInfo, request).sendfollowcount());
    }
}

TEST_F(Accounts, AreForgottenWithTheirPlayers) {
    const std::string account = R"({"email":"ann@example.com","password":"long enough"})";
    EXPECT_THAT(Post("/ingame/join", account), HasSubstr("20000"));
    const std::string guest = Post("/v3/login");
    Register(guest);
    // The folder is still in use by the running server, so forgetting is refused. It works after
    // server.reset has let go of it.
    EXPECT_THROW(LocalServer::ForgetPlayers(folder), IoException);
    server.reset();
    LocalServer::ForgetPlayers(folder);
    Start();
    EXPECT_EQ(R"({"code":40101})", Post("/ingame/login", account));
    // The guest comes back without a village, and nobody else gets the same id.
    const std::string again =
        Post("/v3/login", fmt::format(R"({{"guest_secret":"{}"}})", TextIn(guest, "guest_secret")));
    EXPECT_EQ(TextIn(guest, "mid"), TextIn(again, "mid"));
    EXPECT_NE(TextIn(guest, "mid"), TextIn(Post("/v3/login"), "mid"));
    // The login gives a valid id and token, but entering fails because the village behind them was
    // forgotten.
    TestPlayer player(server->GamePort(), TextIn(again, "mid"), TextIn(again, "game_access_token"));
    player.Enter();
    EXPECT_NE("", player.Error);
}

TEST_F(Accounts, TellWhereEverythingIs) {
    const std::string metadata = Get("/v3/metadata");
    EXPECT_THAT(metadata, HasSubstr(fmt::format(R"("game_endpoints":["api","127.0.0.1:{}"])", server->GamePort())));
    EXPECT_THAT(metadata, HasSubstr(fmt::format(R"("data","http://127.0.0.1:{}/data")", server->HttpPort())));
}

TEST_F(Accounts, OfferTheGameDataForDownload) {
    const std::string catalog = Get("/data/index/catalog.txt");
    // One line of 45 characters with the line break: 40 hex digits, then the ending. The digits
    // alone are the name that the .zip, .crc and .size files share.
    ASSERT_THAT(catalog, testing::MatchesRegex("[0-9a-f]{40}\\.zip\n"));
    const std::string file = "/data/files/" + catalog.substr(0, 40);
    const std::string archive = Get(file + ".zip"), crc = Get(file + ".crc");
    EXPECT_EQ(std::to_string(archive.size()), Get(file + ".size"));
    // The checksum is sent as four raw bytes, not as text. The length must be right before memcpy
    // reads them.
    ASSERT_EQ(4u, crc.size());
    std::uint32_t expected = 0;
    std::memcpy(&expected, crc.data(), 4);
    EXPECT_EQ(expected, crc32(0, reinterpret_cast<const Bytef*>(archive.data()), static_cast<uInt>(archive.size())));
    EXPECT_EQ("[404]", Get("/data/files/unknown_" + catalog.substr(2, 40) + ".size"));
}

// Players would be asked to download everything again, and those who play would call nobody.
TEST_F(Accounts, OfferTheSameDataAfterTheNextStart) {
    const int port = server->HttpPort(), game = server->GamePort();
    const std::string catalog = Get("/data/index/catalog.txt");
    server.reset();
    Start();
    EXPECT_EQ(port, server->HttpPort());
    EXPECT_EQ(game, server->GamePort());
    EXPECT_EQ(catalog, Get("/data/index/catalog.txt"));

    // With the server stopped, two strangers take its ports. The next start must move to other
    // ports instead of failing.
    server.reset();
    httplib::Server others[2];
    for (httplib::Server& other : others) {
        // Replaces the library's own socket options. On POSIX systems SO_REUSEADDR lets a port be
        // bound while old connections to it are still in TIME_WAIT.
        other.set_socket_options([](socket_t socket) {
            const int yes = 1;
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        });
    }
    ASSERT_TRUE(others[0].bind_to_port("127.0.0.1", port));
    ASSERT_TRUE(others[1].bind_to_port("127.0.0.1", game));
    Start();
    EXPECT_NE(port, server->HttpPort());
    EXPECT_NE(game, server->GamePort());
    EXPECT_TRUE(NewPlayer().Enter().has_simpleuserinfo());
}

TEST_F(Accounts, MaskWhatNobodyHasToRead) {
    // One star stands for one character, not for one byte: the Korean word has two characters but
    // six bytes in UTF-8, and gets two stars.
    const std::string answer = Post("/filter/chat", R"({"language":"en","text":"You IDIOT, 바보!"})");
    EXPECT_THAT(answer, HasSubstr(R"("masked_text":"You *****, **!")"));
    EXPECT_THAT(answer, HasSubstr(R"(["idiot","바보"])"));
}

// A page in the player's browser may send whatever it likes to this machine.
TEST_F(Accounts, HearNoPagesOfOthers) {
    const std::string port = ":" + std::to_string(server->HttpPort());
    // Host names the same place as the first page's Origin, so comparing the two headers with each
    // other would let that page in. The server has to know its own names.
    const auto close = [&](const std::string& page) {
        // As if that name led here.
        const httplib::Headers heads{{"Origin", page}, {"Host", "example.com" + port}};
        httplib::Client client("127.0.0.1", server->HttpPort());
        return client.Post("/control/maintenance?minutes=5", heads, "", "text/plain")->status;
    };
    for (const std::string& page :
         {"http://example.com" + port, std::string("http://127.0.0.1:1"), std::string("null")})
        EXPECT_EQ(403, close(page)) << page;
    // Checked before the accepted requests below, which do begin maintenance. It shows that the
    // refused ones had no effect.
    EXPECT_THAT(Get("/v3/metadata"), HasSubstr(R"("maintenance":{"ongoing":false)"));
    for (const char* name : {"127.0.0.1", "localhost"}) EXPECT_EQ(200, close("http://" + (name + port)));
}

TEST_F(Accounts, DoWrongWhatTheyAreToldTo) {
    // With times=2 the next two logins fail with 503 and the third gets through.
    Post("/control/faults?path=/v3/login&kind=refused&status=503&times=2");
    EXPECT_EQ("[503]", Post("/v3/login"));
    EXPECT_EQ("[503]", Post("/v3/login"));
    EXPECT_THAT(Post("/v3/login"), HasSubstr("20000"));
    // This kind gives no status at all: the client fails while reading the answer, and Post
    // returns that error in brackets.
    Post("/control/faults?path=/v3/login&kind=lost");
    EXPECT_EQ("[Read]", Post("/v3/login"));
}

}
