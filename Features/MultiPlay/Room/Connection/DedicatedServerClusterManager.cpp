/*
 * Measures once how long each cluster takes to answer an HTTP request and sorts the clusters by
 * it, fastest first. Init starts the measurement, GetBestClusterAsync starts it if need be and
 * waits for its end, and GetResponseTimeAsync reads what is in the list so far.
 */
#include "Features/MultiPlay/Room/Connection/DedicatedServerClusterManager.h"

#include <algorithm>
#include <limits>

#include "Engine/Tasks/FrameTime.h"
#include "Engine/Web/WebRequest.h"
#include "Network/World/MultiPlayApi.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

// Rooms that far away cannot be played in.
constexpr double longestPing = 3;

Task<UtcTime> PingAsync(std::string host) {
    const double start = Time::RealNow();
    const WebTransfer transfer({.Url = "http://" + host, .Timeout = longestPing});
    co_await transfer.WaitAsync();
    if (transfer.Result() != WebResult::Success) co_return UtcTime(std::numeric_limits<std::int64_t>::max());
    // From seconds to whole milliseconds: 0.0859 becomes 85.
    co_return UtcTime(static_cast<std::int64_t>((Time::RealNow() - start) * 1000));
}

}

void DedicatedServerClusterManager::Init() {
    // The task is kept even if it fails, so later calls do not measure again.
    if (!_measurement) _measurement = MeasureAsync();
}

// One after the other, or they would slow each other down.
Task<> DedicatedServerClusterManager::MeasureAsync() {
    const auto answer = co_await _multiPlayApi.GetMultiPingEndpointListAsync();
    for (const auto& endpoint : answer->pingendpointlist()) {
        const UtcTime time = co_await PingAsync(endpoint.hostname());
        _clusterResponseList.push_back({endpoint.clustername(), time});
    }
    // Equal times keep the order of the answer. If no cluster responds, all have the largest
    // number and the first one listed is the best.
    std::ranges::stable_sort(_clusterResponseList, {}, &DedicatedServerEndPoint::ResponseTime);
}

Task<std::string> DedicatedServerClusterManager::GetBestClusterAsync() {
    Init();
    co_await *_measurement;
    // Clusters that did not respond are in the list too, so it is empty only when none were named.
    if (_clusterResponseList.empty()) throw ArgumentOutOfRangeException("_clusterResponseList");
    co_return _clusterResponseList.front().ClusterName;
}

UtcTime DedicatedServerClusterManager::GetResponseTimeAsync(const std::string& clusterName) const {
    const auto found = std::ranges::find(_clusterResponseList, clusterName, &DedicatedServerEndPoint::ClusterName);
    return found == _clusterResponseList.end() ? UtcTime::FarFuture : found->ResponseTime;
}

}
