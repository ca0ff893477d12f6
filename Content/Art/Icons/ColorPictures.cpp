/*
 * Paints one coloured disc for each row of the hair and skin tables, as a sprite under the name
 * that the row gives. Describe ties the fields of a table to the members of a row, and PaintDiscs
 * needs only ToInk and Icon from a row, so both tables share it.
 */
#include <string>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Painting.h"
#include "Content/Art/Tools/TableFile.h"

namespace Nimb::Content {

namespace {

struct Tone {
    Ink Red = 0, Green = 0, Blue = 0;

    // Each channel has to lie within 0 to 255: 255, 128 and 0 give 0xFF8000, while a larger number
    // would run into the channel above.
    Ink ToInk() const { return Red << 16 | Green << 8 | Blue; }
    // A template, because HairColor passes a record of its own type to have these fields beside
    // its Icon.
    template <class Row>
    static void Describe(Record<Row>& record) {
        record.Field("DiffuseR", &Tone::Red);
        record.Field("DiffuseG", &Tone::Green);
        record.Field("DiffuseB", &Tone::Blue);
    }
};

struct HairColor : Tone {
    std::string Icon;
    Ink ToInk() const { return Tone::ToInk(); }
    static void Describe(Record<HairColor>& record) {
        Tone::Describe(record);
        record.Field("Icon", &HairColor::Icon);
    }
};

struct SkinColor {
    Tone Skin;
    std::string Icon;
    Ink ToInk() const { return Skin.ToInk(); }
    static void Describe(Record<SkinColor>& record) {
        using Self = SkinColor;
        record.Field("Skin", &Self::Skin);
        record.Field("Icon", &Self::Icon);
    }
};

template <class Row>
void PaintDiscs(ArtFolder& art, const std::filesystem::path& world, const char* table) {
    for (const Row& color : ReadTable<Row>(world, table)) {
        Painting disc(96, 2, color.ToInk());
        disc.Fill(color.ToInk(), [](Vector2 place) { return Shapes::Circle(place, {}, 0.96f); });
        art.AddSprite({color.Icon}, disc.Picture());
    }
}

}

void WriteColorPictures(ArtFolder& art, const std::filesystem::path& world) {
    PaintDiscs<HairColor>(art, world, "PipoColorTable_Hair");
    PaintDiscs<SkinColor>(art, world, "PipoColorTable_Skin");
}

}
