#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Base/Types/TimeValues.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

// Where rooms run, and how long an answer from there takes.
struct DedicatedServerEndPoint {
    std::string ClusterName;
    // In milliseconds. The largest number when there was no answer.
    UtcTime ResponseTime;
};

// Finds the servers that answer the player fastest, once.
class DedicatedServerClusterManager : public Object {
public:
    explicit DedicatedServerClusterManager(Network::IMultiPlayApi& multiPlayApi) : _multiPlayApi(multiPlayApi) {}

    void Init();
    // When all have been asked. Throws an ArgumentOutOfRangeException when there are none, and what the request for
    // their list ended with.
    Task<std::string> GetBestClusterAsync();
    // As far as it is known by now; UtcTime::FarFuture until then.
    UtcTime GetResponseTimeAsync(const std::string& clusterName) const;

private:
    Task<> MeasureAsync();

    Network::IMultiPlayApi& _multiPlayApi;
    std::vector<DedicatedServerEndPoint> _clusterResponseList;
    std::optional<Task<>> _measurement;
};

}
