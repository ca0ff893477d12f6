/*
 * Checks two labels whose work goes on after the call that started it. One shows the type of a
 * building once a repository has told who made it, and the other moves the buttons of a menu in
 * and out. In both, a new call may come while an older one is still under way, and the newest must
 * decide what is shown.
 */
#include <deque>

#include "Data/Texts/Tests/TextsOfTest.h"
#include "Engine/Interface/UIText.h"
#include "Game/Previews/Labels/BuildingLabels.h"
#include "Game/Previews/Labels/UIBridgeDirection.h"
#include "Game/Previews/Tests/ViewTest.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Network/World/AttractionInfoRepo.h"

namespace Nimb::Game {

class LabelTest : public ViewTest {};

namespace {

struct SlowInfos : Object, Network::IAttractionInfoRepo {
    using Interfaces = Types<Network::IAttractionInfoRepo>;
    using Info = std::shared_ptr<AttractionInfoRecord>;
    // A deque leaves the open requests where they are when another is added.
    std::deque<CompletionSource<Info>> Answers;
    Task<Info> GetAsync(SegmentGuid) override { return Answers.emplace_back().GetTask(); }
    void Invalidate(SegmentGuid) override {}
};

}

TEST_F(LabelTest, AnOlderAnswerNeverReplacesANewerOne) {
    Data::Texts all{{"$client.Term.MyAttraction", "Mine"}, {"$client.Term.Attraction", "Somebody's"}};
    TextRepo texts(std::make_unique<Data::TextsOfTest>(all));
    UserRecord player(Mid("Mira"), "Mira", Level(3), {}, Level::One);
    SlowInfos infos;
    container.BindSingle(texts);
    container.BindSingle(player);
    container.BindInterfacesSingle(infos);
    auto& label = Make<UIBuildingTypePresenter>(
        R"({"rect":{},"components":{"UIText":{},"UIBuildingTypePresenter":{"_buildingType":"."}}})");
    const std::string& shown = label.GetComponent<UIText>()->Text;

    SegmentRecord attraction;
    attraction.BuildingKey = BuildingKey("aTower");
    label.LoadContents(attraction);
    // Both requests are for the same building, so comparing buildings cannot tell the answers
    // apart; the label has to know which request was the last.
    label.LoadContents(attraction);
    auto own = std::make_shared<AttractionInfoRecord>();
    // The maker has the Mid of the player, which makes the attraction the player's own.
    own->OriginMaker.emplace().User.Mid = Mid("Mira");
    infos.Answers[1].SetResult(own);
    EXPECT_EQ("Mine", shown);
    // This late answer names no maker and would turn the text into the other one if it were
    // accepted.
    infos.Answers[0].SetResult(nullptr);
    EXPECT_EQ("Mine", shown);

    label.LoadContents(attraction);
    // A new load empties the text at once, so the old words do not stand there during the wait.
    EXPECT_EQ("", shown);
    infos.Answers[2].SetResult(nullptr);
    EXPECT_EQ("Somebody's", shown) << "Nobody knows who made it.";
}

TEST_F(LabelTest, MenuButtonsComeFromBothSidesAndTheLastCallCounts) {
    auto& menu = Make<UIBridgeDirection>(R"({"rect":{},"components":{"UIBridgeDirection":{"interval":100,"duration":0.3,
        "distance":50,"_titleTransform":"Title","_titleCanvasGroup":"Title","_categoryAnimations":[{"_target":"A"},
        {"_target":"B"},{"_target":"C","_size":"Half"},{"_target":"D"}]}},
        "children":{"Title":{"rect":{},"components":{"CanvasGroup":{}}},"A":{"rect":{}},"B":{"rect":{}},"C":{"rect":{}},
        "D":{"rect":{}}}})");
    std::string sides;
    const auto height = [&](const char* name) { return menu.GetTransform().Find(name)->LocalPosition().y; };
    const Task<> entering = menu.EnterPlayAsync();
    for (const char* name : {"A", "B", "C", "D"}) {
        while (height(name) == 0) Frames(1, 0.01f);
        sides += height(name) > 0 ? '+' : '-';
    }
    EXPECT_EQ("+-+-", sides);
    // The task is complete although the last button has just begun to move, so it does not wait
    // for the movements to end.
    EXPECT_TRUE(entering.IsCompleted());

    const Task<> leaving = menu.ExitPlayAsync();
    Frames(2);
    // The menu is told to enter again while it is leaving. The older task must still end, and
    // nothing of the exit may remain in the places or the alpha.
    menu.EnterPlayAsync();
    Frames(20);
    EXPECT_TRUE(leaving.IsCompleted());
    for (const char* name : {"Title", "A", "B", "C", "D"}) {
        EXPECT_EQ(0, height(name)) << name;
        // A to D have no CanvasGroup in the template, so one must have been added to them by now.
        EXPECT_EQ(1, menu.GetTransform().Find(name)->GetComponent<CanvasGroup>()->Alpha) << name;
    }
}

}
