#include <grpcpp/grpcpp.h>
#include <gtest/gtest.h>

#include <future>

#include "Protocol/Fwd.h"
#include "Protocol/Services/AuthService.grpc.pb.h"
#include "Protocol/Services/CheatService.grpc.pb.h"
#include "Protocol/Services/CommunityService.grpc.pb.h"
#include "Protocol/Services/GmToolService.grpc.pb.h"
#include "Protocol/Services/MultiModeService.grpc.pb.h"
#include "Protocol/Services/NotiService.grpc.pb.h"
#include "Protocol/Services/PingService.grpc.pb.h"
#include "Protocol/Services/UserService.grpc.pb.h"
#include "Protocol/Services/WorldService.grpc.pb.h"

namespace Nimb::Protocol {

namespace {

using grpc::ClientContext;
using grpc::ServerContext;
using grpc::Status;
using grpc::StatusCode;

// Puts a prefix before the language, so the answer shows that the request arrived and was not just
// echoed.
struct Auth : AuthService::Service {
    Status Register(ServerContext*, const ProtoRegisterReq* request, ProtoRegisterRes* response) override {
        response->set_mid("mid-" + request->gamelanguage());
        return Status::OK;
    }
};

struct Cheat : CheatService::Service {
    Status AddItem(ServerContext*, const ProtoAddItemReq* request, ProtoItemInventoryInfo* response) override {
        response->set_amount(request->amount());
        return Status::OK;
    }
};

struct Community : CommunityService::Service {
    Status LikeVillage(ServerContext*, const ProtoLikeVillageReq*, ProtoLikeVillageRes*) override {
        // The name of the error travels as the message of the status; the response stays unfilled.
        return {StatusCode::FAILED_PRECONDITION, "SVR_ERROR_10011_INVALID_REQUEST_TIME"};
    }
};

struct GmTool : GmToolService::Service {
    Status HelloWorld(ServerContext*, const ProtoHelloWorldReq* request, ProtoHelloWorldRes* response) override {
        // Returned as text, which shows a time beyond 32 bits, such as 5000000000, in full.
        response->set_resultstring(std::to_string(request->currentunixtime()));
        return Status::OK;
    }
};

struct MultiMode : MultiModeService::Service {
    Status DediAuthPing(ServerContext* context, const Empty*, Empty*) override {
        // Only the presence of the key counts, whatever its value. gRPC metadata keys are in lower
        // case.
        return context->client_metadata().contains("room-guid") ? Status::OK : Status(StatusCode::UNAUTHENTICATED, "");
    }
};

struct Noti : NotiService::Service {
    Status JoinChannel(ServerContext*, grpc::ServerReaderWriter<ProtoNotiMsgRes, ProtoNotiLoginReq>* stream) override {
        // Read waits for the next message and gives false once the client has finished writing or
        // the call has broken off. The loop then ends and the status closes the stream.
        for (ProtoNotiLoginReq request; stream->Read(&request);) {
            ProtoNotiMsgRes response;
            response.set_msg("Welcome, " + request.mid());
            stream->Write(response);
        }
        return Status::OK;
    }
};

struct Ping : PingService::Service {
    // Ping itself is not overridden, so the generated base class answers it with UNIMPLEMENTED.
    Status AuthorizedPing(ServerContext*, const ProtoEcho* request, ProtoEchoReply* response) override {
        response->set_message(request->message());
        return Status::OK;
    }
};

struct User : UserService::Service {
    Status GetServerTimeInfo(ServerContext*, const Empty*, ProtoGetServerTimeInfoRes* response) override {
        response->set_curserverunixtimemillisec(1'700'000'000'000);
        return Status::OK;
    }
};

// Answers nothing until the caller gives up.
class Silence : public grpc::ServerUnaryReactor {
private:
    // Runs when the client cancels or its deadline passes. Finish is still required then: without
    // it OnDone would not come and the call would stay open on the server.
    void OnCancel() override { Finish(Status::CANCELLED); }
    // The last callback that gRPC makes on a reactor, so the object that GetCells created with new
    // can go here.
    void OnDone() override { delete this; }
};

// The calls that it answers, since all of the service's would take long to compile.
using WorldCalls = WorldService::WithCallbackMethod_GetCells<
    WorldService::WithCallbackMethod_IsVisitableVillage<WorldService::Service>>;
struct World : WorldCalls {
    // Fulfilled when GetCells has arrived. A promise takes one value, so a World can serve that
    // call once; each test has a World of its own.
    std::promise<void> Called;

