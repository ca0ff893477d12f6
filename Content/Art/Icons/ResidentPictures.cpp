/*
 * Draws a portrait of three dressed figures for each group of residents. The groups share the
 * places and differ in their looks and vests.
 */
#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

namespace Nimb::Content {

namespace {

struct Group {
    const char* Name;
    // Of what they wear over the common shirt.
    std::array<Ink, 3> Vests;
};
constexpr Group groups[] = {{"OldTown", {Inks::Green, Inks::Cream, Inks::Blue}},
                            {"Gardens", {Inks::Orange, Inks::Leaves, Inks::Blossom}},
                            {"Travellers", {Inks::Sand, Inks::Red, Inks::Blue}},
                            {"Visitors", {Inks::Blossom, Inks::Cream, Inks::Green}}};

}

void WriteResidentPictures(ArtFolder& art, Palette& palette) {
    // Side by side for the one who takes the picture, and turned to him.
    constexpr Vector3 places[] = {{1.5f, 0, -1.5f}, {-1.5f, 0, 1.5f}, {0.9f, 0, 0.9f}};
    int look = 0;
    for (const Group& group : groups) {
        Model residents(palette);
        for (std::size_t i = 0; i < std::size(places); ++i) {
            const Model::Placed placed(residents, places[i], {0, 40, 0});
            // Counts on across the groups: the first has looks 0 to 2, the second 3 to 5, and the
            // last ends at 11. A group put in between changes the faces of those after it.
            BuildDressedFigure(residents, look++);
            // Goes over the figure while its placing still holds.
            residents.Cone({0, 0.62f, 0}, 0.81f, 0.53f, 1.3f, 8, group.Vests[i]);
        }
        art.AddSprite({std::string("Residents_") + group.Name}, DrawPortrait(residents, 384));
    }
}

}
