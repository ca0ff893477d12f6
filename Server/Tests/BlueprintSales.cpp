/*
 * Follows a creator's blueprint from building and publishing through its sales to its rewards, new
 * names and deletion. The fixture builds and publishes through the screen, while a second player
 * buys by calling the server directly, so the client learns of sales only from what the server
 * tells it. Most tests publish first and then open the panel of own blueprints, on whose first
 * cell the helpers tap. Tests with a delayed answer take the panel away or sort it anew in the
 * meantime, and check that the result still reaches the right record.
 */
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Engine/Interface/ListView.h"
#include "Features/BlueprintCatalog/Published/SortedPublishedBlueprintListProvider.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/CreatorStudio/Published/PublishedBlueprintManagementPanelOpener.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellPresenter.h"
#include "Features/CreatorStudio/Rewards/UIPublishedBlueprintGradeUpPopupPresenter.h"
#include "Framework/Looks/Selection/UIDropdown.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/VillageEdit.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Network/World/BlueprintApi.h"
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/VillageEditTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// A creator builds, others buy what he has built, and he takes what that has earned.
class SellingBlueprints : public VillageEditTest {
protected:
    void SetUp() override {
        VillageEditTest::SetUp();
        // The grade is set before anything is published. A test that needs another one overwrites
        // it in the same way.
        ChangeMe([](Saves::Player& player) {
            player.mutable_world()->mutable_simpleuserinfo()->set_creatorgrade("Sprout");
        });
    }
    static CreatorExp Exp() { return Services().Resolve<Model::UserRecord>().Creator.Exp; }
    static int CountPublished() { return Services().Resolve<PublishedBlueprintRecordSet>().Count(); }

    // On the building site of the sample village.
    static void BuildWithTwoBlocks() {
        // Takes the first building under construction, so there has to be one. Whoever calls this
        // a second time must put down a new building before.
        const auto site = Buildings().SelectUnderConstruction().front();
        Services().Resolve<IMyVillageBuildingRouter>().RouteAsync(site->Guid);
        ASSERT_TRUE(WaitFor(GameModeKeys::BuildMode));
        for (const int place : {2, 8}) {
            Edit().Resolve<BuildModeModel>().AddBlock(BlockKey(1), BlockTransform({place, 6, 0}, {}),
                                                      EditedBlockId::Undefined);
        }
        Rest();
        // The order matters, as each button follows from the one before: first out of the editor,
        // then through the opening.
        for (const char* button : {"Save", "Open", "Confirm"}) Press(button);
        ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
        CelebrateOpening();
    }
    void Publish() {
        BuildWithTwoBlocks();
        EXPECT_TRUE(StepUntil([] { return Fingers::Find("Now on sale"); }));
        // Waits until no interruption is reserved any more, so that none comes between the taps of
        // the test.
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
        ASSERT_EQ(1, CountPublished());
    }
    void Sell(int count) {
        // Needs a published blueprint, for begin() of an empty set must not be dereferenced.
        const auto& blueprint = **Services().Resolve<PublishedBlueprintRecordSet>().begin();
        TestPlayer buyer = NewPlayer();
        buyer.Enter();
        Protocol::ProtoBuyBlueprintItemReq2 order;
        order.set_blueprintguidbytes(blueprint.Guid.ToByteString());
        // A guess to begin with. If the grade is another by now, the answer names it and the next
        // order uses it.
        order.set_grade(1);
        // Counts sales and not calls: with two changes of grade among the orders, 20 sales take 22
        // calls.
        for (int sold = 0; sold < count;) {
            const auto answer = buyer.Call(Protocol::Rpcs::BuyBlueprintItem2, order);
            ASSERT_EQ("", buyer.Error);
            // Nothing is sold at an old price.
            if (!answer.has_changedblueprintinfo()) ++sold;
            if (answer.has_changedblueprintinfo()) order.set_grade(answer.changedblueprintinfo().grade());
        }
    }
    static void OpenOwnBlueprints() {
        Services().Resolve<PublishedBlueprintManagementPanelOpener>().OpenAsync({});
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIPublishedBlueprintManagementPanel"); }));
        Rest();
    }
    static std::string ReadPositionWhileScrolling() {
        auto* list = Scenes::FindObject("UIPublishedBlueprintManagementPanel")->GetComponentInChildren<ListView>();
        // Reads the position between the beginning and the end of a drag. If it is not shown, the
        // text stays empty and the comparison in the test fails without a null pointer being
        // followed.
        list->OnBeginDragList();
        Rest(2);
        const auto* position = Scenes::FindObject("Position");
        const std::string text = position ? position->GetComponentInChildren<UIText>()->Text : "";
        list->OnEndDragList();
        return text;
    }
    // A reward may still be on its way, or fly.
    static void WaitForAnswer() {
        ASSERT_TRUE(StepUntil([] { return !IsBusy(); }));
    }
    // What the tap does depends on the state of the blueprint. While a reward is left it collects
    // that, afterwards it opens the details with the button to rename, and in delete mode it
    // selects. Waiting first keeps a tap from falling into an earlier request.
    static void TapFirst() {
        WaitForAnswer();
        Scenes::FindObject("UIPublishedBlueprintManagementPanel")
            ->GetComponentInChildren<UIPublishedBlueprintCellPresenter>()
            ->HandleOnSelect();
    }
    static void SelectFirst() {
        WaitForAnswer();
        // Turns the next tap into a selection. Any reward should be collected before, as the
        // server refuses to delete a blueprint that has one left.
        Scenes::FindObject("DeleteMode")->GetComponent<Button>()->Click();
        TapFirst();
        Rest();
    }
    // The player is asked twice, since nothing would be left.
    static void DeleteSelected() {
        Press("Delete");
        // The first press brings up a question that has a button called Delete as well. Its Cancel
        // shows that it is there, so the second press goes to the question.
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Cancel"); }));
        Rest();
        for (const char* button : {"Delete", "OK"}) Press(button);
    }
};