    grpc::ServerUnaryReactor* GetCells(grpc::CallbackServerContext*, const ProtoGetCellsReq*,
                                       ProtoGetCellsRes*) override {
        // Set before the return, so a waiting test knows that the call is in the server's hands.
        Called.set_value();
        return new Silence;
    }

    grpc::ServerUnaryReactor* IsVisitableVillage(grpc::CallbackServerContext* context,
                                                 const ProtoIsVisitableVillageReq* request,
                                                 ProtoIsVisitableVillageRes* response) override {
        response->set_isvisitable(request->targetmid() == "friend");
        // This reactor belongs to the context, so it is not deleted here, unlike Silence. Finish
        // may be called before the reactor is returned.
        auto* reactor = context->DefaultReactor();
        reactor->Finish(Status::OK);
        return reactor;
    }
};

// All services behind one channel, as the game server offers them.
class Services : public testing::Test {
protected:
    Services() {
        grpc::ServerBuilder builder;
        int port = 0;
        // Port 0 asks the system for a free one, so test runs do not collide. The chosen number is
        // written to port by BuildAndStart, and the channel can be made only after that.
        builder.AddListeningPort("127.0.0.1:0", grpc::InsecureServerCredentials(), &port);
        for (grpc::Service* service : std::initializer_list<grpc::Service*>{
                 &_auth, &_cheat, &_community, &_gmTool, &_multiMode, &_noti, &_ping, &_user, &_world}) {
            builder.RegisterService(service);
        }
        _server = builder.BuildAndStart();
        _channel = grpc::CreateChannel("127.0.0.1:" + std::to_string(port), grpc::InsecureChannelCredentials());
    }

    // Sends a request that the server never answers.
    std::future<Status> AskForCells(ClientContext& context) {
        // Returns at once; the callback fulfils the promise later on a gRPC thread. Request and
        // response are members because they have to outlive this method while the call runs.
        WorldService::NewStub(_channel)->async()->GetCells(&context, &_request, &_response,
                                                           [this](Status status) { _status.set_value(status); });
        // A promise gives out its future once, so a test can ask for cells one time.
        return _status.get_future();
    }

