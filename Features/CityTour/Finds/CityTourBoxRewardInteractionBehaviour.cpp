/*
 * Places the reward boxes of a tour in the village and opens them when the player uses them. The
 * creator instantiates a template for each box of the tour and calls Initialize, which sets its
 * place and its sign. An interaction leads to OpenAsync, which asks the server first, then takes
 * the box away and plays the film with the reward. The objects of opened boxes stay inactive until
 * the creator destroys them all.
 */
#include "Features/CityTour/Finds/CityTourBoxRewardInteractionBehaviour.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CityTour/Finds/CityTourApiProcessor.h"
#include "Features/CityTour/Finds/CityTourBoxCatalog.h"
#include "Features/CityTour/Finds/CityTourModeEventBus.h"
#include "Features/CityTour/Finds/UICityTourBoxRewardLongTakePopupPresenter.h"
#include "Features/VillageLife/Near/VillageInteractionBehaviours.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CityTourBoxRewardInteractionBehaviour> registeredCityTourBoxRewardInteractionBehaviour;
const RegisterComponent<CityTourBoxRewardInteractionObjectCreator> registeredCityTourBoxRewardInteractionObjectCreator;

}

void CityTourBoxRewardInteractionBehaviour::Initialize(const CityTourBoxRewardModel& model) {
    _model = model;
    GetTransform().SetLocalPosition(model.Position.ToUnit3F());
    // The handlers for approach and leaving use _bubble unchecked, so Initialize has to run before
    // the player can come near.
    _bubble = InstantiateComponent2<VillagerDirectInteractionBubbleBehaviour>(*_container, _top->Owner());
    _bubble->SetInteractableObj(Owner());
}

void CityTourBoxRewardInteractionBehaviour::HandleOnInteraction() {
    _flow.Run([this] { return OpenAsync(); });
}

Task<> CityTourBoxRewardInteractionBehaviour::OpenAsync() {
    // Nothing has changed yet at this point. If the request throws, the box stays where it is and
    // can be used again.
    const ItemUpdateCommitResult found =
        co_await IfAlive(*this, _cityTourApiProcessor->ReceiveCityTourRewardAsync(Tier()));
    // Held until the coroutine ends, also by an exception, so the pickup flow spans the whole
    // film.
    const Subscription flow = _eventBus->RunPickupRewardFlow();
    // The box is gone before the film begins.
    IRewardReceiveFlow& rewards = *_rewardReceiveFlow;
    // The film must not depend on this component, which TakeAway destroys. So the result is copied
    // into the lambda, and the opener, the catalog and the tier go into locals.
    const auto showReward = [&rewards, found] { return rewards.RunAsync(found, {}); };
    auto& popupOpener = *_popupOpener;
    const Handle<CityTourBoxCatalog> catalog = _catalog;
    const CityTourRewardTier tier = Tier();
    TakeAway();
    _eventBus->OnReceivedBoxReward(Guid());
    co_await UICityTourBoxRewardLongTakePopupPresenter::ShowAsync(popupOpener, catalog, tier, showReward);
}

void CityTourBoxRewardInteractionBehaviour::TakeAway() {
    Owner().SetActive(false);
    // Without its trigger the box can no longer be used, even though the object itself remains.
    Destroy(GetComponent<VillageInteractionTriggerBehaviour>());
    Destroy(this);
}

void CityTourBoxRewardInteractionBehaviour::Describe(ComponentRecord<CityTourBoxRewardInteractionBehaviour>& record) {
    using Self = CityTourBoxRewardInteractionBehaviour;
    record.Fields<&Self::_bubbleTemplate, &Self::_top>();
    record.Operations<&Self::HandleOnInteraction, &Self::HandleApproach, &Self::HandleLeave,
                      &Self::HandleBecameInteractable, &Self::HandleBecameNotInteractable>();
    record.Injects<&Self::_popupOpener, &Self::_cityTourApiProcessor, &Self::_eventBus, &Self::_rewardReceiveFlow,
                   &Self::_catalog, &Self::_container>();
}

void CityTourBoxRewardInteractionObjectCreator::Construct(
    Container& container, const CityTourModeInputModel& tour, const CityTourBoxCatalog& catalog,
    Named<SceneObject, "CityTourBoxRewardInteractionObjectRoot"> root) {
    for (const CityTourBoxRewardModel& model : tour.Boxes) {
        const auto* original = catalog.PlacedTemplates.Find(model.Tier);
        // The catalog has no template for a tier that failed to load. Such boxes are left out, and
        // the others still appear.
        if (!original) continue;
        SceneObject& box = Templates::Instantiate((*original)->Owner(), &root->GetTransform(), container);
        box.GetComponent<CityTourBoxRewardInteractionBehaviour>()->Initialize(model);
        _boxes.emplace_back(box);
    }
}

void CityTourBoxRewardInteractionObjectCreator::OnDestroy() {
    // Includes the boxes that were opened, since TakeAway only removes components from them.
    for (const Handle<SceneObject>& box : _boxes) Destroy(box.Get());
}

void CityTourBoxRewardInteractionObjectCreator::Describe(
    ComponentRecord<CityTourBoxRewardInteractionObjectCreator>& record) {
    record.Construct(&CityTourBoxRewardInteractionObjectCreator::Construct);
}

}
