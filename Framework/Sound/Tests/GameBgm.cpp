#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/Sound/Tests/SoundTest.h"

namespace Nimb::Framework {

namespace {

struct PhasesOfTest : IDayNightPhaseProvider {
    std::optional<DayNightPhase> GetCurrentPhase() const override { return Current; }
    Event<DayNightPhase>& GetOnFirstPhase() override { return OnFirst; }
    Event<DayNightPhase, DayNightPhase>& GetOnChangePhase() override { return OnChange; }
    void Set(DayNightPhase phase) {
        // Current already holds the new phase when the listeners are called. The first phase has
        // no predecessor and goes to OnFirst; later ones go to OnChange with both phases.
        const auto previous = std::exchange(Current, phase);
        previous ? OnChange(*previous, phase) : OnFirst(phase);
    }
    std::optional<DayNightPhase> Current;
    Event<DayNightPhase> OnFirst;
    Event<DayNightPhase, DayNightPhase> OnChange;
};

constexpr auto now = SoundStop::Immediately;

}

class GameBgmTest : public SoundTest {
protected:
    // Must stay above music, which takes a reference to it when it is built.
    PhasesOfTest phases;
    GameBgmPlayer music{player, phases};
};

TEST_F(GameBgmTest, OnlyTheTopmostMusicIsHeard) {
    EXPECT_EQ("", ear.TakeStarted());
    phases.Set(DayNightPhase::Day);
    EXPECT_EQ("day night ", ear.TakeStarted());
    Frames(3);
    music.PushPlay("event:/music/a", now);
    music.PushPlay("event:/music/b", now);
    EXPECT_EQ("a b ", ear.TakeStarted());
    // Removed from beneath b, so nothing changes to the ear, and a does not come back when b goes.
    music.PopPlay("event:/music/a", now);
    EXPECT_EQ("", ear.TakeStarted());
    music.PushPlay("event:/music/a", now);
    music.PopPlay("event:/music/a", now);
    // Pushing a starts it; popping it uncovers b, which starts again.
    EXPECT_EQ("a b ", ear.TakeStarted());
    // The world's music goes on from where it was, also while it is still fading out.
    music.PopPlay("event:/music/b", now);
    EXPECT_EQ("day@3 night@3 ", ear.TakeStarted());
    // Popping what is no longer there is allowed and starts nothing.
    music.PopPlay("event:/music/b", now);
    EXPECT_EQ("", ear.TakeStarted());
}

TEST_F(GameBgmTest, MusicOfTheWorldBeginsAnewWhenTheDayHasChanged) {
    phases.Set(DayNightPhase::Dusk);
    Frames(3);
    music.PushPlay("event:/music/a", now);
    phases.Set(DayNightPhase::Night);
    ear.TakeStarted();
    music.PopPlay("event:/music/a", now);
    // No @3 here: the phase changed while a covered the world's music, so it starts from the
    // beginning and not from frame 3.
    EXPECT_EQ("day night ", ear.TakeStarted());
}

TEST_F(GameBgmTest, PauseKeysSilenceEverythingUntilTheLastIsReleased) {
    music.Pause("film", now);
    music.Pause("guide", now);
    // A film at the very start must not be talked over.
    phases.Set(DayNightPhase::Day);
    music.PushPlay("event:/music/a", now);
    music.Resume("film");
    EXPECT_EQ("", ear.TakeStarted());
    music.Resume("guide");
    // Both keys are gone now. Only the topmost music starts, not the day and night tracks below
    // it.
    EXPECT_EQ("a ", ear.TakeStarted());
    music.Dispose();
    Frames(1);
    EXPECT_TRUE(ear.Gains.empty());
    EXPECT_EQ("", TakeLog());
}

}
