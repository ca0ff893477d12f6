#pragma once

#include <memory>

#include "CorvishSDK/Telemetry/BreadcrumbEvent.h"
#include "CorvishSDK/Telemetry/RingBuffer.h"
#include "Engine/Tasks/Task.h"

// Takes the queued events to the log service: ten at a time, packed and enciphered, and at most one packet a second.
// Without a network they wait, also over the end of the process.
namespace Nimb::CorvishSDK::LogProcessor {

RingBuffer<std::shared_ptr<const BreadcrumbEvent>>& Queue();
void Init();
// False when nobody answers, and the packet has to wait on. The logs live until then.
Task<bool> ResendOldestAsync(OfflineLogs& offline);
// Writes the packets that wait for the network.
void OnApplicationPaused();

}
