/*
 * Checks that a tap on a reward cell reports a mission only while its reward is receivable, and
 * that unknown states throw.
 */
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Features/LiveOps/Events/Rewards/UIEventRewardCellPresenter.h"
#include "Game/Flows/Rewards/UIRewardBubblePresenter.h"

namespace Nimb::Game {

class EventRewardCells : public FrameTest {};

TEST_F(EventRewardCells, AreTakenOnceAndOnlyWhenTheyAreDue) {
    auto& cell = SceneObject::Create("Cell").AddComponent<UIEventRewardCellPresenter>();
    int taken = 0;
    cell.OnClickReceiveMissionButton = [&](const EventMissionKey&) { ++taken; };
    using enum EventMemberState;
    // Receivable comes last, so the running count has to be 0, 0 and then 1.
    for (const EventMemberState state : {Progress, Received, Receivable}) {
        cell.LoadContents(RewardPair(BlockPiece(100)), state);
        cell.HandleOnClickReceiveButton();
        EXPECT_EQ(state == Receivable, taken);
    }
    // Playing the animation ends the receivable state, so the next tap leaves the count at 1.
    cell.PlayReceiveAnimation();
    cell.HandleOnClickReceiveButton();
    EXPECT_EQ(1, taken);
    // Neither 7 nor 3 below names a state, which only a cast can produce.
    EXPECT_THROW(cell.HandleRewardState(static_cast<RewardState>(7)), ArgumentOutOfRangeException);
    EXPECT_THROW(ToRewardState(static_cast<EventMemberState>(3)), ArgumentOutOfRangeException);
}

}
