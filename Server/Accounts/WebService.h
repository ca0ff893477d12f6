#pragma once

#include <atomic>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "Base/Types/TimeValues.h"
#include "Server/Fwd.h"
#include "Server/Players/NewPlayer.h"

namespace Nimb::Server {

struct WebContent;

// Everything that the server offers besides the game's rpcs: accounts, downloads, the log, and the control address.
class WebService {
public:
    // Port 0 takes the favourite, or any free one when that is taken too. Throws an IoException when the port is taken.
    explicit WebService(int port, int favorite = 0);
    ~WebService();

    int Port() const;
    // "http://127.0.0.1:7000"
    std::string Address() const;
    // All that is referred to must live until Stop.
    void Start(const WebContent& content);
    // Nothing that was referred to is used afterwards.
    void Stop();
    // Whether the games that hold on to the server have all left it, or none has come for long.
    bool IsAbandoned() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

struct WebContent {
    AccountService& Accounts;
    GameCalls& Calls;
    PlayerStore& Players;
    const WordFilter& Words;
    TestStore& Store;
    FaultTable& Faults;
    EventLog& Events;
    const PatchData& Patch;
    // Pages that the game opens in a browser.
    std::filesystem::path Pages;
    int GamePort;
    // How new players begin, which games can choose.
    std::atomic<PlayerStart>& Start;
    std::function<UtcTime()> Clock;
    bool HasNotices;
};

}
