#pragma once

#include <string>
#include <string_view>

#include "Base/Geometry/TileMap.h"
#include "Base/Records/StructureModel.h"

// Buildings and painted tiles as messages hold them: compressed, or empty when there are none. What cannot be read is
// logged and throws a FormatException.
namespace Nimb::Protocol {

namespace StructureCodec {

std::string EncodeToLZ4(const Base::StructureModel& structure);
Base::StructureModel DecodeFromLZ4(std::string_view bytes);

}

namespace RoadTileMapCodec {

std::string EncodeToLZ4(const Base::RoadTileMap& map);
std::string EncodeToLZ4(const Base::SiteTileMap& map);
Base::RoadTileMap DecodeRoadTileFromLZ4(std::string_view bytes);
Base::SiteTileMap DecodeSiteTileFromLZ4(std::string_view bytes);

}

}
