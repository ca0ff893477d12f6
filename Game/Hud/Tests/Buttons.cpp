/*
 * Tests the buttons of the head-up display against the real screens: which of them a mode shows,
 * what a click does, and how the rest close up when one is hidden. A mode or a feature switches
 * different objects, so the tests reach a button in two ways, through the views and through the
 * registry of scene objects. Changes of layout are read after two frames.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Game/Hud/TabBar/HudButtons.h"
#include "Game/Hud/Tests/HudTest.h"

namespace Nimb::Game {

namespace {

// What features bring.
class Banner : public Component {
public:
    static void Describe(ComponentRecord<Banner>&) {}
};
const RegisterComponent<Banner> registeredBanner;
const RegisterScreen<Banner> registeredScreen("Banner");

// Shared by the whole process and not reset between tests, so the expected count of 1 holds while
// a single test clicks the shop.
int shopVisits = 0;
const RegisterHudButton shop("Shop", [](Container&) { ++shopVisits; });

}

class HudButtonTest : public HudTest {
protected:
    SceneObject& ButtonOf(const std::string& id) { return container.Resolve<Framework::SceneObjectRegistry>()[id]; }
    void Click(const std::string& id) {
        ButtonOf(id).GetComponent<Button>()->Click();
        Frames(2);
    }
    // Looks among the lasting places first, then among those that come and go. The name must be in
    // one of the two, as the second result is used unchecked.
    float HeightOf(const std::string& name) const {
        const Transform& columns = views.TopRight->RightButtonGroup->GetTransform();
        const Transform* place = columns.Find("Always/" + name);
        if (!place) place = columns.Find("AtTimes/" + name);
        return place->Owner().GetRectTransform().AnchoredPosition().y;
    }
    // The root comes from the factory in InstallHud; as long as there is none, the count is 0.
    static int AlertCount() {
        for (const SceneObject* root : Scenes::Active().RootObjects()) {
            if (root->Name == "Alerts") return root->GetTransform().ChildCount();
        }
        return 0;
    }
};

TEST_F(HudButtonTest, EachModeHasItsButtons) {
    const auto isActive = [&](const Handle<SceneObject>& button) { return button->IsActiveInHierarchy(); };
    auto& mask = container.Resolve<GlobalTabBarMask>();
    EXPECT_FALSE(isActive(views.TabBar->BuildButton));
    mask.SetActive(TabBarGroup::MyVillage, "Test", true);
    EXPECT_TRUE(isActive(views.TabBar->BuildButton));
    // The next mode comes before the old one goes, and both have this one.
    mask.SetActive(TabBarGroup::SomeoneVillage, "Next", true);
    mask.UnsetActive(TabBarGroup::MyVillage, "Test");
    EXPECT_TRUE(isActive(views.TabBar->PipoControlButton));
    EXPECT_FALSE(isActive(views.TabBar->BuildButton));
    EXPECT_TRUE(isActive(views.TabBar->HomeButton));
    EXPECT_FALSE(isActive(views.TabBar->CameraResetButton));
}

TEST_F(HudButtonTest, ALockedButtonStaysHiddenInTheNextMode) {
    auto& mask = container.Resolve<GlobalTabBarMask>();
    mask.SetActive(TabBarGroup::MyVillage, "Test", true);
    // The registered object is not the one the mode switches: at the end the outer one is active
    // while this one is still off.
    SceneObject& build = ButtonOf("BuildButton");
    build.SetActive(false);
    mask.UnsetActive(TabBarGroup::MyVillage, "Test");
    mask.SetActive(TabBarGroup::MyVillage, "Home", true);
    EXPECT_TRUE(views.TabBar->BuildButton->IsActiveInHierarchy());
    EXPECT_FALSE(build.IsActiveInHierarchy());
}

TEST_F(HudButtonTest, FeaturesSayWhatAButtonDoes) {
    Click("ShopButton");
    EXPECT_EQ(1, shopVisits);
    EXPECT_EQ(0, AlertCount());
    Click("MailButton");
    EXPECT_EQ(1, AlertCount()) << "It is still being made.";
    // A second claim to the same name is refused with an exception instead of replacing the first.
    const auto claimAgain = [] { const RegisterHudButton second("Shop", [](Container&) {}); };
    EXPECT_THROW(claimAgain(), ArgumentException);
}

TEST_F(HudButtonTest, ALockedButtonLeavesNoGap) {
    container.Resolve<GlobalTabBarMask>().SetActive(TabBarGroup::MyVillage, "Test", true);
    const auto placeOfEdit = [&] {
        // The layout needs frames to settle before a position can be compared.
        Frames(2);
        return views.TabBar->VillageEditButton->GetRectTransform().AnchoredPosition().x;
    };
    const float before = placeOfEdit();
    ButtonOf("BlockButton").SetActive(false);
    EXPECT_EQ(before + 140, placeOfEdit());
}

TEST_F(HudButtonTest, AHiddenScreenLeavesNoGap) {
    Transform& column = *views.TopRight->RightButtonGroup->GetTransform().Find("AtTimes");
    SceneObject& slot =
        ReadTemplate("Slot", R"({"rect": {"size": [80, 80]}, "components": {"UIHudSlot": {"_address": "Banner"}}})",
                     [](std::string_view, const WantedObject&) { return nullptr; });
    SceneObject& first = Templates::Instantiate(slot, &column, container);
    first.Name = "First";
    Templates::Instantiate(slot, &column, container).Name = "Next";
    // The two copies stand on their own, so the template must not remain in the scene.
    DestroyImmediate(&slot);
    Frames(2);
    const float under = HeightOf("Next"), above = HeightOf("First");
    // Heights grow upwards, so the later slot has the smaller one.
    EXPECT_LT(under, above);
    // The template has no children, so this child is the screen that the slot has brought. Hiding
    // it, and not the slot, must be enough for Next to move up into the place of First.
    first.GetTransform().GetChild(0).Owner().SetActive(false);
    Frames(2);
    EXPECT_EQ(above, HeightOf("Next"));
    const float bag = HeightOf("Bag");
    ButtonOf("BagButton").SetActive(false);
    Frames(2);
    EXPECT_EQ(bag, HeightOf("Costumes"));
}

}
