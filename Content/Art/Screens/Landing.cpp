/*
 * Writes two films as templates with their timelines, along with the ash texture and material that
 * both use. WriteCrash() lets the ship fall and WriteAwakening() opens the ash; each describes its
 * camera by shots and builds its parts as pieces of JSON, which WriteFilm() sets into one
 * template. Camera() is the piece without a leading comma, so it has to come first. Timelines,
 * tracks, parts and the Ash material are matched by name between these pieces.
 */
#include <fmt/format.h>

#include <algorithm>

#include "Content/Art/Land/GroundLayers.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"
#include "Content/Art/Tools/Painting.h"

// How new players come down on grey land, and how the first grass grows on it. Both films stand in the middle of the
// home, and are seen from the side from which the village is seen later.
namespace Nimb::Content {

namespace {

// The string ash below repeats 1600 by hand, and the curve in WriteAwakening() starts from
// ashSize. If they differ, the ash jumps as that film begins.
constexpr float ashSize = 1600, homeSize = 30;
// Where the ship lies, right of the home. Cosmo speaks from the left.
constexpr Vector3 wreck{-33, 0, 20};

// Dust without any grass. Its hole begins below the home, with an edge of young green.
Image PaintAsh() {
    constexpr int size = 1024;
    Image image(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const Vector2 place = Vector2{static_cast<float>(x), static_cast<float>(y)} / size;
            const float distance = (place - Vector2{0.5f, 0.5f}).Length() * ashSize;
            const float waves = SoftNoise(place * 40, 40, 1) * 0.6f + SoftNoise(place * 90, 90, 2) * 0.4f;
            // The rim of the hole: with waves at 1 its radius is 15, with waves at 0 it is 10.5.
            // From there edge counts outwards, and the green is full at the rim, half at 2.5 and
            // gone at 5.
            const float edge = distance - homeSize / 2 * (0.7f + 0.3f * waves);
            const float green = std::clamp(1 - edge / 5, 0.0f, 1.0f);
            const float shade = 0.46f + 0.12f * waves;
            const Color ash{shade, shade * 0.98f, shade * 0.94f, 0.86f};
            // Fades from 650 to 800 away from the middle, half gone at 725, so the corners of the
            // square never show.
            const float far = std::clamp((ashSize / 2 - distance) / 150, 0.0f, 1.0f);
            const Color grass{0.72f, 0.95f, 0.42f, 0.9f};
            const Color both = ash + (grass - ash) * green;
            // Inside the hole edge is negative and the alpha zero, which lets the land below show
            // through. The ash reaches its full alpha 2 beyond the rim.
            image.At(x, y) = Color32(both.WithAlpha(both.a * far * std::clamp(edge / 2, 0.0f, 1.0f)));
        }
    }
    return image;
}

// A cone sends its particles along the part's own forward, so -90 turns it upwards. Particles
// start inactive and wait for Show() in the timeline; the trail alone is active from the start.
// The text in fields has no comma at its end, since one follows here.
std::string Particles(std::string_view path, Vector3 position, std::string_view fields, bool isShown = false) {
    return fmt::format(R"(,"{}":{{"active":{},"position":[{},{},{}],"rotation":[-90,0,0],"components":{{
"ParticleRenderer":{{"materials":["Puffs"]}},"ParticleSystem":{{{},
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.15,1],[0.6,0.7],[1,0]]}}}}}}}})",
                       path, isShown, position.x, position.y, position.z, fields);
}

// What the camera looks at is above the middle of the home. It looks to where the village is seen from later.
struct Shot {
    double Time;
    float Height, Tilt, Distance;
};
constexpr float spin = 210;

// Steps back from the point looked at. {0, 30, 30, 400} gives a height of 30 + 400 * sin 30 = 230
// and a distance over ground of 400 * cos 30, about 346.
Vector3 PlaceOf(const Shot& shot) {
    return Vector3{0, shot.Height, 0} - Quaternion::Euler({shot.Tilt, spin, 0}) * Vector3::Forward * shot.Distance;
}

