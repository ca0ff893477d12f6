#pragma once

#include <functional>
#include <map>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Framework {
struct IAlert;
}

namespace Nimb::Game {

class CityTourTrackingGuideService;
class IVillageInteractionObjectManager;
struct MapMarker;

// Marks on both maps what waits in the village, as long as it does. The large one also leads the player there.
class CityTourMapPins : public Component {
public:
    void OnStart() override { KeepCurrentAsync(); }
    static void Describe(ComponentRecord<CityTourMapPins>& record);

private:
    using Track = void (CityTourTrackingGuideService::*)(Transform& target);

    // Some come later than this, and all go when they are found.
    Task<> KeepCurrentAsync();
    void Refresh();
    MapMarker DescribeBox(SceneObject& box) const;
    MapMarker DescribePipo(SceneObject& pipo) const;
    std::function<void()> LeadTo(SceneObject& object, Track track) const;
    bool IsPipoDone() const;

    const IVillageInteractionObjectManager* _objects = nullptr;
    MapMarkers* _markers = nullptr;
    const CityTourModeInputModel* _tour = nullptr;
    CityTourTrackingGuideService* _trackingGuide = nullptr;
    Framework::IAlert* _alert = nullptr;

    std::map<const SceneObject*, Subscription> _pins;
    bool _wasPipoDone = false;
};

}
