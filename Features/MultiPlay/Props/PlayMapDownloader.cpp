/*
 * Fetches a map file over the web and turns its bytes into a village and its rules. For a player's
 * own map the server is first asked for the address and the source; the download then takes the
 * same path as for a bare address.
 */
#include "Features/MultiPlay/Props/PlayMapDownloader.h"

#include "Base/Types/VillageKeys.h"
#include "Engine/Web/WebRequest.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Conversions.h"
#include "Protocol/PlayMaps.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game::PlayMapDownloader {

namespace {

constexpr double longestDownloadSeconds = 60;
// The server takes maps of 16 MB.
constexpr std::int64_t largestMapFile = 32 << 20;

}

// The address is taken by value, so the coroutine has its own copy while it waits.
Task<DownloadedPlayMap> DownloadAsync(std::string url) {
    const WebTransfer transfer(
        {.Url = std::move(url), .Timeout = longestDownloadSeconds, .LargestSize = largestMapFile});
    co_await transfer.WaitAsync();
    if (transfer.Result() != WebResult::Success) throw IoException("The play map did not come: " + transfer.Error());
    co_return ParsePlayMapData(transfer.Body());
}

Task<DownloadedPlayMap> DownloadAsync(PlayMapGuid playMapGuid, Network::IMultiPlayApi& multiPlayApi) {
    const auto answer = co_await multiPlayApi.GetMyMultiModePlayMapDetailInfoAsync(playMapGuid);
    const auto source = Protocol::FromProto(answer->playmapsource(), answer->playmapsourcedetail());
    DownloadedPlayMap map = co_await DownloadAsync(answer->playmapurl());
    // Parsing leaves Source empty, as the file does not tell it.
    map.Source = source;
    co_return map;
}

DownloadedPlayMap ParsePlayMapData(std::string_view bytes) {
    Protocol::ProtoMultiModePlayMapData file;
    // Protobuf takes the size as an int. Downloads stop at 32 << 20 = 33554432 bytes, which fits
    // easily.
    const bool isRead = file.ParseFromArray(bytes.data(), static_cast<int>(bytes.size()));
    // Bytes can parse without error and still lack either part, as empty input may, so both are
    // asked for.
    if (!isRead || !file.has_villagedetailinfo() || !file.has_playmaprule()) {
        throw FormatException("The file holds no play map.");
    }
    return {std::make_shared<VillageRecord>(file.villagedetailinfo(), WorldId(0)),
            Protocol::FromProto(file.playmaprule()),
            {}};
}

}
