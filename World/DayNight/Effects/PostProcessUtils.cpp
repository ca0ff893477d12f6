#include "World/DayNight/Effects/PostProcessUtils.h"

#include "Engine/Objects/SceneObject.h"
#include "World/DayNight/Effects/BloomBehaviour.h"

namespace Nimb::Game {

PostProcessApplier& PostProcessUtils::NewOverridePostProcess(Camera& target, PostProcessApplier& mainApplier) {
    mainApplier.SetEnabled(false);
    auto& applier = target.Owner().GetOrAddComponent<PostProcessApplier>();
    target.Owner().GetOrAddComponent<BloomBehaviour>();
    return applier;
}

}
