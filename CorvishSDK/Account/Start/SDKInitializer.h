#pragma once

#include <functional>

namespace Nimb::CorvishSDK::SDKInitializer {

// Starts the SDK's services one after the other. Whoever asks while they start waits for the same end.
void Initialize(std::function<void()> onAfterInitialize);
bool IsInitialized();

}
