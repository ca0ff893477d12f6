/*
 * Tests a group of tab buttons: which tab a click or a call selects, what listeners hear, and how
 * the group changes its size. MakeGroup builds the buttons and the group and records each reported
 * index in a list, which a test takes and empties after a few steps. The last test has the screen
 * builder make a screen whose tabs switch pages.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenBuilder.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Looks/Tests/LooksTest.h"

namespace Nimb::Framework {

using testing::ElementsAre;
using testing::IsEmpty;

struct Tabs : LooksTest {
    std::vector<int> selected;
    // A member, so that listening goes on after MakeGroup returns.
    Subscription heard;

    UIElementTabButtonGroup& MakeGroup(int count, const std::string& fields = "") {
        std::string names;
        for (int i = 0; i < count; ++i) {
            const std::string name = "tab" + std::to_string(i);
            AddObject(name).AddComponent<UIElementTabButton>();
            names += (i ? ", \"" : "\"") + name + "\"";
        }
        auto& group = Make<UIElementTabButtonGroup>("{\"_tabs\": [" + names + "]" + fields + "}");
        // Subscribes after the group is made, so the initial tab is not among the recorded ones.
        heard = group.OnSelectTab.Subscribe([this](int index) { selected.push_back(index); });
        return group;
    }
    static void Click(const UIElementTabButtonGroup& group, int index) { group[index].GetComponent<Button>()->Click(); }
    std::vector<int> TakeSelected() { return std::exchange(selected, {}); }
};

TEST_F(Tabs, FollowFingers) {
    auto& group = MakeGroup(3, R"(, "_initialTab": 1, "_allowSwitchOff": true)");
    EXPECT_EQ(1, group.ActiveIndex());
    Click(group, 2);
    // With switching off allowed, a click on the active tab leaves none selected, and None is what
    // listeners hear.
    Click(group, 2);
    EXPECT_THAT(TakeSelected(), ElementsAre(2, UIElementTabButtonGroup::None));
    // The veto applies to clicks. SelectTab goes past it, as the calls below show while it is
    // still in force.
    const Subscription veto = group.CanClickTabPredicate.Subscribe([](int, bool& canClick) { canClick = false; });
    Click(group, 0);
    EXPECT_THAT(TakeSelected(), IsEmpty());
    group.SelectTab(0);
    // Selecting the active tab again is silent unless forced, so three calls give two reports.
    group.SelectTab(0);
    group.SelectTab(0, Reselection::Forced);
    EXPECT_THAT(TakeSelected(), ElementsAre(0, 0));
}

// A hidden tab passes the selection on to the next visible one, wrapping at the end. With 2
// hidden, 2 gives 3; with 2 to 4 hidden, it gives 0. An index past the end wraps as well: 6 of 5
// gives 1.
TEST_F(Tabs, PassHiddenOnes) {
    auto& group = MakeGroup(5);
    group[2].Owner().SetActive(false);
    group.SelectTab(2);
    group[3].Owner().SetActive(false);
    group[4].Owner().SetActive(false);
    group.SelectTab(2);
    group.SelectTab(6);
    EXPECT_THAT(TakeSelected(), ElementsAre(3, 0, 1));
    // With nowhere to go, the tab asked for is selected after all, and the log says so.
    for (int i = 0; i < 5; ++i) group[i].Owner().SetActive(false);
    group.SelectTab(4);
    EXPECT_THAT(TakeSelected(), ElementsAre(4));
    EXPECT_THAT(TakeLog(), testing::HasSubstr("활성화 되어있는 탭이 없습니다."));
}

TEST_F(Tabs, GrowAndShrink) {
    auto& group = MakeGroup(2);
    const auto shown = [&] {
        int count = 0;
        for (int i = 0; i < group.Count(); ++i) count += group[i].Owner().IsActiveSelf();
        return count;
    };
    group.Resize(5);
    EXPECT_EQ(5, shown());
    Click(group, 4);
    EXPECT_THAT(TakeSelected(), ElementsAre(4));
    // Shrinking hides buttons but keeps them, so Count stays at 5.
    group.Resize(1);
    group.Resize(3);
    // Growing back without a container does not show the hidden ones again; the call with a
    // container does.
    EXPECT_EQ(1, shown());
    Container container;
    group.Resize(3, container);
    EXPECT_EQ(3, shown());
    EXPECT_EQ(5, group.Count());
    // The group now has two tabs, and the index reported is the one in the new list.
    group.SetTabButtons({&group[1], &group[2]}, 1);
    EXPECT_THAT(TakeSelected(), ElementsAre(1));
}

namespace {

// The states noted with the tab group name the fields that belong to each tab; from them the
// builder knows which page to show.
struct UIBagPresenter : Component {
    Handle<UIElementTabButtonGroup> Kinds;
    Handle<SimpleFSMController> Grade;
    Handle<UIText> Blocks, Clothes;
    static void Describe(ComponentRecord<UIBagPresenter>& record) {
        using Self = UIBagPresenter;
        record.Field("_tabGroup", &Self::Kinds)
            .With(States{{{"Blocks", {"_blocksText"}}, {"Clothes", {"_clothesText"}}}});
        record.Field("_blocksText", &Self::Blocks);
        record.Field("_clothesText", &Self::Clothes);
    }
};
// Registered before the tests run, so that the list of entries contains it.
const RegisterScreen<UIBagPresenter> registeredUIBagPresenter("UIBagPanel");

}

TEST_F(Tabs, SwitchPagesOfDefaultScreens) {
    const std::vector<ScreenEntry>& entries = ScreenEntry::All();
    const auto entry = std::ranges::find(entries, "UIBagPanel", &ScreenEntry::Address);
    const BuiltScreen built = BuildScreen(*entry, {});
    EXPECT_THAT(built.Faults, IsEmpty());
    SceneObject& screen = Templates::Instantiate(built.Root, &canvas.GetTransform());
    screen.SetActive(true);
    Frames(1);
    const auto& bag = *screen.GetComponentInChildren<UIBagPresenter>();
    EXPECT_TRUE(bag.Blocks->Owner().IsActiveSelf());
    // Nothing but the tab is clicked, so the change of pages comes from the noted states alone.
    Click(*bag.Kinds, 1);
    EXPECT_FALSE(bag.Blocks->Owner().IsActiveSelf());
    EXPECT_TRUE(bag.Clothes->Owner().IsActiveSelf());
    // The template is not part of the canvas and is destroyed apart from the screen copied from
    // it.
    DestroyImmediate(&built.Root);
}

}
