/*
 * Builds text fields and a search bar. MakeInput refers to its children by path, so a part it is
 * used on needs the View that InputText builds, with Hint, Text and Marks under those names.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content::ScreenKit {

ScreenPart& MakeInput(ScreenPart& part, std::string_view moreFields) {
    return part.With("InputField",
                     fmt::format(R"({{"TargetGraphic":"@","TextGraphic":"@/View/Text","Marks":"@/View/Text/Marks",
"Placeholder":"@/View/Hint"{}{}}})",
                                 moreFields.empty() ? "" : ",", moreFields));
}

ScreenPart InputText(std::string_view hintKey, float size) {
    return ScreenPart("View")
        .With("RectangleMask", "{}")
        .Add(Says("Hint", hintKey, {muted, size, "MiddleLeft"}).Fill())
        .Add(ScreenPart("Text")
                 .Fill()
                 .With("UIText", Words("", text, size, "MiddleLeft"))
                 .Add(ScreenPart("Marks").Fill().With("TextMarks", R"({"RaycastTarget":false})")));
}

ScreenPart SearchField(std::string_view name, std::string_view hintKey, const SearchCalls& calls) {
    const auto call = [&](std::string_view event, std::string_view operation) {
        return fmt::format(R"("{}":{{"calls":[{}]}})", event, Call(calls.Component, operation));
    };
    std::string events = call("OnValueChanged", calls.OnChange);
    // Submitting is optional, and without an operation the event is left out, whereas the change
    // event is written in any case.
    if (!calls.OnSubmit.empty()) events += "," + call("OnSubmit", calls.OnSubmit);
    ScreenPart field{std::string(name)}, clear("Clear");
    field.With("UIImage", Plate(paper, barHeight / 2, shadow));
    clear.At({1, 0.5f}, {-8, 0}, {64, 64}).With("UIImage", Plate(inner, 32)).Add(Glyph("Close", calm, 28));
    // The text keeps 85 free at each side. The sign ends at 68 from the left and the clear button
    // begins 72 from the right, so neither is written over.
    return MakeInput(field, events)
        .Add(ScreenPart("Sign").At({0, 0.5f}, {26, 0}, {42, 42}).With("UIImage", Picture("Glyph_Search", calm)))
        .Add(InputText(hintKey, 30).Fill({170, 0}))
        .Add(std::move(CallsOnClick(clear, calls.Component, calls.OnClear)));
}

}
