/*
 * Writes the animated scenes of sites: cleaning, collecting, unlocking and the departure of the
 * ship. A scene has two halves: a timeline that moves children by their path and sends signals at
 * set seconds, and a template that holds those children and the component that answers. Reel joins
 * them, through the timeline's name and through signal names that double as the operations to
 * call. Paths, signal names and film names therefore have to agree between both halves. Reel,
 * Particles and Focus return JSON entries that end in a comma, and callers cut it from the last
 * one.
 */
#include <fmt/format.h>

#include "Content/Art/Land/Land.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

namespace {

// From this second on.
std::string Signal(double time, std::string_view name) {
    return SignalMarker(time, "SignalAsset", fmt::format(R"("name":"{}")", name));
}

// Waits until it is shown, and comes once then.
std::string Particles(std::string_view name, std::string_view color, int count, std::string_view motion,
                      std::string_view more = "") {
    // The motion is a run of JSON fields without a comma at its end, because one follows it here.
    // What is passed as more lands behind the closing brace of the particle system, so it adds
    // further components and has to begin with a comma. The emission rate is 0, so all particles
    // come from the one burst.
    return fmt::format(
        R"("{}":{{"active":false,"position":[0,0.6,0],"components":{{"ParticleRenderer":{{"materials":["Puffs"]}},
"ParticleSystem":{{"isLooping":false,"duration":0.2,"emissionRate":0,"bursts":[{{"time":0,"count":{}}}],"startColor":"{}",{},
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.15,1],[0.6,0.8],[1,0]]}}}}{}}}}},)",
        name, count, color, motion, more);
}
// Particles that use this are also listed among the resizable components of their template, as
// Dust and Sparks are in ResourceSiteLongTake.
constexpr std::string_view allOverTheSite = R"(,"ResizableBoxShapedParticle":{"_delta":2})";

std::string Dust(int count) {
    return Particles("Dust", "#EFE6CFFF", count, R"("shape":"Box","startSpeed":{"min":0,"max":0},"gravity":-0.12,
"startLifetime":{"min":0.6,"max":1.1},"startSize":{"min":2.5,"max":5},"sizeOverLifetime":[[0,0.4,2,2],[1,1.3,0,0]])",
                     allOverTheSite);
}

// A director with its timeline. What it signals is said to the film.
std::string Reel(std::string_view name, std::string_view film, std::initializer_list<std::string_view> handlers) {
    // Each handler is both the signal to wait for and the operation to call on the film's
    // component. Reel("Clean", "ResourceSiteLongTake", {update}) makes a child Clean that plays
    // SiteCleanFilm and calls HandleResourcePropUpdate when a signal of that name comes.
    std::string reactions;
    for (const std::string_view handler : handlers) {
        reactions += fmt::format(R"({}{{"signal":"{}","reaction":{{"calls":[{{"target":".:{}","operation":"{}"}}]}}}})",
                                 reactions.empty() ? "" : ",", handler, film, handler);
    }
    return fmt::format(
        R"("{0}":{{"components":{{"Director":{{"Timeline":"Site{0}Film","Bindings":[{{"track":"Site","target":"."}}]}},
"CutsceneReceiver":{{}},"SignalReceiver":{{"Reactions":[{1}]}}}}}},)",
        name, reactions);
}

// Timelines and reels both take the names from here, so that a signal and its reaction cannot
// drift apart.
constexpr std::string_view update = "HandleResourcePropUpdate", gain = "HandlePlayGainFlowAsync";
// Gives the number of hop tracks and, less one, the last index in the template, 11. It cannot grow
// without a longer clip in Hops: a thirteenth part would land at 0.72 + 0.22 = 0.94, after the
// clip's 0.9 seconds.
constexpr int mostParts = 12;

// What stood on the site hops, one after the other.
std::string Hops() {
    std::string tracks;
    for (int part = 0; part < mostParts; ++part) {
        // Each part starts 0.06 seconds after the one before, is highest 0.1 later and lands 0.22
        // after its start. Part 11 leaves at 0.66 and lands at 0.88, just before the clip ends.
        const double start = 0.06 * part;
        // The ground beneath comes first, and stays.
        const double height = part == 0 ? 0 : 1.8;
        std::string hop = Move("", "LocalPosition.y",
                               fmt::format("[0,0,0,0],[{0},0,0,0],[{1},{2},0,0],[{3},0,0,0],[0.9,0,0,0]", start,
                                           start + 0.1, height, start + 0.22));
        // The curve comes with a comma for stringing several together, but here it is the only
        // entry of its list.
        hop.pop_back();
        tracks += fmt::format(R"({{"type":"AnimationTrack","name":"Part{0}","clips":[{{"start":0,"duration":0.9,
"asset":{{"type":"AnimationClipAsset","clip":{{"name":"Hop","length":0.9,"curves":[{1}]}}}}}}]}},)",
                              part, hop);
    }
    return tracks;
}