// Slopes are zero, so the camera comes to rest at each shot, and two equal shots in a row hold it
// still. The turn never changes, hence its two equal keys.
std::string Shoot(std::initializer_list<Shot> shots) {
    std::string x, y, z, tilt;
    const auto add = [](std::string& keys, const Shot& shot, float value) {
        keys += fmt::format("{}[{},{},0,0]", keys.empty() ? "" : ",", shot.Time, value);
    };
    for (const Shot& shot : shots) {
        const Vector3 place = PlaceOf(shot);
        add(x, shot, place.x);
        add(y, shot, place.y);
        add(z, shot, place.z);
        add(tilt, shot, shot.Tilt);
    }
    return Move("Camera", "LocalPosition.x", x) + Move("Camera", "LocalPosition.y", y) +
           Move("Camera", "LocalPosition.z", z) + Move("Camera", "LocalEulerAngles.x", tilt) +
           Move("Camera", "LocalEulerAngles.y", fmt::format("[0,{0},0,0],[1,{0},0,0]", spin));
}

// Both films pass the same first shot here and to Shoot(), so that the camera does not jump when
// the film starts.
std::string Camera(const Shot& first) {
    const Vector3 place = PlaceOf(first);
    // Its lamps and sparks glow by day as well.
    return fmt::format(R"("Camera":{{"position":[{},{},{}],"rotation":[{},{},0],"components":{{"Camera":{{
"fieldOfView":37}},"BloomBehaviour":{{"DayAmount":0.12}}}}}})",
                       place.x, place.y, place.z, first.Tilt, spin);
}

constexpr std::string_view ash = R"(,"Ash":{"rotation":[90,0,0],"scale":[1600,1600,1],"components":{
"MeshFilter":{"mesh":"Quad"},"MeshRenderer":{"materials":["Ash"],"shadowCasting":"Off"}}})";

// The name in Landing{0}Film has to match the one given to AddTimeline(). The text in fields goes
// in behind another field, so it is either empty or begins with a comma.
void WriteFilm(ArtFolder& art, std::string_view name, std::string_view component, std::string_view fields,
               const std::string& parts) {
    art.AddTemplate({fmt::format("LongTake_Landing_{}", name)},
                    fmt::format(R"({{"components":{{"Director":{{"Timeline":"Landing{0}Film","PlaysOnAwake":true,
"AtEnd":"Hold","Bindings":[{{"track":"Land","target":"."}}]}},"CutsceneReceiver":{{}},
"{1}":{{"Director":".","Camera":"Camera"{2}}}}},"children":{{{3}{4}}}}})",
                                name, component, fields, parts, ash));
}

void WriteCrash(ArtFolder& art) {
    constexpr double down = 2.2, end = 6;
    const Vector3 sky = wreck + Vector3{-190, 210, 40};
    // The same slope at both keys makes a straight line, and zero after landing stops it at once:
    // y goes from 210 to 0 at about -95.45 a second, then stays.
    const auto fall = [&](float from, float to) {
        const double slope = (to - from) / down;
        return fmt::format("[0,{0},0,{1}],[{2},{3},{1},0],[{4},{3},0,0]", from, slope, down, to, end);
    };
    AddTimeline(art, "LandingInitialFilm", "Land", end + 0.1,
                Move("Ship", "LocalPosition.x", fall(sky.x, wreck.x)) +
                    Move("Ship", "LocalPosition.y", fall(sky.y, wreck.y)) +
                    Move("Ship", "LocalPosition.z", fall(sky.z, wreck.z)) +
                    Move("Ship/Hull", "LocalEulerAngles.y", "[0,0,0,200],[2.2,700,200,0],[6.1,700,0,0]") +
                    Shoot({{0, 30, 30, 400},
                           {down, 8, 34, 330},
                           {2.27, 14, 34, 330},
                           {2.36, 3, 34, 328},
                           {2.46, 11, 34, 326},
                           {2.6, 6, 34, 322},
                           {2.8, 8, 34, 320},
                           {end, 4, 38, 170}}) +
                    Show("Dust", down, end + 1) + Show("Smoke", down + 0.3, end + 600),
                Pause(end));
    // Hull turns below Ship, and the trail hangs on Ship, so that it falls along without turning.
    // Its world space leaves the puffs behind in the air.
    std::string parts =
        Camera({0, 30, 30, 400}) +
        fmt::format(R"(,"Ship":{{}},"Ship/Hull":{{"rotation":[0,0,-34],"scale":[2.4,2.4,2.4],"components":{{{}}}}})",
                    DescribeMesh("SpaceShip", "NimbPaletteShared")) +
        Particles("Ship/Trail", {0, 6, 0},
                  R"("simulationSpace":"World","duration":2.2,"isLooping":false,"emissionRate":70,"shape":"Sphere",
"shapeRadius":2,"startSpeed":{"min":1,"max":4},"startLifetime":{"min":1.2,"max":2.6},"startSize":{"min":7,"max":15},
"startColor":"#5E5A57FF")",
                  true) +
        Particles("Dust", wreck, R"("isLooping":false,"duration":0.3,"emissionRate":0,"bursts":[{"time":0,"count":90}],
"shape":"Cone","shapeRadius":8,"shapeAngle":70,"startSpeed":{"min":10,"max":46},"startLifetime":{"min":1.4,"max":3},
"startSize":{"min":9,"max":22},"startColor":"#B3ABA0FF")") +
        Particles("Smoke", wreck + Vector3{0, 9, 0}, R"("emissionRate":7,"shape":"Cone","shapeRadius":2,"shapeAngle":8,
"startSpeed":{"min":6,"max":10},"startLifetime":{"min":2,"max":4},"startSize":{"min":4,"max":9},"startColor":"#4D4A48FF")");
    WriteFilm(art, "Initial", "LandingLongTake_Initial", "", parts);
}

