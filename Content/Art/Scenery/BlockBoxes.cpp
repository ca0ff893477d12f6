/*
 * Builds the meshes, textures, materials, sounds, movements and templates for opening block boxes
 * on a stage. WriteBlockBoxes drives it: first the stage's own parts, then the moves and the box
 * of each grade, then the carrier and the catalogue that ties boxes to machines. The parts find
 * one another by name alone, so a name changed in one string must change wherever it is used, and
 * the crates themselves come from the list that Gifts returns. One set of meshes serves every
 * machine, because Repaint changes colours in a copy of the palette's picture and leaves the
 * meshes alone.
 */
#include <fmt/format.h>

#include <cmath>
#include <numbers>

#include "Content/Art/Scenery/BlockMachineLooks.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Movements.h"
#include "Content/Art/Tools/Painting.h"

// The boxes that block machines give, and the stage on which they are opened. They are seen from -Z.
namespace Nimb::Content {

namespace {

// The lid height equals crateHeight of the crates, and WriteMoves repeats it as 2.5 inside its
// curves, so all three have to change together.
constexpr float lidHeight = 2.5f, stageRadius = 13.5f;
// Of the crate that brings the others. Each machine has its own in their place.
constexpr Ink carrierBody = 0x7A93AB, carrierFrame = 0x5A7189, carrierInside = 0x3E5266;
// Each letter needs a Crate_ and a CrateLid_ mesh of the same letter among the Gifts. In lower
// case it is also part of a sound event and of a catalogue key.
constexpr char grades[] = {'S', 'A', 'B', 'C'};

constexpr BlockMachineLook machines[] = {{"Railway", "locomotive", 0xFFFBF2, 0x4E86C6, 0x33619A, 0x254870},
                                         {"Rides", "lift", 0xFFE9C9, 0xE2706A, 0xB84B48, 0x7E3231},
                                         {"Lucky", "wagon", 0xE6F8DC, 0x6DB87C, 0x478A57, 0x2F5E3B}};

// Holds for the capitals A to Z only: 'S' is 18 after 'A', which gives 's', 18 after 'a'.
char ToLower(char letter) { return static_cast<char>(letter - 'A' + 'a'); }

// A tray as wide as two crates, with room for five small ones.
void Carrier(Model& model) {
    constexpr float width = 8.4f, depth = 4.8f, height = 2.6f, wall = 0.35f;
    for (const float side : {-1.0f, 1.0f}) {
        model.Box({side * (width - wall) / 2, 0, 0}, {wall, height, depth}, carrierBody);
        // These walls fit between the two side walls: 8.4 less twice 0.35 leaves 7.7, so they do
        // not overlap at the corners.
        model.Box({0, 0, side * (depth - wall) / 2}, {width - 2 * wall, height, wall}, carrierBody);
        for (const float end : {-1.0f, 1.0f}) {
            model.SoftBox({side * (width / 2 - 0.25f), 0, end * (depth / 2 - 0.25f)}, {0.8f, height + 0.2f, 0.8f},
                          carrierFrame, 0.1f);
        }
    }
    model.Box({}, {width + 0.2f, 0.5f, depth + 0.2f}, carrierFrame);
    model.Box({0, 0.6f, 0}, {width - 2 * wall, 0.1f, depth - 2 * wall}, carrierInside);
    for (const float x : {-2.4f, 0.0f, 2.4f}) {
        // The turn points the axis of each disc to -Z, towards the viewer. It starts 0.04 inside
        // the wall and is 0.12 thick, so 0.08 of it stands out.
        const Model::Placed upright(model, {x, height * 0.58f, -depth / 2 + 0.04f}, {-90, 0, 0});
        model.Cylinder({}, 0.72f, 0.12f, 18, Inks::White);
    }
}

void Stage(Model& model) {
    constexpr Ink floor = 0x3B82B4, rim = 0xF6DDAE, base = 0x1D4467;
    constexpr int lamps = 40;
    // The three discs overlap in height and end with the floor's top at y = 0, so whatever is put
    // on the stage stands at height 0.
    model.Cylinder({0, -3.2f, 0}, stageRadius - 0.3f, 3.1f, 64, base)
        .Cylinder({0, -0.5f, 0}, stageRadius, 0.45f, 64, rim)
        .Cylinder({0, -0.1f, 0}, stageRadius - 0.55f, 0.1f, 64, floor);
    for (int i = 0; i < lamps; ++i) {
        const float angle = static_cast<float>(i) / lamps * 2 * std::numbers::pi_v<float>;
        // The lamps sit every 9 degrees just below the rim. Their middles are at radius 13.3 and
        // the base ends at 13.2, so a little more than half of each shows.
        model.Ball({std::cos(angle) * (stageRadius - 0.2f), -1.5f, std::sin(angle) * (stageRadius - 0.2f)},
                   {0.22f, 0.32f, 0.22f}, 0xFFE08A, 0, 0);
    }
}

// With the shadow of what stands on it.
void Plinth(Model& model) {
    constexpr Ink shadow = 0x2F6C98;
    // The shadow is a flat disc of 0.02, wider than the plinth and moved aside, so that it shows
    // on one side only. The plinth's top is at 0.34 + 0.06 = 0.4.
    model.Cylinder({0.9f, 0, 0.7f}, 2.7f, 0.02f, 28, shadow)
        .Cylinder({}, 2.45f, 0.34f, 28, 0xF6DDAE)
        .Cylinder({0, 0.34f, 0}, 2.25f, 0.06f, 28, Inks::Slabs);
}

constexpr Ink warmLight = 0xFFF1C2;

// From the middle, on nothing.
Image PaintRays() {
    constexpr int rays = 14;
    Painting painting(512, 2, warmLight);
    painting.Fill(
        warmLight,
        [](Vector2 place) {
            // Counts the angle in rays, from -7 to 7 for 14 of them. The jump between the two ends
            // leaves no seam, since a whole number of rays lies between them.
            const float angle = std::atan2(place.y, place.x) / (2 * std::numbers::pi_v<float>)*rays;
            // Negative within 0.2 of a whole number, so a ray fills 0.4 of its share of the
            // circle. The factor of the length makes the distance to the edge grow outwards with
            // the ray's width.
            return (std::abs(angle - std::round(angle)) - 0.2f) * place.Length();
        },
        0.22f, 0.02f);
    painting.Tint([](Vector2 place, Color before) {
        const float distance = place.Length();
        // Clear in the very middle, where the rays would run together, strongest at a distance of
        // 0.125, then fading to nothing at 1. The clamp keeps the corners, which lie beyond 1,
        // from going below zero.
        return before.WithAlpha(before.a * std::clamp(1 - distance, 0.0f, 1.0f) * std::clamp(distance * 8, 0.0f, 1.0f));
    });
    return painting.Picture();
}
Image PaintBoxGlow() {
    Painting painting(128, 2, warmLight);
    painting.FillAll(warmLight).Tint([](Vector2 place, Color before) {
        const float share = std::clamp(1 - place.Length(), 0.0f, 1.0f);
        // The square makes the light fall off quickly: halfway out only a quarter is left.
        return before.WithAlpha(share * share);
    });
    return painting.Picture();
}

// Stands upright and looks to -Z.
void Backdrop(Model& model) {
    model.Face({{-1, -1, 0}, {1, -1, 0}, {1, 1, 0}, {-1, 1, 0}}, Inks::White, {0, 0, 1});
    // Replaces the palette's coordinates, so that a whole texture covers the face: the corner (-1,
    // -1) gets (0, 0) and (1, 1) gets (1, 1).
    model.Project([](Vector3 vertex) { return Vector2{vertex.x + 1, vertex.y + 1} * 0.5f; });
}

// Works on a fresh picture, so the palette itself keeps its colours. Whatever uses one of the four
// inks changes with the machine, including the white discs and lid patches of the crates, while
// the inks of the grades stay as they are.
Image Repaint(Palette& palette, const BlockMachineLook& machine) {
    Image image = palette.Paint();
    for (const auto& [ink, own] : {std::pair{Inks::White, machine.Emblem},
                                   {carrierBody, machine.Body},
                                   {carrierFrame, machine.Frame},
                                   {carrierInside, machine.Inside}}) {
        const Vector2 texel = palette.TexelOf(ink) * Palette::Size;
        // Splits the ink into red, green and blue, each cast keeping the lowest eight bits:
        // 0x4E86C6 gives 78, 134 and 198.
        image.At(static_cast<int>(texel.x), static_cast<int>(texel.y)) = Color32(
            static_cast<std::uint8_t>(own >> 16), static_cast<std::uint8_t>(own >> 8), static_cast<std::uint8_t>(own));
    }
    return image;
}

// Each move says where everything is, since it may follow any other.
void WriteMoves(ArtFolder& art, char grade) {
    constexpr std::string_view none = "[0,0,0,0]", whole = "[0,1,0,0]";
    // A key holds time, value and the slopes before and after it. The block is hidden by a scale
    // of 0 while the lid lies on the crate.
    const std::string closed = Move("Lid", "LocalPosition.y", "[0,2.5,0,0]") + Move("Lid", "LocalPosition.x", none) +
                               Move("Lid", "LocalEulerAngles.z", none) + Scale("Lid", whole) + Scale("Rise", none) +
                               Move("Rise", "LocalPosition.y", "[0,0.8,0,0]") + Scale("Body", whole);
    // Has to match the last keys of the opening below, so that skipping ends in the same picture.
    // The lid's place aside and its turn do not show, as its scale is 0.
    const std::string opened = Move("Lid", "LocalPosition.y", "[0,8,0,0]") + Scale("Lid", none) +
                               Scale("Rise", "[0,0.8,0,0]") + Move("Rise", "LocalPosition.y", "[0,3.5,0,0]") +
                               Scale("Body", whole);
    // The body first stretches, then squats and settles by 0.36, while the lid flies up, aside and
    // over, and shrinks from 0.28 on. The block waits until 0.08, then overshoots to a height of 4
    // and a size of 0.9 before it rests at 3.5 and 0.8.
    const std::string opening =
        Move("Lid", "LocalPosition.y", "[0,2.5,22,22],[0.45,8,4,4]") +
        Move("Lid", "LocalPosition.x", "[0,0,2,2],[0.45,1.6,4,4]") +
        Move("Lid", "LocalEulerAngles.z", "[0,0,0,0],[0.45,-75,-160,0]") +
        Scale("Lid", "[0,1,0,0],[0.28,1,0,0],[0.45,0,-4,0]") +
        Scale("Rise", "[0,0.2,0,0],[0.08,0.2,0,0],[0.36,0.9,0,0],[0.55,0.8,0,0]") +
        Move("Rise", "LocalPosition.y", "[0,0.8,0,0],[0.08,0.8,0,12],[0.38,4,0,0],[0.55,3.5,0,0]") +
        ScaleCurves("Body", "Transform", "xz", "[0,1,0,0],[0.07,0.94,0,0],[0.2,1.05,0,0],[0.36,1,0,0]") +
        ScaleCurves("Body", "Transform", "y", "[0,1,0,0],[0.07,1.08,0,0],[0.2,0.92,0,0],[0.36,1,0,0]");
    const std::string sound = fmt::format("BlockBoxOpens_{}", grade);
    art.AddSettings({sound}, "SfxAnimationEvent",
                    fmt::format(R"({{"EventReference":"event:/se/gacha/box_open_{}"}})", ToLower(grade)));
    // The length of 0.55 is the time of the last key in the opening, so a longer curve needs a
    // longer move.
    AddMoves(art, fmt::format("BlockBoxMoves_{}", grade),
             {{"Closed", 1, closed}, {"Open", 0.55, opening, {}, 0.02, "PlayOneShot", sound}, {"Skip", 0.05, opened}});
}

// One of each grade. The block rises from it.
void WriteBox(ArtFolder& art, char grade) {
    const std::string material = fmt::format("BlockBox_{}", grade);
    art.AddStageMaterial({material}, "Palette");
    // The children must be called Body, Lid and Rise, because the curves of WriteMoves address
    // them so. Doubled braces are plain braces of the JSON, single ones take the values in order.
    art.AddTemplate({fmt::format("SpecialBlockGachaBox_{}", grade)},
                    fmt::format(R"({{"components":{{"Animator":{{"Controller":"BlockBoxMoves_{}"}},
"SfxAnimationEventPlayBehaviour":{{"_isPlayLimited":false}},"SpecialBlockGachaBox":{{"BlockRoot":"Rise/Block"}}}},
"children":{{"Body":{{"components":{{{}}}}},"Lid":{{"position":[0,{},0],"components":{{{}}}}},
"Rise":{{"rotation":[0,205,0],"children":{{"Block":{{}}}}}}}}}})",
                                grade, DescribeMesh(fmt::format("Crate_{}", grade), material), lidHeight,
                                DescribeMesh(fmt::format("CrateLid_{}", grade), material)));
}

