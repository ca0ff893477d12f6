/*
 * Tests what the game tells the player: system messages that queue, yes-or-no questions, alerts
 * that go by themselves, and notices about gains and visits. Time passes only through Frames, so
 * their counts decide what is still on the screen. Where a service is needed, a test binds a small
 * struct of its own, and calls and answers are noted in the heard string, whose order is then
 * compared.
 */
#include "Base/Records/PlayCondition.h"
#include "Base/Scenes/IGameSceneLoader.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Localization.h"
#include "Engine/Interface/Button.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/Screens/Messages/UIYesNoPopup.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Framework/Screens/Notices/NoticePlace.h"
#include "Framework/Screens/Notices/UINoticeFootprintOpener.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Framework {

class Messages : public ScreensTest {
protected:
    Messages() { Frames(); }
    RectTransform& Notices() { return Get<UILayerManager>()[UILayerType::Notice]; }
};

TEST_F(Messages, OfTheSystemComeOneAfterTheOther) {
    Get<PopupStack>().Open(MakeTemplate("behind"));
    auto& opener = Get<SystemPopupOpener>();
    // Loading is under way before the first message opens. The flag has to read as inactive while
    // a message waits for its answer, and as active again after the last one.
    const LoadingFlagScope waiting(Get<ILoadingFlag>());
    const Task<> first = opener.OpenAsync("first");
    const Task<bool> second = opener.OpenYesNoAsync(TermTextKeys::Buy, TermTextKeys::Yes, TermTextKeys::No);
    const Task<bool> third = opener.OpenYesNoAsync(TermTextKeys::Move, TermTextKeys::Yes, TermTextKeys::No);
    Frames(4);
    EXPECT_TRUE(Find("first"));
    EXPECT_FALSE(Find("Buy"));
    EXPECT_FALSE(Get<ILoadingFlag>().IsActive());
    PressBack();
    // Back closes neither the system message nor the popup behind it.
    EXPECT_EQ(1, Get<PopupStack>().Count());
    Tap("OK");
    EXPECT_TRUE(first.IsCompleted());
    EXPECT_FALSE(Find("first"));
    // Leaves time for the answered message to go and the next in the queue to open.
    Frames(8);
    Tap("Yes");
    EXPECT_TRUE(second.GetResult());
    Frames(8);
    Tap("No");
    EXPECT_FALSE(third.GetResult());
    EXPECT_TRUE(Get<ILoadingFlag>().IsActive());
}

TEST_F(Messages, OfTheSystemMayEndTheGame) {
    struct Loader : IGameSceneLoader {
        void RestartApp() override { ++Restarts; }
        int Restarts = 0;
    } loader;
    container.BindSingle<IGameSceneLoader>(loader);
    auto& opener = Get<SystemPopupOpener>();
    // WithKick::Yes makes the confirmation of this message restart the game. Until OK is tapped
    // nothing restarts.
    const Task<> kick = opener.OpenAsync("kicked", WithKick::Yes);
    const Task<> waiting = opener.OpenAsync("never");
    Frames(4);
    EXPECT_EQ(0, loader.Restarts);
    // Both tasks end as cancelled, that of the shown message and that of the queued one. The shown
    // popup remains, and its OK still restarts the game.
    opener.Dispose();
    Tap("OK");
    EXPECT_EQ(1, loader.Restarts);
    EXPECT_THROW(kick.GetResult(), OperationCancelledException);
    EXPECT_THROW(waiting.GetResult(), OperationCancelledException);
    EXPECT_FALSE(Find("never"));
}

// Ends with one message open and another queued, so tearing everything down has to cope with both.
TEST_F(Messages, MayStayUntilTheProgramEnds) {
    Get<SystemPopupOpener>().OpenAsync("open");
    Get<SystemPopupOpener>().OpenAsync("next");
    Frames(4);
    EXPECT_TRUE(Find("open"));
}

TEST_F(Messages, AskYesOrNo) {
    const auto* original = AssetCatalog::Instance().Load<SceneObject>("UIYesNoPopup")->GetComponent<UIYesNoPopup>();
    auto& stack = Get<PopupStack>();
    const auto ask = [&]() -> UIYesNoPopup& {
        UIYesNoPopup& popup = *PopupStackUtils::Open(stack, *original);
        popup.SetYesButtonText("Sure").SetNoButtonText("Never").SetText("Really?").SetOnClickYes(
            [this] { Hear("yes"); });
        Frames(4);
        return popup;
    };
    TakeHeard();
    const Task<bool> yes = ask().WaitAsync();
    // Opening is noted as well. Dropping it leaves only the answer to compare.
    TakeHeard();
    Tap("Sure");
    EXPECT_TRUE(yes.GetResult());
    // The click handler is heard before the popup is reported gone.
    EXPECT_EQ("yes left:0", TakeHeard());
    const Task<bool> closed = ask().WaitAsync();
    PressBack();
    Frames(2);
    // Closing by the back key counts as a no.
    EXPECT_FALSE(closed.GetResult());
}

