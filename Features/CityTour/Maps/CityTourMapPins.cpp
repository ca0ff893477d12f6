/*
 * Keeps the map markers in step with the boxes and the Pipo registered in the village. Four times
 * a second Refresh compares the registered objects with the pins it holds, adds markers for new
 * objects and drops those whose object is gone. Each marker lives as long as its subscription in
 * _pins. A click on a tooltip starts the tracking guide.
 */
#include "Features/CityTour/Maps/CityTourMapPins.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/CityTour/Finds/CityTourTrackingGuideService.h"
#include "Features/PipoControl/Things/MapMarkers.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Framework/System/IAlert.h"
#include "Model/Records/Cities/CityTourRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<CityTourMapPins> registeredCityTourMapPins;
}

Task<> CityTourMapPins::KeepCurrentAsync() {
    constexpr double period = 0.25;
    // Has no exit of its own and ends through the wait below. The first Refresh comes before the
    // first wait, so the pins are there at once.
    for (;;) {
        Refresh();
        co_await IfAlive(*this, Delay(period));
    }
}

void CityTourMapPins::Refresh() {
    // Its pin says something else from then on.
    if (std::exchange(_wasPipoDone, IsPipoDone()) != _wasPipoDone) _pins.clear();
    // Takes over the subscriptions that are still wanted. If _pins holds A and B while B and C are
    // registered, B is moved across, C gets a new marker, and A stays behind.
    std::map<const SceneObject*, Subscription> current;
    const auto add = [&](VillageInteractionObjectType type,
                         MapMarker (CityTourMapPins::*describe)(SceneObject&) const) {
        for (SceneObject* object : _objects->GetRegisteredObjects(type)) {
            // Objects are looked up by address alone, so a pin whose object has been destroyed is
            // never followed to it.
            const auto known = _pins.find(object);
            current.emplace(
                object, known != _pins.end() ? std::move(known->second) : _markers->Add((this->*describe)(*object)));
        }
    };
    add(VillageInteractionObjectType::CityTourBoxReward, &CityTourMapPins::DescribeBox);
    add(VillageInteractionObjectType::CityTourPerkPipo, &CityTourMapPins::DescribePipo);
    // The old map is released here, and the markers left in it go with it.
    _pins = std::move(current);
}

MapMarker CityTourMapPins::DescribeBox(SceneObject& box) const {
    return {.Target = box.GetTransform(),
            .Pin = "UIMapPin_TourBox",
            .Title = CityTourTextKeys::BoxRewardPinTooltipTitle,
            .Description = CityTourTextKeys::BoxRewardPinTooltipDesc,
            .OnClickTooltip = LeadTo(box, &CityTourTrackingGuideService::StartTrackingRewardBox)};
}

MapMarker CityTourMapPins::DescribePipo(SceneObject& pipo) const {
    // The marker of a Pipo who is Done has an alert text in place of title, description and click,
    // so it leads nowhere.
    if (IsPipoDone()) {
        return {.Target = pipo.GetTransform(),
                .Pin = "UIMapPin_TourPipoDone",
                .Alert = CityTourTextKeys::PipoRewardedPinText};
    }
    return {.Target = pipo.GetTransform(),
            .Pin = "UIMapPin_TourPipo",
            .Title = CityTourTextKeys::PipoRewardPinTooltipTitle,
            .Description = CityTourTextKeys::PipoRewardPinTooltipDesc,
            .OnClickTooltip = LeadTo(pipo, &CityTourTrackingGuideService::StartTrackingPerkPipo)};
}

std::function<void()> CityTourMapPins::LeadTo(SceneObject& object, Track track) const {
    // The click may come after the object or this component is gone, so both are held as handles
    // and tested before use.
    return [self = Handle(this), target = Handle(object.GetTransform()), track] {
        if (!self || !target) return;
        (self->_trackingGuide->*track)(*target);
        self->_alert->Pop(CityTourTextKeys::StartTrackingGuide);
    };
}

bool CityTourMapPins::IsPipoDone() const {
    return _tour->CityTourRecord->PerkPipoStatus == CityTourPerkPipoStatus::Done;
}

void CityTourMapPins::Describe(ComponentRecord<CityTourMapPins>& record) {
    using Self = CityTourMapPins;
    record.Injects<&Self::_objects, &Self::_markers, &Self::_tour, &Self::_trackingGuide, &Self::_alert>();
}

}
