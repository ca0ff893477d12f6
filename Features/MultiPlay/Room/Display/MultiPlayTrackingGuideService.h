/*
 * Declares a service that leads the player to an object given by scene index and instance id.
 * Setting a target starts a search that can last many frames, and _search is what later calls use
 * to end it.
 */
#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Engine {
class Sprite;
}

namespace Nimb::Game {

class TrackingGuideModel;

// Leads the player to a thing of the map, also to one that his device has yet to hear of.
class MultiPlayTrackingGuideService : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    MultiPlayTrackingGuideService(TrackingGuideModel& trackingGuideModel, PlayMapStockInstanceStorage& storage,
                                  const Handle<Sprite>& trackingGuideSprite)
        : _trackingGuideSprite(trackingGuideSprite),
          _trackingGuideModel(trackingGuideModel),
          _stockInstanceStorage(storage) {}

    // Returns without waiting for the object; the guide is set once it is found.
    void SetTrackingGuide(int sceneIndex, int instanceId);
    void DismissTrackingGuide();
    // Ends the search only; a guide already set stays in the model.
    void Dispose() override { _search.Cancel(); }

private:
    Task<> SearchAsync(int sceneIndex, int instanceId, CancellationToken token);

    const Handle<Sprite> _trackingGuideSprite;
    // The model and the storage are held by reference and have to outlive this service.
    TrackingGuideModel& _trackingGuideModel;
    PlayMapStockInstanceStorage& _stockInstanceStorage;
    CancellationSource _search;
};

}
