/*
 * Answers the game's cell and village requests from data made in memory, so that scenes can run
 * without a server. The constructor completes the sample files, derives rules, village and player
 * maker from them, and writes the files to a temporary folder for the table loaders. Villages are
 * made on first request and kept by number. Number n stands on entry n - 1 of the island's list of
 * village cells, and lookups by coordinate go through the same list the other way.
 */
#include "Samples/Village/SampleIsland.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <unordered_map>

#include "Base/Geometry/CellAddress.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Tasks/Await.h"
#include "Protocol/CellSimple.h"
#include "Protocol/Services/WorldService.pb.h"
#include "Saves.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/Island.h"
#include "Server/Content/SampleVillage.h"
#include "Server/Players/NewPlayer.h"

namespace Nimb::Samples {

// Each member is built from the ones above it, so the order of declaration is also the order of
// construction and must stay.
struct SampleIsland::Content {
    const Server::FileTree Files = Server::CompleteFiles(Server::ReadTree(FindResource("SampleWorld") / "PatchData"));
    const Server::GameRules Rules{Files};
    const Server::SampleVillage Village{FindResource("SampleWorld") / "Village.json", Rules};
    const Server::PlayerMaker Maker{Rules, Village};
    // Whoever asks again finds the same buildings.
    std::unordered_map<int, std::shared_ptr<Protocol::ProtoVillageDetail>> Villages;
};

// The folder is named by a new Guid, so two islands at the same time don't share files. Parent
// directories are made first because an ofstream doesn't create them, and binary mode keeps the
// bytes as they are.
SampleIsland::SampleIsland()
    : _folder(std::filesystem::temp_directory_path() / Guid::New().ToString()), _content(new Content) {
    for (const auto& [path, content] : _content->Files) {
        std::filesystem::create_directories((_folder / path).parent_path());
        std::ofstream(_folder / path, std::ios::binary) << content;
    }
}

SampleIsland::~SampleIsland() {
    // With an error code remove_all reports failure instead of throwing, which a destructor must
    // not do. Files that can't be removed stay behind.
    std::error_code ignored;
    std::filesystem::remove_all(_folder, ignored);
}

Mid SampleIsland::PlayerMid() { return Mid("player1"); }

// Numbers start at 1. Number 3 gives "player3" on the cell at index 2, while 0 or a number beyond
// the list makes at() throw.
std::shared_ptr<const Protocol::ProtoVillageDetail> SampleIsland::Village(int number) const {
    auto& village = _content->Villages[number];
    if (village) return village;
    auto player = std::make_shared<Server::Saves::Player>();
    const std::string mid = fmt::format("player{}", number);
    const GCell2& cell = Server::Island::VillageCells().at(static_cast<std::size_t>(number - 1));
    const std::string cellId = CellIdParser::ToCellId(cell, IslandId(1));
    _content->Maker.Make(*player, {mid, mid, number, cellId, number - 1, UtcTime(0)});
    // The pointer shares ownership of the whole player but points at the village inside it, so the
    // player lives as long as someone holds the village.
    return village = {player, player->mutable_world()->mutable_villagedetailinfo()};
}

void SampleIsland::PutUp(const std::string& buildingKey) {
    // Makes sure that the village exists, since the map would otherwise hold a null pointer under
    // 1. A key that no segment has changes nothing.
    Village(1);
    auto& segments = *_content->Villages[1]->mutable_segments();
    const auto found = std::ranges::find(segments, buildingKey, &Protocol::ProtoSegment::buildingkey);
    if (found != segments.end()) found->set_state(Protocol::Constructing);
}

Task<SampleIsland::VillageDetail> SampleIsland::GetVillageDetailAsync(WorldId, VillageGuid villageGuid) {
    return GetVillageDetailAsync(villageGuid);
}

Task<SampleIsland::VillageDetail> SampleIsland::GetVillageDetailAsync(VillageGuid villageGuid) {
    // The value of the guid is taken as the village number, and the world is ignored.
    co_return Village(static_cast<int>(villageGuid.GetValue()));
}

// As long as a server takes.
Task<SampleIsland::VillageDetail> SampleIsland::GetVillageDetailAsync(CellId cellId) {
    co_await Delay(0.05);
    co_return FindVillage(cellId.CellCoord);
}

SampleIsland::VillageDetail SampleIsland::FindVillage(const GCell2& coord) const {
    const auto& cells = Server::Island::VillageCells();
    const auto cell = std::ranges::find(cells, coord);
    // The index counts from 0 and villages from 1, so a match at index 2 is village 3. Coordinates
    // without a village give null.
    return cell == cells.end() ? nullptr : Village(static_cast<int>(cell - cells.begin()) + 1);
}

// The coordinates come by value, so they live in the coroutine across the delay. Every coordinate
// gets a cell in the order asked, but a cell without a village has just its id. The lists of
// villages and users can therefore be shorter than the list of cells and must not be matched to it
// by index.
Task<std::shared_ptr<const Protocol::ProtoGetCellsRes>> SampleIsland::GetCellsAsync(IslandId islandId,
                                                                                    std::vector<GCell2> coords) {
    co_await Delay(0.05);
    auto answer = std::make_shared<Protocol::ProtoGetCellsRes>();
    for (const GCell2& coord : coords) {
        Protocol::ProtoCell& cell = *answer->add_cells();
        cell.set_id(CellIdParser::ToCellId(coord, islandId));
        const VillageDetail village = FindVillage(coord);
        if (!village) continue;
        cell.set_villageid(village->base().id());
        *answer->add_villagebaseinfos() = village->base();
        answer->add_simpleusers()->set_mid(village->base().ownermid());
    }
    co_return answer;
}

Task<Protocol::CellSimple> SampleIsland::GetCellAsync(CellAddress cellAddress) {
    const auto answer = co_await GetCellsAsync(cellAddress.IslandId, {cellAddress.Coord});
    std::vector<Protocol::CellSimple> cells;
    Protocol::CellSimple::FromCellList(*answer, cellAddress.WorldId, cells);
    co_return cells.front();
}

}
