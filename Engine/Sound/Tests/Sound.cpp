/*
 * Tests sounds from bank to voice, with a device that writes down what it is told instead of
 * playing it. Each test loads one small bank, starts events and runs frames, then compares the
 * recorded gains, starts and places. Sound and the frame loop keep state outside the fixture, so
 * TearDown shuts both down.
 */
#include "Engine/Sound/Sound.h"

#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Sound/SoundDevice.h"

namespace Nimb::Engine {

namespace {

// Writes down what would be heard.
struct Ear {
    // By file name. Stop removes the entry, so a missing one means stopped or not mixed yet, while
    // 0 means playing but unheard.
    std::map<std::string, float> gains;
    std::map<std::string, float> starts;
    Vector3 place;
};

struct RecordedVoice : SoundVoice {
    RecordedVoice(Ear& heard, std::string name) : ear(heard), file(std::move(name)) {}
    // One second, which is four of the frames that the tests run.
    float Length() const override { return 1; }
    void PlayFrom(float seconds) override { ear.starts[file] = seconds; }
    void Stop() override { ear.gains.erase(file); }
    void SetGain(float gain) override { ear.gains[file] = gain; }
    void SetPosition(Vector3 position) override { ear.place = position; }
    Ear& ear;
    std::string file;
};

struct RecordingDevice : SoundDevice {
    explicit RecordingDevice(Ear& heard) : ear(heard) {}
    std::unique_ptr<SoundVoice> MakeVoice(const SoundEvent&, const std::string& file) override {
        return std::make_unique<RecordedVoice>(ear, file);
    }
    void PlaceListener(Vector3, Vector3, Vector3) override {}
    Ear& ear;
};

// The silent event has no layers and so no length. The world event loops, and its fade takes the
// default of half a second.
constexpr std::string_view bank = R"({
    "buses": ["bus:/music", "bus:/se"],
    "events": [
        {"path": "event:/se/tap", "id": "00000000-0000-0000-0000-000000000001", "layers": [{"file": "tap"}]},
        {"path": "event:/se/silent"},
        {"path": "event:/music/world", "bus": "bus:/music", "oneShot": false, "volume": 0.5,
         "layers": [{"file": "day", "time": "Day"}, {"file": "night", "time": "Night"}]}
    ]})";

}

class SoundTest : public testing::Test {
protected:
    void SetUp() override {
        Sound::SetDevice(std::make_unique<RecordingDevice>(ear));
        Sound::LoadBank("Master", bank);
    }
    void TearDown() override {
        // The voices and the device refer to the ear, so they have to go before the fixture does.
        Sound::Shutdown();
        FrameLoop::Shutdown();
    }
    static void Frames(int count) {
        // Quarters are exact as floats, so four of them reach a length of 1 without rounding.
        for (int i = 0; i < count; ++i) FrameLoop::Run(0.25f);
    }
    static SoundInstance Play(std::string_view path) {
        const SoundInstance instance = Sound::Create(Sound::FindEvent(path));
        instance.Start();
        return instance;
    }
    Ear ear;
};

TEST_F(SoundTest, ReleasedOneShotsPlayToTheirEnd) {
    const SoundInstance tap = Play("event:/se/tap");
    tap.Release();
    EXPECT_FALSE(tap.IsValid());
    // 0.75 seconds of 1 are over; the next frame ends it, though the handle was released.
    Frames(3);
    EXPECT_TRUE(tap.IsPlaying());
    EXPECT_EQ(1, ear.gains.at("tap"));
    Frames(1);
    EXPECT_FALSE(tap.IsPlaying());
    const SoundInstance silent = Play("event:/se/silent");
    Frames(1);
    EXPECT_FALSE(silent.IsPlaying());
    EXPECT_EQ("event:/se/tap", Sound::FindEvent(Guid::Parse("00000000-0000-0000-0000-000000000001")).Path);
    EXPECT_THROW(Sound::FindEvent("event:/se/nothing"), SoundEventNotFoundException);
}

