#include "Features/MultiPlay/Rules/Engine/PlayRuleServices.h"

#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

bool PlayRuleServices::TryDoMore() {
    constexpr int mostInFrame = 10'000;
    if (std::exchange(LastFrame, Engine::Time::FrameNumber()) != Engine::Time::FrameNumber()) CountInFrame = 0;
    return CountInFrame++ < mostInFrame;
}

}
