/*
 * Checks what observers hear and in which order, by collecting it in a string.
 */
#include "Engine/Core/Observable.h"

#include <gtest/gtest.h>

#include <string>

namespace Nimb::Engine {

TEST(ObservableValue, TellsTheCurrentValueThenChanges) {
    ObservableValue<int> level(1);
    std::string heard;
    auto subscription = level.Subscribe([&](int value) { heard += std::to_string(value) + " "; });
    // Setting an equal value is silent, whereas SetAndNotify repeats it. The first "1" comes from
    // subscribing.
    level.Set(1);
    level.Set(2);
    level.SetAndNotify(2);
    subscription.Dispose();
    level.Set(3);
    EXPECT_EQ("1 2 2 ", heard);
}

TEST(Subject, EndsOnceInOneOfTwoWays) {
    std::string heard;
    const auto observer = [&] {
        return Observer<int>{[&](int value) { heard += std::to_string(value) + " "; }, [&] { heard += "completed "; },
                             [&](const std::exception_ptr&) { heard += "failed "; }};
    };
    Subject<int> drag;
    const auto subscription = drag.Subscribe(observer());
    drag.Next(1);
    drag.Fail(std::make_exception_ptr(FormatException("x")));
    drag.Complete();
    drag.Next(2);
    // Whoever subscribes after the end is told how it ended, but not the earlier values. Complete
    // after Fail changes nothing, hence two times "failed".
    const auto late = drag.Subscribe(observer());
    EXPECT_EQ("1 failed failed ", heard);
}

}
