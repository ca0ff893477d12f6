/*
 * Carries room messages over ENet, with one class for the listening and the connecting end.
 * Receive hands out one pending event at a time without waiting, so callers repeat it until it
 * returns nothing. Each link gets a connection number, counted from 1, which is the key in _peers
 * and is also kept in the ENet peer's data pointer, where null means that it has none. Send only
 * queues a packet; Flush or the next Receive puts it on its way.
 */
#include "Engine/Rooms/RoomSocket.h"

#include <algorithm>
#include <unordered_map>

#include <enet/enet.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

namespace {

constexpr std::size_t ChannelCount = 1;

class EnetSocket : public RoomSocket {
public:
    EnetSocket(const ENetAddress* address, std::size_t connections, int timeoutMilliseconds)
        : _timeout(static_cast<enet_uint32>(timeoutMilliseconds)) {
        // ENet is set up once per process, by the first socket. A failure is remembered too, so
        // later sockets throw as well.
        static const bool isReady = enet_initialize() == 0;
        _host = isReady ? enet_host_create(address, connections, ChannelCount, 0, 0) : nullptr;
        if (!_host) throw IoException("The network port cannot be opened.");
        _host->maximumPacketSize = LargestMessage;
        _host->maximumWaitingData = LargestMessage * 4;
    }
    ~EnetSocket() override {
        // The others need not wait for a time-out.
        for (const auto& [connection, peer] : _peers) enet_peer_disconnect_now(peer.Link, 0);
        enet_host_flush(_host);
        // This frees packets that are still queued, and their callbacks write to entries of
        // _peers. The map is a member and so outlives this body.
        enet_host_destroy(_host);
    }

    void Connect(const std::string& host, std::uint16_t port) {
        ENetAddress address{ENET_HOST_ANY, port};
        if (enet_address_set_host(&address, host.c_str()) != 0) throw IoException("There is no host " + host + ".");
        ENetPeer* peer = enet_host_connect(_host, &address, ChannelCount, 0);
        if (!peer) throw IoException("There is no connection left.");
        Add(*peer);
    }

    std::uint16_t Port() const override { return _host->address.port; }

    std::optional<RoomEvent> Receive() override {
        ENetEvent event;
        while (enet_host_service(_host, &event, 0) > 0) {
            if (event.type == ENET_EVENT_TYPE_CONNECT) {
                // A link that Connect made has its number already; only incoming ones get it here.
                if (!event.peer->data) Add(*event.peer);
                // Else a slow link would get slower still. Nothing that is sent can be left out.
                enet_peer_throttle_configure(event.peer, ENET_PEER_PACKET_THROTTLE_INTERVAL,
                                             ENET_PEER_PACKET_THROTTLE_ACCELERATION, 0);
                return RoomEvent{RoomEventKind::Connected, IdOf(*event.peer), {}};
            }
            if (event.type == ENET_EVENT_TYPE_RECEIVE) return Take(event);
            if (event.type == ENET_EVENT_TYPE_DISCONNECT && event.peer->data) {
                const int connection = IdOf(*event.peer);
                // ENet uses the same peer again for later connections. Without the null, the next
                // one would keep the old number and not be added to _peers.
                event.peer->data = nullptr;
                _peers.erase(connection);
                return RoomEvent{RoomEventKind::Disconnected, connection, {}};
            }
        }
        return {};
    }

    void Send(int connection, std::span<const std::uint8_t> data) override {
        if (data.size() > LargestMessage) throw ArgumentException("The message is too large for the network.");
        const auto found = _peers.find(connection);
        if (found == _peers.end()) return;
        Peer& peer = found->second;
        // The limit is 64 MiB. With 62 MiB waiting, 2 more are still queued, but 3 more end the
        // connection, and that message is not sent.
        if (peer.Waiting + data.size() > MostWaiting) return enet_peer_disconnect(peer.Link, 0);
        ENetPacket* packet = enet_packet_create(data.data(), data.size(), ENET_PACKET_FLAG_RELIABLE);
        peer.Waiting += data.size();
        // The address stays valid while the map grows, since an unordered_map does not move its
        // elements. ENet runs the callback when it frees the packet, for a reliable one after its
        // confirmation, and only then do its bytes stop counting.
        packet->userData = &peer;
        packet->freeCallback = [](ENetPacket* sent) {
            static_cast<Peer*>(sent->userData)->Waiting -= sent->dataLength;
        };
        // A refused packet still belongs to the caller. Destroying it runs the callback too, which
        // takes its bytes off Waiting again.
        if (enet_peer_send(peer.Link, 0, packet) < 0) enet_packet_destroy(packet);
    }

