#pragma once

#include <limits>
#include <vector>

#include "Base/Scenes/SceneObjectPool.h"
#include "Base/Scenes/Triggers.h"
#include "Base/Types/Amounts.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Data {
struct GreenEssenceVFXSettings;
}

namespace Nimb::Game {

enum class GreenEssenceVfxPoolType { World = 0, UI = 1 };

// Effects for green essence that is gained, larger ones for more. Each goes back by itself when its time is over.
class GreenEssenceVfxPoolManager : public Object {
public:
    using Effect = DelayAfterEnableTriggerBehaviour;

    // The limit holds for each tier.
    GreenEssenceVfxPoolManager(Container& container, GreenEssenceVfxPoolType type,
                               const Data::GreenEssenceVFXSettings& settings,
                               const BuildModeBlockPlaceEffectCatalog& catalog,
                               int activeMaxCount = std::numeric_limits<int>::max());
    ~GreenEssenceVfxPoolManager() override;

    // Beyond the limit, the oldest one of the tier makes room.
    Effect& Borrow(GreenEssence gainAmount, Transform& parent);
    void AllActiveReturnToPool();

private:
    struct Tier {
        SceneObjectPool<Effect> Pool;
        // The oldest one first.
        std::vector<Handle<Effect>> Active;
    };

    Effect& Create(const SceneObject& original, int tier, Transform* parent);
    void Return(int tier, const Handle<Effect>& effect);

    Container& _container;
    const Data::GreenEssenceVFXSettings& _settings;
    std::vector<Tier> _tiers;
    int _activeMaxCount;
};

}
