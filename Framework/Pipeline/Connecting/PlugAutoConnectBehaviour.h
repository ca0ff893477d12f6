#pragma once

#include "Framework/Pipeline/Connecting/PlugConnection.h"

namespace Nimb::Framework {

// Connects the pipelines while its object is active and enabled.
class PlugAutoConnectBehaviour : public PlugConnection {
public:
    void ActivateAutoConnect(SourceHold source);
    void DeactivateAutoConnect();

    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { DeactivateAutoConnect(); }

private:
    bool IsInUse() const override { return _isConnected; }
    // A failure leaves those connected that come before it.
    void ConnectAll();
    // Throws the first failure, after all have been disconnected.
    void DisconnectAll();

    bool _isConnected = false;
};

}
