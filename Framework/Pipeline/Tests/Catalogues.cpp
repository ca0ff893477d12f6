/*
 * Tries processors and actions one by one, without a source behind them. A processor is made from
 * a scrap of JSON and ends in a Written, which turns what comes out into one line of text to
 * compare. An action is made from the pipeline of a real view, gets its values pushed straight
 * into its entrance, and is judged by the text, slider or image it changes. Time stands still
 * unless a test sets the clock, and Frames lets the pipes notice it.
 */
#include "Base/Records/RegenCurrencyState.h"
#include "Engine/Core/Format.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Records/Json.h"
#include "Framework/Pipeline/Actions/Widgets.h"
#include "Framework/Pipeline/Links/PipelineFactory.h"
#include "Framework/Pipeline/Tests/PipelineTest.h"

namespace Nimb::Framework {

// Writes down all that comes out of a pipe.
struct Written : Entrances<Written, Types<bool, int, float, std::string, UtcTime, UtcFromTo>> {
    // Refers to the fixture's string, because the pipe owns this object and takes it along when it
    // goes. The string must outlive the pipe.
    explicit Written(std::string& target) : text(target) {}
    // Each value ends with a space, so the expected texts do too.
    void Take(bool value) { text += value ? "yes " : "no "; }
    void Take(int value) { text += std::to_string(value) + " "; }
    // std::to_string would give 0.250000 where the tests expect 0.25.
    void Take(float value) { text += FormatArgument(value).ToString() + " "; }
    void Take(const std::string& value) { text += value + " "; }
    void Take(UtcTime value) { text += value.ToString() + " "; }
    void Take(const UtcFromTo& value) { text += value.From.ToString() + "-" + value.To().ToString() + " "; }
    // Connects and disconnects leave a sign without a space, so their order among the values can
    // be read from the text.
    void OnConnect() override { text += "+"; }
    void OnDisconnect() override { text += "-"; }
    std::string& text;
};

struct Catalogues : PipelineTest {
    // The argument is pasted in after an opening quote, so it has to close the name itself and may
    // then go on with more fields: NegationProcessorDef" becomes {"type": "NegationProcessorDef"}.
    std::unique_ptr<IPipe> Make(const std::string& processor) {
        const auto def = Json::Read<std::shared_ptr<ProcessorDef>>(R"({"type": ")" + processor + "}");
        auto pipe = container.Resolve<IProcessorFactory>().Create(def.get());
        pipe->ConnectOutputTo(std::make_unique<Written>(written));
        return pipe;
    }
    template <class... Value>
    std::string Process(const std::string& processor, const Value&... values) {
        // One new pipe takes all the values in the order given. It is not connected, so no plus or
        // minus gets into the result.
        const auto pipe = Make(processor);
        written.clear();
        (EntranceFor<Value>(*pipe).ProcessInput(values), ...);
        return written;
    }
    // What an action makes of values that come from a plug of the test.
    template <class Value>
    static void Push(IPipeEntrance<>& entrance, const Value& value) {
        // The entrance is chosen by the static type of the value: an int and a std::int64_t ask
        // for different ones.
        EntranceFor<Value>(entrance).ProcessInput(value);
    }
    // Takes the first pipeline of the view alone, and leaves connecting to the caller.
    std::unique_ptr<IPipeEntrance<>> MakeAction(const PipelineDefComponent& view) {
        return container.Resolve<IPipelineFactory>().Create(view.PipelineDefs().front());
    }

    std::string written;
};

