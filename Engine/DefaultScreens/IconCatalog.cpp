/*
 * Draws sprites for icon addresses that no other locator of the catalog can provide. AddIcons puts
 * an IconLocator into the catalog, which answers requests for a Sprite by prefix and hands back a
 * function that calls MakeIcon on loading. "Icon_" gives a white sign on a coloured disc, "Glyph_"
 * the sign alone. FindIconSign chooses the character, first from the signs registered for an exact
 * address and then by words in the address. The registered signs are shared by the whole program.
 */
#include "Engine/DefaultScreens/IconCatalog.h"

#include <algorithm>
#include <cctype>
#include <map>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/Errors.h"
#include "Engine/Interface/Font.h"
#include "Engine/Interface/FontFace.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Engine {

namespace {

constexpr std::string_view iconPrefix = "Icon_", glyphPrefix = "Glyph_";
constexpr int iconSize = 128;

// Pairs a lower-case word with the character that shows it in the icon font.
struct Sign {
    std::string_view Word;
    char32_t Character;
};
// The first word that an address holds counts, so the more telling ones come first.
constexpr Sign signs[] = {
    {"feels_hello", 0xF64A},  {"feels_happy", 0xF1F2}, {"feels_love", 0xF2D1},  {"feels_laugh", 0xF1F5},
    {"feels_surp", 0xF205},   {"feels_think", 0xF2D6}, {"feels_sad", 0xF1F8},   {"feels_angry", 0xF1F4},
    {"mission", 0xF4CE},      {"achievement", 0xF538}, {"mail", 0xF1EE},        {"home", 0xF2DC},
    {"explore", 0xF18B},      {"friend", 0xF00E},      {"follow", 0xF014},      {"social", 0xF00E},
    {"walk", 0xF583},         {"edit", 0xF3EB},        {"studio", 0xF3D8},      {"build", 0xF5B7},
    {"blueprint", 0xF219},    {"blockpiece", 0xF1A6},  {"block", 0xF1A6},       {"crystal", 0xF1C8},
    {"essence", 0xF32A},      {"mileage", 0xF178},     {"ticket", 0xF518},      {"token", 0xF178},
    {"coupon", 0xF518},       {"store", 0xF4DC},       {"shop", 0xF4DC},        {"delivery", 0xF3D6},
    {"announcement", 0xF0E6}, {"community", 0xF28C},   {"setting", 0xF493},     {"robot", 0xF5B7},
    {"guide", 0xF625},        {"collection", 0xF0BE},  {"like", 0xF2D1},        {"visit", 0xF34E},
    {"rating", 0xF4CE},       {"lock", 0xF33E},        {"headdown", 0xF045},    {"add", 0xF415},
    {"close", 0xF156},        {"check", 0xF12C},       {"gift", 0xF2A1},        {"reward", 0xF2A1},
    {"time", 0xF150},         {"camera", 0xF100},      {"street", 0xF461},      {"tree", 0xF531},
    {"nature", 0xF531},       {"flower", 0xF24A},      {"garden", 0xF24A},      {"water", 0xF58C},
    {"road", 0xF461},         {"roof", 0xF2DC},        {"wall", 0xF570},        {"basic", 0xF1A7},
    {"special", 0xF4CE},      {"tile", 0xF570},        {"pipo", 0xF004},        {"pose_sit", 0xF482},
    {"pose_cheer", 0xF64C},   {"pose_idle", 0xF2E6},   {"pose_random", 0xF1CE}, {"pose", 0xF64A},
    {"avatar", 0xF004},       {"perk", 0xF4CE},        {"bak", 0xF0E9},         {"bread", 0xF25A},
    {"coffee", 0xF176},       {"service", 0xF176},     {"craft", 0xF0E3},       {"toy", 0xF431},
    {"bouquet", 0xF24A},      {"skin", 0xF004},        {"hair", 0xF190},        {"costume", 0xF53F},
    {"exp", 0xF12A},          {"happiness", 0xF1F2},   {"footprint", 0xF3E9},   {"name", 0xF3EB},
    {"dice", 0xF1CE},         {"search", 0xF349},      {"info", 0xF2FC},        {"share", 0xF496},
    {"sound", 0xF57E},        {"language", 0xF5CA},    {"sale", 0xF46F},        {"price", 0xF46F},
    {"locate", 0xF1A4},       {"menu", 0xF35C},        {"finger", 0xF1B7},      {"sleep", 0xF4B2},
    {"hire", 0xF014},         {"rise", 0xF05D},        {"buff", 0xF068},        {"back", 0xF04D},
    {"hanger", 0xF2C8},       {"bag", 0xF49A},         {"undo", 0xF54C},        {"redo", 0xF44E},
    {"eraser", 0xF1FE},       {"save", 0xF193},        {"copy", 0xF18F},        {"trash", 0xF1C0},
    {"drag", 0xF1B6},         {"turnleft", 0xF465},    {"turnright", 0xF467},   {"eye", 0xF208},
    {"apps", 0xF03B},         {"up", 0xF143},          {"down", 0xF140},        {"member", 0xF1A5},
    {"holdring", 0xF130},     {"archive", 0xF3D4},     {"castle", 0xF11A},      {"headright", 0xF054},
    {"plus", 0xF415},         {"topview", 0xF2C1},     {"rotate", 0xF464},      {"disc", 0xF12F},
    {"next", 0xF142},         {"previous", 0xF141},    {"fall", 0xF045},        {"flag", 0xF23B},
    {"run", 0xF46E},          {"moon", 0xF594},        {"sunny", 0xF599},       {"map", 0xF34D},
    {"taxi", 0xF4FF},         {"navigation", 0xF390},  {"minus", 0xF374},       {"skip", 0xF4AC}};
// Stands in when no word of the table is in the address.
constexpr char32_t unknownSign = 0xF2D7;

std::map<std::string, char32_t, std::less<>>& RegisteredSigns() {
    // A local static is created on first use, so it is ready even for a RegisterSign that is
    // constructed before main in another file.
    static std::map<std::string, char32_t, std::less<>> registered;
    return registered;
}

// Bright ones, on which white signs are well seen. Icons of one kind have one.
constexpr Color discColors[] = {{0.25f, 0.65f, 0.94f}, {0.95f, 0.64f, 0.23f}, {0.30f, 0.69f, 0.42f},
                                {0.91f, 0.42f, 0.41f}, {0.61f, 0.50f, 0.85f}, {0.29f, 0.72f, 0.70f}};

Color DiscColorOf(std::string_view address) {
    // The kind ends at the first underscore behind the prefix: "Icon_Item_Bread" and
    // "Icon_Item_Coffee" both have "Icon_Item" and so one colour. Without such an underscore the
    // whole address counts.
    const std::string_view kind = address.substr(0, address.find('_', iconPrefix.size()));
    std::size_t sum = 0;
    // The sum may wrap around, but the remainder below stays a valid index.
    for (const char letter : kind) sum = sum * 31 + static_cast<unsigned char>(letter);
    return discColors[sum % std::size(discColors)];
}

Image DrawDisc(Color color) {
    Image image(iconSize, iconSize);
    constexpr float middle = iconSize / 2.0f;
    for (int y = 0; y < iconSize; ++y) {
        for (int x = 0; x < iconSize; ++x) {
            // Measured from the centre of the pixel, hence the half.
            const Vector2 from{static_cast<float>(x) + 0.5f - middle, static_cast<float>(y) + 0.5f - middle};
            // Fades over one pixel for a smooth edge: full up to a distance of 62, half at 62.5
            // and clear from 63 on.
            image.At(x, y) = Color32(color.WithAlpha(std::clamp(middle - 1 - from.Length(), 0.0f, 1.0f)));
        }
    }
    return image;
}

void DrawSign(Image& image, char32_t character, int size) {
    // The font is made at the first sign and kept for all later ones.
    static const Font font("Material Design Icons");
    const FontFace& face = MainFontFace(font, FontWeight::Regular);
    // Without the glyph the image stays as it was: a bare disc, or fully clear.
    if (!face.HasGlyph(character)) return;
    // Passes a single UTF-16 unit, so a sign must not lie above U+FFFF.
    const char16_t text[] = {static_cast<char16_t>(character), 0};
    std::vector<ShapedGlyph> glyphs;
    face.Shape(text, 0, 1, glyphs);
    const Image& sign = face.Draw(glyphs.front().Glyph, size).Coverage;
    // Centres the sign. Both values are negative when it is larger than the image, and the loops
    // then skip what hangs over: a sign 140 wide in an image of 128 has left at -6 and draws its
    // columns 6 to 133.
    const int left = (image.Width - sign.Width) / 2, bottom = (image.Height - sign.Height) / 2;
    for (int y = std::max(0, -bottom); y < std::min(sign.Height, image.Height - bottom); ++y) {
        for (int x = std::max(0, -left); x < std::min(sign.Width, image.Width - left); ++x) {
            const float cover = Color(sign.At(x, y)).a;
            Color32& pixel = image.At(left + x, bottom + y);
            const Color before = pixel;
            // Blends towards white by the coverage and keeps the larger alpha. On the disc a half
            // covered pixel thus stays opaque, while on a clear image the alpha becomes the
            // coverage.
            pixel = Color32((before + (Color::White - before) * cover).WithAlpha(std::max(before.a, cover)));
        }
    }
}

Image DrawGlyph(std::string_view address) {
    // White although it is clear, so blending in the sign changes only the alpha and leaves no
    // dark edges.
    Image image(iconSize, iconSize, Color32(255, 255, 255, 0));
    DrawSign(image, FindIconSign(address), iconSize);
    return image;
}

LoadedAsset MakeIcon(const std::string& address) {
    const bool hasDisc = address.starts_with(iconPrefix);
    Image image = hasDisc ? DrawSignOnDisc(address, DiscColorOf(address)) : DrawGlyph(address);
    const std::shared_ptr<Texture2D> texture(new Texture2D(std::move(image), Mipmaps::Generate), Retirement());
    // Keeps filtering at one edge from mixing in pixels of the opposite edge.
    texture->Wrap = WrapMode::Clamp;
    // The deleter holds the texture, which therefore lives at least until the sprite that uses it
    // is retired.
    return LoadedAsset(new Sprite(*texture), [texture](EngineObject* sprite) { Object::Retire(sprite); });
}

// Keeps a reference to the catalog, which must outlive it.
class IconLocator : public IAssetLocator {
public:
    explicit IconLocator(const AssetCatalog& catalog) : _catalog(catalog) {}