TEST_F(SellingBlueprints, EarnsWhatTheButtonPromises) {
    Publish();
    Sell(20);
    OpenOwnBlueprints();
    EXPECT_EQ("1", ReadPositionWhileScrolling());
    EXPECT_TRUE(Fingers::Find("546")) << "6 for publishing it, 480 for its sales, and 20 and 40 for its grades.";
    Press("Collect all");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Earned"); }));
    EXPECT_EQ(CreatorExp(546), Exp());
    // Enters anew, so the sum has to come from what the server has stored.
    Enter();
    EXPECT_EQ(CreatorExp(546), Exp());
}

TEST_F(SellingBlueprints, ShowsWhatAnotherDeviceHasTakenAsTaken) {
    Publish();
    OpenOwnBlueprints();
    // This device never hears of the answer.
    const auto taken = Services().Resolve<Network::IBlueprintApi>().ReceiveAllBlueprintRewardAsync();
    // The call went past the panel, so its cell still offers a reward that the server has already
    // paid.
    ASSERT_TRUE(StepUntil([&] { return taken.IsCompleted(); }));
    TapFirst();
    // The tap brings the client up to date: 6 for publishing, and not 12, although it was asked
    // for twice.
    EXPECT_TRUE(StepUntil([] { return Exp() == CreatorExp(6); }));
    Rest();
    TapFirst();
    EXPECT_TRUE(StepUntil([] { return Scenes::FindObject("Rename"); })) << "Nothing is left to take.";
}

TEST_F(SellingBlueprints, PaysAlsoWhenThePlayerIsGoneByThen) {
    Publish();
    OpenOwnBlueprints();
    Post("/control/faults?path=ReceiveBlueprintReward&delay=500");
    TapFirst();
    // The cell that asked is gone before the delayed answer comes, yet the experience has to
    // arrive.
    Services().Resolve<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
    EXPECT_TRUE(StepUntil([] { return Exp() == CreatorExp(6); }));
    EXPECT_EQ("", WaitForRest());
}

