/*
 * Tests how a map file is downloaded and read, and which rectangle the camera gets from it.
 * MakeMapFile writes one small map for both tests: the first serves it from a local HTTP server,
 * directly and through an API answer, and the second parses its bytes without a server. Download
 * and Wait run frames until the task is complete, as nothing else drives it here.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Web/Tests/HttpServer.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Props/PlayMapDownloader.h"
#include "Features/MultiPlay/Props/RectBoundCameraPlayMapBoundaryProvider.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Entities/MultiMode.pb.h"
#include "Protocol/PlayMaps.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

std::string MakeMapFile() {
    Protocol::ProtoMultiModePlayMapData file;
    file.set_version(99);
    auto& village = *file.mutable_villagedetailinfo()->mutable_base();
    village.set_cellid("3_1_2");
    village.set_ownermid("me");
    *file.mutable_playmaprule() = Protocol::ToProto({.MinChunk2 = {3, 4}, .MaxChunk2 = {8, 10}});
    return file.SerializeAsString();
}

// GetResult throws what the download failed with, on which the EXPECT_THROW lines rely. There is
// no time limit.
DownloadedPlayMap Wait(const Task<DownloadedPlayMap>& download) {
    while (!download.IsCompleted()) FrameLoop::Run(0.001f);
    return download.GetResult();
}
DownloadedPlayMap Download(const std::string& url) { return Wait(PlayMapDownloader::DownloadAsync(url)); }

using PlayMapFiles = Network::ApiTest;

}

TEST_F(PlayMapFiles, HoldAMapWithItsVillage) {
    HttpServer server;
    server.Answer("/map", {MakeMapFile()});
    // The body is a good map, so only the status can make this download fail.
    server.Answer("/gone", {MakeMapFile(), 404});
    // The reverse case: the request succeeds, but the body is a web page and no map.
    server.Answer("/notice", {"<html>We will be back soon.</html>"});
    const DownloadedPlayMap map = Download(server.Url("/map"));
    EXPECT_EQ((Vector2Int{3, 4}), map.Content.MinChunk2);
    EXPECT_THROW(Download(server.Url("/gone")), IoException);
    EXPECT_THROW(Download(server.Url("/notice")), FormatException);
    EXPECT_THROW(PlayMapDownloader::ParsePlayMapData(""), FormatException);

    Protocol::ProtoGetMyMultiModePlayMapDetailInfoRes own;
    own.set_playmapurl(server.Url("/map"));
    own.set_playmapsource(Protocol::ProtoCreateMultiModePlayMapSource_CopyFromPreset);
    own.set_playmapsourcedetail("Race");
    Answer(Protocol::Rpcs::GetMyMultiModePlayMapDetailInfo, own);
    Network::MultiPlayApi api(*sender);
    // The map comes from the address in the prepared answer, and the source from the two fields
    // beside it.
    const DownloadedPlayMap copied = Wait(PlayMapDownloader::DownloadAsync(PlayMapGuid(Guid::New()), api));
    EXPECT_EQ(PlayMapCreateSource::LoadPreset, copied.Source.Source);
    EXPECT_EQ("Race", copied.Source.SourceDetail);
}

TEST(PlayMapBorders, KeepTheCameraOverTheMap) {
    const DownloadedPlayMap map = PlayMapDownloader::ParsePlayMapData(MakeMapFile());
    const CoordTranslator coords(GZone2(0, 0));
    PlayMapEdited edited;
    // A corner and a size, where the file has two corners: from (3, 4) to (8, 10) is 5 by 6
    // chunks.
    edited.Rect = {CChunk2(3, 4), UChunk2(5, 6)};
    const RectBoundCameraPlayMapBoundaryProvider boundary(edited, coords, *map.Village);
    const FChunk2 cell = coords.ToFloating(map.Village->ChunkMin());
    // Only the corner moves with the village. The size stays 5 by 6.
    EXPECT_EQ((FChunkRect(cell + UChunk2(3, 4), UChunk2(5, 6))), boundary.GetChunkRect());
}

}
