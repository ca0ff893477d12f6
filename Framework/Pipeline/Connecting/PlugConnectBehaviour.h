#pragma once

#include "Framework/Pipeline/Connecting/PlugConnection.h"

namespace Nimb::Framework {

// Connects the pipelines when it is told to, whether or not its object is active. One that fails is logged, and the
// others go on.
class PlugConnectBehaviour : public PlugConnection {
public:
    bool IsConnected() const { return _source.has_value(); }

    // Both throw an InvalidOperationException when that is so already.
    void Connect(SourceHold source);
    void Disconnect();
    void TryDisconnect();
    // To another source, and to the same one again.
    void Reconnect(SourceHold source);
    void Reconnect();

    void OnDestroy() override { TryDisconnect(); }

private:
    bool IsInUse() const override { return IsConnected(); }
    void ConnectAll();
    void DisconnectAll();
    void LogFailure(std::string_view what, const PluggedPipeline& pipeline) const;
};

}
