/*
 * Tests the Pipo widgets with small tables written out in the fixture. They check the talent
 * descriptions by level and gain state, the reuse of a list cell for another Pipo, and the way
 * from a locked story through its reward to the open story. StoriesOfTest stands in for both the
 * Pipo API and the reward flow in the last of these. It shares the reward record with the popup,
 * so that removing a reward there is what unlocks the story.
 */
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Texts/RichTextHelper.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Flows/Pipos/PipoViews.h"
#include "Game/Flows/Pipos/UIFullImagePipoInfoPopupPresenter.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Openers/Flows.h"
#include "Network/Player/PipoApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

// Pays the reward for a story, which is then told.
struct StoriesOfTest : Object, Network::IPipoApi, IRewardReceiveFlow {
    explicit StoriesOfTest(PipoFirstCollectRewardRecord& rewards) : Rewards(rewards) {}

    Task<Network::GachaPerkPipoApiResult> GachaPerkPipoAsync(int, Protocol::ProtoGachaPayKind,
                                                             PipoGachaGateKey) override {
        // The calls these tests do not expect throw, so that one made by mistake does not pass
        // unnoticed.
        throw NotSupportedException("");
    }
    Task<Network::GachaTutorialPerkPipoApiResult> GachaTutorialPerkPipoAsync(int, PipoGachaTutorialKey) override {
        throw NotSupportedException("");
    }
    Task<Network::AddHaveMetPerkPipoApiResult> AddHaveMetPerkPipoAsync(PerkKey) override {
        throw NotSupportedException("");
    }
    Task<Network::ReceivePipoFirstCollectRewardApiResult> ReceivePipoFirstCollectRewardAsync(PerkKey key) override {
        // Does locally what a successful answer stands for: the reward is no longer waiting. The
        // transaction it returns carries no changes.
        Rewards.Remove(key);
        co_return {std::make_shared<Protocol::ProtoReceivePipoFirstCollectRewardRes>(),
                   Model::Transaction(Model::TransactionType::ReceivePipoFirstCollectReward, {})};
    }
    Task<> RunAsync(ItemUpdateCommitResult, std::vector<RewardPopupOptionalCell>) override {
        // Counted so that the test can tell that the reward was shown once.
        ++Shown;
        return {};
    }
    Task<> OpenRewardPopupAsync(RewardGroup, std::vector<RewardPopupOptionalCell>) override { return {}; }
    Task<> RunBlockRewardAsync(BlockRewardsInputModel) override { return {}; }

    // A reference to the container's record, not a copy, so removals are seen by the popup too.
    PipoFirstCollectRewardRecord& Rewards;
    int Shown = 0;
};

class PiposTest : public Framework::ShopTest {
protected:
    PiposTest() {
        // Pipo 1 has a talent and a chat line, "Cinnamon", by which the story test recognises its
        // story. The other two have neither.
        tables.Rows["PerkPipo_Data"] = R"([
{"Key":1,"Name":"Mella","Desc":"Bakes","Says":{"Enter":"Fresh"},"MasteryPoint":[5,10,20],"Talent":1,
 "Characteristic":{"Chat":[{"Talk":"Cinnamon"}]}},
{"Key":2,"Name":"Bram","MasteryPoint":[1]}, {"Key":3,"Name":"Fenn","MasteryPoint":[1]}])";
        tables.Rows["PerkPipo_Fashion"] = R"([{"Key":1},{"Key":2},{"Key":3}])";
        tables.Rows["PerkPipo_PerkCategory"] = R"([{"PerkCategory":"Baking","PerkEntry":[1,2,3]}])";
        // One of the texts of the tests is a pattern for two.
        tables.Rows["PerkPipo_Talent"] = R"([
{"Key":1,"Title":"Oven","EffectDesc":"FormatMore","NoLevelEffectDesc":"Later","Param":[5,10,15]},
{"Key":2,"Title":"Thumb","EffectDesc":"FormatInputPopupByteNoti","Param":[7],
 "TalentType":"AddBonusItemGetProbability","AddBonus":{"RewardItems":{"Currency":{"Crystal":1}}}}])";
        // The part is installed by the name it is registered under, before a test adds its
        // widgets.
        Framework::MainSceneParts::InstallPart("World.PipoSources", container);
    }
};

