#pragma once

#include "Base/Scenes/IGameSceneLoader.h"
#include "Base/Time/Clock.h"
#include "Data/Tables/Blocks/BlockCustomColliderTable.h"
#include "Data/Tables/Blocks/BlockTemplateTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/RecordCollection.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Login/NetworkServices.h"
#include "Server/Fwd.h"
#include "Server/Tests/Records.h"

namespace Nimb::Server {

// The player's game as far as it talks to the server and keeps what it hears: the login, the requests and the records
// that their answers change. Nothing of it is shown.
class Game : public IGameSceneLoader, Network::IApiEndpointSet {
public:
    Game(int gamePort, const std::string& mid, const std::string& gameToken, IClock& clock);
    ~Game() override { _container.Dispose(); }

    template <class Api>
    Api& Ask() {
        return _container.Resolve<Api>();
    }
    // For parts of the game that are more than requests and records.
    Container& Services() { return _container; }
    // Reads all data files.
    void MakeAllServices() { _container.ResolveEverything(); }
    // Waits for the answer.
    template <class T>
    static T Await(const Task<T>& task) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!task.IsCompleted() && std::chrono::steady_clock::now() < end) FrameLoop::Run(0.01F);
        if (!task.IsCompleted()) throw TimeoutException("The server does not answer.");
        return task.GetResult();
    }
    // Changes the records as the answer says.
    template <class Result>
    static Result Do(Model::Transactor& transactor, const Task<Result>& task) {
        Result result = Await(CommitAsync(transactor, task)).Answer;
        if constexpr (requires { result.Failed(); }) {
            if (result.Failed()) throw InvalidOperationException("The server refuses it.");
        }
        return result;
    }
    template <class Result>
    Result Do(const Task<Result>& task) {
        return Do(_transactor, task);
    }

    std::string Describe() const { return Server::Describe(*_records); }

    const Model::RecordCollection& Records() const { return *_records; }

private:
    void RestartApp() override {}
    Network::Endpoint GameApi() const override { return {"", "127.0.0.1", _gamePort}; }

    int _gamePort;
    Data::TextRepo _texts;
    // They come with the models.
    Data::BlockTemplateTable _blockTemplates;
    Data::BlockCustomColliderTable _blockColliders;
    Network::NetworkServices _network;
    SignalBus _signals;
    Model::GameEventBus _events;
    Model::TransactionNotifier _notifier;
    Model::Transactor _transactor{_notifier};
    Container _container;
    Model::RecordCollection* _records = nullptr;
};

}
