/*
 * Runs the timer widgets against the clock of the test scene: each test makes a widget, lets time
 * go by with Pass, and compares its text, colour, tween or fill with what is due at that moment.
 * Time adds up within a test, so the expected values depend on the order of the steps.
 */
#include "Engine/Assets/TemplateReader.h"
#include "Framework/Widgets/Elements/ProgressBars.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"
#include "Framework/Widgets/Timers/UIElementCountDownByClock.h"
#include "Framework/Widgets/Timers/UIElementNextDayResetRemainTime.h"

namespace Nimb::Framework {

namespace {

constexpr Milliseconds Second(1000);
constexpr Milliseconds Hour(Hours(1));

class TimerTest : public ShopTest {
protected:
    UIText& AddText() { return SceneObject::Create<UIText>("Text", &AddTarget()); }
    // Makes a template with a text and a tween, sets the fields of T in it by JSON, and returns
    // the T of a copy put under the object. The template goes as soon as the copy stands.
    template <class T>
    T& AddTo(SceneObject& object, const std::string& fields = "") {
        // Fields are set as templates set them.
        SceneObject& original =
            Templates::Create("Timer", {&ComponentClass::Of<UIText>(), &ComponentClass::Of<TweenAnimation>()});
        // The JSON below names T itself, so a timer is added beforehand only for other widgets,
        // which can refer to it as ".".
        if constexpr (!std::is_same_v<T, UIElementTimer>) original.AddComponent<UIElementTimer>();
        original.GetComponent<TweenAnimation>()->AutoPlay = false;
        original.GetComponent<TweenAnimation>()->Kind = TweenKind::Fade;
        ChangeTemplate(original, R"({"components": {")" + ComponentClass::Of<T>().Name + R"(": {)" + fields + "}}}",
                       [](std::string_view, const WantedObject&) { return nullptr; });
        SceneObject& copy = Templates::Instantiate(original, &object.GetTransform(), container);
        DestroyImmediate(&original);
        return *copy.GetComponent<T>();
    }
    static const std::string& TextOf(const Component& widget) { return widget.GetComponent<UIText>()->Text; }
};

TEST_F(TimerTest, CountsDownToItsEndAndCallsOnce) {
    auto& timer = AddTo<UIElementTimer>(AddTarget().Owner());
    const TimerFormat format{.Text = "{0} left", .Time = R"(m\:ss)"};
    int ends = 0;
    timer.SetTimer(clock.Time + Second * 90, format, [&] { ++ends; });
    EXPECT_EQ("1:30 left", TextOf(timer));
    Pass(Second * 60);
    EXPECT_EQ("0:30 left", TextOf(timer));
    Pass(Second * 30);
    EXPECT_EQ("0:00 left", TextOf(timer));
    Pass(Second);
    EXPECT_EQ(1, ends);
    EXPECT_FALSE(timer.IsRunning());

    // The end has already passed, so the callback runs within SetTimer and starts five seconds
    // anew. That text must outlast the outer call.
    timer.SetTimer(clock.Time - Second, format, [&] { timer.SetTimer(clock.Time + Second * 5, format); });
    EXPECT_EQ("0:05 left", TextOf(timer));
    // The end lies 5 seconds back and 2 more pass, which makes 0:07.
    timer.SetTimer(clock.Time - Second * 5, {.Time = R"(m\:ss)", .Direction = TimerDirection::SinceEnd});
    Pass(Second * 2);
    EXPECT_EQ("0:07", TextOf(timer));
    timer.Stop();
    timer.ForceSetText("Stopped");
    Pass(Second);
    EXPECT_EQ("Stopped", TextOf(timer));
}

TEST_F(TimerTest, DrawsAttentionWhenLittleTimeIsLeft) {
    auto& timer = AddTo<UIElementTimer>(AddTarget().Owner(), R"("_showNotMuchTimeLeft": true,
        "_notMuchTimeLeftHours": 1.5, "_tweenAnimation": ".")");
    const auto& attention = *timer.GetComponent<TweenAnimation>();
    const auto isPlaying = [&] { return attention.HasTween() && attention.GetTween().IsPlaying(); };
    // The limit is 1.5 hours: with 3 and 2 hours left nothing plays, with 1 hour left the tween
    // does.
    timer.SetTimer(clock.Time + Hour * 3);
    EXPECT_FALSE(isPlaying());
    Pass(Hour);
    EXPECT_FALSE(isPlaying());
    Pass(Hour);
    EXPECT_TRUE(isPlaying());
    timer.Stop();
    EXPECT_FALSE(isPlaying());
    // Already below the limit, so it plays at once and not by a scheduled call.
    timer.SetTimer(clock.Time + Hour);
    EXPECT_TRUE(isPlaying());
}

TEST_F(TimerTest, FillsABarWhileItCountsByAClock) {
    auto& widget = AddWidget<UIElementCountDownByClock>("CountDown");
    int ends = 0;
    const Subscription end = widget.OnTimeOver.Subscribe([&] { ++ends; });
    widget.StartCountDown(clock, clock.Time + Second * 10);
    EXPECT_TRUE(Find("00:00:10"));
    // 7.5 seconds remain: the text rounds to 8, and the bar stands at 1 - 7.5 / 10 = 0.25.
    Pass(Milliseconds(2500));
    EXPECT_TRUE(Find("00:00:08"));
    EXPECT_FLOAT_EQ(0.25f, widget.ProgressBar->FillAmount());
    // Exactly at the end it still counts. It is over only when the clock is past the end.
    Pass(Milliseconds(7500));
    EXPECT_TRUE(widget.ActiveCounting());
    Pass(Second);
    Pass(Second);
    EXPECT_EQ(1, ends);
    // 26 hours are a day and 2 hours, and the day is left out.
    widget.StartCountDown(clock, clock.Time + Hour * 26);
    EXPECT_TRUE(Find("02:00:00"));
    widget.Reset(2);
    EXPECT_FLOAT_EQ(1, widget.ProgressBar->FillAmount());
    EXPECT_FALSE(widget.ActiveCounting());
}

TEST_F(TimerTest, TellsHowMuchOfAPeriodIsOver) {
    auto& fill = AddTo<UIElementTimerFill>(AddTarget().Owner(), R"("_inverse": true)");
    float heard = -1;
    fill.OnProgressChanged().AddListener([&](float progress) { heard = progress; });
    fill.StartUpdate({clock.Time, Second * 4});
    EXPECT_FLOAT_EQ(1, heard);
    Pass(Second);
    EXPECT_FLOAT_EQ(0.75f, heard);
    Pass(Hour);
    EXPECT_FLOAT_EQ(0, heard);
    fill.Stop();
    heard = -1;
    Pass(Second);
    EXPECT_FLOAT_EQ(-1, heard);
}

TEST_F(TimerTest, StartsAnewWithEachGameDay) {
    auto& widget = AddTo<UIElementNextDayResetRemainTime>(AddTarget().Owner(), R"("_uiElementTimer": ".",
        "_normalColor": "#00FF00FF", "_notEnoughTimeColor": "#FF0000FF", "_notEnoughIntervalMilliseconds": 3600000)");
    const auto& text = *widget.GetComponent<UIText>();
    const UtcTime reset = Get<Calendar>().GetBeginTimeOfTomorrow();
    Frames(2);
    EXPECT_EQ(1, text.Color.g);
    // Half an hour is left, less than the interval of 3600000 milliseconds, which is one hour. The
    // hour that passes next crosses the reset, so the colour goes back for the new day.
    Pass(reset - clock.Time - Second * 1800);
    EXPECT_EQ(1, text.Color.r);
    Pass(Hour);
    EXPECT_EQ(1, text.Color.g);
}

}

}