TEST_F(PiposTest, SayWhatTheirTalentBrings) {
    auto& view = AddWidget<UISimplePipoTalentPresenter>("Talent");
    const auto& talents = Get<PerkPipoTalentTable>();
    const PerkPipoTalentInfo* oven = &talents[PerkPipoTalentKey(1)];
    const PerkPipoTalentInfo* thumb = &talents[PerkPipoTalentKey(2)];
    using enum PipoGainState;
    // Builds the expected markup with the presenter's default colour, so a change of theme does
    // not break the cases.
    const auto rising = [](const char* value) { return RichTextHelper::Color(Theme::Current().Primary, value); };
    // At level 2 the oven's second parameter, 10, is shown, and before a level-up the third, 15,
    // follows it. After the level-up the level is 3, and 15 stands alone in colour.
    const struct {
        const PerkPipoTalentInfo* talent;
        Level level;
        PipoGainState gain;
        std::string shown;
    } cases[] = {
        {nullptr, Level(2), None, "CitizenEmptyTalentDesc"},
        {oven, Level::Zero, None, "Later"},
        {oven, Level(2), None, "FormatMore 10"},
        {oven, Level(2), BeforeLevelUp, "FormatMore 10" + rising("\u25B615")},
        {oven, Level(3), AfterLevelUp, "FormatMore " + rising("15")},
        {thumb, Level(1), None, "Crystal/7"},
    };
    // One view serves all cases in turn, so each load must replace what the one before it showed.
    for (const auto& [talent, level, gain, shown] : cases) {
        view.LoadContents(talent, level, gain);
        EXPECT_TRUE(Find(shown)) << shown;
    }
}

TEST_F(PiposTest, InListsForgetWhoTheyWere) {
    auto& cell = AddWidget<UIPipoCellPresenter>("Cell");
    std::string clicked;
    cell.Init([&](PerkKey key) { clicked += "key" + key.ToString(); });
    // Both callbacks are set together, and the kind of content loaded last decides which one a
    // click reaches.
    cell.Init([&](PerkPipoRecord& record) { clicked += "record" + record.PerkKey().ToString(); });
    cell.LoadContents(std::make_shared<PerkPipoRecord>(PerkPipoGuid{Mid("me"), PerkKey(1)}, Level(3)), true);
    cell.HandleOnClick();
    // Loaded by key alone, the cell must drop the record of Pipo 1; otherwise the second click
    // would report that record again.
    cell.LoadContents(PerkKey(2), false);
    cell.HandleOnClick();
    EXPECT_EQ("record1key2", clicked);
    EXPECT_FALSE(cell.PerkPipoRecord());
}

TEST_F(PiposTest, TellTheirStoryOnceItsRewardIsTaken) {
    auto& rewards = Get<PipoFirstCollectRewardRecord>();
    StoriesOfTest stories(rewards);
    // The doubles are bound before the popup is added, so that they are there when its
    // dependencies are filled in.
    container.BindSingle<Network::IPipoApi>(stories);
    container.BindSingle<IRewardReceiveFlow>(stories);
    Get<PerkPipoRecordSet>().Add(std::make_shared<PerkPipoRecord>(PerkPipoGuid{Mid("me"), PerkKey(1)}, Level(1)));
    // The player owns Pipo 1, but its first reward still waits, which keeps the story locked.
    rewards.Add(PerkKey(1));

    auto& popup = AddWidget<UIFullImagePipoInfoPopupPresenter>("Popup");
    const std::vector<PipoInfo> pipos{{PerkKey(1), Level(1)}, {PerkKey(2), Level::Zero}, {PerkKey(3), Level::Zero}};
    popup.LoadContents(pipos, PerkKey(1));
    // Clicking the Pipo turns to the page where its story would be.
    popup.HandleOnClickPipo();
    EXPECT_FALSE(Find("Cinnamon"));
    // Of the story and its lock.
    const Framework::SimpleFSMController& page = *popup.Owner().GetComponents<Framework::SimpleFSMController>()[1];
    // State 1 is the locked story and state 0 the open one, as the checks after the reward show.
    EXPECT_EQ(1, page.CurrentState());
    popup.HandleOnClickStoryUnlock();
    // Gives the tasks started by the click time to run before their results are checked.
    Frames(60);
    EXPECT_EQ(1, stories.Shown);
    EXPECT_EQ(0, page.CurrentState());
    EXPECT_TRUE(Find("Cinnamon"));

    // From the first back to the last, and on to the first again.
    popup.HandleOnClickPrevPipo();
    // The last Pipo of the list, with key 3, has no such line, so its absence shows that the page
    // has changed.
    EXPECT_FALSE(Find("Cinnamon"));
    popup.HandleOnClickNextPipo();
    EXPECT_TRUE(Find("Cinnamon"));
}

}