void WriteCarrier(ArtFolder& art) {
    std::string places;
    for (int i = 0; i < 5; ++i) {
        // The places run from -3.1 to 3.1 in steps of 1.55. A crate is 3.5 wide with its frame, so
        // 1.47 at this scale, and the outer ones end at 3.835, just within the inner wall at 3.85.
        // The comma at the end is needed, since "Single" follows in the template.
        places += fmt::format(R"("Box{}":{{"position":[{},{},{}],"scale":[0.42,0.42,0.42]}},)", i,
                              static_cast<float>(i - 2) * 1.55f, 1.4f, i % 2 ? 0.8f : -0.5f);
    }
    art.AddStageMaterial({"BlockCarrier"}, "Palette");
    art.AddTemplate(
        {"SpecialBlockGachaFullBox"},
        fmt::format(R"({{"components":{{"Animator":{{}},"SpecialBlockGachaFullBox":{{"SingleBoxRoot":"Single",
"FiveBoxesRoots":["Box0","Box1","Box2","Box3","Box4"]}}}},"children":{{{}"Single":{{"position":[0,1.2,0],"scale":[0.9,0.9,0.9]}},
"Body":{{"components":{{{}}}}}}}}})",
                    places, DescribeMesh("BlockCarrier", "BlockCarrier")));
}

