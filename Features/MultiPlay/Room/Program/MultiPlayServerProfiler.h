#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/RemoteCall.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Data {
struct UserListSettings;
}
namespace Nimb::Model {
struct PlayRoomInfoRecord;
}

namespace Nimb::Game {

// Lets developers measure a room while it is played: the first call makes the room write down its frames, the next one
// brings what it wrote to the developer's device. Stands on his character.
class MultiPlayServerProfiler : public NetworkBehaviour {
public:
    // From his device. The room knows who is a developer.
    static const RemoteCall<MultiPlayServerProfiler> CmdToggleLog;

    void OnStopServer() override;
    static void Describe(ComponentRecord<MultiPlayServerProfiler>& record);

private:
    // Pieces of the packed log, of which the next is only sent when the last has come.
    static const RemoteCall<MultiPlayServerProfiler> CmdAck;
    static const RemoteCall<MultiPlayServerProfiler, const std::string&> TargetCallResult;
    static const RemoteCall<MultiPlayServerProfiler, int> TargetBeginOfStream;
    static const RemoteCall<MultiPlayServerProfiler, const std::vector<std::uint8_t>&> TargetReceiveChunk;
    static const RemoteCall<MultiPlayServerProfiler, int, const std::string&> TargetEndOfStream;

    void HandleToggleLog();
    void HandleAck() { _tcs.TrySetResult(); }
    void HandleCallResult(const std::string&) {}
    void HandleBeginOfStream(int chunkCount);
    void HandleReceiveChunk(const std::vector<std::uint8_t>& data);
    void HandleEndOfStream(int totalSize, const std::string& hash);

    Task<> SendLogAsync();
    // Completed by the next answer of the device.
    Task<> WaitForAck();
    Task<> SaveAsync(std::string packed) const;

    // Where the room is.
    bool _profiling = false;
    bool _sending = false;
    CompletionSource<> _tcs;
    // On the device.
    std::string _chunks;
    Optional<const Data::UserListSettings> _users;
    Optional<const Model::PlayRoomInfoRecord> _playRoomInfoRecord;
};

}
