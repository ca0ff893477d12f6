/*
 * Makes the sounds of building, land, blocks, attractions and surroundings, and registers them as
 * one list that VillageSounds joins from the partial ones. Simple recipes mix a few motifs, while
 * the longer ones scatter many small sounds with seeded random numbers instead of a recording.
 * Sounds marked GoesOn get no fade when they are written, so their waves have to be built as loops
 * whose end meets their beginning.
 */
#include <cmath>
#include <numbers>

#include "Content/Art/Sounds/Motifs.h"
#include "Content/Art/Sounds/SoundRecipes.h"

namespace Nimb::Content {

namespace {

// Three paths use this: two as it is, and the skipped construction after a swish. A change here is
// heard in all of them.
Wave Finished() {
    Wave finished = Hammering(2, 0.12f);
    finished.Add(Phrase(&Mallet, {65, 72, 77}, 0.1f), 0.25f);
    return finished.Add(Phrase(&Chime, {77, 81, 84, 89}, 0.05f), 0.55f, 0.7f);
}

// Swells and falls so that its end meets its beginning.
Wave Surf(std::string_view name, float seconds, int swells, float keepLow) {
    Wave surf = Noise(seconds, keepLow, 120, SeededRandom(name));
    const auto count = static_cast<float>(surf.Samples().size());
    for (std::size_t i = 0; i < surf.Samples().size(); ++i) {
        const float way = static_cast<float>(i) / count * static_cast<float>(swells);
        // The factor rises from 0.1 to 1 and falls back once in each swell. Since the number of
        // swells is whole, the end is as quiet as the beginning: 2 swells in 10 s are loudest at
        // 2.5 s and 7.5 s.
        surf.Samples()[i] *= 0.55f - 0.45f * std::cos(2 * std::numbers::pi_v<float> * way);
    }
    return surf;
}

Wave Birds() {
    SeededRandom random("birds");
    Wave birds(12);
    for (int song = 0; song < 7; ++song) {
        // Seven songs, 1.6 s apart and delayed by up to 0.6 s, begin between 0 and 10.2 s. That
        // spreads them over the 12 s without an even beat.
        const float start = static_cast<float>(song) * 1.6f + random.Range(0.0f, 0.6f);
        const float tone = random.Range(92.0f, 99.0f);
        for (int call = random.Range(2, 5); call > 0; --call) {
            // Each call falls to the tone of its song from 1 to 4 semitones above it, so that
            // calls of one song differ but belong together.
            birds.AddLooped(Glide(tone + random.Range(1.0f, 4.0f), tone, 0.09f),
                            start + static_cast<float>(call) * 0.13f, 0.3f);
        }
    }
    return WithRoom(birds, 0.4f, Ending::Loops);
}

// People who wait and talk, too far away to be understood, and the chime of a station.
Wave Waiting() {
    SeededRandom random("waiting");
    Wave waiting(12);
    // 150 syllables of about 0.14 s make some 21 s of sound in a loop of 12 s, so voices overlap.
    // All start from the same noise seed; length, frequencies, place and gain set them apart.
    for (int syllable = 0; syllable < 150; ++syllable) {
        const float length = random.Range(0.08f, 0.2f), low = random.Range(260.0f, 520.0f);
        waiting.AddLooped(Noise(length, low * 1.6f, low, SeededRandom("syllable")).FadeIn(0.03f).FadeOut(0.05f),
                          random.Range(0.0f, 12.0f), random.Range(0.25f, 0.8f));
    }
    waiting.AddLooped(Phrase(&Chime, {76, 72, 67}, 0.35f), 4, 0.35f);
    return WithRoom(waiting, 0.4f, Ending::Loops);
}

// A crowd that claps, the longer the larger it is.
Wave Applause(int claps) {
    SeededRandom random("applause");
    Wave applause;
    for (int i = 0; i < claps; ++i) {
        // Claps follow each other after 14 ms, moved by up to 80 ms so that they do not fall into
        // a beat. The wave starts empty and grows as claps are added.
        const float second = static_cast<float>(i) * 0.014f + random.Range(0.0f, 0.08f);
        applause.Add(Noise(0.05f, random.Range(1800.0f, 3600.0f), 700, SeededRandom("clap")).FadeOut(0.045f), second,
                     random.Range(0.2f, 0.5f));
    }
    return WithRoom(applause, 0.35f, Ending::FadesAway);
}

// A lower tier gets the longer applause: 600 claps for tier 1, 440 for tier 2 and 280 for tier 3,
// which take about 8.4, 6.2 and 3.9 s before the room rings out.
Wave Cheers(int tier, std::initializer_list<float> fanfare) {
    return Applause(760 - tier * 160).Add(Phrase(&Mallet, fanfare, 0.11f), 0.1f, 0.7f);
}

std::vector<SoundRecipe> AttractionSounds() {
    std::vector<SoundRecipe> sounds{
        {"attraction_complete/opening", [] { return Swish(0.18f, 5200).Add(Phrase(&Chime, {84, 89}, 0.06f), 0.14f); }}};
    for (const int tier : {1, 2, 3}) {
        const std::string number = std::to_string(tier);
        // The lambda copies tier, since it is called after the loop is over. The tones are written
        // inside it, so that the list still exists while Cheers reads it.
        sounds.push_back(
            {"attraction_complete/new_" + number, [=] { return Cheers(tier, {65, 69, 72, 77, 81}); }, 0.4f});
        sounds.push_back(
            {"attraction_complete/blueprint_" + number, [=] { return Cheers(tier, {67, 71, 74, 79, 83}); }, 0.4f});
    }
    return sounds;
}

Wave PassingCar() {
    Wave car = Noise(2.4f, 420, 60, SeededRandom("car"));
    car.Add(Pad(36, 2.4f), 0, 0.5f);
    // At a length of 2.4 s, the car comes nearer for 1.1 s and leaves during the last 1.2 s, with
    // only about 0.1 s at full level between.
    return car.FadeIn(1.1f).FadeOut(1.2f);
}

// Eight strokes, 0.25 s apart, fill the 2 s exactly, so the beat stays even across the seam;
// change count, gap and length together. Strokes 0 and 4 are the loud ones.
Wave SteamEngine() {
    Wave steam(2);
    for (int stroke = 0; stroke < 8; ++stroke) {
        steam.AddLooped(Noise(0.16f, 1500, 200, SeededRandom("steam")).FadeIn(0.02f).FadeOut(0.13f),
                        static_cast<float>(stroke) * 0.25f, stroke % 4 == 0 ? 0.9f : 0.55f);
    }
    return steam;
}

// Recipes that give no volume use 0.5, and as none here gives a Hearing, they are heard
// everywhere.
std::vector<SoundRecipe> BuildingSounds() {
    return {
        {"construction_started", [] { return Hammering(3, 0.16f).Add(Phrase(&Mallet, {60, 67}, 0.1f), 0.45f, 0.7f); }},
        {"construction_proceeding", [] { return Hammering(4, 0.3f); }, 0.4f},
        {"construction_finished", &Finished},
        {"structure/build/auto_step_continuation", [] { return Click(67, 0.5f); }, 0.35f},
        {"structure/build/build_construction_skip", [] { return Swish(0.3f, 3500).Add(Finished(), 0.15f, 0.8f); }},
        {"structure/construction_road_remove", [] { return Swish(0.25f, 900).Add(Click(48, 0.7f), 0.08f); }, 0.45f},
        {"assemble_blocks_soft", [] { return Click(64, 0.45f); }, 0.4f},
        {"assemble_blocks_hard", [] { return Click(57, 0.95f); }, 0.45f},
        {"drag_soft_magnet", [] { return Click(74, 0.2f); }, 0.3f},
        {"drag_hard_magnet", [] { return Click(69, 0.35f); }, 0.3f},
        {"editmode_move", [] { return Swish(0.12f, 1800).Add(Click(62, 0.3f), 0.04f); }, 0.35f},
        {"edit_block/pipoplacement_find_end", [] { return Phrase(&Pluck, {72, 67}, 0.09f); }, 0.4f},
    };
}

std::vector<SoundRecipe> LandSounds() {
    return {
        {"common/cleansite_select", [] { return Swish(0.16f, 3000).Add(Click(70, 0.4f), 0.03f); }, 0.4f},
        {"common/cleansite_complete",
         [] { return Swish(0.5f, 4200).Add(Phrase(&Chime, {72, 77, 81, 84}, 0.09f), 0.2f); }},
        {"roaming_mode/villagerayout_clean_active", [] { return Swish(0.4f, 2600).Add(Click(60, 0.6f), 0.25f); },
         0.45f},
        {"roaming_mode/earthrestorecenter_open_complete", &Finished},
        {"roaming_mode/buildingshop_place_masteryup", [] { return Phrase(&Mallet, {67, 71, 74}, 0.07f); }, 0.4f},
        {"roaming_mode/buildingshop_place_masterydown", [] { return Phrase(&Mallet, {74, 71, 67}, 0.07f); }, 0.4f},
        {"roaming_mode/buildingshop_place_rankup", [] { return Phrase(&Chime, {72, 76, 79, 84}, 0.07f); }, 0.45f},
        {"roaming_mode/buildingshop_place_rankdown", [] { return Phrase(&Mallet, {72, 69, 65, 60}, 0.08f); }, 0.4f},
        {"control/control_taxi_select", [] { return Phrase(&Mallet, {79, 84}, 0.1f); }, 0.4f},
        {"village_border", [] { return Swish(0.6f, 700); }, 0.35f},
    };
}

// Heard from where the block stands. Only the lift goes on; the others end by themselves.
std::vector<SoundRecipe> BlockSounds() {
    return {
        {"block/switch_on", [] { return Click(76, 0.5f); }, 0.35f, Hearing::Near},
        {"block/switch_off", [] { return Click(69, 0.5f); }, 0.35f, Hearing::Near},
        {"block/spring", [] { return Glide(48, 76, 0.35f); }, 0.4f, Hearing::Near},
        {"block/lift", [] { return Pad(43, 2); }, 0.25f, Hearing::Near, Lasting::GoesOn},
    };
}

std::vector<SoundRecipe> VillageSounds() {
    std::vector<SoundRecipe> sounds = BuildingSounds();
    for (const auto& more : {LandSounds(), BlockSounds(), AttractionSounds()})
        sounds.insert(sounds.end(), more.begin(), more.end());
    // Whatever is added here loops, so make must return a wave without a seam, as Surf, Birds,
    // Waiting and SteamEngine do.
    const auto addSurroundings = [&](const char* name, std::function<Wave()> make, float volume) {
        sounds.push_back({std::string("world/") + name, std::move(make), volume, Hearing::Near, Lasting::GoesOn});
    };
    addSurroundings("birds", &Birds, 0.3f);
    addSurroundings("sea", [] { return Surf("sea", 10, 2, 600); }, 0.35f);
    addSurroundings("fountain", [] { return Surf("fountain", 4, 4, 3800); }, 0.2f);
    addSurroundings("wind", [] { return Surf("wind", 9, 3, 350); }, 0.35f);
    addSurroundings("train", &SteamEngine, 0.35f);
    addSurroundings("station", &Waiting, 0.25f);
    // A car passes once, so it is added directly and keeps the default of a sound that ends.
    sounds.push_back({"world/car", &PassingCar, 0.3f, Hearing::Near});
    return sounds;
}

const RegisterSounds villageSounds(&VillageSounds);

}

}
