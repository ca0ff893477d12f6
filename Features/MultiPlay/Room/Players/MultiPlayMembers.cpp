/*
 * Takes connections from login to a seated character and back out again. The login and the wish
 * for a character may come in either order, and the later of the two starts JoinAsync, which asks
 * the door and then calls Seat. _guests holds connections from their first word, while _members
 * holds those with a character. Leaving runs through DisconnectPlayer, which frees the place,
 * tells the event bus and appoints another admin if needed.
 */
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"

#include <algorithm>

#include <fmt/format.h>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Text.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rooms/NetworkObject.h"
#include "Engine/Rooms/RoomConnection.h"
#include "Engine/Rooms/RoomManager.h"
#include "Engine/Rooms/RoomServer.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Manager/PlayMapRuntime.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger memberLogger("MultiPlayManager");

// Far more than the game server lets anybody have. All others in the room get it.
constexpr std::size_t longestName = 100, longestClothes = 10'000;

// The limits themselves still pass: an id of 100 bytes is accepted and one of 101 is not. Names
// are measured in UTF-16 units, ids and clothes in bytes.
bool IsAbsurd(const LoginMessage& login) {
    return login.Mid.size() > longestName || Utf16Length(login.Name) > longestName ||
           login.CostumeAppearanceJsonStr.size() > longestClothes;
}

RoomServer& Server() { return *RoomManager::Running()->Server(); }

}

// The pointer leads into _guests and dies with the entry in OnServerDisconnect, so whoever waits
// in between has to copy the login.
const LoginMessage* MultiPlayMembers::FindLogin(const RoomConnection& connection) const {
    const auto found = _guests.find(connection.Id());
    return found == _guests.end() || !found->second.Login ? nullptr : &*found->second.Login;
}

bool MultiPlayMembers::IsMember(const RoomConnection& connection) const {
    return std::ranges::any_of(_members,
                               [&](const auto& place) { return place && place->Connection == connection.Id(); });
}

// Searches _guests and not _members, so somebody still waiting at the door counts as well.
bool MultiPlayMembers::IsKnown(const std::string& mid) const {
    // Whoever only bears his name, and does not want to come in, is somebody else.
    return std::ranges::any_of(_guests, [&](const auto& entry) {
        const Guest& guest = entry.second;
        return guest.WantsPlayer && guest.Login && guest.Login->Mid == mid;
    });
}

// The host is exempt because JoinHostAsync fills in his login. After the wait the connection may
// be gone, so the handle is tested before FindLogin uses it.
Task<> MultiPlayMembers::ExpectLoginAsync(Handle<RoomConnection> connection) {
    if (connection->Id() == RoomConnection::Local) co_return;
    co_await Delay(RoomManager::Running()->TimeoutMilliseconds / 1000.0, DelayClock::Unscaled);
    if (!connection || FindLogin(*connection)) co_return;
    memberLogger.Info(nullptr, fmt::format("Connection {} never logged in.", connection->Id()));
    Server().Disconnect(*connection);
}

void MultiPlayMembers::HandleOnLoginMessageServer(RoomConnection& connection, const LoginMessage& login) {
    Guest& guest = _guests[connection.Id()];
    if (guest.Login) throw FormatException("A connection has one player.");
    if (login.Mid.empty() || login.Mid == _room.OwnMid().Text()) throw FormatException("No guest has that id.");
    if (IsAbsurd(login)) throw FormatException("Nobody has such a long name, nor so many clothes.");
    // Stored only after all checks have passed, so a refused login leaves the guest without one.
    guest.Login = login;
    if (guest.WantsPlayer) JoinAsync(connection);
}

// If the login is still to come, nothing starts here and HandleOnLoginMessageServer calls
// JoinAsync later. Each of the two is accepted once per connection, so a guest joins once.
void MultiPlayMembers::OnServerAddPlayer(RoomConnection& connection) {
    Guest& guest = _guests[connection.Id()];
    if (std::exchange(guest.WantsPlayer, true)) throw FormatException("A player has one character.");
    if (connection.Id() == RoomConnection::Local) {
        JoinHostAsync(connection);
    } else if (guest.Login) {
        JoinAsync(connection);
    }
}

// The host passes no door, and his IsAdmitted stays false, so OnServerDisconnect gives back no
// seat for him.
Task<> MultiPlayMembers::JoinHostAsync(Handle<RoomConnection> connection) {
    const LoginMessage login = _multiPlayLoginMessageProvider->Get();
    co_await NextFrame();
    if (!connection) co_return;
    _guests[connection->Id()].Login = login;
    Seat(*connection, login);
}

Task<> MultiPlayMembers::JoinAsync(Handle<RoomConnection> connection) {
    // A copy, because the guest's entry may be erased while the door is being asked. Both callers
    // make sure that a login is there.
    const LoginMessage login = *FindLogin(*connection);
    const bool isWelcome = !_door || co_await _door->AdmitAsync(login);
    if (!connection) {
        // He left while the door was deciding. IsAdmitted was still false then, so
        // OnServerDisconnect did not free the seat and it is done here, unless the same player is
        // waiting or seated by another connection.
        if (isWelcome && _door && !IsKnown(login.Mid)) _door->Leave(Mid(login.Mid));
    } else if (isWelcome) {
        _guests[connection->Id()].IsAdmitted = true;
        Seat(*connection, login);
    } else {
        Server().Disconnect(*connection);
    }
}

