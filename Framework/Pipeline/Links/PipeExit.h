#pragma once

#include <utility>

#include "Framework/Pipeline/Links/IPipeEntrance.h"

namespace Nimb::Framework {

// The end of a pipe that has the next link.
template <class T>
class PipeExit : public IPipe {
public:
    // The clock is for those that go on by themselves.
    explicit PipeExit(const IClock&) {}

    void ConnectOutputTo(std::unique_ptr<IPipeEntrance<>> next) override {
        _connectedPipe = next ? &EntranceFor<T>(*next) : nullptr;
        _next = std::move(next);
    }
    void OnConnect() override {
        if (_next) _next->OnConnect();
    }
    void OnDisconnect() override {
        if (_next) _next->OnDisconnect();
    }

protected:
    void Push(const T& value) const {
        if (_connectedPipe) _connectedPipe->ProcessInput(value);
    }

private:
    std::unique_ptr<IPipeEntrance<>> _next;
    IPipeEntrance<T>* _connectedPipe = nullptr;
};

}
