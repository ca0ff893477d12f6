/*
 * Builds small models, takes a portrait of each and stores it as a sprite, all from
 * WriteTrackPictures. Two tables supply the colours of the steps and the parts of the wagons, so
 * that one build function serves several sprites. What stands on rails takes a longer path, in
 * which the finished portrait is moved down to the lower edge. The sea alone is painted straight
 * into an image, without a model.
 */
#include <algorithm>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Icons/PictureModels.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

// The beach on which some events take place, the steps that lead along it, and the train of gifts.
namespace Nimb::Content {

using namespace PictureModels;

namespace {

struct StepInks {
    const char* Name;
    Ink Top, Body;
};
constexpr StepInks stepLooks[] = {{"EventStep_Done", 0x79C27F, 0xE9DDC4},
                                  {"EventStep_Now", 0xF2A23A, 0xF3E6CC},
                                  {"EventStep_Next", 0xC9D6DF, 0xE3E8EC},
                                  {"EventStep_Last", 0xF7C548, 0xE3E8EC}};

// Three six-sided parts on one another, widest at -0.4 where the darker underside meets the top.
// The underside starts at -0.62, slightly inside the body, which ends at -0.6, so that no gap
// shows.
void BuildStep(Model& model, const StepInks& inks) {
    constexpr float radius = 2.05f, rim = 2.2f;
    model.Cone({0, -4, 0}, radius, radius, 3.4f, 6, inks.Body)
        .Cone({0, -0.62f, 0}, radius, rim, 0.22f, 6, Darker(inks.Top, 0.2f))
        .Cone({0, -0.4f, 0}, rim, radius, 0.4f, 6, inks.Top);
}

// Whoever takes the portrait stands beside the rails.
constexpr Vector3 fromTheSide{0, facing.y + 90, 0};
// The top of the rails: 0.16 for the sleepers and 0.16 for the rail on them. It must change with
// the boxes in BuildRails, or wagons sink in or float.
constexpr float railHeight = 0.32f;

// As many as a day takes, so that the pictures of all days are one train.
void BuildRails(Model& model) {
    constexpr int sleepers = 6;
    constexpr float length = 4.8f;
    for (int i = 0; i < sleepers; ++i) {
        // The centres run from -2 to 2 in steps of 0.8. That leaves half a step at both ends, so
        // the spacing goes on into the next picture.
        const float place = (static_cast<float>(i) + 0.5f) * length / sleepers - length / 2;
        model.Box({0, 0, place}, {3.2f, 0.16f, 0.42f}, Inks::Trunk);
    }
    for (const float side : {-1.1f, 1.1f}) model.Box({side, 0.16f, 0}, {0.2f, 0.16f, length}, Inks::Slate);
}

struct WagonPlan {
    const char* Name;
    std::string_view Wagon, Gift;
};
constexpr WagonPlan wagonLooks[] = {{"EventWagon_Waiting", "GiftWagon_Green", "Gift_Silver"},
                                    {"EventWagon_Due", "GiftWagon_Orange", "Gift_Red"},
                                    {"EventWagon_Empty", "GiftWagon_Blue", "GiftOpen_Silver"}};

void BuildWagon(Model& model, const WagonPlan& plan) {
    static const std::vector<SceneryPiece> gifts = Gifts();
    const Model::Placed turned(model, {}, fromTheSide);
    BuildRails(model);
    // Placements nest, so the rails have to be built before this one, or they would be lifted too.
    // The gift ends up at 0.32 + 1.1 = 1.42.
    const Model::Placed onRails(model, {0, railHeight, 0});
    std::ranges::find(gifts, plan.Wagon, &SceneryPiece::Name)->Build(model);
    const Model::Placed inWagon(model, {0, 1.1f, 0}, {}, 0.9f);
    std::ranges::find(gifts, plan.Gift, &SceneryPiece::Name)->Build(model);
}

void BuildEngine(Model& model) {
    const Model::Placed turned(model, {}, fromTheSide);
    BuildRails(model);
    PutBlock(model, "locomotive", {{0, railHeight, 0}});
}

void BuildBoat(Model& model) {
    const Model::Placed turned(model, {}, {0, facing.y - 25, 0});
    // The hull ends at 1, where deck and mast begin. The mast at 0.3 stands in the gap between the
    // sails, one of which starts at 0.5 while the other ends at 0.1.
    model.Extrusion({}, {{-2.2f, 0}, {2, 0}, {3, 1}, {-2.6f, 1}}, 1.5f, Inks::Cream);
    model.Box({0.1f, 1, 0}, {5.4f, 0.2f, 1.6f}, Inks::Green).Cylinder({0.3f, 1, 0}, 0.1f, 7.6f, 6, Inks::Trunk);
    model.Extrusion({}, {{0.5f, 1.8f}, {2.7f, 1.8f}, {0.5f, 8}}, 0.1f, Inks::Green);
    model.Extrusion({}, {{-2.4f, 1.8f}, {0.1f, 1.8f}, {0.1f, 8.2f}}, 0.1f, Inks::White);
}

void BuildParasol(Model& model) {
    model.Cylinder({}, 0.12f, 4, 6, Inks::White).Cone({0, 3.4f, 0}, 3, 0, 1.5f, 8, Inks::Red);
    model.Box({3, 0, 2}, {1.6f, 0.08f, 2.6f}, 0xE9776C);
}

// From the meadow below to the top of the sky. Each colour ends where the next one begins, but for sky and meadow.
Image PaintSea() {
    struct Band {
        float Top;
        Ink Lower, Upper;
    };
    // The tops must rise and the last must be 1, since the loop below moves on without a check for
    // the end of the table.
    constexpr Band bands[] = {{0.36f, 0x7DBB55, 0x8CC964}, {0.385f, 0xCDB079, 0xD9BE86}, {0.405f, 0xEDEBDD, 0xEDEBDD},
                              {0.47f, 0x93D0CB, 0x93D0CB}, {0.56f, 0x79C8CF, 0x79C8CF},  {0.66f, 0x62BACE, 0x62BACE},
                              {0.81f, 0x69C4D8, 0x69C4D8}, {1, 0xD8ECF9, 0xA9D0F2}};
    constexpr int height = 512;
    Image image(4, height);
    float bottom = 0;
    const Band* band = bands;
    for (int y = 0; y < height; ++y) {
        const float place = (static_cast<float>(y) + 0.5f) / height;
        // One step per row is enough, as even the thinnest band, 0.02 of 512, has about ten rows.
        // In row 184 place is 0.3604, so bottom becomes 0.36 and the second band begins.
        if (place > band->Top) bottom = (band++)->Top;
        const Ink ink = Blend(band->Lower, band->Upper, (place - bottom) / (band->Top - bottom));
        for (int x = 0; x < image.Width; ++x) {
            image.At(x, y) = Color32(static_cast<std::uint8_t>(ink >> 16), static_cast<std::uint8_t>(ink >> 8),
                                     static_cast<std::uint8_t>(ink));
        }
    }
    return image;
}

// Portraits have their middle in common. Those of a train need the same rails.
Image OnLowerEdge(const Image& picture) {
    const auto isEmpty = [&](int y) {
        for (int x = 0; x < picture.Width; ++x) {
            if (picture.At(x, y).a > 0) return false;
        }
        return true;
    };
    // Row 0 is the lower edge. In a picture with nothing in it lowest reaches Height, no row is
    // copied and the result is fully transparent.
    int lowest = 0;
    while (lowest < picture.Height && isEmpty(lowest)) ++lowest;
    Image lowered(picture.Width, picture.Height, Color32(0, 0, 0, 0));
    // With lowest at 40, row 40 becomes row 0 and the top 40 rows stay transparent. The size of
    // the picture stays the same.
    for (int y = lowest; y < picture.Height; ++y) {
        for (int x = 0; x < picture.Width; ++x) lowered.At(x, y - lowest) = picture.At(x, y);
    }
    return lowered;
}

}

void WriteTrackPictures(ArtFolder& art, Palette& palette) {
    const auto add = [&](const char* name, auto build) {
        Model model(palette);
        build(model);
        art.AddSprite({name}, DrawPortrait(model, 384));
    };
    for (const StepInks& inks : stepLooks) add(inks.Name, [&](Model& model) { BuildStep(model, inks); });
    const auto addOnRails = [&](const char* name, auto build) {
        Model model(palette);
        build(model);
        art.AddSprite({name}, OnLowerEdge(DrawPortrait(model, 384)));
    };
    for (const WagonPlan& plan : wagonLooks) addOnRails(plan.Name, [&](Model& model) { BuildWagon(model, plan); });
    addOnRails("EventWagon_Engine", &BuildEngine);
    add("Event_Boat", &BuildBoat);
    add("Event_Parasol", &BuildParasol);
    art.AddSprite({"Event_Sea"}, PaintSea());
}

}
