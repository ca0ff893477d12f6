#pragma once

#include <filesystem>
#include <memory>

#include "Server/Calls/GameCalls.h"
#include "Server/Fwd.h"
#include "Server/Players/NewPlayer.h"

namespace Nimb::Server {

enum class PlayerCheck {
    // Every rpc must carry the access token of its player.
    Tokens,
    // Players are whom they say they are. For tests of clients that have no account.
    None
};

struct ServerOptions {
    // 0 takes free ones.
    int HttpPort = 7000;
    int GamePort = 7001;
    // Where the players are kept.
    std::filesystem::path DataFolder;
    // The sample world.
    std::filesystem::path ContentFolder;
    PlayerCheck Check = PlayerCheck::Tokens;
    // Villages around those of the players. Counts for a new data folder.
    int Neighbors = 12;
    // Until a game asks for the other one.
    PlayerStart Start = PlayerStart::Village;
    // Tests turn it by hand.
    ServerClock Clock = {};
    // Which come up by themselves, once a day.
    bool HasNotices = false;
};

// A whole game server on this machine. It listens from its making to its end.
class LocalServer {
public:
    explicit LocalServer(const ServerOptions& options);
    ~LocalServer();
    // With all that belongs to them. Guests can come back and begin anew. Throws an IoException while a server has the
    // folder.
    static void ForgetPlayers(const std::filesystem::path& dataFolder);

    int HttpPort() const;
    int GamePort() const;
    // Whether all games that held on to the server have gone, or none has come for long.
    bool IsAbandoned() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

}
