/*
 * Shares out the work of one frame among the rules and sends their messages. The count is common
 * to all rules with these services, so a busy one also delays the others.
 */
#include "Features/MultiPlay/Rules/Engine/PlayRuleServices.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/PlayMapStorageCollection.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"

namespace Nimb::Game {

namespace {

constexpr int mostInFrame = 10'000;
// A hundred messages use up a frame's allowance of 10,000.
constexpr int costOfTelling = 100;

}

bool PlayRuleServices::TryDoMore() {
    if (std::exchange(LastFrame, Engine::Time::FrameNumber()) != Engine::Time::FrameNumber()) CountInFrame = 0;
    return CountInFrame++ < mostInFrame;
}

void PlayRuleServices::CountTelling() { CountInFrame += costOfTelling; }

void PlayRuleServices::Tell(std::shared_ptr<BaseNetworkMessage> message) {
    CountTelling();
    Room->SendNetworkMessage(std::move(message));
}

bool PlayRuleServices::IsThere(const StockInstance& thing) {
    const std::pair found(&thing, Room->MessageNumber());
    const bool isKept =
        Storages.StockInstanceStorage.TryGetStockInstance(thing.SceneIndex(), thing.PlayInstanceKey()) == &thing;
    // Remembered together with the message number, so that if one rule removes the thing, others
    // answering the same message still find it there.
    if (isKept && thing.Owner().IsActiveInHierarchy()) LastFound = found;
    return LastFound == found;
}

}
