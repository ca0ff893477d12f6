/*
 * Takes in the room's communication messages and hands each kind to its place: chat to the log and
 * its event, announcements to a queue and its event, private and system messages to the private
 * message list. A line sent with SendChat is not logged at once; it takes the same way as the
 * others when the room delivers it. The log and the queue are filled before their events are
 * raised, so a listener finds the new entry there.
 */
#include "Features/MultiPlay/Screens/Talk/MultiPlayCommunicationBehaviour.h"

#include "Base/Collections/Lists.h"
#include "Data/Texts/Localization.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/DateTime.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Messages/Mentions.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayPrivateMessage.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

MultiPlayCommunicationBehaviour::MultiPlayCommunicationBehaviour(MultiPlayManager& room,
                                                                 const PlayMapPlayerInfoStorage& players,
                                                                 Framework::GlobalEventBus& events,
                                                                 MultiPlayPrivateMessage& privateMessage,
                                                                 const TextRepo& texts)
    : _room(room),
      _playerInfoStorage(players),
      _globalEventBus(events),
      _privateMessage(privateMessage),
      _textRepo(texts),
      _messages(room.Subscribe<CommunicationMessage>([this](const CommunicationMessage& message, const Mid& caster) {
          OnReceiveCommunicationMessageInClient(message, caster);
      })) {}

void MultiPlayCommunicationBehaviour::SendChat(const std::string& chatMessage) {
    const auto message = std::make_shared<CommunicationMessage>();
    message->Message = chatMessage;
    // The language is the one set on this device at the moment of sending.
    message->Language = GetISOCode(LanguageProvider::Get(), Hyphen::With);
    _room.SendNetworkMessage(message);
    _globalEventBus.InvokePlayEvent(PlayEventType::EnterPlaySquareChat);
}

void MultiPlayCommunicationBehaviour::OnReceiveCommunicationMessageInClient(const CommunicationMessage& message,
                                                                            const Mid& caster) {
    // Mute is checked before the kinds are told apart, so it silences whatever a muted player
    // sends. A sender without stored info passes.
    const PlayerInfo* player = _playerInfoStorage.TryGetPlayerInfo(caster);
    if (player && player->IsMuted) return;
    switch (message.Type) {
        case CommunicationType::Chat: return OnHandleChatMessage(message.Message, caster);
        case CommunicationType::PublicMessage: return OnHandlePublicMessage(message.Message);
        case CommunicationType::PrivateMessage: return OnHandlePrivateMessage(message.Message);
        // Emotes arrive by the same message but have no effect here.
        case CommunicationType::Emote: return;
        // The message carries the key of a text and not the text itself, so each player reads it
        // in the texts of his own device.
        case CommunicationType::SystemMessage: return _privateMessage.Show(_textRepo[TextKey(message.Message)]);
    }
    // Reached just by a value outside the kinds above, since every case returns.
    throw ArgumentOutOfRangeException("Type");
}

void MultiPlayCommunicationBehaviour::OnHandleChatMessage(const std::string& text, const Mid& caster) {
    // Listeners get this local line and not the one in the vector, so their reference holds even
    // if the log grows and moves its elements meanwhile.
    const MultiPlayChatLog line{caster, UtcTime(DateTime::UtcNow().Milliseconds()), text};
    _multiPlayChatLogs.push_back(line);
    OnHandleReceiveChatMessage(line);
}

void MultiPlayCommunicationBehaviour::OnHandlePublicMessage(const std::string& text) {
    _multiPlayPublicMessageQueue.push(text);
    OnHandleReceivePublicMessage();
}

void MultiPlayCommunicationBehaviour::OnHandlePrivateMessage(const std::string& text) {
    // The message reaches the whole room and each device decides for itself. If it mentions A and
    // B, those two show the rest of the text, and C drops it without a word.
    const Mentions mentions = Mentions::Read(text);
    if (Contains(mentions.Players, _room.OwnMid().Text())) {
        _privateMessage.Show(RichTextHelper::AsWritten(mentions.Rest));
    }
}

}
