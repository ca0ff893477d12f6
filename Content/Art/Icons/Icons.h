#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Content/Art/Tools/Model.h"

namespace Nimb::Content {

class ArtFolder;

// A thing on a soft disc.
struct Icon {
    // As the tables name it.
    std::string Name;
    void (*Build)(Model& model);
    Ink Disc;
};

// A white sign on a disc, as around the world: it is read where painted things are too small.
struct CurrencyIcon {
    std::string Currency;
    std::string_view Sign;
    Color Disc;
};

std::vector<Icon> ItemIcons();
std::vector<CurrencyIcon> CurrencyIcons();
// Which of them stand for the kinds of currencies and other things that every player has, as JSON for its settings.
std::string DescribeItemIcons();
std::vector<Icon> BuildingIcons();
// The island that the title shows, and what is behind it at any width of the screen.
Image DrawTitleIsland(Palette& palette);
Image PaintTitleSky();
Image PaintTitleCloud();
// What is in each package of the shop, by the names that its catalogue gives them.
void WritePackagePictures(ArtFolder& art, Palette& palette, const std::filesystem::path& world);
// From S to C.
void WriteBlockGradePictures(ArtFolder& art);
// That give boxes with special blocks.
void WriteBlockMachinePictures(ArtFolder& art, Palette& palette);
// The colours of hair and skin that players choose from.
void WriteColorPictures(ArtFolder& art, const std::filesystem::path& world);
// The backgrounds of profile cards.
void WriteProfileCardPictures(ArtFolder& art);
// For what new players see: the film, and the question before it.
void WriteIntroPictures(ArtFolder& art, Palette& palette);
void WriteMagazinePictures(ArtFolder& art, Palette& palette);
// Of the games that play maps can begin with.
void WritePlayMapPictures(ArtFolder& art, Palette& palette);
// By which players know the events.
void WriteEventPictures(ArtFolder& art, Palette& palette);
// Groups of residents, for the books that collect them.
void WriteResidentPictures(ArtFolder& art, Palette& palette);
// The chapters of a story, and what else the pages of events show.
void WriteStoryPictures(ArtFolder& art, Palette& palette);
void WriteBadgePictures(ArtFolder& art, Palette& palette);
// Signs and names of seasons, and what their boards look like.
void WriteSeasonPictures(ArtFolder& art, Palette& palette);
// For events that lead along a beach.
void WriteTrackPictures(ArtFolder& art, Palette& palette);
Image DrawIcon(const Icon& icon, Palette& palette);

}
