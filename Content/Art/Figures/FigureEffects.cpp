/*
 * Writes the particle effects that go with movements, in layers that find each other by name. A
 * texture is used by a material, the material by a particle template, and an event names the
 * template and the place on the skeleton where it appears. Movements ask for the event, not for
 * the template.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Painting.h"

// What some movements bring along.
namespace Nimb::Content {

namespace {

Image PaintHeart() {
    // White, because the particles bring their colour with startColor.
    Painting painting(64, 2, 0xFFFFFF);
    painting.Fill(0xFFFFFF, [](Vector2 place) {
        // Taking x without its sign mirrors the shape, so one half describes the heart. The 0.12
        // moves it to the middle: it reaches from -0.86 to 0.78.
        const Vector2 half{std::abs(place.x), place.y + 0.12f};
        // A square on its tip, with corners 0.74 from its middle. 1.42 is about the root of 2 and
        // turns the sum into a distance.
        const float point = (half.x + std::abs(half.y) - 0.74f) / 1.42f;
        // The circle sits on the middle of the square's upper edge and is about as wide as that
        // edge is long. The smaller distance joins both shapes.
        return std::min(point, Shapes::Circle(half, {0.37f, 0.37f}, 0.53f));
    });
    return painting.Picture();
}

// They rise one after the other, and get smaller.
std::string DescribeHearts() {
    return R"({"rotation":[-90,0,0],"components":{"ParticleSystem":{"isLooping":false,"duration":0.5,
"simulationSpace":"World","emissionRate":6,"shape":"Cone","shapeRadius":0.3,"shapeAngle":20,
"startSpeed":{"min":1.4,"max":2.4},"startLifetime":{"min":0.9,"max":1.4},"startSize":{"min":0.4,"max":0.75},
"startColor":"#F2607AFF","colorOverLifetime":{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.1,1],[0.7,1],[1,0]]}},
"ParticleRenderer":{"materials":["Hearts"]}}})";
}

// The place is one of the skeleton's.
void AddEvent(ArtFolder& art, const Shelf& shelf, const char* effect, const char* place, int index = 0) {
    art.AddSettings(shelf, "PipoVfxEvent",
                    fmt::format(R"({{"DataList":[{{"_template":"{}","SpawnPosition":"{}","VfxIndex":{},
"DetachVfxOnDestroy":true}}]}})",
                                effect, place, index));
}

}

void WriteFigureEffects(ArtFolder& art, const std::string& bundle) {
    constexpr std::string_view confetti[] = {"#F2A23AFF", "#3FA7F0FF", "#4CAF6AFF", "#E8625AFF"},
                               dust[] = {"#FFFDF7C0", "#D9C7A8C0"};
    art.AddTexture({"HeartTexture", bundle}, PaintHeart());
    art.AddMaterial({"Hearts", bundle}, "Nimb/Particle", R"({"_MainTex":"HeartTexture"})");
    art.AddTemplate({"PipoHearts", bundle}, DescribeHearts());
    art.AddTemplate({"PipoConfetti", bundle},
                    DescribeBurst(confetti, 4, R"("startSpeed":{"min":3,"max":7},"startLifetime":{"min":0.7,"max":1.2},
"startSize":{"min":0.24,"max":0.44},"shapeAngle":50,"gravity":1)",
                                  0));
    art.AddTemplate({"PipoDust", bundle},
                    DescribeBurst(dust, 6, R"("startSpeed":{"min":1.5,"max":3},"startLifetime":{"min":0.25,"max":0.45},
"startSize":{"min":0.5,"max":1},"shapeAngle":85)",
                                  0.2f));
    // The clips "Cheer" and "AirKiss01" call the first two by these names, so rename them in both
    // places.
    AddEvent(art, {"PipoVfx_Cheer", bundle}, "PipoConfetti", "VfxRoot", 1);
    AddEvent(art, {"PipoVfx_Kiss", bundle}, "PipoHearts", "Mouth");
    AddEvent(art, {"PipoVfx_Land", bundle}, "PipoDust", "VfxRoot");
}

}
