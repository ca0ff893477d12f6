#pragma once

#include <functional>

#include "Content/Art/Screens/ScreenKit.h"

// What the wardrobe and the shop for clothes are made of: the player's own Pipo with all that it wears beside it, and a
// card with lists on the right.
namespace Nimb::Content::WardrobeParts {

using namespace ScreenKit;

constexpr float cardWidth = 960, cellSize = 204, slotSize = 132;

// One of the texts of these screens.
std::string Said(std::string_view key);
// Fills the screen behind everything.
ScreenPart Room();
// Stands in the free part beside a card of that width, and turns under a finger.
ScreenPart Figure(float besideWidth = cardWidth);
ScreenPart Title(std::string_view key);

// Called "Costume": one that the hidden Pipo puts on.
ScreenPart CostumePicture();
// Shows it where there is one.
ScreenPart Slot(std::string_view part, std::string_view component, std::string_view fields);
// Those of all parts of the body, one below the other. The component gets them as a list in this field.
ScreenPart Slots(std::string_view component, std::string_view field,
                 const std::function<ScreenPart(std::string_view part)>& make, std::string_view moreFields = {});

ScreenPart Card(float width = cardWidth);
struct CardTabPlan {
    // Also the key of its text.
    std::string_view Name, Sign;
    float Width = 210;
    // Of a component that shows the dot "New" by itself.
    std::string_view DotComponent = {}, DotFields = {};
};
ScreenPart CardTab(const CardTabPlan& plan);
// Side by side.
ScreenPart CardTabs(std::string_view name, std::initializer_list<CardTabPlan> plans);

// A picture with two frames, for a component that extends the cell of costumes.
ScreenPart CostumeCell(std::string_view component, std::string_view fields);
// Rows of four of them, below the names of the parts that wear them. The components extend those of the common list.
struct CostumeListKind {
    std::string_view List, ListFields, Row;
    float CellHeight = cellSize;
    std::string_view Title = "UICostumePartTitlePresenter";
    // With an image called "Icon".
    std::string_view TitleFields = {};
};
constexpr std::string_view byParts = R"(,"_listType":"SeparatedByParts")";
ScreenPart CostumeList(const CostumeListKind& kind, const std::function<ScreenPart()>& makeCell);

// All of it, called "Content", as it must stand below the root of a popup. It is left by that button.
ScreenPart Wardrobe(ScreenPart leave);

}
