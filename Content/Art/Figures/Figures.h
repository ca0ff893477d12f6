#pragma once

#include <string>
#include <vector>

#include "Content/Art/Tools/ArtFolder.h"

// The residents: a third of them is head. Their parts hang where the skeleton has places for them, and look to +Z.
namespace Nimb::Content {

struct FigurePart {
    // As the tables name it.
    std::string Name;
    void (*Build)(Model& model);
};
std::vector<FigurePart> FigureParts();

struct FigureCloth {
    std::string Name;
    Image Picture;
};
std::vector<FigureCloth> FigureClothes();

// What moves by itself, hanging down from its pivot.
struct FigureLimb {
    const char* Name;
    Vector3 Pivot;
    // To the side, in degrees.
    float Spread;
    void (*Build)(Model& model);
};
const std::vector<FigureLimb>& FigureLimbs();

// With the head.
void BuildFigureTorso(Model& model);
// With all limbs.
void BuildFigureBody(Model& model);
// From now on it shows the textures of what the figure wears. The pivot is its place in the whole body.
void PutOnClothes(Model& body, Vector3 pivot = {});
// With one part of each kind, to look at.
void BuildDressedFigure(Model& model, int look);

// One whose limbs and clothes move, by that controller. With more components on its root, and more children, each
// ending with a comma.
std::string DescribePuppet(std::string_view controller, std::string_view moreComponents = {},
                           std::string_view moreChildren = {});

// The same for one who can be led. Its settings come with the one that the player walks with.
std::string DescribeWalkingPuppet(std::string_view moreComponents, std::string_view moreChildren);

// The templates that residents are made from, and what they do.
void WriteSkeletons(ArtFolder& art, Palette& palette, const std::string& bundle);
void WriteFigureClips(ArtFolder& art, const std::string& bundle);
void WriteFigureEffects(ArtFolder& art, const std::string& bundle);
// The one that the player walks with.
void WriteWalkingFigure(ArtFolder& art, Palette& palette, const std::string& bundle);
// Those of the players of a room.
void WritePlayerFigure(ArtFolder& art, Palette& palette, const std::string& bundle);
// What carries that one through the air.
void WriteDroneTaxi(ArtFolder& art, Palette& palette);
// Those who are seen from afar, in clothes from one texture.
void WriteStreetFigures(ArtFolder& art, Palette& palette);

struct FigurePlace {
    const char* Name;
    Vector3 Position;
};
// Where parts hang, by the names of the skeleton's fields.
std::vector<FigurePlace> FigurePlaces();

}
