#pragma once

#include <vector>

#include "Engine/Tasks/OneFlow.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// Whether the player is told that there are other villages than those that he knows.
enum class RefreshAlert { Hidden, Shown };

class CityRatingPanelOpener : public Object {
public:
    struct Services {
        const UserRecord& User;
        const CityRatingRecommendListRecord& List;
        Framework::PanelOpener& Panels;
        PreferenceCollection& Preference;
        Framework::ILoadingFlag& Loading;
        const Calendar& Calendar;
        CityRatingNewDotFlag& NewDot;
        CityRatingApiService& Api;
        Network::ISocialApi& SocialApi;
        Framework::Alert& Alert;
    };

    explicit CityRatingPanelOpener(const Services& services) : _services(services) {}

    // Ends when the panel is there. Without enough villages the player is told.
    Task<> OpenAsync(RefreshAlert alert = RefreshAlert::Hidden);

private:
    Task<> AskAndOpenAsync(RefreshAlert alert);
    Task<std::vector<CityRatingProfileModel>> GetProfilesAsync() const;
    void RememberVisit() const;

    const Services _services;
    OneFlow _opening;
};

}
