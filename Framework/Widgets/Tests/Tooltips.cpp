/*
 * Opens tooltips through the services of a test scene, lets frames run so that templates can load,
 * and then looks for texts or components to tell what is shown. Shown searches the tooltip layer,
 * while the tooltip for lacking items is sought under its target. Within a test, later steps build
 * on what earlier ones left open or hid.
 */
#include "Engine/Input/TouchLayer.h"
#include "Engine/Input/TouchManager.h"
#include "Framework/Widgets/Items/NotEnoughTooltipOpener.h"
#include "Framework/Widgets/Items/UIItemDetailTooltipManager.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Framework/Widgets/Tooltips/UICommonTooltip.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"
#include "Framework/Widgets/Tooltips/UITooltipUtils.h"

namespace Nimb::Framework {

namespace {

// Gives the class a screen name of its own, so that a test can request it beside
// "UICommonTooltip", whose view is of another class.
const RegisterScreen<UICustomTooltip> registeredUICustomTooltip("UIOtherTooltip");

// Lies behind everything.
struct WorldOfTest : TouchLayer {
    // A touch at any point hits it, so a tap away from the tooltip still lands on something.
    bool IsHit(Vector2, Handle<SceneObject>&) override { return true; }
};

class TooltipTest : public ShopTest {
protected:
    // The newest tooltip of the layer that is shown. Null when there is none.
    template <class T>
    T* Shown() {
        return Get<UILayerManager>()[UILayerType::Tooltip].Owner().GetComponentInChildren<T>();
    }
};

TEST_F(TooltipTest, OneAtATimeIsShownUntilTheBackKeyOrATouchElsewhere) {
    auto& opener = Get<UICommonTooltipOpener>();
    RectTransform& target = AddTarget();
    int taps = 0;
    opener.Open(target, TextKey("First"));
    // This request comes before a frame has run, and takes the place of the one above.
    opener.Open(target, TextKey("Title"), TextKey("Body"), [&] { ++taps; }, AutoHide::No);
    Frames(3);
    EXPECT_FALSE(Find("First"));
    EXPECT_TRUE(Find("Title"));
    Tap("OK");
    EXPECT_EQ(1, taps);
    EXPECT_FALSE(Shown<UICommonTooltip>());

    opener.OpenWarningRed(target, TextKey("Careful"), TextKey("Deep"));
    EXPECT_TRUE(Find("Careful"));
    PressBack();
    EXPECT_FALSE(Shown<UICommonTooltip>());
    SceneObject::Create<TouchInput>("Input");
    TouchManager::Instance().AddLayer(SceneObject::Create<WorldOfTest>("World"), 0);
    opener.Open(target, TextKey("Again"));
    Frames();
    // Lands on the world and not on the tooltip, which is what hides it.
    SyntheticInput::Tap({3, 3});
    Frames(3);
    EXPECT_FALSE(Shown<UICommonTooltip>());

    // Without AutoHide::No the tooltip is gone by itself within 60 frames.
    opener.Open(target, TextKey("Briefly"));
    Frames(60);
    EXPECT_FALSE(Shown<UICommonTooltip>());
    opener.Open(target, TextKey("Stays"), AutoHide::No);
    Frames(60);
    EXPECT_TRUE(Find("Stays"));
}

TEST_F(TooltipTest, TheNewestRequestWinsWhileTemplatesAreLoaded) {
    auto& opener = Get<UITooltipOpener>();
    RectTransform& target = AddTarget();
    std::string filled;
    opener.OpenByPivot<UICustomTooltip>("UIOtherTooltip", target, [&](auto* view) {
        filled += "other ";
        view->LoadContents("", "Other");
    });
    // A UICommonTooltip stands under this name, so the view asked for as a UICustomTooltip is
    // null. The tooltip is shown nevertheless.
    opener.OpenByPivot<UICustomTooltip>("UICommonTooltip", target, [&](auto* view) { filled += view ? "?" : "none "; });
    Frames(3);
    EXPECT_TRUE(Shown<UICommonTooltip>());
    EXPECT_THAT(filled, testing::EndsWith("none "));
    opener.Hide();
    opener.Hide();
    EXPECT_FALSE(Shown<UITooltipBase>());
}

TEST_F(TooltipTest, PlacesAreTriedUntilTheWholeTooltipIsSeen) {
    auto& layer = Get<UILayerManager>()[UILayerType::Tooltip];
    auto& controller = Templates::Instantiate(*AssetCatalog::Instance().Load<SceneObject>("UITooltipPositionControl"),
                                              &layer, container);
    auto& behaviour = *controller.GetComponent<UITooltipPositionControlBehaviour>();
    auto& tooltip = SceneObject::Create<RectTransform>("Tooltip", &layer);
    tooltip.SetSizeDelta({200, 100});
    const Vector2 corner = layer.Size() * 0.5f - Vector2{60, 40};
    // Gives the way from the centre of the target to the tooltip. The target is 100 by 60, so with
    // the pivot {0, 1} its centre lies at {50, -30} from its position.
    const auto place = [&](Vector2 at, Vector2 pivot, TooltipPlace how) {
        RectTransform& target = AddTarget(at, pivot);
        UITooltipUtils::ShowByPositionController(tooltip, target, behaviour, how);
        const Vector2 center{(0.5f - pivot.x) * 100, (0.5f - pivot.y) * 60};
        return tooltip.AnchoredPosition() - at - center;
    };
    const auto expect = [](Vector2 expected, Vector2 actual) {
        EXPECT_NEAR(expected.x, actual.x, 0.1f);
        EXPECT_NEAR(expected.y, actual.y, 0.1f);
    };
    const TooltipPlace inverse{.Order = TooltipPlace::QuadrantOrder::Inverse};
    const TooltipPlace byPivot{.First = TooltipPlace::FirstTry::Pivot};
    // Half the target, half the tooltip and a gap of 8 make 50 + 100 + 8 = 158 across and 30 + 50
    // + 8 = 88 up. Above to the right comes first, and in the inverse order below to the right.
    expect({158, 88}, place({}, {0.5f, 0.5f}, {}));
    expect({158, -88}, place({}, {0.5f, 0.5f}, inverse));
    // There are only 10 units between the target and the edges here, so the tooltip has to go to
    // the left and below.
    expect({-158, -88}, place(corner, {0.5f, 0.5f}, {}));
    expect({-158, 88}, place({corner.x, -corner.y}, {0.5f, 0.5f}, {}));
    // Left edges in line, and below.
    expect({-50 + 100 + 8, -30 - 50 - 8}, place({}, {0, 1}, byPivot));
    // There is no room above the target, where its pivot would put the tooltip, so the quadrants
    // are tried after all.
    expect({-158, -88}, place(corner, {0.5f, 0}, byPivot));

    // Without the controller there is no gap: the target reaches from 0 to 60, and the tooltip is
    // put at 60.
    UITooltipUtils::SetByPivot(tooltip, AddTarget({}, {0.5f, 0}));
    expect({0, 60}, tooltip.AnchoredPosition());
    EXPECT_EQ("", TakeLog());
    // A tooltip twice as large as the layer fits nowhere, and the log must tell so.
    tooltip.SetSizeDelta(layer.Size() * 2);
    place({}, {0.5f, 0.5f}, {});
    EXPECT_THAT(TakeLog(), testing::HasSubstr("UITooltipPositionControlBehaviour"));
}

TEST_F(TooltipTest, ItemsTellWhatTheyAreAndUntilWhen) {
    tables.Rows["ItemTable_SeasonCurrency"] = R"([{"Key":"BlockMileage_1","SortBy":1,"Name":"Shell",
        "StartDate":"2023-11-01T00:00:00Z","EndDate":"2023-11-15T00:00:00Z"}])";
    auto& opener = Get<UIItemSimpleTooltipOpener>();
    RectTransform& target = AddTarget();
    opener.PrewarmAsync();
    opener.Open(target, ItemCurrencyType::Crystal);
    Frames(3);
    EXPECT_TRUE(Find("Shines"));
    opener.Open(target, BlockKey(1));
    Frames(2);
    EXPECT_FALSE(Find("Shines"));
    opener.Open(target, FunctionalItemKey(1));
    Frames(2);
    EXPECT_TRUE(Find("Buy"));
    PressBack();
    EXPECT_FALSE(Find("Buy"));
}

