/*
 * Writes the street figures in a simple and a detailed kind, with one dress texture for both.
 * WriteStreetFigures registers the texture and the materials, then goes over the hairs, each of
 * which yields a finished simple object and a model entry for the detailed catalog. The JSON lists
 * grow in that loop and are put into the catalogs afterwards. The assets refer to one another by
 * name, so a name changed in one place must be changed wherever it is quoted.
 */
#include <fmt/format.h>

#include <algorithm>

#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

constexpr int dresses = 8, dressPixels = 64;

// Eight tops by eight bottoms. The upper half of each dress belongs to the upper body.
Image PaintDresses() {
    // These point into clothes, which has to stay alive and unchanged until the image is painted.
    // Both lists need at least one cloth, because their sizes are divisors below.
    std::vector<const Image*> tops, bottoms;
    const std::vector<FigureCloth> clothes = FigureClothes();
    for (const FigureCloth& cloth : clothes) {
        const bool isBottom = cloth.Name.find("_Bottom_") != std::string::npos;
        (isBottom ? bottoms : tops).push_back(&cloth.Picture);
    }
    Image image(dresses * dressPixels, dresses * dressPixels);
    for (int y = 0; y < image.Height; ++y) {
        for (int x = 0; x < image.Width; ++x) {
            const int column = x / dressPixels, row = y / dressPixels;
            const bool isUpper = y % dressPixels >= dressPixels / 2;
            const auto& wardrobe = isUpper ? tops : bottoms;
            // The column chooses the top, and each row shifts the bottoms by one: row 1, column 0
            // pairs top 0 with bottom 1. With eight of each, all 64 pairs occur once.
            const Image& cloth = *wardrobe[static_cast<std::size_t>(isUpper ? column : row + column) % wardrobe.size()];
            // Multiplying comes before dividing because these are whole numbers. In a cloth 128
            // pixels wide, x = 74 is pixel 10 of its dress and reads 10 * 128 / 64 = 20, while 10
            // / 64 first would give 0.
            image.At(x, y) = cloth.At(x % dressPixels * cloth.Width / dressPixels,
                                      y % (dressPixels / 2) * cloth.Height * 2 / dressPixels);
        }
    }
    return image;
}

// The name has to be among the parts, as the found place is dereferenced directly. The result
// refers into parts and lives no longer than it.
const FigurePart& PartNamed(const std::vector<FigurePart>& parts, const std::string& name) {
    return *std::ranges::find(parts, name, &FigurePart::Name);
}

void WriteSimpleFigure(ArtFolder& art, Palette& palette, const std::string& name, const std::string& hair) {
    static const std::vector<FigurePart> parts = FigureParts();
    Model figure(palette);
    BuildFigureBody(figure);
    PutOnClothes(figure);
    for (const FigurePlace& place : FigurePlaces()) {
        const std::string_view kind = place.Name;
        if (kind != "Hair" && kind != "Eye") continue;
        const Model::Placed placed(figure, place.Position);
        // Eyes are painted as lips, which these have none of: all else takes the colours of clothes.
        figure.Tone = Tone::Lips;
        PartNamed(parts, kind == "Hair" ? hair : "Pipo_Eye_01").Build(figure);
    }
    figure.Tone = Tone::Palette;
    art.AddObject({name}, figure, "PipoStreet");
}

// Needs at least one name, since pop_back takes away the comma behind the last entry.
std::string Weighted(const std::vector<std::string>& names) {
    std::string json;
    for (const std::string& name : names) json += fmt::format(R"({{"Template":"{}"}},)", name);
    json.pop_back();
    return json;
}

}

void WriteStreetFigures(ArtFolder& art, Palette& palette) {
    art.AddTexture({"StreetDresses"}, PaintDresses());
    art.AddMaterial({"PipoStreet"}, "Nimb/PipoStreet",
                    R"({"_MainTex":"StreetDresses","_LipColor":"#33303AFF","_LipShadow":"#33303AFF"})");
    art.AddMaterial({"PipoStreetDetail"}, "Nimb/PipoOutfit", R"({"_Upper":"StreetDresses"})");
    std::string simple, models;
    const std::pair<const char*, int> hairs[] = {
        {"Pipo_Hair_07", 3}, {"Pipo_Hair_04", 3}, {"Pipo_Hair_02", 2}, {"Pipo_Hair_06", 2}};
    for (const auto& [hair, weight] : hairs) {
        // Cutting at 9 keeps the underscore: Pipo_Hair_07 becomes StreetPipo_07.
        const std::string name = fmt::format("StreetPipo{}", std::string_view(hair).substr(9));
        WriteSimpleFigure(art, palette, name, hair);
        simple += fmt::format(R"({{"Template":"{}","Probability":{}}},)", name, weight);
        models += fmt::format(R"({{"HairList":[{}]}},)", Weighted({hair}));
    }
    simple.pop_back(), models.pop_back();
    art.AddSettings(
        {"PipoStreetAnimation"}, "PipoStreetAnimation",
        R"({"StateA":{"Rotation":[0,0,6],"Scale":[1.03,0.97,1.03]},"StateB":{"Position":[0,0.25,0],"Scale":[0.98,1.03,0.98]},
"SpeedMinMax":[2.0,2.9]})");
    art.AddSettings(
        {"PipoStreetCatalog"}, "PipoStreetCatalog",
        fmt::format(R"({{"Simple":[{}],"Complex":"PipoVillager","StreetAnimation":"PipoStreetAnimation"}})", simple));
    art.AddSettings(
        {"PipoStreetDetailCatalog"}, "PipoStreetDetailCatalog",
        fmt::format(
            R"({{"VillagerDetailTemplate":"PipoBase","Template":"PipoStreetDetail","EyeList":[{}],"EyebrowList":[{}],
"MouthList":[{}],"ModelList":[{}]}})",
            Weighted({"Pipo_Eye_01", "Pipo_Eye_02", "Pipo_Eye_05"}), Weighted({"Pipo_Eyebrow_01", "Pipo_Eyebrow_02"}),
            Weighted({"Pipo_Mouth_01", "Pipo_Mouth_04", "Pipo_Mouth_05"}), models));
    art.AddSettings({"StreetPipoTextureCatalog"}, "StreetPipoTextureCatalog",
                    R"({"Simple":"StreetDresses","Detail":"StreetDresses"})");
}

}
