/*
 * Writes the timelines, templates and settings of the robots at work and of the home that changes
 * its building, all as JSON text put together with fmt. Small helpers return pieces that begin
 * with a comma, to be strung after earlier children of a template. Timelines, templates and
 * settings refer to each other by name, so a renamed one must be renamed wherever it is quoted.
 * One registered lambda runs WriteRobots and then WriteHome on the same ArtFolder.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// What is seen in the village of the robots, and of the home that grows.
namespace Nimb::Content {

namespace {

constexpr float homeSide = 36;

// The piece opens with a comma and so needs an entry before it. place is pasted straight before
// "components", so it must be empty or end with a comma, while fields must not end with one.
std::string Particles(std::string_view path, std::string_view place, std::string_view fields) {
    return fmt::format(R"(,"{}":{{{}"components":{{"ParticleRenderer":{{}},"ParticleSystem":{{{}}}}}}})", path, place,
                       fields);
}

// The dust hangs below Robot but is simulated in world space, so puffs already thrown stay behind
// while the robot drives on.
std::string Dust(std::string_view color) {
    return Particles("Robot/Dust", R"("rotation":[-90,0,0],)",
                     fmt::format(R"("simulationSpace":"World","emissionRate":9,
"shape":"Cone","shapeRadius":1.6,"shapeAngle":50,"startSpeed":{{"min":1,"max":4}},"startLifetime":{{"min":0.5,"max":1.1}},
"startSize":{{"min":0.6,"max":1.5}},"gravity":0.2,"startColor":"{}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,0.8],[1,0]]}})",
                                 color));
}

std::string Sparkles(std::string_view path, float radius, float height) {
    return Particles(path, fmt::format(R"("position":[0,{},0],"rotation":[-90,0,0],)", height),
                     fmt::format(R"("emissionRate":12,"shape":"Cone","shapeRadius":{},"shapeAngle":8,
"startSpeed":{{"min":2,"max":5}},"startLifetime":{{"min":0.7,"max":1.4}},"startSize":{{"min":0.3,"max":0.8}},
"startColor":"#FFE58AFF","colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.6,1],[1,0]]}})",
                                 radius));
}

// The Director on the root binds the track Site to Robot, so a curve with an empty path moves
// Robot, and one for Body moves only the mesh below it. more must be empty or start with a comma.
void AddRobot(ArtFolder& art, const std::string& name, std::string_view timeline, std::string_view atEnd,
              std::string_view more) {
    art.AddTemplate({name},
                    fmt::format(R"({{"components":{{"Director":{{"Timeline":"{}","PlaysOnAwake":true,"AtEnd":"{}",
"Bindings":[{{"track":"Site","target":"Robot"}}]}}}},"children":{{"Robot":{{}},"Robot/Body":{{"components":{{{}}}}}{}}}}})",
                                timeline, atEnd, DescribeMesh("CleanRobot", "NimbPaletteShared"), more));
}

// Back and forth over the ground, around the site, or hopping at one place.
void WriteWork(ArtFolder& art) {
    // A round along a square from -4 to 4, where the first number of each key is its time. x
    // reaches 4 at time 2, z at time 4, then both go back. The first turns straddle their corners,
    // as from 1.8 to 2.2. The last ends at -270, which faces the same way as the opening 90, so
    // the loop shows no jump.
    AddTimeline(art, "CleanRobotSweeping", "Site", 8,
                Move("", "LocalPosition.x", "[0,-4,0,0],[2,4,0,0],[4,4,0,0],[6,-4,0,0],[8,-4,0,0]") +
                    Move("", "LocalPosition.z", "[0,-4,0,0],[2,-4,0,0],[4,4,0,0],[6,4,0,0],[8,-4,0,0]") +
                    Move("", "LocalEulerAngles.y",
                         "[0,90,0,0],[1.8,90,0,0],[2.2,0,0,0],[3.8,0,0,0],[4.2,-90,0,0],[5.8,-90,0,0],[6.2,-180,0,0],"
                         "[7.8,-180,0,0],[8,-270,0,0]"));
    AddTimeline(art, "CleanRobotCollecting", "Site", 2.4,
                Move("Body", "LocalEulerAngles.x", "[0,0,0,0],[0.4,28,0,0],[0.7,-6,0,0],[1.2,0,0,0],[2.4,0,0,0]") +
                    Move("Body", "LocalPosition.y", "[0,0,0,0],[0.8,0,0,0],[1.2,1.2,0,0],[1.6,0,0,0],[2.4,0,0,0]") +
                    Move("", "LocalEulerAngles.y", "[0,20,0,0],[1.6,20,0,0],[2.4,-40,0,0]"));
    // The spin ends at 0.6, just as the first hop lands, and 360 looks the same as 0, so the
    // repeat is not seen.
    AddTimeline(
        art, "CleanRobotWaiting", "Site", 1.6,
        Move("Body", "LocalPosition.y", "[0,0,0,0],[0.3,2,0,0],[0.6,0,0,0],[0.8,0.8,0,0],[1,0,0,0],[1.6,0,0,0]") +
            Move("Body", "LocalEulerAngles.y", "[0,0,0,0],[0.6,360,0,0],[1.6,360,0,0]"));
}

void WriteRobots(ArtFolder& art) {
    WriteWork(art);
    AddRobot(art, "CleanRobotStart", "CleanRobotLanding", "Hold", "");
    AddRobot(art, "CleanRobotCollect", "CleanRobotCollecting", "Loop", Dust("#D9C9A6FF"));
    AddRobot(art, "CleanRobotClean", "CleanRobotSweeping", "Loop", Dust("#C9B48AFF"));
    AddRobot(art, "CleanRobotRepair", "CleanRobotCollecting", "Loop", Sparkles("Robot/Sparks", 1.5f, 1));
    AddRobot(art, "CleanRobotComplete", "CleanRobotWaiting", "Loop", Sparkles("Sparkles", 4, 0.5f));
    const auto row = [](std::string_view type, std::string_view work) {
        return fmt::format(
            R"({{"WorkType":"{}","Start":"CleanRobotStart","Ing":"{}","Complete":"CleanRobotComplete"}})", type, work);
    };
    // The rows share their first and last templates and differ in the one for Ing. Site has no row
    // in the data, as it is the fallback.
    art.AddSettings({"CleanRobotSiteCleanLongTakeCatalog"}, "CleanRobotSiteCleanLongTakeCatalog",
                    fmt::format(R"({{"_data":[{},{}],"_fallback":{}}})", row("ResourceProp", "CleanRobotCollect"),
                                row("RestrictArea", "CleanRobotRepair"), row("Site", "CleanRobotClean")));
}

std::string Light() {
    // The parent is scaled to 37 by 14 by 37 and the walls stand in that scaled space: 0.5 becomes
    // 18.5, just outside the home's edge at 18. A curve on the y scale of Light therefore
    // stretches all four walls at once.
    std::string walls = fmt::format(R"(,"Light":{{"scale":[{0},14,{0}]}})", homeSide + 1);
    constexpr std::tuple<const char*, float, float, int> sides[] = {
        {"North", 0, 0.5f, 0}, {"South", 0, -0.5f, 180}, {"East", 0.5f, 0, 90}, {"West", -0.5f, 0, 270}};
    for (const auto& [name, x, z, turn] : sides) {
        walls += fmt::format(R"(,"Light/{}":{{"position":[{},0.35,{}],"rotation":[0,{},0],"components":{{{}}}}})", name,
                             x, z, turn, DescribeMesh("Quad", "LightWall"));
    }
    return walls;
}

// Flies up when the home has its new looks.
std::string Confetti() {
    std::string confetti = R"(,"Confetti":{"active":false})";
    constexpr std::string_view colors[] = {"#F2A23AFF", "#3FA7F0FF", "#4CAF6AFF", "#E8625AFF"};
    // The loop variable must stay a reference into the array: its address less the array's start
    // gives the number in Paper0 to Paper3.
    for (const std::string_view& color : colors) {
        confetti +=
            Particles(fmt::format("Confetti/Paper{}", &color - colors), R"("position":[0,6,0],"rotation":[-90,0,0],)",
                      fmt::format(R"("simulationSpace":"World","isLooping":false,"duration":0.3,"emissionRate":0,
"bursts":[{{"time":0,"count":40}}],"shape":"Cone","shapeRadius":14,"shapeAngle":30,"startSpeed":{{"min":14,"max":30}},
"startLifetime":{{"min":1.4,"max":2.4}},"startSize":{{"min":0.7,"max":1.3}},"startScale":[1,0.55],
"startRotation":{{"min":0,"max":360}},"gravity":1.1,"startColor":"{}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.75,1],[1,0]]}})",
                                  color));
    }
    return confetti;
}

// What can be tapped, in blocks.
std::string Box() {
    constexpr float blockSize = 4, height = 6;
    return fmt::format(R"(,"Boxes":{{}},"Boxes/Home":{{"scale":[{0},{1},{0}]}})", homeSide / blockSize, height);
}

void WriteHome(ArtFolder& art) {
    // The mesh changes at 1.1, when Growth is squashed to 0.1 of its height and the light stands
    // at its full 40. The curves carry that 1.1 as plain text, so moving change means moving their
    // keys too.
    constexpr double change = 1.1, end = 3;
    AddTimeline(art, "HomeBlinking", "Home", 1.6,
                ScaleCurves("Growth", "Transform", "xyz", "[0,1,0,0],[0.8,1.03,0,0],[1.6,1,0,0]") +
                    ScaleCurves("Light", "Transform", "y", "[0,3,0,0],[0.8,16,0,0],[1.6,3,0,0]"));
    AddTimeline(
        art, "HomeGrowing", "Home", end,
        ScaleCurves("Growth", "Transform", "xz", "[0,1,0,0],[0.6,1.12,0,0],[1.1,0.7,0,0],[1.4,1.08,0,0],[1.7,1,0,0]") +
            ScaleCurves("Growth", "Transform", "y",
                        "[0,1,0,0],[0.6,0.7,0,0],[1.1,0.1,0,0],[1.45,1.2,0,0],[1.75,1,0,0]") +
            ScaleCurves("Light", "Transform", "y", "[0,3,0,0],[1,40,0,0],[1.8,40,0,0],[2.4,0,0,0]") +
            Curve("Confetti", "", "Active", fmt::format("[0,0,0,0],[{},0,0,0],[{},1,0,0]", change, change + 0.05)),
        SignalMarker(change, "SignalAsset", R"("name":"ChangeMesh")"));
    const auto director = [](std::string_view timeline, std::string_view fields) {
        return fmt::format(R"("Director":{{"Timeline":"{}",{},"Bindings":[{{"track":"Home","target":"."}}]}})",
                           timeline, fields);
    };
    // Both directors sit on children but bind Home to the root, from where the curves name Growth,
    // Light and Confetti. Blinking starts by itself; Growing has no such field. The receiver's
    // signal name must match the marker's for ChangeMesh to be called.
    art.AddTemplate(
        {"HomeLevelUp"},
        fmt::format(R"({{"components":{{"EarthRestoreCenterFxBehaviour":{{"_blinkDirector":"Blinking:Director",
"_levelupDirector":"Growing:Director","_buildingRoot":"Growth/Building"}},
"BuildingColliderGroupBehaviour":{{"_colliderRoot":"Boxes"}}}},"children":{{"Growth":{{}},"Growth/Building":{{}},
"Blinking":{{"components":{{{}}}}},"Growing":{{"components":{{{},"SignalReceiver":{{"Reactions":[{{"signal":"ChangeMesh",
"reaction":{{"calls":[{{"target":".:EarthRestoreCenterFxBehaviour","operation":"ChangeMesh"}}]}}}}]}}}}}}{}{}{}{}}}}})",
                    director("HomeBlinking", R"("PlaysOnAwake":true,"AtEnd":"Loop")"),
                    director("HomeGrowing", R"("AtEnd":"Stop")"), Light(), Sparkles("Sparkles", homeSide / 2, 2),
                    Confetti(), Box()));
    art.AddSettings({"EarthRestoreCenterCatalog"}, "EarthRestoreCenterCatalog", R"({"FxTemplate":"HomeLevelUp"})");
}

// Both writers are local to this file, so constructing this object is what hands them on.
const RegisterScreens restorationFilms([](ScreenFolder& screens) {
    WriteRobots(screens.Art);
    WriteHome(screens.Art);
});

}

}
