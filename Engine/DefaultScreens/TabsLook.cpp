/*
 * Builds the strip of tabs for a TabPages field and links it to the parts of its section. MakeTabs
 * adds a button and a page for each state, with the shown objects still missing. FillPages adds
 * these later from the states, when the other parts can be looked up. Both go by the index of the
 * state, so tabs and pages must keep that order.
 */
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/TabPages.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"

namespace Nimb::Engine {

using namespace Controls;

namespace {

// Covers the quiet label of its tab with a strong one.
SceneObject& AddSelected(Transform& tab, const std::string& label) {
    const Theme& theme = Theme::Current();
    UIImage& cover = AddImage("Selected", tab, theme.Primary);
    // Taps must reach the button underneath.
    cover.RaycastTarget = false;
    UIText& text = AddText("Label", cover.GetTransform(), "");
    WriteLabel(text, label);
    text.Color = theme.PrimaryText;
    text.Style.IsBold = true;
    text.Style.Alignment = Alignment::MiddleCenter;
    return cover.Owner();
}

Component& MakeTabs(const PartPlan& plan) {
    const Theme& theme = Theme::Current();
    UIImage& strip = AddImage(plan.Name, plan.Parent, theme.Surface);
    HorizontalLayoutGroup& row = strip.Owner().AddComponent<HorizontalLayoutGroup>();
    row.Padding = {6, 6, 6, 6};
    row.Spacing = 6;
    row.ExpandWidth = true;
    // On a wide page it stays as wide as its tabs need.
    strip.Owner().AddComponent<LayoutElement>().FlexibleWidth = 0;
    TabPages& tabs = strip.Owner().AddComponent<TabPages>();
    const auto* states = plan.Notes.Find<States>();
    // Without states the strip stays empty, and FillPages leaves it so.
    if (!states) return tabs;
    for (std::size_t i = 0; i < states->All.size(); ++i) {
        const std::string& label = states->All[i].Label;
        Button& tab = AddButton("Tab" + std::to_string(i + 1), strip.GetTransform(), "", ButtonRole::Quiet);
        tab.GetComponent<UIImage>()->Color = Color::Clear;
        WriteLabel(*tab.GetComponentInChildren<UIText>(Inactive::Included), label);
        // Equal ones, whatever stands on them.
        SetPreferredSize(tab, 250, theme.ControlHeight * 0.85f);
        // The operation is called by its name, so this must match what TabPages describes. Tab1
        // stores 0, as names count from 1 and pages from 0.
        tab.OnClick.Stored.push_back({tabs, "Select", static_cast<int>(i)});
        tabs.Pages.push_back({AddSelected(tab.GetTransform(), label), {}});
    }
    return tabs;
}

void FillPages(Component& part, const Notes& notes, const ISectionParts& section) {
    const auto* states = notes.Find<States>();
    if (!states) return;
    auto& tabs = dynamic_cast<TabPages&>(part);
    for (const StateObject& object : ObjectsOf(*states, section)) {
        for (std::size_t page = 0; page < object.IsShown.size(); ++page) {
            // An object shown in states 0 and 2 of three is listed on pages 0 and 2 and on no
            // other.
            if (object.IsShown[page]) tabs.Pages[page].Shown.emplace_back(*object.Object);
        }
        // The first page is the one that TabPages starts with, so the screen looks right before
        // any tab is tapped.
        object.Object->SetActive(object.IsShown[0]);
    }
}

const RegisterPartLook<TabPages> lookOfTabPages({PartPlace::Tabs, &MakeTabs, &FillPages});

}

}
