/*
 * Holds the one table of messages that may travel, with each one's name, permitted sender, route
 * and functions to pack and unpack it. A sender looks up the row with Of, by the message's type,
 * and a receiver with Find, by the name on the envelope. Both read the same table, which is built
 * on first use and not changed afterwards. A new message type needs a row in AllKinds, or Of
 * throws for it and Find returns null.
 */
#include "Features/MultiPlay/Room/Messages/MessageCatalogue.h"

#include <map>
#include <typeindex>

#include "Engine/Core/TypeName.h"
#include "Engine/Rooms/Wire.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/PipoControl/Triggers/BlockInteractionMessage.h"
#include "Features/VillageLife/Blocks/LiftBlockActionBehaviour.h"

namespace Nimb::Game::MessageCatalogue {

namespace {

// The leading true says that a message follows, and Unpack reads it back first. The cast is
// unchecked, so the function must only get messages of the type whose row it stands in, as it does
// when the row comes from Of.
template <class Message>
std::vector<std::uint8_t> Pack(const BaseNetworkMessage& message) {
    WireWriter writer;
    writer(true, static_cast<const Message&>(message));
    return {writer.Data().begin(), writer.Data().end()};
}

// A leading false means that there was no message, and nothing after it is read. Otherwise the
// fields are read into a default-constructed message, in the order that its Exchange gives them.
template <class Message>
std::shared_ptr<BaseNetworkMessage> Unpack(std::span<const std::uint8_t> data) {
    WireReader reader(data);
    if (!reader.Read<bool>()) return nullptr;
    auto message = std::make_shared<Message>();
    reader(*message);
    return message;
}

// The unchecked cast holds because Communication puts this function in the row of
// CommunicationMessage and in no other.
bool IsChat(const BaseNetworkMessage& message) {
    return static_cast<const CommunicationMessage&>(message).Type == CommunicationType::Chat;
}

using Kinds = std::map<std::type_index, MessageKind>;

// The name is what both ends compare, as a whole and exactly, so renaming a message type or
// touching the text around it cuts off programs built with the old name. IsForPlayers starts as
// null, which means no restriction by content.
template <class Message>
Kinds::value_type From(SendType sender, BroadCastType route) {
    const std::string name = "Nimb.MultiPlay.Messages." + TypeName<Message>() +
                             ", Nimb.Features, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
    return {typeid(Message), {name, sender, route, &Pack<Message>, &Unpack<Message>, nullptr}};
}

template <class Message>
Kinds::value_type FromAnybody(BroadCastType route = BroadCastType::All) {
    return From<Message>(SendType::All, route);
}
template <class Message>
Kinds::value_type FromPlayers(BroadCastType route = BroadCastType::All) {
    return From<Message>(SendType::ClientOnly, route);
}
template <class Message>
Kinds::value_type FromRoom() {
    return From<Message>(SendType::ServerOnly, BroadCastType::All);
}

// Anybody may send this kind because rules and players share it. IsChat then tells the lines that
// players may say from the others.
Kinds::value_type Communication() {
    auto row = FromAnybody<CommunicationMessage>();
    row.second.IsForPlayers = &IsChat;
    return row;
}

const Kinds& AllKinds() {
    using enum BroadCastType;
    static const Kinds kinds{
        // What players do.
        FromAnybody<BlockInteractionMessage>(),
        Communication(),
        FromPlayers<HostMenuMessage>(),
        FromAnybody<InkDialogueResponseMessage>(OnlyToServer),
        FromPlayers<LiftBlockSyncMessage>(ExceptSelf),
        FromAnybody<PipoActionMessage>(),
        FromAnybody<PipoFireProjectileMessage>(),
        FromAnybody<PipoStockActionMessage>(OnlyToServer),
        FromAnybody<PipoTriggerEventMessage>(OnlyToServer),
        FromAnybody<PipoTryActionMessage>(OnlyToServer),
        FromAnybody<ProjectileHitMessage>(),
        From<TrainSyncMessage>(SendType::AdminOnly, ExceptSelf),
        // What rules do to players.
        FromRoom<CloseLeaderboardMessage>(),
        FromRoom<FlashDisplayMessage>(),
        FromRoom<InkDialogueMessage>(),
        FromRoom<MypoUpdatePropSkinMessage>(),
        FromRoom<MypoUpdateTeamInfoMessage>(),
        FromRoom<MypoUpdateTransformMessage>(),
        FromRoom<MypoUpdateVisibleUIMessage>(),
        FromRoom<OpenLeaderboardMessage>(),
        FromRoom<SetGlobalScoreUIMessage>(),
        FromRoom<SetLockControlMessage>(),
        FromRoom<SetTrackingGuideMessage>(),
        FromRoom<SpawnPipoVfxMessage>(),
        FromRoom<TryInteractionFromServerMessage>(),
        FromRoom<UpdateMypoScaleMessage>(),
        // What becomes of the room.
        FromRoom<ChangeAdminMessage>(),
        FromRoom<DedicatedServerKickAllUser>(),
        FromRoom<DedicatedServerKickUser>(),
        FromRoom<DedicatedServerNoticeTimeLimitApproachingMessage>(),
    };
    return kinds;
}

}

// typeid looks at the object's actual type, not at BaseNetworkMessage. A type derived from a
// listed message therefore needs its own row.
const MessageKind& Of(const BaseNetworkMessage& message) {
    const auto found = AllKinds().find(typeid(message));
    if (found != AllKinds().end()) return found->second;
    throw KeyNotFoundException("Nobody sends " + TypeName(typeid(message)) + ".");
}

const MessageKind* Find(std::string_view name) {
    // The keys are views of the names inside AllKinds, and the values point to its rows. Both stay
    // valid because that map is static and constant, and a std::map does not move its elements.
    static const auto byName = [] {
        std::map<std::string_view, const MessageKind*> names;
        for (const auto& [type, kind] : AllKinds()) names.emplace(kind.Name, &kind);
        return names;
    }();
    const auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second;
}

}
