/*
 * Checks what becomes of chat, private and system messages and announcements once they arrive. The
 * fixture just hosts, so "Room" is the one player present, and other speakers exist only as the
 * caster of a message. Tell sends a text through the server, and the tests then look at the chat
 * log, the Notice layer, bubbles in the world or the chat popup. Several tests depend on simulated
 * time, so the frame counts between their checks matter.
 */
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Interface/ListView.h"
#include "Features/MultiPlay/Room/Messages/Mentions.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayCommunicationBehaviour.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayCommunicationBubbleBehaviour.h"
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayAnnouncementTickerDaemon.h"
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayChatPresenter.h"
#include "Features/MultiPlay/Screens/Tests/PlayMapScreensTest.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

TEST(Mentions, TellWhomATextIsFor) {
    // Mentions are read from the start of the text, each from '@' to '#', until something else
    // follows. What comes after is kept untouched, including a later '@' or '#'.
    const auto hello = Mentions::Read("@1001#@민수_2#Hello @ all #1");
    EXPECT_THAT(hello.Players, ElementsAre("1001", "민수_2"));
    EXPECT_EQ("Hello @ all #1", hello.Rest);
    // The text doesn't begin with a mention, so nothing is taken from it.
    const auto nobody = Mentions::Read("me@home.com #1 @# @");
    EXPECT_THAT(nobody.Players, IsEmpty());
    EXPECT_EQ("me@home.com #1 @# @", nobody.Rest);
}

struct TalksOfRoomTest : PlayMapScreensTest {
    TalksOfRoomTest() { StartHosting(); }

    // What stands on the screen for this player alone.
    std::vector<std::string> PrivateLines() {
        std::vector<std::string> lines;
        // Takes the first child of the Notice layer for the box of lines. Announcements stand in
        // the same layer, so this doesn't suit a test that runs the ticker.
        const Transform& layer = container.Resolve<Framework::UILayerManager>()[Framework::UILayerType::Notice];
        if (layer.ChildCount() == 0) return lines;
        const Transform& list = *layer.GetChild(0).Find("Lines");
        for (int i = 0; i < list.ChildCount(); ++i) lines.push_back(TextAt(list.GetChild(i).Owner(), "Text"));
        return lines;
    }
    std::vector<std::string> Log() {
        std::vector<std::string> log;
        for (const auto& line : talks.MultiPlayChatLogs()) log.push_back(line.Mid.Text() + ": " + line.Message);
        return log;
    }

    IMultiPlayCommunicationBehaviour& talks = container.Resolve<IMultiPlayCommunicationBehaviour>();
};

TEST_F(TalksOfRoomTest, EachKindIsShownToWhomItIsFor) {
    Tell(CommunicationType::Chat, "Hello", "bob");
    Tell(CommunicationType::Chat, "Hi");
    EXPECT_THAT(Log(), ElementsAre("bob: Hello", "Room: Hi"));
    Tell(CommunicationType::PublicMessage, "Go!");
    EXPECT_EQ("Go!", talks.MultiPlayPublicMessageQueue().front());
    // Of the three private messages the own player sees just the one that names "Room". The
    // mentions are cut off, and the markup is shown as characters.
    Tell(CommunicationType::PrivateMessage, "@bob#Only for Bob");
    Tell(CommunicationType::PrivateMessage, "For nobody");
    Tell(CommunicationType::PrivateMessage, "@bob#@Room#You are <b>it</b>");
    // The system text is looked up as a key, and Texts answers with its last part and " {0}".
    Tell(CommunicationType::SystemMessage, "$client.PlayMap.Full");
    EXPECT_THAT(PrivateLines(), ElementsAre(RichTextHelper::AsWritten("You are <b>it</b>"), "Full {0}"));

    container.Resolve<PlayMapPlayerInfoStorage>().SetMute(Mid("bob"), true);
    Tell(CommunicationType::Chat, "Can you hear me?", "bob");
    // Still the two lines from before, as a muted player's chat doesn't enter the log.
    EXPECT_EQ(2u, Log().size());
    for (const char* line : {"1", "2", "3", "4", "5"}) Tell(CommunicationType::SystemMessage, line);
    // Less than 0.2 seconds have passed since the two older lines were checked, so they were
    // pushed out by the newer ones and did not run out of time.
    EXPECT_THAT(PrivateLines(), ElementsAre("1 {0}", "2 {0}", "3 {0}", "4 {0}", "5 {0}"));
    Frames(40, 0.1f);
    EXPECT_THAT(PrivateLines(), IsEmpty()) << "They go by themselves.";
}