TEST_F(SoundTest, MusicFollowsTheTimeOfDayAndFadesOut) {
    const SoundInstance music = Sound::Create(Sound::FindEvent("event:/music/world"));
    music.SetTimelineMilliseconds(400);
    music.Start();
    EXPECT_NEAR(0.4f, ear.starts.at("day"), 1e-4f);
    Sound::SetParameter("isDay", 0, 1);
    // Half a second at a speed of 1 brings isDay from 1 to 0.5, so each layer gets 0.5 * 0.5 =
    // 0.25.
    Frames(2);
    EXPECT_NEAR(0.25f, ear.gains.at("day"), 1e-4f);
    EXPECT_NEAR(0.25f, ear.gains.at("night"), 1e-4f);
    Frames(4);
    // 0.4 seconds and six frames make 1.9, which wraps to 0.9. By now isDay is 0, and the night
    // has the full volume of 0.5.
    EXPECT_NEAR(900, music.TimelineMilliseconds(), 1);
    EXPECT_NEAR(0.5f, ear.gains.at("night"), 1e-4f);
    music.Stop(SoundStop::AllowFadeOut);
    // One frame is half of the fade, and the second one ends it. Stopping does not release, so the
    // handle stays valid.
    Frames(1);
    EXPECT_NEAR(0.25f, ear.gains.at("night"), 1e-4f);
    Frames(1);
    EXPECT_FALSE(music.IsPlaying());
    EXPECT_TRUE(music.IsValid());
}

TEST_F(SoundTest, BusesAndAllCanBeMuted) {
    const SoundInstance music = Play("event:/music/world");
    Sound::SetBusVolume("bus:/music", 0.5f);
    Frames(1);
    // The event's volume of 0.5 times the bus's 0.5, by full day.
    EXPECT_NEAR(0.25f, ear.gains.at("day"), 1e-4f);
    Sound::SetBusMuted("bus:/music", true);
    Frames(1);
    EXPECT_EQ(0, ear.gains.at("day"));
    Sound::SetBusMuted("bus:/music", false);
    Sound::MuteAll(true);
    Frames(1);
    EXPECT_EQ(0, ear.gains.at("day"));
    EXPECT_THROW(Sound::SetBusVolume("bus:/none", 1), SoundBusNotFoundException);
}

TEST_F(SoundTest, SoundsBeginAtTheirVolume) {
    const SoundInstance music = Play("event:/music/world");
    // No frame has run yet, so the gains must be there from the start.
    EXPECT_EQ(0.5f, ear.gains["day"]);
    EXPECT_EQ(1, ear.gains.count("night"));
    Sound::MuteAll(true);
    const SoundInstance tap = Play("event:/se/tap");
    // Counted before the next line, because the index operator would add a missing entry.
    EXPECT_EQ(1, ear.gains.count("tap"));
    EXPECT_EQ(0, ear.gains["tap"]);
}

TEST_F(SoundTest, SoundsFollowWhatTheyAreAttachedTo) {
    SoundListener& listener = SceneObject::Create<SoundListener>("Ear");
    SceneObject& train = SceneObject::Create("Train");
    const SoundInstance music = Play("event:/music/world");
    music.AttachTo(train.GetTransform());
    train.GetTransform().SetPosition({3, 0, 4});
    Frames(1);
    EXPECT_EQ((Vector3{3, 0, 4}), ear.place);
    // The listener is at the origin, and 3 and 4 give a distance of 5.
    EXPECT_EQ(5, SoundListener::DistanceTo({3, 0, 4}));
    Destroy(&train);
    Destroy(&listener.Owner());
    // The music must outlast both the transform it followed and the listener.
    Frames(2);
    EXPECT_TRUE(music.IsPlaying());
}

TEST_F(SoundTest, BanksComeAndGo) {
    const SoundInstance music = Play("event:/music/world");
    EXPECT_THROW(Sound::LoadBank("Master", bank), SoundBankException);
    EXPECT_THROW(Sound::LoadBank("Broken", "{"), SoundBankException);
    // Neither of the failed loads may leave a bank behind or remove the loaded one.
    EXPECT_EQ(std::vector<std::string>{"Master"}, Sound::LoadedBanks());
    EXPECT_TRUE(Sound::UnloadBank("Master"));
    EXPECT_FALSE(music.IsPlaying());
    EXPECT_FALSE(Sound::UnloadBank("Master"));
}

}
