/*
 * Tests the popups that ask for text or numbers, driven by synthetic typing, taps and keys. The
 * fixture opens a text popup through InputPopupOpener and lets frames pass until it can be used.
 * Outcomes are read from the field, from texts on the screen and from the task that stands for the
 * player's answer.
 */
#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Slider.h"
#include "Framework/Screens/Inputs/InputPopupOpener.h"
#include "Framework/Screens/Inputs/KoreanUnicodeConverter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/Sound/SoundInstaller.h"
#include "Protocol/Entities/NameValidation.pb.h"

namespace Nimb::Framework {

TEST(KoreanLetters, HaveTwoCodes) {
    using namespace KoreanUnicodeConverter;
    EXPECT_EQ("\u1100\u11AA\u111A\u1161\u1160a가", ConvertCompatibilityJamoToCanonicalJamo("ㄱㄳㅀㅏ\u3164a가"));
    EXPECT_EQ("ㄱㄳㅀㅏ\u3164a가", ConvertCanonicalJamoToCompatibilityJamo("\u1100\u11AA\u111A\u1161\u1160a가"));
    EXPECT_EQ("\u11A8", ConvertCanonicalJamoToCompatibilityJamo("\u11A8"));
}

class Inputs : public ScreensTest {
protected:
    Inputs() { Frames(); }
    UIInputPopup& Open(const InputContents& contents, ConfirmOnSubmit confirm = ConfirmOnSubmit::No) {
        UIInputPopup& popup = Get<InputPopupOpener>().Open(contents, std::string("Name"), confirm);
        // Input is taken in as frames pass, so tests touch the popup only after these.
        Frames(4);
        return popup;
    }
    static void Type(const std::string& text) {
        SyntheticInput::Type(text);
        Frames(2);
    }
};

TEST_F(Inputs, RefuseCharacters) {
    using namespace CharacterCategoryPreset;
    const struct {
        CharacterCategory allowed;
        std::string typed;
        std::string accepted;
    } cases[] = {
        {NickName, "Mi ra_7가!😀", "Mira7가"},     {Attraction, " a  b ", "a b"},
        {Attraction, "Cafe\u0301", "Caf\u00E9"},   {PlayMapText, "a  b, c!\r\n", "a b, c!"},
        {CharacterCategory::Symbol, "a+€☃", "+€"}, {CharacterCategory::Number, "-12.5", "125"},
    };
    // Refused characters drop out, so "-12.5" leaves "125". Where spaces are allowed, a run of
    // them shrinks to one and outer ones go, so " a  b " gives "a b". A letter and its separate
    // accent are joined into one character.
    for (const auto& [allowed, typed, accepted] : cases) {
        UIInputPopup& popup = Open({.AllowedCharacter = allowed, .ActivateImmediately = true});
        Type(typed);
        popup.InputField().DeactivateInputField();
        EXPECT_EQ(accepted, popup.InputField().Text());
        popup.Exit();
        Frames(2);
    }
    EXPECT_TRUE(Find("AlertInputRefusedCharacter")) << "Nothing is to vanish without a word.";
}

TEST_F(Inputs, TellWhenSomethingVanishes) {
    // Either of these leaves the field empty, so the alert is the only sign that something was
    // typed.
    for (const char* refused : {"😀", " "}) {
        Open({.AllowedCharacter = CharacterCategoryPreset::NickName, .ActivateImmediately = true});
        ASSERT_FALSE(Find("AlertInputRefusedCharacter"));
        Type(refused);
        EXPECT_TRUE(Find("AlertInputRefusedCharacter")) << refused;
        // Otherwise the next round could still find the alert of this one.
        Get<Alert>().Withdraw(TextKey("$client.NameValidation.AlertInputRefusedCharacter"));
    }
}

TEST_F(Inputs, WaitForATextOfTheRightLength) {
    UIInputPopup& popup = Open({.Validator = InputWeightValidator::NickNameValidator, .ActivateImmediately = true});
    const auto name = popup.Task();
    EXPECT_FALSE(popup.IsValid());
    Type("a");
    // Calls the handler of the disabled button directly. One letter is short of the minimum of 2,
    // and the popup has to say so.
    popup.HandleOnClickDisableButton();
    Frames(3);
    EXPECT_TRUE(Find("AlertInputLackMinWeight 2"));
    // Together with "a" this makes 26 letters. Those after the twentieth are cut off, so the text
    // ends in "t".
    Type("bcdefghijklmnopqrstuvwxyz");
    EXPECT_EQ("abcdefghijklmnopqrst", popup.InputField().Text());
    EXPECT_TRUE(Find("<color=#78E053>20</color>/20"));
    EXPECT_FALSE(name.IsCompleted());
    Tap("Confirm");
    EXPECT_EQ("abcdefghijklmnopqrst", name.GetResult());

    const auto next = popup.Task();
    // New contents end the wait for the old ones, so that nobody waits for an answer that cannot
    // come.
    popup.LoadContents({}, std::nullopt, ConfirmOnSubmit::No);
    EXPECT_TRUE(next.IsCompleted());
    const auto last = popup.Task();
    PressBack();
    EXPECT_EQ(std::nullopt, last.GetResult());
}

TEST_F(Inputs, ShowWhatTheServerThinks) {
    UIInputPopup& popup = Open({.Validator = InputWeightValidator::NickNameValidator, .DefaultInput = "BadㄱColor"},
                               ConfirmOnSubmit::Yes);
    Protocol::ProtoNameValidationResult verdict;
    // A verdict left at its defaults carries no error to show and is refused.
    EXPECT_THROW(popup.ReloadNameValidationError(verdict), ArgumentOutOfRangeException);
    verdict.set_errortype(Protocol::ContainBannedWord);
    for (const char* word : {"bad", "\u1100", "c", "bad", ""}) verdict.add_filteredwords(word);
    const auto first = popup.Task();
    popup.ReloadNameValidationError(verdict);
    EXPECT_EQ(std::nullopt, first.GetResult());
    Frames(2);
    EXPECT_TRUE(Find("<color=#E47746>Bad</color><color=#E47746>ㄱ</color><color=#E47746>C</color>olor"));
    EXPECT_TRUE(Find("FormatAlertInputServerContainsBanWords bad,ㄱ,c"));
    // The marked text is shown apart from the field, which is empty meanwhile. That is why the
    // popup is not valid.
    EXPECT_EQ("", popup.InputField().Text());
    EXPECT_FALSE(popup.IsValid());

    // It comes back to be changed.
    const auto second = popup.Task();
    popup.InputField().ActivateInputField();
    Frames(2);
    EXPECT_EQ("BadㄱColor", popup.InputField().Text());
    EXPECT_TRUE(popup.IsValid());
    // Enter confirms because the popup was opened with ConfirmOnSubmit::Yes.
    SyntheticInput::Strike(Key::Enter);
    Frames(2);
    EXPECT_EQ("BadㄱColor", second.GetResult());

    // But not over a newer text, whoever has put it there.
    const std::function<void()> changes[] = {[&] { popup.SetInputText("Mila"); },
                                             [&] { popup.InputField().SetText("Mila"); }};
    // Each change has to drop the refused text for good: the marks vanish, and activating the
    // field does not bring "BadㄱColor" back over "Mila".
    for (const auto& change : changes) {
        popup.ReloadNameValidationError(verdict);
        change();
        EXPECT_FALSE(Find("<color=#E47746>"));
        popup.InputField().ActivateInputField();
        Frames(2);
        EXPECT_EQ("Mila", popup.InputField().Text());
        popup.InputField().DeactivateInputField();
        Frames(2);
    }
}

TEST_F(Inputs, AskForNumbers) {
    const auto ask = [&](int current) {
        const auto number = Get<InputPopupOpener>().PromptAsync(TermTextKeys::Level, current, 20, {1, 10});
        Frames(4);
        return number;
    };
    const auto popup = [&] {
        // Looked up anew at each use, since every question opens another popup.
        return Get<PopupStack>().ExposeRoot().Owner().GetComponentInChildren<UIInputSliderPopup>();
    };
    const Task<int> typed = ask(5);
    auto& field = *popup()->GetComponentInChildren<InputField>();
    auto& slider = *popup()->GetComponentInChildren<Slider>();
    const auto type = [&](const char* text) {
        field.ActivateInputField();
        field.SetText(text);
        field.DeactivateInputField();
    };
    // An empty text is no number, so the slider keeps its 5.
    type("");
    EXPECT_EQ(5, slider.Value());
    // In the second round the slider stands at 10 already and does not move, yet the text has to
    // be put back from "42".
    for (int i = 0; i < 2; ++i) {
        type("42");
        EXPECT_EQ("10", field.Text());
    }
    // Halves go to the even neighbour: 3.5 becomes 4, and the 2.5 below becomes 2.
    slider.SetValue(3.5f);
    EXPECT_EQ("4", field.Text());
    slider.SetValue(2.5f);
    popup()->OnClickConfirmButton();
    EXPECT_EQ(2, typed.GetResult());
    Frames(2);

    const Task<int> closed = ask(5);
    popup()->OnClickSetDefaultButton();
    EXPECT_TRUE(Find("20"));
    // Leaving without confirming cancels the task instead of giving back the current number.
    PressBack();
    EXPECT_THROW(closed.GetResult(), OperationCancelledException);
}

TEST_F(Inputs, AreOnScreensThatOpen) {
    SoundInstaller::InstallProjectServices(container);
    EXPECT_THAT(FindScreenFaults(container), testing::IsEmpty());
    TakeLog();
}

}
