/*
 * Lets a test drive an API class without a network, because the fixture is itself the channel that
 * its Sender calls. A test first files an answer or a failure under the path of an rpc, then makes
 * the call, and then looks at the request kept under that same path. Call hands back a finished
 * task, so no frame has to run in between.
 */
#pragma once

#include <gmock/gmock.h>
#include <google/protobuf/message.h>

#include <map>

#include "Base/Scenes/EngineApp.h"
#include "Base/Time/Clock.h"
#include "Base/Types/Response.h"
#include "Engine/Frame/FrameLoop.h"
#include "Model/Transactions/ServerChanges.h"
#include "Network/Requests/MetadataProvider.h"
#include "Network/Requests/Sender.h"
#include "Protocol/Rpcs.h"

namespace Nimb::Network {

// Stands in for the way to the server: what an API class sends, and what it makes of an answer.
class ApiTest : public testing::Test, public IServerChannel, public IGameSceneLoader {
protected:
    // The frame loop and the quitting flag are static and would carry over into the next test.
    ~ApiTest() override {
        FrameLoop::Shutdown();
        ApplicationState::SetIsQuitting(false);
    }

    template <class TRequest, class TResponse>
    void Answer(const Protocol::Rpc<TRequest, TResponse>& rpc, const TResponse& response) {
        // Filed as a copy, and it serves every later call of this path until another answer
        // replaces it.
        answers[rpc.Path] = std::make_shared<TResponse>(response);
    }
    // Once.
    template <class TRequest, class TResponse>
    void Fail(const Protocol::Rpc<TRequest, TResponse>& rpc, StatusCode code, const std::string& detail = "") {
        failures[rpc.Path] = std::make_exception_ptr(RpcException(code, detail));
    }
    // The last one.
    template <class TRequest, class TResponse>
    const TRequest& Sent(const Protocol::Rpc<TRequest, TResponse>& rpc) const {
        // Throws if the path was never called or if its request is of another type.
        return dynamic_cast<const TRequest&>(*sent.at(rpc.Path));
    }
    // Answers come at once.
    template <class T>
    static T Await(const Task<T>& task) {
        EXPECT_TRUE(task.IsCompleted());
        return task.GetResult();
    }
    static std::string NamesOf(const ServerChanges& changes) {
        std::string names;
        for (const auto& command : changes) {
            const ICommand& named = *command;
            names += TypeName(typeid(named)) + " ";
        }
        return names;
    }

    Task<std::shared_ptr<const Message>> Call(std::string path, std::shared_ptr<const Message> request,
                                              std::shared_ptr<Message> answer, const Metadata& headers, Deadline,
                                              CancellationToken) override {
        // The request is recorded before the outcome is chosen, so a refused call can be looked up
        // and is counted as well.
        sent[path] = std::move(request);
        lastHeaders = headers;
        ++calls;
        // extract takes the failure out of the map, so the next call of the path gets its answer
        // again.
        if (const auto failure = failures.extract(path)) {
            return Task<std::shared_ptr<const Message>>::FromError(failure.mapped());
        }
        // A path without a filed answer is no error: the message goes back just as the caller
        // passed it in.
        if (const auto found = answers.find(path); found != answers.end()) answer->CopyFrom(*found->second);
        return Task<std::shared_ptr<const Message>>::FromResult(std::shared_ptr<const Message>(answer));
    }
    void RestartApp() override {}

    std::map<std::string, std::shared_ptr<Message>> answers;
    std::map<std::string, std::exception_ptr> failures;
    std::map<std::string, std::shared_ptr<const Message>> sent;
    Metadata lastHeaders;
    int calls = 0;
    FixedClock clock{UtcTime(1000)};
    std::shared_ptr<MetadataProvider> metadata = std::make_shared<MetadataProvider>(
        [] { return std::string(); }, Mid("player"), "", std::make_shared<EmptyLogContextProvider>());
    // The pointer shares ownership with an empty shared_ptr, so it never deletes the fixture. The
    // sender is declared last and is therefore destroyed first, while the clock and the maps still
    // exist.
    Owned<Sender> sender =
        MakeOwned<Sender>(std::shared_ptr<IServerChannel>(std::shared_ptr<void>(), this), metadata, clock, *this);
};

}
