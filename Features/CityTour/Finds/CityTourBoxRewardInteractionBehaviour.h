#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

// A box in the village. Its template lets the player use it.
class CityTourBoxRewardInteractionBehaviour : public Component {
public:
    void Initialize(const CityTourBoxRewardModel& model);
    CityTourBoxRewardGuid Guid() const { return _model.Key; }
    CityTourRewardTier Tier() const { return _model.Tier; }

    void HandleOnInteraction();
    // The sign over the box, as the player comes and goes.
    void HandleApproach() { _bubble->CreateBubble(_bubbleTemplate.Get()); }
    void HandleLeave() { _bubble->ReleaseBubble(); }
    void HandleBecameInteractable() { _bubble->HandleBecameInteractable(); }
    void HandleBecameNotInteractable() { _bubble->HandleBecameNotInteractable(); }
    static void Describe(ComponentRecord<CityTourBoxRewardInteractionBehaviour>& record);

private:
    Task<> OpenAsync();
    // It is no box any more, though its object stays until the tour ends.
    void TakeAway();

    Handle<SceneObject> _bubbleTemplate;
    // Where the sign hangs.
    Handle<Transform> _top;
    CityTourBoxRewardModel _model;
    Handle<VillagerDirectInteractionBubbleBehaviour> _bubble;
    Framework::PopupOpener* _popupOpener = nullptr;
    ICityTourApiProcessor* _cityTourApiProcessor = nullptr;
    CityTourModeEventBus* _eventBus = nullptr;
    IRewardReceiveFlow* _rewardReceiveFlow = nullptr;
    CityTourBoxCatalog* _catalog = nullptr;
    Container* _container = nullptr;
    // The server pays for each time that it is asked.
    OneFlow _flow;
};

// Puts the boxes of the tour into the village.
class CityTourBoxRewardInteractionObjectCreator : public Component {
public:
    void OnDestroy() override;
    static void Describe(ComponentRecord<CityTourBoxRewardInteractionObjectCreator>& record);

private:
    void Construct(Container& container, const CityTourModeInputModel& tour, const CityTourBoxCatalog& catalog,
                   Named<SceneObject, "CityTourBoxRewardInteractionObjectRoot"> root);

    std::vector<Handle<SceneObject>> _boxes;
};

}