void WriteAwakening(ArtFolder& art) {
    constexpr double grass = 1, grown = 5, gain = 5.2, end = 9;
    // The green spreads because the ash is stretched: 32 times the size takes the hole from a
    // radius of up to 15 to one of up to 480. The label at 5.1 lies behind the pause at 5 and
    // before Gain at 5.2, so a jump to it gets past the pause and still sees Gain come.
    AddTimeline(art, "LandingCompleteFilm", "Land", end + 0.1,
                ScaleCurves("Ash", "Transform", "xy",
                            fmt::format("[0,{0},0,0],[{1},{0},0,0],[{2},{3},{4},0],[{5},{3},0,0]", ashSize, grass,
                                        grown, ashSize * 32, ashSize * 16, end)) +
                    Shoot({{0, 4, 36, 170}, {grass, 4, 36, 170}, {grown, 4, 42, 340}, {end, 4, 44, 480}}) +
                    Show("Lamps", 0.1, end + 1) + Show("Essence", grown - 1.2, end + 1) + Show("Gain", gain, end + 1),
                Pause(grown) + LabelMarker(gain - 0.1, "AfterDialogue") + Pause(end));
    const std::string parts =
        Camera({0, 4, 36, 170}) + Particles("Lamps", {0, 8, 0}, R"("isLooping":false,"duration":0.4,"emissionRate":0,
"bursts":[{"time":0,"count":46}],"shape":"Sphere","shapeRadius":17,"startSpeed":{"min":2,"max":7},
"startLifetime":{"min":0.9,"max":1.8},"startSize":{"min":0.8,"max":2},"startColor":"#FFE58AFF")") +
        Particles("Essence", {0, 0, 0}, R"("emissionRate":34,"shape":"Cone","shapeRadius":46,"shapeAngle":4,
"startSpeed":{"min":5,"max":12},"startLifetime":{"min":1.4,"max":2.6},"startSize":{"min":1.2,"max":3.2},
"startColor":"#8BF26EFF")") +
        R"(,"Gain":{"active":false,"position":[0,12,0],"components":{"GreenEssenceGainEffectEmitter":{}}})";
    WriteFilm(art, "Complete", "LandingLongTake_Complete",
              R"(,"CutsceneReceiver":".","AfterDialogueLabel":{"type":"LabelMarkerAsset","name":"AfterDialogue"})",
              parts);
}

const RegisterScreens landing([](ScreenFolder& screens) {
    screens.Art.AddTexture({"AshTexture"}, PaintAsh());
    screens.Art.AddGroundMaterial({"Ash"}, "Nimb/TextureOnlyTransparent", "AshTexture", GroundLayer::Grid + 1);
    WriteCrash(screens.Art);
    WriteAwakening(screens.Art);
});

}

}
