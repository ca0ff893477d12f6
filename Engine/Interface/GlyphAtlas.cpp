/*
 * Draws a letter once for each face, glyph and pixel size and keeps its picture in square
 * textures. Find looks up the key; when it is new, the face draws the letter and Add puts it into
 * the newest page, or into a fresh one if that is full. All callers share one atlas. Trim drops
 * pages and entries together, so references and textures handed out earlier end there, and the
 * higher version tells of it.
 */
#include "Engine/Interface/GlyphAtlas.h"

#include <algorithm>
#include <memory>
#include <unordered_map>

#include "Engine/Rendering/GrowingTexture.h"

namespace Nimb::Engine {

namespace {

constexpr int PageSize = 1024;
// Between letters, so that none shows at the edge of its neighbour.
constexpr int Gap = 1;
constexpr std::size_t LargestPageCount = 12;

struct GlyphKey {
    const FontFace* Face;
    std::uint32_t Glyph;
    int PixelSize;

    bool operator==(const GlyphKey&) const = default;
};

struct HashGlyphKey {
    std::size_t operator()(const GlyphKey& key) const {
        return reinterpret_cast<std::size_t>(key.Face) ^ key.Glyph * 2654435761u ^
               static_cast<std::size_t>(key.PixelSize) << 20;
    }
};

// Fills itself in rows from the bottom.
class Page {
public:
    Page() : _texture(MakeOwned<GrowingTexture>(PageSize, PageSize, Color32(255, 255, 255, 0))) {
        _texture->Wrap = WrapMode::Clamp;
    }

    // Empty when it does not fit.
    std::optional<Rect> TryAdd(const Image& image) {
        // With a width of 30, a picture at 993 ends the row exactly (993 + 30 + 1 = 1024), while
        // one at 994 moves up to a new row.
        if (_x + image.Width + Gap > PageSize) {
            _x = Gap;
            _y += _rowHeight + Gap;
            _rowHeight = 0;
        }
        if (_y + image.Height + Gap > PageSize || image.Width + 2 * Gap > PageSize) return std::nullopt;
        _texture->Write(image, _x, _y);
        const Rect place{static_cast<float>(_x), static_cast<float>(_y), static_cast<float>(image.Width),
                         static_cast<float>(image.Height)};
        _x += image.Width + Gap;
        _rowHeight = std::max(_rowHeight, image.Height);
        return place;
    }
    const Texture& GetTexture() const { return *_texture; }

private:
    Owned<GrowingTexture> _texture;
    int _x = Gap;
    int _y = Gap;
    int _rowHeight = 0;
};

struct Atlas {
    std::vector<std::unique_ptr<Page>> Pages;
    std::unordered_map<GlyphKey, AtlasGlyph, HashGlyphKey> Glyphs;
    int Version = 0;
};

Atlas& SharedAtlas() {
    static Atlas atlas;
    return atlas;
}

// Keeps Page null for a picture without width. Find stores that result too, so blank letters are
// not drawn again.
AtlasGlyph Add(const GlyphPicture& picture) {
    AtlasGlyph glyph;
    if (picture.Coverage.Width == 0 || picture.Coverage.Width + 2 * Gap > PageSize) return glyph;
    auto& pages = SharedAtlas().Pages;
    std::optional<Rect> place = pages.empty() ? std::nullopt : pages.back()->TryAdd(picture.Coverage);
    if (!place) {
        pages.push_back(std::make_unique<Page>());
        place = pages.back()->TryAdd(picture.Coverage);
        if (!place) return glyph;
    }
    constexpr float size = PageSize;
    glyph.Page = &pages.back()->GetTexture();
    glyph.Uv = {place->x / size, place->y / size, place->width / size, place->height / size};
    glyph.Place = {static_cast<float>(picture.Left), static_cast<float>(picture.Bottom), place->width, place->height};
    return glyph;
}

}

const AtlasGlyph& GlyphAtlas::Find(const FontFace& face, std::uint32_t glyph, int pixelSize) {
    // A new key gets an empty entry first, which Add then fills. References into the map survive
    // later insertions, but not Trim.
    const auto [known, isNew] = SharedAtlas().Glyphs.try_emplace({&face, glyph, pixelSize});
    if (isNew) known->second = Add(face.Draw(glyph, pixelSize));
    return known->second;
}

void GlyphAtlas::Trim() {
    // The old version is read before the assignment replaces the atlas, so the count goes on
    // rising.
    if (SharedAtlas().Pages.size() > LargestPageCount) SharedAtlas() = {.Version = SharedAtlas().Version + 1};
}

int GlyphAtlas::Version() { return SharedAtlas().Version; }

}