TEST_F(Messages, GoByThemselves) {
    auto& alert = Get<Alert>();
    alert.Pop("one");
    // Makes the first alert 20 frames older. When the children are counted below, it is 34 frames
    // old and gone, while the second is 14 frames old and still there.
    Frames(20);
    alert.Pop(CommonTextKeys::NoticePrepare);
    Frames(4);
    const UIText* one = Find("one");
    const UIText* two = Find("NoticePrepare");
    ASSERT_TRUE(one && two);
    // The older alert has moved up to make room for the newer one.
    EXPECT_GT(one->GetTransform().Position().y, two->GetTransform().Position().y);
    Frames(10);
    EXPECT_EQ(1, Notices().ChildCount());
    alert.Withdraw(CommonTextKeys::NoticePrepare);
    Frames(1);
    EXPECT_EQ(0, Notices().ChildCount()) << "It is no longer true.";
}

TEST_F(Messages, LieAbovePopups) {
    const auto findHeight = [this](const char* words) {
        Get<Alert>().Pop(words);
        Frames(4);
        const float height = Find(words)->GetTransform().Position().y;
        // Waits until this alert has gone, since the next would otherwise push it up or share its
        // place, and the heights could not be compared.
        Frames(30);
        return height;
    };
    // Resolved for its effect alone; nothing is read from it.
    Get<NoticePlace>();
    const float usual = findHeight("in the village");
    Get<PopupStack>().Open(MakeTemplate("popup"));
    EXPECT_GT(findHeight("over the popup"), usual);
    PressBack();
    Frames(4);
    EXPECT_EQ(usual, findHeight("once it has gone"));
}

TEST_F(Messages, TellWhatHasJustHappened) {
    struct Texts : IPlayConditionTextBuilder {
        std::optional<std::string> GetConditionDesc(const PlayCondition&) const override { return "Plant trees"; }
    } conditions;
    container.BindSingle<IPlayConditionTextBuilder>(conditions);
    auto& notices = Get<UINoticeOpener>();
    notices.Open("a block", UINoticeCommon::IconType::CollectingBook);
    notices.Open("a letter", [this] { Hear("read"); }, UINoticeCommon::IconType::Mail);
    // The words come from the builder bound above, and the progress is shown as "2/5".
    notices.Open(PlayCondition(), PlayConditionProgress(2, 5));
    EXPECT_EQ(3, Notices().ChildCount());
    Frames(4);
    EXPECT_TRUE(Find("a block") && Find("Plant trees") && Find("2/5"));
    // Notices are children in the order they were opened, so index 1 is the letter, the one with
    // an action.
    auto* button = Notices().GetChild(1).Owner().GetComponentInChildren<Button>();
    ASSERT_TRUE(button);
    button->Click();
    // The second click must do nothing: "read" is heard once.
    button->Click();
    EXPECT_EQ("read", TakeHeard());
}

TEST_F(Messages, WelcomeVisitors) {
    struct Game : Object, IGainEffectPlayer, ISoundPlayer, IFootprintNoticeListener {
        explicit Game(std::string& journal) : Journal(journal) {}
        ParticleSystem& Play(GainEffectType, Vector2, int, int) override {
            return Journal += "stamp ", SceneObject::Create<ParticleSystem>("stamp");
        }
        // Notes the path from its last slash on, slash included. A path without any slash would
        // make substr throw.
        void PlayOneShot(std::string_view path) override { Journal += std::string(path.substr(path.rfind('/'))) + " "; }
        void PlayOneShot(const Guid&) override {}
        void OnFootprintNoticeClose() override { Journal += "closed"; }
        std::string& Journal;
    } game(heard);
    container.BindSingle<IGainEffectPlayer>(game);
    container.BindSingle<ISoundPlayer>(game);
    container.BindSingle<IFootprintNoticeListener>(game);
    container.BindSingle<UINoticeFootprintOpener>();
    auto& opener = Get<UINoticeFootprintOpener>();
    opener.PlayAsync("Mira", true, {});
    const Task<> complete = opener.AllCompleteAsync({});
    Frames(4);
    EXPECT_TRUE(Find("VisitSomeoneVillage Mira"));
    // Completed although the notice is still on the screen, so this task does not wait for it to
    // close.
    EXPECT_TRUE(complete.IsCompleted());
    Frames(50);
    // With true as the second argument neither sound nor stamp is played, so the closing is all
    // that is heard. The visit below passes false and gets both.
    EXPECT_EQ("closed", TakeHeard());
    CancellationSource visit;
    opener.PlayAsync("Mira", false, visit.Token());
    Frames(4);
    EXPECT_EQ("/cityrating_visit_stamp stamp ", TakeHeard());
    visit.Cancel();
    Frames(1);
    EXPECT_FALSE(Find("VisitSomeoneVillage Mira")) << "She has left the village.";
    // The listener hears of the closing even when the visit is cancelled.
    EXPECT_EQ("closed", TakeHeard());
}

}
