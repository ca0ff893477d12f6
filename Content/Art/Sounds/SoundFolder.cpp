/*
 * Renders music and effects to FLAC files and writes Master.bank, which describes the events that
 * play them. Registration objects fill two lists while globals are set up; WriteSoundFolder later
 * collects the recipes, writes the folders "music" and "se", and then builds the events. Files and
 * events are put together in separate functions, so the name a sound is written under and the
 * layer that refers to it have to be changed together.
 */
#include "Content/Art/Sounds/SoundFolder.h"

#include <fstream>

#include "Content/Art/Sounds/Music.h"
#include "Content/Art/Sounds/SoundRecipes.h"
#include "Content/Art/Tools/Parallel.h"
#include "Content/Art/Tools/SeededRandom.h"
#include "Engine/Records/Json.h"
#include "Engine/Sound/SoundEvent.h"

namespace Nimb::Content {

using namespace Engine;

namespace {

struct MusicRecipe {
    const char* File;
    Stereo (*Make)();
};
// File names the written file. Only entries that begin with "attraction_complete" also become
// events of the same name by themselves; the others are tied to their events by hand in
// MusicEvents.
constexpr MusicRecipe musicFiles[] = {
    {"village_day", &VillageDay},
    {"village_night", &VillageNight},
    {"title", &TitleMusic},
    {"building", &BuildingMusic},
    {"visit", &VisitMusic},
    {"film", &FilmMusic},
    {"recording", &RecordingMusic},
    {"attraction_complete_opening", &OpeningMusic},
    {"attraction_complete_new_1", [] { return CelebrationMusic(Built::Freely, 1); }},
    {"attraction_complete_new_2", [] { return CelebrationMusic(Built::Freely, 2); }},
    {"attraction_complete_new_3", [] { return CelebrationMusic(Built::Freely, 3); }},
    {"attraction_complete_blueprint_1", [] { return CelebrationMusic(Built::AfterBlueprint, 1); }},
    {"attraction_complete_blueprint_2", [] { return CelebrationMusic(Built::AfterBlueprint, 2); }},
    {"attraction_complete_blueprint_3", [] { return CelebrationMusic(Built::AfterBlueprint, 3); }},
};

struct FeatureMusic {
    const char* Name;
    Stereo (*Make)();
    float Volume;
};
// A static inside a function exists from its first use on, so registration objects can add to it
// in whatever order the globals of different files are set up.
std::vector<FeatureMusic>& RegisteredMusic() {
    static std::vector<FeatureMusic> registered;
    return registered;
}
std::vector<RegisterSounds::List>& RegisteredSounds() {
    static std::vector<RegisterSounds::List> registered;
    return registered;
}

std::vector<MusicRecipe> AllMusic() {
    std::vector<MusicRecipe> all(std::begin(musicFiles), std::end(musicFiles));
    for (const FeatureMusic& music : RegisteredMusic()) all.push_back({music.Name, music.Make});
    return all;
}

// The same at each build, since scenes may hold it.
Guid IdOf(std::string_view path) {
    // Seeded by the path alone, so the order of registration has no influence, but an event that
    // gets another path also gets another id.
    SeededRandom random(path);
    std::array<std::uint8_t, Guid::Size> bytes;
    for (std::uint8_t& byte : bytes) byte = static_cast<std::uint8_t>(random.Range(0, 256));
    return Guid(bytes);
}

// Layers come in with bare names and leave as paths below the sound folder: "title" becomes
// "music/title.flac".
SoundEvent MusicEvent(std::string name, std::vector<SoundLayer> layers, float volume = 0.6f) {
    SoundEvent event;
    event.Path = "event:/music/" + std::move(name);
    event.IsOneShot = false;
    event.Bus = "bus:/music";
    event.Volume = volume;
    event.FadeOut = 1.5f;
    for (SoundLayer& layer : layers) layer.File = "music/" + layer.File + ".flac";
    event.Layers = std::move(layers);
    return event;
}

// Works on its own copy of looping music and shortens the fade from 1.5 s to 0.5 s.
SoundEvent Once(SoundEvent music) {
    music.IsOneShot = true;
    music.FadeOut = 0.5f;
    return music;
}

SoundEvent JingleEvent(const std::string& name) { return Once(MusicEvent(name, {{name}})); }

std::vector<SoundEvent> MusicEvents() {
    std::vector<SoundEvent> events{
        MusicEvent("world_base", {{"village_day", SoundTime::Day}, {"village_night", SoundTime::Night}}),
        MusicEvent("world_day", {{"village_day"}}),
        MusicEvent("world_night", {{"village_night"}}),
        MusicEvent("title", {{"title"}}),
        MusicEvent("block_edit_mode_neutral", {{"building"}}, 0.5f),
        MusicEvent("bgm_my_rating_is", {{"visit"}}),
        MusicEvent("bgm_time_lapse_playing", {{"film"}}),
        MusicEvent("bgm_time_lapse_writing", {{"recording"}}, 0.5f),
        Once(MusicEvent("bgm_time_lapse_writing_complete", {{"visit"}})),
        JingleEvent("jingle_quintarel_logo"),
        JingleEvent("jingle_title"),
    };
    for (const MusicRecipe& music : musicFiles) {
        const std::string name = music.File;
        if (name.starts_with("attraction_complete")) events.push_back(MusicEvent(name, {{name}}));
    }
    // Registered music has one name for both its event and its file, and brings its own volume.
    for (const auto& [name, make, volume] : RegisteredMusic()) events.push_back(MusicEvent(name, {{name}}, volume));
    return events;
}

// The layer must name the file that WriteEffects writes: "play/coin" becomes the event
// "event:/se/play/coin" and the file "se/play/coin.flac". Loudness is set by the volume here,
// since the files are all brought to the same peak.
SoundEvent EventOf(const SoundRecipe& recipe) {
    SoundEvent event;
    event.Path = "event:/se/" + recipe.Path;
    event.IsOneShot = recipe.Lasts == Lasting::Ends;
    event.Is3D = recipe.Heard == Hearing::Near;
    event.MinimumDistance = 6;
    event.MaximumDistance = event.Is3D ? 60.0f : 20.0f;
    event.Volume = recipe.Volume;
    event.Layers = {{"se/" + recipe.Path + ".flac"}};
    return event;
}

std::vector<SoundRecipe> AllRecipes() {
    std::vector<SoundRecipe> all;
    for (const RegisterSounds::List list : RegisteredSounds()) {
        const std::vector<SoundRecipe> recipes = list();
        all.insert(all.end(), recipes.begin(), recipes.end());
    }
    return all;
}

void WriteMusic(const std::filesystem::path& folder) {
    const std::vector<MusicRecipe> recipes = AllMusic();
    // Each index makes and writes a file of its own, so names must differ between recipes, and
    // recipes must not change anything they share.
    InParallel(recipes.size(), [&](std::size_t i) {
        const Stereo music = recipes[i].Make();
        WriteSound(folder / (std::string(recipes[i].File) + ".flac"), {&music.Left, &music.Right});
    });
    // The jingles have a single channel and so do not fit the stereo recipes. Their file names
    // must match the names given to JingleEvent.
    const Wave maker = MakerJingle();
    WriteSound(folder / "jingle_quintarel_logo.flac", {&maker});
    const Wave title = TitleJingle();
    WriteSound(folder / "jingle_title.flac", {&title});
}

void WriteEffects(const std::filesystem::path& folder, const std::vector<SoundRecipe>& recipes) {
    InParallel(recipes.size(), [&](std::size_t i) {
        const std::filesystem::path file = folder / (recipes[i].Path + ".flac");
        // A path such as "play/coin" has a folder in it, which must exist before the file can be
        // opened.
        std::filesystem::create_directories(file.parent_path());
        Wave sound = recipes[i].Make();
        // Sounds that go on stay unfaded, since a silent end would be heard as a gap in each
        // round. Normalizing comes after the fade, so that the peak is that of the finished sound.
        if (recipes[i].Lasts == Lasting::Ends) sound.FadeOut(0.03f);
        sound.Normalize(0.8f);
        WriteSound(file, {&sound});
    });
}

}

RegisterSounds::RegisterSounds(List list) { RegisteredSounds().push_back(list); }

RegisterMusic::RegisterMusic(const char* name, Stereo (*make)(), float volume) {
    RegisteredMusic().push_back({name, make, volume});
}

void WriteSoundFolder(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder / "music");
    // Collected once, so that the files and the events come from the same list.
    const std::vector<SoundRecipe> recipes = AllRecipes();
    WriteMusic(folder / "music");
    WriteEffects(folder / "se", recipes);

    SoundBank bank{{"bus:/music", "bus:/se", "bus:/Reverb"}, MusicEvents()};
    for (const SoundRecipe& recipe : recipes) bank.Events.push_back(EventOf(recipe));
    // Ids are given last, when the bank holds all its events and each has its path.
    for (SoundEvent& event : bank.Events) event.Id = IdOf(event.Path);
    std::ofstream(folder / "Master.bank") << Json::Write(bank, JsonLayout::Indented);
}

}
