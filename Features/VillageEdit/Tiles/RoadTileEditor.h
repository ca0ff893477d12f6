/*
 * Declares the brush for roads, which reads the road map but changes it through the painter in the
 * shared tools.
 */
#pragma once

#include "Features/VillageEdit/Tiles/TileEditor.h"

namespace Nimb::Game {

class RoadTilePutDownVfxPlayer;

// Roads lie on the player's land, beside the buildings.
class RoadTileEditor : public TileEditor {
public:
    RoadTileEditor(TileEditTools& tools, const RoadTileEditMap& roads, const Data::RoadTileTable& roadTileTable,
                   const RoadCatalogRepo& roadCatalogRepo, RoadTilePutDownVfxPlayer& putDownVfxPlayer,
                   const GameEventBus& events);

    void Save() override;
    void OnDragCompleted(const CChunk2& chunk) override;
    void OnTap(const CChunk2& chunk) override;

private:
    bool ContainsTile(const CChunk2& chunk) const override;
    bool IsPaintable(const CChunk2& chunk) const override { return _tools.Chunks.IsVacant(chunk); }
    bool Paint(std::uint8_t tileSet, std::span<const CChunk2> chunks) override;
    Guid SoundOf(std::uint8_t tileSet) const override;

    // Const, as Paint asks it what lies on a chunk and leaves the change to _tools.Painter.
    const RoadTileEditMap& _roads;
    const Data::RoadTileTable& _roadTileTable;
    const RoadCatalogRepo& _roadCatalogRepo;
    RoadTilePutDownVfxPlayer& _putDownVfxPlayer;
    const GameEventBus& _events;
    // Set by Paint when the last chunk of a call gets a different road, and emptied at the end of
    // a drag or tap, so that it does not outlive the gesture.
    std::optional<CChunk2> _lastCreatedTile;
};

}
