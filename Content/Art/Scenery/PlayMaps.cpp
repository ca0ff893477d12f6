/*
 * Writes what games made by players need: the room and scene templates, shared settings, the coin,
 * the thrown ball and the bursts for hits and puffs. WritePlayMapParts runs the helpers, and the
 * parts find each other by name; the settings, for example, ask for PlayBall, PlayHit and
 * PlayBlast, which WriteHits adds. Bursts go through AddBurst, which joins its own components with
 * the text from DescribeBurst. BuildCoin is open to other files as well.
 */
#include <fmt/format.h>

#include <cmath>
#include <numbers>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"

// The games that players make for each other.
namespace Nimb::Content {

namespace {

// As the room has it, in its order.
constexpr std::string_view roomObject =
    R"({"components":{"NetworkObject":{"TemplateId":"MultiPlayRoom"},"PlayMapGlobalVariableSyncBehaviour":{},
"PlayMapHostMenuSyncBehaviour":{},"PlayMapPlayerVariableSyncBehaviour":{},"PlayMapCountdownSyncBehaviour":{},
"PlayMapLeaderboardSyncBehaviour":{},"PlayMapStockInstanceSyncBehaviour":{},"MultiPlayDayNightTimeSyncBehaviour":{}}})";

// What each player's device does besides.
constexpr std::string_view scene =
    R"({"components":{"MultiPlayMypoUpdateHandler":{},"MultiPlayProjectileSyncBehaviour":{},"MultiPlayTrainSyncBehaviour":{},
"MultiPlayBlockSyncBehaviour":{},"MultiPlayBlockTriggerSyncBehaviour":{},"MultiPlayAreaColliderCreator":{}}})";

// The tops have the same colours. The camera leans as by default where somebody walks.
constexpr std::string_view settings = R"({"CameraDefaultTilt":18,"HitEffectOverlayColor":"#FF3B30D0",
"HitEffectOverlayColorIntensityCurve":[[0,1,0,0],[0.5,0,0,0],[1,1,0,0]],
"HitEffectVfxTemplate":"PlayHit","ProjectileTemplate":"PlayBall","ProjectileExplosionTemplate":"PlayBlast",
"TeamColors":{"Team1":"#DF5F55FF","Team2":"#2F80C9FF","Team3":"#EF9F3FFF","Team4":"#4CAF6AFF","Team5":"#66708AFF","Team6":"#8E6BC9FF"},
"TeamFashionKeys":{"Team1":24,"Team2":25,"Team3":26,"Team4":27,"Team5":28,"Team6":29}})";

// The white ball is flat and 0.02 wider, so it shows as a stripe around the red one. The radius of
// 0.5 is repeated as _radius in the template of the ball.
void BuildBall(Model& model) {
    model.Ball({}, {0.5f, 0.5f, 0.5f}, Inks::Red, 2, 0).Ball({}, {0.52f, 0.13f, 0.52f}, Inks::White, 2, 0);
}

// Starts at the top and runs clockwise, as the other outlines for Extrusion in this file do. The
// first corner is not repeated at the end.
std::vector<Vector2> Circle(float radius) {
    constexpr int corners = 28;
    std::vector<Vector2> outline;
    for (int i = 0; i < corners; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / corners;
        outline.push_back(Vector2{std::sin(angle), std::cos(angle)} * radius);
    }
    return outline;
}

void WriteCoin(ArtFolder& art, Palette& palette) {
    Model coin(palette);
    BuildCoin(coin);
    art.AddMesh({"PlayCoin"}, coin);
    // The collider has the middle and the width of the coin from BuildCoin, 1.2 up and 2 across.
    // It is 1 deep, about twice the coin's thickness, so the coin is easier to meet from the side.
    art.AddTemplate({"PlayCoin"},
                    fmt::format(R"({{"components":{{"BoxCollider":{{"Center":[0,1.2,0],"Size":[2,2,1]}},{}}}}})",
                                DescribeMesh("PlayCoin", "NimbPaletteShared")));
}

// A burst that goes away by itself, with a sound if it has one.
void AddBurst(ArtFolder& art, const std::string& name, std::span<const std::string_view> colors, int count,
              std::string_view motion, float height, std::string_view sound = {}) {
    // The delay has to be longer than the particles live, or they would vanish in mid-air. The
    // longest lifetime passed in here is 0.8.
    std::string components = R"("SelfDestroy":{"_destroyDelay":2})";
    // Without a sound the component is left out altogether, so that no empty event name is
    // written.
    if (!sound.empty()) {
        components +=
            fmt::format(R"(,"SoundPlay3DBehaviour":{{"_event":"event:/se/play/{}","_useFadeOut":false}})", sound);
    }
    // The burst is a JSON object of its own. Its opening brace is cut off and its members go on
    // after the components, while its closing brace ends the whole. It therefore needs at least
    // one member, or a comma would stand before that brace.
    const std::string burst = DescribeBurst(colors, count, motion, height);
    art.AddTemplate({name}, fmt::format(R"({{"components":{{{}}},{})", components, burst.substr(1)));
}