void WriteSiteReels(ArtFolder& art) {
    // The signal waits until 0.5, when the body has finished its squash and stretch and is back at
    // its full size.
    AddTimeline(art, "SiteCollectFilm", "Site", 1.5,
                Show("Dust", 0.1) + Scale("Body", "[0,1,0,0],[0.12,0.94,0,0],[0.3,1.06,0,0],[0.5,1,0,0]"),
                Signal(0.5, gain));
    // The body keeps its size until 0.6 while the parts hop, swells until 0.68 and has shrunk to
    // nothing at 0.9. The dust comes at 0.55 and lives at least 0.6 seconds, so it still hangs
    // over the site when the two signals come at 0.7 and 0.75.
    AddTimeline(art, "SiteCollectCompleteFilm", "Site", 1.5,
                Show("Dust", 0.55) + Scale("Body", "[0,1,0,0],[0.6,1,0,0],[0.68,1.08,0,0],[0.9,0,0,0]"),
                Signal(0.7, update) + Signal(0.75, gain), Hops());
    AddTimeline(art, "SiteCleanFilm", "Site", 2.5, Show("Dust", 0.05) + Show("Sparks", 0.7) + Show("Leaves", 0.65),
                Signal(0.7, update));
}

void WriteSiteFilm(ArtFolder& art) {
    WriteSiteReels(art);
    art.AddMaterial({"SitePropCollected"}, "Nimb/NimbPalette", R"({"_MainTex":"Palette","_Color":"#FFF6D8FF"})");
    // The three reels share the children below, so one template serves all three films. Dust
    // appears in each of them, sparks and leaves only in the cleaning.
    std::string parts =
        Reel("Clean", "ResourceSiteLongTake", {update}) + Reel("Collect", "ResourceSiteLongTake", {gain}) +
        Reel("CollectComplete", "ResourceSiteLongTake", {update, gain}) +
        R"("Body":{},"Body/Props":{"components":{"ResizableAnchoredObject":{"_anchor":"BackwardLeft"}}},
"Look":{"components":{"MeshRenderer":{"materials":["SitePropCollected"]}}},)" +
        Dust(22) +
        Particles("Sparks", "#FFF0A8FF", 26, R"("shape":"Box","startSpeed":{"min":0,"max":0},"gravity":-0.5,
"startLifetime":{"min":0.9,"max":1.7},"startSize":{"min":0.4,"max":1.1})",
                  allOverTheSite) +
        Particles("Leaves", "#8FD468FF", 18,
                  R"("shape":"Sphere","shapeRadius":3,"startSpeed":{"min":7,"max":14},"gravity":1,
"startLifetime":{"min":0.8,"max":1.4},"startSize":{"min":0.5,"max":1})");
    parts.pop_back();
    art.AddTemplate({"ResourceSiteLongTake"},
                    fmt::format(R"({{"components":{{"ResourceSiteLongTake":{{"ResourcePropRoot":"Body/Props",
"ResourcePropEffectRenderer":"Look","PropEffectStartIndex":0,"PropEffectEndIndex":{},"_cleanTimeline":"Clean",
"_collectTimeline":"Collect","_collectCompleteTimeline":"CollectComplete","_resizableComponents":[
"Body/Props:ResizableAnchoredObject","Dust:ResizableBoxShapedParticle","Sparks:ResizableBoxShapedParticle"]}}}},
"children":{{{}}}}})",
                                mostParts - 1, parts));
}

// The ship stands up, hums, and flies home.
void WriteShipFilm(ArtFolder& art, Palette& palette) {
    Model ship(palette);
    SpaceShip(ship);
    art.AddMesh({"SpaceShip"}, ship);
    // The ship lies tilted by 28 degrees until 0.5, swings past upright to -6, stands straight at
    // 1.2 and then lifts off. The pause at 2.4 falls on the key with height 1.6, so the ship waits
    // in the air, after the second signal at 2. From there it climbs to 90 at 4.6, and its turn
    // ends at 500 degrees.
    AddTimeline(art, "SiteShipFilm", "Site", 4.6,
                Move("Turned/Ship", "LocalEulerAngles.z", "[0,28,0,0],[0.5,28,0,0],[0.9,-6,0,0],[1.2,0,0,0]") +
                    Move("Turned/Ship", "LocalPosition.y",
                         "[0,0,0,0],[1.2,0,0,0],[1.5,1,0,0],[1.8,0.6,0,0],[2.4,1.6,0,0],[3,2,4,4],[4.6,90,90,0]") +
                    Move("Turned/Ship", "LocalEulerAngles.y", "[0,25,0,0],[1.5,25,0,0],[4.6,500,0,0]") +
                    Show("Dust", 0.4) + Show("Sparks", 1.2),
                Signal(1.3, "HandleOnChangeRestrictCoreProp") + Signal(2, "HandleOnPlayDialogue") +
                    R"({"type":"PauseMarker","time":2.4},)");
    std::string parts =
        Reel("Ship", "RestrictAreaLongTake", {"HandleOnChangeRestrictCoreProp", "HandleOnPlayDialogue"}) +
        fmt::format(R"("Turned":{{}},"Turned/Ship":{{"scale":[1.5,1.5,1.5],"components":{{{}}}}},)",
                    DescribeMesh("SpaceShip", "NimbPaletteShared")) +
        Particles("Dust", "#EFE6CFFF", 26, R"("shape":"Sphere","shapeRadius":8,"startSpeed":{"min":1,"max":3},
"startLifetime":{"min":0.6,"max":1.2},"startSize":{"min":3,"max":6})") +
        Particles("Sparks", "#FFF0A8FF", 40,
                  R"("shape":"Sphere","shapeRadius":4,"startSpeed":{"min":5,"max":12},"gravity":0.6,
"startLifetime":{"min":0.9,"max":1.7},"startSize":{"min":0.5,"max":1.2})");
    parts.pop_back();
    art.AddTemplate({"RestrictAreaLongTake"},
                    fmt::format(R"({{"components":{{"RestrictAreaLongTake":{{"_timeline":"Ship",
"_siteRoot":"Turned"}}}},"children":{{{}}}}})",
                                parts));
}

