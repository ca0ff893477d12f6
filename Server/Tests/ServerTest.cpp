/*
 * Runs a real server inside the test process and talks to it over the loopback network, by HTTP
 * for login and control and by gRPC for the game. A test logs in over HTTP, lifts the player's id
 * and token out of the JSON and hands them to a TestPlayer, which sends serialized messages by
 * path and keeps the session for its later calls. Server and test share the clock in now and the
 * data folder, so a test can move time or edit saved players from outside.
 */
#include "Server/Tests/ServerTest.h"

#include <grpcpp/create_channel.h>
#include <grpcpp/generic/generic_stub.h>
#include <httplib.h>

#include "Engine/Core/Base64.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/ResourceFiles.h"
#include "Server/Players/PlayerStore.h"
#include "Services/AuthService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

namespace {

// As the client sends it, with the request's id at its place.
std::string LogContext(const std::string& requestId) {
    // The id is written from byte 90 on and the rest stays zero. It must fit the 190 bytes that
    // remain, as the copy checks no bounds.
    std::vector<std::uint8_t> bytes(280);
    std::ranges::copy(requestId, bytes.begin() + 90);
    return Base64::Encode(bytes);
}

grpc::ByteBuffer Packed(const std::string& bytes) {
    // The slice copies the bytes and the buffer holds its own reference to them, so both locals
    // may go.
    const grpc::Slice slice(bytes);
    return grpc::ByteBuffer(&slice, 1);
}

std::string Unpacked(const grpc::ByteBuffer& buffer) {
    // A message may arrive in several slices, which are joined in their order. An invalid buffer
    // gives an empty text.
    std::vector<grpc::Slice> slices;
    std::string bytes;
    if (buffer.Valid() && buffer.Dump(&slices).ok()) {
        for (const grpc::Slice& slice : slices)
            bytes.append(reinterpret_cast<const char*>(slice.begin()), slice.size());
    }
    return bytes;
}

std::string Shown(const httplib::Result& result) {
    // Failures come back in brackets, so a test compares one string for every outcome: the body
    // for 200, "[404]" for another status, the error's name when no answer came.
    if (!result) return "[" + httplib::to_string(result.error()) + "]";
    return result->status == 200 ? result->body : "[" + std::to_string(result->status) + "]";
}

}

TestPlayer::TestPlayer(int gamePort, std::string mid, std::string gameToken)
    : _channel(grpc::CreateChannel("127.0.0.1:" + std::to_string(gamePort), grpc::InsecureChannelCredentials())),
      _mid(std::move(mid)),
      _token(std::move(gameToken)) {}

Protocol::ProtoEnterWorld2Res TestPlayer::Enter() {
    auto world = Call(Protocol::Rpcs::EnterWorld2);
    // Send puts this into the metadata of all later calls. A refused call parses to an empty
    // message and so clears the session.
    Session = world.sessiontoken();
    return world;
}

std::string TestPlayer::Send(const std::string& path, const std::string& bytes) {
    grpc::ClientContext context;
    // Timeout counts in seconds. It also bounds the blocking wait on the queue below.
    context.set_deadline(std::chrono::system_clock::now() + std::chrono::seconds(Timeout));
    context.AddMetadata("mid", _mid);
    context.AddMetadata("authorization", "Bearer " + _token);
    context.AddMetadata("session-token", Session);
    // A counter, not a time: 1, 2, 3. It rises even when RequestId repeats the same id.
    context.AddMetadata("request-time", std::to_string(++_count));
    context.AddMetadata("log-context", LogContext(RequestId.empty() ? Guid::New().ToString() : RequestId));

    grpc::GenericStub stub(_channel);
    grpc::CompletionQueue queue;
    const auto call = stub.PrepareUnaryCall(&context, path, Packed(bytes), &queue);
    call->StartCall();
    grpc::ByteBuffer answer;
    grpc::Status status;
    // The tag only has to be some pointer. One operation is on the queue, so the next event must
    // be this one, and the outcome is read from status.
    call->Finish(&answer, &status, this);
    void* tag = nullptr;
    bool isDone = false;
    queue.Next(&tag, &isDone);
    Error = status.error_message();
    return status.ok() ? Unpacked(answer) : std::string();
}

