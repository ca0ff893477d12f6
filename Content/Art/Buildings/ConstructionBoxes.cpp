/*
 * Writes the templates of building sites as JSON text, and the catalog that names them. Small
 * helpers give one child entry each, Site, Bows and Confetti string these together, and AddBox
 * wraps them into a template whose parts can be resized. The pieces end with a comma so that they
 * can simply be added up; whoever closes the list removes the last one. Object paths, labels and
 * names of meshes and clips must agree with those in ConstructionModels.cpp and
 * ConstructionMoves.cpp.
 */
#include <fmt/format.h>

#include "Content/Art/Buildings/Buildings.h"
#include "Content/Art/Buildings/Construction.h"

namespace Nimb::Content {

namespace {

// Gives way to the view of whoever walks through it.
std::string Part(std::string_view path, std::string_view mesh, std::string_view place = "") {
    // The place goes right before the components, so it must be empty or end with its own comma,
    // as in "position":[0,3,0], and the entry itself ends with one as well.
    return fmt::format(R"("{}":{{{}"components":{{{}}}}},)", path, place,
                       DescribeMesh(mesh, "NimbPaletteBuildingFade"));
}

std::string Anchored(std::string_view path, std::string_view anchor, std::string_view delta,
                     std::string_view place = "") {
    // The delta is the bare text of three numbers, such as 0,0,0.6, and gets its brackets here.
    return fmt::format(R"("{}":{{{}"components":{{"ResizableAnchoredObject":{{"_anchor":"{}","_delta":[{}]}}}}}},)",
                       path, place, anchor, delta);
}

// A scaffold all around, stores on the ground within, and a crane in the corner behind the building.
std::string Site() {
    // The paths in _element and _elements are those of the Part entries below them, so rename both
    // together. The arm sits at CraneHeight, on top of the mast. The rope is one long and scaled
    // by 5, so it ends at -5, where the load hangs. The load is a neighbour of the rope and not
    // its child, or it would be stretched too.
    return R"("Fence":{"components":{"ResizableFenceObject":{"_element":"Fence/Side"}}},
"Stores":{"components":{"ResizableRepeatedObject":{"_elements":["Stores/Bricks","Stores/Sand"]}}},)" +
           Part("Fence/Side", "ConstructionFence") + Part("Stores/Bricks", "ConstructionBricks") +
           Part("Stores/Sand", "ConstructionSand") +
           Anchored("Crane", "BackwardLeft", "2.6,0,2.6", R"("rotation":[0,180,0],)") +
           Part("Crane/Mast", "ConstructionMast") +
           Part("Crane/Arm", "ConstructionArm", fmt::format(R"("position":[0,{},0],)", CraneHeight)) +
           Part("Crane/Arm/Rope", "ConstructionRope", R"("position":[-9.6,0,0],"scale":[1,5,1],)") +
           Part("Crane/Arm/Load", "ConstructionLoad", R"("position":[-9.6,-5,0],)");
}

// In front of the scaffold on each side.
std::string Bows() {
    std::string bows;
    const std::tuple<const char*, const char*, const char*, int> sides[] = {{"Front", "Forward", "0,0,0.6", 0},
                                                                            {"Right", "Right", "0.6,0,0", 90},
                                                                            {"Back", "Backward", "0,0,-0.6", 180},
                                                                            {"Left", "Left", "-0.6,0,0", 270}};
    // Each bow moves 0.6 outwards and turns to look the same way: Right goes along X and turns by
    // 90 degrees.
    for (const auto& [name, anchor, delta, angle] : sides) {
        const std::string path = fmt::format("Bows/{}", name);
        // The anchored object keeps its own scale, and the Bow below it starts at zero. The curves
        // of the story scale only that child, until then it can't be seen.
        bows += Anchored(path, anchor, delta, fmt::format(R"("position":[0,5.4,0],"rotation":[0,{},0],)", angle)) +
                Part(path + "/Bow", "ConstructionBow", R"("scale":[0,0,0],)");
    }
    return bows;
}

// Rises from the whole ground of the building.
std::string Confetti() {
    // The parent starts inactive and holds the papers back; the story switches it on shortly after
    // its Activate label.
    std::string confetti = R"("Confetti":{"active":false},)";
    constexpr std::string_view colors[] = {"#F2A23AFF", "#3FA7F0FF", "#4CAF6AFF", "#E8625AFF", "#FFE29AFF"};
    // The reference matters: the index in the name is the distance of the element from the start
    // of the array, which gives Paper0 to Paper4. A copy would have an address of its own. Each
    // colour bursts once with 30 papers, 150 in all.
    for (const std::string_view& color : colors) {
        confetti += fmt::format(
            R"("Confetti/Paper{}":{{"position":[0,3,0],"rotation":[-90,0,0],"components":{{"ParticleRenderer":{{}},
"ParticleSystem":{{"simulationSpace":"World","isLooping":false,"duration":0.3,"emissionRate":0,"bursts":[{{"time":0,"count":30}}],"shape":"Cone",
"shapeRadius":7,"shapeAngle":35,"startSpeed":{{"min":9,"max":22}},"startLifetime":{{"min":1.6,"max":2.8}},
"startSize":{{"min":0.5,"max":0.95}},"startScale":[1,0.55],"startRotation":{{"min":0,"max":360}},"gravity":1.1,"startColor":"{}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.75,1],[1,0]]}}}}}}}},)",
            &color - colors, color);
    }
    return confetti;
}

void AddBox(ArtFolder& art, const char* name, std::string_view components, std::string_view moreResized,
            std::string parts) {
    // Removes the comma after the last entry, which JSON does not allow before a closing brace.
    // The parts must not be empty, as pop_back needs a character to take.
    parts.pop_back();
    // The text in moreResized continues the list after the crane, so it is empty or starts with a
    // comma.
    art.AddTemplate({name}, fmt::format(R"({{"components":{{{},"ResizableSegment":{{"_resizableComponents":[
"Fence:ResizableFenceObject","Stores:ResizableRepeatedObject","Crane:ResizableAnchoredObject"{}]}}}},"children":{{{}}}}})",
                                        components, moreResized, parts));
}