// Rings spread around what was found.
std::string Focus(std::string_view name, float size) {
    // State 0 shows Big and hides Small, state 1 does the reverse, so one of the two is visible in
    // either state. The comparisons are formatted as true and false, which is valid JSON as it
    // stands.
    return fmt::format(R"("{0}":{{"scale":[{1},{1},{1}],"components":{{"Animator":{{"Controller":"FocusMoves"}}}}}},
"{0}/Near":{{"components":{{{2}}}}},"{0}/Far":{{"components":{{{2}}}}},
"{0}/State":{{"components":{{"SimpleFSMSetActive":{{"_target":"{0}","StateDefs":[{{"Active":{3}}},{{"Active":{4}}}]}}}}}},)",
                       name, size, DescribeMesh("SitePingRing", "NimbPaletteShared"), name == "Big", name != "Big");
}

void WriteUnlockFilm(ArtFolder& art) {
    AddTimeline(art, "SiteUnlockFilm", "Site", 3, Show("Sparks", 0.9),
                Signal(0.2, "HandleUpdateSiteCloud") + Signal(1, "HandleUpdateSiteGroup") +
                    Signal(1.6, "HandlePlayDiscoverRestrictArea") +
                    Signal(2.6, "HandlePlayDiscoverRestrictAreaDialogue"));
    // These four names repeat those in the timeline above. Reel makes one reaction for each name
    // in this list, so a signal added only to the timeline would call nothing.
    std::string parts =
        Reel("Unlock", "SiteGroupUnlockLongTake",
             {"HandleUpdateSiteCloud", "HandleUpdateSiteGroup", "HandlePlayDiscoverRestrictArea",
              "HandlePlayDiscoverRestrictAreaDialogue"}) +
        Particles("Sparks", "#FFF0A8FF", 90, R"("shape":"Box","shapeScale":[90,1,90],"startSpeed":{"min":0,"max":0},
"gravity":-0.5,"startLifetime":{"min":0.9,"max":1.9},"startSize":{"min":0.8,"max":2})");
    parts.pop_back();
    art.AddTemplate(
        {"SiteGroupUnlockLongTake"},
        fmt::format(R"({{"components":{{"SiteGroupUnlockLongTake":{{"_timeline":"Unlock"}}}},"children":{{{}}}}})",
                    parts));

    // Two rings half a loop apart. Near grows from 0.3 to 1.6 in 1.2 seconds. Far starts at 1,
    // reaches 1.6 at 0.6, drops to 0.3 within 0.01 seconds and is back at 1 in the end, so it
    // passes from one loop into the next without a jump.
    AddLoop(
        art, "FocusMoves", 1.2,
        ScaleCurves("Near", "Transform", "xz", "[0,0.3,2,2],[1.2,1.6,0.4,0.4]") +
            ScaleCurves("Far", "Transform", "xz", "[0,1,1.2,1.2],[0.6,1.6,0.4,0.4],[0.61,0.3,2,2],[1.2,1,1.2,1.2]"));
    std::string rings = Focus("Big", 3.4f) + Focus("Small", 2.2f);
    rings.pop_back();
    art.AddTemplate(
        {"VfxRestrictFocusing"},
        fmt::format(R"({{"components":{{"SimpleFSMController":{{"_fsmListToControl":["Big/State","Small/State"],
"_transitions":[{{"State":0}},{{"State":1}}]}},"DiscoverRestrictAreaVfxPlayer":{{"_fsmController":"."}}}},"children":{{{}}}}})",
                    rings));
}

}

void WriteSiteFilms(ArtFolder& art, Palette& palette) {
    WriteSiteFilm(art);
    WriteUnlockFilm(art);
    WriteShipFilm(art, palette);
    // The keys Small and Big both lead to the one template that WriteShipFilm makes.
    art.AddSettings({"SiteCleanCatalog"}, "SiteCleanCatalog",
                    R"({"ResourceSiteBubble":"ResourceSiteBubble","ResourceSiteLongTake":"ResourceSiteLongTake",
"RestrictAreaLongTake":{"keyData":["Small","Big"],"valueData":["RestrictAreaLongTake","RestrictAreaLongTake"]}})");
}

}