// The login goes into both components before SetPlayer hands the character to the connection.
// Register has to come before SetAdmin, which chooses among _members.
void MultiPlayMembers::Seat(RoomConnection& connection, const LoginMessage& login) {
    // First of all, or the boards would lose the new one with the old one.
    TryDisconnectDuplicatedConnectionPlayer(login.Mid);
    SceneObject& avatar = _room.MakeAvatar(fmt::format("<Server> Pipo [connId={}]", connection.Id()),
                                           _input.StartPosition, _input.StartRotation);
    auto& controller = *avatar.GetComponent<MultiPlayPipoController>();
    controller.InitLoginInfo(login);
    avatar.GetComponent<MultiPlayMypoSyncBehaviour>()->InitLoginInfo(login);
    Server().SetPlayer(connection, *avatar.GetComponent<NetworkObject>());
    Register({connection.Id(), controller});
    _multiPlayEventBus.OnConnectPlayer(controller.GetMid());
    // A host's characters tell of themselves.
    if (_room.Type() == MultiPlayType::Server) _room.AddPlayer(controller);
    if (_room.AdminMid().IsNullOrEmpty()) SetAdmin();
}

// Reuses the place freed last, otherwise adds one. With A, B and C seated the count is 3. When B
// leaves, place 1 is free, and D takes it: 3 places less 0 free ones is 3, so the maximum stays.
// The event is raised even then.
void MultiPlayMembers::Register(Member member) {
    if (_freePlaces.empty()) {
        _members.emplace_back(member);
    } else {
        _members[_freePlaces.back()] = member;
        _freePlaces.pop_back();
    }
    _maxConnectedCount = std::max(_maxConnectedCount, static_cast<int>(_members.size() - _freePlaces.size()));
    _multiPlayEventBus.OnChangedMaxPlayerConnection(_maxConnectedCount);
}

void MultiPlayMembers::TryDisconnectDuplicatedConnectionPlayer(const std::string& mid) {
    // A copy, since DisconnectPlayer changes _members and raises events during the loop.
    const std::vector members = _members;
    for (const std::optional<Member>& member : members) {
        if (!member || !member->Avatar || member->Avatar->GetMid().Text() != mid) continue;
        memberLogger.Info(nullptr, fmt::format("이전에 접속해있었던 잔상이 있었다. connectionId : {}, mid : {}",
                                               member->Connection, mid));
        RoomConnection* former = Server().Find(member->Connection);
        // The member goes before his connection does. A following OnServerDisconnect then finds no
        // member and reports no second departure, and the newcomer's own entry in _guests keeps
        // the seat from being freed.
        DisconnectPlayer(member->Connection, Departure::Abnormal);
        if (former) Server().Disconnect(*former);
    }
}

// The entry is erased before IsKnown searches, or the guest would find himself and his seat would
// never be freed. IsAdmitted is set only by JoinAsync, which starts from a stored login.
void MultiPlayMembers::OnServerDisconnect(const RoomConnection& connection) {
    const auto found = _guests.find(connection.Id());
    if (found == _guests.end()) return;
    const Guest guest = found->second;
    _guests.erase(found);
    DisconnectPlayer(connection.Id(), Departure::Normal);
    // He may have come back already, by another connection.
    if (_door && guest.IsAdmitted && !IsKnown(guest.Login->Mid)) _door->Leave(Mid(guest.Login->Mid));
}

// Does nothing for guests who never got a character. The place is emptied first, so that SetAdmin
// cannot choose the one who is leaving. The avatar is tested again at the end because listeners of
// the event run in between.
void MultiPlayMembers::DisconnectPlayer(int connection, Departure departure) {
    const auto place =
        std::ranges::find_if(_members, [&](const auto& member) { return member && member->Connection == connection; });
    if (place == _members.end()) return;
    const Handle<MultiPlayPipoController> avatar = (*place)->Avatar;
    place->reset();
    _freePlaces.push_back(static_cast<std::size_t>(place - _members.begin()));
    if (!avatar) return;
    if (_room.Type() == MultiPlayType::Server) _room.RemovePlayer(*avatar);
    const Mid mid = avatar->GetMid();
    _multiPlayEventBus.OnDisconnectPlayer(mid, departure);
    if (mid == _room.AdminMid()) SetAdmin();
    if (avatar) Destroy(&avatar->Owner());
}

// Takes the first occupied place, not the longest stay. If A leaves places A, B, C, then B becomes
// admin. D may take place 0 afterwards without changing that, but is chosen once B goes. In an
// empty room the admin is an empty id, which lets Seat appoint the next arrival.
void MultiPlayMembers::SetAdmin() {
    const auto first = std::ranges::find_if(_members, [](const auto& member) { return member && member->Avatar; });
    _room.SetAdmin(first == _members.end() ? Mid() : (*first)->Avatar->GetMid());
}

}
