/*
 * Checks how a scale of needs finds the step for an amount and fills the halves of the way around
 * each step.
 */
#include <gtest/gtest.h>

#include "Features/LiveOps/Events/Steps/EventStepScale.h"

namespace Nimb::Game {

// For 100, 300 and 600 of something.
TEST(EventSteps, FillTheWayBetweenThem) {
    // The ways are split in the middle, at 200 and 450. Step 1 thus reaches from 200 to 450.
    const EventStepScale scale({100, 300, 600});
    struct Case {
        float Amount;
        int Step;
        // Before and behind each step.
        float Fills[6];
    };
    // For 525, the half before step 2 runs from 450 to 600, and 75 of 150 gives 0.5.
    for (const auto& [amount, step, fills] : std::initializer_list<Case>{{0, 0, {0, 0, 0, 0, 0, 0}},
                                                                         {50, 0, {0.5f, 0, 0, 0, 0, 0}},
                                                                         {150, 0, {1, 0.5f, 0, 0, 0, 0}},
                                                                         {200, 1, {1, 1, 0, 0, 0, 0}},
                                                                         {300, 1, {1, 1, 1, 0, 0, 0}},
                                                                         {525, 2, {1, 1, 1, 1, 0.5f, 0}},
                                                                         {900, 2, {1, 1, 1, 1, 1, 0}}}) {
        SCOPED_TRACE(amount);
        EXPECT_EQ(step, scale.Find(amount));
        // Each step owns two neighbouring values, at 2 * i and 2 * i + 1.
        for (int i = 0; i < 3; ++i) {
            EXPECT_FLOAT_EQ(fills[2 * i], scale.FillBefore(i, amount));
            EXPECT_FLOAT_EQ(fills[2 * i + 1], scale.FillBehind(i, amount));
        }
    }
    // An empty scale has no step, so callers must not use the result as an index unchecked.
    EXPECT_EQ(-1, EventStepScale().Find(1));
    // Dividing by a need of zero would give no number here.
    EXPECT_EQ(0, EventStepScale({0, 0}).FillBefore(0, 0)) << "There is no way to what needs nothing.";
}

}
