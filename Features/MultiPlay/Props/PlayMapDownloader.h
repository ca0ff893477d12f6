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
};

// The server keeps each map in a file, together with its village.
namespace PlayMapDownloader {

struct Source {
    std::string Url;
    PlayMapCreateSourceInfo Info;
};

// Of a map that belongs to the player.
Task<Source> GetDownloadUrl(PlayMapGuid playMapGuid, Network::IMultiPlayApi& multiPlayApi);
// Throws an IoException when the file cannot be had, and a FormatException when it is none of a map.
Task<DownloadedPlayMap> DownloadAsync(std::string url);
DownloadedPlayMap ParsePlayMapData(std::string_view bytes);

}

}
