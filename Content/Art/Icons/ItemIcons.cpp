/*
 * Supplies the icons of items, costumes and currencies, and the JSON that refers to them. Small
 * builders make the shapes, In fixes their colour so that they fit into an Icon, and Things and
 * Costumes list them by name for ItemIcons. Currencies have a sign and a colour instead of a
 * model. DescribeItemIcons puts sprite names together from its own lists of words, so a name
 * changed in one place has to change in the other.
 */
#include <fmt/format.h>

#include <array>
#include <span>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

void Ticket(Model& model, Ink ink) {
    const Model::Placed turned(model, {}, {0, 0, 12});
    // The strip is as thick as the ticket but 0.04 further forward, so it stands out at the front
    // only.
    model.Box({0, 0, 0}, {2.2f, 1.2f, 0.14f}, ink).Box({0.55f, 0.1f, 0.04f}, {0.1f, 1, 0.14f}, Inks::White);
    model.Ball({-0.35f, 0.6f, 0.08f}, {0.32f, 0.32f, 0.08f}, Inks::White, 0, 0);
}

// A whole fan of them, worth more than one.
void Tickets(Model& model, Ink ink) {
    for (const float turn : {-32.0f, -10.0f, 12.0f}) {
        // The depth follows the turn, about -0.53, -0.17 and 0.2, which keeps the three from lying
        // in one plane. Ticket adds its own 12 degrees, so they end up at -20, 2 and 24.
        const Model::Placed turned(model, {0, 0, turn / 60}, {0, 0, turn});
        Ticket(model, ink);
    }
}

void GiftBox(Model& model, Ink ink) {
    // The ribbon is 0.04 higher and deeper than the box. That shows it on the top, and by 0.02 at
    // the front and back; with equal sizes the faces would coincide.
    model.SoftBox({}, {1.6f, 1.2f, 1.6f}, ink, 0.1f).Box({}, {0.3f, 1.24f, 1.64f}, Inks::Gold);
    for (const float side : {-1.0f, 1.0f}) model.Ball({side * 0.3f, 1.4f, 0}, {0.3f, 0.2f, 0.16f}, Inks::Gold, 0, 0);
}

void Robot(Model& model) {
    model.SoftBox({0, 0.3f, 0}, {1.4f, 1, 1.2f}, Inks::White, 0.2f)
        .SoftBox({0, 1.35f, 0}, {1, 0.7f, 0.9f}, Inks::White, 0.15f);
    for (const float side : {-0.22f, 0.22f}) model.Box({side, 1.6f, 0.45f}, {0.16f, 0.2f, 0.08f}, Inks::Dark);
    model.Cylinder({}, 0.85f, 0.35f, 8, Inks::Blue).Ball({0, 2.3f, 0}, {0.12f, 0.12f, 0.12f}, Inks::Orange, 0, 0);
}

void Heart(Model& model) {
    // The right half; the next line mirrors it by changing the sign of each x. They share the edge
    // at x = 0, and the notch of the heart is where both reach (0, 0.5).
    model.Extrusion({}, {{0, -0.9f}, {0.95f, 0.1f}, {0.95f, 0.55f}, {0.55f, 0.85f}, {0, 0.5f}}, 0.4f, Inks::Red);
    model.Extrusion({}, {{0, -0.9f}, {-0.95f, 0.1f}, {-0.95f, 0.55f}, {-0.55f, 0.85f}, {0, 0.5f}}, 0.4f, Inks::Red);
}

void Star(Model& model, Ink ink) {
    for (int ray = 0; ray < 5; ++ray) {
        const Model::Placed turned(model, {}, {0, 0, static_cast<float>(ray) * 72});
        // One ray is a kite from the middle to its tip at 1.1. Its shoulders at (0.3, 0.4) lie
        // almost 37 degrees off its axis, just over half of the 72 between rays, so neighbours
        // overlap a little and leave no gap.
        model.Extrusion({}, {{0, 0}, {0.3f, 0.4f}, {0, 1.1f}, {-0.3f, 0.4f}}, 0.3f, ink);
    }
}

void Shirt(Model& model, Ink ink) {
    model.Box({}, {1.2f, 1.5f, 0.4f}, ink);
    for (const float side : {-1.0f, 1.0f}) {
        // The origin moves to the shoulder before the turn, so the sleeve below hangs from there
        // and swings outwards on either side.
        const Model::Placed turned(model, {side * 0.75f, 1.35f, 0}, {0, 0, side * 35});
        model.Box({0, -0.7f, 0}, {0.45f, 0.75f, 0.38f}, ink);
    }
    model.Box({0, 1.35f, 0.04f}, {0.5f, 0.16f, 0.4f}, Inks::White);
}

void Trousers(Model& model, Ink ink) {
    model.Box({0, 1.2f, 0}, {1.2f, 0.4f, 0.5f}, Darker(ink));
    // Each leg spans 0.07 to 0.59 from the middle, which leaves a gap between them and keeps them
    // within the waist's 0.6.
    for (const float side : {-0.33f, 0.33f}) model.Box({side, 0, 0}, {0.52f, 1.2f, 0.48f}, ink);
}

