/*
 * Writes two effect templates as JSON: a fountain that plays one of three films, and a swarm of
 * particles for day and night. The parts are tied together by name only: a film names its
 * timeline, a timeline names the children that it switches, and the effect component names the
 * films. A name changed in one place must be changed in the others.
 */
#include <fmt/format.h>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Movements.h"

// What lives in villages by itself: the water of the fountain, and what the wind carries.
namespace Nimb::Content {

namespace {

// Members stand right before "components", so they must end in a comma, while fields fill the
// whole particle system and must not. Braces within either are safe from fmt, as they are
// arguments and not the format.
std::string Particles(std::string_view members, std::string_view fields) {
    return fmt::format(R"({{{}"components":{{"ParticleRenderer":{{"materials":["Puffs"]}},"ParticleSystem":{{{}}}}}}})",
                       members, fields);
}

// Each of its films says of every part whether it is there.
std::string Parts(bool hasCoins, bool hasBurst) {
    // The d turns a bool into 1 or 0, so true gives the key [0,1,0,0]. Both parts are set every
    // time, or coins from one film could stay on in the next.
    return Curve("Coins", "", "Active", fmt::format("[0,{0:d},0,0]", hasCoins)) +
           Curve("Burst", "", "Active", fmt::format("[0,{0:d},0,0]", hasBurst));
}

// Idle becomes the child "Idle" that plays "FountainIdle", which WriteFountain must have added.
// The comma at the end needs another child after it.
std::string Film(std::string_view name, std::string_view atEnd) {
    return fmt::format(R"("{0}":{{"components":{{"Director":{{"Timeline":"Fountain{0}","AtEnd":"{1}",
"Bindings":[{{"track":"Fountain","target":"."}}]}}}}}},)",
                       name, atEnd);
}

void WriteFountain(ArtFolder& art) {
    const auto height = [](std::string_view keys) { return ScaleCurves("", "Transform", "y", keys); };
    AddTimeline(art, "FountainIdle", "Fountain", 2, Parts(false, false) + height("[0,1,0,0]"));
    // The last key equals the first and lies at the end of the 2 seconds, so the loop closes
    // without a jump.
    AddTimeline(art, "FountainReady", "Fountain", 2, Parts(true, false) + height("[0,1,0,0],[1,1.06,0,0],[2,1,0,0]"));
    // The burst comes at 0.1 and its coins live up to 1.4, so the last are gone at 1.5, just
    // before the film ends at 1.6.
    AddTimeline(art, "FountainCollect", "Fountain", 1.6,
                Parts(false, true) + height("[0,1,0,0],[0.12,0.8,0,0],[0.32,1.2,0,0],[0.5,1,0,0]"));
    constexpr std::string_view up = R"("position":[0,3,0],"rotation":[-90,0,0],)";
    // Coins and Burst start inactive and wait for a film to switch them on. Water is in no
    // timeline and runs through all three.
    art.AddTemplate(
        {"CoinFountainEffect"},
        fmt::format(
            R"({{"components":{{"SyncWorldSceneObjectBehaviour":{{"_useInitDestroyChildren":false}},
"CoinFountainEffect":{{"_idleLoopTimeline":"Idle","_collectibleLoopTimeline":"Ready","_playCollectTimeline":"Collect",
"_syncer":"."}}}},"children":{{{}{}{}"Water":{},"Coins":{},"Burst":{}}}}})",
            Film("Idle", "Loop"), Film("Ready", "Loop"), Film("Collect", "Stop"),
            Particles(up, R"("emissionRate":26,"shape":"Cone","shapeRadius":0.2,"shapeAngle":16,
"startSpeed":{"min":5,"max":7},"startLifetime":{"min":0.9,"max":1.2},"startSize":{"min":0.25,"max":0.5},"gravity":1,
"startColor":"#E4F6FCFF","colorOverLifetime":{"colors":[[0,1,1,1]],"alphas":[[0,0.9],[0.8,0.7],[1,0]]})"),
            Particles(std::string(up) + R"("active":false,)", R"("emissionRate":7,"shape":"Cone","shapeRadius":3,
"shapeAngle":12,"startSpeed":{"min":1.5,"max":3},"startLifetime":{"min":1,"max":1.8},"startSize":{"min":0.5,"max":0.9},
"startColor":"#FFD45EFF","colorOverLifetime":{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.2,1],[0.7,1],[1,0]]})"),
            Particles(std::string(up) + R"("active":false,)", R"("isLooping":false,"duration":0.2,"emissionRate":0,
"bursts":[{"time":0.1,"count":22}],"shape":"Cone","shapeRadius":1,"shapeAngle":26,"startSpeed":{"min":9,"max":15},
"startLifetime":{"min":0.9,"max":1.4},"startSize":{"min":0.7,"max":1.2},"gravity":1.6,"startColor":"#FFD45EFF",
"colorOverLifetime":{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.75,1],[1,0]]})")));
}

// Petals by day and fireflies by night.
void WriteDecoParticle(ArtFolder& art) {
    // What is added goes last in the object, so it must be neither empty nor end in a comma.
    // Nothing plays on awake: the component has to start a swarm, which then emits for 7 seconds.
    const auto swarm = [](std::string_view more) {
        // In the world, since those in the air stay where they are when the rest moves on.
        return Particles(R"("position":[0,4,0],)",
                         fmt::format(R"("playOnAwake":false,"isLooping":false,"duration":7,"simulationSpace":"World",
"shape":"Box","shapeScale":[14,5,14],{})",
                                     more));
    };
    // The sign of the gravity tells the two apart: petals sink at 0.03 and fireflies rise at
    // -0.01. The dip to 0.3 in the middle of a firefly's life makes it glow twice.
    art.AddTemplate(
        {"VillageDecoParticle"},
        fmt::format(R"({{"components":{{"VillageDecoParticle":{{"_dayParticle":"Day","_nightParticle":"Night",
"_playCycleRange":{{"min":7,"max":11}}}}}},"children":{{"Day":{},"Night":{}}}}})",
                    swarm(R"("emissionRate":5,"startSpeed":{"min":0.3,"max":1},"gravity":0.03,
"startLifetime":{"min":2.5,"max":4},"startSize":{"min":0.5,"max":0.9},"startScale":[1,0.5],
"startRotation":{"min":0,"max":360},"startColor":"#FBD3E0FF",
"colorOverLifetime":{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.2,1],[0.8,1],[1,0]]})"),
                    swarm(R"("emissionRate":4,"startSpeed":{"min":0.2,"max":0.7},"gravity":-0.01,
"startLifetime":{"min":2,"max":3.5},"startSize":{"min":0.35,"max":0.6},"startColor":"#FFF3A0FF",
"colorOverLifetime":{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.3,1],[0.5,0.3],[0.7,1],[1,0]]})")));
}

}

void WriteVillageEffects(ArtFolder& art) {
    WriteFountain(art);
    WriteDecoParticle(art);
}

}
