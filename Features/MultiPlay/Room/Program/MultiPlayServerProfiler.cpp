/*
 * Records the frames of a running room on the server and carries the recording to the device of
 * the developer who asked. The first toggle starts the profiler; the next stops it and has
 * SendLogAsync pack the log and send it in pieces. The device answers the begin and each piece
 * with CmdAck, which completes _tcs and lets the sender go on, so one piece at most is under way.
 * The device gathers the pieces in _chunks, checks them by their MD5, then unpacks and saves them
 * on a worker.
 */
#include "Features/MultiPlay/Room/Program/MultiPlayServerProfiler.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>

#include "Base/Types/DebugLogger.h"
#include "CorvishSDK/Core/Ciphers.h"
#include "Data/Tables/Settings/SocialSettings.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Frame/Profiler.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rooms/RoomSocket.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Model/Records/PlayMaps/PlayRoomInfoRecord.h"
#include "Protocol/Compression.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger profilerLogger("MultiPlayServerProfiler");
constexpr const char* logFile = "log.raw";
// Leaves room for what the call itself takes.
constexpr std::size_t pieceSize = RoomSocket::LargestMessage - 128;

const RegisterComponent<MultiPlayServerProfiler> registeredServerProfiler;

// A log that cannot be opened reads as an empty string, since the stream then yields no
// characters.
std::string ReadLog() {
    std::ifstream file(logFile, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

std::string Pack(const std::string& log) {
    return Protocol::Compress({reinterpret_cast<const std::uint8_t*>(log.data()), log.size()});
}

// Taken over the packed bytes on both sides, so the device can compare before it unpacks anything.
std::string HashOfLog(const std::string& packed) { return CorvishSDK::ToHex(CorvishSDK::Md5(packed)); }

// Players name their rooms as they like.
std::string FileNameFor(std::string room) {
    // A room called a/b gets a file that begins with a_b, instead of a path into a folder a.
    std::ranges::replace_if(
        room,
        [](char letter) {
            return std::string_view("/\\:*?\"<>|").find(letter) != std::string_view::npos || letter < ' ';
        },
        '_');
    return room + "_" + DateTime::UtcNow().ToLocalTime().ToString("yyyyMMdd_HHmmss") + ".raw";
}

// Puts return type and class before the call. The callers add the method and its parameter types
// in .NET spelling, such as System.Int32 for int.
std::string Signature(const std::string& call) { return "System.Void Nimb.MultiPlay.MultiPlayServerProfiler::" + call; }

}

using Self = MultiPlayServerProfiler;

const RemoteCall<Self> Self::CmdToggleLog{RunsOn::Server, Signature("CmdToggleLog()"), &Self::HandleToggleLog};
const RemoteCall<Self> Self::CmdAck{RunsOn::Server, Signature("CmdAck()"), &Self::HandleAck};
const RemoteCall<Self, const std::string&> Self::TargetCallResult{
    RunsOn::Owner, Signature("TargetCallResult(System.String)"), &Self::HandleCallResult};
const RemoteCall<Self, int> Self::TargetBeginOfStream{RunsOn::Owner, Signature("TargetBeginOfStream(System.Int32)"),
                                                      &Self::HandleBeginOfStream};
const RemoteCall<Self, const std::vector<std::uint8_t>&> Self::TargetReceiveChunk{
    RunsOn::Owner, Signature("TargetReceiveChunk(System.Byte[])"), &Self::HandleReceiveChunk};
const RemoteCall<Self, int, const std::string&> Self::TargetEndOfStream{
    RunsOn::Owner, Signature("TargetEndOfStream(System.Int32,System.String)"), &Self::HandleEndOfStream};

void MultiPlayServerProfiler::Describe(ComponentRecord<MultiPlayServerProfiler>& record) {
    record.Injects<&Self::_users, &Self::_playRoomInfoRecord>();
}

// Others would learn what the room does, and could slow it down.
void MultiPlayServerProfiler::HandleToggleLog() {
    const Mid& mid = GetComponent<MultiPlayPipoController>()->GetMid();
    // During a transfer _tcs belongs to the sender and the log file may still be read, so toggles
    // are ignored until _sending is false again. Without the user list nobody counts as a
    // developer.
    if (_sending || !_users || !_users->IsDeveloper(mid)) return;
    _profiling = !_profiling;
    if (_profiling) {
        Profiler::Start(logFile);
        return TargetCallResult(*this, "로깅 시작.");
    }
    // Stopped before the size is taken and the file is read, so that both work on the finished
    // recording.
    Profiler::Stop();
    TargetCallResult(*this, fmt::format("로깅 종료. {} bytes.", std::filesystem::file_size(logFile)));
    SendLogAsync();
}

void MultiPlayServerProfiler::OnStopServer() {
    if (std::exchange(_profiling, false)) Profiler::Stop();
    // Ends the wait for an answer that will not come any more.
    _tcs.TrySetCancelled();
}

Task<> MultiPlayServerProfiler::WaitForAck() {
    // Each wait needs a source of its own, because a completed one would let the next wait pass at
    // once.
    _tcs = {};
    return _tcs.GetTask();
}

Task<> MultiPlayServerProfiler::SendLogAsync() {
    _sending = true;
    // Reading and packing can take long, so they run on a worker. The lambda captures nothing and
    // so touches no state of this component.
    const std::string packed = co_await IfAlive(*this, RunOnWorker([] { return Pack(ReadLog()); }));
    // Rounded up: if a piece held 1000 bytes, 2500 bytes would give 3499 / 1000 = 3 pieces, the
    // last of 500.
    const std::size_t count = (packed.size() + pieceSize - 1) / pieceSize;
    // The wait is set up before the call goes out, here and in the loop. An answer that came at
    // once would otherwise complete the old source and be lost.
    Task<> answer = WaitForAck();
    TargetBeginOfStream(*this, static_cast<int>(count));
    co_await IfAlive(*this, answer);
    for (std::size_t i = 0; i < count; ++i) {
        const std::string piece = packed.substr(i * pieceSize, pieceSize);
        answer = WaitForAck();
        TargetReceiveChunk(*this, {piece.begin(), piece.end()});
        co_await IfAlive(*this, answer);
    }
    TargetEndOfStream(*this, static_cast<int>(packed.size()), HashOfLog(packed));
    _sending = false;
}

void MultiPlayServerProfiler::HandleBeginOfStream(int) {
    _chunks.clear();
    CmdAck(*this);
}

void MultiPlayServerProfiler::HandleReceiveChunk(const std::vector<std::uint8_t>& data) {
    _chunks.append(data.begin(), data.end());
    CmdAck(*this);
}

void MultiPlayServerProfiler::HandleEndOfStream(int totalSize, const std::string& hash) {
    // Brings the bytes to the announced length, cutting or filling with zeros, and takes a
    // negative length as 0. Bytes that were lost then show up as a different hash.
    _chunks.resize(static_cast<std::size_t>(std::max(totalSize, 0)));
    const std::string actual = HashOfLog(_chunks);
    if (actual == hash) return static_cast<void>(SaveAsync(std::exchange(_chunks, {})));
    profilerLogger.Error("Hash가 다릅니다. Expected: " + hash + ", Actual: " + actual);
}

Task<> MultiPlayServerProfiler::SaveAsync(std::string packed) const {
    // Made before the worker starts, so the room's record is read on the calling thread and the
    // worker gets just copies.
    const std::string file = FileNameFor(_playRoomInfoRecord ? _playRoomInfoRecord->RoomName : "");
    co_await RunOnWorker(std::function<void()>([packed = std::move(packed), file] {
        const auto log = Protocol::TryDecompress(packed);
        if (!log) throw FormatException("The room's log cannot be unpacked.");
        std::ofstream(file, std::ios::binary)
            .write(reinterpret_cast<const char*>(log->data()), static_cast<std::streamsize>(log->size()));
    }));
}

}