    void Flush() override {
        enet_host_flush(_host);
        for (const auto& [connection, peer] : _peers) KeepTrying(*peer.Link);
    }

    void Disconnect(int connection) override {
        const auto found = _peers.find(connection);
        if (found != _peers.end()) enet_peer_disconnect_later(found->second.Link, 0);
    }

private:
    struct Peer {
        ENetPeer* Link;
        // Bytes that it has not confirmed.
        std::size_t Waiting = 0;
    };

    static int IdOf(const ENetPeer& peer) { return static_cast<int>(reinterpret_cast<std::intptr_t>(peer.data)); }

    void Add(ENetPeer& peer) {
        peer.data = reinterpret_cast<void*>(static_cast<std::intptr_t>(++_lastConnection));
        // Minimum and maximum are equal, so the time alone decides when an unanswered link ends,
        // not the number of tries.
        enet_peer_timeout(&peer, 0, _timeout, _timeout);
        _peers.emplace(_lastConnection, Peer{&peer});
    }

    // By itself, the library waits twice as long before each further try. Over a poor link players would stand still
    // for many seconds, and one packet that is lost a few times would end the connection.
    void KeepTrying(ENetPeer& link) const {
        // Whoever is just not looking must not be flooded.
        constexpr enet_uint32 least = 250;
        // A round trip of 40 ms with a variance of 10 gives 80, which is raised to 250; 300 with
        // 50 gives 500.
        const enet_uint32 patience = std::max(least, link.roundTripTime + 4 * link.roundTripTimeVariance);
        ENetList& sent = link.sentReliableCommands;
        for (ENetListIterator next = enet_list_begin(&sent); next != enet_list_end(&sent);
             next = enet_list_next(next)) {
            // The list node is the first member of ENet's command, so both have the same address.
            auto& command = *reinterpret_cast<ENetOutgoingCommand*>(next);
            command.roundTripTimeout = std::min(command.roundTripTimeout, patience);
        }
        // ENet does not look for overdue packets before this time, which was set for the longer
        // waits. Moved to now, the shortened ones take effect at the next service.
        link.nextTimeout = _host->serviceTime;
    }

    static RoomEvent Take(const ENetEvent& event) {
        const std::uint8_t* data = event.packet->data;
        // The bytes are copied, because the packet is destroyed before the event is returned.
        RoomEvent taken{RoomEventKind::Received, IdOf(*event.peer), {data, data + event.packet->dataLength}};
        enet_packet_destroy(event.packet);
        return taken;
    }

    ENetHost* _host;
    enet_uint32 _timeout;
    std::unordered_map<int, Peer> _peers;
    int _lastConnection = 0;
};

}

std::unique_ptr<RoomSocket> RoomSocket::Listen(std::uint16_t port, int mostConnections, int timeoutMilliseconds) {
    ENetAddress address{ENET_HOST_ANY, port};
    // Narrows ENET_HOST_ANY, which would listen on all network interfaces.
    enet_address_set_host(&address, "127.0.0.1");
    return std::make_unique<EnetSocket>(&address, static_cast<std::size_t>(mostConnections), timeoutMilliseconds);
}

std::unique_ptr<RoomSocket> RoomSocket::Connect(const std::string& host, std::uint16_t port, int timeoutMilliseconds) {
    // Without an address the host takes no incoming connections, and its one slot is for the
    // server.
    auto socket = std::make_unique<EnetSocket>(nullptr, 1, timeoutMilliseconds);
    socket->Connect(host, port);
    return socket;
}

}
