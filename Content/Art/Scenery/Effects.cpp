/*
 * Describes short-lived effects as JSON templates: bursts of particles for confetti, coins, blocks
 * and visits, and looping movements for a marker, a guide's target and a working shop.
 * DescribeBurst is the common source of the bursts, and callers that need a component of their own
 * splice it into the text it returns. WriteEffects adds the shared puff picture and its material,
 * then calls the writers one by one. Templates, meshes and movements refer to each other by name.
 */
#include <fmt/format.h>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Movements.h"
#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

// Gives one child with its own particle system for each colour, named after the colour, so the
// colours must differ. The count is for each colour, not for the whole burst. The motion is a
// piece of JSON put in as it stands, without commas at its ends.
std::string DescribeBurst(std::span<const std::string_view> colors, int count, std::string_view motion, float height) {
    std::string children;
    for (const std::string_view color : colors) {
        // The turn makes the particles fly up instead of forward. They keep their full colour for
        // 0.8 of their life and then fade.
        children += fmt::format(R"("{0}":{{"position":[0,{3},0],"rotation":[-90,0,0],"components":{{
"ParticleSystem":{{"isLooping":false,"duration":0.2,"simulationSpace":"World","emissionRate":0,"bursts":[{{"time":0,"count":{1}}}],
"startColor":"{0}",{2},"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.8,1],[1,0]]}}}},"ParticleRenderer":{{"materials":["Puffs"]}}}}}},)",
                                color, count, motion, height);
    }
    // Takes off the comma after the last child. At least one colour is needed, since an empty text
    // has no last letter to remove.
    children.pop_back();
    return fmt::format(R"({{"children":{{{}}}}})", children);
}

namespace {

// A ball of vapour or water, brighter in its middle.
Image PaintPuff() {
    Painting painting(64, 2, 0xFFFFFF);
    // The wide soft edge makes a ball rather than a disc. The picture is white, and each particle
    // system brings its own startColor.
    painting.Fill(0xFFFFFF, [](Vector2 place) { return Shapes::Circle(place, {}, 0.7f); }, 1, 0.5f);
    return painting.Picture();
}

// Where a block was, and where blocks appear by themselves. Each is over after its delay.
void WriteBlockEffects(ArtFolder& art) {
    constexpr std::string_view dust[] = {"#FFFDF7E0", "#D9C7A8E0"};
    constexpr std::string_view stars[] = {"#FFE9A8FF", "#BFE4FFFF"};
    const auto add = [&art](const char* name, std::span<const std::string_view> colors, std::string_view motion) {
        const std::string burst = DescribeBurst(colors, 7, motion, 0);
        // Leaves out the opening brace of the burst, so that its children follow the added
        // component in one object. The delay of 1 is longer than the longest life, 0.5, so no
        // particle is cut off.
        art.AddTemplate({name}, R"({"components":{"DelayAfterEnableTriggerBehaviour":{"Delay":1}},)" + burst.substr(1));
    };
    add("RemoveBlockVfx", dust, R"("startSpeed":{"min":2,"max":5},"startLifetime":{"min":0.25,"max":0.4},
"startSize":{"min":0.9,"max":1.7},"shapeAngle":80)");
    add("AutoAddBlockVfx", stars, R"("startSpeed":{"min":4,"max":7},"startLifetime":{"min":0.3,"max":0.5},
"startSize":{"min":0.3,"max":0.6},"shapeAngle":70)");
}

// What players leave in each other's villages. The next effect waits for a part of it.
void WriteVisitEffects(ArtFolder& art) {
    constexpr std::string_view footprints[] = {"#9BE07AFF", "#FFF0B0FF"};
    constexpr std::string_view likes[] = {"#FF8A9AFF", "#FFD0D6FF"};
    const auto add = [&art](const char* name, std::span<const std::string_view> colors) {
        const std::string burst =
            DescribeBurst(colors, 12, R"("startSpeed":{"min":6,"max":11},"startLifetime":{"min":0.7,"max":1.2},
"startSize":{"min":0.6,"max":1.1},"shapeAngle":45,"gravity":0.8)");
        // Joined in the same way as the block effects. The wait of 0.6 is shorter than the
        // particles' life of up to 1.2, so effects in a row overlap.
        art.AddTemplate({name},
                        R"({"components":{"EffectNextWaitDelayValueBehaviour":{"Delay":0.6}},)" + burst.substr(1));
    };
    add("FootprintCompleteWorldEffect", footprints);
    add("TourFootprintCompleteWorldEffect", footprints);
    add("TourBlueprintSegmentLikeWorldEffect", likes);
    art.AddSettings({"GlobalEffectAssetCatalog"}, "GlobalEffectAssetCatalog",
                    R"({"FootprintCompleteWorldEffect":"FootprintCompleteWorldEffect",
"BlueprintSegmentLikeUIEffect":"BlueprintSegmentLikeUIEffect",
"TourFootprintCompleteWorldEffect":"TourFootprintCompleteWorldEffect",
"TourBlueprintSegmentLikeWorldEffect":"TourBlueprintSegmentLikeWorldEffect"})");
}

void Pin(Model& model) {
    // The cone has radius 0 at the bottom, so the pin's tip is at the origin and touches whatever
    // the model is placed on.
    model.Cone({}, 0, 2.4f, 5.2f, 10, Inks::Red).Ball({0, 6.2f, 0}, {2.6f, 2.4f, 2.6f}, Inks::Red, 1, 0);
    // Both white balls lie inside the red head except for their long axis, which is 2.7 against
    // 2.6. Only small round spots show, one on each of four sides.
    model.Ball({0, 6.4f, 0}, {1.1f, 1.1f, 2.7f}, Inks::White, 1, 0)
        .Ball({0, 6.4f, 0}, {2.7f, 1.1f, 1.1f}, Inks::White, 1, 0);
}

void Ring(Model& model) {
    constexpr int sides = 24;
    for (int i = 0; i < sides; ++i) {
        const auto at = [&](int index, float radius) {
            // A step is 15 degrees, and index 24 comes back to index 0, which closes the ring. The
            // height of 0.15 keeps it clear of the ground.
            return Quaternion::Euler(0, static_cast<float>(index) * 360 / sides, 0) * Vector3{radius, 0.15f, 0};
        };
        model.Face({at(i, 4.2f), at(i + 1, 4.2f), at(i + 1, 5), at(i, 5)}, Inks::White, {0, -5, 0});
    }
}

// Hops above a ring that spreads on the ground.
void WriteSitePing(ArtFolder& art, Palette& palette) {
    for (const auto& [name, build] : {std::pair{"SitePingPin", &Pin}, {"SitePingRing", &Ring}}) {
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    }
    // The pin rises 3.5 in half a second from a slope of 14, which is the curve of a thrown ball,
    // and lands with -14 to bounce again. The ring does not return: it grows from 0.4 to 1.5 and
    // starts anew with each hop.
    AddLoop(art, "SitePingMoves", 1,
            Curve("Pin", "Transform", "LocalPosition.y", "[0,1,14,14],[0.5,4.5,0,0],[1,1,-14,-14]") +
                ScaleCurves("Ring", "Transform", "xz", "[0,0.4,2,2],[1,1.5,0.2,0.2]"));
    art.AddTemplate({"SitePing"}, fmt::format(R"({{"components":{{"Animator":{{"Controller":"SitePingMoves"}}}},
"children":{{"Pin":{{"components":{{{}}}}},"Ring":{{"components":{{{}}}}}}}}})",
                                              DescribeMesh("SitePingPin", "NimbPaletteShared"),
                                              DescribeMesh("SitePingRing", "NimbPaletteShared")));
}

