/*
 * Chooses the place of a text or picture from the words of its field's name, and makes the texts
 * and small marks that go there. MakeText takes the place and the shape of the section, picks a
 * role and a text class from them, and then styles a value differently from a title or message.
 * Tags, dots and selection frames are for objects that get switched on later, so they are handed
 * back inactive. Tags on tiles and controls become bands laid over the part, while other tags are
 * ordinary texts. Colours come from the current theme.
 */
#include "Engine/DefaultScreens/TextPlace.h"

#include "Engine/DefaultScreens/FieldName.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/ScreenTexts.h"
#include "Engine/Interface/Theme.h"

namespace Nimb::Engine {

using namespace Controls;

namespace {

// Takes kind words off the end until one word is left: "price", "text" becomes "price", while a
// lone "text" stays. MakeText relies on that last case to recognise a text without a name of its
// own.
std::vector<std::string> WordsWithoutKind(std::string_view name) {
    std::vector<std::string> words = WordsOf(name);
    while (words.size() > 1 && EndsWithAny(words, {"text", "label", "go", "object", "obj"})) words.pop_back();
    return words;
}

// In the looks that the controls give to texts.
UIText& AddAs(const ComponentClass& textClass, const PartPlan& plan, TextRole role) {
    UIText& pattern = AddText(plan.Name, plan.Parent, "", role);
    SceneObject& object = pattern.Owner();
    // Copied before the pattern is destroyed, since the reference is dead afterwards. The pattern
    // exists just to get the look that AddText gives to this role.
    const TextStyle style = pattern.Style;
    const Color color = pattern.Color;
    // Removed at once, so that the object does not carry two texts when the wanted class is added.
    DestroyImmediate(&pattern);
    // The cast throws when textClass is not a kind of UIText.
    auto& text = dynamic_cast<UIText&>(object.AddComponent(textClass));
    text.Style = style;
    text.Color = color;
    text.RaycastTarget = false;
    return text;
}

UIText& AddFor(const PartPlan& plan, TextRole role) {
    if (!IsCompact(plan.Shape)) return AddAs(ComponentClass::Of<PatientText>(), plan, role);
    UIText& text = AddAs(ComponentClass::Of<OneLineText>(), plan, role);
    // Cells of a list stay as high as they are, whatever their texts.
    const float height = text.Style.FontSize * 1.4f;
    // The minimum equals the preferred height, so a crowded layout cannot squeeze the line; a font
    // size of 20 gives 28.
    SetPreferredSize(text, -1, height).MinHeight = height;
    return text;
}

// The caption is part of the value, and disappears with it.
void AddCaption(UIText& value, const std::string& label) {
    const Theme& theme = Theme::Current();
    UIText& caption = AddText("Caption", value.GetTransform(), "");
    WriteLabel(caption, label);
    caption.Color = theme.MutedText;
    // The caption is a child of the value, so the value itself asks for the height, 1.6 times the
    // normal text: 32 for a size of 20.
    SetPreferredSize(value, -1, theme.NormalText * 1.6f);
}

void StyleValue(UIText& text, const PartPlan& plan) {
    text.Style.IsBold = true;
    switch (plan.Shape) {
        case SectionShape::Row:
            text.Color = Theme::Current().Primary;
            text.Style.Alignment = Alignment::MiddleRight;
            // A row is narrow, so a long value may run past its rectangle.
            text.Style.Horizontal = HorizontalOverflow::Overflow;
            break;
        case SectionShape::Tile:
        case SectionShape::Control: text.Style.Alignment = Alignment::MiddleCenter; break;
        // Shapes without a case of their own have room for a caption beside the value.
        default: text.Style.Alignment = Alignment::MiddleRight; AddCaption(text, plan.Label);
    }
}

std::string TagOf(const PartPlan& plan) {
    const auto* label = plan.Notes.Find<Label>();
    return label ? label->Text : SentenceOf(WordsWithoutKind(plan.Name));
}

// Lies across the picture of a tile, or on the upper edge of a control, which have no line to spare.
SceneObject& AddBand(const PartPlan& plan) {
    const bool isOnEdge = plan.Shape == SectionShape::Control;
    const float height = isOnEdge ? 32 : 38;
    const Theme& theme = Theme::Current();
    UIImage& band = AddImage(plan.Name, plan.Parent, theme.Text.WithAlpha(0.78f));
    band.CornerRadius = theme.SmallRadius;
    band.RaycastTarget = false;
    band.Rectangle().SetAnchorMin({0, 1});
    band.Rectangle().SetPivot({0.5f, 1});
    band.Rectangle().SetSizeDelta({-theme.SmallSpace * 2, height});
    // The pivot is on the band's top edge, so this moves that edge. With a small space of 8, a
    // control's band reaches from 8 above the upper edge to 24 below it, and a tile's band starts
    // 8 inside the picture.
    band.Rectangle().SetAnchoredPosition({0, isOnEdge ? theme.SmallSpace : -theme.SmallSpace});
    UIText& text = AddText("Text", band.GetTransform(), "", TextRole::Small);
    WriteLabel(text, TagOf(plan));
    text.Color = theme.PrimaryText;
    text.Style.IsBold = true;
    text.Style.Alignment = Alignment::MiddleCenter;
    band.Owner().SetActive(false);
    return band.Owner();
}

TextRole RoleOfTitle(SectionShape shape) {
    switch (shape) {
        case SectionShape::Page:
        case SectionShape::Dialog: return TextRole::Title;
        case SectionShape::Card: return TextRole::Large;
        case SectionShape::Row: return TextRole::Normal;
        default: return TextRole::Small;
    }
}

}

// The end of the name decides: "level", "name" is a title although "level" alone would be a value.
// Names that match neither list are plain texts.
PartPlace PlaceOfText(std::string_view name) {
    const std::vector<std::string> words = WordsWithoutKind(name);
    if (EndsWithAny(words, {"title", "headline", "name", "nickname", "header", "subject"})) return PartPlace::Title;
    const bool isValue =
        EndsWithAny(words, {"amount", "bonus",  "count", "cost",     "date",  "day",   "distance", "exp",    "grade",
                            "height", "hour",   "level", "max",      "min",   "month", "number",   "offset", "percent",
                            "point",  "points", "price", "progress", "rank",  "rate",  "ratio",    "score",  "sec",
                            "size",   "stock",  "time",  "timer",    "total", "value", "year"});
    return isValue ? PartPlace::Value : PartPlace::Text;
}

PartPlace PlaceOfPicture(std::string_view name) {
    // Kind words are not taken off here, so "icon" has to be the last word itself. "grade" is in
    // both lists: a text of that name is a value, a picture an icon.
    const bool isIcon = EndsWithAny(WordsOf(name), {"icon", "badge", "grade", "mark"});
    return isIcon ? PartPlace::Icon : PartPlace::Picture;
}

Component& MakeText(const PartPlan& plan) {
    const Theme& theme = Theme::Current();
    const PartPlace place = PlaceOfText(plan.Name);
    const bool isTitle = place == PartPlace::Title;
    const TextRole role = isTitle                 ? RoleOfTitle(plan.Shape)
                          : IsCompact(plan.Shape) ? TextRole::Small
                                                  : TextRole::Normal;
    UIText& text = AddFor(plan, role);
    if (place == PartPlace::Value) {
        StyleValue(text, plan);
    } else {
        const auto* label = plan.Notes.Find<Label>();
        // Without a Label note nothing is written here, and the text is left to whoever holds the
        // field.
        if (label) WriteLabel(text, label->Text);
        text.Style.IsBold = isTitle;
        // The only text of its section has something to say.
        if (!isTitle && WordsWithoutKind(plan.Name) != std::vector<std::string>{"text"}) text.Color = theme.MutedText;
        if (plan.Shape == SectionShape::Dialog || plan.Shape == SectionShape::Tile) {
            text.Style.Alignment = Alignment::MiddleCenter;
        }
    }
    return text;
}

SceneObject& AddTag(const PartPlan& plan) {
    const Theme& theme = Theme::Current();
    if (plan.Shape == SectionShape::Tile || plan.Shape == SectionShape::Control) return AddBand(plan);
    UIText& text = AddFor(plan, TextRole::Small);
    WriteLabel(text, TagOf(plan));
    text.Color = theme.MutedText;
    text.Style.IsBold = IsCompact(plan.Shape);
    text.Style.Alignment = plan.Shape == SectionShape::Row ? Alignment::MiddleRight : Alignment::MiddleCenter;
    text.Owner().SetActive(false);
    return text.Owner();
}

SceneObject& AddDot(const PartPlan& plan) {
    constexpr float size = 22;
    const Theme& theme = Theme::Current();
    const std::vector<std::string> words = WordsOf(plan.Name);
    const bool isGreen = std::ranges::find(words, "green") != words.end();
    UIImage& dot = AddImage(plan.Name, plan.Parent, isGreen ? theme.Accent : theme.Danger);
    // Half the size as radius turns the square into a circle.
    dot.CornerRadius = size / 2;
    dot.Border = {theme.Panel, 3};
    dot.RaycastTarget = false;
    dot.Rectangle().SetAnchorMin({1, 1});
    dot.Rectangle().SetAnchorMax({1, 1});
    dot.Rectangle().SetSizeDelta({size, size});
    // Moves the dot 13.2 units left and down from the upper right corner of its parent.
    dot.Rectangle().SetAnchoredPosition({-size * 0.6f, -size * 0.6f});
    SetPreferredSize(dot, size, size);
    dot.Owner().SetActive(false);
    return dot.Owner();
}

SceneObject& AddSelectionFrame(const PartPlan& plan) {
    const Theme& theme = Theme::Current();
    UIImage& frame = AddImage(plan.Name, plan.Parent, Lerp(theme.Background, theme.Panel, 0.45f));
    frame.Border = {theme.Primary, 4};
    frame.RaycastTarget = false;
    // Keeps a layout on the parent from giving the frame a place among the parts that it lies
    // behind.
    frame.Owner().AddComponent<LayoutElement>().IgnoreLayout = true;
    // Siblings are drawn in order, so the first one ends up behind the others.
    frame.GetTransform().SetAsFirstSibling();
    frame.Owner().SetActive(false);
    return frame.Owner();
}

}
