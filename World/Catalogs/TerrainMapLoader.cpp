/*
 * Finds an island's data path through its world and title, then reads a picture and a summary from
 * there and makes a TerrainMap of them. Without a repo and paths it returns endless land.
 */
#include "World/Catalogs/TerrainMapLoader.h"

#include <iterator>

#include "Data/Files/FileUtils.h"

namespace Nimb::Game {

namespace {

std::vector<std::uint8_t> ReadPicture(const PathTranslator& paths, const std::string& path) {
    const auto stream = paths.TryOpenReadWithPathTranslation(path);
    if (!stream) throw FileNotFoundException("섬 파일을 찾을 수 없습니다. : " + path);
    // Copies the raw bytes, whitespace included; the empty braces are the iterator for the end of
    // the stream.
    return {std::istreambuf_iterator<char>(*stream), {}};
}

}

Owned<TerrainMap> TerrainMapLoader::Load(WorldId worldId, const IslandTitle& islandTitle, Allocator allocator) const {
    if (!_continentRepo || !_pathTranslator) return TerrainMap::CreateInfiniteLand(allocator);
    const ContinentInfo* continent = (*_continentRepo)[worldId];
    // An unknown world and an unknown island both end in the exception below.
    const IslandPlacement* island = continent ? (*continent)[islandTitle] : nullptr;
    if (!island) throw KeyNotFoundException("There is no island " + islandTitle.ToString());

    constexpr std::string_view ending = ".json";
    const std::string path =
        island->DataPath.substr(0, std::max(island->DataPath.size(), ending.size()) - ending.size());
    const std::vector<std::uint8_t> picture = ReadPicture(*_pathTranslator, path + ".png");
    return TerrainMap::Create(picture, FileUtils::LoadJson<IslandSummary>(*_pathTranslator, path), allocator);
}

}
