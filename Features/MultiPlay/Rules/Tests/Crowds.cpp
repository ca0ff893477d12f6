/*
 * Puts rules under the strain of several players: touches that arrive together, players who leave
 * during a dialogue, texts that a filter has to check, and a loop that sends more than one frame
 * may carry. The rules count in scores how far they got, and the tests compare these with what
 * players or the room have heard.
 */
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Rules/Tests/PlayRulesTest.h"

namespace Nimb::Game {

namespace {

// Several players at once, who hurry, leave, and read what strangers have written.
struct CrowdsTest : PlayRulesTest {
    // As if all messages came in one frame.
    void Touch(const char* player, PlayInstanceKey instance) {
        const auto touch = std::make_shared<PipoTriggerEventMessage>();
        touch->InstanceId = instance.GetValue();
        Room().SendNetworkMessage(touch, Mid(player));
    }
};

}

TEST_F(CrowdsTest, TakeEachThingOnce) {
    constexpr PlayInstanceKey coin{3};
    const auto taking = [](const char* action, int score) {
        // The second rule counts too, though the first has taken the thing away by then.
        return PlayRuleSetPacked{
            {Rule({"PropCollideWithPlayer"}, {Do(action, {"PropInContext", "ThisPropInstance", "-1"})}),
             Rule({"PropCollideWithPlayer"}, {Count(score)})},
            {}};
    };
    map.Scenes[0].Stocks[1].RuleSet = taking("DeactivatePropInstance", 1);
    map.Scenes[0].Stocks.push_back({PlayStockKey(3), "Coin", "Prop", "1", taking("DeleteInstance", 2)});
    map.Scenes[0].Instances.push_back({.InstanceId = coin, .StockId = PlayStockKey(3), .Scale = Vector3::One});
    StartPlaying();
    Join("bob");
    // Four touches for either thing must count as 1. A 0 would mean that the second rule missed
    // the touch with which the first took the thing away, and more than 1 that later touches still
    // counted.
    for (const char* player : {"ann", "bob", "ann", "ann"}) {
        Touch(player, PropInstance);
        Touch(player, coin);
    }
    EXPECT_EQ(1, Score(1)) << "It was hidden.";
    EXPECT_EQ(1, Score(2)) << "It was deleted.";
}

TEST_F(CrowdsTest, GoOnWithoutThoseWhoLeaveTheirStories) {
    const auto talk = Do("OpenDialogue", {"PlayerInContext", "CasterPlayer", "-1"}, {1});
    const auto words = Do("InDialogueShowText", {"ConstText", "1"});
    SceneRules().push_back(Rule({"OnTryPipoAction"}, {talk, words, Count(1)}));
    SceneRules().push_back(Rule({"OnTryPipoAction"}, {talk, words, Do("Wait", {"1"}), Count(2)}));
    // Puts the wait of one second in front of the dialogue, so that this rule opens it for a
    // player who has left by then.
    std::swap(SceneRules().back().Sequence[0], SceneRules().back().Sequence[1]);
    StartPlaying();
    ThinPlayer& bob = Join("bob");
    bob.Say(PipoTryActionMessage());
    // Once the dialogue is on his screen, the first rule is held up by it, and its count must
    // still be 0.
    ASSERT_TRUE(StepUntil([&] { return !bob.Heard<InkDialogueMessage>().empty(); }));
    EXPECT_EQ(0, Score(1));
    players.pop_back();
    EXPECT_TRUE(StepUntil([&] { return Score(1) == 1; }, 5)) << "He left in the middle.";
    Pass(1.5);
    EXPECT_EQ(1, Score(2)) << "He was gone before it began.";
}

TEST_F(CrowdsTest, ReadNoBadWordsOfWhoeverMadeTheMap) {
    OnEvent(1, {Do("SendMessage", {"ConstText", "9"}), Do("SendMessage", {"ConstText", "1"}), Count(1)});
    OnEvent(2, {Do("SendMessageToPlayer", {"AllPlayers", "ConstText", "1"})});
    OnEvent(3, {Do("ForEachPlayers", {}, {1, 3}), Do("OpenDialogue", {"PlayerInContext", "EachPlayer", "0"}, {2}),
                Do("InDialogueShowText", {"ConstText", "1"}), Count(2)});
    StartPlaying();
    Join("bob");
    ListenToAll();
    // The filter fails at first, so the text must reach nobody, while the rules go on and count.
    filter.Answer("/filter/chat", {R"({"code":50000})", 500});
    Invoke(1);
    EXPECT_EQ("score 1 = 1", TakeTold()) << "The rule does not wait for the filter.";
    ASSERT_TRUE(StepUntil([&] { return filter.Requests().size() == 1; }, 5));
    EXPECT_EQ("", Pass(1)) << "Nobody has checked it.";
    Invoke(3);
    EXPECT_TRUE(StepUntil([&] { return Score(2) == 2; }, 5));
    EXPECT_EQ("score 2 = 1; score 2 = 2", TakeTold()) << "It goes on without the dialogue.";

    // From now on the filter answers. The text has to be asked for again, since the failure before
    // gave no words to show.
    filter.Answer("/filter/chat", {R"({"code":20000,"filtered_words":["hello"],"masked_text":"*****"})"});
    const auto hears = [this](int event, const char* line) {
        TakeTold();
        Invoke(event);
        EXPECT_TRUE(StepUntil([&] { return told.find(line) != std::string::npos; }, 5)) << told;
    };
    hears(1, R"(PublicMessage "*****")");
    hears(2, R"(PrivateMessage "@ann#@bob#*****")");
    hears(3, "[*****]");
    // Five events have used the text by now, so 3 requests are too few for a check at each use.
    EXPECT_GE(3u, filter.Requests().size()) << "The same words are checked once, and none that are not there.";
}

TEST_F(CrowdsTest, HearNoMoreAtOnceThanARoomCanTell) {
    // The loop makes 500 messages, which at 100 in a frame need five frames. The exact count at
    // the end shows that the rest are put off and not dropped.
    OnEvent(1, {Do("Loop", {"500"}, {1}), Do("FlashDisplay", {"AllPlayers", "FlashDisplay", "Go"})});
    StartPlaying();
    int heard = 0;
    news += Room().Subscribe<FlashDisplayMessage>([&](auto&, auto&) { ++heard; });
    Invoke(1);
    for (int frame = 1; frame <= 6; ++frame) {
        EXPECT_LE(heard, 100 * frame);
        FrameLoop::Run(0.01f);
    }
    EXPECT_EQ(500, heard);
}

}