void AddRestoreCenterBox(ArtFolder& art) {
    // Used for both directors below. As a constexpr it can be checked by fmt against its arguments
    // at compile time, and its braces are doubled because it goes through format.
    constexpr const char* director =
        R"("{}":{{"components":{{"Director":{{"Timeline":"{}","AtEnd":"{}","Bindings":[{{"track":"Site","target":"Robot"}}]}}}}}},)";
    // Landing plays once and work loops. Both bind their track to Robot, so the path Body in their
    // curves means Robot/Body.
    std::string parts = fmt::format(director, "Start", "CleanRobotLanding", "Stop") +
                        fmt::format(director, "Progress", "CleanRobotWork", "Loop") + R"("Robot":{},)" +
                        Part("Robot/Body", "CleanRobot");
    parts.pop_back();
    // This text is joined and not formatted, so its braces are single.
    art.AddTemplate({"EarthRestoreCenterConstructionBox"},
                    R"({"components":{"EarthRestoreCenterConstructionBoxBehaviour":{
"_levelUpStartTimeline":"Start:Director","_levelUpProgressTimeline":"Progress:Director","_robotTrans":"Robot:Transform"}},
"children":{)" + parts + "}}");
}

}

void WriteConstructionBoxes(ArtFolder& art, Palette& palette) {
    WriteConstructionModels(art, palette);
    WriteConstructionMoves(art);
    // This site has no story. Its Animator plays ConstructionWork, whose only parameter is the
    // Paused named here.
    AddBox(
        art, "SimpleConstructionBox",
        R"("Animator":{"Controller":"ConstructionWork"},"ConstructionBoxSimple":{"_animator":".","_hideAnimationParam":"Paused"})",
        "", Site());
    // The track is bound to the root, so the curves of ConstructionStory find Fence, Crane and
    // Bows by their paths from there. The three markers and the signal CompleteClipEnd repeat
    // names that WriteConstructionMoves puts on that timeline.
    AddBox(art, "ConstructionBox",
           R"("Director":{"Timeline":"ConstructionStory","AtEnd":"Hold","Bindings":[{"track":"Site","target":"."}]},
"CutsceneReceiver":{},"SignalReceiver":{"Reactions":[{"signal":"CompleteClipEnd","reaction":{"calls":[
{"target":".:ConstructionBoxAnimator","operation":"OnCompleteClipEnd"}]}}]},
"ConstructionBoxAnimator":{"_startMarker":{"type":"LabelMarkerAsset","name":"Start"},
"_completeMarker":{"type":"LabelMarkerAsset","name":"Complete"},"_activateMarker":{"type":"LabelMarkerAsset","name":"Activate"}})",
           R"(,"Bows/Front:ResizableAnchoredObject","Bows/Right:ResizableAnchoredObject",
"Bows/Back:ResizableAnchoredObject","Bows/Left:ResizableAnchoredObject")",
           Site() + R"("Bows":{},)" + Bows() + Confetti());
    AddRestoreCenterBox(art);
    // Two of the four entries share the template of the restore center.
    art.AddSettings(
        {"ConstructionBoxCatalog"}, "ConstructionBoxCatalog",
        R"({"ConstructionBoxTemplate":"ConstructionBox","SimpleConstructionBoxTemplate":"SimpleConstructionBox",
"EarthRestoreCenterConstructionBoxTemplate":"EarthRestoreCenterConstructionBox",
"EarthRestoreCenterConstructionBoxStructureChangeTemplate":"EarthRestoreCenterConstructionBox"})");
}

}
