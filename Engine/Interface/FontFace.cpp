/*
 * Reads one face of a font file with two libraries: HarfBuzz chooses and places glyphs, FreeType
 * draws them. Both open the same path and index, so the glyph numbers that Shape gives out are
 * those that Draw takes. Shape and the line measures speak in fractions of the em, Draw in pixels.
 */
#include "Engine/Interface/FontFace.h"

#include <fmt/format.h>
#include <freetype/freetype.h>
#include <hb-ot.h>
#include <hb.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

namespace {

// Lasts as long as any of its faces.
std::shared_ptr<FT_LibraryRec_> Library() {
    static const auto library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw InvalidOperationException("The font library does not start.");
        return std::shared_ptr<FT_LibraryRec_>(made, &FT_Done_FreeType);
    }();
    return library;
}

}

struct FontFace::Files {
    // Members go after the destructor's body, so the library is still there when FT_Done_Face
    // needs it.
    std::shared_ptr<FT_LibraryRec_> Library = Engine::Library();
    FT_Face Shapes = nullptr;
    hb_font_t* Letters = nullptr;
    float UnitsPerEm = 1000;

    ~Files() {
        // Also runs when the constructor throws. Letters is then still null, which HarfBuzz
        // ignores.
        hb_font_destroy(Letters);
        if (Shapes) FT_Done_Face(Shapes);
    }
};

FontFace::FontFace(const std::string& path, int index) : _files(std::make_unique<Files>()) {
    if (FT_New_Face(_files->Library.get(), path.c_str(), index, &_files->Shapes)) {
        throw FormatException(fmt::format("The font \"{}\" cannot be read.", path));
    }
    hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
    hb_face_t* face = hb_face_create(blob, static_cast<unsigned>(index));
    _files->Letters = hb_font_create(face);
    _files->UnitsPerEm = static_cast<float>(hb_face_get_upem(face));
    // The font holds the face and the face the blob, so these calls only give up our own
    // references.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
}

// Stands here because the pointer can only delete Files where that type is complete.
FontFace::~FontFace() = default;

// Index 0 is the glyph for missing characters.
bool FontFace::HasGlyph(char32_t character) const { return FT_Get_Char_Index(_files->Shapes, character) != 0; }

float FontFace::Ascent() const { return static_cast<float>(_files->Shapes->ascender) / _files->UnitsPerEm; }
// FreeType counts below the baseline as negative, so the sign is turned: -200 of 1000 units gives
// 0.2.
float FontFace::Descent() const { return static_cast<float>(-_files->Shapes->descender) / _files->UnitsPerEm; }

void FontFace::Shape(std::u16string_view text, int begin, int end, std::vector<ShapedGlyph>& glyphs) const {
    const std::unique_ptr<hb_buffer_t, decltype(&hb_buffer_destroy)> buffer(hb_buffer_create(), &hb_buffer_destroy);
    // The whole text goes in although only begin to end is shaped. Letters at the edges can thus
    // join with their neighbours, and clusters count from the start of the text.
    hb_buffer_add_utf16(buffer.get(), reinterpret_cast<const std::uint16_t*>(text.data()),
                        static_cast<int>(text.size()), static_cast<unsigned>(begin), end - begin);
    hb_buffer_guess_segment_properties(buffer.get());
    // Overrules the guess, so glyphs come from left to right in any script.
    hb_buffer_set_direction(buffer.get(), HB_DIRECTION_LTR);
    hb_shape(_files->Letters, buffer.get(), nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer.get(), &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer.get(), &count);
    const auto toEm = [&](hb_position_t units) { return static_cast<float>(units) / _files->UnitsPerEm; };
    for (unsigned i = 0; i < count; ++i) {
        // After shaping, codepoint holds the glyph's number and no longer a character. The glyphs
        // are added to what the list already has.
        glyphs.push_back({infos[i].codepoint,
                          static_cast<int>(infos[i].cluster),
                          toEm(positions[i].x_advance),
                          {toEm(positions[i].x_offset), toEm(positions[i].y_offset)}});
    }
}

GlyphPicture FontFace::Draw(std::uint32_t glyph, int pixelSize) const {
    FT_Face face = _files->Shapes;
    FT_Set_Pixel_Sizes(face, 0, static_cast<unsigned>(pixelSize));
    GlyphPicture picture;
    // Unhinted outlines keep the proportions that the advances were measured for. A glyph that
    // fails gives an empty picture.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING) || FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL)) {
        return picture;
    }
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    picture.Coverage = Image(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
    picture.Left = face->glyph->bitmap_left;
    // The top is counted upwards from the baseline: a top of 10 and a height of 14 give -4, below
    // the line.
    picture.Bottom = face->glyph->bitmap_top - picture.Coverage.Height;
    for (int y = 0; y < picture.Coverage.Height; ++y) {
        // Turns the rows over, as FreeType starts at the top: with a height of 14, y = 0 reads row
        // 13. Rows are pitch bytes apart, which may exceed the width.
        const unsigned char* row = bitmap.buffer + (picture.Coverage.Height - 1 - y) * bitmap.pitch;
        for (int x = 0; x < picture.Coverage.Width; ++x) picture.Coverage.At(x, y) = {255, 255, 255, row[x]};
    }
    return picture;
}

}