TEST_F(TalksOfRoomTest, AnnouncementsComeOneAfterTheOther) {
    InstantiateComponent2<UIMultiPlayAnnouncementTickerDaemon>(container, SceneObject::Create("Ticker"));
    const Transform& layer = container.Resolve<Framework::UILayerManager>()[Framework::UILayerType::Notice];
    // Both are sent before the first has gone, so the second has to wait in the queue.
    for (const char* text : {"One", "Two"}) Tell(CommunicationType::PublicMessage, text);
    for (const char* text : {"One", "Two"}) {
        ASSERT_EQ(1, layer.ChildCount());
        EXPECT_EQ(text, TextAt(layer.GetChild(0).Owner(), "Band/Text"));
        // 5.2 seconds, long enough for one announcement to leave and the next to take its place,
        // but not for both to pass.
        Frames(52, 0.1f);
    }
    EXPECT_EQ(0, layer.ChildCount());
}

TEST_F(TalksOfRoomTest, WordsAreSeenInTheWorldWhereNameTagsAreHidden) {
    // Bubbles are made under this object, so its child count tells how many are seen.
    SceneObject& root = SceneObject::Create("Bubbles");
    container.BindSingle(root).WithId("ControlModePipoObjectRoot");
    container.BindSingle(
        *AssetCatalog::Instance().Load<InteractionObjectBubbleCatalog>("InteractionObjectBubbleCatalog"));
    container.BindSingle<VillageDirectInteractionBubblePoolManager>();
    container.BindInterfacesSingle<CustomTapHandlerChain>();
    // The host is the only player here, so the first Pipo is the own one.
    SceneObject& avatar = Room().PlayerPipos().front()->Owner();
    InstantiateComponent2<MultiPlayCommunicationBubbleBehaviour>(container, avatar);
    Frames();
    Tell(CommunicationType::Chat, "Here!");
    // While the name tags are visible they show the chat, and no bubble appears in the world.
    EXPECT_EQ(0, root.GetTransform().ChildCount());
    container.Resolve<MultiPlayUIState>().SetUIVisibility(false);
    // The bubble belongs to the avatar of "Room", so a line from bob must not appear there.
    Tell(CommunicationType::Chat, "Not you!", "bob");
    Tell(CommunicationType::Chat, "Here!");
    // The second line comes 3 seconds after the first and still stands 2 seconds later, so the
    // timer of the first must not close it. Another 2.5 seconds on, its own time is over.
    Frames(30, 0.1f);
    Tell(CommunicationType::Chat, "And here!");
    Frames(20, 0.1f);
    ASSERT_EQ(1, root.GetTransform().ChildCount()) << "The end of the first line is not that of the second.";
    EXPECT_EQ("And here!", TextAt(root.GetTransform().GetChild(0).Owner(), "Bubble/Text"));
    Frames(25, 0.1f);
    EXPECT_EQ(0, root.GetTransform().ChildCount());
}

TEST_F(TalksOfRoomTest, TheChatGroupsTheLinesOfEachSpeaker) {
    for (const char* speaker : {"bob", "bob", "Room", "Room", "ann"}) Tell(CommunicationType::Chat, "Hello", speaker);
    SceneObject& popup = Open("UIMultiPlayCommunicationPopup");
    const auto& list = *popup.GetTransform().Find("Card/Lines")->Owner().GetComponent<ListView>();
    std::vector<int> looks;
    for (int i = 0; i < list.ShownItemCount(); ++i) looks.push_back(list.ShownItem(i).TemplateIndex());
    // Own lines use templates 0 and 1, those of others 2 and 3. The first number of each pair
    // opens a group and the second continues it, so bob, bob, Room, Room, ann gives 2, 3, 0, 1, 2.
    EXPECT_THAT(looks, ElementsAre(2, 3, 0, 1, 2));

    auto& field = *popup.GetTransform().Find("Card/Input/Field")->Owner().GetComponent<InputField>();
    auto& chat = *popup.GetTransform().Find("Card/Input")->Owner().GetComponent<UIMultiPlayChatPresenter>();
    int sent = 0;
    const Subscription news = container.Resolve<Framework::GlobalEventBus>().OnPlayEvent.Subscribe(
        [&](PlayEventType type, const auto&) { sent += type == PlayEventType::EnterPlaySquareChat; });
    chat.OnSendChat();
    EXPECT_EQ(0, sent) << "Nothing is said without words.";
    field.SetText(std::string(120, 'a'));
    // The field cuts its text at 100 characters.
    EXPECT_EQ(std::string(100, 'a'), field.Text());
    EXPECT_TRUE(IsSeen(popup, "Card/Input/Field/Clear"));
    chat.OnSendChat();
    EXPECT_EQ(1, sent);
    // Sending empties the field, and the button for clearing it goes with the text.
    EXPECT_FALSE(IsSeen(popup, "Card/Input/Field/Clear"));
}

}

}
