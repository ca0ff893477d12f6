/*
 * Lays out the popups in which a name is typed, and the one that asks whether a new name is right.
 * Those for typing have a UIInputPopup at their root, which is given the field, the counter and
 * the warning by path. Where more is needed, as for a random name or a price, further presenters
 * sit beside it and point to it. The popup that asks has no field: it shows the name and passes on
 * one of two answers.
 */
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What players are called: their first name, and all later ones.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// As it is placed here, it fits NamePopup, where the random button stands beside it: on the card
// of 888 the field ends at 56 + 632 = 688 and the button begins at 888 - 56 - 120 = 712. The other
// popups place it anew with a width of 776, which leaves 56 on both sides. The popups reach the
// warning through Field/View/Text/Banned, so these names must stay.
ScreenPart NameField() {
    ScreenPart words("View");
    words.Fill({56, 0})
        .With("RectangleMask", "{}")
        .Add(ScreenPart("Hint").Fill().With("UIText", Words("", muted, 48, "MiddleCenter")))
        .Add(ScreenPart("Text")
                 .Fill()
                 .With("UIText", Words("", text, 48, "MiddleCenter"))
                 .Add(ScreenPart("Marks").Fill().With("TextMarks", R"({"RaycastTarget":false})"))
                 .Add(ScreenPart("Banned").Fill().With("UIText", Words("", red, 48, "MiddleCenter"))));
    ScreenPart field("Field");
    field.At({0, 1}, {56, -150}, {632, 120}).With("UIImage", Plate(inner, 32));
    return std::move(MakeInput(field, R"("SelectsAllOnFocus":true)").Add(std::move(words)));
}

ScreenPart NamePopup() {
    ScreenPart random("Random");
    random.At({1, 1}, {-56, -150}, {120, 120}).With("UIImage", Plate(blue, 32, shadow)).Add(Glyph("Dice", white, 44));
    // To be wired before the button is moved into the card below, as random must not be used after
    // that.
    CallsOnClick(random, ".:UIUserNicknameInputPopup", "HandleClickRandomButton");
    return ScreenPart("")
        .Fill()
        // New players must not lose it by a careless tap.
        .With("PopupConfigBehaviour", R"({"InvokeBackKeyOnBGClick":false})")
        .With("UIInputPopup", R"({"_titleText":"Card/Title","_inputField":"Card/Field",
"_byteMessageText":"Card/Length","_banAlertText":"Card/Field/View/Text/Banned"})")
        .With("UIUserNicknameInputPopup", R"({"_inputPopup":"."})")
        .Add(Paper({888, 520})
                 .Add(ScreenPart("Title")
                          .At({0.5f, 1}, {0, -44}, {780, 70})
                          .With("UIText", FittingWords(text, 48, "MiddleCenter")))
                 .Add(NameField())
                 .Add(std::move(random))
                 .Add(ScreenPart("Length")
                          .At({0, 1}, {56, -282}, {632, 44})
                          .With("UIText", Words("", muted, 28, "MiddleCenter")))
                 .Add(ActionButton("Confirm", "Corvish.Action_Confirm", orange, ".:UIInputPopup",
                                   "HandleOnClickConfirmButton")
                          .At({0.5f, 0}, {0, 48}, {420, 120})));
}

// Two faces of one button, without a price and with one. Both call the same handler, so the call
// does not tell which of them was tapped. The path given to MakeStates is that from the root, and
// has to follow if the card or the button is renamed.
ScreenPart ChangeButton() {
    constexpr std::string_view presenter = ".:UINameChangeInputPopupPresenter";
    ScreenPart free = ActionButton("Free", "Corvish.Action_Confirm", orange, presenter, "OnClickConfirmButton");
    ScreenPart paid = ActionButton("Paid", "Corvish.Action_Confirm", orange, presenter, "OnClickConfirmButton", 160);
    ScreenPart button("Confirm");
    button.At({0.5f, 0}, {0, 48}, {460, 120});
    return std::move(
        MakeStates(button, "Card/Confirm", {"Free", "Paid"}).Add(free.Fill()).Add(paid.Fill().Add(PriceTag())));
}

