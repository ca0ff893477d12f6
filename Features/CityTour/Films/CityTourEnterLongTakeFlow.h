#pragma once

#include <functional>

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Data {
class TextRepo;
}
namespace Nimb::Framework {
class BackKeyIgnoreFlag;
class UILayerManager;
}
namespace Nimb::Model {
struct MypoRecord;
}

namespace Nimb::Game {

class CityTourEnterLongTake;
class InterruptionLock;
class PipoAppearanceServiceCollection;
class VariousRandomPipoAppearanceProvider;
class VillageMoveAnimationService;

// Takes the player to another village behind a film of his journey.
class CityTourEnterLongTakeFlow : public Object {
public:
    using Step = std::function<Task<>()>;

    CityTourEnterLongTakeFlow(const PipoAppearanceServiceCollection& appearances,
                              const VariousRandomPipoAppearanceProvider& randomAppearances,
                              const Data::TextRepo& textRepo, VillageMoveAnimationService& moveAnimations,
                              InterruptionLock& interruptionLock, Framework::BackKeyIgnoreFlag& backKey,
                              const Framework::UILayerManager& layers, const Model::MypoRecord& mypo)
        : _appearances(appearances),
          _randomAppearances(randomAppearances),
          _textRepo(textRepo),
          _moveAnimations(moveAnimations),
          _interruptionLock(interruptionLock),
          _backKey(backKey),
          _layers(layers),
          _mypo(mypo) {}

    // The first step runs before the film, behind a dark screen, and the second one behind clouds at its end. Both may
    // be none. A film that fails costs the player nothing but the film.
    Task<> PlayAsync(std::string cityOwnerName, Step onStartTransition, Step onEndTransition,
                     CancellationToken token = {});
    // The player does not see yet where he is.
    bool IsPlaying() const { return _isPlaying; }

private:
    Task<Handle<CityTourEnterLongTake>> ShowAsync(const std::string& cityOwnerName) const;

    const PipoAppearanceServiceCollection& _appearances;
    const VariousRandomPipoAppearanceProvider& _randomAppearances;
    const Data::TextRepo& _textRepo;
    VillageMoveAnimationService& _moveAnimations;
    InterruptionLock& _interruptionLock;
    Framework::BackKeyIgnoreFlag& _backKey;
    const Framework::UILayerManager& _layers;
    const Model::MypoRecord& _mypo;
    bool _isPlaying = false;
};

}
