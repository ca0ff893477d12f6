#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

// Lets only one flow of a screen run at a time, so that a second tap starts nothing:
//     void UIShopPresenter::HandleOnClickBuy() {
//         _flow.Run([this] { return BuyAsync(); });
//     }
class OneFlow {
public:
    // Does nothing until the last one has ended, however it ended. The task ends with the flow.
    template <class Start>
    Task<> Run(Start start) {
        return RunUnless(_isRunning, std::move(start));
    }
    bool IsRunning() const { return *_isRunning; }

private:
    template <class Start>
    static Task<> RunUnless(std::shared_ptr<bool> isRunning, Start start) {
        // Already set while it starts, which may bring the next tap.
        if (std::exchange(*isRunning, true)) co_return;
        const Subscription ended([isRunning] { *isRunning = false; });
        co_await start();
    }

    // The flow may be the end of this object.
    std::shared_ptr<bool> _isRunning = std::make_shared<bool>(false);
};

}
