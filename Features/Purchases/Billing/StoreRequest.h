#pragma once

#include <functional>
#include <memory>

#include "Engine/Tasks/Task.h"

namespace Nimb::Billing {

// Something that the store is asked for. Whoever waits for it gets exactly one answer: that of the store, or, when it
// stays silent, ours.
class StoreRequest {
public:
    // Gives up after half a minute. Players may take as long as they like over the store's own window.
    void Begin(std::function<void()> giveUp);
    // False for an answer that nobody waits for any more.
    bool End();

private:
    static Engine::Task<> WaitAsync(std::shared_ptr<int> open, int number, std::function<void()> giveUp);

    int _last = 0;
    // The number of the request that is not answered yet, or 0.
    std::shared_ptr<int> _open = std::make_shared<int>(0);
};

}
