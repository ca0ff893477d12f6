/*
 * Pops alerts when players leave, when this player becomes host, and when the room falls silent.
 * The first two follow events subscribed to in OnStart, while silence is checked in each frame.
 * Both leaving and silence are limited, so that alerts do not pile up.
 */
#include "Features/MultiPlay/Room/Display/MultiPlayMemberNotices.h"

#include "Base/Types/KeySets.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomManager.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/PipoControl/Things/PlayRoom.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Modes/ModeParts.h"

namespace Nimb::Game {

namespace {

const RegisterModePart<MultiPlayMemberNotices> registeredMemberNotices(GameModeKeys::MultiPlay);

}

void MultiPlayMemberNotices::OnStart() {
    _news += _multiPlayEventBus->OnUnSpawnedPlayer.Subscribe([this](const auto& player) { TellWhoLeft(player); });
    // Then all have to go.
    _news += _multiPlayEventBus->OnServerKickPlayer.Subscribe([this] { _isClosing = true; });
    _news += _room->Subscribe<ChangeAdminMessage>([this](const auto& message, const Mid&) { TellNewHost(message); });
}

// Whoever leaves loses sight of all others, who are still there.
void MultiPlayMemberNotices::TellWhoLeft(const MultiPlayPipoController& player) {
    // When a whole crowd goes, its names would cover the screen.
    constexpr int most = 3;
    // In seconds, measured from the latest leaver and not from the first, so a steady stream
    // counts as one crowd.
    constexpr double span = 3;
    // Nothing is told while everybody is being sent away, after the own connection has ended, or
    // about the player himself.
    if (_isClosing || !_connection->IsConnected() || player.GetMid() == _room->OwnMid()) return;
    // The exchange stores the present time and returns the one before. Players leaving at 10, 11,
    // 12 and 13 seconds cause three alerts, and the fourth is left out. One at 17 is told again,
    // since 17 is more than 13 + 3.
    if (Time::RealNow() > std::exchange(_lastLeave, Time::RealNow()) + span) _leaverCount = 0;
    if (++_leaverCount > most) return;
    _alert->Pop(Format(MultiPlayTextKeys::PlayerLeft, Data::RichTextHelper::AsWritten(player.Name())));
}

// The former host is still seen. Whoever is alone has opened the room himself.
void MultiPlayMemberNotices::TellNewHost(const ChangeAdminMessage& message) const {
    const bool takesOver = message.TargetMid == _room->OwnMid().Text() && _room->PlayerPipos().size() > 1;
    // Without any host menu activations the player is not told that he has become host.
    if (takesOver && !_globalVariableStorage->HostMenuActivations().empty()) _alert->Pop(MultiPlayTextKeys::BecameHost);
}

// Long before the connection counts as lost.
void MultiPlayMemberNotices::OnUpdate() {
    // A share of the connection's timeout: with 10000 milliseconds, the alert comes after more
    // than 3 seconds of silence.
    constexpr double share = 0.3;
    const RoomManager* room = RoomManager::Running();
    // Having no running room or no client counts as not silent.
    const bool isSilent =
        room && room->Client() && room->Client()->Silence() > room->TimeoutMilliseconds / 1000.0 * share;
    // Only the change to silence is told, or the alert would pop in each frame. Once something is
    // heard again, the next silence is told anew.
    if (isSilent && !_isSilent) _alert->Pop(MultiPlayTextKeys::RoomSilent);
    _isSilent = isSilent;
}

void MultiPlayMemberNotices::Describe(ComponentRecord<MultiPlayMemberNotices>& record) {
    using Self = MultiPlayMemberNotices;
    // OnStart and the handlers use these pointers without testing them, so they have to be filled
    // before.
    record.Injects<&Self::_room, &Self::_multiPlayEventBus, &Self::_globalVariableStorage, &Self::_connection,
                   &Self::_alert>();
}

}
