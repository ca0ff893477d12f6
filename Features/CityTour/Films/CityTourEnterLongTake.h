#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Base {
struct PipoAppearance;
}
namespace Nimb::Engine {
class Director;
class UIText;
}

namespace Nimb::Game {

class DayNightModelDynamicProvider;
class PipoAppearanceServiceCollection;
class PipoBaseSkeleton;
class VariousRandomPipoAppearanceProvider;

// A short film of the player among other travellers, while he is on his way to a village.
class CityTourEnterLongTake : public Component {
public:
    void Init(const PipoAppearanceServiceCollection& appearances, const VariousRandomPipoAppearanceProvider& others,
              const Base::PipoAppearance& appearance, const std::string& message);
    // Until the film is over, or cannot be played.
    Task<> PlayAsync(CancellationToken token);

    static void Describe(ComponentRecord<CityTourEnterLongTake>& record);

private:
    PipoBaseSkeleton& Seat(const PipoAppearanceServiceCollection& appearances, const Base::PipoAppearance& appearance,
                           Transform& place) const;

    Handle<Director> _director;
    // Where the player sits, and a place for each of the others.
    Handle<Transform> _mainPipoRoot, _extraPipoRoot;
    Handle<UIText> _messageText;
    Handle<DayNightModelDynamicProvider> _dayNightModelProvider;
    float _dayNightProgress = 0;
    std::string _tempExtraAnimationName = "Land_SitA01";
};

// All films of that kind.
class CityTourEnterLongTakeCatalog : public Asset {
public:
    // Any of them, below this parent.
    CityTourEnterLongTake& CreateRandomLongTake(Transform& parent) const;
    static void Describe(Record<CityTourEnterLongTakeCatalog>& record);

private:
    std::vector<Handle<SceneObject>> _longTakeList;
};

}