void WriteCatalog(ArtFolder& art, Palette& palette) {
    std::string sets;
    for (const BlockMachineLook& machine : machines) {
        const std::string texture = fmt::format("BlockBoxes_{}", machine.Name);
        art.AddTexture({texture}, Repaint(palette, machine));
        // Its boxes find all their colours there.
        sets += fmt::format(R"({0}{{"ArtAssetKey":"{1}","FullBoxTemplate":"SpecialBlockGachaFullBox",
"TextureSet":{{"FullBox":"{2}","SGrade":"{2}","AGrade":"{2}","BGrade":"{2}","CGrade":"{2}"}}}})",
                            sets.empty() ? "" : ",", machine.Name, texture);
    }
    std::string boxes;
    for (const char grade : grades) {
        boxes += fmt::format(R"("_{}GradeBoxTemplate":"SpecialBlockGachaBox_{}",)", ToLower(grade), grade);
    }
    art.AddSettings({"SpecialBlockGachaBoxCatalog"}, "SpecialBlockGachaBoxCatalog",
                    fmt::format(R"({{{}"_machineSets":[{}]}})", boxes, sets));
}

}

// The table lives as long as the program, so the span stays valid.
std::span<const BlockMachineLook> BlockMachineLooks() { return machines; }

void WriteBlockBoxes(ArtFolder& art, Palette& palette) {
    // Each mesh starts from an empty model, but all share the one palette and so can share its
    // picture.
    const auto add = [&](const char* name, void (*build)(Model&)) {
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    };
    add("BlockCarrier", &Carrier);
    add("BlockStage", &Stage);
    add("BlockPlinth", &Plinth);
    add("StageBackdrop", &Backdrop);
    art.AddStageMaterial({"StagePalette"}, "Palette");
    art.AddTexture({"StageRaysTexture"}, PaintRays());
    art.AddTexture({"StageGlowTexture"}, PaintBoxGlow());
    art.AddMaterial({"StageRays"}, "Nimb/ParticleAdditive", R"({"_MainTex":"StageRaysTexture"})");
    art.AddMaterial({"StageGlow"}, "Nimb/ParticleAdditive", R"({"_MainTex":"StageGlowTexture"})");
    art.AddSettings({"BlockBoxFalls"}, "SfxAnimationEvent", R"({"EventReference":"event:/se/gacha/box_fall"})");
    for (const char grade : grades) {
        WriteMoves(art, grade);
        WriteBox(art, grade);
    }
    WriteCarrier(art);
    WriteCatalog(art, palette);
}

}
