/*
 * Relays datagrams between one client and a server on the loopback address, dropping a share of
 * them and holding back the rest. The client talks to one socket, the server to the other, and a
 * single thread serves both until the destructor ends it. Whether a packet is lost is decided when
 * it arrives, so those already waiting are still delivered after the loss is raised.
 */
#include "Engine/Rooms/Tests/LossyLink.h"

#include <deque>
#include <random>
#include <vector>

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Nimb::Engine {

namespace {

using Clock = std::chrono::steady_clock;

struct Packet {
    Clock::time_point due;
    bool isFromClient;
    std::vector<char> data;
};

sockaddr_in Loopback(std::uint16_t port) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(port);
    return address;
}

}

LossyLink::LossyLink(std::uint16_t serverPort, LinkQuality quality)
    : _serverPort(serverPort),
      _loss(quality.Loss),
      _delay(quality.Delay),
      _clientSocket(socket(AF_INET, SOCK_DGRAM, 0)),
      _serverSocket(socket(AF_INET, SOCK_DGRAM, 0)) {
    // Port 0 lets the system choose a free one, which getsockname then reads back for Port().
    sockaddr_in address = Loopback(0);
    bind(_clientSocket, reinterpret_cast<sockaddr*>(&address), sizeof address);
    socklen_t size = sizeof address;
    getsockname(_clientSocket, reinterpret_cast<sockaddr*>(&address), &size);
    _port = ntohs(address.sin_port);
    // Started last, since Run uses the sockets at once.
    _thread = std::thread([this] { Run(); });
}

LossyLink::~LossyLink() {
    _isOver = true;
    // The thread must have left Run before its sockets are closed.
    _thread.join();
    close(_clientSocket);
    close(_serverSocket);
}

void LossyLink::Run() {
    // The fixed seed gives the same row of draws in every run.
    std::mt19937 random(1);
    std::deque<Packet> waiting;
    sockaddr_in client = Loopback(0);
    const sockaddr_in server = Loopback(_serverPort);
    while (!_isOver) {
        pollfd sockets[] = {{_clientSocket, POLLIN, 0}, {_serverSocket, POLLIN, 0}};
        // Waits a millisecond at most, so that due packets and the end are noticed while nothing
        // arrives.
        poll(sockets, 2, 1);
        for (const pollfd& ready : sockets) {
            if (!(ready.revents & POLLIN)) continue;
            const bool isFromClient = ready.fd == _clientSocket;
            std::vector<char> data(4096);
            sockaddr_in sender{};
            socklen_t size = sizeof sender;
            const ssize_t count =
                recvfrom(ready.fd, data.data(), data.size(), 0, reinterpret_cast<sockaddr*>(&sender), &size);
            if (isFromClient) client = sender;
            const bool isLost = std::generate_canonical<float, 24>(random) < _loss;
            if (count < 0 || isLost) {
                ++_lostCount;
                continue;
            }
            data.resize(static_cast<std::size_t>(count));
            // The delay is the same for all packets, so the queue is sorted by due time and
            // looking at its front is enough.
            waiting.push_back({Clock::now() + _delay, isFromClient, std::move(data)});
        }
        for (; !waiting.empty() && waiting.front().due <= Clock::now(); waiting.pop_front()) {
            const Packet& packet = waiting.front();
            const sockaddr_in& target = packet.isFromClient ? server : client;
            sendto(packet.isFromClient ? _serverSocket : _clientSocket, packet.data.data(), packet.data.size(), 0,
                   reinterpret_cast<const sockaddr*>(&target), sizeof target);
        }
    }
}

}
