#pragma once

#include <memory>
#include <string>

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Props/Fwd.h"

namespace Nimb::Game {

struct DownloadedPlayMap {
    // That on which the map is played. It belongs to no world.
    std::shared_ptr<VillageRecord> Village;
    PlayMapPacked Content;
    // Known of the player's own maps.
    PlayMapCreateSourceInfo Source;
};

// The server keeps each map in a file, together with its village. Throws an IoException when the file cannot be had,
// and a FormatException when it is none of a map.
namespace PlayMapDownloader {

Task<DownloadedPlayMap> DownloadAsync(std::string url);
// One of the player's own.
Task<DownloadedPlayMap> DownloadAsync(PlayMapGuid playMapGuid, Network::IMultiPlayApi& multiPlayApi);
DownloadedPlayMap ParsePlayMapData(std::string_view bytes);

}

}
