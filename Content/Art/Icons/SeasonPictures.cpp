/*
 * Makes the pictures of four seasons from one table of landscapes. For each, WriteSeasonPictures
 * builds the sign as a model, draws it alone and again smaller beside the season's name in two
 * languages, then paints the board's head and stores the colours as settings. The head is computed
 * pixel by pixel, and portraits of trees and Pipos are pasted over it.
 */
#include <algorithm>
#include <cmath>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Icons/PictureModels.h"
#include "Content/Art/Icons/PictureParts.h"
#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

// Each season has a sign, its name beside that, and a landscape behind its board.
namespace Nimb::Content {

namespace SeasonModels {

using namespace PictureModels;
using namespace PictureParts;

namespace {

void SunSign(Model& model) {
    // Turns the sign's front to the viewer. The turns below are nested in this one, so they go
    // around in the plane of the sign.
    const Model::Placed seen(model, {}, facing);
    for (int ray = 0; ray < 8; ++ray) {
        const Model::Placed turned(model, {}, {0, 0, static_cast<float>(ray) * 45});
        // Rays start at 2.2 and the ball ends at 2, which leaves a narrow gap between them.
        model.Extrusion({}, {{-0.62f, 2.2f}, {0.62f, 2.2f}, {0, 3.5f}}, 0.7f, Inks::Orange);
    }
    model.Ball({}, {2, 2, 0.9f}, 0xFFCB45, 2, 0);
}
void SnowSign(Model& model) {
    const Model::Placed seen(model, {}, facing);
    for (int arm = 0; arm < 6; ++arm) {
        const Model::Placed turned(model, {}, {0, 0, static_cast<float>(arm) * 60});
        model.Box({0, 0.2f, 0}, {0.7f, 3.3f, 0.6f}, 0x8CC6EE);
        for (const float side : {-1.0f, 1.0f}) {
            // Placed within the arm's own turn, so both branches start 1.5 along the arm and lean
            // to either side of it.
            const Model::Placed branch(model, {0, 1.5f, 0}, {0, 0, side * 48});
            model.Box({}, {0.55f, 1.5f, 0.5f}, 0xA9D5F3);
        }
    }
    model.Ball({}, {0.85f, 0.85f, 0.6f}, 0xE9F6FF, 1, 0);
}
void BlossomSign(Model& model) {
    const Model::Placed seen(model, {}, facing);
    for (int leaf = 0; leaf < 5; ++leaf) {
        const Model::Placed turned(model, {}, {0, 0, static_cast<float>(leaf) * 72});
        // With five leaves the last and the first are both even, so these two neighbours share the
        // lighter ink.
        model.Ball({0, 1.75f, 0}, {1.25f, 1.55f, 0.6f}, leaf % 2 ? 0xF4A3C0 : 0xF8B4CC, 1, 0);
    }
    model.Ball({0, 0, 0.45f}, {0.95f, 0.95f, 0.6f}, 0xFFD257, 1, 0);
}
void LeafSign(Model& model) {
    const Model::Placed seen(model, {}, facing);
    const Model::Placed leaning(model, {}, {0, 0, -14});
    // Both lists are read with the same index and mirror each other around the first lobe: 2.7
    // long at 58 and -58 degrees, 1.9 long at 112 and -112.
    constexpr float lengths[] = {3.1f, 2.7f, 1.9f, 1.9f, 2.7f}, turns[] = {0, 58, 112, -112, -58};
    for (int lobe = 0; lobe < 5; ++lobe) {
        const Model::Placed turned(model, {}, {0, 0, turns[lobe]});
        const float length = lengths[lobe];
        for (const float side : {-1.0f, 1.0f}) {
            // Two halves meet in a raised middle line, and their different inks make the fold
            // visible.
            model.Face({{0, 0, 0.55f}, {side * 0.95f, length * 0.5f, 0}, {0, length, 0.1f}},
                       side > 0 ? 0xE0662F : 0xF08A3A, {0, length / 2, -1});
        }
    }
    model.Box({0, -3, 0}, {0.34f, 3, 0.3f}, 0xA5502A);
}

// What sets one season apart from another. Sign and Tree are plain function pointers, so the table
// can be constexpr.
struct Landscape {
    const char *Name, *KoreanName;
    void (*Sign)(Model& model);
    void (*Tree)(Model& model);
    // From the top down: the sky, what lies behind, and the ground.
    Ink Sky, Horizon, Far, Ground;
    // Of white words.
    Ink Edge;
    // JSON text that is handed on as it stands.
    const char* Colors;
};

// The lambdas fill in arguments that a plain pointer could not supply. They capture nothing, which
// is what lets them become pointers.
constexpr Landscape landscapes[] = {
    {"Winter", "겨울", &SnowSign, [](Model& model) { AddSnowyTree(model); }, 0x8FC4EA, 0xDDF0FB, 0xC3DDEE, 0xF1F8FC,
     0x24587F, R"({"TabColorLeft":"#3E8FD0FF","TabColorRight":"#2F6FB5FF","TabContentsBackground":"#F4F9FDFF"})"},
    {"Spring", "봄", &BlossomSign, [](Model& model) { PutBlock(model, "tree_blossom", {}); }, 0x9FDCF2, 0xE9F8F4,
     0xA9DDAE, 0x93CE74, 0x8A3F63,
     R"({"TabColorLeft":"#E57AA2FF","TabColorRight":"#C95C8CFF","TabContentsBackground":"#FDF7F9FF"})"},
    {"Summer", "여름", &SunSign, [](Model& model) { PutBlock(model, "parasol_table", {}); }, 0x5DB4CE, 0x9FD6DB,
     0x6FC3CC, 0xEBDDB4, 0x1D5F7A,
     R"({"TabColorLeft":"#1F9EC4FF","TabColorRight":"#2F80C9FF","TabContentsBackground":"#F7FBFCFF"})"},
    {"Autumn", "가을", &LeafSign, [](Model& model) { AddAutumnTree(model); }, 0x9CC9DA, 0xF6E6C8, 0xD8B26C, 0xC9A85A,
     0x7A3B17, R"({"TabColorLeft":"#E08A3CFF","TabColorRight":"#C7672BFF","TabContentsBackground":"#FDF9F3FF"})"}};

// As large as the head of the board.
constexpr int boardWidth = 1720, headHeight = 342, corner = 44;

Ink InkAt(const Landscape& season, float x, float height) {
    // The waves keep this line between 0.39 and 0.49, and the ground's between 0.235 and 0.285, so
    // the two never cross and a strip of the far land shows everywhere.
    const float far = 0.44f + 0.03f * std::sin(x / 170) + 0.02f * std::sin(x / 61);
    if (height < 0.26f + 0.025f * std::sin(x / 240 + 1)) return season.Ground;
    // Above the far line the share of sky grows from 0 to 1. With that line at 0.44, a height of
    // 0.72 is half horizon and half sky.
    return height < far ? season.Far : Blend(season.Horizon, season.Sky, (height - far) / (1 - far));
}

// The board has round corners at its top.
float CoverAt(int x, int y) {
    // How far a pixel lies past the middle of the nearer corner's circle, sideways and upwards.
    // Both have to be above 0 for the pixel to be in a corner.
    const Vector2 beyond{static_cast<float>(std::max(corner - x, x - (boardWidth - 1 - corner))),
                         static_cast<float>(y - (headHeight - 1 - corner))};
    // Fades over one pixel: a distance of 43.5 is still covered, 44 by half, and 44.5 no longer.
    return std::min(beyond.x, beyond.y) <= 0 ? 1 : std::clamp(corner + 0.5f - beyond.Length(), 0.0f, 1.0f);
}

Image PaintLandscape(const Landscape& season, Palette& palette) {
    Image image(boardWidth, headHeight);
    for (int y = 0; y < headHeight; ++y) {
        for (int x = 0; x < boardWidth; ++x) {
            const Ink ink = InkAt(season, static_cast<float>(x), static_cast<float>(y) / headHeight);
            image.At(x, y) = Color32(ColorOf(ink).WithAlpha(CoverAt(x, y)));
        }
    }
    // Builds each thing in a model of its own. They stand 64 pixels up, about 0.19 of the height,
    // which is below the lowest ground line.
    const auto add = [&](auto build, int size, int left) {
        Model model(palette);
        build(model);
        Paste(image, DrawPortrait(model, size), left, 64);
    };
    add(season.Tree, 250, 660);
    // Things overlap from left to right, and later ones cover earlier ones: this one begins at
    // 850, before the tree's 660 + 250 = 910.
    add([](Model& model) { PutPipo(model, 18, Inks::Red, {{}, 50}); }, 180, 850);
    add([](Model& model) { PutPipo(model, 15, Inks::Blue, {{}, 10}); }, 180, 965);
    add(season.Tree, 210, 1120);
    return image;
}

}

}

void WriteSeasonPictures(ArtFolder& art, Palette& palette) {
    for (const auto& season : SeasonModels::landscapes) {
        const std::string name = std::string("Season_") + season.Name;
        Model model(palette);
        season.Sign(model);
        art.AddSprite({name}, DrawPortrait(model, 256));
        // Drawn anew from the same model at the size that fits into the title's height.
        const Image sign = DrawPortrait(model, 124);
        for (const auto& [language, word] : {std::pair{"_en", season.Name}, {"_ko", season.KoreanName}}) {
            art.AddSprite({name + language}, PictureParts::DrawTitle(sign, word, season.Edge));
        }
        art.AddSprite({name + "_Board"}, SeasonModels::PaintLandscape(season, palette));
        art.AddSettings({std::string("AchievementColors_") + season.Name}, "AchievementBoardPopupColorCatalog",
                        season.Colors);
    }
}

}
