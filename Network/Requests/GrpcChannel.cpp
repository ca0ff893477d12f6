/*
 * Carries calls to the game server over gRPC and brings the answers back to the main thread. Call
 * fills a GrpcCall with headers, deadline and messages, and Start hands it to the transport. The
 * transport's thread parses the answer, then queues Complete on the main thread, which settles the
 * task. GrpcCalls counts each call from Start until its answer is queued, so that the end of the
 * process can wait for it.
 */
#include "Network/Requests/GrpcChannel.h"

#include <google/protobuf/message.h>
#include <grpcpp/channel.h>
#include <grpcpp/create_channel.h>
#include <grpcpp/generic/generic_stub.h>
#include <grpcpp/impl/codegen/proto_utils.h>
#include <grpcpp/support/channel_arguments.h>

#include <algorithm>

#include "Base/Types/Response.h"
#include "Engine/Tasks/Await.h"
#include "Network/Requests/GrpcCalls.h"
#include "Network/Requests/Metadata.h"

namespace Nimb::Network {

namespace {

constexpr DebugLogger grpcChannelLogger{"GrpcChannelProvider"};
constexpr int securePort = 443;
// The details of a village can be larger than what the transport takes by itself.
constexpr int largestAnswer = 64 * 1024 * 1024;

using google::protobuf::MessageLite;
using AnyStub = grpc::TemplatedGenericStub<MessageLite, grpc::ByteBuffer>;

// Everything that the transport needs until it has answered. Made and destroyed on the main thread.
struct GrpcCall {
    grpc::ClientContext Context;
    std::shared_ptr<const Message> Request;
    grpc::ByteBuffer AnswerBytes;
    std::shared_ptr<Message> Answer;
    CompletionSource<std::shared_ptr<const Message>> Completion;
    Subscription Cancellation;
};

bool IsThisDevice(const std::string& domain) {
    return domain == "localhost" || domain == "::1" || domain.starts_with("127.");
}

std::shared_ptr<grpc::ChannelCredentials> ChooseCredentials(const Endpoint& endpoint) {
    // The port alone decides on encryption: 443 gets TLS, and any other port gets a plain
    // connection, with a warning unless the domain is this device.
    if (endpoint.Port == securePort) return grpc::SslCredentials({});
    if (!IsThisDevice(endpoint.Domain)) {
        grpcChannelLogger.Warning(nullptr, "The way to " + endpoint.ToString() + " is not encrypted.");
    }
    return grpc::InsecureChannelCredentials();
}

std::shared_ptr<grpc::Channel> CreateChannel(const Endpoint& endpoint) {
    grpc::ChannelArguments options;
    options.SetMaxReceiveMessageSize(largestAnswer);
    // Or a new channel would wait as long as the one before it.
    options.SetInt(GRPC_ARG_USE_LOCAL_SUBCHANNEL_POOL, 1);
    return grpc::CreateCustomChannel(endpoint.Domain + ':' + std::to_string(endpoint.Port), ChooseCredentials(endpoint),
                                     options);
}

// The transport ends the process when it gets others, and some of these texts come from servers.
bool CanBeSent(const std::string& value) {
    return std::ranges::all_of(value, [](char letter) { return letter >= ' ' && letter <= '~'; });
}

void AddHeaders(grpc::ClientContext& context, const Metadata& headers) {
    for (const auto& [key, value] : headers.Entries()) {
        // Thrown before the call is started, so nothing has to be undone in GrpcCalls.
        if (!CanBeSent(value)) throw FormatException("The header " + key + " holds characters that cannot be sent.");
        context.AddMetadata(key, value);
    }
}

// The transport would call an answer that it cannot read a success.
grpc::Status ReadAnswer(GrpcCall& call, const grpc::Status& status) {
    if (!status.ok()) return status;
    return grpc::SerializationTraits<MessageLite>::Deserialize(&call.AnswerBytes, call.Answer.get());
}

void Complete(GrpcCall& call, const grpc::Status& status) {
    // Comes first, so that a later cancellation cannot reach the context of a call that is about
    // to be destroyed.
    call.Cancellation.Dispose();
    if (status.ok()) return call.Completion.SetResult(std::shared_ptr<const Message>(call.Answer));
    const auto code = static_cast<StatusCode>(status.error_code());
    call.Completion.SetException(std::make_exception_ptr(RpcException(code, status.error_message())));
}

void Start(const std::shared_ptr<grpc::Channel>& channel, const std::string& path, std::shared_ptr<GrpcCall> call) {
    // The reference is taken first because the callback below moves the pointer away, perhaps
    // before the other arguments are evaluated.
    GrpcCall& started = *call;
    // Must precede UnaryCall, since the answer can arrive on another thread before that returns.
    GrpcCalls::Instance().Begin(started.Context);
    AnyStub(channel).UnaryCall(&started.Context, path, {}, started.Request.get(), &started.AnswerBytes,
                               [call = std::move(call)](const grpc::Status& ended) mutable {
                                   // Must come before the call is handed on: the main thread may
                                   // destroy it at once, and GrpcCalls would cancel a context that
                                   // is gone.
                                   GrpcCalls::Instance().Release(call->Context);
                                   const grpc::Status status = ReadAnswer(*call, ended);
                                   // Moved rather than copied, so that this thread does not keep
                                   // the last reference and destroy the call here. The answer has
                                   // to be read before the move.
                                   RunOnMainThread([call = std::move(call), status] { Complete(*call, status); });
                                   // Comes last, so that the end of the process waits until the
                                   // answer is in the main thread's queue.
                                   GrpcCalls::Instance().End();
                               });
}

}

CancellationToken GrpcContext::ShutdownToken() {
    static const CancellationSource source;
    return source.Token();
}

const std::shared_ptr<grpc::Channel>& GrpcChannelProvider::GetGameChannel() {
    // After an outage a channel refuses calls for minutes without trying. A new one tries at once.
    const bool isRefusing = _gameChannel && _gameChannel->GetState(false) == GRPC_CHANNEL_TRANSIENT_FAILURE;
    // GetState(false) only looks at the state and does not start a connection.
    if (!_gameChannel || isRefusing) _gameChannel = CreateChannel(GameEndpoint);
    return _gameChannel;
}

Task<std::shared_ptr<const Message>> GrpcChannelProvider::Call(std::string path, std::shared_ptr<const Message> request,
                                                               std::shared_ptr<Message> answer, const Metadata& headers,
                                                               Deadline deadline, CancellationToken token) {
    const auto call = std::make_shared<GrpcCall>();
    AddHeaders(call->Context, headers);
    call->Context.set_deadline(deadline);
    call->Request = std::move(request);
    call->Answer = std::move(answer);
    // Holds a bare pointer, so the registration does not keep the call alive. Complete ends it
    // while the call still exists.
    call->Cancellation = token.Register([call = call.get()] { call->Context.TryCancel(); });
    const auto task = call->Completion.GetTask();
    Start(GetGameChannel(), path, call);
    return task;
}

}
