#pragma once

#include "Features/VillageEdit/Tiles/TileEditor.h"

namespace Nimb::Game {

// The ground can be painted below buildings, too, unless it is one that roads cross on bridges.
class SiteTileEditor : public TileEditor {
public:
    SiteTileEditor(TileEditTools& tools, const SiteTileEditMap& siteTiles, const Data::SiteTileTable& siteTileTable,
                   const SiteTileCatalogRepo& siteTileCatalogRepo);

    void Save() override;

private:
    bool ContainsTile(const CChunk2& chunk) const override;
    bool IsPaintable(const CChunk2& chunk) const override;
    bool Paint(std::uint8_t tileSet, std::span<const CChunk2> chunks) override;
    Guid SoundOf(std::uint8_t tileSet) const override;

    const SiteTileEditMap& _siteTiles;
    const Data::SiteTileTable& _siteTileTable;
    const SiteTileCatalogRepo& _siteTileCatalogRepo;
};

}