TEST_F(Catalogues, TurnValuesIntoOthers) {
    // Written has no entrance for 64-bit numbers, levels or durations, so the processors must turn
    // these into something it takes.
    const std::int64_t large = 1'234'567;
    EXPECT_EQ("no yes ", Process("NegationProcessorDef\"", true, false));
    EXPECT_EQ("1 0 ", Process("BoolToIntProcessorDef\"", true, false));
    // Progress counts as done from exactly 1 on: 0.999 is not rounded up.
    EXPECT_EQ("no yes yes ", Process("ProgressToBoolProcessorDef\"", 0.999f, 1.0f, 1.5f));
    EXPECT_EQ("yes no yes no ", Process("IsZeroProcessorDef\"", 0, large, Level(0), Seconds(1)));
    EXPECT_EQ("0.25 ", Process("VectorToRatioFloatProcessorDef\"", Vector2Int{1, 4}));
    // Indices start at 0, so 1 picks the 7 and 0 the 5.
    EXPECT_EQ("7 5 ", Process("IndexToIntProcessorDef\", \"IndexToInt\": [5, 7]", 1, 0));
    EXPECT_EQ("yes ", Process("IndexToBoolProcessorDef\", \"IndexToBool\": [false, true]", 1));
    // Index 2 lies past the two entries. It throws, and is not held to the last one.
    EXPECT_THROW(Process("IndexToBoolProcessorDef\", \"IndexToBool\": [false, true]", 2), IndexOutOfRangeException);
    EXPECT_EQ("text -5 1234567 3 ", Process("ToStringProcessorDef\"", std::string("text"), -5, large, Level(3)));
    EXPECT_EQ("Lv. 3 ", Process("StringFormatProcessorDef\", \"Format\": \"Lv. {0}\"", std::string("3")));
    // The text repo of the test gives "<$a {0}>" for the key $a, and the value then fills the gap.
    EXPECT_EQ("<$a 3> ",
              Process("StringFormatProcessorDef\", \"WithLocalize\": true, \"TextKey\": \"$a\"", std::string("3")));
    EXPECT_EQ("1 of 4 ", Process("VectorToStringFormatProcessorDef\", \"Format\": \"{0} of {1}\"", Vector2Int{1, 4}));
    // Percents are cut towards zero, not rounded: 99.9 becomes 99 and -1.5 becomes -1.
    EXPECT_EQ("50% 99% -1% ", Process("FloatToPercentProcessorDef\"", 0.5f, 0.999f, -0.015f));
    EXPECT_EQ("1.2M 12.3K ", Process("NumberToSIUnitProcessorDef\"", large, 12'345));
    const UtcFromTo span(UtcTime(5), UtcTime(8));
    EXPECT_EQ("5 ", Process("SplitFromToProcessorDef\"", span));
    EXPECT_EQ("8 ", Process("SplitFromToProcessorDef\", \"FromOrTo\": \"To\"", span));
    // At 60000 there were 2 of 5, one coming every 10000. Counted back, the first began at 60000 -
    // 2 * 10000 = 40000, and the last is there at 60000 + 3 * 10000 = 90000.
    const RegenCurrencyState state{UtcTime(60'000), Seconds(10), 2, 5};
    EXPECT_EQ("40000-90000 ", Process("RegenCurrencyToUtcFromToProcessorDef\"", state));
}

TEST_F(Catalogues, RunTheMasterLevelPastWhatIsShown) {
    const VeskMasterExp pushed;
    // The pushed value is empty, so the 30 comes from GetCurrentExpRatio100, which gives it for
    // level 7, the master level BindRecords sets.
    EXPECT_EQ("30 ", Process("VeskMasterExpToRatioFloatProcessorDef\"", pushed));
    // Shown level, exp and expected ratio. Exp 707 is level 7, two above the shown 5: 2 * 100 + 30
    // = 230. Exp 525 is still level 5, with 20 into it. A full level 8 gives 100, but at level 9,
    // the highest, the ratio is held just below 100.
    const std::vector<std::tuple<int, int, std::string>> cases{
        {5, 7 * 101, "230 "}, {5, 5 * 101 + 20, "20 "}, {8, 8 * 101 + 100, "100 "}, {9, 9 * 101 + 100, "99.999 "}};
    for (const auto& [level, exp, ratio] : cases) {
        display.VeskMasterLevel.Set(Level(level));
        display.VeskMasterExp.Set(VeskMasterExp(exp));
        EXPECT_EQ(ratio, Process("VeskMasterExpDeltaToRatioFloatProcessorDef\"", pushed));
    }
}

TEST_F(Catalogues, TellWhenATimeIsOver) {
    const auto pipe = Make("IsPassedProcessorDef\"");
    pipe->OnConnect();
    // A frame before the first value writes nothing.
    Frames(1);
    // The clock stands at exactly 10000. A time that equals now is not over yet, hence "no".
    Push(*pipe, UtcTime(10'000));
    Frames(2);
    // One millisecond later it is over. Two frames pass, but "yes" is written once, as nothing
    // changes in the second.
    clock.Time = UtcTime(10'001);
    Frames(2);
    // A span is over when its end is, and 20000 is still ahead.
    Push(*pipe, UtcFromTo(UtcTime(0), UtcTime(20'000)));
    pipe->OnDisconnect();
    // The end has passed by now, but a disconnected pipe no longer looks at the clock, so no "yes"
    // follows the minus.
    clock.Time = UtcTime(30'000);
    Frames(2);
    EXPECT_EQ("+no yes no -", written);

    const RegenCurrencyState full{UtcTime(29'999), Seconds(10), 5, 5};
    EXPECT_EQ("yes ", Process("RegenCurrencyIsFullProcessorDef\"", full));
}

TEST_F(Catalogues, TellWhenTheNextPeriodBegins) {
    const auto pipe = Make("RegenCurrencyToPeriodTimeProcessorDef\"");
    pipe->OnConnect();
    // The second connect throws after it has been passed on, which is why the result starts with
    // two plus signs. Disconnecting twice ends it with two minus signs in the same way.
    EXPECT_THROW(pipe->OnConnect(), InvalidOperationException);
    // Pushed at 10000, when the next period begins at 11000. With 2 of 5, the currency would be
    // full at 41000, which this test does not reach.
    Push(*pipe, RegenCurrencyState{UtcTime(11'000), Seconds(10), 2, 5});
    // At 11000 sharp the announced time still holds and nothing is written. At 11001 the next one
    // is 21000, and at 21001 it is 31000.
    for (const int time : {11'000, 11'001, 21'000, 21'001}) {
        clock.Time = UtcTime(time);
        Frames(2);
    }
    pipe->OnDisconnect();
    EXPECT_THROW(pipe->OnDisconnect(), InvalidOperationException);
    EXPECT_EQ("++11000 21000 31000 --", written);
}

TEST_F(Catalogues, ShowTexts) {
    struct Case {
        std::string action;
        std::function<void(IPipeEntrance<>&)> push;
        std::string text;
    };
    // Wraps a value together with its type, so that cases with different types fit into one list.
    const auto push = [](auto value) { return [value](IPipeEntrance<>& entrance) { Push(entrance, value); }; };
    // Tags are filled up to six digits, while longer ones are not cut. The tweened texts stand at
    // their value at once, since there is no earlier number to count from and no frame passes. The
    // 1,200 comes from PlayerOfTest::Summary.
    for (const auto& [action, pushValue, text] :
         std::vector<Case>{{"SetTextActionDef", push(std::int64_t{12345}), "12345"},
                           {"SetTextActionDef", push(SerialTag(7)), "7"},
                           {"SetSerialTagActionDef", push(42), "#000042"},
                           {"SetSerialTagActionDef", push(SerialTag(1'234'567)), "#1234567"},
                           {"SetLevelTextActionDef", push(Level(8)), "<$client.Common.FormatLevel 8>"},
                           {"SetTextWithTweenActionDef", push(1234), "1234"},
                           {"SetCurrencyTextWithTweenActionDef", push(Ticket(1234)), "1,234"},
                           {"SetTimeCurrencyTextWithTweenActionDef", push(player.Summary({})), "1,200/0"}}) {
        // The plug is there because a pipeline names one. Nothing is connected to it, and the
        // value is pushed in by hand.
        auto& view = AddView(Show("MyUserNamePlugDef", "", R"("type": ")" + action + R"(", "Text": "A")"));
        const auto entrance = MakeAction(view);
        pushValue(*entrance);
        EXPECT_EQ(text, TextOf(view)) << action;
    }
}

TEST_F(Catalogues, MoveBars) {
    // The order of these four pipelines matters, as the test reaches them by index: 0 the slider,
    // 1 the inverse fill, 2 the currency text, 3 the fill with a whole of 100.
    auto& view = AddView(
        Show("MyUserNamePlugDef", "", R"("type": "SetProgressValueWithTweenActionDef", "ProgressSlider": "Bar")") +
            "," +
            Show("MyUserNamePlugDef", "",
                 R"("type": "SetImageFillAmountActionDef", "Target": "Fill", "Inverse": true)") +
            "," + Show("MyUserNamePlugDef", "", R"("type": "SetTextWithRegenCurrencyActionDef", "Text": "A")") + "," +
            Show("MyUserNamePlugDef", "", R"("type": "SetImageFillAmountActionDef", "Target": "Fill", "Whole": 100)"),
        R"("Bar": {"components": {"Slider": {}}}, "Fill": {"components": {"UIImage": {}}},)");
    const auto& bar = *view.GetComponentInChildren<Slider>();
    const auto& fill = *view.GetTransform().Find("Fill")->Owner().GetComponent<UIImage>();
    std::vector<std::unique_ptr<IPipeEntrance<>>> entrances;
    for (const PipelineDef& def : view.PipelineDefs()) {
        entrances.push_back(container.Resolve<IPipelineFactory>().Create(def));
        // Connected here, because the test also checks that disconnecting ends their following of
        // the clock.
        entrances.back()->OnConnect();
    }
    Push(*entrances[0], 30.0f);
    EXPECT_FLOAT_EQ(0.3f, bar.Value());
    // From 30 to 230 is two whole rounds, so the bar runs on and starts over at 1. A frame takes
    // 0.1 seconds and the run 0.6: after four frames it stands at 0.3 + 2 * 0.4 / 0.6 = 1.633,
    // shown as 0.633.
    Push(*entrances[0], 230.0f);
    Frames(4);
    EXPECT_NEAR(std::fmod(0.3f + 2 * 0.4f / 0.6f, 1.0f), bar.Value(), 0.01f);
    // Eight frames are more than the run needs. It ends at 2.3, which is shown as 0.3.
    Frames(4);
    EXPECT_NEAR(0.3f, bar.Value(), 0.001f);

    // With a whole of 100, a value of 85 fills 0.85. Unlike the slider, a full 100 stays at 1 and
    // does not start over.
    for (const float percent : {0.0f, 85.0f, 100.0f}) {
        Push(*entrances[3], percent);
        EXPECT_FLOAT_EQ(percent / 100, fill.FillAmount);
    }
    Push(*entrances[1], 0.2f);
    EXPECT_FLOAT_EQ(0.8f, fill.FillAmount);
    // At 10000 a quarter of the span from 9000 to 13000 is gone, and the inverse of 0.25 is 0.75.
    Push(*entrances[1], UtcFromTo(UtcTime(9'000), UtcTime(13'000)));
    // One at time 0 and one more every 5000 make 3 of 4 at 10000.
    Push(*entrances[2], RegenCurrencyState{UtcTime(0), Seconds(5), 1, 4});
    Frames(1);
    EXPECT_FLOAT_EQ(0.75f, fill.FillAmount);
    EXPECT_EQ("3 / 4", TextOf(view));
    for (const auto& entrance : entrances) entrance->OnDisconnect();
    // By now the span is over and the currency would be 4 of 4. Both must stay as they were, as
    // their actions are disconnected.
    clock.Time = UtcTime(15'000);
    Frames(2);
    EXPECT_FLOAT_EQ(0.75f, fill.FillAmount);
    EXPECT_EQ("3 / 4", TextOf(view));
}

// Notes what a timer is told to do, without counting by itself. An empty time in shown means that
// it is stopped or was not started.
struct TimerOfTest : Component, ITimerWidget {
    void StartCountDown(UtcTime endTime, std::function<void()> onReachedEndTime) override {
        shown = endTime;
        // Kept so that the test can decide when the time is up.
        end = std::move(onReachedEndTime);
    }
    void Stop() override { shown = UtcTime(); }
    void Ring() { hasRung = true; }
    // Makes Ring callable by its name, which the EndCallback in the JSON of the view uses.
    static void Describe(ComponentRecord<TimerOfTest>& record) { record.Operations<&TimerOfTest::Ring>(); }

    UtcTime shown;
    bool hasRung = false;
    std::function<void()> end;
};
// Runs before the tests, so that the name TimerOfTest is known when a template is read.
const RegisterComponent<TimerOfTest> registeredTimerOfTest;

TEST_F(Catalogues, CountDownToWhatIsAhead) {
    auto& view = AddView(Show("MyUserNamePlugDef", "", R"("type": "SetTimerActionDef", "Timer": "Timer",
                             "EndCallback": {"calls": [{"target": "Timer:TimerOfTest", "operation": "Ring"}]})"),
                         R"("Timer": {"components": {"TimerOfTest": {}}},)");
    const auto& timer = *view.GetComponentInChildren<TimerOfTest>();
    const auto entrance = MakeAction(view);
    entrance->OnConnect();
    // This is the very time of the clock and so no longer ahead: the timer is not started.
    Push(*entrance, UtcTime(10'000));
    EXPECT_EQ(UtcTime(), timer.shown);
    Push(*entrance, UtcTime(10'001));
    EXPECT_EQ(UtcTime(10'001), timer.shown);
    // Plays the end of the countdown, which must run the calls listed under EndCallback.
    timer.end();
    EXPECT_TRUE(timer.hasRung);
    entrance->OnDisconnect();
    EXPECT_EQ(UtcTime(), timer.shown);
}

}