void Book(Model& model) {
    // The pages are shifted by 0.1, so they reach 0.82 and show 0.07 beyond the cover on one side,
    // while on the other they stay inside it.
    model.SoftBox({}, {1.5f, 1.9f, 0.5f}, Inks::Blue, 0.08f).Box({0.1f, 0.08f, 0}, {1.44f, 1.74f, 0.36f}, Inks::White);
    model.Box({0, 0.7f, 0.1f}, {0.7f, 0.5f, 0.44f}, Inks::Gold);
}

void Letter(Model& model) {
    model.Box({0, 0.2f, 0}, {2.2f, 1.5f, 0.16f}, Inks::White);
    // The flap's upper corners match those of the envelope: 0.2 + 1.5 is its top, and 1.1 is half
    // its width.
    model.Extrusion({0, 0.2f, 0.06f}, {{0, 0.55f}, {1.1f, 1.5f}, {-1.1f, 1.5f}}, 0.16f, Inks::Sand);
    model.Ball({0, 0.85f, 0.16f}, {0.22f, 0.22f, 0.08f}, Inks::Red, 1, 0);
}

void Sun(Model& model) {
    // Rays of a star are 72 degrees apart, so a second star turned by 36 fills the gaps and makes
    // ten rays.
    for (const float turn : {0.0f, 36.0f}) {
        const Model::Placed turned(model, {0, 1, 0}, {0, 0, turn});
        Star(model, Inks::Orange);
    }
    model.Ball({0, 1, 0.2f}, {0.62f, 0.62f, 0.3f}, Inks::Gold, 1, 0);
}

// Gives a shape that takes a colour the plain signature that Icon::Build needs, with the colour
// fixed at compile time.
template <auto Build, Ink Color>
void In(Model& model) {
    Build(model, Color);
}

// The Icon_Misc names here are the ones that DescribeItemIcons builds from its list of things.
// Lambdas in this table can't capture anything, or they would not convert to function pointers.
std::vector<Icon> Things() {
    return {{"Icon_Misc_HappinessPoint", &Heart, Inks::Rose},
            {"Icon_Misc_Footprint", &In<Star, Inks::Green>, Inks::Mint},
            {"Icon_Misc_Like", &Heart, Inks::Peach},
            {"Icon_Misc_CleanRobot", &Robot, Inks::Sky},
            {"Icon_Misc_VeskMasterExp", &In<Star, Inks::Gold>, Inks::Cream},
            {"Icon_Misc_VeskPassExp", &In<Star, Inks::Blue>, Inks::Sky},
            {"Icon_Misc_AchievementPoint", &In<Star, Inks::Orange>, Inks::Peach},
            {"Icon_Item_BlockGacha", &In<GiftBox, Inks::Blue>, Inks::Sky},
            {"Icon_Item_PipoGacha", &In<GiftBox, Inks::Red>, Inks::Rose},
            {"Icon_Item_TimeTicket", &In<Ticket, Inks::Orange>, Inks::Peach},
            {"Icon_Item_TimeTickets", &In<Tickets, Inks::Orange>, Inks::Peach},
            {"Icon_Item_BuildingSeed",
             [](Model& model) { model.Ball({0, 0.9f, 0}, {0.7f, 0.95f, 0.7f}, Inks::Wood, 1, 0); }, Inks::Sand},
            {"Icon_Item_TourTicket", &In<Ticket, Inks::Blue>, Inks::Sky},
            {"Icon_Item_PipoPickup", &In<GiftBox, Inks::Green>, Inks::Cream},
            {"Icon_Item_RenovationPermit", &In<Ticket, Inks::Red>, Inks::Rose},
            {"Icon_Item_CleanRobotKit", &Robot, Inks::Mint},
            {"Icon_Item_RestrictAreaFix", &In<GiftBox, Inks::Slate>, Inks::Sand},
            {"Icon_Item_NameChange", &In<Ticket, 0x8E7BE8>, Inks::Lilac},
            {"Icon_Menu_CollectionBook", &Book, Inks::Cream},
            {"Icon_Contents_DayNight", &Sun, Inks::Sky},
            {"Icon_Contents_Mail", &Letter, Inks::Mint},
            {"_block_common", [](Model& model) { model.SoftBox({}, {1, 1, 1}, Inks::Cream, 0.12f); }, Inks::Sky}};
}