void WriteHits(ArtFolder& art, Palette& palette) {
    Model ball(palette);
    BuildBall(ball);
    art.AddMesh({"PlayBall"}, ball);
    // It flies 29 m in 1.6 s when it is thrown at half a right angle.
    art.AddTemplate({"PlayBall"},
                    fmt::format(R"({{"components":{{"MultiPlayProjectileBehaviour":{{"_initVel":26,"_gravity":25,
"_radius":0.5,"_explosionRadius":4}},"SoundPlay3DBehaviour":{{"_event":"event:/se/play/throw"}},{}}},
"children":{{"Trail":{{"components":{{"ParticleSystem":{{"simulationSpace":"World","emissionRate":40,"startSpeed":{{"min":0,"max":0.3}},
"startLifetime":{{"min":0.2,"max":0.35}},"startSize":{{"min":0.4,"max":0.7}},"startColor":"#FFFFFFB0",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[1,0]]}}}},"ParticleRenderer":{{"materials":["Puffs"]}}}}}}}}}})",
                                DescribeMesh("PlayBall", "NimbPaletteShared")));
    // The blast throws 16 large pieces from the ground, the hit 6 small ones from a height of 2.4.
    constexpr std::string_view fire[] = {"#FFD45EFF", "#F2803AFF", "#FFFDF7E0"}, stars[] = {"#FFE9A8FF", "#FFFFFFFF"};
    AddBurst(art, "PlayBlast", fire, 16, R"("startSpeed":{"min":4,"max":10},"startLifetime":{"min":0.3,"max":0.6},
"startSize":{"min":1.2,"max":2.6},"shapeAngle":88)",
             0, "blast");
    AddBurst(art, "PlayHit", stars, 6, R"("startSpeed":{"min":4,"max":8},"startLifetime":{"min":0.2,"max":0.35},
"startSize":{"min":0.4,"max":0.8},"shapeAngle":85)",
             2.4f, "hit");
}

// Around a player, when the rules of a map change something about him.
void WritePuffs(ArtFolder& art) {
    // The first part completes the template name, as in PipoVfxType_Base. The kinds differ in
    // their two colours and share motion, height and sound.
    const std::pair<const char*, std::array<std::string_view, 2>> puffs[] = {
        {"Base", {"#FFFFFFF0", "#E4F0F6F0"}}, {"Black", {"#33394AF0", "#5A6275F0"}},
        {"Dirt", {"#B08A5CF0", "#D9C7A8F0"}}, {"Green", {"#6FC65CF0", "#BDE8A6F0"}},
        {"Red", {"#E8625AF0", "#F6B9B4F0"}},
    };
    for (const auto& [name, colors] : puffs) {
        AddBurst(art, fmt::format("PipoVfxType_{}", name), colors, 12, R"("startSpeed":{"min":2,"max":5},
"startLifetime":{"min":0.4,"max":0.8},"startSize":{"min":1.4,"max":2.6},"shapeAngle":85)",
                 1.6f, "puff");
    }
}

}

// The three layers get thicker towards the middle: 0.34 for the rim, 0.4 for the body and 0.48 for
// the star. So the body stands out by 0.03 and the star by another 0.04 on both faces. With its
// middle at 1.2 and a radius of 1, the coin floats 0.2 above the ground.
void BuildCoin(Model& model) {
    constexpr Ink body = 0xF0A01C, rim = 0xFFCF45;
    constexpr Vector3 middle{0, 1.2f, 0};
    constexpr int rays = 5;
    model.Extrusion(middle, Circle(1), 0.34f, rim).Extrusion(middle, Circle(0.78f), 0.4f, body);
    for (int ray = 0; ray < rays; ++ray) {
        // The turn is counted in rays, so 0.5 means 36 degrees. A ray is a kite from the centre
        // over an inner corner at 0.26 to the tip at 0.58 and back. Neighbours share their inner
        // corners, which closes the star.
        const auto point = [&](float turn, float reach) {
            const float angle = 2 * std::numbers::pi_v<float> * (static_cast<float>(ray) + turn) / rays;
            return Vector2{std::sin(angle), std::cos(angle)} * reach;
        };
        model.Extrusion(middle, {{}, point(-0.5f, 0.26f), point(0, 0.58f), point(0.5f, 0.26f)}, 0.48f, rim);
    }
}

void WritePlayMapParts(ArtFolder& art, Palette& palette) {
    // Rules reckon with its eight metres, and scale it.
    art.AddTemplate({"PlayMapArea"},
                    R"({"components":{"BoxCollider":{"Center":[0,4,0],"Size":[8,8,8],"IsTrigger":true}}})");
    art.AddSettings({"PlayMapRuntimeAsset"}, "PlayMapRuntimeAsset", R"({"AreaInstanceTemplate":"PlayMapArea"})");
    // The same name stands in roomObject as TemplateId, so both have to change together.
    art.AddTemplate({"MultiPlayRoom"}, roomObject);
    art.AddTemplate({"MultiPlayScene"}, scene);
    // The templates named in these settings are added by WriteHits below; a name that is changed
    // there has to be changed in the settings too.
    art.AddSettings({"MultiPlayConstSettings"}, "MultiPlayConstSettings", settings);
    WriteCoin(art, palette);
    WriteHits(art, palette);
    WritePuffs(art);
}

}