    AssetLocations Locate(std::string_view key, const std::type_info* type) const override {
        const bool isIcon = key.starts_with(iconPrefix) || key.starts_with(glyphPrefix);
        // The prefix and type are tested first, since IsDrawn asks all the other locators.
        if (!isIcon || !type || *type != typeid(Sprite) || IsDrawn(key, type)) return {};
        // The key is copied because the view may be gone by the time the icon is loaded. Nothing
        // is drawn until then.
        const auto make = [address = std::string(key)](const FindAsset&) { return MakeIcon(address); };
        return {std::make_shared<AssetLocation>(
            AssetLocation{.Address = std::string(key), .Kind = AssetKind::Find(typeid(Sprite)), .Make = make})};
    }

private:
    bool IsDrawn(std::string_view key, const std::type_info* type) const {
        return std::ranges::any_of(_catalog.Locators(), [&](const auto& other) {
            // Leaving itself out is essential, as its own Locate would call IsDrawn again without
            // end.
            return other.get() != this && !other->Locate(key, type).empty();
        });
    }

    const AssetCatalog& _catalog;
};

}

RegisterSign::RegisterSign(std::string_view address, char32_t character) {
    // emplace does not overwrite, so the first sign stays and the second one throws.
    if (!RegisteredSigns().emplace(address, character).second) {
        throw ArgumentException("Two signs are registered for " + std::string(address));
    }
}

