/*
 * Exercises how time spent in game modes and in a look editor is logged, from the open entry to
 * the queued event. The registry sits on a table of the account, so a log that has begun is an
 * entry there until it ends, and another registry over the same table can tell of it later.
 * TakeEvents empties the queue as it reads, so a check covers just what was logged since the one
 * before.
 */
#include "Game/Analytics/ContentsPlay/MypoCustomizationLogContext.h"
#include "Game/Analytics/Tests/AnalyticsTest.h"
#include "Model/Events/SessionDataStore.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

void Play(GameModePlugIn_ContentsInfoLogBase& mode) {
    mode.OnBeforeGameModeStart();
    mode.OnAfterGameModeExit();
}

}

class ContentsPlayTest : public AnalyticsTest {
protected:
    int CountOpen() { return static_cast<int>(std::ranges::distance(registry)); }
    // As the next process finds them.
    std::string TakeForceQuitted() {
        // A second registry over the same table stands in for the one a restarted game would make.
        // Writing uses up what it finds, so a second call straight after yields an empty string.
        ForceQuittedContentsInfoLogRegistry found(account->ForceQuittedContentsLogTable);
        ForceQuittedContentsLogService(found).TryWrite();
        return TakeEvents();
    }

    // Refers into the account of the base class. Members here are destroyed before the base
    // destructor resets the account, so the table outlives the registry.
    ForceQuittedContentsInfoLogRegistry registry{account->ForceQuittedContentsLogTable};
    SessionDataStore session;
    const SegmentGuid segment{Guid::New()};
};

TEST_F(ContentsPlayTest, TellsHowABuildingWasBuilt) {
    GameModePlugIn_BuildAttractionLog mode(registry, segment);
    mode.OnBeforeGameModeStart();
    mode.SetHelpBot();
    mode.Skip();
    // The mode has not ended yet, so the entry tells a play time of -1 and the detail "fail",
    // while the help bot and the skip are already in it.
    const std::string unfinished = TakeForceQuitted();
    EXPECT_THAT(unfinished, HasSubstr("\"contentsPlayTime\": -1"));
    EXPECT_THAT(unfinished, HasSubstr("\"contentsPlayDetail\": \"help_bot,quickly_complete\", "
                                      "\"contentsCustomDetail\": \"fail\""));
    // The later detail wins here: Save and then NotEdit is told as not_edit. A look's context
    // keeps the first one instead.
    mode.Set(ContentsCustomDetailType::Save);
    mode.Set(ContentsCustomDetailType::NotEdit);
    mode.OnAfterGameModeExit();
    EXPECT_THAT(TakeEvents(),
                testing::MatchesRegex(".*\\{\"contentsVersion\": 1, \"contentsCode\": \"build_attraction\", "
                                      "\"contentsPlayCount\": 0, \"contentsPlayTime\": [0-9]+, \"contentsDetail\": \"" +
                                      segment.ToString() +
                                      "\", \"contentsPlayDetail\": \"help_bot,quickly_complete\", "
                                      "\"contentsCustomDetail\": \"not_edit\"\\}\n"));
    EXPECT_EQ(0, CountOpen());
}

TEST_F(ContentsPlayTest, TellsOfARoundOfRatingsAfterTheThird) {
    const CityRatingGroupGuid group(Guid::New());
    // Profiles 3 and 4 end without an event and share one open entry, as the count stays at 1
    // after both. Profile 5 completes the round, which closes the entry and clears the start time
    // in the session.
    for (int profile = 3; profile < 5; ++profile) {
        GameModePlugIn_CityRatingLog mode(registry, group, session, profile);
        Play(mode);
        EXPECT_EQ("", TakeEvents());
        EXPECT_EQ(1, CountOpen());
    }
    GameModePlugIn_CityRatingLog last(registry, group, session, 5);
    Play(last);
    EXPECT_THAT(TakeEvents(), HasSubstr("\"contentsCustomDetail\": \"complete\""));
    EXPECT_EQ(0, CountOpen());
    EXPECT_FALSE(session.StartedCityRatingTime);
}

TEST_F(ContentsPlayTest, TellsOfPlayMapsThatWereChangedOnly) {
    TransactionNotifier notifier;
    const PlayMapGuid map(Guid::New());
    GameModePlugIn_PlayMapEditLog unchanged(registry, notifier, map);
    Play(unchanged);
    EXPECT_EQ("", TakeEvents());
    EXPECT_EQ(0, CountOpen());

    GameModePlugIn_PlayMapEditLog saved(registry, notifier, map);
    // The save is announced before the mode starts, so it has to count from the moment the mode is
    // constructed.
    notifier.NotifyTransaction(Transaction(TransactionType::TemporarySavePlayMap, {}));
    Play(saved);
    EXPECT_THAT(TakeEvents(), HasSubstr("\"contentsCustomDetail\": \"save\""));
}

TEST_F(ContentsPlayTest, LetsTheFirstWordOnALookCount) {
    MypoCustomizationLogContext closed(registry);
    closed.WriteStartTime();
    closed.Dispose();
    EXPECT_THAT(TakeForceQuitted(), HasSubstr("\"mypo_customization\""));
    EXPECT_EQ("", TakeForceQuitted());

    MypoCustomizationLogContext applied(registry);
    applied.WriteStartTime();
    applied.Set(ContentsCustomDetailType::Complete);
    applied.Set(ContentsCustomDetailType::NotEdit);
    applied.Dispose();
    EXPECT_THAT(TakeEvents(), HasSubstr("\"complete\""));
}

TEST_F(ContentsPlayTest, HearsOfALookThatIsSavedBehindItsPopup) {
    std::function<void()> save;
    {
        MypoCustomizationLogContext left(registry);
        left.WriteStartTime();
        // EndAs hands over the ending as a function. It is called after the context has been
        // disposed of and destroyed, so it must not lean on that object; until then the entry
        // stays open and no event leaves.
        save = left.EndAs(ContentsCustomDetailType::Complete);
        left.Dispose();
    }
    EXPECT_EQ("", TakeEvents());
    EXPECT_EQ(1, CountOpen());
    save();
    EXPECT_THAT(TakeEvents(), HasSubstr("\"complete\""));
    EXPECT_EQ("", TakeForceQuitted());
}

}
