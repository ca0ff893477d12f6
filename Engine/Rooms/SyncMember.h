#pragma once

#include "Engine/Rooms/Fwd.h"

namespace Nimb::Engine {

// Which end of the network writes a behaviour's values. The owning client's reach the others through the server.
enum class SyncDirection { ServerToClients, OwnerToServer };

// A value of a network behaviour that all ends keep alike. They are told apart by the order in which the behaviour
// declares them.
class SyncMember {
public:
    explicit SyncMember(NetworkBehaviour& owner);
    virtual ~SyncMember() = default;
    SyncMember(const SyncMember&) = delete;

    bool IsDirty() const { return _isDirty; }
    virtual void ClearDirty() { _isDirty = false; }

    // All of it, for those who come later.
    virtual void WriteAll(WireWriter& writer) const = 0;
    virtual void ReadAll(WireReader& reader) = 0;
    // What changed since it was last clean.
    virtual void WriteChanges(WireWriter& writer) const = 0;
    virtual void ReadChanges(WireReader& reader) = 0;

protected:
    void MarkDirty() { _isDirty = true; }
    // On a host, whose players see what its server changes.
    bool IsOnHost() const;
    bool IsOnClient() const;
    // The server passes on what it hears from owners.
    bool IsPassedOn() const;
    // Whether others hear of changes that are made here.
    bool IsSent() const;

private:
    NetworkBehaviour& _owner;
    bool _isDirty = false;
};

}