// Around whatever an arrow leads walkers to.
void WriteGuideTarget(ArtFolder& art) {
    // Uses the ring of the site ping at a smaller scale, from a radius of 0.75 to 3, so a change
    // to that mesh shows here too.
    AddLoop(art, "GuideTargetMoves", 1.4, ScaleCurves("Ring", "Transform", "xz", "[0,0.15,0.6,0.6],[1.4,0.6,0.1,0.1]"));
    art.AddTemplate({"GuideTargetEffect"},
                    fmt::format(R"({{"components":{{"Animator":{{"Controller":"GuideTargetMoves"}}}},
"children":{{"Ring":{{"components":{{{}}}}},"Sparkles":{{"rotation":[-90,0,0],"components":{{
"ParticleSystem":{{"emissionRate":14,"shape":"Cone","shapeRadius":1.8,"shapeAngle":0,"startSpeed":{{"min":1.5,"max":3}},
"startLifetime":{{"min":1,"max":1.8}},"startSize":{{"min":0.25,"max":0.6}},"startColor":"#FFD45EFF",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.2,1],[1,0]]}}}},"ParticleRenderer":{{"materials":["Puffs"]}}}}}}}}}})",
                                DescribeMesh("SitePingRing", "NimbPaletteShared")));
}

// A shop at work takes over its size.
void WriteShopPulse(ArtFolder& art) {
    // Grows by 3.5 percent in height while it narrows a little, as if breathing. First and last
    // keys are equal with slopes of 0, so the loop has no jerk.
    AddLoop(art, "ShopPulse", 2.4,
            ScaleCurves("", "Transform", "y", "[0,1,0,0],[1.2,1.035,0,0],[2.4,1,0,0]") +
                ScaleCurves("", "Transform", "xz", "[0,1,0,0],[1.2,0.992,0,0],[2.4,1,0,0]"));
    art.AddTemplate({"ShopPulse"}, R"({"components":{"Animator":{"Controller":"ShopPulse"},
"SyncWorldSceneObjectBehaviour":{},"ShopProductActivationEffectBehaviour":{"_syncer":"."}}})");
}

}

void WriteEffects(ArtFolder& art, Palette& palette) {
    art.AddTexture({"PuffTexture"}, PaintPuff());
    art.AddMaterial({"Puffs"}, "Nimb/Particle", R"({"_MainTex":"PuffTexture"})");
    constexpr std::string_view confetti[] = {"#F2A23AFF", "#3FA7F0FF", "#4CAF6AFF", "#E8625AFF"};
    constexpr std::string_view coins[] = {"#F4C95AFF", "#FFE9A8FF"};
    // Four colours of 22 make 88 pieces.
    art.AddTemplate(
        {"ConfettiEffect"},
        DescribeBurst(confetti, 22, R"("startSpeed":{"min":9,"max":20},"startLifetime":{"min":1.2,"max":2.2},
"startSize":{"min":0.5,"max":1},"shapeAngle":38,"gravity":1.2)"));
    art.AddTemplate({"CoinsEffect"},
                    DescribeBurst(coins, 10, R"("startSpeed":{"min":7,"max":12},"startLifetime":{"min":0.8,"max":1.2},
"startSize":{"min":0.8,"max":1.2},"shapeAngle":20,"gravity":1.6)"));
    WriteShopPulse(art);
    // Names the templates by what sets them off. ShopPulse is from the call just above, and
    // buildings share the confetti.
    art.AddSettings({"WorldEffectRepo"}, "WorldEffectRepo",
                    R"({"ShopProductActivationEffect":"ShopPulse","BuildingActivationEffect":"ConfettiEffect"})");
    WriteSitePing(art, palette);
    WriteGuideTarget(art);
    WriteVisitEffects(art);
    WriteBlockEffects(art);
    WriteLightWall(art);
}

}
