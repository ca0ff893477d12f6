/*
 * Makes the labels that float up when items are paid, items are gained or a special block is
 * spent. Label nests three parts, "Label", "Face" and "Plate", so that rising, fading and popping
 * up run on separate objects, and a group on the root names all three. ItemLabel and BlockLabel
 * fill the plate and give their component paths through the same nesting. Renaming a level means
 * changing those paths and the list of tweens.
 */
#include <fmt/format.h>

#include "Base/Types/CurrencyTypes.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What floats up where something was paid or gained.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// Only the inside of a JSON object; Label puts the braces around it.
constexpr std::string_view tweens = R"("Tweens":["Label","Label/Face","Label/Face/Plate"])";

// AutoPlay is off, so the tweens wait to be started instead of running on their own.
std::string Tween(std::string_view fields) {
    return fmt::format(R"({{"AutoPlay":false,"AutoKill":false,{}}})", fields);
}

// Pops up, rises and fades.
ScreenPart Label(std::string_view component, std::string_view fields, ScreenPart plate) {
    // The times fit together: the pop takes 0.25, the fade waits 0.9 and lasts 0.5, and so ends at
    // 1.4 together with the rise. Change one and the label may vanish early or stop in sight.
    plate.With("TweenAnimation",
               Tween(R"("Kind":"Scale","Vector":[0.5,0.5,1],"IsFrom":true,"Duration":0.25,"Ease":"OutBack")"));
    ScreenPart face("Face");
    // The CanvasGroup lets one fade take plate, picture and text along, and keeps the label from
    // catching clicks.
    face.Fill()
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("TweenAnimation", Tween(R"("Kind":"Fade","Number":0,"Delay":0.9,"Duration":0.5,"Ease":"InQuad")"))
        .Add(std::move(plate));
    ScreenPart label("Label");
    label.At({0.5f, 0.5f}, {}, {220, 64})
        .With("TweenAnimation", Tween(R"("Kind":"Move","Vector":[0,110,0],"Duration":1.4,"Ease":"OutCubic")"))
        .Add(std::move(face));
    return ScreenPart("")
        .At({0.5f, 0.5f}, {}, {10, 10})
        .With("GroupTweenerBehaviour", fmt::format("{{{}}}", tweens))
        .With(component, fields)
        .Add(std::move(label));
}

// This function hides the shared one of the same name, hence the qualified call inside. The width
// of 220 is only a start, as the fitter takes the width of the content; the height stays 64.
ScreenPart Plate(std::string_view color) {
    ScreenPart plate("Plate");
    return plate.At({0.5f, 0.5f}, {}, {220, 64})
        .With("UIImage", ScreenLooks::Plate(color, 32, fmt::format(R"("RaycastTarget":false,{})", shadow)))
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":8,"Padding":{"Left":22,"Right":26,"Top":8,"Bottom":8}})");
}

// Paying and gaining share one component and differ only in sign and colour. The "0" and the empty
// icon are there to be replaced through the two paths.
ScreenPart ItemLabel(std::string_view sign, std::string_view color) {
    ScreenPart plate = Plate(color);
    plate.Add(ScreenPart("Sign").With("UIText", Words(sign, white, 36, "MiddleCenter")))
        .Add(ScreenPart("Icon")
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("LayoutElement", R"({"PreferredWidth":44,"PreferredHeight":44})"))
        .Add(ScreenPart("Amount").With("UIText", Words("0", white, 36, "MiddleCenter")));
    return Label("UISpendItemEffect",
                 R"({"_icon":"Label/Face/Plate/Icon","_amountText":"Label/Face/Plate/Amount","_tweenerGroup":"."})",
                 std::move(plate));
}

ScreenPart BlockLabel() {
    ScreenPart plate = Plate(blue);
    // The layout reserves 64 for the picture, while the view in it is 130 wide. It spills over by
    // 33 on either side without making the label wider.
    plate.Add(ScreenPart("Sign").With("UIText", Words("−", white, 36, "MiddleCenter")))
        .Add(ScreenPart("Picture")
                 .With("LayoutElement", R"({"PreferredWidth":64,"PreferredHeight":64})")
                 .Add(ScreenPart("View").At({0.5f, 0.5f}, {}, {130, 130}).Add(BlockView("Block"))))
        .Add(ScreenPart("Amount").With("UIText", Words("1", white, 36, "MiddleCenter")));
    return Label(
        "UISpendSpecialBlockEffect",
        R"({"_blockMesh":"Label/Face/Plate/Picture/View/Block","_amountText":"Label/Face/Plate/Amount","_tweener":"."})",
        std::move(plate));
}

void WriteSpending(ScreenFolder& screens) {
    screens.Add("SpendItemEffect", ItemLabel("−", "#4B6A80F2"));
    screens.Add("AcquireItemEffect", ItemLabel("+", "#4CAF6AF2"));
    screens.Add("SpendSpecialBlockEffect", BlockLabel());
}

const RegisterScreens spending(&WriteSpending);

}

}
