/*
 * Tests texts, fills, buttons, toggles, pointer streams and tweens on objects under the fixture's
 * canvas. Time is moved on by Frames, and the expected values fit frames of 0.1 seconds: two of
 * them are 0.8 of an interval of 0.25. Where no frame passes between an action and its check, the
 * effect has to be immediate.
 */
#include "Base/Interface/Buttons.h"
#include "Base/Interface/Graphics.h"
#include "Base/Interface/InterfaceTweens.h"
#include "Base/Interface/PointerStreams.h"
#include "Base/Interface/PrefToggle.h"
#include "Base/Interface/Tests/InterfaceTest.h"
#include "Base/Interface/Texts.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Toggle.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Base {

using Controls = InterfaceTest;

TEST_F(Controls, TextsShowAmounts) {
    const Handle<UIText> text = Add<UIText>("text", canvas);
    const auto shown = [&](const auto& value) {
        SetText(text, value);
        return text->Text;
    };
    EXPECT_EQ("1,234,567", shown(Crystal(1'234'567)));
    EXPECT_EQ("1,234", shown(GreenEssence(1234)));
    // Levels and plain numbers get no commas; the next number is also too large for 32 bits.
    EXPECT_EQ("1234", shown(Level(1234)));
    EXPECT_EQ("-1234567890123", shown(-1'234'567'890'123));
    EXPECT_EQ("밀라", shown("밀라"));
    TrySetText(text, 7);
    EXPECT_EQ("7", text->Text);
    // TrySetText passes over null in silence, while SetText leaves a message in the log.
    TrySetText(nullptr, 7);
    EXPECT_EQ("", TakeLog());
    SetText(nullptr, 7);
    EXPECT_EQ("[UIExtensionMethods] 주어진 인자가 null 이여서는 안 됩니다: type=UIText\n", TakeLog());
}

TEST_F(Controls, OnlyImagesFill) {
    auto& image = Add<SlicedFilledImage>("bar", canvas);
    SetFillAmount(&image, 0.5f);
    EXPECT_EQ(0.5f, image.FillAmount);
    EXPECT_EQ(1, GetFillAmount(&Add<UIImage>("image", canvas)));
    EXPECT_THROW(SetFillAmount(&Add<RawImage>("picture", canvas), 1), InvalidOperationException);
    // Null fails both casts and so ends in the same exception as a wrong type.
    EXPECT_THROW(GetFillAmount(nullptr), InvalidOperationException);
}

TEST_F(Controls, ButtonsAreClickedOnce) {
    struct Shop : Object {
        void Buy() { ++bought; }
        int bought = 0;
    } shop;
    auto& button = Add<Button>("button", canvas);
    AddOnClick(button, shop, &Shop::Buy);
    AddOnClick(button, shop, &Shop::Buy);
    button.Click();
    EXPECT_EQ(1, shop.bought);
    int others = 0;
    // Drops the shop's listener as well: bought stays at 1, and one listener is left.
    SetOnClick(button, [&] { ++others; });
    button.Click();
    EXPECT_EQ(1, shop.bought);
    EXPECT_EQ(1, others);
    EXPECT_EQ(1, GetListenerNumber(button.OnClick));
}

TEST_F(Controls, ButtonsAreWaitedFor) {
    auto& button = Add<Button>("button", canvas);
    CancellationSource cancellation;
    const Task<> first = UntilClickAsync(button);
    const Task<> second = UntilClickAsync(button, cancellation.Token());
    // The click ends this wait too, as the token is cancelled only later.
    const Task<> cancelled = UntilClickAsync(button, cancellation.Token());
    button.Click();
    // Without a token the task completes inside Click. The waits with a token poll for the click
    // and are given a frame.
    EXPECT_TRUE(first.IsCompleted());
    Frames(1);
    EXPECT_EQ(TaskStatus::Succeeded, second.Status());
    const Task<> late = UntilClickAsync(button, cancellation.Token());
    cancellation.Cancel();
    Frames(1);
    EXPECT_EQ(TaskStatus::Cancelled, late.Status());
    // All four waits are over, three by the click and one by cancelling, and each has taken its
    // listener off.
    EXPECT_EQ(0, GetListenerNumber(button.OnClick));
}

