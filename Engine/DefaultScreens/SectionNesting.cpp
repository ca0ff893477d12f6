/*
 * Gives each component within a component an object of its own. MakeSection picks the form and
 * hands titles and tiles to their own methods; all of them end in Show, which adds the component
 * and starts a new SectionFiller on it. AddCells goes the same way for the item templates of lists
 * and grids.
 */
#include <algorithm>

#include "Engine/DefaultScreens/ScreenFrames.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/SectionFiller.h"
#include "Engine/Interface/Theme.h"

// Components within components, each with a section of its own.
namespace Nimb::Engine {

// The order of the cases counts: on a page or dialog a title comes before tiles. Tiles need a
// count above 1 and a class with a picture, so a count of 1 ends as an ordinary section.
Object* SectionFiller::MakeSection(SectionMember& member, const ComponentClass& wanted) {
    const bool isWide = _section.Shape == SectionShape::Page || _section.Shape == SectionShape::Dialog;
    if (isWide && IsTitle(member)) return MakeTitle(member, wanted);
    const auto* count = member.Notes().Find<ElementCount>();
    const bool isOpen = _section.Shape != SectionShape::World && !IsCompact(_section.Shape);
    if (isOpen && count && count->Value > 1 && HasPicture(wanted)) return MakeTile(member, wanted);
    // Rows begin with what one knows them by.
    const bool isFace = _section.Shape == SectionShape::Row && HasPicture(wanted);
    const PartPlan plan = PlanOf(member, isFace ? PartPlace::Picture : PartPlace::Section);
    const Section section = Sections::AddWithin(_section, plan.Name, plan.Parent);
    Component& made = Show(wanted, section);
    Keep(member, made, plan.Parent);
    // Hidden only after Show has filled it, so that copies start from a complete object.
    if (member.IsTemplate()) section.Object->SetActive(false);
    return &made;
}

// Its parts look like those of the screen itself.
Object* SectionFiller::MakeTitle(SectionMember& member, const ComponentClass& wanted) {
    const PartPlan plan = PlanOf(member, PartPlace::Title);
    Section section = Sections::AddWithin({.Shape = SectionShape::Card}, plan.Name, plan.Parent);
    // The object is added as if within a card, but the filler goes by the shape of the screen, so
    // this must be put back before Show.
    section.Shape = _section.Shape;
    Component& made = Show(wanted, section);
    Keep(member, made, plan.Parent);
    return &made;
}

// Several of a kind stand side by side.
Object* SectionFiller::MakeTile(SectionMember& member, const ComponentClass& wanted) {
    const PartPlan plan = PlanOf(member, PartPlace::Section);
    // The first call adds the strip of tiles and keeps it as the member's object. Later calls find
    // it there and only add a cell, so three calls give one strip with three cells.
    if (member.Objects.empty()) Keep(member, Sections::AddTiles(plan.Name, plan.Parent).Owner(), plan.Parent);
    const int depth = std::max(_section.Depth, 1);
    return &Show(wanted, Sections::AddTileCell(plan.Name, member.Objects[0]->GetTransform(), depth));
}

Component& SectionFiller::Show(const ComponentClass& wanted, const Section& section) {
    Component& made = section.Object->AddComponent(wanted);
    auto* control = made.GetComponent<Selectable>();
    // A control that names no graphic takes the one on its own object.
    if (control && !control->TargetGraphic) control->TargetGraphic = made.GetComponent<Graphic>();
    SectionFiller(_work, made, section).Fill();
    return made;
}

void SectionFiller::AddCells(SectionMember& member, Component& list) {
    const auto* cells = member.Notes().Find<PartClasses>();
    if (!cells) return Report(member, "says what its cells are: With(MadeOf<...>())");
    auto* view = dynamic_cast<ListView*>(&list);
    const bool isColumn = view && view->IsVertical();
    const float space = isColumn ? Theme::Current().SmallSpace : Theme::Current().NormalSpace;
    // Anything but a list or a grid makes this cast throw.
    std::vector<ListViewTemplate>& templates = view ? view->ItemTemplates : dynamic_cast<GridView&>(list).ItemTemplates;
    for (const auto cellClass : cells->Classes) {
        const ComponentClass& wanted = cellClass();
        const auto add = isColumn                    ? &Sections::AddRowCell
                         : IsCompact(_section.Shape) ? &Sections::AddSmallTileCell
                                                     : &Sections::AddTileCell;
        const Section section = add(wanted.Name, list.GetTransform(), _section.Depth);
        Show(wanted, section);
        // The height is fitted once the parts are there, and the cell is then hidden, as it only
        // serves as the original for items.
        Sections::FitHeight(section.Object->GetRectTransform());
        section.Object->SetActive(false);
        templates.push_back({*section.Object, space});
    }
    // Only a sideways list gets here. It takes its height from its first template.
    if (isColumn || !view) return;
    LayoutElement& element = *list.GetComponent<LayoutElement>();
    element.MinHeight = element.PreferredHeight = templates[0].Original->GetRectTransform().Size().y;
}

}
