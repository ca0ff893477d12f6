#pragma once

#include <cstdint>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Rooms/Fwd.h"
#include "Engine/Rooms/SyncMember.h"

namespace Nimb::Engine {

// A component of a network object whose synchronised members are alike in all processes.
class NetworkBehaviour : public Component {
public:
    SyncDirection Direction = SyncDirection::ServerToClients;

    // The start hooks run once all behaviours of the object have their first state.
    virtual void OnStartServer() {}
    virtual void OnStartClient() {}
    virtual void OnStartLocalPlayer() {}
    virtual void OnStopLocalPlayer() {}
    virtual void OnStopClient() {}
    virtual void OnStopServer() {}

    // Of its own object. All false before it is spawned.
    bool IsServer() const;
    bool IsClient() const;
    bool IsLocalPlayer() const;
    bool IsOwned() const;
    // Whether this process may change its members.
    bool IsWrittenHere() const;
    // Null before it has one.
    NetworkObject* Network() const;

    // For the room alone.
    bool IsDirty() const;
    void ClearDirty();
    void WriteAll(WireWriter& writer) const;
    void ReadAll(WireReader& reader);
    // A 64-bit mask of the members that changed, and each of them.
    void WriteChanges(WireWriter& writer) const;
    void ReadChanges(WireReader& reader);

private:
    friend class SyncMember;

    bool Is(bool (NetworkObject::*question)() const) const;

    std::vector<SyncMember*> _members;
};

}