TEST_F(SellingBlueprints, LeavesTheRewardOfAnotherThatTakesTheCell) {
    Publish();
    PlayerStore store(folder / "players.db", {});
    // Makes a second blueprint out of the first, with a Guid of its own. It is an hour older,
    // 3,600,000 milliseconds, but has 9 likes, so sorting by time and sorting by likes put
    // different ones first.
    Saves::Blueprint liked = store.BlueprintsOf(Services().Resolve<Model::UserRecord>().Mid.ToString()).front();
    auto& info = *liked.mutable_info()->mutable_simpleblueprintinfo();
    info.set_blueprintguidbytes(BlueprintGuid(Guid::New()).ToByteString());
    info.set_createtimemillisec(info.createtimemillisec() - 3'600'000);
    info.set_likecount(9);
    store.SaveBlueprint(liked);
    OpenOwnBlueprints();
    Post("/control/faults?path=ReceiveBlueprintReward&delay=1000");
    TapFirst();
    // Sorts by likes while the answer is on its way, so the tapped cell now shows the other
    // blueprint.
    Scenes::FindObject("UIPublishedBlueprintManagementPanel")
        ->GetComponentInChildren<Framework::UIDropdown>()
        ->OnValueChanged.Invoke(static_cast<int>(BlueprintListSortType::LikeCount));
    ASSERT_EQ(CreatorExp(), Exp()) << "The answer is still on its way.";
    ASSERT_TRUE(StepUntil([] { return Exp() == CreatorExp(6); }));
    WaitForAnswer();
    // The 6 belong to the blueprint that was tapped. The one now in its cell must still offer its
    // own reward, and collecting that makes 12.
    EXPECT_TRUE(Fingers::Find("Publishing reward"));
    TapFirst();
    EXPECT_TRUE(StepUntil([] { return Exp() == CreatorExp(12); }));
    WaitForAnswer();
    EXPECT_FALSE(Fingers::Find("Publishing reward"));
}

TEST_F(SellingBlueprints, HasNoFurtherToGoAtTheTop) {
    // Replaces the grade from SetUp with the highest and must come before publishing, whose reward
    // of 6 then turns 40,000 into 40,006.
    ChangeMe([](Saves::Player& player) {
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorgrade("Star");
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorexp(40000);
    });
    Publish();
    OpenOwnBlueprints();
    EXPECT_TRUE(Fingers::Find("MAX"));
    Press("Collect all");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Earned"); }));
    Rest(60);
    EXPECT_TRUE(Fingers::Find("40,006"));
}

TEST_F(SellingBlueprints, CelebratesTheHighestGradeMost) {
    Protocol::ProtoSimpleBlueprintInfo info;
    info.set_blueprintguidbytes(BlueprintGuid(Guid::New()).ToByteString());
    // Exists in this test alone. The popup is shown directly, so no sale has to lead up to these
    // grades.
    const PublishedBlueprintRecord blueprint(info);
    for (const int grade : {5, 4}) {
        // The contents are loaded through references to the blueprint and the grade. That holds
        // because each round waits for the popup to close before the grade changes.
        PopupViews::ShowAsync<UIPublishedBlueprintGradeUpPopupPresenter>(
            Services().Resolve<Framework::PopupOpener>(), "UIBlueprintGradeUpPopup",
            [&](auto& popup) { popup.LoadContents(blueprint, grade); });
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIBlueprintGradeUpPopup"); }));
        Rest();
        // Checks both ways: fireworks for grade 5, and none for grade 4.
        EXPECT_EQ(grade == 5, Scenes::FindObject("Fireworks") != nullptr);
        // A tap skips the film, and the next one leaves.
        for (int tap = 0; tap < 2; ++tap) {
            Rest(60);
            Scenes::FindObject("UIBlueprintGradeUpPopup")->GetComponent<Button>()->Click();
        }
        EXPECT_TRUE(StepUntil([] { return !Scenes::FindObject("UIBlueprintGradeUpPopup"); }));
    }
}

