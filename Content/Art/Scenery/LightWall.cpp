/*
 * Builds a box of four light walls that springs up, stays and sinks away. A painted fade becomes a
 * texture, a material refers to it by name, and an animator scales the node Rise, under which the
 * walls hang. Everything is joined as JSON text, so names in one string have to match those in
 * another, and separators are cut off by hand.
 */
#include <fmt/format.h>

#include <cmath>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Movements.h"
#include "Engine/Rendering/Image.h"

namespace Nimb::Content {

namespace {

// A part of the wall is below the ground. There it is dark, or the lower edge would shine through at the upper one.
constexpr float belowGround = 0.15f;

// Brightest at the ground.
Image PaintRisingLight() {
    // Four equal columns are enough, as the light changes with the height alone.
    constexpr int width = 4, height = 64;
    Image image(width, height);
    for (int y = 0; y < height; ++y) {
        const float up = static_cast<float>(y) / (height - 1);
        // The light goes into alpha. Rows 0 to 9 are clear, since 9 / 63 = 0.143 lies below 0.15.
        // Row 10 starts at about 0.98, and the top row ends at 0.
        const float light = up < belowGround ? 0 : std::pow((1 - up) / (1 - belowGround), 1.8f);
        for (int x = 0; x < width; ++x) image.At(x, y) = Color32(Color{1, 1, 1, light});
    }
    return image;
}

std::string Wall(std::string_view name, Vector2 middle, int turn) {
    // The middle lies at 0.5 - 0.15 = 0.35, so a quad one unit high spans -0.15 to 0.85 and the
    // brightest row meets the ground. The y of middle is used as Z. The text ends with a comma,
    // which the caller has to take off after the last wall.
    return fmt::format(R"("{}":{{"position":[{},{},{}],"rotation":[0,{},0],"components":{{{}}}}},)", name, middle.x,
                       0.5f - belowGround, middle.y, turn, DescribeMesh("Quad", "LightWall"));
}

// The light stays up until it is told to go.
std::string Movements() {
    // The last key of a clip lies at its length. The final character of the curve text is dropped,
    // so that it fits between the brackets.
    const auto clip = [](std::string_view name, double length, std::string_view keys) {
        std::string curves = ScaleCurves("Rise", "Transform", "y", keys);
        curves.pop_back();
        return fmt::format(R"({{"name":"{}","length":{},"curves":[{}]}})", name, length, curves);
    };
    // Appear overshoots to 1.15 at 0.25 s and settles at 1 from 0.4 s on. Hide leads on to Gone,
    // whose looping clip holds the height at 0.
    return fmt::format(
        R"({{"machine":{{"layers":[{{"name":"Base","states":[{{"name":"Appear","clip":"In"}},
{{"name":"Hide","clip":"Out","transitions":[{{"to":"Gone"}}]}},{{"name":"Gone","clip":"Away","loops":true}}]}}]}},"clips":[{},{},{}]}})",
        clip("In", 1.6, "[0,0,0,0],[0.25,1.15,0,0],[0.4,1,0,0],[1.6,1,0,0]"),
        clip("Out", 0.35, "[0,1,0,0],[0.35,0,0,0]"), clip("Away", 1, "[0,0,0,0],[1,0,0,0]"));
}

}

void WriteLightWall(ArtFolder& art) {
    art.AddTexture({"RisingLightTexture"}, PaintRisingLight());
    art.AddMaterial({"LightWall"}, "Nimb/ParticleAdditive",
                    R"({"_MainTex":"RisingLightTexture","_Color":"#FFCB5A90"})");
    art.AddSettings({"LightWallMoves"}, "AnimatorController", Movements());
    // The sides lie half a unit from the middle. The scale of 12 on Walls puts them 6 units out.
    std::string walls = Wall("North", {0, 0.5f}, 0) + Wall("South", {0, -0.5f}, 180) + Wall("East", {0.5f, 0}, 90) +
                        Wall("West", {-0.5f, 0}, 270);
    // Takes off the comma after West, which would break the JSON object.
    walls.pop_back();
    art.AddTemplate({"RectBlingEffect"}, fmt::format(R"({{"components":{{"Animator":{{"Controller":"LightWallMoves"}},
"RectLightWallBlingEffect":{{"_animator":".","_lightWall":"Rise/Walls","_blingParticles":["Sparkles"]}}}},"children":{{
"Rise":{{"children":{{"Walls":{{"scale":[12,10,12],"children":{{{}}}}}}}}},
"Sparkles":{{"position":[0,0.5,0],"rotation":[-90,0,0],"components":{{"ParticleSystem":{{"emissionRate":26,"shape":"Box",
"startSpeed":{{"min":2,"max":5}},"startLifetime":{{"min":0.8,"max":1.5}},"startSize":{{"min":0.5,"max":1.3}},
"startColor":"#FFF0B0FF","colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.2,1],[1,0]]}}}},
"ParticleRenderer":{{"materials":["Puffs"]}}}}}}}}}})",
                                                     walls));
}

}
