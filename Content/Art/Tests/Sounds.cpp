/*
 * Checks the sound banks against the rest of the program. One test gathers the event names written
 * in code and tables and looks each of them up, and the other compares the files behind the
 * village music. The fixture loads the banks before each test and shuts the sound down after it.
 */
#include <gtest/gtest.h>
#include <sndfile.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

#include "Engine/Core/ResourceFiles.h"
#include "Engine/Sound/Sound.h"
#include "Engine/Sound/SoundEvent.h"

namespace Nimb::Content {

using namespace Engine;

namespace {

std::string TextOf(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

// What the code and the tables call by their whole names. Tests make up names of their own.
std::set<std::string> NamedEvents() {
    const std::set<std::string> kinds{".h", ".cpp", ".json", ".tsv", ".csv", ".ink"};
    // A name ends at a quote or at a backslash, as in JSON inside a string. Its last character
    // cannot be a slash, so beginnings such as "event:/se/" are left out.
    const std::regex event("\"(event:/[A-Za-z0-9_/]*[A-Za-z0-9_])[\"\\\\]");
    std::set<std::string> found;
    for (const char* folder : {"Engine", "Base", "Data", "Framework", "World", "Game", "Features", "Content"}) {
        // The folders are looked up from the working directory, and those that do not exist are
        // passed over.
        if (!std::filesystem::exists(folder)) continue;
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
            if (!kinds.contains(file.path().extension()) || file.path().string().find("/Tests/") != std::string::npos)
                continue;
            const std::string text = TextOf(file.path());
            // The iterator refers to text and event without copying them, so both have to be
            // variables that outlive it.
            for (std::sregex_iterator i(text.begin(), text.end(), event), end; i != end; ++i) found.insert((*i)[1]);
        }
    }
    return found;
}

}

class SoundFolderTest : public testing::Test {
protected:
    void SetUp() override { Sound::LoadProgramBanks(); }
    void TearDown() override { Sound::Shutdown(); }
};

TEST_F(SoundFolderTest, BanksHaveEverySoundThatCodeAndTablesName) {
    const std::set<std::string> named = NamedEvents();
    // Without this, a run from another directory would find no names and pass without checking
    // anything.
    EXPECT_TRUE(named.contains("event:/music/world_base"));
    for (const std::string& path : named) {
        // The voices of residents are put together from a beginning, a number and a feeling.
        const bool isBeginning = path.ends_with("/type_0");
        // A name that ends in "/type_0" is looked up as "/type_01/happy", one voice that stands
        // for the rest.
        EXPECT_NO_THROW(Sound::FindEvent(isBeginning ? path + "1/happy" : path)) << path;
    }
    for (const char* bus : {"bus:/music", "bus:/se", "bus:/Reverb"}) EXPECT_NO_THROW(Sound::BusVolume(bus)) << bus;
}

TEST_F(SoundFolderTest, VillageMusicBlendsFromDayToNight) {
    const SoundEvent& music = Sound::FindEvent("event:/music/world_base");
    ASSERT_EQ(2u, music.Layers.size());
    std::vector<sf_count_t> lengths;
    for (const SoundLayer& layer : music.Layers) {
        SF_INFO info{};
        SNDFILE* file = sf_open(FindResource("Sounds/" + layer.File).c_str(), SFM_READ, &info);
        ASSERT_TRUE(file) << layer.File;
        sf_close(file);
        lengths.push_back(info.frames);
        // Frames count once for all channels, so this asks for more than a minute of music.
        EXPECT_GT(info.frames, info.samplerate * 60);
    }
    // Day and night must match to the frame, or the layers would drift apart when they go round
    // together.
    EXPECT_EQ(lengths[0], lengths[1]);
}

}
