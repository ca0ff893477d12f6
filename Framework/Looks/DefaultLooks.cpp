/*
 * Builds tabs, radio rows, state controllers and loaded images for default screens, and registers
 * the functions that do so for each component class. A make function creates the objects from a
 * plan; for controllers and tab groups a second function ties them to the states in the notes.
 * Showing and hiding runs through state machines with one on or off value for each state, and
 * stored events set the state by its number. The order of labels, states and tabs therefore has to
 * agree.
 */
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/TextPlace.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/Images/UIElementRawImageAsync.h"
#include "Framework/Looks/Selection/UIElementRadioGroup.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Looks/States/ObjectStates.h"

// How the components of this module stand in default screens.
namespace Nimb::Framework {

namespace {

// Entry i of isShown becomes state i, which says whether the target is active. {false, true} hides
// it in state 0 and shows it in state 1.
SimpleFSMSetActive& AddSwitch(Component& place, SceneObject& target, const std::vector<bool>& isShown) {
    auto& machine = place.Owner().AddComponent<SimpleFSMSetActive>();
    machine.SetTarget(target);
    for (const bool isActive : isShown) machine.StateDefs.push_back({isActive});
    return machine;
}

// Shows under a button whether it is the chosen one.
void AddSelectionLine(Component& button, EventList& onSelect, EventList& onDeselect) {
    UIImage& line = Controls::AddImage("Selected", button.GetTransform(), Theme::Current().Primary);
    // The line lies on the button and must not catch the clicks meant for it.
    line.RaycastTarget = false;
    // Ties the line's top to the button's bottom edge, 6 units above it, so a taller button does
    // not make the line thicker.
    line.Rectangle().SetAnchorMax({1, 0});
    line.Rectangle().SetOffsetMax({0, 6});
    auto& controller = button.Owner().AddComponent<SimpleFSMController>();
    controller.AddStateMachine(AddSwitch(button, line.Owner(), {false, true}));
    // The last values are places in the {false, true} list above: 0 hides the line, 1 shows it.
    onDeselect.Stored.push_back({controller, "SetStateWithoutTransition", 0});
    onSelect.Stored.push_back({controller, "SetStateWithoutTransition", 1});
    // Agrees with state 0 until the first event arrives.
    line.Owner().SetActive(false);
}

}

// Builds tabs whose marks and events work.
class TabBuilder {
public:
    static UIElementTabButton& AddTab(const PartPlan& plan) {
        Button& button = Controls::AddButton(plan.Name, plan.Parent, "", Controls::ButtonRole::Quiet);
        button.GetComponent<UIImage>()->Color = Color::Clear;
        auto& tab = button.Owner().AddComponent<UIElementTabButton>();
        tab._button = button;
        // Looks among inactive objects too. The button must have come with a text, because the
        // label is written straight into it.
        tab._text = button.GetComponentInChildren<UIText>(Inactive::Included);
        WriteLabel(*tab._text, plan.Label);
        // With a ControlHeight of 80 the tab would be 68 high.
        Controls::SetPreferredSize(button, 250, Theme::Current().ControlHeight * 0.85f);
        AddSelectionLine(tab, tab._onSelect, tab._onDeselect);
        tab._new = AddMark(plan, tab, "New");
        tab._greenDot = AddMark(plan, tab, "GreenDot");
        tab._advertisementDot = AddMark(plan, tab, "AdvertisementDot");
        return tab;
    }

    static Component& AddGroup(const PartPlan& plan) {
        const Theme& theme = Theme::Current();
        UIImage& strip = Controls::AddImage(plan.Name, plan.Parent, theme.Surface);
        HorizontalLayoutGroup& row = strip.Owner().AddComponent<HorizontalLayoutGroup>();
        row.Padding = {6, 6, 6, 6};
        row.Spacing = 6;
        row.ExpandWidth = true;
        // On a wide page it stays as wide as its tabs need.
        strip.Owner().AddComponent<LayoutElement>().FlexibleWidth = 0;
        auto& group = strip.Owner().AddComponent<UIElementTabButtonGroup>();
        const std::vector<std::string> labels = LabelsOf(plan.Notes);
        for (std::size_t i = 0; i < labels.size(); ++i) {
            const PartPlan tab{"Tab" + std::to_string(i + 1), labels[i], plan.Notes, SectionShape::Control,
                               strip.GetTransform()};
            // Names count from 1 and places from 0, so the first label makes Tab1 at _tabs[0].
            // Every tab gets the notes of the whole group, which its marks receive as well.
            group._tabs.emplace_back(AddTab(tab));
        }
        group._initialTab = 0;
        return group;
    }

    // Each tab shows what belongs to it.
    static void ConnectPages(Component& part, const Notes& notes, const ISectionParts& section) {
        if (!notes.Find<States>()) return;
        auto& pages = part.Owner().AddComponent<SimpleFSMController>();
        ConnectStates(pages, notes, section);
        const auto& group = dynamic_cast<const UIElementTabButtonGroup&>(part);
        for (int i = 0; i < group.Count(); ++i) {
            // Tab i asks for state i. The two fit because LabelsOf made one tab for each state, in
            // the same order.
            group[i]._onSelect.Stored.push_back({pages, "SetStateWithoutTransition", i});
        }
    }

