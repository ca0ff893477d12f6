/*
 * Checks the sound player through what the fixture's fake device and the log have recorded. The
 * tests share no state: the fixture builds a new player over the small bank from SoundTest.h for
 * each. Within one test the order of steps matters, because stored preferences and loaded banks
 * carry over from step to step, and TakeStarted empties what it returns.
 */
#include "Framework/Sound/SoundPlayer.h"

#include "Engine/Assets/TextAsset.h"
#include "Framework/Sound/SoundBankCatalogLoadBehaviour.h"
#include "Framework/Sound/Tests/SoundTest.h"

namespace Nimb::Framework {

TEST_F(SoundTest, OneShotsAreTheOnlySoundsThatGoByThemselves) {
    player.PlayOneShot("event:/se/button_tap_general");
    EXPECT_EQ("tap ", ear.TakeStarted());
    // The bank marks this event with "oneShot": false, so it is refused with a log line and no
    // voice starts.
    player.PlayOneShot("event:/music/a");
    EXPECT_EQ("", ear.TakeStarted());
    EXPECT_EQ("[SoundPlayer] OneShot이 아닌 이벤트를 OneShot으로 재생하려고 시도했습니다. : event:/music/a\n",
              TakeLog());
    EXPECT_THROW(player.PlayOneShot("event:/se/none"), SoundEventNotFoundException);

    // For an unknown path PlayOneShot throws, but Create only logs and returns an invalid
    // instance, which Play and Stop have to accept.
    SoundInstance none = player.Create("event:/se/none");
    EXPECT_NE("", TakeLog());
    player.Play(none);
    player.Stop(none, SoundStop::Immediately);
    EXPECT_FALSE(none.IsValid());
}

TEST_F(SoundTest, VolumesLastOverRunsAndAreWrittenOnlyWhenTheyChange) {
    const auto& preference = container.Resolve<Preference>();
    // Nothing can be kept before the stored values are known.
    player.SetBusVolume("bus:/se", 0.3f);
    player.InitBankAsync({});
    EXPECT_EQ(1, player.GetBusVolume("bus:/se"));
    EXPECT_FALSE(preference.TryGet<std::string>("UserSoundConfig"));

    player.SetBusVolume("bus:/music", 0.5f);
    player.SetBusMute("bus:/se", true);
    // Only the buses that were touched are written, under the names that UserSoundConfig::Describe
    // gives.
    EXPECT_EQ(R"({"_volumeDic":{"bus:/music":0.5},"_muteDic":{"bus:/se":true}})",
              preference.Get<std::string>("UserSoundConfig", ""));
    // With the key deleted a second write would show: setting 0.5 again has to leave it absent.
    preference.Delete("UserSoundConfig");
    player.SetBusVolume("bus:/music", 0.5f);
    EXPECT_FALSE(preference.TryGet<std::string>("UserSoundConfig"));

    preference.Set("UserSoundConfig", R"({"_volumeDic":{"bus:/Reverb":0.2},"_muteDic":{"bus:/Reverb":true}})");
    player.InitBankAsync({});
    // The stored volume of bus:/Reverb comes back but its stored mute does not, and bus:/music is
    // at 1 again because the new text does not mention it.
    EXPECT_NEAR(0.2f, player.GetBusVolume("bus:/Reverb"), 1e-6f);
    EXPECT_FALSE(player.GetBusMute("bus:/Reverb"));
    EXPECT_EQ(1, player.GetBusVolume("bus:/music"));
    EXPECT_THROW(player.SetBusVolume("bus:/none", 1), SoundBusNotFoundException);
}

TEST_F(SoundTest, TheGameStartsWithWhateverIsDamaged) {
    container.Resolve<Preference>().Set("UserSoundConfig", "{\"_volumeDic\":7");
    TextAsset broken("{");
    broken.Name = "Broken";
    auto& load = Make<SoundBankCatalogLoadBehaviour>(R"({"_type": 0})");
    EXPECT_EQ(TaskStatus::Succeeded, load.ExecuteAsync().Status());
    EXPECT_EQ(TaskStatus::Succeeded, player.LoadBanksAsync({&broken}).Status());
    Sound::UnloadBank("Master");
    EXPECT_EQ(TaskStatus::Succeeded, load.ExecuteAsync().Status());
    EXPECT_NE("", TakeLog());
}

TEST_F(SoundTest, BanksAreReplacedWhileTheGameRuns) {
    constexpr std::string_view fresh = R"({"events": [{"path": "event:/se/new"}]})";
    EXPECT_FALSE(player.ReloadBank(fresh, "New", "").IsReplaced);
    const auto again = player.ReloadBank(fresh, "New", "");
    EXPECT_TRUE(again.IsLoaded && again.IsReplaced);
    // The damaged text has already pushed out the former "New", so the result is replaced but not
    // loaded, and only "Master" remains.
    const auto damaged = player.ReloadBank("{", "New", "http://bank");
    EXPECT_TRUE(!damaged.IsLoaded && damaged.IsReplaced);
    EXPECT_EQ(std::vector<std::string>{"Master"}, player.GetLoadedBankNames());
}

}
