#pragma once

#include <span>
#include <string>
#include <vector>

#include "Content/Art/Tools/ArtFolder.h"

// What stands and moves on the land besides buildings. Fronts look to +Z.
namespace Nimb::Content {

struct SceneryPiece {
    std::string Name;
    void (*Build)(Model& model);
};

std::vector<SceneryPiece> Vehicles();
// Of these the wild sites are put together.
std::vector<SceneryPiece> SiteProps();
// Boxes, gates and wagons in which surprises come.
std::vector<SceneryPiece> Gifts();
// It stands upright once it is repaired.
void SpaceShip(Model& model);

// Stands on its edge, with a star on both sides.
void BuildCoin(Model& model);

// How often they drive by, and the shadows of all who move in the streets.
void WriteTraffic(ArtFolder& art);
// The light through the day.
void WriteDayLight(ArtFolder& art);
void WriteCloudShadows(ArtFolder& art);
// Skies that villages of their own can choose by name.
void WriteSkyBoxes(ArtFolder& art);
// A template of bursts in several colours, which end by themselves.
std::string DescribeBurst(std::span<const std::string_view> colors, int count, std::string_view motion,
                          float height = 3);
// What flies up where something happens, and what marks a place on the map.
void WriteEffects(ArtFolder& art, Palette& palette);
// Where new attractions are opened.
void WriteCelebrationStage(ArtFolder& art, Palette& palette);
// What block machines give, and where it is opened.
void WriteBlockBoxes(ArtFolder& art, Palette& palette);
// The gate for new Pipos, and how rare they are.
void WritePipoGates(ArtFolder& art, Palette& palette);
// What takes players to the villages of others.
void WriteTourShuttle(ArtFolder& art, Palette& palette);
// What lives in villages by itself.
void WriteVillageEffects(ArtFolder& art);
// Light around a building.
void WriteLightWall(ArtFolder& art);
// How near and how steeply cameras look in each mode of the game.
void WriteCameraLimits(ArtFolder& art);
// What stands in the games that players make, besides blocks.
void WritePlayMapParts(ArtFolder& art, Palette& palette);
// What their editor shows around the things that it edits.
void WriteMapEditorParts(ArtFolder& art, Palette& palette);
// Which groups of sites lie beside each other.
void WriteVillageGrid(ArtFolder& art);

}
