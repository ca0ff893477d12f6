/*
 * Connects and disconnects a view's pipelines on request, with the held source as the sign of
 * being connected. The source is stored before the pipelines are walked and dropped after it,
 * because the base class reads it for each of them. A pipeline that throws is logged and passed
 * over, so the whole counts as connected even when some of its pipelines are not.
 */
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"

#include <fmt/format.h>

#include "Base/Types/DebugLogger.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger plugConnectBehaviourLogger("PlugConnectBehaviour");

}

void PlugConnectBehaviour::Connect(SourceHold source) {
    if (_source) throw InvalidOperationException("이미 Connect 되어있습니다: " + Name());
    _source = std::move(source);
    ConnectAll();
}

void PlugConnectBehaviour::Disconnect() {
    if (!_source) throw InvalidOperationException("이미 Disconnect 되어있습니다: " + Name());
    DisconnectAll();
    _source.reset();
}

void PlugConnectBehaviour::TryDisconnect() {
    if (_source) Disconnect();
}

void PlugConnectBehaviour::Reconnect(SourceHold source) {
    TryDisconnect();
    Connect(std::move(source));
}

// Keeps the source it has. Without one nothing is thrown from here: each pipeline fails in the
// base Connect and is logged.
void PlugConnectBehaviour::Reconnect() {
    DisconnectAll();
    ConnectAll();
}

void PlugConnectBehaviour::ConnectAll() {
    for (PluggedPipeline& pipeline : _pipelines) {
        try {
            PlugConnection::Connect(pipeline);
        } catch (...) {
            LogFailure("연결", pipeline);
        }
    }
}

void PlugConnectBehaviour::DisconnectAll() {
    for (PluggedPipeline& pipeline : _pipelines) {
        try {
            PlugConnection::Disconnect(pipeline);
        } catch (...) {
            LogFailure("해제", pipeline);
        }
    }
}

void PlugConnectBehaviour::LogFailure(std::string_view what, const PluggedPipeline& pipeline) const {
    // Both callers are inside a catch block, without which this would be null.
    const std::exception_ptr failure = std::current_exception();
    const PlugDef& plug = *pipeline.Plug;
    plugConnectBehaviourLogger.Error(this, fmt::format("Plug 를 {}하는 도중에 예외가 발생했습니다: name={} plug={}",
                                                       what, Name(), TypeName(typeid(plug))));
    plugConnectBehaviourLogger.Exception(failure);
}

}