// The random name keeps the data of test runs apart. The ports are members and exist before this
// body runs.
ServerTest::ServerTest() : folder(std::filesystem::temp_directory_path() / Guid::New().ToString()) {
    Start(webPort.Number(), gamePort.Number());
}

ServerTest::~ServerTest() {
    // The server goes first, so that it no longer uses the folder when that is removed.
    server.reset();
    std::filesystem::remove_all(folder);
}

void ServerTest::Start(int httpPort, int gamePort, PlayerStart start) {
    // The clock is read through this at each call, so Wait takes effect without a restart.
    server = std::make_unique<LocalServer>(ServerOptions{httpPort, gamePort, folder, FindResource("SampleWorld"),
                                                         PlayerCheck::Tokens, 3, start, [this] { return now; }});
}

void ServerTest::Restart(PlayerStart start) {
    // The ports are read while the server still exists. It must be gone before Start, which would
    // otherwise build the new one while the old one holds them. The folder stays, and with it the
    // saved players.
    const int http = server->HttpPort(), game = server->GamePort();
    server.reset();
    Start(http, game, start);
}

void ServerTest::ChangePlayer(const std::string& mid, const std::function<void(Saves::Player& player)>& change) const {
    PlayerStore players(folder / "players.db", {});
    // What the server saves between the reading and the writing would be lost.
    players.WriteTogether([&] { players.Change(mid, change); });
}

TestPlayer ServerTest::NewPlayer() { return Register(Post("/v3/login", R"({"guest_secret":""})")); }

TestPlayer ServerTest::Register(const std::string& login) const {
    // A failed login gives empty texts here, which shows only in the Error of the calls that
    // follow.
    TestPlayer player(server->GamePort(), TextIn(login, "mid"), TextIn(login, "game_access_token"));
    player.Call(Protocol::Rpcs::Register);
    return player;
}

std::string ServerTest::Get(const std::string& path) const {
    return Shown(httplib::Client("127.0.0.1", server->HttpPort()).Get(path.c_str()));
}

void ServerTest::Delete(const std::string& path) const {
    httplib::Client("127.0.0.1", server->HttpPort()).Delete(path.c_str());
}

void ServerTest::BeginWith(const std::string& start) const {
    httplib::Request request;
    request.method = "POST";
    request.path = "/control/stay?start=" + start;
    // Returning false makes httplib cancel at the first piece of the body, so the call ends there
    // and the connection closes with the client.
    request.content_receiver = [](auto&&...) { return false; };
    httplib::Client("127.0.0.1", server->HttpPort()).send(request);
}

std::string ServerTest::Post(const std::string& path, const std::string& body) const {
    return Shown(httplib::Client("127.0.0.1", server->HttpPort()).Post(path.c_str(), body, "application/json"));
}

Protocol::ProtoBuildSegmentReq SiteFor(const std::string& buildingKey, int x, int z) {
    Protocol::ProtoBuildSegmentReq request;
    request.mutable_buildreqbundle()->set_buildingkey(buildingKey);
    request.mutable_buildreqbundle()->mutable_chunkmin()->set_x(x);
    request.mutable_buildreqbundle()->mutable_chunkmin()->set_z(z);
    return request;
}

int SendRobotOf(TestPlayer& player) {
    using namespace Protocol;
    constexpr int end = 2'000'016;
    int site = 2'000'000;
    ProtoStartWorkResourceSiteReq start;
    // The request keeps the index just tried while site is already one ahead, so 2'000'015 is the
    // last one sent. If the first two are refused and the third is taken, 2'000'002 is returned.
    do start.set_siteindex(site++);
    while (player.Call(Rpcs::StartWorkResourceSite, start).cleanrobot().worktype() != SiteClean && site < end);
    EXPECT_EQ("", player.Error);
    return start.siteindex();
}

std::string TextIn(const std::string& json, const std::string& key) {
    // Matches only a quoted value directly behind the colon, without a space. In {"mid":"42"} the
    // match is at 1 and 7 long, the closing quote at 10, which leaves 10 - 1 - 7 = 2 characters.
    // Escapes stay as they are.
    const std::string start = "\"" + key + "\":\"";
    const std::size_t from = json.find(start);
    if (from == std::string::npos) return "";
    return json.substr(from + start.size(), json.find('"', from + start.size()) - from - start.size());
}

}
