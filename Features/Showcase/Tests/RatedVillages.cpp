/*
 * Builds the head of the list of rated villages from a small template and checks two things: where
 * the target of the flying gains ends up, and how long the level shown follows the player's.
 */
#include "Features/Showcase/Rating/Panel/UICityRatingTopListPresenter.h"
#include "Framework/Pipeline/Tests/PipelineTest.h"

namespace Nimb::Game {

struct HeadOfRatedVillages : Framework::PipelineTest {};

TEST_F(HeadOfRatedVillages, KnowsWhereItsPurseWillBe) {
    SceneObject& original = ReadTemplate("Head",
                                         R"({"rect": {}, "components": {"SimpleFSMController": {},
"PipelineDefComponent": {"_pipelineDefs": [)" +
                                             Show("UILevelChangePlugDef") +
                                             R"(]}, "UICityRatingTopListPresenter": {"_pipelineDef": ".",
"_likedFSMController": ".", "_tweenGroup": "Head", "_effectTargetRoot": "Gains", "_blockPieceEffectTarget": "Gains/Pieces",
"_blockPieceRectTransform": "Head/Purse"}}, "children": {"A": {"components": {"UIText": {}}},
"Head": {"rect": {"position": [0, 100]}}, "Head/Purse": {"rect": {"position": [40, 0]}}, "Gains": {"rect": {}},
"Gains/Pieces": {"rect": {}}}})",
                                         [](std::string_view, const WantedObject&) { return nullptr; });
    auto& head = Templates::Instantiate(*original.GetComponent<UICityRatingTopListPresenter>(), nullptr, container);
    display.Level.Set(Level(3));
    head.LoadContents(2);
    // The purse lies at 40, 0 within Head, and the target must get just that. The 100 by which
    // Head itself is moved must not be in it.
    EXPECT_EQ(Vector2(40, 0), head.GetTransform().Find("Gains/Pieces")->Owner().GetRectTransform().AnchoredPosition());
    EXPECT_EQ("3", TextOf(head));
    head.Purge();
    display.Level.Set(Level(4));
    // After Purge the head no longer listens, so the old level stays although the player's has
    // risen.
    EXPECT_EQ("3", TextOf(head));
}

}
