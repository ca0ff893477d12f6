#pragma once

#include <mutex>
#include <thread>
#include <vector>

#include "Engine/Web/WebRequest.h"

namespace Nimb::Engine {

class CurlTransfer;

// Runs all transfers. Starts with the first of them.
class WebThread {
public:
    static std::shared_ptr<WebThread> Instance();
    WebThread();
    ~WebThread();

    void Add(std::shared_ptr<TransferState> state);
    // Lets it look for what was dropped.
    void Wake();

private:
    void Run();
    bool TakeNew();
    void Start(std::shared_ptr<TransferState> state);
    void EndDropped();
    void EndCompleted();

    void* _multi;
    std::mutex _mutex;
    std::vector<std::shared_ptr<TransferState>> _new;
    bool _isStopping = false;
    std::vector<std::unique_ptr<CurlTransfer>> _running;
    std::thread _thread;
};

}