char32_t FindIconSign(std::string_view address) {
    // Registered addresses must match exactly, including case; only the search by words ignores
    // it.
    const auto registered = RegisteredSigns().find(address);
    if (registered != RegisteredSigns().end()) return registered->second;
    std::string words(address);
    std::ranges::transform(words, words.begin(), [](unsigned char letter) { return std::tolower(letter); });
    const auto found =
        std::ranges::find_if(signs, [&](const Sign& sign) { return words.find(sign.Word) != std::string::npos; });
    return found == std::end(signs) ? unknownSign : found->Character;
}

Image DrawSignOnDisc(std::string_view address, Color disc) {
    Image image = DrawDisc(disc);
    // 128 * 21 / 32 makes the sign 84 pixels in size, which leaves a rim of the disc around it.
    DrawSign(image, FindIconSign(address), iconSize * 21 / 32);
    return image;
}

void AddIcons(AssetCatalog& catalog) {
    const auto isThere = [](const auto& locator) { return dynamic_cast<const IconLocator*>(locator.get()) != nullptr; };
    // Adds at most one, so repeated calls do no harm. Two of them would ask each other in IsDrawn
    // forever.
    if (std::ranges::none_of(catalog.Locators(), isThere)) catalog.AddLocator(std::make_shared<IconLocator>(catalog));
}

}
