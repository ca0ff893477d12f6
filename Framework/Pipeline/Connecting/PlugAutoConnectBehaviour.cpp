/*
 * Keeps a view's pipelines connected while it is enabled. The source outlives a disable, so
 * enabling connects again, until DeactivateAutoConnect drops it.
 */
#include "Framework/Pipeline/Connecting/PlugAutoConnectBehaviour.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger plugAutoConnectBehaviourLogger("PlugAutoConnectBehaviour");

}

void PlugAutoConnectBehaviour::ActivateAutoConnect(SourceHold source) {
    // A second activation is logged and the first source stays; deactivate before giving another.
    if (_source) return plugAutoConnectBehaviourLogger.Error(this, "이미 연결되어있습니다: " + Name());
    _source = std::move(source);
    if (IsActiveAndEnabled()) ConnectAll();
}

void PlugAutoConnectBehaviour::DeactivateAutoConnect() {
    if (_isConnected) DisconnectAll();
    _source.reset();
}

void PlugAutoConnectBehaviour::OnEnable() {
    if (_source && !_isConnected) ConnectAll();
}

void PlugAutoConnectBehaviour::OnDisable() {
    if (_isConnected) DisconnectAll();
}

void PlugAutoConnectBehaviour::ConnectAll() {
    // Set before the loop, so that an OnDisable set off by a value finds something to disconnect.
    _isConnected = true;
    for (PluggedPipeline& pipeline : _pipelines) {
        Connect(pipeline);
        // The value may have hidden the very view that shows it.
        if (!_isConnected) return Disconnect(pipeline);
    }
}

void PlugAutoConnectBehaviour::DisconnectAll() {
    // Cleared first: this is how a ConnectAll still in its loop learns to stop.
    _isConnected = false;
    std::exception_ptr failure;
    for (PluggedPipeline& pipeline : _pipelines) {
        try {
            Disconnect(pipeline);
        } catch (...) {
            // One failure must not leave the others connected; the first is rethrown at the end.
            if (!failure) failure = std::current_exception();
        }
    }
    if (failure) std::rethrow_exception(failure);
}

}
