#pragma once

#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Painting.h"
#include "Engine/Core/Color.h"

// All that lies on the ground of a cell, and the ground itself.
namespace Nimb::Content {

void WriteRoads(ArtFolder& art, Palette& palette);
void WriteSiteTiles(ArtFolder& art, Palette& palette);
// What marks the chunks where tiles can be laid or taken away.
void WriteTileGrids(ArtFolder& art);
// Shows a picture of the tile, or so much of the picture from its lower left corner.
void AddTileIcon(ArtFolder& art, const std::string& name, const Image& tile, float share = 1);
void AddEraserIcon(ArtFolder& art);
void WriteSites(ArtFolder& art, Palette& palette);
void WriteSiteDecorations(ArtFolder& art);
void WriteSelectedSite(ArtFolder& art);
// What is seen when the land changes.
void WriteSiteFilms(ArtFolder& art, Palette& palette);
void WriteClouds(ArtFolder& art, Palette& palette);
void WriteCellGround(ArtFolder& art, Palette& palette);
void WriteExploreArt(ArtFolder& art, Palette& palette);
void WriteExploreSky(ArtFolder& art);

// The length of a chunk.
inline constexpr float Tile = 12;
inline constexpr float HalfTile = 6;
// Where a vertex lies in a picture of its tile.
Vector2 PlaceOnTile(Vector3 vertex);
// Joints and tones of slabs that go on from tile to tile, whichever way each is turned.
Color PaveWithSlabs(Vector2 place, Color before, int seed);

}
