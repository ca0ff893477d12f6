#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>

#include "Engine/Web/WebRequest.h"

namespace Nimb::Engine {

class WebThread;

struct WebAnswer {
    WebResult Result = WebResult::Running;
    int Status = 0;
    std::string Error;
    // By their names in small letters.
    Dictionary<std::string, std::string> Headers;
    std::string Body;
};

// What a transfer shares with the web thread. Only the main thread may let go of it last, because flows hang on it.
struct TransferState {
    // Called on the web thread.
    void HandOver(WebAnswer answer);
    // Shows the answer that was handed over.
    void Finish();

    WebRequest Request;
    std::atomic<bool> IsDropped = false;
    std::atomic<std::int64_t> Received = 0;
    std::atomic<std::int64_t> Expected = 0;
    std::weak_ptr<WebThread> Thread;

    std::mutex Mutex;
    std::condition_variable HandedOver;
    std::optional<WebAnswer> Next;

    WebAnswer Answer;
    CompletionSource<> End;
};

}
