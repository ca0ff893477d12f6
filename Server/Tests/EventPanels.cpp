/*
 * Drives the event panel through its tabs and buttons while time goes on, answers get lost and
 * events end. The clock is moved first and the login or loading comes after it, or time passes in
 * the middle of play. The tests then look at three things that have to agree: what the page shows,
 * which dots the tabs carry, and what the wallet and the records hold. Where a reward is taken, a
 * fresh login at the end often confirms that the server has paid the same.
 */
#include "Base/Interface/RectTransformUtils.h"
#include "Base/Types/KeySets.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Features/LiveOps/Events/Notices/EventDotService.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Features/LiveOps/Events/Panel/UIEventPanelPresenter.h"
#include "Features/LiveOps/Events/Panel/UIEventTabListPresenter.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Model/Events/GameModes.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Server/Tests/EventTest.h"

namespace Nimb::Server {

// By the tabs and buttons of the panel. It is the winter of 2027.
class EventPanels : public EventTest {
protected:
    // News come with the spring, and May asks for a design of the player's own.
    void LoginInApril() {
        // The time must have passed before the login, so that the events of that day are there
        // from the start.
        Wait(Seconds::_1Day * 78);
        Login();
    }
    void LoginInMay() {
        Wait(Seconds::_1Day * 122);
        Login();
    }
    static constexpr const char* design = "Design2027";
};

TEST_F(EventPanels, PayOnceForTwoTaps) {
    LoginInMay();
    Count("Design2027.1", 1);
    const auto& dots = Services().Resolve<EventDotService>();
    // The green dot stands for a reward that waits, the other for an event not yet looked at.
    // Opening the page clears the second, and taking the reward clears the first.
    EXPECT_TRUE(dots.ContainsGreenDot(EventKey(design)));
    EXPECT_TRUE(dots.ContainsNewDot(EventKey(design)));
    const std::int64_t before = Crystals();
    Open(design);
    EXPECT_FALSE(dots.ContainsNewDot(EventKey(design)));
    // The second tap comes before the answer to the first can have changed the button.
    for (int tap = 0; tap < 2; ++tap) {
        Fingers::Tap("Take");
        FrameLoop::Run(0.02f);
    }
    ASSERT_TRUE(StepUntil([=] { return Crystals() == before + 20; }));
    Rest();
    EXPECT_FALSE(dots.ContainsGreenDot(EventKey(design)));
    LeavePanel();
    ExpectLoginToAgree();
    // Asked again after the new login, because the wait above would already have ended before a
    // second 20 came in.
    EXPECT_EQ(before + 20, Crystals());
}

TEST_F(EventPanels, ShowWhatWasTakenWhileThePlayerWasElsewhere) {
    LoginInMay();
    Count("Design2027.1", 1);
    const std::int64_t before = Crystals();
    Open(design);
    Fingers::Tap("Take");
    FrameLoop::Run(0.02f);
    // There and back before the server has answered.
    auto& panel = *Scenes::FindObject("UIEventPanel")->GetComponent<UIEventPanelPresenter>();
    // Called on the presenter itself, without a frame between the two tabs, so that the page is
    // built anew while the request is still open.
    for (const char* event : {"Invitation", design}) panel.HandleOnClickTab(EventKey(event));
    ASSERT_TRUE(StepUntil([=] { return Crystals() == before + 20; }));
    Rest();
    // The page that came back must also learn of the answer, or it would offer the reward again.
    EXPECT_FALSE(Fingers::Find("Take"));
    LeavePanel();
}

TEST_F(EventPanels, ScrollToTheTabOfTheirEvent) {
    LoginInMay();
    Open(design);
    auto& tabs = *Scenes::FindObject("UIEventPanel")->GetComponentInChildren<UIEventTabListPresenter>();
    // Two tabs high.
    RectTransform& list = tabs.Owner().GetRectTransform();
    // The delta is added to the height of the parent: with a parent of 700 it becomes -460, which
    // leaves 240, or two tabs of 120.
    list.SetSizeDelta({list.SizeDelta().x, 240 - list.Parent()->Owner().GetRectTransform().Size().y});
    // Loaded again because the list has to scroll for its new height.
    tabs.LoadContents(EventKey(design));
    Rest();
    const RectTransform& tab = Fingers::Find("Your own design")->Rectangle();
    // Both are compared in world coordinates, since the tab and the list have different parents.
    // The middle of the tab is enough.
    EXPECT_TRUE(RectTransformUtils::GetWorldRect(list).Contains(RectTransformUtils::GetWorldRect(tab).Center()));
}

TEST_F(EventPanels, CloseWhenTheirEventEnds) {
    LoginInMay();
    Open(design);
    EXPECT_TRUE(Fingers::Find("Your own design"));
    // Twenty days on, the event is over while its page is still open. A message comes up, and the
    // panel goes once that is answered.
    Pass(Seconds::_1Day * 20);
    Touch("OK");
    EXPECT_TRUE(StepUntil([] { return !IsOpen(); }));
    EXPECT_FALSE(Services().Resolve<EventDotService>().ContainsNewDot(EventKey(design)));
    EXPECT_EQ("", WaitForRest());
}

TEST_F(EventPanels, CloseBehindAGiftThatThePlayerLooksAt) {
    // The train of August.
    Wait(Seconds::_1Day * 200);
    Login();
    Open("Train2027");
    Fingers::Tap("Take");
    const auto& popups = Services().Resolve<Framework::PopupStack>();
    // The gift must be on the screen before time passes, or the event would end with nothing in
    // front of the panel.
    ASSERT_TRUE(StepUntil([&] { return popups.Count() == 1; }));
    Pass(Seconds::_1Day * 20);
    Touch("OK");
    ASSERT_TRUE(StepUntil([] { return !IsOpen(); }));
    // The panel goes first and the gift may stay. Tapping beside it closes it, and whatever
    // follows it is closed in the same way.
    ASSERT_TRUE(StepUntil([&] {
        if (popups.Count() > 0) SyntheticInput::Tap({60, 60});
        Rest();
        return popups.Count() == 0;
    }));
    EXPECT_EQ("", WaitForRest());
}

TEST_F(EventPanels, ShowThePageThatWasChosenLastAndLeadFromThere) {
    LoginInApril();
    Open("News2027Spring");
    EXPECT_TRUE(Fingers::Find("Find out more"));
    // Three taps without a frame between them, so three pages are asked for at once. The last
    // choice has to win, whichever page is ready first.
    for (const char* tab : {"A neighbour to see", "Spring has begun", "A neighbour to see"}) Fingers::Tap(tab);
    Rest();
    EXPECT_FALSE(Fingers::Find("Find out more"));
    Touch("Visit");
    EXPECT_TRUE(StepUntil([] {
        return Services().Resolve<Model::ICurrentGameMode>().CurrentGameModeKey() == GameModeKeys::SomeoneVillage;
    }));
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ("", WaitForRest());
}

TEST_F(EventPanels, ShowTheFirstGiftsThatStillWait) {
    Login();
    Framework::DumbPanelExit exit;
    const EventPanelServant servant(Services().Resolve<EventPanelServant::Services>(), exit);
    const EventKey gifts("FirstGifts");
    auto& record = Services().Resolve<Model::EventRecordSet>().AttendanceRecords().At(gifts);
    // Writes the days straight into the record, without a server, and returns the group, the index
    // of today, the index of the last gift taken, the day shown and the first day of the group.
    const auto show = [&](int there, int taken) {
        record.CurrentAttendanceDay = there;
        record.ReceivedRewardDay = taken;
        const EventAttendanceGroupItem shown = servant.GetActivatedAttendanceEventInfo(gifts);
        return std::tuple(shown.EventGroupKey.ToString(), shown.CurrentIndexOfGroup, shown.ReceivedIndexOfGroup,
                          shown.TargetDay, shown.BaseDayCount);
    };
    // Indexes count from the group's first day: day 1 is index 0, and nothing taken gives -1.
    EXPECT_EQ(std::tuple("FirstGifts1", 0, -1, 1, 1), show(1, 0));
    // Day 20 lies beyond the group, so it stops at index 6, day 7. With 3 gifts taken, the first
    // group still has some waiting and stays.
    EXPECT_EQ(std::tuple("FirstGifts1", 6, 2, 7, 1), show(20, 3));
    // Seven taken finish the first group. The second begins on day 8, so day 9 is index 1 and
    // nothing of it is taken: 7 - 8 = -1.
    EXPECT_EQ(std::tuple("FirstGifts2", 1, -1, 9, 8), show(9, 7));
    // With everything taken there is no further group, and the last one stays.
    EXPECT_EQ(std::tuple("FirstGifts2", 6, 6, 14, 8), show(14, 14));
}

TEST_F(EventPanels, MarkTheGiftOfANewDay) {
    Login();
    const EventKey gifts("FirstGifts");
    Open("FirstGifts");
    auto& dots = Services().Resolve<EventDotService>();
    auto& record = Services().Resolve<Model::EventRecordSet>().AttendanceRecords().At(gifts);
    record.ReceivedRewardDay = record.CurrentAttendanceDay;
    // The record was changed by hand, so the dots have to be told to look again.
    dots.RefreshAllEvents();
    EXPECT_FALSE(dots.ContainsGreenDot(gifts));
    Pass(Seconds::_1Day);
    EXPECT_EQ(2, record.CurrentAttendanceDay);
    EXPECT_TRUE(dots.ContainsGreenDot(gifts));
    // The open page has it, too.
    Fingers::Tap("Day 2");
    EXPECT_TRUE(StepUntil([&] { return record.ReceivedRewardDay == 2; }));
}

TEST_F(EventPanels, ShowTheGiftOfADayThatBeganWhileThePlayerCameIn) {
    Login();
    // Leaves a minute of the first day. The 120 seconds that pass once loading is complete then
    // end a minute into the second day, before the player is in play.
    Wait(Seconds::_1Day - Seconds(60));
    Scenes::Load("Splash");
    const std::string loaded = Data::EmbeddedTextRepo::Get(Data::TitleSceneTextKeys::LoadComplete);
    ASSERT_TRUE(StepUntil([&] { return Fingers::Find(loaded); }));
    Pass(Seconds(120));
    ASSERT_TRUE(StepUntil([] { return MainScene::IsInPlay(); }));
    Open("FirstGifts");
    const auto& gifts = Services().Resolve<Model::EventRecordSet>().AttendanceRecords();
    EXPECT_EQ(2, gifts.At(EventKey("FirstGifts")).CurrentAttendanceDay);
}

TEST_F(EventPanels, PayForTwoNightsOnceWhenTheAnswerIsLost) {
    Login();
    for (int night = 0; night < 2; ++night) Pass(Seconds::_1Day);
    const std::int64_t before = Crystals();
    Open("FirstGifts");
    // The server's answer to the next claim gets lost, so the client cannot know whether it was
    // paid.
    Post("/control/faults?path=ReceiveAttendanceEventRewards&kind=lost");
    Fingers::Tap("Day 1");
    ASSERT_TRUE(StepUntil([=] {
        // The comma keeps the rest within the condition: without a message there is nothing to
        // wait for.
        if (Fingers::Find("OK")) Fingers::Tap("OK"), Rest();
        return Crystals() == before + 5;
    })) << "That is the gift of the third day.";
    ExpectLoginToAgree();
    EXPECT_EQ(before + 5, Crystals());
}

TEST_F(EventPanels, GiveWayToStoriesAndComeBack) {
    LoginInMay();
    Open(design);
    Framework::DumbPanelExit exit;
    EventPanelServant servant(Services().Resolve<EventPanelServant::Services>(), exit);
    const Task<> story = servant.PlayDialogueAsync("EventChapter1");
    const auto& panels = Services().Resolve<Framework::PanelStack>();
    // Checked before any frame has run: the panel has to give way as soon as the story starts.
    EXPECT_FALSE(panels.GetActivePanel());
    ASSERT_TRUE(StepUntil([&] {
        // Held for a rest before it is let go, and repeated until the story has come to its end.
        SyntheticInput::Press({400, 300});
        Rest();
        SyntheticInput::Release({400, 300});
        Rest();
        return story.IsCompleted();
    }));
    story.GetResult();
    EXPECT_TRUE(panels.GetActivePanel());
    EXPECT_TRUE(Fingers::Find("Your own design"));
    SyntheticInput::Strike(Key::Escape);
    EXPECT_EQ("", WaitForRest());
}

}
