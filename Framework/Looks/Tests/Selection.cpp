/*
 * Tests controls that offer a choice: a dropdown, a radio group and a button with several visual
 * reactions. The first tests build their controls from JSON fields that refer to named objects,
 * then act by toggles, clicks or direct calls, and read the result from active flags, texts,
 * states and colors. The last one registers a presenter, has the screen builder make a screen from
 * its field notes, and checks that the same kinds of control work there.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenBuilder.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Looks/Selection/ActiveSwitches.h"
#include "Framework/Looks/Selection/UIDropdown.h"
#include "Framework/Looks/Selection/UIElementRadioGroup.h"
#include "Framework/Looks/Selection/UISelectableMultipleTransitionBehaviour.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Looks/Tests/LooksTest.h"

namespace Nimb::Framework {

using Selection = LooksTest;

TEST_F(Selection, DropdownsCloseOverTheirChoice) {
    // The same three objects serve as caption texts and as the captions that are switched on and
    // off.
    for (const char* name : {"default", "normal", "press"}) Add<UIText>(name).Text = "Choose";
    auto& entries = Add<ToggleGroup>("list");
    for (const int data : {3, 7}) {
        const std::string name = "entry" + std::to_string(data);
        auto& toggle = Add<Toggle>(name);
        auto& item = toggle.Owner().AddComponent<UIDropdownItem>();
        item.Text = toggle.Owner().AddComponent<UIText>();
        item.Text->Text = name;
        item.Data = data;
        toggle.GetTransform().SetParent(&entries.GetTransform());
    }
    auto& dropdown = Make<UIDropdown>(
        R"({"_captionTextDefault": "default", "_captionTextNormal": "normal", "_captionTextPress": "press",
            "_captionDefault": "default", "_captionNormal": "normal", "_captionPress": "press",
            "_dropdownList": "list", "_firstSelectToggle": "entry3"})");
    std::vector<int> chosen;
    dropdown.OnValueChanged.AddListener([&](int value) { chosen.push_back(value); });
    const auto shown = [&] {
        std::string names;
        for (const char* name : {"default", "normal", "press", "list"}) {
            // Asks for the object's own flag, so the result does not depend on whether its parents
            // are active.
            const SceneObject& object = dynamic_cast<Component*>(objects[name])->Owner();
            if (object.IsActiveSelf()) names += std::string(name) + " ";
        }
        return names;
    };
    const auto caption = [&] { return dynamic_cast<UIText*>(objects["normal"])->Text; };
    // The first frame selects entry3 from the fields, which also reports the 3 that leads the
    // chosen values.
    Frames(1);
    EXPECT_EQ("normal ", shown());
    EXPECT_EQ("entry3", caption());
    dropdown.OnClickCaption();
    EXPECT_EQ("press list ", shown());
    dynamic_cast<Toggle*>(objects["entry7"])->SetIsOn(true);
    EXPECT_EQ("normal ", shown());
    EXPECT_EQ("entry7", caption());
    dropdown.OnClickCaption();
    PointerEventData tap;
    // Tapping the entry that is already on closes the list but reports nothing, which is why 7 is
    // chosen just once.
    dynamic_cast<Toggle*>(objects["entry7"])->OnPointerClick(tap);
    EXPECT_EQ("normal ", shown());
    EXPECT_EQ("entry7", caption());
    dropdown.OnClickCaption();
    // Leaving with the list open must not bring it back open.
    dropdown.Owner().SetActive(false);
    dropdown.Owner().SetActive(true);
    EXPECT_EQ("normal ", shown()) << "The screen was left meanwhile.";
    dropdown.OnClickCaption();
    dropdown.OnClickDeselect();
    EXPECT_EQ("default ", shown());
    EXPECT_EQ(nullptr, entries.ActiveToggle());
    EXPECT_THAT(chosen, testing::ElementsAre(3, 7, UIDropdown::_deselect));
}

TEST_F(Selection, RadioGroupsHaveOneItemOn) {
    std::string names;
    std::vector<SimpleFSMController*> states;
    for (const char* name : {"first", "second", "stranger"}) {
        states.push_back(&Add<SimpleFSMController>(name));
        // Stops before the argument, so that the on event can add 1 and the off event 0 to the
        // same call.
        const std::string call = std::string(R"({"calls": [{"target": ")") + name +
                                 R"(", "operation": "SetStateWithoutTransition", "argument": )";
        Make<UIElementRadioItem>(R"({"_onEvent": )" + call + R"(1}]}, "_offEvent": )" + call + "0}]}}",
                                 &states.back()->Owner());
    }
    // The stranger has an item too but is not in the list, so its state must stay at -1
    // throughout.
    auto& group = Make<UIElementRadioGroup>(R"({"_radioItems": ["first", "second"], "_initialSelection": "second"})");
    const auto on = [&] {
        return std::vector{states[0]->CurrentState(), states[1]->CurrentState(), states[2]->CurrentState()};
    };
    Frames(1);
    EXPECT_THAT(on(), testing::ElementsAre(0, 1, -1));
    group.Select(0);
    EXPECT_THAT(on(), testing::ElementsAre(1, 0, -1));
    // An item from outside turns the group's own items off but is not turned on itself.
    group.Select(states[2]->GetComponent<UIElementRadioItem>());
    EXPECT_THAT(on(), testing::ElementsAre(0, 0, -1));
    // Deselecting with nothing on must do no harm: the first item can be selected again
    // afterwards.
    group.Deselect();
    group.Select(0);
    EXPECT_THAT(on(), testing::ElementsAre(1, 0, -1));
}

TEST_F(Selection, ControlsReactInSeveralWays) {
    auto& button = Add<Button>("button");
    button.Owner().AddComponent<UIImage>();
    auto& looks = Make<UISelectableMultipleTransitionBehaviour>(
        R"({"_transitionType": 6, "_colorBlock": {"PressedColor": "#FF0000", "DisabledColor": "#0000FF"}})",
        &button.Owner());
    const UIImage& image = *looks.GetComponent<UIImage>();
    const auto scale = [&] { return looks.GetTransform().LocalScale().x; };
    PointerEventData data;
    looks.OnPointerEnter(data);
    Frames(2);
    EXPECT_FLOAT_EQ(1.05f, scale());
    looks.OnPointerDown(data);
    // Leaving while still pressed keeps the pressed look, so the scale is 0.9 and not back at 1.
    // It is the release outside that brings 1.
    looks.OnPointerExit(data);
    Frames(2);
    EXPECT_FLOAT_EQ(0.9f, scale());
    EXPECT_EQ(Color::Red, image.Color);
    looks.OnPointerUp(data);
    Frames(2);
    EXPECT_EQ(1, scale());
    // No event tells of this change; the color follows from the frames that run after it.
    button.Interactable = false;
    Frames(3);
    EXPECT_EQ(Color::Blue, image.Color);
    looks.Owner().SetActive(false);
    // No frame runs in between, so switching off has to restore the color at once.
    EXPECT_EQ(Color::White, image.Color);
}

namespace {

// The choices noted with each field tell the builder which entries the dropdown and the radio
// group get.
struct UISortPresenter : Component {
    Handle<UIDropdown> Order;
    Handle<UIElementRadioGroup> Direction;
    static void Describe(ComponentRecord<UISortPresenter>& record) {
        using Self = UISortPresenter;
        record.Field("_orderDropdown", &Self::Order).With(Choices{{"Name", "Grade", "Price"}});
        record.Field("_directionGroup", &Self::Direction).With(Choices{{"Up", "Down"}});
    }
};
// Runs before the tests start, so the screen can be looked up by this name.
const RegisterScreen<UISortPresenter> registeredUISortPresenter("UISortPopup");

}

TEST_F(Selection, DefaultScreensOfferChoices) {
    ASSERT_TRUE(ScreenEntry::Find("UISortPopup"));
    const BuiltScreen built = BuildScreen(*ScreenEntry::Find("UISortPopup"), {});
    ASSERT_THAT(built.Faults, testing::IsEmpty());
    SceneObject& screen = Templates::Instantiate(built.Root, &canvas.GetTransform());
    // The instance is switched on by hand before the frames run that let its controls pick their
    // first choice.
    screen.SetActive(true);
    Frames(2);
    const auto* found = screen.GetComponentInChildren<UISortPresenter>();
    ASSERT_TRUE(found);
    ASSERT_TRUE(found->Order);
    ASSERT_TRUE(found->Direction);
    const UISortPresenter& sort = *found;
    std::vector<int> chosen;
    sort.Order->OnValueChanged.AddListener([&](int value) { chosen.push_back(value); });
    sort.Order->GetComponent<Button>()->Click();
    // The third toggle stands for the third choice, so the value reported is its index, 2.
    sort.Order->Owner().GetComponentsInChildren<Toggle>()[2]->SetIsOn(true);
    EXPECT_THAT(chosen, testing::ElementsAre(2));
    const auto stateOf = [&](int index) {
        return (*sort.Direction)[index].GetComponent<SimpleFSMController>()->CurrentState();
    };
    // The first direction is on without a click; clicking the second has to turn it off.
    EXPECT_EQ(1, stateOf(0));
    (*sort.Direction)[1].GetComponent<Button>()->Click();
    EXPECT_EQ(0, stateOf(0));
    EXPECT_EQ(1, stateOf(1));
    // The root is the template the screen was copied from. It does not belong to the canvas, so it
    // is destroyed separately.
    DestroyImmediate(&built.Root);
}

}
