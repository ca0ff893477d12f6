/*
 * Follows one player through a running room: copying its code, talking, looking at the ranking and
 * leaving. The chat goes to the room and is read from the log only once it has come back, so the
 * text under test is the filtered one.
 */
#include "Engine/Input/Raycaster.h"
#include "Engine/Interface/UIText.h"
#include "Features/MultiPlay/Room/Leaderboard/ILeaderboardPanelOpener.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayChatLog.h"
#include "Server/Tests/PlayTest.h"

namespace Nimb::Server {

class PlayTalks : public PlayTest {};

// The player's own words come back from the room, which lets nobody read what the filter forbids.
TEST_F(PlayTalks, AreReadByAllAsTheRoomAllows) {
    const Seat seat = TakeSeat(Publish("Coins"));
    ASSERT_TRUE(Play(Join(seat)));
    Touch(("#" + seat.Room.PlayCode).c_str());
    const UIText* notice = Fingers::Find("Code copied");
    ASSERT_TRUE(notice) << "Friends come by it.";
    // The plate is the notice's parent object. No ray at the notice's place may hit it, or it
    // would swallow taps.
    const SceneObject& plate = notice->GetTransform().Parent()->Owner();
    const auto hits = Raycaster::RaycastAll(Fingers::PlaceOf(*notice));
    EXPECT_TRUE(std::ranges::none_of(hits, [&](const auto& hit) { return hit.Target.Get() == &plate; }))
        << "Notices take no taps from what lies behind them.";
    auto& talks = Room().Resolve<IMultiPlayCommunicationBehaviour>();
    talks.SendChat("You idiot!");
    ASSERT_TRUE(StepUntil([&] { return !talks.MultiPlayChatLogs().empty(); }));
    const std::string heard = talks.MultiPlayChatLogs().front().Message;
    EXPECT_EQ(std::string::npos, heard.find("idiot")) << heard;
    EXPECT_TRUE(heard.starts_with("You ")) << heard;
    const std::string& own = Get<Model::UserRecord>().Name;
    EXPECT_TRUE(StepUntil([&] { return Fingers::Find(own + ": " + heard) != nullptr; }));

    Room().Resolve<ILeaderboardPanelOpener>().OpenAsync(LeaderboardView::Everything);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Ranking") != nullptr; }));
    // The first Escape closes the ranking. Only when that is gone does the second one bring up the
    // question whether to leave, which OK answers.
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Ranking") == nullptr; }));
    SyntheticInput::Strike(Key::Escape);
    Touch("OK");
    ExpectToBeHome();
}

}
