/*
 * Sends, checks and delivers the messages of a room. A client wraps a message in an envelope for
 * the server, which checks the sender, awaits the message's own check, broadcasts it and, where
 * needed, publishes it to its subscribers. On a server or host, sending enters this path after the
 * sender's checks. Clients unpack and publish what is broadcast, so a client's own message reaches
 * its subscribers by way of the server.
 */
#include <fmt/format.h>

#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomManager.h"
#include "Engine/Rooms/RoomServer.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/MessageCatalogue.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"

// The way that a message takes: out of one process, through the room, and to those who listen.
namespace Nimb::Game {

namespace {

constexpr DebugLogger messageLogger("MultiPlayManager");

// Far more than anybody has to say at once. All others in the room get most of it.
constexpr std::size_t longestMessage = 100'000;

// Throws what closes the connection.
void CheckSender(const MessageKind& kind, const BaseNetworkMessage& message, bool isAdmin) {
    // A kind without this test is open to players. With it the content decides, which is why the
    // message must be unpacked first.
    const bool isForPlayers = !kind.IsForPlayers || kind.IsForPlayers(message);
    if (kind.SendType == SendType::ServerOnly || !isForPlayers)
        throw FormatException("Players do not send " + kind.Name);
    if (kind.SendType == SendType::AdminOnly && !isAdmin) throw FormatException("Only the admin sends " + kind.Name);
}

}

void MultiPlayManager::SendNetworkMessage(std::shared_ptr<BaseNetworkMessage> message) {
    SendNetworkMessage(std::move(message), _mid);
}

void MultiPlayManager::SendNetworkMessage(std::shared_ptr<BaseNetworkMessage> message, const Mid& caster) {
    const MessageKind& kind = MessageCatalogue::Of(*message);
    // A pure server is no player and quietly drops these two. A host passes this test and the one
    // for ServerOnly, being both.
    const bool isForClients = kind.SendType == SendType::ClientOnly || kind.SendType == SendType::AdminOnly;
    if (_type == MultiPlayType::Server && isForClients) return;
    // Nobody waits for the task, so the message may still be in its check when this returns.
    if (_type != MultiPlayType::Client) return static_cast<void>(ProcessAsync(kind, std::move(message), caster));
    if (kind.SendType == SendType::ServerOnly) return;
    const RoomManager* room = RoomManager::Running();
    if (!room || !room->Client()) return;
    // AdminOnly leaves the client unchecked; the server decides in CheckSender. It also takes the
    // BroadCastType from its own catalogue, not from the envelope.
    room->Client()->Send(NetworkWrapMessage{caster.Text(), kind.Name, kind.Pack(*message), kind.BroadCastType});
}

void MultiPlayManager::HandleMessages(RoomServer& server) {
    server.IsForPlayersAlone = true;
    _news += server.Connected.Subscribe([this](RoomConnection& connection) { _members->ExpectLoginAsync(connection); });
    server.Handle<NetworkWrapMessage>([this](RoomConnection& connection, const NetworkWrapMessage& envelope) {
        HandleOnNetworkMessageServer(connection, envelope);
    });
    // The login has to come first: without one on record, a NetworkWrapMessage ends in an
    // exception.
    server.Handle<LoginMessage>([this](RoomConnection& connection, const LoginMessage& login) {
        _members->HandleOnLoginMessageServer(connection, login);
    });
}

// Whoever sends what no honest client sends is thrown out by the exception.
void MultiPlayManager::HandleOnNetworkMessageServer(const RoomConnection& connection,
                                                    const NetworkWrapMessage& envelope) {
    const LoginMessage* login = _members->FindLogin(connection);
    if (!login || login->Mid != envelope.CasterMid) throw FormatException("The message is in another player's name.");
    // Tested before unpacking, so that no effort goes into an oversized message. A size of 100,000
    // passes, 100,001 throws.
    if (envelope.Message.size() > longestMessage) throw FormatException("Nobody has so much to say.");
    const MessageKind* kind = MessageCatalogue::Find(envelope.ClassTypeName);
    if (!kind) throw FormatException("Failed to get type: " + envelope.ClassTypeName);
    std::shared_ptr<BaseNetworkMessage> message = kind->Unpack(envelope.Message);
    const bool isMember = _members->IsMember(connection);
    // Dropped without an exception: the content could not be unpacked, or the sender has logged in
    // but is not a member.
    if (!message || !isMember) return;
    const Mid caster(envelope.CasterMid);
    CheckSender(*kind, *message, caster == _adminMid);
    ProcessAsync(*kind, std::move(message), caster);
}

// While the message is being checked, others may overtake it.
Task<> MultiPlayManager::ProcessAsync(const MessageKind& kind, std::shared_ptr<BaseNetworkMessage> message,
                                      Mid caster) {
    // If this throws, the message is neither broadcast nor published. Message and caster are held
    // by value across the wait, but kind is a reference and must outlive it.
    co_await message->CheckValidAsync();
    // Looked up after the wait, as the room may have closed meanwhile.
    RoomManager* room = RoomManager::Running();
    if (!room || !room->Server()) co_return;
    if (kind.BroadCastType != BroadCastType::OnlyToServer) {
        // Goes to the sender too; under ExceptSelf his own client drops it. Sent before
        // publishing, so what listeners say in answer follows it.
        room->Server()->SendToReady(
            NetworkWrapMessage{caster.Text(), kind.Name, kind.Pack(*message), kind.BroadCastType});
    }
    // A host hears of it as a client.
    if (_type == MultiPlayType::Server || kind.BroadCastType == BroadCastType::OnlyToServer) {
        // On a host this is for OnlyToServer, which is not broadcast and so would not reach its
        // client side.
        PublishMessage(*message, caster);
    }
}

void MultiPlayManager::HandleMessages(RoomClient& client) {
    client.Handle<NetworkWrapMessage>(
        [this](const NetworkWrapMessage& envelope) { HandleOnNetworkMessageClient(envelope); });
}

void MultiPlayManager::HandleOnNetworkMessageClient(const NetworkWrapMessage& envelope) {
    const Mid caster(envelope.CasterMid);
    if (envelope.BroadCastType == BroadCastType::ExceptSelf && caster == _mid) return;
    const MessageKind* kind = MessageCatalogue::Find(envelope.ClassTypeName);
    // The server throws on an unknown name, but a client logs it the first time and carries on.
    if (!kind) {
        if (_unknownNames.insert(envelope.ClassTypeName).second) {
            messageLogger.Error("Failed to get type: " + envelope.ClassTypeName);
        }
        return;
    }
    if (const auto message = kind->Unpack(envelope.Message)) PublishMessage(*message, caster);
}

// One who fails keeps the message from those behind him, and nothing else.
void MultiPlayManager::PublishMessage(const BaseNetworkMessage& message, const Mid& caster) {
    // The key is the message's dynamic type, matched exactly, so a subscriber to a base class does
    // not hear it.
    const auto found = _subscribers.find(typeid(message));
    if (found == _subscribers.end()) return;
    // Whoever hears it may say something himself.
    const std::int64_t outer = std::exchange(_messageNumber, ++_messageCount);
    try {
        found->second(message, caster);
    } catch (const std::exception&) {
        messageLogger.Error(fmt::format("Failed to invoke handler: {}", DescribeError(std::current_exception())));
    }
    _messageNumber = outer;
}

void MultiPlayManager::SetAdmin(const Mid& admin) {
    // Stored directly, since a process without a client does not subscribe to ChangeAdminMessage.
    // An empty admin is stored but not announced.
    _adminMid = admin;
    if (admin.IsNullOrEmpty()) return;
    auto message = std::make_shared<ChangeAdminMessage>();
    message->TargetMid = admin.Text();
    SendNetworkMessage(std::move(message));
}

}