TEST_F(TooltipTest, DetailsFollowTheirTargetAndShowTheLatestRequest) {
    auto& manager = Get<UIItemDetailTooltipManager>();
    RectTransform& target = AddTarget();
    // Asks for a tooltip and returns the one that is shown four frames later.
    const auto show = [&](int item, UIItemDetailTooltipPreset preset) {
        manager.ShowAndAttach(FunctionalItemKey(item), 1, preset, target, 40);
        Frames(4);
        return manager.TryGetShownTooltip();
    };
    EXPECT_FALSE(manager.TryGetShownTooltip());
    manager.ShowAndAttach(FunctionalItemKey(1), 1, UIItemDetailTooltipPreset::RequirementCell, target, 0);
    // Item 7 has a bar only with the _Move preset, and item 1 has none even with it.
    EXPECT_TRUE(show(7, UIItemDetailTooltipPreset::RequirementCell_Move)->IsShowingProgressBar());
    EXPECT_TRUE(Find("Seed"));
    EXPECT_TRUE(Find("3"));
    EXPECT_FALSE(show(7, UIItemDetailTooltipPreset::RequirementCell)->IsShowingProgressBar());
    EXPECT_FALSE(show(1, UIItemDetailTooltipPreset::RequirementCell_Move)->IsShowingProgressBar());
    EXPECT_THROW(manager.ShowAndAttach(ItemCurrencyType::Crystal, 1, {}, target, 0), ArgumentOutOfRangeException);
    manager.Hide();
    Frames(4);
    EXPECT_FALSE(Shown<UIItemDetailTooltipPresenter>());
}

TEST_F(TooltipTest, WhatIsLackingIsShownOnItsTarget) {
    auto& opener = Get<INotEnoughTooltipOpener>();
    RectTransform& first = AddTarget();
    opener.Show(FunctionalItemKey(1), first);
    Frames(2);
    ASSERT_TRUE(first.GetComponentInChildren<UINotEnoughTooltip>());
    RectTransform& second = AddTarget({200, 0});
    // The new target takes the tooltip from the old one at once, without a frame in between. A
    // count of 0 is written too.
    opener.Show(FunctionalItemKey(1), 0, second);
    EXPECT_FALSE(first.GetComponentInChildren<UINotEnoughTooltip>());
    EXPECT_TRUE(Find("0"));
    // The tooltip is a child of its target and goes with it. The opener must still be able to show
    // the next one.
    DestroyImmediate(&second.Owner());
    opener.Show(FunctionalItemKey(1), 8, first);
    Frames(2);
    EXPECT_TRUE(Find("8"));
    opener.Hide();
    EXPECT_FALSE(Find("8"));
}

}

}
