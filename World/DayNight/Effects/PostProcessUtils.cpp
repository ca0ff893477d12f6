/*
 * Gives a camera the day amount of another bloom and returns a subscription whose end restores the
 * former value, provided the component still exists by then.
 */
#include "World/DayNight/Effects/PostProcessUtils.h"

#include "Engine/Objects/SceneObject.h"
#include "World/DayNight/Effects/BloomBehaviour.h"

namespace Nimb::Game {

Subscription PostProcessUtils::NewOverridePostProcess(Camera& target, const BloomBehaviour& source) {
    const Handle<BloomBehaviour> shine = target.Owner().GetOrAddComponent<BloomBehaviour>();
    const float before = std::exchange(shine->DayAmount, source.DayAmount);
    return Subscription([=] {
        if (shine) shine->DayAmount = before;
    });
}

}