    // The server keeps plain pointers to the services. Members are destroyed in reverse order, so
    // they stand before _server and outlive it.
    Auth _auth;
    Cheat _cheat;
    Community _community;
    GmTool _gmTool;
    MultiMode _multiMode;
    Noti _noti;
    Ping _ping;
    User _user;
    World _world;
    std::unique_ptr<grpc::Server> _server;
    std::shared_ptr<grpc::Channel> _channel;
    // A client context serves a single call; a test that makes a second one needs another context.
    ClientContext _context;

private:
    ProtoGetCellsReq _request;
    ProtoGetCellsRes _response;
    std::promise<Status> _status;
};

}

TEST_F(Services, AuthAnswers) {
    ProtoRegisterReq request;
    request.set_gamelanguage("zhHans");
    ProtoRegisterRes response;
    ASSERT_TRUE(AuthService::NewStub(_channel)->Register(&_context, request, &response).ok());
    EXPECT_EQ(response.mid(), "mid-zhHans");
}

TEST_F(Services, CheatAnswers) {
    ProtoAddItemReq request;
    // Negative, to show that the sign survives.
    request.set_amount(-3);
    ProtoItemInventoryInfo response;
    ASSERT_TRUE(CheatService::NewStub(_channel)->AddItem(&_context, request, &response).ok());
    EXPECT_EQ(response.amount(), -3);
}

TEST_F(Services, CommunityRefusesByTheNameOfTheError) {
    ProtoLikeVillageRes response;
    const auto status = CommunityService::NewStub(_channel)->LikeVillage(&_context, {}, &response);
    EXPECT_EQ(status.error_code(), StatusCode::FAILED_PRECONDITION);
    EXPECT_EQ(status.error_message(), "SVR_ERROR_10011_INVALID_REQUEST_TIME");
}

TEST_F(Services, GmToolAnswers) {
    ProtoHelloWorldReq request;
    request.set_currentunixtime(5'000'000'000);
    ProtoHelloWorldRes response;
    ASSERT_TRUE(GmToolService::NewStub(_channel)->HelloWorld(&_context, request, &response).ok());
    EXPECT_EQ(response.resultstring(), "5000000000");
}

TEST_F(Services, MultiModeSeesTheHeaders) {
    _context.AddMetadata("room-guid", "0f8fad5b-d9cb-469f-a165-70867728950e");
    Empty response;
    EXPECT_TRUE(MultiModeService::NewStub(_channel)->DediAuthPing(&_context, {}, &response).ok());
}

TEST_F(Services, NotiAnswersEachMessageOfTheStream) {
    const auto stream = NotiService::NewStub(_channel)->JoinChannel(&_context);
    for (const std::string mid : {"a", "b"}) {
        ProtoNotiLoginReq request;
        request.set_mid(mid);
        // Writing and reading take turns. The second round shows that the server keeps the stream
        // open after an answer.
        ASSERT_TRUE(stream->Write(request));
        ProtoNotiMsgRes response;
        ASSERT_TRUE(stream->Read(&response));
        EXPECT_EQ(response.msg(), "Welcome, " + mid);
    }
    // Ends the server's reading loop. Without it the server would wait for another message and
    // Finish for the server.
    stream->WritesDone();
    EXPECT_TRUE(stream->Finish().ok());
}

TEST_F(Services, PingAnswersOnlyWhatTheServerServes) {
    ProtoEcho request;
    // Text outside ASCII has to arrive unchanged.
    request.set_message("안녕");
    ProtoEchoReply response;
    const auto stub = PingService::NewStub(_channel);
    ASSERT_TRUE(stub->AuthorizedPing(&_context, request, &response).ok());
    EXPECT_EQ(response.message(), request.message());

    ClientContext context;
    const auto status = stub->Ping(&context, request, &response);
    EXPECT_EQ(status.error_code(), StatusCode::UNIMPLEMENTED);
    EXPECT_EQ(status.error_message(), "");
}

TEST_F(Services, UserAnswers) {
    ProtoGetServerTimeInfoRes response;
    ASSERT_TRUE(UserService::NewStub(_channel)->GetServerTimeInfo(&_context, {}, &response).ok());
    EXPECT_EQ(response.curserverunixtimemillisec(), 1'700'000'000'000);
}

TEST_F(Services, WorldAnswers) {
    ProtoIsVisitableVillageReq request;
    request.set_targetmid("friend");
    ProtoIsVisitableVillageRes response;
    ASSERT_TRUE(WorldService::NewStub(_channel)->IsVisitableVillage(&_context, request, &response).ok());
    EXPECT_TRUE(response.isvisitable());
}

TEST_F(Services, CallEndsAtItsDeadline) {
    // Has to be set before the call starts. The server never answers by itself, so the deadline is
    // what ends the wait.
    _context.set_deadline(std::chrono::system_clock::now() + std::chrono::milliseconds(50));
    EXPECT_EQ(AskForCells(_context).get().error_code(), StatusCode::DEADLINE_EXCEEDED);
}

TEST_F(Services, CallEndsWhenCancelled) {
    auto status = AskForCells(_context);
    // Waiting for the server first makes sure that a running call is cancelled, and not one that
    // has yet to arrive.
    _world.Called.get_future().wait();
    _context.TryCancel();
    // TryCancel only asks for the end; the future waits until the client has the final status.
    EXPECT_EQ(status.get().error_code(), StatusCode::CANCELLED);
}

}
