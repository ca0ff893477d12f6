/*
 * Builds short messages: toasts that pop in beside what they speak of, a warning of one line, and
 * a notice that may carry a button. Toast makes the shared card, and Toasts gathers three of them
 * under one container. Their motion comes from the "GainToast" controller written by
 * WriteToastAnimation, while Warning and Notice grow by a tween of their own. Parts are found by
 * path, so names such as "Card", "Sign" and "Text" bind the layout, the strings and the animation
 * together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// A card that slides in beside what it speaks of.
ScreenPart Toast(const char* name, std::string_view component, std::string_view fields, Vector2 corner,
                 Vector2 position, std::string_view sign) {
    // The card is a child of its own because the clips scale the path "Card" below the Animator.
    // The toast around it keeps its size and place meanwhile.
    ScreenPart card("Card");
    card.Fill()
        .With("UIImage", Plate(paper, 40, shadow))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {18, 0}, {48, 48})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)))
        .Add(ScreenPart("Text").At({0, 0.5f}, {82, 0}, {200, 44}).With("UIText", Words("", text, 28, "MiddleLeft")));
    // The name serves as the path to the animator too, so the toast must hang directly under the
    // root. Extra fields are pasted in behind a value and must start with a comma; an empty string
    // adds nothing.
    return ScreenPart(name)
        .At(corner, position, {300, 80})
        .With("Animator", R"({"Controller":"GainToast"})")
        .With(component, fmt::format(R"({{"_destroyTarget":".","_animator":"{}"{}}})", name, fields))
        .Add(std::move(card));
}

// What cannot be done now: one line that covers no button. It pops up, since players look elsewhere.
ScreenPart Warning() {
    // No size is given: the fitter takes it from sign, text and padding, so longer words make a
    // wider plate. The text is empty until the component fills it through "_text".
    return ScreenPart("")
        .With("UIImage", Plate(paper, 34, fmt::format("{},{}", unseen, shadow)))
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":14,"Padding":{"Left":26,"Right":34,"Top":14,"Bottom":14}})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize","VerticalFit":"PreferredSize"})")
        .With("TweenAnimation", R"({"Kind":"Scale","Vector":[0,0,0],"IsFrom":true,"Duration":0.3,"Ease":"OutBack"})")
        .With("UINoticeWarning", R"({"_text":"Text"})")
        // The frame of the default screen, which has nothing left to show.
        .Add(ScreenPart("Box").Hidden())
        .Add(ScreenPart("Sign")
                 .With("UIImage", Picture("Glyph_Info", orange))
                 .With("LayoutElement", R"({"PreferredWidth":38,"PreferredHeight":38})"))
        .Add(ScreenPart("Text").With("UIText", Words("", text, 32, "MiddleCenter")));
}

// What has just happened: small enough to leave what the player looks at in sight.
ScreenPart Notice() {
    // Shared by the two rows inside the notice. The group sets the size of its children, which is
    // why sign and button state theirs in a LayoutElement.
    constexpr std::string_view row =
        R"({"ChildAlignment":"MiddleCenter","Spacing":14,"ControlWidth":true,"ControlHeight":true})";
    ScreenPart sign("Sign"), lines("Lines"), ask("Ask"), button("Button");
    sign.With("UIImage", Plate(blue, 24, unseen))
        .With("LayoutElement", R"({"PreferredWidth":48,"PreferredHeight":48})");
    // Four pictures lie on the same disc and one shows at a time. Their order gives the states:
    // News is 0, Book 1, Letter 2, Site 3. The list handed to MakeStates below repeats the names
    // and must keep that order.
    for (const auto& [name, glyph] :
         {std::pair{"News", "Info"}, {"Book", "Collection"}, {"Letter", "Mail"}, {"Site", "Build"}}) {
        sign.Add(ScreenPart(name).Fill({16, 16}).With("UIImage", Picture(fmt::format("Glyph_{}", glyph), white)));
    }
    MakeStates(sign, "Sign", {"News", "Book", "Letter", "Site"});
    // The label has a fixed key to start with, and "_overrideKey" goes along with it. FittingWords
    // is used since the button stays 120 wide whatever the language.
    button.With("UIImage", Plate(blue, 24))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("LayoutElement", R"({"PreferredWidth":120,"PreferredHeight":48})")
        .Add(ScreenPart("Label")
                 .Fill({20, 8})
                 .With("UIText", FittingWords(white, 26, "MiddleCenter"))
                 .With("LocalizedText", R"({"Text":"@","_overrideKey":true,"_key":"$client.Quest.Go"})"));
    // Takes one entry for each state, in order, and wraps them into the fields of
    // SimpleFSMSetActive. Braces are doubled because fmt would read single ones as places to fill.
    const auto seenIn = [](std::string_view states) {
        return fmt::format(R"({{"_target":"@","StateDefs":[{}]}})", states);
    };
    // Off in the first state and on in the second, the reverse of the plain text below. So a
    // notice shows either its words alone or words with a button.
    ask.With("HorizontalLayoutGroup", row)
        .With("SimpleFSMSetActive", seenIn(R"({"Active":false},{"Active":true})"))
        .Add(ScreenPart("Text").With("UIText", Words("", text, 28, "MiddleLeft")))
        .Add(std::move(button));
    // The two texts are separate parts, and the component gets both: "Lines/Text" for the first
    // state, "Lines/Ask/Text" for the second.
    lines.With("HorizontalLayoutGroup", row)
        .With("SimpleFSMController", TwoStates({"@/Text:SimpleFSMSetActive", "@/Ask:SimpleFSMSetActive"}))
        .Add(ScreenPart("Text")
                 .With("UIText", Words("", text, 28, "MiddleLeft"))
                 .With("SimpleFSMSetActive", seenIn(R"({"Active":true},{"Active":false})")))
        .Add(std::move(ask));
    // "_fsmController" chooses between words with and without the button, "_iconFsmController"
    // chooses the picture; the two are independent. Scaling from 0 with IsFrom lets the plate grow
    // to its own size.
    return ScreenPart("")
        .With("UIImage", Plate(paper, 34, fmt::format("{},{}", unseen, shadow)))
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":14,"ControlWidth":true,
"ControlHeight":true,"Padding":{"Left":10,"Right":30,"Top":10,"Bottom":10}})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize","VerticalFit":"PreferredSize"})")
        .With("Animator", "{}")
        .With("TweenAnimation", R"({"Kind":"Scale","Vector":[0,0,0],"IsFrom":true,"Duration":0.25,"Ease":"OutBack"})")
        .With("NoticeEnd", "{}")
        .With("UINoticeCommon", R"({"_fsmController":"Lines","_image":"Sign/News","_text":"Lines/Text",
"_textWithButton":"Lines/Ask/Text","_button":"Lines/Ask/Button","_iconFsmController":"Sign","_animator":"."})")
        .Add(ScreenPart("Box").Hidden())
        .Add(std::move(sign))
        .Add(std::move(lines));
}

ScreenPart Toasts() {
    // Made apart from the others because its words are fixed: LocalizedText writes them into the
    // card, so it passes no fields. The other two hand the path of their text to their component
    // instead.
    ScreenPart build =
        Toast("BuildButton", "UIGainToast", "", {1, 0}, {-margin, 200}, "Build")
            .With("LocalizedText", R"({"Text":"@/Card/Text","_overrideKey":true,"_key":"$client.Hud.Build"})");
    // The container finds each toast by name, and each hangs from another corner: BuildButton at
    // the lower right, MyProfile at the upper left, GreenEssence at the upper right.
    return ScreenPart("")
        .Fill()
        .With("SafeArea", safeArea)
        .With(
            "UIToastContainer",
            R"({"_buildButtonToast":"BuildButton","_myProfileToast":"MyProfile","_greenEssenceToast":"GreenEssence"})")
        .Add(std::move(build))
        .Add(Toast("MyProfile", "UIMyProfileToast", R"(,"_levelText":"MyProfile/Card/Text")", {0, 1}, {margin, -290},
                   "Avatar"))
        .Add(Toast("GreenEssence", "UIGreenEssenceToast",
                   R"(,"_text":"GreenEssence/Card/Text","EffectStartRect":"GreenEssence/Card/Sign")", {1, 1},
                   {-648, -110}, "Essence"));
}

void WriteToastAnimation(ArtFolder& art) {
    // A pattern for both clips, with places for name, events and the keys of x and y. Both axes
    // get the same keys, so the card keeps its shape.
    constexpr const char* clip =
        R"({{"name":"{}","length":0.25,"events":[{}],"curves":[{{"path":"Card","component":"RectTransform",
"field":"LocalScale.x","values":[{}]}},{{"path":"Card","component":"RectTransform","field":"LocalScale.y","values":[{}]}}]}})";
    // Grows to 1.06 at 0.18 and settles at 1 at 0.25, while the way out shrinks from 1 to 0 in the
    // same time. Both end at the clip's length of 0.25, so a longer motion needs that changed too.
    constexpr const char* in = "[0,0,0,0],[0.18,1.06,0,0],[0.25,1,0,0]";
    constexpr const char* out = "[0,1,0,0],[0.25,0,0,0]";
    // "Toast_MoveIn" passes on to "Shown" without a condition, and "Shown" loops until Leave is
    // triggered. The clip "Out" calls PopupExitAnimationEvent at 0.25, when the card has shrunk to
    // nothing; calling it sooner would cut the motion short.
    art.AddSettings(
        {"GainToast"}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Leave","kind":"Trigger"}},{{"name":"IsFull","kind":"Bool"}}],
"layers":[{{"name":"Base","states":[{{"name":"Toast_MoveIn","clip":"In","transitions":[{{"to":"Shown"}}]}},
{{"name":"Shown","loops":true,"transitions":[{{"to":"Toast_MoveOut","conditions":[{{"parameter":"Leave"}}]}}]}},
{{"name":"Toast_MoveOut","clip":"Out"}}]}}]}},"clips":[{},{}]}})",
            fmt::format(clip, "In", "", in, in),
            fmt::format(clip, "Out", R"({"time":0.25,"function":"PopupExitAnimationEvent"})", out, out)));
}

// The controller is written along with the screens because each toast refers to "GainToast" by
// name.
const RegisterScreens toasts([](ScreenFolder& screens) {
    screens.Add("UINoticeWarning", Warning());
    screens.Add("UINoticeCommon", Notice());
    screens.Add("UIGainToast", Toasts());
    WriteToastAnimation(screens.Art);
});

}

}
