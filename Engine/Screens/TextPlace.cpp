/*
 * Chooses from a field's name and the shape of its section how its text looks, and makes the small
 * marks that go with it. MakeText sorts the name into title, value or plain text through
 * PlaceOfText, takes role and style from that, and in compact shapes lets the text shrink to stay
 * on one line. AddTag, AddDot and AddSelectionFrame make parts that start inactive and are
 * returned for the caller to switch on.
 */
#include "Engine/Screens/TextPlace.h"

#include "Engine/Interface/Theme.h"
#include "Engine/Screens/FieldName.h"
#include "Engine/Screens/ScreenNotes.h"

namespace Nimb::Engine {

using namespace Controls;

namespace {

// Drops kind words from the end, so that the telling word comes last: "price", "text" becomes
// "price". The last remaining word is kept even if it names a kind.
std::vector<std::string> WordsWithoutKind(std::string_view name) {
    std::vector<std::string> words = WordsOf(name);
    while (words.size() > 1 && EndsWithAny(words, {"text", "label", "go", "object", "obj"})) words.pop_back();
    return words;
}

// Cells of a list stay as high as they are, so their texts get smaller before they are cut off.
void KeepToOneLine(UIText& text, float size) {
    text.Style.BestFit = true;
    // At size 22 the text may shrink to 15, as 15.4 is cut to a whole number, and the line is 30.8
    // high.
    text.Style.BestFitMinSize = static_cast<int>(size * 0.7f);
    text.Style.BestFitMaxSize = static_cast<int>(size);
    SetPreferredSize(text, -1, size * 1.4f).MinHeight = size * 1.4f;
}

// The caption is part of the value, and disappears with it.
void AddCaption(UIText& value, const std::string& label) {
    const Theme& theme = Theme::Current();
    UIText& caption = AddText("Caption", value.GetTransform(), "");
    WriteLabel(caption, label);
    caption.Color = theme.MutedText;
    SetPreferredSize(value, -1, theme.NormalText * 1.6f);
}

void StyleValue(UIText& text, const PartPlan& plan) {
    text.Style.IsBold = true;
    switch (plan.Shape) {
        case SectionShape::Row:
            text.Color = Theme::Current().Primary;
            text.Style.Alignment = Alignment::MiddleRight;
            // A long value in a row runs over its own edge instead of wrapping.
            text.Style.Horizontal = HorizontalOverflow::Overflow;
            break;
        case SectionShape::Tile:
        case SectionShape::Control: text.Style.Alignment = Alignment::MiddleCenter; break;
        // Only the shapes not named above show the label as a caption beside the value.
        default: text.Style.Alignment = Alignment::MiddleRight; AddCaption(text, plan.Label);
    }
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

// The ending decides, once kind words are gone: "user", "name", "text" is a title and "name",
// "count" a value. Whatever matches neither list is plain text.
PartPlace PlaceOfText(std::string_view name) {
    const std::vector<std::string> words = WordsWithoutKind(name);
    if (EndsWithAny(words, {"title", "name", "header", "subject"})) return PartPlace::Title;
    const bool isValue =
        EndsWithAny(words, {"amount", "count", "cost", "date", "grade", "level", "number", "percent", "point", "points",
                            "price", "rank", "rate", "score", "stock", "time", "timer", "total", "value"});
    return isValue ? PartPlace::Value : PartPlace::Text;
}

Component& MakeText(const PartPlan& plan) {
    const Theme& theme = Theme::Current();
    const PartPlace place = PlaceOfText(plan.Name);
    const bool isTitle = place == PartPlace::Title;
    const TextRole role = isTitle                 ? RoleOfTitle(plan.Shape)
                          : IsCompact(plan.Shape) ? TextRole::Small
                                                  : TextRole::Normal;
    UIText& text = AddText(plan.Name, plan.Parent, "", role);
    if (place == PartPlace::Value) {
        StyleValue(text, plan);
    } else {
        // Unlike for a value, the label is the text itself here; without one the text starts
        // empty.
        const auto* label = plan.Notes.Find<Label>();
        if (label) WriteLabel(text, label->Text);
        text.Style.IsBold = isTitle;
        if (!isTitle) text.Color = theme.MutedText;
        if (plan.Shape == SectionShape::Dialog || plan.Shape == SectionShape::Tile) {
            text.Style.Alignment = Alignment::MiddleCenter;
        }
    }
    // Measured from the text's own font size, so that the range follows the role chosen above.
    if (IsCompact(plan.Shape)) KeepToOneLine(text, text.Style.FontSize);
    return text;
}

SceneObject& AddTag(const PartPlan& plan) {
    const Theme& theme = Theme::Current();
    UIText& text = AddText(plan.Name, plan.Parent, "", TextRole::Small);
    const auto* label = plan.Notes.Find<Label>();
    // A Label note wins over the name. Otherwise "sold", "out", "label" gives a sentence made of
    // "sold" and "out".
    WriteLabel(text, label ? label->Text : SentenceOf(WordsWithoutKind(plan.Name)));
    text.Color = theme.MutedText;
    text.Style.IsBold = IsCompact(plan.Shape);
    text.Style.Alignment = plan.Shape == SectionShape::Row ? Alignment::MiddleRight : Alignment::MiddleCenter;
    if (IsCompact(plan.Shape)) KeepToOneLine(text, theme.SmallText);
    text.Owner().SetActive(false);
    return text.Owner();
}

SceneObject& AddDot(const PartPlan& plan) {
    constexpr float size = 22;
    const Theme& theme = Theme::Current();
    const std::vector<std::string> words = WordsOf(plan.Name);
    // Only the whole word "green" picks the accent colour; other names give the danger colour.
    const bool isGreen = std::ranges::find(words, "green") != words.end();
    UIImage& dot = AddImage(plan.Name, plan.Parent, isGreen ? theme.Accent : theme.Danger);
    // Half of 22 is a radius of 11, which turns the square into a circle.
    dot.CornerRadius = size / 2;
    dot.Border = {theme.Panel, 3};
    dot.RaycastTarget = false;
    // Both anchors sit on the corner at 1, 1, so the dot stays with it when the parent changes its
    // size. The offset below is -13.2 on each axis.
    dot.Rectangle().SetAnchorMin({1, 1});
    dot.Rectangle().SetAnchorMax({1, 1});
    dot.Rectangle().SetSizeDelta({size, size});
    dot.Rectangle().SetAnchoredPosition({-size * 0.6f, -size * 0.6f});
    SetPreferredSize(dot, size, size);
    dot.Owner().SetActive(false);
    return dot.Owner();
}

SceneObject& AddSelectionFrame(const PartPlan& plan) {
    const Theme& theme = Theme::Current();
    UIImage& frame = AddImage(plan.Name, plan.Parent, theme.Primary.WithAlpha(0.08f));
    frame.CornerRadius = theme.ControlRadius;
    frame.Border = {theme.Primary, 5};
    // Left out of raycasts, so that the frame does not take clicks meant for what lies beneath.
    frame.RaycastTarget = false;
    frame.Owner().SetActive(false);
    return frame.Owner();
}

}