// The presenters at the root form a chain: the one for nicknames points to the one for name
// changes, and that to UIInputPopup. The confirm button calls the middle one, not UIInputPopup as
// in the other popups. There are two controllers, at Card/Confirm for the kind of button and at
// the root for its state. The title is fixed, so UIInputPopup is given none to fill.
ScreenPart ChangePopup() {
    ScreenPart card = Card({888, 520});
    card.Add(Says("Title", "Dialogue.InputNameTitle", {text, 48}).At({0.5f, 1}, {0, -44}, {620, 70}))
        .Add(NameField().At({0.5f, 1}, {0, -150}, {776, 120}))
        .Add(ScreenPart("Length")
                 .At({0.5f, 1}, {0, -282}, {776, 44})
                 .With("UIText", Words("", muted, 28, "MiddleCenter")))
        .Add(ChangeButton());
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UIInputPopup", R"({"_inputField":"Card/Field","_byteMessageText":"Card/Length",
"_banAlertText":"Card/Field/View/Text/Banned"})")
        .With("SimpleFSMController", "{}")
        .With("UINameChangeInputPopupPresenter", R"({"_inputPopup":".","_priceElement":"Card/Confirm/Paid/Price",
"_buttonTypeFSMController":"Card/Confirm","_buttonStateFSMController":"."})")
        .With("UIUserNickNameChangeInputPopupPresenter", R"({"_nameChangeInputPopupPresenter":"."})")
        .Add(std::move(card));
}

// The back key does not close it, so the player answers with one of the buttons. At 380 each, and
// 48 from the edges, they leave 888 - 96 - 760 = 32 between them.
ScreenPart ConfirmPopup() {
    constexpr std::string_view presenter = ".:UIUserNickNameChangeConfirmPopupPresenter";
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"CloseOnBackKey":false})")
        .With("UIUserNickNameChangeConfirmPopupPresenter", R"({"_nameText":"Card/Name"})")
        .Add(Paper({888, 440})
                 .Add(Says("Title", "NameValidation.ConfirmChangeName", {text, 40}).At({0.5f, 1}, {0, -48}, {780, 60}))
                 .Add(ScreenPart("Name")
                          .At({0.5f, 1}, {0, -128}, {780, 90})
                          .With("UIText", FittingWords(blue, 64, "MiddleCenter")))
                 .Add(ActionButton("Cancel", "Corvish.Action_Cancel", calm, presenter, "HandleOnCancel")
                          .At({0, 0}, {48, 48}, {380, 120})
                          // It comes up below a finger that has just confirmed the name.
                          .With("HastyTapFilter", "{}"))
                 .Add(ActionButton("Confirm", "Corvish.Action_Confirm", orange, presenter, "HandleOnConfirm")
                          .At({1, 0}, {-48, 48}, {380, 120})
                          .With("HastyTapFilter", "{}")));
}

// For all that players may name besides themselves.
ScreenPart InputPopup() {
    // The title is empty and handed to UIInputPopup, and no other presenter sits at the root, so
    // nothing ties the popup to one kind of name.
    ScreenPart card = Card({888, 520});
    card.Add(ScreenPart("Title")
                 .At({0.5f, 1}, {0, -44}, {640, 70})
                 .With("UIText", FittingWords(text, 48, "MiddleCenter")))
        .Add(NameField().At({0.5f, 1}, {0, -150}, {776, 120}))
        .Add(ScreenPart("Length")
                 .At({0.5f, 1}, {0, -282}, {776, 44})
                 .With("UIText", Words("", muted, 28, "MiddleCenter")))
        .Add(ActionButton("Confirm", "Corvish.Action_Confirm", orange, ".:UIInputPopup", "HandleOnClickConfirmButton")
                 .At({0.5f, 0}, {0, 48}, {420, 120})
                 // It comes up below a finger that has just agreed to open an attraction for good.
                 .With("HastyTapFilter", "{}"));
    return ScreenPart("")
        .Fill()
        // Much may hang on the answer.
        .With("PopupConfigBehaviour", R"({"InvokeBackKeyOnBGClick":false})")
        .With("UIInputPopup", R"({"_titleText":"Card/Title","_inputField":"Card/Field",
"_byteMessageText":"Card/Length","_banAlertText":"Card/Field/View/Text/Banned"})")
        .Add(std::move(card));
}

const RegisterScreens playerNames([](ScreenFolder& screens) {
    screens.Add("UIInputPopup", InputPopup());
    screens.Add("UIUserNicknameInputPopup", NamePopup());
    screens.Add("UIUserNickNameChangeInputPopup", ChangePopup());
    screens.Add("UIUserNickNameChangeConfirmPopup", ConfirmPopup());
});

}

}
