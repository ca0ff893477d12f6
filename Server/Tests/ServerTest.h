#pragma once

#include <gmock/gmock.h>
#include <grpcpp/channel.h>

#include "Engine/Platform/Tests/KeptPort.h"
#include "Protocol/Rpcs.h"
#include "Server/LocalServer.h"

namespace Nimb::Server {

// A player at the other end of the network.
// Tutorials are over after their last step, and none has more.
inline constexpr int mostSteps = 20;

class TestPlayer {
public:
    TestPlayer(int gamePort, std::string mid, std::string gameToken);

    // Keeps the session that the server gives.
    Protocol::ProtoEnterWorld2Res Enter();

    // The answer is empty when the server refuses, and the error's name stands in Error.
    template <class Request, class Response>
    Response Call(const Protocol::Rpc<Request, Response>& rpc, const Request& request = {}) {
        Response answer;
        answer.ParseFromString(Send(rpc.Path, request.SerializeAsString()));
        return answer;
    }
    std::string Send(const std::string& path, const std::string& bytes);
    const std::string& Mid() const { return _mid; }

    // All following calls bear the id, as if their answers had been lost.
    std::string RequestId;
    std::string Session;
    std::string Error;
    int Timeout = 20;

private:
    std::shared_ptr<grpc::Channel> _channel;
    std::string _mid, _token;
    int _count = 0;
};

// A server with a data folder of its own, whose clock only tests turn.
class ServerTest : public testing::Test {
protected:
    ServerTest();
    ~ServerTest() override;

    void Start(int httpPort = 0, int gamePort = 0, PlayerStart start = PlayerStart::Village);
    // As after a crash, on the same ports.
    void Restart(PlayerStart start = PlayerStart::Village);
    TestPlayer NewPlayer();
    // For what players would only reach after days.
    void ChangePlayer(const std::string& mid, const std::function<void(Saves::Player& player)>& change) const;
    // Takes the answer to the login of somebody new.
    TestPlayer Register(const std::string& login) const;
    std::string Get(const std::string& path) const;
    // The JSON of the answer, or its status in brackets when it is not 200.
    std::string Post(const std::string& path, const std::string& body = "{}") const;
    void Delete(const std::string& path) const;
    // A game comes and goes for whose player the server begins so: "nothing" or "village".
    void BeginWith(const std::string& start) const;
    void Wait(Seconds time) { now = now + time; }

    UtcTime now{1'800'000'000'000};
    std::filesystem::path folder;
    std::unique_ptr<LocalServer> server;

private:
    const KeptPort webPort, gamePort;
};

// By default on free land of the sample village.
Protocol::ProtoBuildSegmentReq SiteFor(const std::string& buildingKey, int x = 52, int z = 20);
// To the first site of the open group 2 that still has something on it. Gives its index.
int SendRobotOf(TestPlayer& player);

// The text behind the key in a line of JSON.
std::string TextIn(const std::string& json, const std::string& key);

}
