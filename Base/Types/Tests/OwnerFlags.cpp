/*
 * Checks flags that several owners hold at once. Their methods report whether the call turned the
 * flag as a whole, not whether it changed an entry: the first Set and the last Unset return true,
 * those between return false. ObjectStackFlag keeps a value for each hold and shows the newest,
 * and Hold ties a hold to the lifetime of a Subscription. Misuse is logged rather than thrown.
 */
#include <gtest/gtest.h>

#include "Base/Types/Hold.h"
#include "Base/Types/ObjectSetFlag.h"
#include "Base/Types/ObjectStackFlag.h"
#include "Base/Types/SetFlag.h"
#include "Base/Types/ToggleBool.h"
#include "Base/Types/ToggleInt.h"
#include "Engine/Core/Log.h"

namespace Nimb::Base {

namespace {

struct Panel {};

struct LogLines {
    // Hands over the collected text and empties it, so each check sees only the lines since the
    // one before.
    std::string Take() { return std::exchange(text, {}); }
    std::string text;
    // Declared after the text it appends to, so it is destroyed first. It captures this, so the
    // object must stay where it is.
    Log::Listener listener{[this](const LogLine& line) { text += line.Text; }};
};

}

TEST(ObjectSetFlag, IsOnWhileAnybodyHoldsIt) {
    const Panel a, b;
    ObjectSetFlag flag;
    std::vector<bool> changes;
    const Subscription subscription = flag.OnFlagChanged.Subscribe([&](bool isOn) { changes.push_back(isOn); });
    EXPECT_TRUE(flag.Set("x"));
    EXPECT_FALSE(flag.Set(a));
    // A pointer and a reference to the same object are the same key; b is removed by reference
    // below.
    EXPECT_FALSE(flag.Set(&b));
    EXPECT_EQ("x, Panel, Panel", flag.ToString());
    EXPECT_FALSE(flag.Unset(a));
    EXPECT_FALSE(flag.Unset("x"));
    EXPECT_TRUE(flag);
    EXPECT_TRUE(flag.Unset(b));
    EXPECT_FALSE(flag);
    // Listeners hear only the two turns, not each Set and Unset.
    EXPECT_EQ((std::vector{true, false}), changes);
}

TEST(ObjectSetFlag, LogsMisuse) {
    LogLines lines;
    ObjectSetFlag flag;
    flag.Set("a");
    EXPECT_FALSE(flag.Set("a"));
    EXPECT_EQ("[ObjectSetFlag] 동일한 키가 두번 추가되었습니다: a", lines.Take());
    EXPECT_FALSE(flag.Unset("b"));
    EXPECT_EQ("[ObjectSetFlag] 등록되지 않은 키를 제거하려 했습니다: b", lines.Take());
    EXPECT_TRUE(flag.Unset("a"));
}

TEST(ObjectStackFlag, HasTheNewestValue) {
    LogLines lines;
    const Panel a, b;
    ObjectStackFlag<int> flag;
    EXPECT_FALSE(flag.Peek());
    flag.Set(a, 1);
    flag.Set(b, 2);
    flag.Set(a, 3);
    flag.Set(b, 4);
    // The holds are a=1, b=2, a=3, b=4. Removing one of a leaves 4 on top, so nothing turns;
    // removing b then takes its newest, 4, and uncovers 2.
    EXPECT_FALSE(flag.Unset(a));
    EXPECT_EQ(4, flag.Peek());
    EXPECT_TRUE(flag.Unset(b));
    EXPECT_EQ(2, flag.Peek());
    EXPECT_FALSE(flag.Unset("c"));
    EXPECT_EQ("[ObjectStackFlag] 주어진 키에 해당하는 값을 찾지 못했습니다: c (String)", lines.Take());
}

TEST(Hold, LastsAsLongAsWhatItReturns) {
    struct Pause : Object, ObjectSetFlag {};
    struct Range : Object, ObjectStackFlag<int> {};
    const Panel panel;
    auto pause = MakeOwned<Pause>();
    auto range = MakeOwned<Range>();
    {
        const Subscription held = Hold(*pause, panel);
        const Subscription near = Hold(*range, panel, 7);
        EXPECT_TRUE(*pause);
        EXPECT_EQ(7, range->Peek());
    }
    EXPECT_FALSE(*pause);
    EXPECT_FALSE(range->Peek());
    // This subscription ends after the flag's owner is gone, and its release must cope with that.
    const Subscription outlives = Hold(*pause, panel);
    pause.reset();
}

TEST(Toggles, TellWhenTheyTurn) {
    auto toggle = ToggleBool::CreateOff();
    EXPECT_FALSE(toggle.Off());
    EXPECT_TRUE(toggle.On());
    EXPECT_FALSE(toggle.Update(true));

    SetFlag numbers;
    EXPECT_FALSE(numbers.Remove(1));
    EXPECT_TRUE(numbers.Set(1));
    EXPECT_FALSE(numbers.Set(2));
    // Removing a number that isn't in the set changes nothing.
    EXPECT_FALSE(numbers.Remove(3));
    EXPECT_FALSE(numbers.Remove(1));
    EXPECT_TRUE(numbers.Remove(2));
}

TEST(Toggles, CountBelowZeroIsOnAndLogged) {
    LogLines lines;
    ToggleInt count;
    EXPECT_TRUE(count.Inc());
    EXPECT_FALSE(count.Inc());
    EXPECT_FALSE(count.Dec());
    EXPECT_TRUE(count.Dec());
    EXPECT_EQ("", lines.Take());
    // The count goes to -1, which still reads as on. The Inc below brings it back to 0 and turns
    // it off, yet returns false, as it didn't turn it on.
    EXPECT_FALSE(count.Dec());
    EXPECT_EQ("[ToggleInt] 카운트가 0보다 작아집니다.", lines.Take());
    EXPECT_TRUE(count);
    EXPECT_FALSE(count.Inc());
    EXPECT_FALSE(count);
}

}