TEST_F(Controls, TogglesKeepAPreference) {
    // The process number keeps runs at the same time out of each other's folder.
    const auto folder = std::filesystem::temp_directory_path() / ("lumaret-interface-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    Paths::SetPersistentData(folder);
    auto& toggle = Add<Engine::Toggle>("toggle", canvas);
    // Under an inactive canvas the new component does not awake yet, so its fields can be filled
    // before OnAwake uses _toggle.
    canvas.Owner().SetActive(false);
    auto& preference = toggle.Owner().AddComponent<PrefToggle>();
    Fill(preference, R"({"_toggle": "toggle", "_key": "music", "_defaultValue": true})", {{"toggle", &toggle}});
    canvas.Owner().SetActive(true);
    EXPECT_TRUE(toggle.IsOn());
    // Showing the default must not store it.
    EXPECT_FALSE(PlayerPreferences::HasKey("music"));
    toggle.SetIsOn(false);
    // The fallback of 1 tells a stored 0 from a missing key.
    EXPECT_EQ(0, PlayerPreferences::GetInt("music", 1));
    // 2 counts as on, and it is still 2 after the enabling, which shows that reading writes
    // nothing back.
    PlayerPreferences::SetInt("music", 2);
    preference.SetEnabled(false);
    preference.SetEnabled(true);
    EXPECT_TRUE(toggle.IsOn());
    EXPECT_EQ(2, PlayerPreferences::GetInt("music"));
    PlayerPreferences::Save();
    std::filesystem::remove_all(folder);
}

TEST_F(Controls, TellOfLongPressesOnce) {
    auto& image = Add<UIImage>("image", canvas);
    int presses = 0;
    const Subscription subscription =
        OnLongPointerDownAsObservable(image, 0.25f).Subscribe([&](const Unit&) { ++presses; });
    ObservableLongPointerTrigger& trigger = GetLongPointerTrigger(image);
    PointerEventData data;
    EXPECT_EQ(1, trigger.CalculateLongPressProgress());
    trigger.OnPointerDown(data);
    Frames(2);
    EXPECT_NEAR(0.8f, trigger.CalculateLongPressProgress(), 0.001f);
    trigger.OnPointerUp(data);
    // 0.4 seconds have passed since the press, but the release after 0.2 has ended it.
    Frames(2);
    EXPECT_EQ(0, presses);
    trigger.OnPointerDown(data);
    // 0.6 seconds are more than two intervals, yet the press is told once.
    Frames(6);
    EXPECT_EQ(1, presses);
    // Both calls above have found or added the same trigger.
    EXPECT_EQ(1, image.Owner().GetComponents<ObservableLongPointerTrigger>().size());
}

TEST_F(Controls, StreamsEndWithTheirObject) {
    auto& image = Add<UIImage>("image", canvas);
    PointerEventData data;
    std::string heard;
    Subscription down = OnPointerDownAsObservable(image).Subscribe(
        Observer<PointerEventData*>{.OnNext = [&](PointerEventData* event) { heard += event == &data ? "down " : "?"; },
                                    .OnCompleted = [&] { heard += "end"; }});
    PointerEvents::Send(&image.Owner(), &IPointerDownHandler::OnPointerDown, data);
    DestroyImmediate(&image.Owner());
    EXPECT_EQ("down end", heard);
    EXPECT_EQ(&data, AsPointer(&data));
    EXPECT_EQ(nullptr, AsPointer(nullptr));
    EventData other;
    EXPECT_THROW(AsPointer(&other), InvalidCastException);
}

TEST_F(Controls, TweensMoveWhatIsShown) {
    auto& text = Add<UIText>("text", canvas);
    auto& bar = Add<SlicedFilledImage>("bar", canvas);
    auto& group = Add<CanvasGroup>("group", canvas);
    RectTransform& panel = Add<UIImage>("panel", canvas).Rectangle();
    bar.FillAmount = 0;
    DOTextNumber(text, 10, 20, 1).SetEase(Ease::Linear);
    // The end is clamped to 1; otherwise the bar would stand at 0.75 after five frames.
    DOFillAmount(bar, 1.5f, 1).SetEase(Ease::Linear);
    DOFadeOut(group, 1).SetEase(Ease::Linear);
    DOOffsetMaxX(panel, 150, 1).SetEase(Ease::Linear);
    EXPECT_EQ("10", text.Text);
    Frames(5);
    EXPECT_EQ("15", text.Text);
    EXPECT_NEAR(0.5f, bar.FillAmount, 0.001f);
    EXPECT_NEAR(0.5f, group.Alpha, 0.001f);
    // Half way from 50 to 150, while the left edge stays at -50, as the last check shows.
    EXPECT_NEAR(100, panel.OffsetMax().x, 0.01f);
    // The text's tween has to end here, or the next frames would write to a destroyed object.
    DestroyImmediate(&text.Owner());
    // Eleven frames in all, or 1.1 seconds, so that rounding cannot keep the tweens of one second
    // from their end.
    Frames(6);
    EXPECT_EQ(1, bar.FillAmount);
    EXPECT_NEAR(-50, panel.OffsetMin().x, 0.001f);
}

}