std::vector<Icon> Costumes() {
    std::vector<Icon> icons;
    for (const FigurePart& part : FigureParts()) {
        // Faces are no costumes.
        const bool isWorn = part.Name.starts_with("Pipo_Hair") || part.Name.starts_with("Pipo_Acc");
        // Cuts off the five characters of "Pipo_", so that a part whose name starts with
        // "Pipo_Hair" gets one starting with "Icon_Costume_Hair".
        if (isWorn) icons.push_back({"Icon_Costume_" + part.Name.substr(5), part.Build, Inks::Lilac});
    }
    using Build = void (*)(Model&);
    constexpr Build shirts[] = {&In<Shirt, Inks::Red>,   &In<Shirt, Inks::Blue>,  &In<Shirt, Inks::Orange>,
                                &In<Shirt, Inks::Green>, &In<Shirt, Inks::Slate>, &In<Shirt, 0xB9A3E0>};
    constexpr Build trousers[] = {&In<Trousers, Inks::Slate>, &In<Trousers, Inks::Blue>, &In<Trousers, Inks::Red>,
                                  &In<Trousers, Inks::Green>, &In<Trousers, Inks::Wood>, &In<Trousers, Inks::Rose>};
    // Both lists have six entries, and the names count from 1 with two digits: Top_01 to Top_06.
    for (int i = 0; i < 6; ++i) {
        icons.push_back({fmt::format("Icon_Costume_Top_{:02}", i + 1), shirts[i], Inks::Sky});
        icons.push_back({fmt::format("Icon_Costume_Bottom_{:02}", i + 1), trousers[i], Inks::Sand});
    }
    icons.push_back({"Icon_Costume_Coat_01", &In<Shirt, Inks::Orange>, Inks::Mint});
    icons.push_back({"Icon_Costume_Coat_02", &In<Shirt, Inks::Slate>, Inks::Mint});
    return icons;
}

void Question(Model& model) {
    model.Box({0, 0, 0}, {0.4f, 0.4f, 0.3f}, Inks::Red).Box({0, 0.6f, 0}, {0.4f, 0.7f, 0.3f}, Inks::Red);
    // Each box starts where the one below ends, at 1.3, 1.7 and 2.2. The only gap is from 0.4 to
    // 0.6, between the dot and the stem.
    model.Box({0.25f, 1.3f, 0}, {0.9f, 0.4f, 0.3f}, Inks::Red).Box({0.5f, 1.7f, 0}, {0.4f, 0.5f, 0.3f}, Inks::Red);
    model.Box({0, 2.2f, 0}, {1.4f, 0.4f, 0.3f}, Inks::Red);
}

}

std::vector<Icon> ItemIcons() {
    std::vector<Icon> icons{{"Error_Item", &Question, Inks::Cream}};
    for (const auto& more : {Things(), Costumes()}) icons.insert(icons.end(), more.begin(), more.end());
    return icons;
}

std::vector<CurrencyIcon> CurrencyIcons() {
    constexpr Color32 blue(0x3F, 0xA7, 0xF0), darkBlue(0x2F, 0x80, 0xC9), green(0x4C, 0xAF, 0x6A),
        orange(0xF2, 0xA2, 0x3A);
    return {{"GreenEssence", "Essence", green},
            {"Crystal", "Crystal", blue},
            {"FreeCrystal", "Crystal", blue},
            {"PaidCrystal", "Crystal", darkBlue},
            {"BlockPiece", "Block", orange},
            {"TourToken", "Visit", Color32(0x4A, 0xB8, 0xB2)},
            {"BlockMileage", "Mileage", Color32(0x8C, 0x7A, 0xD6)},
            {"CostumeMileage", "Hanger", Color32(0xD9, 0x7A, 0xB8)},
            {"CreatorCredit", "Studio", darkBlue},
            {"MultiPlayToken", "Token", Color32(0xE8, 0x62, 0x5A)}};
}

// Builds the JSON text by hand. A name's position in a list is the number of its kind, so entries
// can't be sorted or dropped: a kind without an icon keeps its place as null. Names go in
// unescaped and must not contain quotes or backslashes.
std::string DescribeItemIcons() {
    // By the numbers of the kinds. Free and bought parts of a currency look like the whole, and not all have an icon.
    constexpr const char* currencies[] = {
        "GreenEssence", "FreeCrystal",  "PaidCrystal",    "Crystal",        "BlockPiece",    nullptr,
        "TourToken",    "GreenEssence", "GreenEssence",   "BlockPiece",     "BlockPiece",    "TourToken",
        "TourToken",    nullptr,        "CreatorCredit",  "CreatorCredit",  "CreatorCredit", "BlockMileage",
        "BlockMileage", "BlockMileage", "CostumeMileage", "CostumeMileage", "CostumeMileage"};
    constexpr const char* things[] = {"HappinessPoint", "Footprint",       "Like", "CleanRobot", "VeskMasterExp",
                                      "VeskPassExp",    "AchievementPoint"};
    const auto list = [](std::string_view kind, std::span<const char* const> names) {
        std::string text;
        // Each entry brings its own comma, and the last one is taken off below, so a list needs at
        // least one entry. For Misc and Like this adds "Icon_Misc_Like" in quotes.
        for (const char* name : names) text += name ? fmt::format(R"("Icon_{}_{}",)", kind, name) : "null,";
        text.pop_back();
        return text;
    };
    // Of items, only the repair kit is seen where it is spent.
    return fmt::format(
        R"({{"_currencyIcons":[{}],"_miscItemIcons":[{}],"_timeCurrencyIcons":["Icon_Currency_MultiPlayToken"],
"_functionalItemIcons":{{"keyData":[1010],"valueData":["Icon_Item_RestrictAreaFix"]}},"_errorSprite":"Error_Item"}})",
        list("Currency", currencies), list("Misc", things));
}

}
