/*
 * Assembles a dropdown from plain controls and registers the builder for default screens. Make
 * starts with a button and adds the dropdown to its object, then the captions and a list panel
 * with one toggle for each choice in the notes of the plan. The finished parts are written
 * straight into the fields of the dropdown and its items.
 */
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/Theme.h"
#include "Framework/Looks/Selection/UIDropdown.h"

namespace Nimb::Framework {

// Builds dropdowns for default screens, with an entry for each choice.
class DropdownLook {
public:
    static Component& Make(const PartPlan& plan) {
        Button& button = Controls::AddButton(plan.Name, plan.Parent, "", Controls::ButtonRole::Quiet);
        Controls::SetPreferredSize(button, Width, Theme::Current().ControlHeight);
        auto& dropdown = button.Owner().AddComponent<UIDropdown>();
        // The method is named by a string, so the compiler will not notice if it is renamed in the
        // dropdown.
        button.OnClick.Stored.push_back({dropdown, "OnClickCaption", {}});
        AddCaptions(dropdown, *button.GetComponentInChildren<UIText>(Inactive::Included), plan.Label);
        AddList(dropdown, plan);
        return dropdown;
    }

private:
    static constexpr float Width = 360;

    static void AddCaptions(UIDropdown& dropdown, UIText& text, const std::string& label) {
        // Only the default caption, which is the button's own text, gets the label. The two added
        // below start out empty.
        WriteLabel(text, label);
        const auto add = [&](const char* name) -> UIText& {
            UIText& caption = Controls::AddText(name, dropdown.GetTransform(), "");
            caption.Style.Alignment = Alignment::MiddleCenter;
            return caption;
        };
        dropdown._captionTextDefault = text;
        dropdown._captionTextNormal = add("Chosen");
        dropdown._captionTextPress = add("Open");
        dropdown._captionTextPress->Color = Theme::Current().MutedText;
        dropdown._captionDefault = text.Owner();
        dropdown._captionNormal = dropdown._captionTextNormal->Owner();
        dropdown._captionPress = dropdown._captionTextPress->Owner();
    }

    // Hangs below the button, in front of what follows there.
    static void AddList(UIDropdown& dropdown, const PartPlan& plan) {
        VerticalLayoutGroup& list = Controls::AddPanel("List", dropdown.GetTransform());
        RectTransform& rectangle = list.Rectangle();
        // The anchor ends at the lower edge of the button and the pivot is the top middle of the
        // list, so the list grows downwards with its entries. The negative offset leaves a small
        // gap.
        rectangle.SetAnchorMax({1, 0});
        rectangle.SetPivot({0.5f, 1});
        rectangle.SetAnchoredPosition({0, -Theme::Current().SmallSpace});
        list.Owner().AddComponent<ContentSizeFitter>().VerticalFit = SizeFit::PreferredSize;
        Canvas& canvas = list.Owner().AddComponent<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = 140;
        // The list has a canvas of its own, and with it needs its own raycaster for the entries to
        // be pressed.
        list.Owner().AddComponent<GraphicRaycaster>();
        dropdown._dropdownList = list.Owner().AddComponent<ToggleGroup>();
        const auto* choices = plan.Notes.Find<Choices>();
        // Without choices in the notes the list stays empty and no first toggle is set. The
        // conditional yields a copy of the labels, which lives until the loop ends.
        for (const std::string& label : choices ? choices->Labels : std::vector<std::string>()) {
            AddEntry(dropdown, list, label);
        }
    }

    static void AddEntry(UIDropdown& dropdown, const Component& list, const std::string& label) {
        // Counted before the toggle is added, as that changes the number. In a list that starts
        // empty, the first entry gets 0 and the name Entry1, the third gets 2 and Entry3.
        const int data = list.GetTransform().ChildCount();
        Toggle& toggle = Controls::AddToggle("Entry" + std::to_string(data + 1), list.GetTransform(), label);
        auto& item = toggle.Owner().AddComponent<UIDropdownItem>();
        item.Data = data;
        item.Text = toggle.GetComponentInChildren<UIText>(Inactive::Included);
        WriteLabel(*item.Text, label);
        if (data == 0) dropdown._firstSelectToggle = toggle;
    }
};

namespace {
const RegisterPartLook<UIDropdown> lookOfUIDropdown({PartPlace::Control, &DropdownLook::Make});
}

}
