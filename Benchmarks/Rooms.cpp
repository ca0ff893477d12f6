/*
 * Compares room messages with the bare ENet transport beneath them, once for bulk sending and once
 * for a single message to and fro. Bare and Room each hold a server and a client in one process
 * and on one thread, connected over the loopback address before timing starts. Nothing moves by
 * itself: both ends have to be served in turn, by Receive in Bare and by Step in Room, until the
 * expected messages have arrived.
 */
#include <benchmark/benchmark.h>
#include <enet/enet.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomServer.h"
#include "Engine/Rooms/RoomSocket.h"

namespace Nimb::Engine {
namespace {

constexpr int TextLength = 100;
constexpr int BatchSize = 1'000;

// Carries the same 100 characters as a bare message, so the difference is what the room layer
// adds.
struct Note {
    std::string Text;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Text);
    }
};

// A server and a client of the transport library alone.
struct Bare {
    Bare() {
        enet_initialize();
        // Port 0 lets the system pick a free one. The client learns it from the server's host
        // further down.
        ENetAddress address{ENET_HOST_ANY, 0};
        server = enet_host_create(&address, 1, 1, 0, 0);
        client = enet_host_create(nullptr, 1, 1, 0, 0);
        enet_address_set_host(&address, "127.0.0.1");
        address.port = server->address.port;
        atClient = enet_host_connect(client, &address, 1, 0);
        // The handshake needs packets from both sides, so they are served alternately without
        // waiting. It is done when the client has its event and the server knows its peer, which
        // AnswerBare needs for replies.
        for (bool isConnected = false; !isConnected || !atServer;) {
            ENetEvent event;
            if (enet_host_service(server, &event, 0) > 0) atServer = event.peer;
            if (enet_host_service(client, &event, 0) > 0) isConnected = true;
        }
    }
    ~Bare() {
        enet_host_destroy(client);
        enet_host_destroy(server);
    }
    // Without a host the packet is only queued and leaves when its host is next served; with one
    // it is sent at once. ENet copies the text, so the local string may go.
    static void Send(ENetHost* host, ENetPeer* peer) {
        const std::string text(TextLength, 'x');
        enet_peer_send(peer, 0, enet_packet_create(text.data(), text.size(), ENET_PACKET_FLAG_RELIABLE));
        if (host) enet_host_flush(host);
    }
    // Takes events until none is waiting and returns how many there were. Received packets belong
    // to the caller and must be destroyed. Serving the host also sends what is queued on it.
    static int Receive(ENetHost* host) {
        int count = 0;
        for (ENetEvent event; enet_host_service(host, &event, 0) > 0; ++count) enet_packet_destroy(event.packet);
        return count;
    }
    ENetHost* server;
    ENetHost* client;
    ENetPeer* atClient;
    ENetPeer* atServer = nullptr;
};

struct Room {
    Room() {
        // The handlers capture this, so a Room must stay where it was made.
        server.Handle<Note>([this](RoomConnection& from, const Note& note) {
            ++received;
            if (answers) server.Send(from, note);
        });
        client.Handle<Note>([this](const Note&) { ++answered; });
        while (!client.IsConnected()) Step();
        client.BecomeReady();
    }
    // One round for both ends. An answer may need several rounds, so callers repeat it until their
    // counter has moved.
    void Step() {
        client.Receive();
        client.SendChanges();
        server.Receive();
        server.SendChanges();
    }
    // Declared before the client, which needs the port of the server when it is built.
    RoomServer server{0, 1, 10'000};
    RoomClient client{"127.0.0.1", server.Port(), 10'000};
    bool answers = false;
    int received = 0;
    int answered = 0;
};

void SendBare(benchmark::State& state) {
    Bare bare;
    for ([[maybe_unused]] auto _ : state) {
        for (int i = 0; i < BatchSize; ++i) Bare::Send(nullptr, bare.atClient);
        // The body counts what reaches the server. The step of the loop serves the client, which
        // sends its queued packets and takes in the acknowledgements.
        for (int received = 0; received < BatchSize; Bare::Receive(bare.client)) received += Bare::Receive(bare.server);
    }
    state.SetItemsProcessed(state.iterations() * BatchSize);
}

void SendInRoom(benchmark::State& state) {
    Room room;
    const Note note{std::string(TextLength, 'x')};
    for ([[maybe_unused]] auto _ : state) {
        room.received = 0;
        for (int i = 0; i < BatchSize; ++i) room.client.Send(note);
        while (room.received < BatchSize) room.Step();
    }
    state.SetItemsProcessed(state.iterations() * BatchSize);
}

void AnswerBare(benchmark::State& state) {
    Bare bare;
    for ([[maybe_unused]] auto _ : state) {
        // Sent with its host, so it leaves at once instead of waiting for the client to be served.
        Bare::Send(bare.client, bare.atClient);
        while (Bare::Receive(bare.server) == 0) {
        }
        Bare::Send(bare.server, bare.atServer);
        while (Bare::Receive(bare.client) == 0) {
        }
    }
}

void AnswerInRoom(benchmark::State& state) {
    Room room;
    room.answers = true;
    const Note note{std::string(TextLength, 'x')};
    for ([[maybe_unused]] auto _ : state) {
        // Reset before sending, as the loop below waits for it to leave zero.
        room.answered = 0;
        room.client.Send(note);
        while (room.answered == 0) room.Step();
    }
}

BENCHMARK(SendBare)->Name("Send 1,000 room messages, bare transport")->Unit(benchmark::kMicrosecond);
BENCHMARK(SendInRoom)->Name("Send 1,000 room messages")->Unit(benchmark::kMicrosecond);
BENCHMARK(AnswerBare)->Name("Room message to and fro, bare transport")->Unit(benchmark::kMicrosecond);
BENCHMARK(AnswerInRoom)->Name("Room message to and fro")->Unit(benchmark::kMicrosecond);

}
}
