/*
 * Builds the popups that ask for a choice, a rule, its parameters, a text or a number, along with
 * the rows that their lists repeat. Nearly all of them are a Sheet with its own content, and the
 * sheet gives them their place, title and cross. Presenters get their parts through paths in the
 * fields, so names and nesting belong together with those strings. The registration at the end
 * gives the screens the names by which the lists and other code ask for them.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/MapRuleParts.h"
#include "Content/Art/Screens/Screens.h"

// What authors of play maps are asked: all of it beside their rules, one after the other in the same place.
namespace Nimb::Content {

using namespace MapRuleParts;

namespace {

// The width is what a sheet leaves its content, 724 - 64 = 660. With the gap, rows follow each
// other at 108 + 16 = 124.
constexpr float optionWidth = sheetWidth - 64, optionHeight = 108, optionGap = 16, radius = 28, line = 5;
constexpr std::string_view seeThrough = "#FFFFFF00", quietEdge = "#A9BCC9FF";

ScreenPart Edge(std::string_view color) {
    // The plate itself is clear, so only the border shows and the color of the option below stays
    // as it is.
    return ScreenPart("Edge").Fill().With("UIImage",
                                          Plate(seeThrough, radius, fmt::format("{},{}", unseen, Border(color, line))));
}
ScreenPart SignAtRight(const char* name, std::string_view sign, std::string_view color, std::string_view signColor) {
    // A radius of half the size makes the plate a circle. With a clear color nothing but the sign
    // remains, as New needs it.
    return ScreenPart(name)
        .At({1, 0.5f}, {-26, 0}, {56, 56})
        .With("UIImage", Plate(color, 28, unseen))
        .Add(Glyph(sign, signColor, 18));
}

ScreenPart Chosen(const char* name) {
    return ScreenPart(name).Fill().Add(Edge(blue)).Add(SignAtRight("Check", "Check", blue, white));
}
ScreenPart New(const char* name) {
    return ScreenPart(name).Fill().Add(Edge(quietEdge)).Add(SignAtRight("Plus", "Plus", seeThrough, calm));
}
// For values with a name of their own.
ScreenPart WithTag(ScreenPart part) {
    // Ends 92 from the right edge. The check or plus takes 26 to 82, so the two stand side by side
    // with a gap of 10.
    return part.Add(
        ScreenPart("Tag").At({1, 0.5f}, {-92, 0}, {40, 40}).With("UIImage", Picture("Glyph_Tag", "#9DB0BCFF")));
}

ScreenPart Option() {
    ScreenPart option(""), marks("Marks");
    // Three looks, plain, chosen and new, with and without a tag, make six parts. They are whole
    // alternatives, so one state is enough to describe an option.
    marks.Fill()
        .Add(ScreenPart("Normal"))
        .Add(Chosen("Selected"))
        .Add(New("New"))
        .Add(WithTag(ScreenPart("Constant").Fill()))
        .Add(WithTag(Chosen("SelectedConstant")))
        .Add(WithTag(New("NewConstant")));
    // These names have to match the children above, since a state shows the child of its name.
    MakeStates(marks, "Marks", {"Normal", "Selected", "New", "Constant", "SelectedConstant", "NewConstant"});
    // The marks come before the words, so that no edge covers the text. The words keep 34 free at
    // the left and 96 at the right, where the round sign reaches 82.
    option.At({0, 1}, {}, {optionWidth, optionHeight})
        .With("UIImage", Plate(inner, radius))
        .With("UISelectPopupItem", R"({"_text":"Text","_image":".","_fsmController":"Marks"})")
        .Add(std::move(marks))
        .Add(BoldLines("Text", {text, 34, "MiddleLeft"}).Fill({34 + 96, 12}, {(34 - 96) / 2.0f, 0}));
    return std::move(CallsOnClick(option, ".:UISelectPopupItem", "OnClick"));
}

ScreenPart SelectPopup() {
    // The sheet gets no key for its title, because the presenter holds "_title" and each question
    // has its own. The list takes the place of the content directly.
    return Sheet("UISelectPopupPresenter", R"({"_title":"Safe/Card/Title","_listView2":"Safe/Card/Options"})",
                 List("Options", "UISelectPopupItem", optionGap));
}

ScreenPart Category() {
    ScreenPart category("Category");
    // As wide as its word.
    category.At({0, 1}, {}, {220, 76})
        .Hidden()
        .With("UIImage", Plate(inner, 38))
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Padding":{"Left":32,"Right":32,"Top":18,
"Bottom":18}})")
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(inner, blue))
        .With("UISelectRuleCategoryItem", R"({"_text":"@/Text","_fsmController":"@"})")
        .Add(ScreenPart("Text")
                 .With("UIText", Words("", text, 30, "MiddleCenter"))
                 .With("SimpleFSMGraphicColor", TwoColors(text, white)));
    // The call starts with "@", as this part lies deep inside the popup, where "." would mean the
    // popup itself.
    return std::move(CallsOnClick(category, "@:UISelectRuleCategoryItem", "OnClick"));
}

// In place of a title.
ScreenPart Categories() {
    // Reaches out of the content, from 16 to 116 above its upper edge, which is where a title
    // would be. The 110 taken off at the right keep the words from sliding under the cross: they
    // end at 582 on the card, and its touch area begins at 592.
    return ScreenPart("Categories")
        .Share({0, 1}, {1, 1}, {-110, 100}, {-55, 66})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Row","Viewport":"@/View","Vertical":false})")
        .Add(ScreenPart("View")
                 .Fill()
                 .With("RectangleMask", "{}")
                 .Add(ScreenPart("Row")
                          .At({0, 0.5f}, {}, {600, 100})
                          .With("HorizontalLayoutGroup",
                                R"({"ChildAlignment":"MiddleLeft","Spacing":12,"ControlWidth":true,
"ControlHeight":true})")
                          .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
                          .Add(Category())));
}

ScreenPart SelectRulePopup() {
    ScreenPart content("Content");
    // The list mixes options, dividers and empty rows. {0} is used three times, so that the gap
    // after a row is the same for the three kinds.
    content
        .Add(ScrollView("Rules", "ListView",
                        fmt::format(R"({{"IsSnapEnabled":true,"ItemTemplates":[
{{"Original":"UISelectPopupItem","Padding":{0}}},{{"Original":"UISelectRuleDivider","Padding":{0}}},
{{"Original":"UISelectRuleEmptyRow","Padding":{0}}}]}})",
                                    optionGap))
                 .Fill())
        .Add(Categories());
    // The presenter gets both the row of categories and the hidden category in it. If Categories
    // changes its nesting, these long paths must follow.
    return Sheet("UISelectRulePopupPresenter",
                 R"({"_listView2":"Safe/Card/Content/Rules","_categoryRoot":"Safe/Card/Content/Categories/View/Row",
"_categoryTemplate":"Safe/Card/Content/Categories/View/Row/Category"})",
                 std::move(content));
}

ScreenPart RuleDivider() {
    // As high as an option, so the rows of the list keep one pitch. Its words stand at the lower
    // edge, close to the options they introduce.
    return ScreenPart("")
        .At({0, 1}, {}, {optionWidth, optionHeight})
        .With("UISelectRuleDivider", R"({"Text":"Text"})")
        .Add(Told("Text", {muted, 32, "LowerLeft"}).Fill({24, 24}, {8, 0}));
}

ScreenPart ParameterItem() {
    ScreenPart item("Parameter");
    // A hidden template for one parameter. The text stops 90 before the right edge, and the arrow
    // takes 24 to 70 of that.
    item.At({0, 1}, {}, {optionWidth, optionHeight})
        .Hidden()
        .With("UIImage", Plate(inner, radius))
        .With("UIRuleDetailParameterItem", R"({"_text":"@/Text"})")
        .Add(BoldLines("Text", {text, 34, "MiddleLeft"}).Fill({34 + 90, 12}, {(34 - 90) / 2.0f, 0}))
        .Add(ScreenPart("Arrow").At({1, 0.5f}, {-24, 0}, {46, 46}).With("UIImage", Picture("Glyph_Next", "#9DB0BCFF")));
    return std::move(CallsOnClick(item, "@:UIRuleDetailParameterItem", "OnClick"));
}

ScreenPart DetailPopup() {
    ScreenPart content("Content"), rows("Rows");
    // The layout places the rows but leaves their size alone, since it controls neither width nor
    // height. They keep the 660 by 108 that ParameterItem gives them.
    rows.Fill()
        .With(
            "VerticalLayoutGroup",
            fmt::format(R"({{"ChildAlignment":"UpperCenter","Spacing":{},"ControlWidth":false,"ControlHeight":false}})",
                        optionGap))
        .Add(ParameterItem());
    // The group stands on the content, so it takes in the rows and the button together.
    content.With("CanvasGroup", "{}")
        .Add(std::move(rows))
        .Add(MainButton("Change", "MapRules.ChangeCondition", blue, ".:UIRuleDetailPopup", "OnClickChangeCondition")
                 .At({0.5f, 0}, {0, 8}, {optionWidth, 112}));
    return Sheet("UIRuleDetailPopup", R"({"_text":"Safe/Card/Title","_itemTemplate":"Safe/Card/Content/Rows/Parameter",
"_parameterRoot":"Safe/Card/Content/Rows","_canvasGroup":"Safe/Card/Content","_changeRuleButton":"Safe/Card/Content/Change"})",
                 std::move(content));
}

ScreenPart Field(float height, std::string_view more, std::string_view alignment) {
    // Clips what is longer than the field, 28 from the sides and 12 from above and below. Hint and
    // Text fill the same place. Marks and Banned are children of Text, so they move along when it
    // scrolls.
    ScreenPart words("View");
    words.Fill({56, 24})
        .With("RectangleMask", "{}")
        .Add(ScreenPart("Hint").Fill().With("UIText", Words("", muted, 44, alignment)))
        .Add(ScreenPart("Text")
                 .Fill()
                 .With("UIText",
                       fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"FontSize":44,"IsBold":true,
"Alignment":"{}"{}}}}})",
                                   text, alignment, more))
                 .Add(ScreenPart("Marks").Fill().With("TextMarks", R"({"RaycastTarget":false})"))
                 .Add(ScreenPart("Banned").Fill().With("UIText", Words("", red, 44, alignment))));
    return ScreenPart("Field")
        .Share({0, 1}, {1, 1}, {0, height}, {0, -height / 2})
        .With("UIImage", Plate(inner, 32))
        .Add(std::move(words));
}

// The distance counts from the upper edge of the content and goes down, so callers give a positive
// number.
ScreenPart ConfirmButton(std::string_view component, std::string_view operation, float fromTop) {
    return MainButton("Confirm", "Term.OK", orange, fmt::format(".:{}", component), operation)
        .At({0.5f, 1}, {0, -fromTop}, {optionWidth, 112});
}

enum class Lines { One, Many };
ScreenPart InputPopup(Lines kind) {
    const bool isLong = kind == Lines::Many;
    const float height = isLong ? 280 : 128;
    // The second argument is pasted behind the alignment inside a JSON object. It has to begin
    // with a comma, or be empty.
    ScreenPart content("Content"),
        field = Field(height, isLong ? R"(,"Horizontal":"Wrap")" : R"(,"Horizontal":"Overflow")",
                      isLong ? "UpperLeft" : "MiddleCenter");
    // fmt writes a bool as true or false, which is valid JSON. One line is selected as a whole on
    // focus, so typing replaces it, while a long text stays as it is.
    MakeInput(field,
              fmt::format(R"("LineType":"{}","SelectsAllOnFocus":{})", isLong ? "MultiLine" : "SingleLine", !isLong));
    // Everything hangs on the height of the field. For 128 the length stands at 146 to 190 and the
    // button begins at 216. For 280 they move down by the same 152.
    content.Add(std::move(field))
        .Add(ScreenPart("Length")
                 .Share({0, 1}, {1, 1}, {0, 44}, {0, -height - 40})
                 .With("UIText", Words("", muted, 28, "MiddleCenter")))
        .Add(ConfirmButton("UIInputPopup", "HandleOnClickConfirmButton", height + 88));
    return Sheet("UIInputPopup", R"({"_titleText":"Safe/Card/Title","_inputField":"Safe/Card/Content/Field",
"_byteMessageText":"Safe/Card/Content/Length","_banAlertText":"Safe/Card/Content/Field/View/Text/Banned"})",
                 std::move(content));
}

ScreenPart SliderPopup() {
    constexpr float track = 14;
    // Needs no capture, because track is a constant. Half of it as radius gives the bar round
    // ends.
    const auto bar = [](const char* name, std::string_view color) {
        return ScreenPart(name).Fill().With("UIImage", Plate(color, track / 2, unseen));
    };
    ScreenPart content("Content"), field = Field(128, R"(,"Horizontal":"Overflow")", "MiddleCenter");
    MakeInput(field, R"("ContentType":"IntegerNumber")");
    // From above: the field to 128, the slider from 150 to 270, the first button from 300 to 412
    // and the second from 428. The slider takes touches over its full 120, though its track is
    // just 14 high. The track is 36 shorter on both sides, so that the knob, 32 to each side of
    // its middle, stays inside at both ends.
    content.Add(std::move(field))
        .Add(ScreenPart("Slider")
                 .Share({0, 1}, {1, 1}, {0, 120}, {0, -210})
                 .With("TouchArea", "{}")
                 .With("Slider", R"({"Fill":"@/Track/Fill","Knob":"@/Track/Knob"})")
                 .Add(ScreenPart("Track")
                          .Share({0, 0.5f}, {1, 0.5f}, {-72, track})
                          .Add(bar("Line", "#C9D6DEFF"))
                          .Add(bar("Fill", blue))
                          .Add(ScreenPart("Knob")
                                   .At({0.5f, 0.5f}, {}, {64, 64})
                                   .With("UIImage", Plate(white, 32, fmt::format("{},{}", unseen, Border(blue, 8)))))))
        .Add(ConfirmButton("UIInputSliderPopup", "OnClickConfirmButton", 300))
        .Add(MainButton("Default", "MapRules.Default", calm, ".:UIInputSliderPopup", "OnClickSetDefaultButton")
                 .At({0.5f, 1}, {0, -428}, {optionWidth, 96}));
    return Sheet("UIInputSliderPopup", R"({"_title":"Safe/Card/Title","_inputField":"Safe/Card/Content/Field",
"_slider":"Safe/Card/Content/Slider"})",
                 std::move(content));
}

// UISelectPopupItem serves two lists, that of the plain choice and that of the rules, so a change
// to it shows in both.
const RegisterScreens mapRulePrompts([](ScreenFolder& screens) {
    screens.Add("UISelectPopup", SelectPopup());
    screens.Add("UISelectPopupItem", Option());
    screens.Add("UISelectRulePopup", SelectRulePopup());
    screens.Add("UISelectRuleDivider", RuleDivider());
    screens.Add("UISelectRuleEmptyRow", ScreenPart("").At({0, 1}, {}, {optionWidth, optionHeight}));
    screens.Add("UIRuleDetailPopup", DetailPopup());
    // Two screens with the same component: UIInputPopup does the work for one line and for many,
    // and the shape of the field makes the difference.
    screens.Add("UIPlayMapInputPopup", InputPopup(Lines::One));
    screens.Add("UIPlayMapTextInputPopup", InputPopup(Lines::Many));
    screens.Add("UIPlayMapInputSliderPopup", SliderPopup());
});

}

}
