/*
 * Gives each request a number and watches it frame by frame, calling giveUp unless the number is
 * cleared or replaced first.
 */
#include "Features/Purchases/Billing/StoreRequest.h"

#include "Engine/Native/NativePanel.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Billing {

using namespace Engine;

void StoreRequest::Begin(std::function<void()> giveUp) {
    *_open = ++_last;
    // The wait shares ownership of the number, so it can still read it when this object is gone.
    WaitAsync(_open, _last, std::move(giveUp));
}

// Reading and clearing are one step, so a second answer finds 0 and gets false.
bool StoreRequest::End() { return std::exchange(*_open, 0) != 0; }

Task<> StoreRequest::WaitAsync(std::shared_ptr<int> open, int number, std::function<void()> giveUp) {
    constexpr double longestSilence = 30;
    double silence = 0;
    while (silence < longestSilence) {
        co_await NextFrame();
        // After a second Begin the open number is 2, and the wait for 1 ends here.
        if (*open != number) co_return;
        silence = NativePanel::IsAnyOpen() ? 0 : silence + Time::UnscaledDelta();
    }
    giveUp();
}

}
