/*
 * Keeps the synchronised members of a component in one list and turns that list into wire data and
 * back. Members enter it from their own constructors, and their place in it is their only identity
 * on the wire. WriteAll and ReadAll carry every member for a first state, while WriteChanges and
 * ReadChanges carry a mask and then the changed ones. Questions about roles go to the network
 * object at or above the component.
 */
#include "Engine/Rooms/NetworkBehaviour.h"

#include <algorithm>
#include <cassert>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rooms/NetworkObject.h"
#include "Engine/Rooms/RoomManager.h"
#include "Engine/Rooms/Wire.h"

namespace Nimb::Engine {

// Members register in the order they are constructed, so both ends must declare them in the same
// order. The place becomes a bit of a 64-bit mask, hence the limit.
SyncMember::SyncMember(NetworkBehaviour& owner) : _owner(owner) {
    owner._members.push_back(this);
    assert(owner._members.size() <= 64 && "The mask of changes has no room for more members.");
}

bool SyncMember::IsOnHost() const {
    const RoomManager* manager = RoomManager::Running();
    return (manager && manager->IsServerActive() && manager->IsClientActive()) || (IsPassedOn() && IsOnClient());
}
bool SyncMember::IsOnClient() const { return _owner.IsClient(); }
bool SyncMember::IsPassedOn() const { return _owner.IsServer(); }
bool SyncMember::IsSent() const { return _owner.IsServer() || _owner.IsWrittenHere(); }

NetworkObject* NetworkBehaviour::Network() const { return GetComponentInParent<NetworkObject>(); }

// Without a network object every such question is answered with false.
bool NetworkBehaviour::Is(bool (NetworkObject::*question)() const) const {
    const NetworkObject* object = Network();
    return object && (object->*question)();
}
bool NetworkBehaviour::IsServer() const { return Is(&NetworkObject::IsServer); }
bool NetworkBehaviour::IsClient() const { return Is(&NetworkObject::IsClient); }
bool NetworkBehaviour::IsLocalPlayer() const { return Is(&NetworkObject::IsLocalPlayer); }
bool NetworkBehaviour::IsOwned() const { return Is(&NetworkObject::IsOwned); }

bool NetworkBehaviour::IsWrittenHere() const {
    return Direction == SyncDirection::ServerToClients ? IsServer() : IsOwned();
}

bool NetworkBehaviour::IsDirty() const { return std::ranges::any_of(_members, &SyncMember::IsDirty); }

void NetworkBehaviour::ClearDirty() {
    for (SyncMember* member : _members) member->ClearDirty();
}

void NetworkBehaviour::WriteAll(WireWriter& writer) const {
    for (const SyncMember* member : _members) member->WriteAll(writer);
}

void NetworkBehaviour::ReadAll(WireReader& reader) {
    for (SyncMember* member : _members) member->ReadAll(reader);
}

void NetworkBehaviour::WriteChanges(WireWriter& writer) const {
    std::uint64_t mask = 0;
    // With members 0 and 2 changed the mask is 1 + 4 = 5, and their data follows in that order.
    for (std::size_t i = 0; i < _members.size(); ++i) mask |= std::uint64_t{_members[i]->IsDirty()} << i;
    writer(mask);
    for (const SyncMember* member : _members) {
        if (member->IsDirty()) member->WriteChanges(writer);
    }
}

void NetworkBehaviour::ReadChanges(WireReader& reader) {
    const auto mask = reader.Read<std::uint64_t>();
    for (std::size_t i = 0; i < _members.size(); ++i) {
        // Nothing marks where a member's data ends, so each must read exactly what its counterpart
        // wrote, or those after it read garbage.
        if (mask >> i & 1) _members[i]->ReadChanges(reader);
    }
}

}