TEST_F(SellingBlueprints, DeletesNothingThatHasARewardLeft) {
    Publish();
    OpenOwnBlueprints();
    TapFirst();
    ASSERT_TRUE(StepUntil([] { return Exp() > CreatorExp(); })) << "The reward for publishing it comes first.";
    SelectFirst();
    // Sold after the selection, so a new reward waits on the server while the client still takes
    // the blueprint for one without any. The refusal has to come from the server.
    Sell(1);
    DeleteSelected();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Collect the rewards of this blueprint first."); }));
    EXPECT_EQ(1, CountPublished());
    Rest();
    // Collects the reward of that sale. With nothing left, the same steps now delete the
    // blueprint.
    TapFirst();
    SelectFirst();
    DeleteSelected();
    EXPECT_TRUE(StepUntil([] { return CountPublished() == 0; }));
}

TEST_F(SellingBlueprints, EndsAlsoWhenThePlayerIsGoneByThen) {
    Publish();
    OpenOwnBlueprints();
    TapFirst();
    ASSERT_TRUE(StepUntil([] { return Exp() > CreatorExp(); }));
    SelectFirst();
    // Goes through the questions by hand and not with DeleteSelected, because the delay has to be
    // set just before the last button.
    Press("Delete");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Cancel"); }));
    Rest();
    Press("Delete");
    Post("/control/faults?path=DeleteBlueprintFromSaleList&delay=1500");
    Fingers::Tap("OK");
    // Gives the request a few frames to leave before the panel is taken away.
    Rest(5);
    Services().Resolve<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
    ASSERT_EQ(1, CountPublished()) << "The answer is still on its way.";
    EXPECT_TRUE(StepUntil([] { return CountPublished() == 0; }));
    // Checks against a new login too, so the blueprint is gone on the server and not just on this
    // device.
    ExpectLoginToAgree();
    EXPECT_EQ(0, CountPublished());
}

TEST_F(SellingBlueprints, GivesThemOtherNames) {
    Publish();
    OpenOwnBlueprints();
    // Its reward comes first.
    TapFirst();
    // The first tap collected the reward. This one waits for its answer and then opens the
    // details.
    TapFirst();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("Rename"); }));
    Scenes::FindObject("Rename")->GetComponent<Button>()->Click();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIBlueprintNameChangePopup"); }));
    Rest();
    Scenes::FindObject("UIBlueprintNameChangePopup")
        ->GetComponentInChildren<Framework::UIInputPopup>()
        ->SetInputText("Rose garden");
    Press("Confirm");
    WaitForAnswer();
    EXPECT_TRUE(Fingers::Find("Rose garden"));
    // After entering anew the name can no longer come from what the panel remembered.
    Enter();
    OpenOwnBlueprints();
    EXPECT_TRUE(Fingers::Find("Rose garden"));
}

TEST_F(SellingBlueprints, TellsThatThereIsNoRoomForMore) {
    Publish();
    const int most = Services().Resolve<Data::BlueprintSettings>().BlueprintMaxRegistrableCount;
    PlayerStore store(folder / "players.db", {});
    Saves::Blueprint blueprint = store.BlueprintsOf(Services().Resolve<Model::UserRecord>().Mid.ToString()).front();
    // Begins at 1 because one is published already: with a limit of 50 this adds 49. Each needs a
    // new Guid, or it would overwrite the one before.
    for (int i = 1; i < most; ++i) {
        blueprint.mutable_info()->mutable_simpleblueprintinfo()->set_blueprintguidbytes(
            BlueprintGuid(Guid::New()).ToByteString());
        store.SaveBlueprint(blueprint);
    }
    // The first building site was used up by Publish, so another building is placed to have
    // something to open.
    Services().Resolve<IPlaceNewBuildingModeStarter>().StartAsync(BuildingKey("aAttraction2x2"), nullptr);
    PutDown();
    // Not Publish, which expects the sale to be announced. Here the building opens, but its
    // blueprint finds no room.
    BuildWithTwoBlocks();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("At most 50 are possible."); }));
    EXPECT_FALSE(Fingers::Find("Now on sale"));
}

}
