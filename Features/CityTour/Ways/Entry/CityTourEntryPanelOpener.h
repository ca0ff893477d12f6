/*
 * Declares the opener behind the city tour entry, which requests the list, shows the panel and
 * hands out the red dot that goes with it. OpenAsync wraps the private steps in one flow.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CityTour/Fwd.h"
#include "Game/Openers/CityTours.h"

namespace Nimb::Data {
class PreferenceCollection;
}
namespace Nimb::Framework {
class Alert;
class PanelOpener;
struct ILoadingFlag;
}

namespace Nimb::Game {

class CityTourRedDotFlag;

// Asks for the villages of the day, and shows them.
class CityTourEntryPanelOpener : public Object, public ICityTourEntryPanelOpener {
public:
    using Interfaces = Types<ICityTourEntryPanelOpener>;
    // CityTourRedDotFlag compares the names of opened panels with this one, so the push and the
    // dot must keep using the same constant.
    static constexpr const char* Panel = "UICityTourEntryPanel";

    CityTourEntryPanelOpener(Framework::PanelOpener& panelOpener, Framework::ILoadingFlag& loadingFlag,
                             Network::ICityTourApi& cityTourApi, const PreferenceCollection& preferenceCollection,
                             Transactor& transactor, const Calendar& calendar, Framework::Alert& alert,
                             CityTourRedDotFlag& redDot)
        : _panelOpener(panelOpener),
          _loadingFlag(loadingFlag),
          _cityTourApi(cityTourApi),
          _preferenceCollection(preferenceCollection),
          _transactor(transactor),
          _calendar(calendar),
          _alert(alert),
          _redDot(redDot) {}

    Task<> OpenAsync() override;
    Framework::IRedDotFlag& RedDot() override;

private:
    // Stops before the push when RequestCityTourList gives false. Otherwise the panel is loaded
    // before it is asked about a tour in progress.
    Task<> RequestAndOpenAsync();
    // False when there is none, which the player is told.
    Task<bool> RequestCityTourList();

    Framework::PanelOpener& _panelOpener;
    Framework::ILoadingFlag& _loadingFlag;
    Network::ICityTourApi& _cityTourApi;
    // Read for the day of the last reset, which decides whether the request asks for a new one.
    const PreferenceCollection& _preferenceCollection;
    Transactor& _transactor;
    const Calendar& _calendar;
    Framework::Alert& _alert;
    CityTourRedDotFlag& _redDot;
    OneFlow _flow;
};

}
