#pragma once

#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// The effects of what a building brings, the smallest first. Steps that are not there raise an
// ArgumentOutOfRangeException.
class BuildModeBlockPlaceEffectCatalog : public Asset {
public:
    int StepCount() const { return static_cast<int>(_worldEffects.size()); }
    const SceneObject& GetWorldEffect(int step) const { return At(_worldEffects, step); }
    const SceneObject& GetUIEffect(int step) const { return At(_uiEffects, step); }
    static void Describe(Record<BuildModeBlockPlaceEffectCatalog>& record);

private:
    using Effects = std::vector<Handle<SceneObject>>;
    static const SceneObject& At(const Effects& effects, int step);

    Effects _worldEffects, _uiEffects;
};

}
