#pragma once

#include "Base/Time/Clock.h"
#include "Game/Openers/Shops.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// A player in his village, with the shop a tap away.
class ShopTest : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    // The game goes on meanwhile.
    void Pass(Base::Seconds time) {
        Wait(time);
        Services().Resolve<Base::IClockAdjustable>().AdjustOffsetMs += Base::Milliseconds(time).GetValue();
        Rest();
    }
    static void Open(CashShopTabKey tab) {
        using namespace Nimb::Game;
        const auto opening = Services().Resolve<ICashShopOpener>().OpenAsync(VisitCashShopSource::CashShopButton, tab);
        ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
        opening.GetResult();
        Rest();
    }
};

}
