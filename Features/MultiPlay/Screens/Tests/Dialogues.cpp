/*
 * Sends dialogues to players of a hosted room and checks what comes back. The fixture hosts as
 * mira and adds the dialogue player; Tell then sends a story through the same manager on which the
 * tests listen for the response. A test has to subscribe before it tells, or the answer could pass
 * unheard.
 */
#include "Engine/Objects/Templates.h"
#include "Features/Dialogues/Tests/TalksTest.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayTemplates.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayDialoguePlayer.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"

namespace Nimb::Game {

namespace {

struct DialoguesOfRoomTest : TalksTest {
    struct Host : IMultiPlayLoginMessageProvider {
        LoginMessage Get() const override { return {.Mid = "mira", .Name = "Mira"}; }
    };

    DialoguesOfRoomTest() {
        // The container needs these bindings and the two installations before the manager can be
        // taken from it to start the network.
        container.BindValue(Mid("mira")).WithId("PlayerMid");
        container.BindSingle(templates);
        container.BindSingle(input);
        container.BindSingle<IMultiPlayLoginMessageProvider>(host);
        MultiPlayRoomInstaller::InstallProcess(container);
        MultiPlayRoomInstaller::InstallRoom(container);
        SceneObject::Create<MultiPlayNetworkManager>("Network").StartGameByHost(Get<MultiPlayManager>());
        InstantiateComponent2<MultiPlayDialoguePlayer>(container, SceneObject::Create("Dialogues"));
        Frames(3);
    }

    // The story shows one text and then exports 1 and 0, in this order. The $explicit.0 stands for
    // the first entry of the message's Texts.
    static constexpr const char* Question =
        "EXTERNAL ExportToken(value)\n@FeedSet TalkBox\n@SetSpeakerByAlias System\n$explicit.0\n~ "
        "ExportToken(1)\n~ ExportToken(0)\n-> DONE\n";

    void Tell(const char* target, const char* story = Question) {
        auto message = std::make_shared<InkDialogueMessage>();
        message->StoryId = Guid::New();
        message->Target = target;
        message->Value = story;
        message->Texts = {"Are you <b>ready</b>?"};
        Get<MultiPlayManager>().SendNetworkMessage(message);
        Frames(3);
    }

    MultiPlayTemplates templates = MultiPlayTemplates::Bare();
    PipoControlModeInputModel input;
    Host host;
};

TEST_F(DialoguesOfRoomTest, TellTheRoomWhatThePlayerChose) {
    std::vector<std::int32_t> choices;
    const Subscription answers = Get<MultiPlayManager>().Subscribe<InkDialogueResponseMessage>(
        [&](const InkDialogueResponseMessage& answer, const Mid&) { choices = answer.Choices; });
    // The host is mira, so a story for bob must leave the journal empty here.
    Tell("bob");
    EXPECT_EQ("", journal) << "It is for somebody else.";
    Tell("mira");
    // The dialogue goes on by taps, so they are repeated until the answer is there. The count ends
    // the loop if none ever comes, and the check below then fails.
    for (int patience = 10'000; choices.empty() && patience > 0; --patience) {
        SyntheticInput::Tap({200, 300});
        Frames(3);
    }
    EXPECT_THAT(choices, testing::ElementsAre(1, 0));
}

// The rule would wait for ever.
TEST_F(DialoguesOfRoomTest, AnswerEvenWhenTheyCannotBePlayed) {
    bool isAnswered = false;
    const Subscription answers = Get<MultiPlayManager>().Subscribe<InkDialogueResponseMessage>(
        [&](const InkDialogueResponseMessage&, const Mid&) { isAnswered = true; });
    // Tell sends a single text, so number 7 lies beyond the end and the story breaks off. The
    // answer has to come all the same.
    Tell("mira", "@FeedSet TalkBox\n@SetSpeakerByAlias System\n$explicit.7\n-> DONE\n");
    for (int i = 0; i < 100 && !isAnswered; ++i) Frames(1);
    EXPECT_TRUE(isAnswered);
    // The failure must also be reported, and by nothing more than this one line.
    EXPECT_EQ("IndexOutOfRangeException: There is no text $explicit.7\n", TakeLog());
}

}

}
