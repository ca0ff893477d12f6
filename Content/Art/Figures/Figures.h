#pragma once

#include <string>
#include <vector>

#include "Content/Art/Tools/Model.h"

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

void BuildFigureBody(Model& model);
// From now on the body shows the textures of what it wears.
void PutOnClothes(Model& body);
// With one part of each kind, to look at.
void BuildDressedFigure(Model& model, int look);

struct FigurePlace {
    const char* Name;
    Vector3 Position;
};
// Where parts hang, by the names of the skeleton's fields.
std::vector<FigurePlace> FigurePlaces();

}