    // Each object named by the states gets a switch of its own, and all of them join the one
    // controller. Without states in the notes the controller stays as it was made.
    static void ConnectStates(Component& part, const Notes& notes, const ISectionParts& section) {
        const auto* states = notes.Find<States>();
        if (!states) return;
        auto& controller = dynamic_cast<SimpleFSMController&>(part);
        for (const StateObject& object : ObjectsOf(*states, section)) {
            controller.AddStateMachine(AddSwitch(part, *object.Object, object.IsShown));
            // Puts the objects into state 0 at once, before any event has set a state. IsShown
            // needs at least one entry for this.
            object.Object->SetActive(object.IsShown[0]);
        }
    }

private:
    static SceneObject& AddMark(const PartPlan& plan, UIElementTabButton& tab, const std::string& name) {
        return AddDot({name, "", plan.Notes, SectionShape::Control, tab.GetTransform()});
    }

    static std::vector<std::string> LabelsOf(const Notes& notes) {
        std::vector<std::string> labels;
        // States win when the notes hold choices too, since ConnectPages counts on one tab for
        // each state.
        if (const auto* states = notes.Find<States>()) {
            for (const States::State& state : states->All) labels.push_back(state.Label);
        } else if (const auto* choices = notes.Find<Choices>()) {
            labels = choices->Labels;
        } else {
            // Code that does not say how many there are resizes the group.
            labels.resize(1);
        }
        return labels;
    }
};

// Builds a row of buttons, one for each choice, of which one stays selected.
class RadioBuilder {
public:
    static Component& AddGroup(const PartPlan& plan) {
        HorizontalLayoutGroup& row = Controls::AddRow(plan.Name, plan.Parent);
        auto& group = row.Owner().AddComponent<UIElementRadioGroup>();
        const auto* choices = plan.Notes.Find<Choices>();
        // Both branches yield a vector by value, which lives until the loop ends. Without choices
        // the group is left empty and gets no initial selection.
        for (const std::string& label : choices ? choices->Labels : std::vector<std::string>()) {
            AddItem(group, label);
        }
        if (group.Count() > 0) group._initialSelection = group[0];
        return group;
    }

private:
    static void AddItem(UIElementRadioGroup& group, const std::string& label) {
        // The count before the item joins is the place it will take: with two items there, the
        // third is named Choice3 and its click selects 2.
        const int index = group.Count();
        Button& button = Controls::AddButton("Choice" + std::to_string(index + 1), group.GetTransform(), "",
                                             Controls::ButtonRole::Quiet);
        WriteLabel(*button.GetComponentInChildren<UIText>(Inactive::Included), label);
        auto& item = button.Owner().AddComponent<UIElementRadioItem>();
        AddSelectionLine(item, item._onEvent, item._offEvent);
        // A click only asks the group to select. The line is not touched here; it follows the
        // item's own on and off events.
        button.OnClick.Stored.push_back({group, "Select", index});
        group._radioItems.emplace_back(item);
    }
};

namespace {

Component& MakeTab(const PartPlan& plan) { return TabBuilder::AddTab(plan); }

// Each field has one of its own.
Component& MakeController(const PartPlan& plan) { return plan.Parent.Owner().AddComponent<SimpleFSMController>(); }

// Lets the look registered for the plain image build it, then puts the loading component on the
// same object and hands it the image. The look is searched for on each call and not while the
// statics below are set up, so the order of registration does not matter. A look for Image has to
// exist by the time of the call.
template <class Async, class Image>
Component& MakeAsync(const PartPlan& plan) {
    auto& image = dynamic_cast<Image&>(PartLook::Find(ComponentClass::Of<Image>())->Make(plan));
    // Owner() depends on the template parameter here, so without the word template the compiler
    // would read the bracket as less-than.
    Async& async = image.Owner().template AddComponent<Async>();
    async.SetImage(image);
    return async;
}

const RegisterPartLook<SimpleFSMController> lookOfSimpleFSMController({PartPlace::Own, &MakeController,
                                                                       &TabBuilder::ConnectStates});
const RegisterPartLook<UIElementTabButton> lookOfUIElementTabButton({PartPlace::Action, &MakeTab});
const RegisterPartLook<UIElementTabButtonGroup> lookOfUIElementTabButtonGroup({PartPlace::Tabs, &TabBuilder::AddGroup,
                                                                               &TabBuilder::ConnectPages});
const RegisterPartLook<UIElementRadioGroup> lookOfUIElementRadioGroup({PartPlace::Control, &RadioBuilder::AddGroup});
// An image has no states to tie up, so the place of the connecting function stays empty.
const RegisterPartLook<UIElementImageAsync> lookOfUIElementImageAsync({PartPlace::Picture,
                                                                       &MakeAsync<UIElementImageAsync, UIImage>,
                                                                       nullptr, &PlaceOfPicture});
const RegisterPartLook<UIElementRawImageAsync> lookOfUIElementRawImageAsync(
    {PartPlace::Picture, &MakeAsync<UIElementRawImageAsync, RawImage>, nullptr, &PlaceOfPicture});

}

}
