#pragma once

#include <atomic>
#include <chrono>
#include <cstdint>
#include <thread>

namespace Nimb::Engine {

struct LinkQuality {
    // The share of packets that never arrive.
    float Loss = 0;
    std::chrono::milliseconds Delay{0};
};

// Stands between one client and a server on this machine, and treats their packets as a bad network would.
class LossyLink {
public:
    LossyLink(std::uint16_t serverPort, LinkQuality quality);
    ~LossyLink();

    std::uint16_t Port() const { return _port; }
    // From now on.
    void Lose(float share) { _loss = share; }
    void Cut() { Lose(1); }
    int LostCount() const { return _lostCount; }

private:
    void Run();

    std::uint16_t _serverPort;
    std::atomic<float> _loss;
    std::chrono::milliseconds _delay;
    int _clientSocket;
    int _serverSocket;
    std::uint16_t _port = 0;
    std::atomic<bool> _isOver = false;
    std::atomic<int> _lostCount = 0;
    std::thread _thread;
};

}
